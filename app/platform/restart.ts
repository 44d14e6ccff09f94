import { reloadAppAsync } from 'expo';
import { keepLinkForgotten } from './links';

/** Loads the app's code again and runs it from the entry on. */
export function restartApp(): Promise<void> {
  keepLinkForgotten();
  return reloadAppAsync('asked by the member or by a changed setting');
}
