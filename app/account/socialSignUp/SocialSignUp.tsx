import { observer } from 'mobx-react';
import * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { BaseScreen } from '../../core/navigation/BaseScreen';
import { I18n } from '../../core/texts/I18n';
import type { TextInputRef } from '../../ui/input/InputField';
import { Text } from '../../ui/Text';
import { space } from '../../ui/theme';
import { AccountForm, SendButton } from '../form/AccountForm';
import { AccountPage } from '../form/AccountPage';
import { ChoiceRows, EmailField, UsernameField } from '../signUp/SignUpRows';
import { type SocialSignUpParams, SocialSignUpViewModel } from './SocialSignUpViewModel';

/** A new member who comes from a provider picks a name and agrees to the terms. */
@observer
export class SocialSignUp extends BaseScreen<SocialSignUpParams> {
  private readonly viewModel = new SocialSignUpViewModel(this.params);
  private readonly username = React.createRef<TextInputRef>();

  componentDidMount() {
    super.componentDidMount();
    if (this.viewModel.socialProfileEmail) this.viewModel.onEmailEndEditing();
  }

  onScreenPop() {
    super.onScreenPop();
    this.viewModel.onClose();
  }

  onBackPressed = () => {
    this.viewModel.leave();
    return true;
  };

  render() {
    const { viewModel } = this;
    return (
      <AccountPage heading={I18n.t('oobe_forget_password_error2')} onBack={viewModel.leave}>
        <AccountForm canSend={viewModel.canSend} onSend={viewModel.signup}>
          {viewModel.notAppleSignIn && (
            <View style={styles.origin}>
              <Text numberOfLines={1} style={styles.provider}>
                {`${I18n.t('oobe_sign_in_again_registered_by')} - ${viewModel.authMethodCode}`}
              </Text>
              <Text numberOfLines={1} style={styles.name}>
                {viewModel.isTwitch ? viewModel.displayName : viewModel.fields.email}
              </Text>
            </View>
          )}
          {viewModel.showEmail && (
            <EmailField viewModel={viewModel} validate={viewModel.emailValidator} nextField={this.username} />
          )}
          <UsernameField ref={this.username} viewModel={viewModel} validate={viewModel.nameValidator} />
          <ChoiceRows viewModel={viewModel} tips={I18n.t('oobe_agreement_required')} />
          <SendButton text={I18n.t('oobe_forget_password_error2')} />
        </AccountForm>
      </AccountPage>
    );
  }
}

const styles = StyleSheet.create({
  origin: { alignItems: 'center', marginBottom: space.s, gap: 2 },
  provider: { fontSize: 14, lineHeight: 20, opacity: 0.7 },
  name: { fontSize: 18, lineHeight: 26, fontWeight: '600' },
});
