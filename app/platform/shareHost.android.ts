import { BackHandler } from 'react-native';

export type { SharedItem } from './shareHost';

/** The app's own process: whatever the app keeps in memory is here too. */
export const hasOwnProcess: boolean = false;

/** The page's activity ends with what the back button does by itself (config/withSharePage.js). */
export const closeSharePage = (): void => BackHandler.exitApp();

void ({ hasOwnProcess, closeSharePage } satisfies typeof import('./shareHost'));
