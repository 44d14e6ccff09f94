import { GlobalStore } from './GlobalStore';
import type { RestoreOptions } from './persist';
import { UserStore } from './UserStore';

/** The two stores that outlive the app. */
export const stores = {
  UserStore,
  GlobalStore,

  /** Restores both. Fails when either does. */
  async init(options?: RestoreOptions): Promise<void> {
    await Promise.all([UserStore.init(options), GlobalStore.init(options)]);
  },
};
