import { runInAction } from 'mobx';
import { Platform } from 'react-native';
import { openLink } from '../../platform/browser';
import { forgetLaunchLink, onLink } from '../../platform/links';
import { restartApp } from '../../platform/restart';
import { tracker } from '../analytics/tracker';
import { getConfig } from '../config';
import { preload } from '../navigation/lazyScreen';
import { NavigationManager } from '../navigation/NavigationManager';
import { APP_STACK, type AppStackRoute, NAV } from '../navigation/routeKeys';
import { ApiClient } from '../requests/ApiClient';
import { GlobalStore } from '../stores/GlobalStore';
import { stores } from '../stores/stores';
import { UserStore } from '../stores/UserStore';
import { I18n } from '../texts/I18n';
import { delay } from '../utils/async';
import { AppService } from './AppService';
import { PicturePicking } from './PicturePicking';
import { resetPasswordToken } from './resetPasswordLink';
import { startUpServices } from './startUpServices';

const SIGN_IN_DELAY = 1000;

const ignore = () => {};
const quietly = (work: Promise<unknown>) => work.catch(ignore);

/** Starts the app, follows the links that open it, and offers what every screen needs. */
class AppManagerClass extends PicturePicking {
  initializing: Promise<void> | null = null;
  initNotification: Promise<unknown> | null = null;
  private removeLinkListener: (() => void) | null = null;
  /** The link that opened the app, when it is known before the start has begun. */
  private earlyLink: string | null = null;
  /** Completes when a start without a member has reached sign-in. */
  private reachingSignIn: Promise<void> = Promise.resolve();

  constructor() {
    super();
    ApiClient.setAuthFailureHandler(async () => {
      await startUpServices().logout();
      this.showFirstScreen(APP_STACK.SignIn);
    });
  }

  // ── Start ──

  init = (navigate = true): Promise<void> => {
    this.removeLinkListener ??= onLink((url) => this.handleOpenURL({ url }));
    this.initializing = this.start(navigate);
    this.handleOpenURL({ url: this.earlyLink });
    this.earlyLink = null;
    return this.initializing;
  };

  private async start(navigate: boolean) {
    try {
      quietly(startUpServices().updateBadgeNumber());
      await stores.init();
      // Its code comes while the servers are asked.
      preload(firstScreen());
      this.initNotification = quietly(startUpServices().startPush());
      await this.switchLanguage();
      const config = await AppService.getRemoteConfig();
      if (!config) {
        this._exitApp();
        return;
      }
      if (AppService.checkForceUpdate(config)) {
        this.demandUpdate();
        return;
      }
      if (UserStore.isLoggedIn()) await this.loadMember();
      if (navigate) this.route();
    } catch (error) {
      this._clearOnFailed();
      console.warn('The start failed.', error);
      this._exitApp();
    }
  }

  private async switchLanguage() {
    const wanted = GlobalStore.locale || I18n.deviceLocale;
    const settled = (await I18n.switchLanguage(wanted)) ?? wanted;
    runInAction(() => {
      GlobalStore.locale = settled;
    });
  }

  private async loadMember() {
    const services = startUpServices();
    // All have to end before the route is chosen: a refused token signs the member out while the others already failed.
    const loads = await Promise.allSettled([
      services.queryAccountSettings(),
      services.getBlockList(),
      services.loadMyInterestedGames(),
      AppService.setLocale(),
      services.getBattlePassPersonalInfo(),
      quietly(services.updateNotificationUnreadCount()),
    ]);
    // The member still gets in after a failure; what is missing loads again where it is shown.
    if (loads.some(({ status }) => status === 'rejected')) return;
    GlobalStore.initOrvaneService = this.initOrvaneService();
    this.initNotifiService();
    if (Platform.OS === 'ios') quietly(services.setBadgeNumber(unreadCount()));
    tracker.active();
  }

  private route() {
    const current = NavigationManager.getCurrentRoute(NAV.AppStack)?.routeName;
    const onFirstScreens = [APP_STACK.Splash, APP_STACK.SignIn, APP_STACK.SignInAgain].some((key) => key === current);
    if (!onFirstScreens) return;
    if (UserStore.isLoggedIn()) {
      this.showFirstScreen(firstScreen());
    } else if (current === APP_STACK.Splash) {
      this.reachingSignIn = this.showSignInSoon();
    }
  }

  private async showSignInSoon() {
    await delay(SIGN_IN_DELAY);
    // A link or a failed renewal may have opened another screen meanwhile: that one stays.
    if (NavigationManager.getCurrentRoute(NAV.AppStack)?.routeName !== APP_STACK.Splash) return;
    this._clearOnFailed();
    this.showFirstScreen(APP_STACK.SignIn);
    await NavigationManager.whenSettled(NAV.AppStack);
  }

  private showFirstScreen(routeName: string) {
    NavigationManager.resetToScreen(NAV.AppStack, routeName);
    runInAction(() => {
      GlobalStore.backgroundColor = 'black';
    });
  }

  private demandUpdate() {
    const page = Platform.OS === 'ios' ? getConfig().storePage.ios : getConfig().storePage.android;
    GlobalStore.addPrompt({
      message: I18n.t('force_update_desc'),
      confirmText: I18n.t('btn_go_to_download'),
      onConfirm: () => void quietly(openLink(page)),
    });
  }

  _exitApp = () => {
    this.showWarningMessage(
      {
        title: I18n.t('oobe_no_network_found'),
        confirmText: I18n.t('oobe_no_network_found_retry'),
        cancelable: false,
      },
      () => quietly(restartApp()),
    );
  };

  _clearOnFailed = () => {
    quietly(startUpServices().stopPush());
    quietly(startUpServices().unregisterChat());
  };

  destory = () => {
    this.removeLinkListener?.();
    this.removeLinkListener = null;
  };

  initNotifiService = async () => {
    const services = startUpServices();
    try {
      await tracker.init(UserStore.profile);
      tracker.signin(GlobalStore.loginMethod);
      if (!GlobalStore.notificationAllowed) return;
      await Promise.all([this.initNotification, services.loadChatConfig()]);
      await services.registerChat();
      if (GlobalStore.fcmToken) await AppService.setFcmToken(GlobalStore.fcmToken);
    } catch (error) {
      console.warn('Push and chat are not registered.', error);
    }
  };

  initOrvaneService = async () => {
    const services = startUpServices();
    await quietly(services.startTranslation());
    await quietly(services.setTranslationLanguage(GlobalStore.locale ?? I18n.deviceLocale));
    GlobalStore.initOrvaneService = undefined;
  };

  updateBadge = async () => {
    if (Platform.OS !== 'ios') return;
    const services = startUpServices();
    await Promise.all([quietly(services.updateNotificationUnreadCount()), quietly(services.updateChatUnreadCount())]);
    await quietly(services.setBadgeNumber(unreadCount()));
  };

  // ── Links ──

  handleOpenURL = ({ url }: { url: string | null }) => {
    if (!url) return;
    if (!this.initializing) {
      this.earlyLink = url;
      return;
    }
    setTimeout(async () => {
      await this.initializing;
      await this.reachingSignIn;
      // A start that ended with a prompt has no page to go on from. The next one finds the link again.
      if (NavigationManager.getCurrentRoute(NAV.AppStack)?.routeName === APP_STACK.Splash) return;
      forgetLaunchLink();
      const token = resetPasswordToken(url, getConfig().server.ADDR);
      if (token) await this._handleResetPassword(token);
    });
  };

  _handleResetPassword = async (token: string) => {
    this.showBusyCursor();
    try {
      await startUpServices().validateResetPasswordToken(token);
      // While the first screen is still on its way, the move would be dropped.
      await NavigationManager.whenSettled(NAV.AppStack);
      NavigationManager.navigate(NAV.AppStack, APP_STACK.ResetPwd, { token });
    } catch {
      this.showToast('Invalid link');
    } finally {
      this.hideBusyCursor();
    }
  };
}

function firstScreen(): AppStackRoute {
  if (!UserStore.isLoggedIn()) return APP_STACK.SignIn;
  return GlobalStore.appTutorial ? APP_STACK.Tutorial : APP_STACK.Main;
}

const unreadCount = () => (GlobalStore.notificationCount || 0) + (GlobalStore.chatUnreadCount || 0);

export const AppManager = new AppManagerClass();
