import Forward from '@phosphor-icons/core/assets/regular/caret-right.svg';
import { observer } from 'mobx-react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { ScreenComponentProps } from '../../core/navigation/BaseScreen';
import { Page } from '../../core/navigation/Page';
import { I18n } from '../../core/texts/I18n';
import { NavBar } from '../../ui/bars/NavBar';
import { OutlineButton } from '../../ui/buttons/OutlineButton';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { Touchable } from '../../ui/buttons/Touchable';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';
import { type AccountRow, AccountSettingViewModel } from './AccountSettingViewModel';

/** The member's account: what is known of it, what can be changed, and the way out. */
@observer
export class AccountSetting extends Page {
  private readonly viewModel = new AccountSettingViewModel();

  constructor(props: ScreenComponentProps) {
    super(props, { observeAppStateChanges: true });
  }

  analyze() {
    return 'accountSettings';
  }

  /** The view model reports it. */
  protected reportEnter() {}

  onScreenEnter() {
    super.onScreenEnter();
    this.viewModel.onEnter();
  }

  /** Whoever comes back may have changed the account on the portal. */
  onForeground() {
    if (this.isScreenActive) this.viewModel.onEnter(true);
    else void this.viewModel.onForegroundCovered();
  }

  render() {
    const { viewModel } = this;
    const { auth } = viewModel;
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('me_menu_account_setting')} onBackClick={this.goBack} />
        <ScrollView contentContainerStyle={styles.content}>
          <Row title={I18n.t('oobe_sign_in_placeholder_username')} {...viewModel.name} />
          <Row
            title={I18n.t('me_account_setting_nickname')}
            {...viewModel.nickname}
            onPress={viewModel.onNicknameClicked}
          />
          <Row title={I18n.t('oobe_sign_up_placeholder_email')} {...viewModel.email} />
          <Row
            title={I18n.t('me_account_setting_contact_email')}
            subtitle={I18n.t('me_account_setting_contact_email_info')}
            {...viewModel.contactEmail}
            onPress={viewModel.onContactEmailClicked}
          />
          <Row
            title={I18n.t('me_account_setting_birthday')}
            {...viewModel.dayOfBirth}
            onPress={viewModel.onBirthClicked}
          />
          <Row title={I18n.t('me_account_setting_gender')} {...viewModel.gender} onPress={viewModel.onGenderClicked} />
          <Row title={I18n.t('oobe_sign_up_country')} {...viewModel.country} onPress={viewModel.onCountryClicked} />
          {auth && <Row {...auth} onPress={viewModel.onPwdClicked} />}
          {viewModel.isUnknown && (
            <OutlineButton
              text={I18n.t('oobe_no_network_found_retry')}
              onClick={viewModel._query}
              style={styles.signOut}
            />
          )}
          <PrimaryButton
            text={I18n.t('me_account_setting_logout')}
            onClick={viewModel.onLogout}
            style={styles.signOut}
          />
        </ScrollView>
      </View>
    );
  }
}

interface RowProps extends AccountRow {
  title: string;
  /** Says more about the title. */
  subtitle?: string;
  onPress?: () => void;
}

function Row({ title, subtitle, value, disabled, onPress }: RowProps) {
  const content = (
    <>
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        {subtitle && <Text style={styles.subtitle}>{subtitle}</Text>}
        <Text numberOfLines={1} style={[styles.value, disabled && styles.fixed]}>
          {value}
        </Text>
      </View>
      {!disabled && <Forward width={18} height={18} fill={color.textSecondary} />}
    </>
  );
  if (disabled) return <View style={styles.row}>{content}</View>;
  return (
    <Touchable onPress={onPress} style={styles.row}>
      {content}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  content: { paddingBottom: space.xxl },
  row: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    backgroundColor: color.bar,
    borderBottomWidth: 1,
    borderBottomColor: color.rowLine,
  },
  texts: { flex: 1, gap: 2 },
  title: { ...type.small, color: color.textSecondary },
  subtitle: { ...type.small, color: color.offline },
  // An empty value keeps its line.
  value: { fontSize: 16, lineHeight: 22, minHeight: 22 },
  fixed: { color: color.textSecondary },
  signOut: { height: 44, marginTop: space.xxl, marginHorizontal: space.l },
});
