import {
  AuthorizationStatus,
  getAPNSToken,
  getMessaging,
  getToken,
  isDeviceRegisteredForRemoteMessages,
  onMessage,
  onTokenRefresh,
  registerDeviceForRemoteMessages,
  requestPermission,
  setBackgroundMessageHandler,
  unregisterDeviceForRemoteMessages,
} from '@react-native-firebase/messaging';
import {
  AndroidImportance,
  getBadgeCountAsync,
  getPresentedNotificationsAsync,
  requestPermissionsAsync,
  setBadgeCountAsync,
  setNotificationChannelAsync,
} from 'expo-notifications';
import { Platform } from 'react-native';

export type PushMessage = Record<string, unknown>;

/** Asks for alerts, badge and sounds; false when the member refuses. */
export async function askForPushPermission(): Promise<boolean> {
  if (Platform.OS === 'android') return (await requestPermissionsAsync()).granted;
  const status = await requestPermission(getMessaging(), { alert: true, badge: true, sound: true });
  return status === AuthorizationStatus.AUTHORIZED || status === AuthorizationStatus.PROVISIONAL;
}

/** Android shows notifications through a channel; the other systems have none. */
export async function createNotificationChannel(id: string): Promise<void> {
  if (Platform.OS !== 'android') return;
  await setNotificationChannelAsync(id, { name: id, importance: AndroidImportance.HIGH });
}

export const isRegisteredForPush = (): boolean => isDeviceRegisteredForRemoteMessages(getMessaging());
export const registerForPush = (): Promise<void> => registerDeviceForRemoteMessages(getMessaging());
export const unregisterFromPush = (): Promise<void> => unregisterDeviceForRemoteMessages(getMessaging());
export const pushToken = (): Promise<string | null> => getToken(getMessaging());

export const applePushToken = async (): Promise<string | null> =>
  Platform.OS === 'ios' ? getAPNSToken(getMessaging()) : null;

export const onPushMessage = (handler: (message: PushMessage) => void): (() => void) =>
  onMessage(getMessaging(), (message) => handler(message as unknown as PushMessage));

export const onBackgroundPushMessage = (handler: (message: PushMessage) => Promise<void>): void =>
  setBackgroundMessageHandler(getMessaging(), (message) => handler(message as unknown as PushMessage));

export const onPushTokenChange = (handler: (token: string) => void): (() => void) =>
  onTokenRefresh(getMessaging(), handler);

/** How many notifications of the app the phone still shows. */
export const deliveredNotifications = async (): Promise<number> => (await getPresentedNotificationsAsync()).length;
export const badgeNumber = (): Promise<number> => getBadgeCountAsync();

export async function changeBadgeNumber(count: number): Promise<void> {
  await setBadgeCountAsync(count);
}
