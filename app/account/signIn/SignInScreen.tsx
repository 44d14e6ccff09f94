import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { BaseScreen, type ScreenComponentProps } from '../../core/navigation/BaseScreen';
import { I18n } from '../../core/texts/I18n';
import { Portal } from '../../ui/popup/Portal';
import type { SignInParams } from './ActivationWait';
import type { SignInViewModel } from './SignInViewModel';
import { ContinueVerifyEmailModal, NotifyVerifyEmailModal } from './VerifyEmailModals';

/** What both sign-in pages do with their view model: its life, and the two dialogs over the page. */
export abstract class SignInScreen<Params extends SignInParams> extends BaseScreen<Params> {
  protected abstract readonly viewModel: SignInViewModel;

  constructor(props: ScreenComponentProps) {
    super(props, { observeAppStateChanges: true });
  }

  onScreenEnter() {
    super.onScreenEnter();
    this.viewModel.onEnter({ params: this.params });
    ScreenTracker.send();
  }

  onScreenLeave() {
    super.onScreenLeave();
    this.viewModel.onLeave();
  }

  onScreenPop() {
    super.onScreenPop();
    this.viewModel.onClose();
  }

  onForeground() {
    super.onForeground();
    this.viewModel.onForeground();
  }

  onBackground() {
    super.onBackground();
    this.viewModel.onBackground();
  }

  protected renderModals() {
    // A mailed link can open a page over this one while the member waits: the dialogs then stay behind with the page.
    if (!this.isScreenActive) return null;
    const { viewModel } = this;
    return (
      <Portal name={`verify-email-${this.instanceId}`}>
        <NotifyVerifyEmailModal
          key="notify"
          enable={viewModel.showNotifyVerifyEmail}
          onClose={viewModel.onNotifyVerifyEmailClose}
        />
        <ContinueVerifyEmailModal
          key="wait"
          enable={viewModel.showContinueVerifyEmail}
          title={I18n.t('oobe_verify_email_title')}
          isAppleLogin={viewModel.isAppleLogin}
          onReSend={viewModel.resendConfirmEmail}
          onCancel={viewModel.onCancel}
          onChangeEmail={viewModel.onChangeEmail}
        />
      </Portal>
    );
  }
}
