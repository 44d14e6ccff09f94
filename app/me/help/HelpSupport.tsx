import { Platform, StyleSheet, View } from 'react-native';
import { AppService } from '../../core/app/AppService';
import { openPage } from '../../core/navigation/openPage';
import { Page } from '../../core/navigation/Page';
import { APP_STACK } from '../../core/navigation/routeKeys';
import { WebUrl } from '../../core/requests/WebUrl';
import { I18n } from '../../core/texts/I18n';
import { appVersion, versionName } from '../../platform/device';
import { NavBar } from '../../ui/bars/NavBar';
import { Text } from '../../ui/Text';
import { color, space, type } from '../../ui/theme';
import { SettingMenu } from '../SettingMenu';

/** Where members find help, the rules, and which version they use. */
export class HelpSupport extends Page {
  analyze() {
    return 'Help&Support';
  }

  private openHelpCenter = () => openPage(APP_STACK.ContactList);
  private openSupport = () => AppService.openInAppBrowser(new WebUrl.Support().absoluteUri);

  render() {
    // Pages of the site open outside of the app: no arrow leads there.
    const outside = { children: false };
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('me_menu_help')} onBackClick={this.goBack} />
        <SettingMenu
          items={[
            { title: I18n.t('me_menu_help_center'), onClick: this.openHelpCenter },
            { title: I18n.t('me_menu_support'), onClick: this.openSupport, ...outside },
            { title: I18n.t('me_menu_terms'), onClick: () => AppService.showTermOfUse(), ...outside },
            { title: I18n.t('me_menu_private_policy'), onClick: () => AppService.showPublicPrivacy(), ...outside },
          ]}
        />
        <Text style={styles.version}>{`${I18n.t('me_menu_version')} ${readableVersion()}`}</Text>
      </View>
    );
  }
}

/** On Android the version ends in the build number, which can be long and is cut off. */
const readableVersion = () => (Platform.OS === 'android' ? versionName().slice(0, 10) : appVersion());

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.bar },
  version: { ...type.small, marginTop: space.xl, textAlign: 'center', color: color.textSecondary },
});
