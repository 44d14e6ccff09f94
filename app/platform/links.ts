import { Linking } from 'react-native';
import { readText, removeText, writeText } from './storage';

/** Holds when the app was restarted from inside after its link had been followed. */
const FOLLOWED = 'FOLLOWEDLINK';
/** A start that comes later than this isn't the one that was asked for: the app was closed, and perhaps opened by a link. */
const LONGEST_RESTART_MS = 30_000;

let isFollowed = false;

/**
 * The link that opened the app, or null. The phone names it again after a restart inside the app; one that was followed
 * before isn't a wish any more.
 */
export async function launchLink(): Promise<string | null> {
  isFollowed = Date.now() - Number(readText(FOLLOWED)) < LONGEST_RESTART_MS;
  removeText(FOLLOWED);
  return isFollowed ? null : Linking.getInitialURL();
}

/** The link has been followed. */
export function forgetLaunchLink(): void {
  isFollowed = true;
}

/** Call it right before the app's code is loaded anew: of all that this run knows, only what is stored stays. */
export function keepLinkForgotten(): void {
  if (isFollowed) writeText(FOLLOWED, String(Date.now()));
}

/** Calls back with every link that opens the app while it runs; the result ends that. */
export function onLink(handler: (url: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => handler(url));
  return () => subscription.remove();
}
