import { StyleSheet, View } from 'react-native';
import { Page } from '../../core/navigation/Page';
import { I18n } from '../../core/texts/I18n';
import { NavBar } from '../../ui/bars/NavBar';
import { color } from '../../ui/theme';
import { SettingMenu } from '../SettingMenu';
import { MoreSettingViewModel } from './MoreSettingViewModel';

/** What the member sets for the whole app. */
export class MoreSetting extends Page {
  private readonly viewModel = new MoreSettingViewModel();

  analyze() {
    return 'settings';
  }

  render() {
    const { goBlockList, goLanguage, goDeleteAccount } = this.viewModel;
    return (
      <View style={styles.page}>
        <NavBar title={I18n.t('me_menu_settings')} onBackClick={this.goBack} />
        <SettingMenu
          items={[
            { title: I18n.t('me_menu_block_list'), onClick: goBlockList },
            { title: I18n.t('me_menu_language'), onClick: goLanguage },
            { title: I18n.t('delete_account'), onClick: goDeleteAccount },
          ]}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.bar } });
