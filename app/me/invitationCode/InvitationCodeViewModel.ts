import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { AppManager } from '../../core/app/AppManager';
import { Reading } from '../../core/lists/Reading';
import { I18n } from '../../core/texts/I18n';
import { MemberService } from '../../member/MemberService';
import { copyText } from '../../platform/clipboard';

export class InvitationCodeViewModel {
  private readonly invitation = new Reading('', () => MemberService.getInvitationCode());

  get code(): string {
    return this.invitation.value;
  }

  onEnter = () => AppManager.whileBusy(this.invitation.readOrFail);

  onCopy = async () => {
    try {
      await copyText(this.code);
      AppManager.showSuccessToast(I18n.t('me_menu_copied'));
      ScreenTracker.send('copy');
    } catch (error) {
      AppManager.showError(error);
    }
  };
}
