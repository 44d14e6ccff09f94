import { Once } from '../core/requests/Once';
import { MemberService } from '../member/MemberService';
import type { AccountSettings } from '../member/settings/AccountSettings';

/** Changes something about the account. When the answer gets lost, the settings tell whether it was done. */
export const changeAccount = (
  change: () => Promise<unknown>,
  isChanged: (settings: AccountSettings) => boolean,
  once = new Once(),
) => once.run(change, async () => isChanged(await MemberService.queryAccountSettings()) || undefined);
