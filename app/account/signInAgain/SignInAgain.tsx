import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import type { AccountHolder } from '../../member/signIn/AccountApi';
import { DividerLine } from '../../ui/buttons/DividerLine';
import { OutlineButton } from '../../ui/buttons/OutlineButton';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';
import { AccountForm, SendButton } from '../form/AccountForm';
import { AccountPage } from '../form/AccountPage';
import { FormField } from '../form/FormField';
import { TextLink } from '../form/TextLink';
import type { SignInParams } from '../signIn/ActivationWait';
import { SignInScreen } from '../signIn/SignInScreen';
import { SignInAgainViewModel } from './SignInAgainViewModel';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.SignInAgain]: AccountHolder & SignInParams;
  }
}

/** Meets somebody who has an account already and offers the way in that this account has. */
@observer
export class SignInAgain extends SignInScreen<AccountHolder & SignInParams> {
  protected readonly viewModel = new SignInAgainViewModel(this.params);

  onBackPressed = () => {
    this.goBack();
    return true;
  };

  analyze() {
    return 'signInAgain';
  }

  render() {
    const { viewModel } = this;
    const { provider } = viewModel;
    return (
      <AccountPage isPlain onBack={this.goBack}>
        <Text role="heading" style={styles.title}>
          {I18n.t('oobe_sign_in_again_title_line1')}
        </Text>
        <View style={styles.account}>
          <Row label={I18n.t('oobe_sign_in_again_vantora_id')} value={viewModel.username} />
          <DividerLine />
          <Row label={I18n.t('oobe_sign_in_again_account_email')} value={viewModel.email} />
          {provider && (
            <>
              <DividerLine />
              <Row label={I18n.t('oobe_sign_in_again_registered_by')} value={viewModel.auth} />
            </>
          )}
        </View>
        {provider ? (
          <OutlineButton
            text={viewModel.signInBtnText}
            icon={viewModel.signInBtnIcon}
            iconStyle={styles.mark}
            onClick={() => provider.start(viewModel)}
            fontStyle={styles.providerText}
            style={styles.provider}
          />
        ) : (
          <AccountForm canSend={viewModel.canContinue} onSend={viewModel.login} username={viewModel.username}>
            <FormField
              value={viewModel.pwd}
              onChange={viewModel.onPasswordChange}
              placeholder={I18n.t('oobe_sign_in_placeholder_password')}
              // The name has no field here, and what is wrong with it has to be said somewhere.
              message={viewModel.passwordError ?? viewModel.accountError}
              autoComplete="current-password"
              secureTextEntry
            />
            <SendButton text={I18n.t('btn_log_in')} />
          </AccountForm>
        )}
        <View style={styles.links}>
          <TextLink text={I18n.t('oobe_sign_in_again_not_you')} onPress={this.goBack} />
          {!provider && (
            <TextLink text={I18n.t('oobe_sign_in_btn_forget_password')} onPress={() => openPage(APP_STACK.ForgotPwd)} />
          )}
        </View>
        {this.renderModals()}
      </AccountPage>
    );
  }
}

const Row = ({ label, value }: { label: string; value: string | null }) => (
  <View style={styles.row}>
    <Text style={styles.label}>{label}</Text>
    <Text numberOfLines={1} style={styles.value}>
      {value}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  title: { ...type.title, fontSize: 20, lineHeight: 28, textAlign: 'center', marginVertical: space.xl },
  account: { marginBottom: space.xl },
  row: { paddingVertical: space.m, gap: 2 },
  label: { ...type.small, color: color.textSecondary },
  value: { fontSize: 16, lineHeight: 22 },
  provider: { height: 48, borderWidth: 0, backgroundColor: 'white', boxShadow: 'none' },
  mark: { width: 22, height: 22 },
  providerText: { color: 'black', fontSize: 16, lineHeight: 22 },
  links: { marginTop: space.m },
});
