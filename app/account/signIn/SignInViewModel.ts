import { action, computed, observable } from 'mobx';
import { AppManager } from '../../core/app/AppManager';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import { HttpError, ServerError } from '../../core/requests/errors';
import { I18n } from '../../core/texts/I18n';
import { delay } from '../../core/utils/async';
import { loadMemberService } from '../../member/loadMemberService';
import { AUTH_METHOD, SOCIAL_AUTH } from '../../member/signIn/authMethods';
import type { ExistenceResult } from '../../member/signIn/signIn';
import { ProviderSignIn } from './ProviderSignIn';

/** A silent server isn't waited for twice: the sign-in itself says then whether the name is known. */
const CHECK_TIME = 5000;
const UNANSWERED: ExistenceResult = { results: false, body: null, isUnanswered: true };

/**
 * Signing in with a username and a password, beside the ways that the providers offer. It inherits those and the wait for
 * the confirmation because two pages share all of it; elsewhere such a part is a field of the view model.
 */
export class SignInViewModel extends ProviderSignIn {
  @observable accessor username: string | null = null;
  @observable accessor pwd: string | null = null;
  @observable accessor accountError: string | null = null;
  @observable accessor passwordError: string | null = null;

  @computed get canContinue(): boolean {
    return Boolean(this.username && this.pwd);
  }

  @action onUsernameChange = (text: string) => {
    this.clearErrors();
    this.username = text;
  };

  @action onPasswordChange = (text: string) => {
    this.clearErrors();
    this.pwd = text;
  };

  private clearErrors() {
    this.accountError = null;
    this.passwordError = null;
  }

  @action onLoginAccountError = (text: string) => {
    this.accountError = text;
  };

  @action onLoginPasswordError = (text: string) => {
    this.passwordError = text;
  };

  login = async () => {
    AppManager.showBusyCursor();
    try {
      const name = await this.findPasswordAccount();
      if (name !== null) await this.loginWithPassword(name);
    } catch (error) {
      this.showLoginError(error);
    } finally {
      AppManager.hideBusyCursor();
    }
  };

  /** The username to sign in with; null for somebody who signs in through a provider: another page offers just that. */
  protected async findPasswordAccount(): Promise<string | null> {
    const typed = this.username ?? '';
    // No username has an "@", but many people try their address first.
    const isAddress = typed.includes('@');
    const service = await loadMemberService();
    const check = isAddress ? service.verifyEmail(typed) : service.verifyUsername(typed);
    const { body, isUnanswered } = await Promise.race([check, delay(CHECK_TIME).then(() => UNANSWERED)]);
    if (isAddress && isUnanswered) throw new HttpError('whose address it is could not be asked');
    if (!body) return typed;
    const { auth, username, email } = body;
    if (auth === SOCIAL_AUTH.SELF) return isAddress ? username : typed;
    // A password manager may have sent the form while the page was still coming in.
    await NavigationManager.whenSettled(NAV.AppStack);
    openPage(APP_STACK.SignInAgain, { auth, username, email });
    return null;
  }

  private async loginWithPassword(username: string) {
    const service = await loadMemberService();
    const { isActivated } = await service.login(username, this.pwd ?? '');
    await this.finish(isActivated, AUTH_METHOD.EMAIL);
  }

  private showLoginError(error: unknown) {
    const code = error instanceof ServerError ? error.errorCode : null;
    if (code === 'M2005') this.onLoginAccountError(I18n.t('oobe_sign_in_error1'));
    else if (code === 'M2009') this.onLoginPasswordError(I18n.t('oobe_sign_in_error2'));
    else if (code === 'M2007') this.showDeleteAccountMessage();
    else AppManager.showError(error);
  }
}
