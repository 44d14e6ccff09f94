import { Image } from 'expo-image';
import { observer } from 'mobx-react';
import * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { preload } from '../../core/navigation/lazyScreen';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK, type AppStackRoute } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import { whenIdle } from '../../core/utils/async';
import { loadMemberService } from '../../member/loadMemberService';
import { DividerLine } from '../../ui/buttons/DividerLine';
import { OutlineButton } from '../../ui/buttons/OutlineButton';
import type { TextInputRef } from '../../ui/input/InputField';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';
import { AccountForm, SendButton } from '../form/AccountForm';
import { AccountPage } from '../form/AccountPage';
import { FormField } from '../form/FormField';
import { TextLink } from '../form/TextLink';
import type { SignInParams } from './ActivationWait';
import { providers } from './providers';
import { SignInScreen } from './SignInScreen';
import { SignInViewModel } from './SignInViewModel';

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.SignIn]: SignInParams;
  }
}

/** Where everybody lands who isn't signed in. */
@observer
export class SignIn extends SignInScreen<SignInParams> {
  protected readonly viewModel = new SignInViewModel();
  private readonly password = React.createRef<TextInputRef>();

  onScreenEnter() {
    super.onScreenEnter();
    // What the next tap needs loads while the member types.
    whenIdle(() => loadMemberService().catch(() => {}));
    whenIdle(() => preload(APP_STACK.SignUp));
  }

  analyze() {
    return 'signIn';
  }

  private open = (route: AppStackRoute) => () => openPage(route);

  render() {
    const { viewModel } = this;
    return (
      <AccountPage>
        <View style={styles.banner}>
          <Image
            source={require('../../assets/brand/logo_banner.png')}
            contentFit="contain"
            accessibilityLabel="VANTORA"
            style={styles.logo}
          />
        </View>
        <AccountForm canSend={viewModel.canContinue} onSend={viewModel.login}>
          <FormField
            value={viewModel.username}
            onChange={viewModel.onUsernameChange}
            placeholder={I18n.t('oobe_sign_in_placeholder_username')}
            message={viewModel.accountError}
            autoComplete="username"
            nextField={this.password}
          />
          <FormField
            ref={this.password}
            value={viewModel.pwd}
            onChange={viewModel.onPasswordChange}
            placeholder={I18n.t('oobe_sign_in_placeholder_password')}
            message={viewModel.passwordError}
            autoComplete="current-password"
            secureTextEntry
          />
          <SendButton text={I18n.t('btn_log_in')} />
        </AccountForm>
        <TextLink text={I18n.t('oobe_sign_in_btn_forget_password')} onPress={this.open(APP_STACK.ForgotPwd)} />

        <View style={styles.or}>
          <DividerLine style={styles.line} />
          <Text style={styles.orText}>{I18n.t('oobe_sign_in_or_continue_with')}</Text>
          <DividerLine style={styles.line} />
        </View>
        <View style={styles.providers}>
          {providers.map(({ auth, textKey, icon, tint, start }) => (
            <OutlineButton
              key={auth}
              text={null}
              icon={icon}
              iconStyle={styles.mark}
              fontStyle={{ color: tint }}
              accessibilityLabel={I18n.t(textKey)}
              onClick={() => start(viewModel)}
              style={styles.provider}
            />
          ))}
        </View>

        <View style={styles.end}>
          <TextLink
            text={`${I18n.t('oobe_sign_in_no_account')} ${I18n.t('oobe_forget_password_error2')}`}
            onPress={this.open(APP_STACK.SignUp)}
            textStyle={styles.signUp}
          />
        </View>
        {this.renderModals()}
      </AccountPage>
    );
  }
}

const styles = StyleSheet.create({
  // Takes what a tall phone has to spare.
  banner: { flexGrow: 1, minHeight: 120, maxHeight: 240, alignItems: 'center', justifyContent: 'center' },
  logo: { width: 220, height: 56 },
  or: { flexDirection: 'row', alignItems: 'center', gap: space.m, marginTop: space.s, marginBottom: space.l },
  line: { flex: 1, width: 'auto', backgroundColor: 'rgba(171, 173, 184, 0.25)' },
  orText: { ...type.small, color: color.textSecondary },
  providers: { flexDirection: 'row', justifyContent: 'space-between' },
  provider: {
    width: 48,
    height: 48,
    paddingHorizontal: 0,
    borderWidth: 0,
    borderRadius: radius.card,
    backgroundColor: 'white',
    boxShadow: 'none',
  },
  mark: { width: 26, height: 26 },
  // Below the picture's horizon.
  end: { flexGrow: 1, justifyContent: 'flex-end', paddingTop: space.s, marginBottom: -space.l },
  signUp: { textDecorationLine: 'underline' },
});
