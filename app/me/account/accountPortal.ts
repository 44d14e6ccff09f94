import { getConfig } from '../../core/config';
import { localePath } from '../../core/requests/localePath';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { UserStore } from '../../core/stores/UserStore';
import { buildSettings } from '../../platform/settings';

/**
 * The page of the main site on which members change what the app can't. Its address carries the sign-in, since the page asks
 * for it there: hand it to the browser and to nothing else, no log and no analytics. Null for a server that would get it
 * in the clear.
 */
export function accountPortal(): string | null {
  const { ADDR } = getConfig().server;
  // The local services speak no https.
  if (buildSettings.SERVER_ADDR && !ADDR.startsWith('https://')) return null;
  const token = encodeURIComponent(UserStore.accessToken ?? '');
  return `${ADDR}${localePath(GlobalStore.locale)}/korvuportal?goto=account-settings&token=${token}`;
}
