import { close } from 'expo-share-extension';

/** What another app shares, as the phone gives it to the root component "share". */
export interface SharedItem {
  text?: string | null;
  url?: string | null;
}

/** The share page runs in a process of its own, beside the app's. */
export const hasOwnProcess: boolean = true;

/** Ends the share page: the app that shared something is in front again. */
export const closeSharePage = (): void => close();
