import { observer } from 'mobx-react';
import * as React from 'react';
import { BaseScreen } from '../../core/navigation/BaseScreen';
import { I18n } from '../../core/texts/I18n';
import type { TextInputRef } from '../../ui/input/InputField';
import { AccountForm, SendButton } from '../form/AccountForm';
import { AccountPage } from '../form/AccountPage';
import { editing, FormField } from '../form/FormField';
import { type ResetPwdParams, ResetPwdViewModel } from './ResetPwdViewModel';

@observer
export class ResetPwd extends BaseScreen<ResetPwdParams> {
  private readonly viewModel = new ResetPwdViewModel(this.params);
  private readonly password = React.createRef<TextInputRef>();
  private readonly repetition = React.createRef<TextInputRef>();

  onBackPressed = () => {
    this.goBack();
    return true;
  };

  render() {
    const { viewModel } = this;
    const { email, pwd, repwd } = viewModel.fields;
    return (
      <AccountPage heading={I18n.t('me_account_setting_reset_password_title')} onBack={this.goBack}>
        <AccountForm canSend={viewModel.canSend} onSend={viewModel.send}>
          <FormField
            {...editing(viewModel, 'email')}
            value={email}
            onChange={(text) => viewModel.onFieldUpdated('email', text)}
            isError={viewModel.isEmailError}
            validate={viewModel.emailValidator}
            placeholder={I18n.t('oobe_sign_up_placeholder_email')}
            rulesTitle={I18n.t('oobe_sign_up_email_rule_title')}
            autoComplete="email"
            inputMode="email"
            nextField={this.password}
          />
          <FormField
            {...editing(viewModel, 'password')}
            ref={this.password}
            value={pwd}
            onChange={(text) => {
              viewModel.onFieldUpdated('pwd', text);
              viewModel.onErrorUpdated('pwd', viewModel.isPwdError);
            }}
            isError={viewModel.isPwdError}
            validate={viewModel.pwdValidator}
            placeholder={I18n.t('me_account_setting_reset_password_placeholeder2')}
            rulesTitle={I18n.t('oobe_sign_up_password_rule_title')}
            isNewPassword
            nextField={this.repetition}
          />
          <FormField
            {...editing(viewModel, 'repassword')}
            ref={this.repetition}
            value={repwd}
            onChange={(text) => viewModel.onFieldUpdated('repwd', text)}
            isError={viewModel.isRepwdError}
            validate={viewModel.repwdValidator}
            placeholder={I18n.t('me_account_setting_reset_password_placeholeder3')}
            rulesTitle={I18n.t('oobe_sign_up_password_rule_title')}
            isNewPassword
          />
          <SendButton text={I18n.t('btn_contact_us_send')} />
        </AccountForm>
      </AccountPage>
    );
  }
}
