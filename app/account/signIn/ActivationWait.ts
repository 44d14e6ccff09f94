import { action, observable, runInAction } from 'mobx';
import { tracker } from '../../core/analytics/tracker';
import { AppManager } from '../../core/app/AppManager';
import { AppService } from '../../core/app/AppService';
import { getConfig } from '../../core/config';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { UserStore } from '../../core/stores/UserStore';
import { I18n } from '../../core/texts/I18n';
import { loadMemberService } from '../../member/loadMemberService';

/** What the pages that lead back to sign-in hand it. It is used up by the next enter. */
export interface SignInParams {
  showNotifyVerifyEmail?: boolean | null;
  /** Tells the sign-in with a provider, which waits here, that its sign-up has ended. */
  socialSignUpCallback?: (() => void) | null;
}

const CHECK_EVERY = 10_000;

/**
 * The end of every way of signing in: on into the app, or the wait until the e-mail address is confirmed. The waiting
 * sign-in is stored, so a restart finds it again.
 */
export class ActivationWait {
  @observable accessor showNotifyVerifyEmail = false;
  /** True exactly while the wait is on. */
  @observable accessor showContinueVerifyEmail = false;
  /** An address from Apple can't be corrected here. */
  isAppleLogin = false;
  checkEmailTask: ReturnType<typeof setTimeout> | null = null;
  /** The check under way. Another one, or none, means that its answer no longer counts. */
  private check: object | null = null;
  private isClosed = false;

  // ── The screen's life ──

  @action onEnter = ({ params }: { params: SignInParams }) => {
    this.showNotifyVerifyEmail = params.showNotifyVerifyEmail === true;
    if (GlobalStore.showDeleteAccountMessage) {
      this.showDeleteAccountMessage();
      GlobalStore.updateShowDeleteAccountMessage(false);
    }
    if (params.socialSignUpCallback) {
      params.socialSignUpCallback();
    } else {
      this.showContinueVerifyEmail = UserStore.isInactivated();
      if (this.showContinueVerifyEmail) this.startCheckEmail();
    }
    params.socialSignUpCallback = null;
    params.showNotifyVerifyEmail = false;
    tracker.init(null);
  };

  onLeave = () => this.stopCheckEmail();

  onForeground = () => {
    if (this.showContinueVerifyEmail) this.startCheckEmail();
  };

  onBackground = () => {
    if (this.showContinueVerifyEmail) this.stopCheckEmail();
  };

  /** The screen is gone; an attempt that it began may still be under way. */
  onClose = () => {
    this.isClosed = true;
    this.stopCheckEmail();
  };

  // ── Into the app, or into the wait ──

  protected async finish(isActivated: boolean, loginMethod: string, isApple = false) {
    if (isActivated) {
      await this.onLoggedIn();
      GlobalStore.setLoginMethod(loginMethod);
    } else if (this.isClosed) {
      // Sign-in finds the stored state and takes up the wait.
      NavigationManager.resetToScreen(NAV.AppStack, APP_STACK.SignIn);
    } else {
      this.isAppleLogin = isApple;
      this.startCheckEmail(CHECK_EVERY);
    }
  }

  /** Start-up runs again, now for a member, and ends on the first page of the app. */
  onLoggedIn = async () => {
    UserStore.setLoggedIn();
    await AppManager.init();
  };

  @action startCheckEmail = async (delay = 0): Promise<void> => {
    this.stopCheckEmail();
    if (delay > 0) {
      this.showContinueVerifyEmail = true;
      this.checkEmailTask = setTimeout(this.startCheckEmail, delay);
      return;
    }
    const check = {};
    this.check = check;
    const needsCursor = !this.showContinueVerifyEmail;
    if (needsCursor) AppManager.showBusyCursor();
    const isActivated = await isConfirmed();
    if (needsCursor) AppManager.hideBusyCursor();
    if (this.check !== check) return;
    if (isActivated) await this.leaveWait();
    else this.startCheckEmail(CHECK_EVERY);
  };

  private async leaveWait() {
    this.stopCheckEmail();
    runInAction(() => {
      this.showContinueVerifyEmail = false;
    });
    await AppManager.whileBusy(this.onLoggedIn);
  }

  stopCheckEmail = () => {
    if (this.checkEmailTask) clearTimeout(this.checkEmailTask);
    this.checkEmailTask = null;
    this.check = null;
  };

  // ── What the member can do meanwhile ──

  resendConfirmEmail = async () => {
    this.stopCheckEmail();
    AppManager.showBusyCursor();
    const isSent = await loadMemberService().then(
      (service) => service.sendConfirmaEmail(),
      () => false,
    );
    AppManager.hideBusyCursor();
    AppManager.showToast(I18n.t(isSent ? 'oobe_verification_resent' : 'oobe_verification_resend_failed'));
    this.startCheckEmail(CHECK_EVERY);
  };

  @action onChangeEmail = () => {
    this.stopCheckEmail();
    this.showContinueVerifyEmail = false;
    openPage(APP_STACK.ChangeEmail, { gradient: false });
  };

  /** Drops the waiting sign-in; what is typed stays. */
  @action cancelSignup = () => {
    UserStore.updateLoginState({});
    this.stopCheckEmail();
    this.showContinueVerifyEmail = false;
  };

  onCancel = () => this.cancelSignup();

  @action onNotifyVerifyEmailClose = () => {
    this.showNotifyVerifyEmail = false;
  };

  showDeleteAccountMessage = () =>
    AppManager.showMessage({
      title: I18n.t('delete_progress'),
      message: I18n.t('delete_progress_desc'),
      confirmText: I18n.t('btn_confirm'),
      linkDesc: I18n.t('contact_on_vantora'),
      // The page exists under this locale alone.
      onLinkPress: () => AppService.openInAppBrowser(`${getConfig().server.ADDR}/TW/zh/contact-us`),
    });
}

/** A check that fails says nothing: the next one may. */
async function isConfirmed(): Promise<boolean> {
  try {
    return await (await loadMemberService()).queryLoginStatus();
  } catch {
    return false;
  }
}
