import Taken from '@phosphor-icons/core/assets/bold/check-bold.svg';
import { StyleSheet, View } from 'react-native';
import { I18n } from '../core/texts/I18n';
import { Text } from '../ui/Text';
import { color, type } from '../ui/theme';
import { BattlePassLevelStat } from './BattlePassLevelStat';
import { LevelRewardBadge } from './levelRewards/LevelRewardBadge';
import { MissionCard } from './missions/MissionCard';
import { RewardIcon } from './RewardIcon';
import { SegmentedProgressBar } from './SegmentedProgressBar';

export default [
  {
    name: 'Level in the battle pass, with a line below',
    wide: true,
    render: () => (
      <BattlePassLevelStat level={7} current={1860} total={2400} progress={1860 / 2400}>
        <Text style={styles.link}>{I18n.t('me_menu_battle_pass')}</Text>
      </BattlePassLevelStat>
    ),
  },
  {
    name: 'Level of somebody without a battle pass, and a finished one with long numbers',
    wide: true,
    render: () => (
      <>
        <BattlePassLevelStat level={1} current="-" total="-" progress={Number.NaN} />
        <BattlePassLevelStat level={100} current={123456} total={123456} progress={1} />
      </>
    ),
  },
  { name: 'Bar in four quarters, without anything given', render: () => <SegmentedProgressBar /> },
  {
    name: 'Missions: to claim, on the way with three rewards, taken',
    wide: true,
    render: () => (
      <>
        <MissionCard
          title="Speak up"
          description="Write 3 posts in your clubs this week."
          rewards={[gems]}
          actionButton={{ text: I18n.t('me_battle_pass_rewards_claim') }}
          isClaimable
          isTaken={false}
        />
        <MissionCard
          title="The long road from the first qualifying round to the grand final of the season"
          description="Play 1,500 matches in tournaments."
          rewards={[gems, coins, gems]}
          actionButton={{ text: '1499/1500', isBorder: true }}
          isClaimable={false}
          isTaken={false}
        />
        <MissionCard
          title="Hello, world"
          description="Write your first post."
          rewards={[coins]}
          actionButton={{ text: null, icon: Taken, label: I18n.t('btn_get_claimed'), disabled: true }}
          isClaimable={false}
          isTaken
        />
      </>
    ),
  },
  {
    name: 'Rewards of levels: taken, to claim, not yet; a reward alone, and one without a picture',
    wide: true,
    render: () => (
      <View style={styles.badges}>
        <LevelRewardBadge {...coins} level={1} isGranted rewardStyle={styles.dimmed} style={styles.badge} />
        <LevelRewardBadge {...gems} level={2} gradient style={styles.badge} />
        <LevelRewardBadge {...coins} level={100} rewardStyle={styles.dimmed} style={styles.badge} />
        <RewardIcon {...gems} shadow />
        <RewardIcon label="12000" shadow />
      </View>
    ),
  },
];

const gems = { icon: require('../assets/economy/verozuz.png'), label: '+20' };
const coins = { icon: require('../assets/economy/vedidado.png'), label: '+500' };

const styles = StyleSheet.create({
  link: { ...type.body, color: color.link },
  badges: { flexDirection: 'row', flexWrap: 'wrap', gap: 16 },
  badge: { width: 92 },
  dimmed: { opacity: 0.4 },
});
