import { AppManager } from '../../core/app/AppManager';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { oneAtATime } from '../../core/utils/async';
import { MemberService } from '../../member/MemberService';

export class DeleteAccountSecondCheckViewModel {
  /** People delete the account later. Until then nobody can sign in to it, so the member goes at once. */
  onConfirm = oneAtATime(() =>
    AppManager.whileBusy(async () => {
      const { email, username, memberID } = MemberService.myProfile;
      // Read by the support, which has always got it in these words and signs.
      const details = `Please delete this account。username : ${username}，member_id : ${memberID}。`;
      await MemberService.deleteAccount({ type: 'delete-account', email, details });
      await MemberService.logout();
      GlobalStore.updateShowDeleteAccountMessage(true);
      NavigationManager.resetToScreen(NAV.AppStack, APP_STACK.SignIn);
    }),
  );

  /** Closes both steps. */
  onCancel = () => openPage(APP_STACK.MoreSetting);
}
