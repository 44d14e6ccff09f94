import { observer } from 'mobx-react';
import * as React from 'react';
import { Page } from '../../core/navigation/Page';
import { I18n } from '../../core/texts/I18n';
import { MemberService } from '../../member/MemberService';
import type { TextInputRef } from '../../ui/input/InputField';
import { AccountForm, SendButton } from '../form/AccountForm';
import { EditPage } from '../form/EditPage';
import { editing, FormField } from '../form/FormField';
import { type ChangePwdParams, ChangePwdViewModel } from './ChangePwdViewModel';

@observer
export class ChangePwd extends Page<ChangePwdParams> {
  private readonly viewModel = new ChangePwdViewModel(this.params, this.closeAfterwards);
  private readonly password = React.createRef<TextInputRef>();
  private readonly repetition = React.createRef<TextInputRef>();

  onScreenPop() {
    super.onScreenPop();
    this.viewModel.onGoBack();
  }

  /** While a field is being edited it lists its rules; afterwards it says which one the text breaks. */
  private checked(key: 'newPwd' | 'reNewPwd') {
    const field = editing(this.viewModel, key);
    const error = this.viewModel.errors[key];
    return { ...field, isError: Boolean(error), message: field.isEdited ? null : error };
  }

  render() {
    const { viewModel } = this;
    const { fields, onFieldUpdated } = viewModel;
    return (
      <EditPage title={I18n.t('me_account_setting_reset_password_title')} onBack={this.goBack}>
        <AccountForm canSend={viewModel.canSave} onSend={viewModel.onSave} username={MemberService.myProfile.username}>
          <FormField
            value={fields.pwd}
            onChange={(text) => onFieldUpdated('pwd', text)}
            placeholder={I18n.t('me_account_setting_reset_password_placeholeder1')}
            autoComplete="current-password"
            secureTextEntry
            nextField={this.password}
          />
          <FormField
            {...this.checked('newPwd')}
            ref={this.password}
            value={fields.newPwd}
            onChange={(text) => onFieldUpdated('newPwd', text)}
            validate={viewModel.newPwdValidator}
            placeholder={I18n.t('me_account_setting_reset_password_placeholeder2')}
            rulesTitle={I18n.t('oobe_sign_up_password_rule_title')}
            isNewPassword
            nextField={this.repetition}
          />
          <FormField
            {...this.checked('reNewPwd')}
            ref={this.repetition}
            value={fields.reNewPwd}
            onChange={(text) => onFieldUpdated('reNewPwd', text)}
            validate={viewModel.reNewPwdValidator}
            placeholder={I18n.t('me_account_setting_reset_password_placeholeder3')}
            rulesTitle={I18n.t('oobe_sign_up_password_rule_title')}
            isNewPassword
          />
          <SendButton text={I18n.t('btn_save')} />
        </AccountForm>
      </EditPage>
    );
  }
}
