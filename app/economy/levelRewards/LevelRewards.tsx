import { observer } from 'mobx-react';
import { FlatList, StyleSheet, View } from 'react-native';
import { Page } from '../../core/navigation/Page';
import type { APP_STACK } from '../../core/navigation/routeKeys';
import { I18n } from '../../core/texts/I18n';
import type { PassLevel } from '../../member/progress/BattlePassBasicInfo';
import { Text } from '../../ui/Text';
import { color, glow, NAV_BAR_HEIGHT, space, type } from '../../ui/theme';
import { BattlePassLevelStat, type BattlePassLevelStatProps } from '../BattlePassLevelStat';
import { BattlePassPopups } from '../BattlePassPopups';
import { HallBanner, HallNavBar } from '../HallBanner';
import { LevelRewardBadge } from './LevelRewardBadge';
import type { LevelRewardItemViewModel } from './LevelRewardItemViewModel';
import { LevelRewardRow } from './LevelRewardRow';
import { LevelRewardsViewModel } from './LevelRewardsViewModel';

interface LevelRewardsParams {
  commonRewards?: readonly PassLevel[];
}

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.LevelRewards]: LevelRewardsParams;
  }
}

/** What each level of the season gives. */
@observer
export class LevelRewards extends Page<LevelRewardsParams> {
  private readonly viewModel = new LevelRewardsViewModel(this.params.commonRewards);

  analyze() {
    return 'levelRewards';
  }

  private renderHeader() {
    const { level, current, total, progress } = this.viewModel;
    return (
      <View>
        <HallBanner />
        <LevelRewardsHeader {...{ level, current, total, progress }} />
        <Text role="heading" style={styles.heading}>
          {I18n.t('me_battle_pass_rewards')}
        </Text>
      </View>
    );
  }

  render() {
    const { viewModel } = this;
    const { groupRewards, keyExtractor } = viewModel;
    return (
      <View style={styles.page}>
        <FlatList
          data={groupRewards}
          renderItem={renderRow}
          keyExtractor={keyExtractor}
          bounces={false}
          overScrollMode="never"
          showsVerticalScrollIndicator={false}
          ListHeaderComponent={this.renderHeader()}
        />
        <HallNavBar title={I18n.t('me_battle_pass_level_rewards')} onBackClick={this.goBack} />
        <BattlePassPopups name="level-rewards-modals" viewModel={viewModel} renderReward={renderPicked} />
      </View>
    );
  }
}

const renderRow = ({ item }: { item: readonly LevelRewardItemViewModel[] }) => <LevelRewardRow rewards={item} />;

const LevelRewardsHeader = (props: Pick<BattlePassLevelStatProps, 'level' | 'current' | 'total' | 'progress'>) => (
  <View style={styles.header}>
    <BattlePassLevelStat {...props} style={styles.panel} />
  </View>
);

const renderPicked = ({ icon, label, level, isClaimable }: LevelRewardItemViewModel) => (
  <LevelRewardBadge {...{ icon, label, level }} style={styles.badge} rewardStyle={isClaimable && styles.glowing} />
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.page },
  header: { paddingTop: NAV_BAR_HEIGHT + space.m, paddingHorizontal: space.l },
  panel: { borderRadius: 5, paddingBottom: 0 },
  heading: { ...type.heading, marginTop: space.xxl, marginBottom: space.m, marginHorizontal: space.l },
  // A scaled view keeps its room: the margins take back what is left over.
  badge: { width: 104, marginVertical: -12, transform: [{ scale: 41 / 52 }] },
  glowing: { boxShadow: glow },
});
