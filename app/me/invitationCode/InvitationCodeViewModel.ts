import { observable, runInAction } from 'mobx';
import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { AppManager } from '../../core/app/AppManager';
import { I18n } from '../../core/texts/I18n';
import { MemberService } from '../../member/MemberService';
import { copyText } from '../../platform/clipboard';

export class InvitationCodeViewModel {
  @observable accessor code = '';

  onEnter = () =>
    AppManager.whileBusy(async () => {
      const code = await MemberService.getInvitationCode();
      runInAction(() => {
        this.code = code;
      });
    });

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
