import { observer } from 'mobx-react';
import { StyleSheet } from 'react-native';
import { openPage } from '../../core/navigation/openPage';
import { Page } from '../../core/navigation/Page';
import { APP_STACK } from '../../core/navigation/routeKeys';
import { format } from '../../core/texts/format';
import { I18n } from '../../core/texts/I18n';
import { Portal } from '../../ui/popup/Portal';
import { Text } from '../../ui/Text';
import { color, type } from '../../ui/theme';
import { AccountForm, SendButton } from '../form/AccountForm';
import { AccountPage } from '../form/AccountPage';
import { FormField } from '../form/FormField';
import { InfoModal } from '../form/InfoModal';
import { ERROR_REASON, ForgotPwdViewModel } from './ForgotPwdViewModel';

/** Asks for the mail that leads to a new password. */
@observer
export class ForgotPwd extends Page {
  private readonly viewModel = new ForgotPwdViewModel();

  analyze() {
    return 'forgetPassword';
  }

  render() {
    const { viewModel } = this;
    return (
      <AccountPage heading={I18n.t('oobe_sign_in_btn_forget_password')} onBack={this.goBack}>
        <Text style={styles.subtitle}>{I18n.t('oobe_forget_password_subtitle')}</Text>
        <AccountForm canSend={viewModel.hasEmail} onSend={viewModel.sendEmail}>
          <FormField
            value={viewModel.email}
            onChange={viewModel.onEmailChanged}
            isError={viewModel.errorReason !== ERROR_REASON.NONE}
            message={this.renderTip()}
            placeholder={I18n.t('oobe_sign_up_placeholder_email')}
            autoComplete="email"
            inputMode="email"
          />
          <SendButton text={I18n.t('btn_contact_us_send')} />
        </AccountForm>
        <Portal name="forgot-pwd-modal">
          <PasswordMailSentModal
            key="mail-sent"
            enable={viewModel.showEmailSendModal}
            email={viewModel.email ?? ''}
            onClose={this.goBack}
          />
        </Portal>
      </AccountPage>
    );
  }

  private renderTip() {
    switch (this.viewModel.errorReason) {
      case ERROR_REASON.INVALID_EMAIL:
        return I18n.t('oobe_sign_up_email_rule2');
      case ERROR_REASON.IS_NOT_REGISTED:
        return (
          <Text style={styles.error}>
            {`${I18n.t('oobe_forget_password_error1')} `}
            <Text role="link" onPress={() => openPage(APP_STACK.SignUp)} style={styles.link}>
              {format(I18n.t('oobe_forget_password_sign_up'), I18n.t('oobe_forget_password_error2'))}
            </Text>
          </Text>
        );
      default:
        return null;
    }
  }
}

interface MailSentProps {
  enable: boolean;
  email?: string;
  onClose: () => void;
}

export const PasswordMailSentModal = ({ email = '', ...props }: MailSentProps) => (
  <InfoModal
    {...props}
    title={I18n.t('oobe_forget_password_pop_title')}
    desc={format(I18n.t('oobe_forget_password_pop_subtitle'), email)}
  />
);

const styles = StyleSheet.create({
  subtitle: { fontSize: 16, lineHeight: 24, textAlign: 'center', marginBottom: 24 },
  error: { color: color.error },
  link: { ...type.body, color: color.hashTag },
});
