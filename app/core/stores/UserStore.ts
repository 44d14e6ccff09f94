import { action, observable, observableRef, runInAction } from 'mobx';
import { removeText } from '../../platform/storage';
import { orNull } from '../utils/kinds';
import {
  type RestoreOptions,
  readCopy,
  readSecret,
  restoreFields,
  type StoredFields,
  writeOnChange,
  writeSecret,
  writeSecretOnChange,
} from './persist';
import { UserProfile } from './UserProfile';

export enum LoginState {
  None = 'NONE',
  LoggedIn = 'LOGGEDIN',
  /** Signed in, but the e-mail address still waits for its confirmation. */
  Inactivated = 'INACTIVATED',
}

const KEY = 'USERSTORE';
const ACCESS_TOKEN = 'accessToken';
const REFRESH_TOKEN = 'refreshToken';

const FIELDS: StoredFields<SignInStore> = {
  state: (stored) => Object.values(LoginState).find((state) => state === stored) ?? LoginState.None,
  profile: orNull(UserProfile.deserialize),
};

/** Who is signed in. The tokens lie in the protected storage, the rest in a plain copy. */
export class SignInStore {
  @observable accessor state = LoginState.None;
  @observable accessor accessToken: string | null = null;
  @observable accessor refreshToken: string | null = null;
  @observableRef accessor profile: UserProfile | null = null;
  /**
   * Another one after each sign-in and sign-out: whoever waits for an answer finds out by it whether the member who asked
   * is still here.
   */
  session: object = {};
  private restored: Promise<true> | null = null;

  /** Start-up runs again after each sign-in; the stored state is read by the first run only. */
  init(options?: RestoreOptions): Promise<true> {
    this.restored ??= this.restore(options);
    return this.restored;
  }

  private async restore(options: RestoreOptions = {}): Promise<true> {
    const copy = readCopy(KEY);
    const tokens = await this.readTokens(copy, options);
    runInAction(() => {
      if (!copy) return;
      restoreFields<SignInStore>(this, copy, FIELDS);
      if (tokens?.accessToken && this.profile && this.state !== LoginState.None) {
        this.accessToken = tokens.accessToken;
        this.refreshToken = tokens.refreshToken;
      } else {
        this.updateLoginState();
      }
    });

    writeSecretOnChange(ACCESS_TOKEN, () => this.accessToken);
    writeSecretOnChange(REFRESH_TOKEN, () => this.refreshToken);
    // Tokens that can't be read now may be readable at the next start, which then needs the copy as it is.
    const writeBack = copy !== null && tokens !== null;
    writeOnChange<SignInStore>(this, { key: KEY, fields: FIELDS }, { ...options, writeBack });
    // iOS keeps credentials when the app is deleted: those of a former installation go.
    const isLeftOver = !this.accessToken && Boolean(tokens?.accessToken || tokens?.refreshToken);
    if (isLeftOver && !options.isExtension) await this.dropTokens();
    return true;
  }

  /** Null when the protected storage can't be read. */
  private async readTokens(copy: Record<string, unknown> | null, { isExtension }: RestoreOptions) {
    // Earlier versions kept the tokens in the plain copy.
    const { accessToken, refreshToken } = (copy ?? {}) as { accessToken?: string; refreshToken?: string };
    if (accessToken) {
      if (!isExtension) {
        writeSecret(ACCESS_TOKEN, accessToken);
        await writeSecret(REFRESH_TOKEN, refreshToken ?? null);
      }
      return { accessToken, refreshToken: refreshToken ?? null };
    }
    try {
      const [access, refresh] = await Promise.all([readSecret(ACCESS_TOKEN), readSecret(REFRESH_TOKEN)]);
      return { accessToken: access, refreshToken: refresh };
    } catch {
      return null;
    }
  }

  private async dropTokens() {
    writeSecret(ACCESS_TOKEN, null);
    await writeSecret(REFRESH_TOKEN, null);
  }

  /** Signs out on this device. */
  async reset(): Promise<void> {
    removeText(KEY);
    this.updateLoginState();
    await this.dropTokens();
  }

  @action updateAccessToken(token: string | null) {
    this.accessToken = token;
  }

  @action updateRefreshToken(token: string | null) {
    this.refreshToken = token;
  }

  /** Sets all four fields: what is left out goes back to its default. */
  @action updateLoginState({
    accessToken = null,
    refreshToken = null,
    loginStatus = LoginState.None,
    userProfile = null,
  }: {
    accessToken?: string | null;
    refreshToken?: string | null;
    loginStatus?: LoginState;
    userProfile?: UserProfile | null;
  } = {}) {
    this.session = {};
    this.accessToken = accessToken;
    this.refreshToken = refreshToken;
    this.state = loginStatus;
    this.profile = userProfile;
  }

  @action setLoggedIn() {
    if (!this.accessToken) throw new Error('invalid operation, missing token');
    this.state = LoginState.LoggedIn;
  }

  isLoggedIn(): boolean {
    return this.state === LoginState.LoggedIn;
  }

  isInactivated(): boolean {
    return this.state === LoginState.Inactivated;
  }
}

export const UserStore = new SignInStore();
