/** The start of the app. It runs when the app opens, and again for whoever has signed in. */
import { runInAction } from 'mobx';
import { Platform } from 'react-native';
import { openLink } from '../../platform/browser';
import { restartApp } from '../../platform/restart';
import { tracker } from '../analytics/tracker';
import { getConfig } from '../config';
import { preload } from '../navigation/lazyScreen';
import { NavigationManager } from '../navigation/NavigationManager';
import { APP_STACK, type AppStackRoute, NAV } from '../navigation/routeKeys';
import { ApiClient } from '../requests/ApiClient';
import { GlobalStore } from '../stores/GlobalStore';
import { stores } from '../stores/stores';
import { LoginState, UserStore } from '../stores/UserStore';
import { I18n } from '../texts/I18n';
import { delay } from '../utils/async';
import { AppService } from './AppService';
import { appState } from './appState';
import { followLinks } from './links';
import { showWarningMessage } from './messages';
import { startUpServices } from './startUpServices';

const SIGN_IN_DELAY = 1000;
/** How long a slow or silent server may keep a start before the launch picture that could go on without it. */
const PATIENCE = 3000;

const ignore = () => {};
const quietly = (work: Promise<unknown>) => work.catch(ignore);

ApiClient.setAuthFailureHandler(async () => {
  await startUpServices().logout();
  // The farewell takes its time, and somebody else may be in by now.
  if (UserStore.state === LoginState.None) showFirstScreen(APP_STACK.SignIn);
});

export function init(navigate = true): Promise<void> {
  appState.initializing = start(navigate);
  followLinks();
  return appState.initializing;
}

async function start(navigate: boolean) {
  try {
    quietly(startUpServices().updateBadgeNumber());
    await stores.init();
    // Its code comes while the servers are asked.
    preload(firstScreen());
    appState.initNotification = quietly(startUpServices().startPush());
    await switchLanguage();
    if ((await askServers()) && navigate) route();
  } catch (error) {
    _clearOnFailed();
    console.warn('The start failed.', error);
    _exitApp();
  }
}

/** Whether the start can go on; a prompt tells the member why it can't. */
async function askServers(): Promise<boolean> {
  // With what an earlier start has stored, the first screen can stand before all answers are there.
  const patience = GlobalStore.imageBaseURL ? delay(PATIENCE) : new Promise<void>(() => {});
  const asking = AppService.getRemoteConfig();
  const config = await Promise.race([asking, patience]);
  if (config === null) {
    _exitApp();
    return false;
  }
  if (!config) asking.then((late) => AppService.checkForceUpdate(late) && demandUpdate());
  else if (AppService.checkForceUpdate(config)) {
    demandUpdate();
    return false;
  }
  if (UserStore.isLoggedIn()) await Promise.race([loadMember(), patience]);
  return true;
}

async function switchLanguage() {
  const wanted = GlobalStore.locale || I18n.deviceLocale;
  const settled = (await I18n.switchLanguage(wanted)) ?? wanted;
  runInAction(() => {
    GlobalStore.locale = settled;
  });
}

async function loadMember() {
  const services = startUpServices();
  const isGone = memberWatch();
  quietly(ApiClient.completeTokens());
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
  if (isGone() || loads.some(({ status }) => status === 'rejected')) return;
  GlobalStore.initOrvaneService = initOrvaneService();
  initNotifiService();
  if (Platform.OS === 'ios') quietly(services.setBadgeNumber(unreadCount()));
  tracker.active();
}

function route() {
  const current = NavigationManager.getCurrentRoute(NAV.AppStack)?.routeName;
  const onFirstScreens = [APP_STACK.Splash, APP_STACK.SignIn, APP_STACK.SignInAgain].some((key) => key === current);
  if (!onFirstScreens) return;
  if (UserStore.isLoggedIn()) {
    showFirstScreen(firstScreen());
  } else if (current === APP_STACK.Splash) {
    appState.reachingSignIn = showSignInSoon();
  }
}

async function showSignInSoon() {
  await delay(SIGN_IN_DELAY);
  // A link or a failed renewal may have opened another screen meanwhile: that one stays.
  if (NavigationManager.getCurrentRoute(NAV.AppStack)?.routeName !== APP_STACK.Splash) return;
  _clearOnFailed();
  showFirstScreen(APP_STACK.SignIn);
  await NavigationManager.whenSettled(NAV.AppStack);
}

function showFirstScreen(routeName: string) {
  NavigationManager.resetToScreen(NAV.AppStack, routeName);
  runInAction(() => {
    GlobalStore.backgroundColor = 'black';
  });
}

function firstScreen(): AppStackRoute {
  if (!UserStore.isLoggedIn()) return APP_STACK.SignIn;
  return GlobalStore.appTutorial ? APP_STACK.Tutorial : APP_STACK.Main;
}

function demandUpdate() {
  const page = Platform.OS === 'ios' ? getConfig().storePage.ios : getConfig().storePage.android;
  GlobalStore.addPrompt({
    message: I18n.t('force_update_desc'),
    confirmText: I18n.t('btn_go_to_download'),
    onConfirm: () => void quietly(openLink(page)),
  });
}

export const _exitApp = () =>
  showWarningMessage(
    {
      title: I18n.t('oobe_no_network_found'),
      confirmText: I18n.t('oobe_no_network_found_retry'),
      cancelable: false,
    },
    () => quietly(restartApp()),
  );

export function _clearOnFailed(): void {
  quietly(startUpServices().stopPush());
  quietly(startUpServices().unregisterChat());
}

export async function initNotifiService(): Promise<void> {
  const services = startUpServices();
  const isGone = memberWatch();
  try {
    await tracker.init(UserStore.profile);
    if (isGone()) return;
    tracker.signin(GlobalStore.loginMethod);
    if (!GlobalStore.notificationAllowed) return;
    await Promise.all([appState.initNotification, services.loadChatConfig()]);
    if (isGone()) return;
    await services.registerChat();
    if (GlobalStore.fcmToken && !isGone()) await AppService.setFcmToken(GlobalStore.fcmToken);
  } catch (error) {
    console.warn('Push and chat are not registered.', error);
  }
}

export async function initOrvaneService(): Promise<void> {
  const services = startUpServices();
  const isGone = memberWatch();
  await quietly(services.startTranslation());
  if (isGone()) return;
  await quietly(services.setTranslationLanguage(GlobalStore.locale ?? I18n.deviceLocale));
  if (!isGone()) GlobalStore.initOrvaneService = undefined;
}

/** Tells later on whether the member who is signed in now has signed out: what was begun for them then ends. */
function memberWatch(): () => boolean {
  const { session } = UserStore;
  return () => UserStore.session !== session;
}

// ── The app badge ──

/** Counts anew what may have come while the app was away. Only iOS has a badge to be told; the browser gets no pushes. */
export async function updateBadge(): Promise<void> {
  if (Platform.OS === 'web') return;
  const services = startUpServices();
  await Promise.all([quietly(services.updateNotificationUnreadCount()), quietly(services.updateChatUnreadCount())]);
  if (Platform.OS === 'ios') await quietly(services.setBadgeNumber(unreadCount()));
}

const unreadCount = () => (GlobalStore.notificationCount || 0) + (GlobalStore.chatUnreadCount || 0);
