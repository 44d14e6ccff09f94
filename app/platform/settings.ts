import Constants from 'expo-constants';
import { Platform } from 'react-native';

/** What the build was given through the environment (app.config.ts), by name. */
export const buildSettings: Readonly<Record<string, string | undefined>> = Constants.expoConfig?.extra ?? {};

/** Where the local services answer: beside the page in the browser, on the developer's machine otherwise. */
export function localServicesAddress(): string {
  const port = buildSettings.LOCAL_PORT;
  if (Platform.OS === 'web' && typeof window !== 'undefined' && window.location) {
    const { protocol, hostname, origin } = window.location;
    return port ? `${protocol}//${hostname}:${port}` : origin;
  }
  const host = Constants.expoConfig?.hostUri?.split(':')[0] ?? 'localhost';
  return `http://${host}:${port ?? '8080'}`;
}
