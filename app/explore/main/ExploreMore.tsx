import { observer } from 'mobx-react';
import { StyleSheet, View } from 'react-native';
import type { ScreenComponentProps } from '../../core/navigation/BaseScreen';
import { type APP_STACK, EXPLORE_MORE_TAB } from '../../core/navigation/routeKeys';
import { TabNavigator } from '../../core/navigation/TabNavigator';
import type { TabParams } from '../../core/navigation/TabPage';
import { TabsPage, type TabsParams } from '../../core/navigation/TabsPage';
import { I18n } from '../../core/texts/I18n';
import { TopTabHeader } from '../../ui/bars/TopTabHeader';
import { color } from '../../ui/theme';
import { TournamentList } from '../tournaments/TournamentList';

interface Params extends TabsParams, TabParams {
  /** When it was asked for, in milliseconds: the same tab may be wanted again after the member has gone on to another. */
  timestamp?: number;
}

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.ExploreMore]: Params;
  }
}

const screens = {
  [EXPLORE_MORE_TAB.Tournament]: { screen: TournamentList },
  [EXPLORE_MORE_TAB.Player]: { screen: () => import('../players/PlayerList').then((m) => m.PlayerList) },
  [EXPLORE_MORE_TAB.Team]: { screen: () => import('../teams/TeamList').then((m) => m.TeamList) },
  [EXPLORE_MORE_TAB.Club]: { screen: () => import('../clubs/ClubList').then((m) => m.ClubList) },
};

/** The second main tab: everything that can be found, by kinds. */
@observer
export class ExploreMore extends TabsPage<Params> {
  constructor(props: ScreenComponentProps) {
    super(props, EXPLORE_MORE_TAB.Tournament);
    this.tabNavigator.options.swipeEnabled = true;
  }

  analyze() {
    return 'explore';
  }

  onNewParams(params: Partial<Params>) {
    const { initTab, scrollToTop } = params;
    // The main tab was tapped once more, or something leads to one kind: either begins at the top.
    if (scrollToTop) super.onNewParams({ initTab: this.currentTab, initParams: { scrollToTop } });
    else if (initTab) super.onNewParams({ initTab, initParams: { scrollToTop: Date.now() } });
  }

  render() {
    const tabs = [
      { id: EXPLORE_MORE_TAB.Tournament, title: I18n.t('social_club_btn_tournamnet') },
      { id: EXPLORE_MORE_TAB.Player, title: I18n.t('social_header_explore_more_player') },
      { id: EXPLORE_MORE_TAB.Team, title: I18n.t('social_header_explore_more_team') },
      { id: EXPLORE_MORE_TAB.Club, title: I18n.t('social_header_explore_more_club') },
    ];
    return (
      <View style={styles.page}>
        <TabNavigator {...this.tabNavigator} topTab screens={screens} />
        <TopTabHeader
          title={I18n.t('social_header_explore')}
          tabs={tabs}
          active={this.currentTab}
          onTabClick={(tab) => this.showTab(tab)}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: color.page } });
