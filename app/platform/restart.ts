import { reloadAppAsync } from 'expo';

/** Loads the app's code again and runs it from the entry on. */
export const restartApp = (): Promise<void> => reloadAppAsync('asked by the member or by a changed setting');
