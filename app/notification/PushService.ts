import { Platform } from 'react-native';
import { GlobalStore } from '../core/stores/GlobalStore';
import { delay } from '../core/utils/async';
import * as push from '../platform/push';

/** iOS hands out its tokens only some time after a first registration. */
const IOS_REGISTRATION_TIME = 5000;

/** Push messages, the device's push tokens and the app badge. */
class PushServiceClass {
  private starting: Promise<boolean> | null = null;
  private stopListening: (() => void)[] = [];
  private isBackgroundHandled = false;

  /** Runs for every process of the app, before any screen. */
  regBackgroundMessageHandler = async () => {
    if (this.isBackgroundHandled) return;
    this.isBackgroundHandled = true;
    push.onBackgroundPushMessage(async () => {});
  };

  /** True once pushes are set up; false when the member refused them or a step failed. */
  init = (): Promise<boolean> => {
    this.starting ??= this.start().catch(() => false);
    return this.starting;
  };

  private async start() {
    await push.createNotificationChannel('default');
    this.stopListening = [push.onPushTokenChange((token) => GlobalStore.updateFcmToken(token))];
    if (!(await push.askForPushPermission())) return false;
    if (Platform.OS === 'ios' && !push.isRegisteredForPush()) {
      await push.registerForPush();
      await delay(IOS_REGISTRATION_TIME);
    }
    const token = await push.pushToken();
    if (token) GlobalStore.updateFcmToken(token);
    const appleToken = await push.applePushToken();
    if (appleToken) GlobalStore.updateApnsToken(appleToken);
    return true;
  }

  destroy = async () => {
    this.starting = null;
    for (const stop of this.stopListening.splice(0)) stop();
    if (push.isRegisteredForPush()) await push.unregisterFromPush();
  };

  /** The badge follows the notifications that the phone still shows. */
  updateBadgeNumber = async () => {
    if (Platform.OS !== 'ios') return;
    await this.setBadgeNumber(await push.deliveredNotifications().catch(() => 0));
  };

  setBadgeNumber = async (count = 0) => {
    if (Platform.OS !== 'ios') return;
    try {
      if ((await push.badgeNumber()) !== count) await push.changeBadgeNumber(count);
    } catch (error) {
      console.warn('The badge was not changed.', error);
    }
  };
}

export const PushService = new PushServiceClass();
