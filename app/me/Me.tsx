import { StyleSheet, View } from 'react-native';
import { AppManager } from '../core/app/AppManager';
import { startUpServices } from '../core/app/startUpServices';
import { NavigationManager } from '../core/navigation/NavigationManager';
import { APP_STACK, NAV } from '../core/navigation/routeKeys';
import { TabPage } from '../core/navigation/TabPage';
import { UserStore } from '../core/stores/UserStore';
import { I18n } from '../core/texts/I18n';
import { NavBar } from '../ui/bars/NavBar';
import { OutlineButton } from '../ui/buttons/OutlineButton';
import { color, space } from '../ui/theme';

/** The member's own tab: for now their name, the help centre and the way out. */
export class Me extends TabPage {
  private signOut = async () => {
    AppManager.showBusyCursor();
    try {
      await startUpServices().logout();
      NavigationManager.resetToScreen(NAV.AppStack, APP_STACK.SignIn);
    } catch (error) {
      AppManager.showError(error);
    } finally {
      AppManager.hideBusyCursor();
    }
  };

  render() {
    return (
      <View style={styles.page}>
        <NavBar title={UserStore.profile?.nickname} />
        <View style={styles.buttons}>
          <OutlineButton
            text={I18n.t('me_menu_help_center')}
            onClick={() => NavigationManager.navigate(NAV.AppStack, APP_STACK.ContactList)}
          />
          <OutlineButton text={I18n.t('me_account_setting_logout')} onClick={this.signOut} />
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  // The tab that was shown before lies beneath.
  page: { flex: 1, backgroundColor: color.page },
  buttons: { padding: space.l, gap: space.l },
});
