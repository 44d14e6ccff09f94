import { openPage } from '../../core/navigation/openPage';
import { Page } from '../../core/navigation/Page';
import { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { DeleteAccountPage } from './DeleteAccountPage';

/** Tells what it means to delete the account. */
export class DeleteAccount extends Page {
  analyze() {
    return 'deleteAccount';
  }

  private onConfirm = () => openPage(APP_STACK.DeleteAccountSecondCheck);

  render() {
    return (
      <DeleteAccountPage
        title={I18n.t('delete_account')}
        text="delete_account_desc"
        confirmText={I18n.t('btn_next')}
        onConfirm={this.onConfirm}
        onKeep={this.goBack}
        onBack={this.goBack}
      />
    );
  }
}
