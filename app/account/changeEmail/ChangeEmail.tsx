import { observer } from 'mobx-react';
import { StyleSheet } from 'react-native';
import { Page } from '../../core/navigation/Page';
import { I18n } from '../../core/texts/I18n';
import { Text } from '../../ui/Text';
import { AccountForm, SendButton } from '../form/AccountForm';
import { AccountPage } from '../form/AccountPage';
import { editing, FormField } from '../form/FormField';
import { ChangeEmailViewModel } from './ChangeEmailViewModel';

@observer
export class ChangeEmail extends Page {
  private readonly viewModel = new ChangeEmailViewModel();

  /** Analytics isn't told of it. */
  protected reportEnter() {}

  render() {
    const { viewModel } = this;
    return (
      <AccountPage title={I18n.t('oobe_change_email_title')} onBack={this.goBack}>
        <Text style={styles.subtitle}>{I18n.t('oobe_change_email_subtitle')}</Text>
        <AccountForm canSend={viewModel.canSend} onSend={viewModel.send}>
          <FormField
            {...editing(viewModel, 'email')}
            value={viewModel.email}
            onChange={viewModel.onEmailChanged}
            isError={viewModel.error}
            validate={viewModel.validate}
            placeholder={I18n.t('oobe_sign_up_placeholder_email')}
            rulesTitle={I18n.t('oobe_sign_up_email_rule_title')}
            autoComplete="email"
            inputMode="email"
          />
          <SendButton text={I18n.t('btn_contact_us_send')} />
        </AccountForm>
      </AccountPage>
    );
  }
}

const styles = StyleSheet.create({
  subtitle: { fontSize: 16, lineHeight: 24, textAlign: 'center', marginTop: 32, marginBottom: 24 },
});
