import { observer } from 'mobx-react';
import { Page } from '../../core/navigation/Page';
import { I18n } from '../../core/texts/I18n';
import { ConfirmDialog } from '../../ui/dialog/ConfirmDialog';
import { Portal } from '../../ui/popup/Portal';
import { Theme } from '../../ui/theme';
import { BirthdayPicker } from '../form/BirthdayPicker';
import { type ChangeBirthParams, ChangeBirthViewModel } from './ChangeBirthViewModel';

@observer
export class ChangeBirth extends Page<ChangeBirthParams> {
  private readonly viewModel = new ChangeBirthViewModel(this.params, this.closeAfterwards);

  analyze() {
    return 'changeBirthday';
  }

  onScreenPop() {
    super.onScreenPop();
    this.viewModel.onGoBack();
  }

  render() {
    const { viewModel } = this;
    return (
      <>
        <BirthdayPicker viewModel={viewModel} onSave={viewModel.onSave} onBack={this.goBack} />
        {viewModel.showConfirm && (
          <Portal name="change-birth-modal">
            <ConfirmDialog
              enable
              theme={Theme.Dark}
              title={I18n.t('me_account_setting_birthday_confirm_title')}
              desc={viewModel.description}
              onCancel={viewModel.onCancel}
              onConfirm={viewModel.onConfirm}
            />
          </Portal>
        )}
      </>
    );
  }
}
