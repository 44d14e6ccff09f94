import { I18n } from '../../core/texts/I18n';
import type { AccountHolder } from '../../member/signIn/AccountApi';
import type { ProviderProfile } from '../../member/signIn/SocialAuth';
import type { PictureSource } from '../../ui/Picture';
import { readTwitchIdentity } from '../signIn/ProviderSignIn';
import { providers } from '../signIn/providers';
import { SignInViewModel } from '../signIn/SignInViewModel';

/** Signs in to one known account, by the one way that this account has. */
export class SignInAgainViewModel extends SignInViewModel {
  readonly auth: string;
  readonly email: string;

  constructor({ auth, username, email }: AccountHolder) {
    super();
    this.auth = auth;
    this.email = email;
    this.username = username;
  }

  /** Null for an account with a password. */
  get provider() {
    return providers.find(({ auth }) => auth === this.auth) ?? null;
  }

  get isSocialAccount(): boolean {
    return this.provider !== null;
  }

  get signInBtnText(): string | null {
    return this.provider && I18n.t(this.provider.textKey);
  }

  get signInBtnIcon(): PictureSource | null {
    return this.provider?.icon ?? null;
  }

  /** The server has said already whose account it is. */
  protected async findPasswordAccount() {
    return this.username;
  }

  // Only the identity is read, no name and no address: a sign-up that begins here starts with empty fields.

  protected async readTwitchProfile(url: string): Promise<ProviderProfile> {
    return readTwitchIdentity(url);
  }

  protected async readDiscordProfile(url: string): Promise<ProviderProfile> {
    const { socialID, accessToken, authMethodCode } = await super.readDiscordProfile(url);
    return { socialID, accessToken, authMethodCode };
  }
}
