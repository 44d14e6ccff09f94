import { StyleSheet, View } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Touchable } from '../../ui/buttons/Touchable';
import { Picture } from '../../ui/Picture';
import { Text } from '../../ui/Text';
import { color, NAV_BAR_HEIGHT, radius, space, type } from '../../ui/theme';
import { BattlePassLevelStat, type BattlePassLevelStatProps } from '../BattlePassLevelStat';
import { HallBanner } from '../HallBanner';

type BattlePassHeaderProps = Pick<BattlePassLevelStatProps, 'level' | 'current' | 'total' | 'progress'> & {
  title: string;
  subtitle: string;
  /** A level has a reward to take. */
  hasNewEvents: boolean;
  onGiftClick: () => void;
};

/** The member's level, what is left of the season, and the way to the rewards of the levels. */
export const BattlePassHeader = ({
  title,
  subtitle,
  hasNewEvents,
  onGiftClick,
  ...standing
}: BattlePassHeaderProps) => (
  <View style={styles.header}>
    <HallBanner style={styles.banner} />
    <BattlePassLevelStat {...standing} style={styles.panel}>
      <View style={styles.season}>
        <View style={styles.text}>
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          <Text numberOfLines={2} style={styles.subtitle}>
            {subtitle}
          </Text>
        </View>
        <Touchable
          onPress={onGiftClick}
          accessibilityLabel={[I18n.t('me_battle_pass_level_rewards'), hasNewEvents && I18n.t('a11y_unread')]
            .filter(Boolean)
            .join(', ')}
        >
          <Picture source={require('../../assets/economy/gift.png')} width={45} />
          {hasNewEvents && <View testID="rewards-waiting" style={styles.dot} />}
        </Touchable>
      </View>
    </BattlePassLevelStat>
  </View>
);

const styles = StyleSheet.create({
  header: { paddingTop: NAV_BAR_HEIGHT + space.m, paddingHorizontal: space.l },
  // Ends in the page under the heading of the missions.
  banner: { bottom: -58 },
  panel: { minHeight: 137, borderRadius: 5 },
  season: { flexDirection: 'row', alignItems: 'center', gap: space.l },
  text: { flex: 1, gap: 2 },
  title: { ...type.title, fontWeight: '700' },
  subtitle: { ...type.small, color: color.textSecondary },
  dot: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 6,
    height: 6,
    borderRadius: radius.round,
    backgroundColor: color.badge,
  },
});
