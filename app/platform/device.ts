import * as Application from 'expo-application';
import Constants from 'expo-constants';
import { Platform } from 'react-native';
import { randomBytes } from './random';
import { readText, writeText } from './storage';

const DEVICE_ID_KEY = 'DEVICE_ID';
let ownId: string | null = null;

/** Tells this device from the member's others. Android has an id of its own; elsewhere one is drawn at first use and kept. */
export function deviceId(): string {
  if (Platform.OS === 'android') return Application.getAndroidId();
  ownId ||= readText(DEVICE_ID_KEY);
  if (!ownId) {
    ownId = Array.from(randomBytes(16), (byte) => byte.toString(16).padStart(2, '0')).join('');
    writeText(DEVICE_ID_KEY, ownId);
  }
  return ownId;
}

/** The version name, such as "2.9.0", without the build number. */
export function appVersion(): string {
  return Application.nativeApplicationVersion ?? Constants.expoConfig?.version ?? '';
}

/** Empty in the browser. */
export function buildNumber(): string {
  return Application.nativeBuildVersion ?? '';
}

/** The version as the servers compare it: on Android the build number is its last part. */
export function versionName(): string {
  return osName() === 'android' ? `${appVersion()}.${buildNumber()}` : appVersion();
}

/** "android", "ios" or "web". */
export function osName(): string {
  return Platform.OS;
}
