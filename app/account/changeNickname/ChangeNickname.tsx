import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { Page } from '../../core/navigation/Page';
import { I18n } from '../../core/texts/I18n';
import { RuleLine } from '../../ui/input/RuleLine';
import { Text } from '../../ui/Text';
import { space, type } from '../../ui/theme';
import { AccountForm, SendButton } from '../form/AccountForm';
import { AccountPage } from '../form/AccountPage';
import { FormField } from '../form/FormField';
import { RULE_TINTS } from '../form/ruleList';
import { ChangeNicknameViewModel } from './ChangeNicknameViewModel';

@observer
export class ChangeNickname extends Page {
  private readonly viewModel = new ChangeNicknameViewModel();

  render() {
    const { input, hasError, validateResults, canSend, onInputChange, send } = this.viewModel;
    return (
      <AccountPage title={I18n.t('me_account_setting_nickname')} onBack={this.goBack}>
        <Text style={styles.description}>{I18n.t('me_account_setting_nickname_desc')}</Text>
        <AccountForm canSend={canSend} onSend={send}>
          <FormField
            value={input}
            onChange={onInputChange}
            isError={hasError}
            placeholder={I18n.t('me_account_setting_nickname_placeholder')}
          />
          {hasError && (
            <View style={styles.rules}>
              {validateResults?.map((outcome) => (
                <RuleLine key={outcome.rule.errorMessage} {...outcome} tints={RULE_TINTS} />
              ))}
            </View>
          )}
          <SendButton text={I18n.t('btn_contact_us_send')} />
        </AccountForm>
      </AccountPage>
    );
  }
}

const styles = StyleSheet.create({
  description: { ...type.body, marginVertical: space.xl, textAlign: 'center' },
  rules: { gap: 5 },
});
