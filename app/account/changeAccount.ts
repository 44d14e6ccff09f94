import { Once } from '../core/requests/Once';
import { I18n } from '../core/texts/I18n';
import { MemberService } from '../member/MemberService';
import type { AccountSettings } from '../member/settings/AccountSettings';

/** For one change of the account. Members find in the settings whether it was done. */
export const onceInSettings = () => new Once(() => I18n.t('me_menu_account_setting'));

/** Changes something about the account. When the answer gets lost, the settings tell whether it was done. */
export const changeAccount = (
  change: () => Promise<unknown>,
  isChanged: (settings: AccountSettings) => boolean,
  once = onceInSettings(),
) => once.run(change, async () => isChanged(await MemberService.queryAccountSettings()) || undefined);
