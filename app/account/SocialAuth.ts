import type { AuthMethod } from '../core/navigation/sharedTables';

/** Who a member is at an outside provider. It is handed on and never stored. */
export interface ProviderProfile {
  authMethodCode: AuthMethod;
  socialID: string;
  /** Absent when the provider doesn't tell it; the member then types one. */
  email?: string;
  /** Proves the identity to the main server. */
  accessToken: string;
  /** Twitch only. */
  displayName?: string;
}
