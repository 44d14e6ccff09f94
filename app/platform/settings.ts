import Constants from 'expo-constants';
import { Platform } from 'react-native';

/** What the build was given through the environment (app.config.ts), by name. */
export const buildSettings: Readonly<Record<string, string | undefined>> = Constants.expoConfig?.extra ?? {};

/** Where the local services answer while developing: beside the page in the browser, on the developer's machine otherwise. */
export function localServicesAddress(): string {
  if (Platform.OS === 'web' && typeof window !== 'undefined' && window.location) return window.location.origin;
  const host = Constants.expoConfig?.hostUri?.split(':')[0] ?? 'localhost';
  return `http://${host}:${buildSettings.LOCAL_PORT ?? '8080'}`;
}
