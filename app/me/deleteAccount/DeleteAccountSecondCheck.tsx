import { Page } from '../../core/navigation/Page';
import { I18n } from '../../core/texts/I18n';
import { DeleteAccountPage } from './DeleteAccountPage';
import { DeleteAccountSecondCheckViewModel } from './DeleteAccountSecondCheckViewModel';

/** Asks once more, and sends the request. */
export class DeleteAccountSecondCheck extends Page {
  private readonly viewModel = new DeleteAccountSecondCheckViewModel();

  analyze() {
    return 'deleteAccountSecondCheck';
  }

  render() {
    return (
      <DeleteAccountPage
        title={I18n.t('permanent_deletion')}
        text="permanent_deletion_desc"
        confirmText={I18n.t('btn_confirm_and_submit')}
        onConfirm={this.viewModel.onConfirm}
        onKeep={this.viewModel.onCancel}
        onBack={this.goBack}
      />
    );
  }
}
