import { Linking } from 'react-native';

/** The link that opened the app, or null. */
export const launchLink = (): Promise<string | null> => Linking.getInitialURL();

/** The link has been followed. A phone keeps it for as long as the app runs. */
export function forgetLaunchLink(): void {}

/** Calls back with every link that opens the app while it runs; the result ends that. */
export function onLink(handler: (url: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => handler(url));
  return () => subscription.remove();
}
