import { observer } from 'mobx-react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Touchable } from '../../ui/buttons/Touchable';
import { color, space } from '../../ui/theme';
import { LevelRewardBadge } from './LevelRewardBadge';
import type { LevelRewardItemViewModel } from './LevelRewardItemViewModel';

interface LevelRewardRowProps {
  rewards: readonly LevelRewardItemViewModel[];
  style?: StyleProp<ViewStyle>;
  levelRewardStyle?: StyleProp<ViewStyle>;
  rewardStyle?: StyleProp<ViewStyle>;
}

/** Levels side by side. They share the width, so those of a shorter row are wider. */
export const LevelRewardRow = observer(function LevelRewardRow({
  rewards,
  style,
  levelRewardStyle,
  rewardStyle,
}: LevelRewardRowProps) {
  return (
    <View style={[styles.row, style]}>
      {rewards.map(({ id, icon, label, level, hasRewardAcquired, isCompleted, isClaimable, onClick }) => (
        <Touchable
          key={id}
          onPress={onClick}
          disabled={hasRewardAcquired}
          accessibilityLabel={`Lv ${level}, ${label}${stateOf(hasRewardAcquired, isClaimable)}`}
          style={styles.cell}
        >
          <LevelRewardBadge
            {...{ icon, label, level }}
            isGranted={hasRewardAcquired}
            gradient={isClaimable}
            style={levelRewardStyle}
            rewardStyle={[(hasRewardAcquired || !isCompleted) && styles.dimmed, rewardStyle]}
          />
        </Touchable>
      ))}
    </View>
  );
});

function stateOf(isTaken: boolean, isClaimable: boolean): string {
  if (isTaken) return `, ${I18n.t('btn_get_claimed')}`;
  return isClaimable ? `, ${I18n.t('me_battle_pass_rewards_claim')}` : '';
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', padding: space.s, backgroundColor: color.bar },
  cell: { flex: 1, margin: space.s },
  dimmed: { opacity: 0.4 },
});
