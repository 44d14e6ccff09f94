import { observer } from 'mobx-react';
import * as React from 'react';
import { Page } from '../../core/navigation/Page';
import { I18n } from '../../core/texts/I18n';
import type { TextInputRef } from '../../ui/input/InputField';
import { AccountForm, SendButton } from '../form/AccountForm';
import { AccountPage } from '../form/AccountPage';
import { editing, FormField } from '../form/FormField';
import { ChoiceRows, EmailField, UsernameField } from './SignUpRows';
import { SignUpViewModel } from './SignUpViewModel';

@observer
export class SignUp extends Page {
  private readonly viewModel = new SignUpViewModel();
  private readonly email = React.createRef<TextInputRef>();
  private readonly password = React.createRef<TextInputRef>();
  private readonly repetition = React.createRef<TextInputRef>();

  analyze() {
    return 'signUp';
  }

  onScreenPop() {
    super.onScreenPop();
    this.viewModel.onClose();
  }

  render() {
    const { viewModel } = this;
    const { pwd, repwd } = viewModel.fields;
    return (
      <AccountPage heading={I18n.t('oobe_forget_password_error2')} onBack={this.goBack}>
        <AccountForm canSend={viewModel.canSend} onSend={viewModel.singup}>
          <UsernameField viewModel={viewModel} validate={viewModel.signUpNameValidator} nextField={this.email} />
          <EmailField
            ref={this.email}
            viewModel={viewModel}
            validate={viewModel.signupEmailValidator}
            nextField={this.password}
          />
          <FormField
            {...editing(viewModel, 'password')}
            ref={this.password}
            value={pwd}
            onChange={(text) => viewModel.onFieldUpdated('pwd', text)}
            isError={viewModel.isPwdError}
            validate={viewModel.signupPwdValidator}
            placeholder={I18n.t('oobe_sign_in_placeholder_password')}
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
            validate={viewModel.signupRepwdValidator}
            placeholder={I18n.t('oobe_sign_up_placeholder_password_again')}
            rulesTitle={I18n.t('oobe_sign_up_password_rule_title')}
            isNewPassword
          />
          <ChoiceRows viewModel={viewModel} tips={I18n.t('oobe_sign_up_agreement_error')} />
          <SendButton text={I18n.t('oobe_forget_password_error2')} />
        </AccountForm>
      </AccountPage>
    );
  }
}
