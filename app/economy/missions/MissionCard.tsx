import { Animated, StyleSheet, View } from 'react-native';
import { Light } from '../../ui/surface/Light';
import { Text } from '../../ui/Text';
import { color, radius, space, type } from '../../ui/theme';
import { type RewardAction, RewardButton } from '../RewardButton';
import { RewardIcon, type RewardIconProps } from '../RewardIcon';
import { useArrivingMark } from '../useArrivingMark';

interface MissionCardProps {
  title: string;
  description: string;
  rewards: readonly Pick<RewardIconProps, 'icon' | 'label'>[];
  actionButton: RewardAction;
  /** There is something to take: it stands in the light. */
  isClaimable: boolean;
  isTaken: boolean;
}

export function MissionCard({ title, description, rewards, actionButton, isClaimable, isTaken }: MissionCardProps) {
  const arriving = useArrivingMark(isTaken);
  return (
    <View style={styles.card}>
      {isClaimable && <Light />}
      <Text numberOfLines={3} style={styles.title}>
        {title}
      </Text>
      <Text style={styles.description}>{description}</Text>
      <View style={styles.footer}>
        <View style={[styles.rewards, isTaken && styles.taken]}>
          {rewards.map((reward, at) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: a mission's rewards have nothing but their place.
            <RewardIcon key={at} {...reward} shadow />
          ))}
        </View>
        <Animated.View style={[styles.action, arriving]}>
          <RewardButton button={actionButton} style={styles.button} />
        </Animated.View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: space.l,
    marginBottom: space.m,
    padding: space.l,
    borderRadius: radius.card,
    overflow: 'hidden',
    backgroundColor: color.raised,
  },
  title: { ...type.title, fontWeight: '700' },
  description: { ...type.body, marginTop: 2, color: color.textSecondary },
  footer: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: 50, marginTop: space.m },
  // Two rewards stand side by side, also on a narrow phone; a third one goes on to the next line.
  rewards: { flex: 1, minWidth: 108, flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  taken: { opacity: 0.4 },
  action: { width: 149, flexShrink: 1 },
  button: { width: '100%', height: 36 },
});
