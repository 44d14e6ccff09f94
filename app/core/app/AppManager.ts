import { action, observableRef, reaction, runInAction } from 'mobx';
import { Keyboard, Platform } from 'react-native';
import { blockHardwareBack } from '../../platform/backButton';
import { openLink } from '../../platform/browser';
import { forgetLaunchLink, onLink } from '../../platform/links';
import type { PickedPicture, PictureOptions } from '../../platform/pictures';
import { restartApp } from '../../platform/restart';
import { tracker } from '../analytics/tracker';
import { getConfig } from '../config';
import { preload } from '../navigation/lazyScreen';
import { NavigationManager } from '../navigation/NavigationManager';
import { APP_STACK, type AppStackRoute, NAV } from '../navigation/routeKeys';
import { ApiClient } from '../requests/ApiClient';
import { DetailedError, ServerError } from '../requests/errors';
import { GlobalStore } from '../stores/GlobalStore';
import type { Prompt } from '../stores/Prompt';
import { stores } from '../stores/stores';
import { UserStore } from '../stores/UserStore';
import { I18n } from '../texts/I18n';
import { delay } from '../utils/async';
import { AppService } from './AppService';
import { resetPasswordToken } from './resetPasswordLink';
import { startUpServices } from './startUpServices';

export interface SheetOption {
  key?: string;
  text?: string;
  name?: string;
  isDelete?: boolean;
  onSelect?: (options: PickOptions) => unknown;
}

export interface MessageOptions extends Partial<Omit<Prompt, 'onConfirm' | 'onCancel' | 'onMaskClick'>> {
  /** A tap beside the dialog closes it; true unless told otherwise. */
  cancelable?: boolean;
}

export interface PickOptions extends Partial<PictureOptions> {
  /** Takes the first picture for cutting; `pickImage` then yields nothing. */
  customCropFunction?: (picture: PickedPicture) => unknown;
  /** Offers to remove the present picture, which yields a list with one null. */
  showDelete?: boolean;
}

export interface Toast {
  text: string;
  kind: 'bottom' | 'center' | 'success' | 'warning';
  duration: number;
}

const SHORT_TOAST = 2000;
const SIGN_IN_DELAY = 1000;
/** The sheet has to be gone before a picker of the system can open. */
const PICKER_DELAY = 500;

const ignore = () => {};
const quietly = (work: Promise<unknown>) => work.catch(ignore);

/** Starts the app, and offers what every screen needs: prompts, toasts, the busy cursor, the action sheet, picking pictures. */
class AppManagerClass {
  @observableRef accessor actionSheetMenuOptions: readonly SheetOption[] = [];
  @observableRef accessor toast: Toast | null = null;
  /** The drawn sheet; the app's root sets it. */
  actionSheet: { show(): void } | null = null;
  onActionSheetSelect: (index: number) => void = ignore;
  onActionSheetDismiss: () => void = ignore;
  initializing: Promise<void> | null = null;
  initNotification: Promise<unknown> | null = null;
  private readonly backHandlers = new Map<string, () => void>();
  private removeLinkListener: (() => void) | null = null;
  /** The link that opened the app, when it is known before the start has begun. */
  private earlyLink: string | null = null;
  /** Completes when a start without a member has reached sign-in. */
  private reachingSignIn: Promise<void> = Promise.resolve();

  constructor() {
    ApiClient.setAuthFailureHandler(async () => {
      await startUpServices().logout();
      this.showFirstScreen(APP_STACK.SignIn);
    });
    // The back key stays blocked for as long as any message waits for its answer.
    reaction(
      () => GlobalStore.prompts.some((prompt) => prompt.blocksBackKey),
      (blocked) => (blocked ? this._blockBackKey('message') : this._clearBackKey('message')),
    );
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

  // ── Prompts, toasts, busy cursor ──

  showMessage = (options: MessageOptions | string, onConfirm?: () => void, onCancel?: () => void) => {
    const { cancelable = true, ...given } = typeof options === 'string' ? { message: options } : options;
    const answer = (callback?: () => void) => () => {
      // The second of two quick taps must not answer the next prompt.
      if (GlobalStore.prompts[0] !== prompt) return;
      GlobalStore.shiftPrompt();
      callback?.();
    };
    const prompt: Prompt = {
      ...given,
      confirmText: given.confirmText ?? I18n.t('btn_ok'),
      cancelText: given.cancelText ?? I18n.t('btn_cancel'),
      onConfirm: answer(onConfirm),
      onCancel: onCancel && answer(onCancel),
      onMaskClick: cancelable ? answer(onCancel) : undefined,
      blocksBackKey: true,
    };
    Keyboard.dismiss();
    GlobalStore.addPrompt(prompt);
  };

  showSuccessMessage = (options: MessageOptions, onConfirm?: () => void, onCancel?: () => void) =>
    this.showMessage({ ...options, showSuccess: true }, onConfirm, onCancel);

  showWarningMessage = (options: MessageOptions, onConfirm?: () => void, onCancel?: () => void) =>
    this.showMessage({ ...options, showWarn: true }, onConfirm, onCancel);

  showError = (error: unknown, onConfirm?: () => void) => {
    if (error === null || error === undefined) return;
    this.showMessage(errorText(error), onConfirm);
  };

  showErrorMessage = (text: string, onConfirm?: () => void) => this.showError(new Error(text), onConfirm);

  /** Completes with true when the member has pressed OK. */
  showLog = (title: string, message: string) =>
    new Promise<boolean>((resolve) => {
      Keyboard.dismiss();
      GlobalStore.addPrompt({
        title,
        message,
        confirmText: I18n.t('btn_ok'),
        onConfirm: () => {
          GlobalStore.shiftPrompt();
          resolve(true);
        },
      });
    });

  showToast = (text: string, duration = SHORT_TOAST) => this.setToast({ text, duration, kind: 'bottom' });
  showCenterToast = (text: string, duration = SHORT_TOAST) => this.setToast({ text, duration, kind: 'center' });
  showSuccessToast = (text: string) => this.setToast({ text, duration: 1500, kind: 'success' });
  showWarningToast = (text: string, duration = 3000) => this.setToast({ text, duration, kind: 'warning' });

  @action setToast = (toast: Toast | null) => {
    this.toast = toast;
  };

  @action showBusyCursor = (blockBackKey = true) => {
    GlobalStore.isShowBusyCursor = true;
    this._clearBackKey('busy');
    if (blockBackKey) this._blockBackKey('busy');
  };

  @action hideBusyCursor = () => {
    this._clearBackKey('busy');
    GlobalStore.isShowBusyCursor = false;
  };

  _blockBackKey = (kind: string) => {
    this._clearBackKey(kind);
    this.backHandlers.set(kind, blockHardwareBack());
  };

  _clearBackKey = (kind: string) => {
    this.backHandlers.get(kind)?.();
    this.backHandlers.delete(kind);
  };

  // ── Action sheet and pictures ──

  @action showActionSheet = (
    options: readonly SheetOption[],
    onSelect: (index: number) => void,
    onDismiss: () => void = ignore,
  ) => {
    this.onActionSheetDismiss(); // The sheet that this one replaces ends without a choice.
    this.actionSheetMenuOptions = options;
    this.onActionSheetSelect = (index) => {
      this.onActionSheetDismiss = ignore;
      onSelect(index);
    };
    this.onActionSheetDismiss = () => {
      this.onActionSheetDismiss = ignore;
      onDismiss();
    };
    this.actionSheet?.show();
  };

  /** Lets the member take or choose pictures; an empty list when nothing was picked. */
  pickImage = async (
    extraOptions: readonly SheetOption[] = [],
    pickOptions: PickOptions = {},
    beforePick?: (source: 'camera' | 'lib') => unknown,
  ): Promise<(PickedPicture | null)[] | undefined> => {
    const options = this._extractPickOptions(pickOptions);
    const pickFrom = (source: 'camera' | 'lib') => async () => {
      await beforePick?.(source);
      return source === 'camera' ? this._pickFromCamera(options) : this._pickFromGallery(options);
    };
    const sheet: SheetOption[] = [
      { key: 'camera', text: I18n.t('me_profile_avatar_take_photo'), onSelect: pickFrom('camera') },
      { key: 'lib', text: I18n.t('me_profile_avatar_from_library'), onSelect: pickFrom('lib') },
      ...extraOptions,
    ];
    if (options.showDelete) {
      sheet.push({ key: 'delete', text: I18n.t('me_profile_avatar_delete'), isDelete: true, onSelect: () => [null] });
    }
    const pictures = await this.chooseFromSheet(sheet, options);
    if (!options.customCropFunction) return pictures;
    if (pictures[0]) options.customCropFunction(pictures[0]);
    return undefined;
  };

  private async chooseFromSheet(sheet: SheetOption[], options: PickOptions): Promise<(PickedPicture | null)[]> {
    const index = await new Promise<number>((resolve) => {
      this.showActionSheet(sheet, resolve, () => resolve(-1));
    });
    if (index < 0) return [];
    await delay(PICKER_DELAY);
    try {
      const picked = await sheet[index]?.onSelect?.(options);
      return Array.isArray(picked) ? picked : [];
    } catch {
      return []; // Turned back, not allowed, or no camera: no picture was picked.
    }
  }

  _extractPickOptions = ({
    includeBase64 = false,
    cropping = false,
    maxFiles = 1,
    customCropFunction,
    showDelete = false,
  }: PickOptions = {}) => ({
    includeBase64,
    cropping: customCropFunction ? false : cropping,
    maxFiles,
    customCropFunction,
    showDelete,
  });

  _pickFromCamera = async (options: PictureOptions) => (await import('../../platform/pictures')).takePicture(options);
  _pickFromGallery = async (options: PictureOptions) =>
    (await import('../../platform/pictures')).choosePictures(options);

  /** The full address of a picture on the image server. */
  getAbsoluteURL = (image: unknown): string => {
    const base = GlobalStore.imageBaseURL;
    if (!base) throw new Error('empty imageBaseURL');
    if (!image) return image as string;
    if (typeof image === 'string') return image.startsWith('http') ? image : `${base}/${image}`;
    const { uri, md5 } = image as { uri?: string; md5?: string };
    if (!uri) return `${base}/${image}`;
    return md5 ? `${base}/${uri}?${md5}` : `${base}/${uri}`;
  };
}

function firstScreen(): AppStackRoute {
  if (!UserStore.isLoggedIn()) return APP_STACK.SignIn;
  return GlobalStore.appTutorial ? APP_STACK.Tutorial : APP_STACK.Main;
}

const unreadCount = () => (GlobalStore.notificationCount || 0) + (GlobalStore.chatUnreadCount || 0);

function errorText(error: unknown): string {
  if (error instanceof ServerError) return error.toMessage();
  if (error instanceof DetailedError) return error.toString();
  return I18n.t('api_S9980_error_msg');
}

export const AppManager = new AppManagerClass();
