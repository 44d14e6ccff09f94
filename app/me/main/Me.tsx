import Events from '@phosphor-icons/core/assets/regular/calendar-dots.svg';
import Forward from '@phosphor-icons/core/assets/regular/caret-right.svg';
import Settings from '@phosphor-icons/core/assets/regular/gear-six.svg';
import Account from '@phosphor-icons/core/assets/regular/identification-card.svg';
import Help from '@phosphor-icons/core/assets/regular/lifebuoy.svg';
import Connections from '@phosphor-icons/core/assets/regular/users-three.svg';
import { observer } from 'mobx-react';
import * as React from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { MAIN_TAB } from '../../core/navigation/routeKeys';
import { TabPage } from '../../core/navigation/TabPage';
import { I18n } from '../../core/texts/I18n';
import { Amount } from '../../economy/Amount';
import { BattlePassLevelStat } from '../../economy/BattlePassLevelStat';
import { battlePassStanding } from '../../economy/battlePassStanding';
import { DividerLine } from '../../ui/buttons/DividerLine';
import { Touchable } from '../../ui/buttons/Touchable';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';
import { SettingMenu } from '../SettingMenu';
import { Banner } from './Banner';
import { MeViewModel } from './MeViewModel';

/** The member's own tab: who they are, what they have, and the way to everything personal. */
@observer
export class Me extends TabPage {
  private readonly viewModel = new MeViewModel();
  private readonly view = React.createRef<ScrollView>();

  analyze() {
    return 'account';
  }

  onBackPressed = () => {
    this.navigate(MAIN_TAB.Home);
    return true;
  };

  onScreenEnter() {
    super.onScreenEnter();
    if (this.isTappedAgain) this.view.current?.scrollTo({ y: 0, animated: true });
    this.viewModel.onEnter();
  }

  onScreenLeave() {
    super.onScreenLeave();
    this.setNavigationParams({ scrollToTop: null });
  }

  render() {
    const { viewModel } = this;
    return (
      <ScrollView
        ref={this.view}
        bounces={false}
        showsVerticalScrollIndicator={false}
        style={styles.page}
        contentContainerStyle={styles.content}
      >
        <Banner viewModel={viewModel} />
        <BattlePassLevelStat {...battlePassStanding()} style={styles.pass}>
          <Touchable onPress={viewModel.onBattlePassClicked} drawnHeight={24} style={styles.passLink}>
            <Text style={styles.passText}>{I18n.t('me_menu_battle_pass')}</Text>
            <Forward width={18} height={18} fill={color.link} />
          </Touchable>
        </BattlePassLevelStat>
        <View style={styles.balances}>
          <View style={styles.balance}>
            <Amount of="coins" value={viewModel.coins} />
          </View>
          <View style={styles.balance}>
            <Amount of="gems" value={viewModel.veroZuzs} />
          </View>
        </View>
        <View style={styles.menu}>
          <SettingMenu
            items={[
              { icon: Account, title: I18n.t('me_menu_account_setting'), onClick: viewModel.onAccountSettingClicked },
              { icon: Connections, title: I18n.t('me_menu_my_connection'), onClick: viewModel.onMyConnectionClicked },
              { icon: Events, title: I18n.t('me_menu_event'), onClick: viewModel.onEventClicked },
              { icon: Settings, title: I18n.t('me_menu_settings'), onClick: viewModel.onSettingClicked },
            ]}
          />
          <DividerLine style={styles.line} />
          <SettingMenu
            items={[{ icon: Help, title: I18n.t('me_menu_help'), onClick: viewModel.onHelpSupportClicked }]}
          />
        </View>
      </ScrollView>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  content: { paddingBottom: space.xxl },
  pass: { paddingBottom: space.xl, backgroundColor: color.bar },
  passLink: { alignSelf: 'flex-start', flexDirection: 'row', alignItems: 'center', gap: space.s, marginTop: space.s },
  passText: { ...type.body, fontWeight: '600', color: color.link },
  balances: { flexDirection: 'row', gap: space.s, paddingHorizontal: space.l, backgroundColor: color.bar },
  balance: {
    flex: 1,
    height: 56,
    justifyContent: 'center',
    paddingHorizontal: space.l,
    borderRadius: radius.box,
    backgroundColor: color.raised,
  },
  menu: { paddingTop: space.l, backgroundColor: color.bar },
  line: { backgroundColor: color.rowLine },
});
