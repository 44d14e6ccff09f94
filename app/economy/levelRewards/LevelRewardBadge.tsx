import { Animated, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { StoredImage } from '../../ui/StoredImage';
import { Text } from '../../ui/Text';
import { color, glow, radius, type } from '../../ui/theme';
import { RewardIcon, type RewardIconProps } from '../RewardIcon';
import { useArrivingMark } from '../useArrivingMark';

type LevelRewardBadgeProps = Pick<RewardIconProps, 'icon' | 'label'> & {
  level: number;
  style?: StyleProp<ViewStyle>;
  rewardStyle?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  flagStyle?: StyleProp<ViewStyle>;
  /** The reward was taken. */
  isGranted?: boolean;
  /** It can be taken: a border in the colours of the mark, and light around it. */
  gradient?: boolean;
};

/** What a level gives, above the flag with its number. */
export function LevelRewardBadge({
  icon,
  label,
  level,
  style,
  rewardStyle,
  labelStyle,
  flagStyle,
  isGranted = false,
  gradient = false,
}: LevelRewardBadgeProps) {
  const arriving = useArrivingMark(isGranted);
  return (
    <View style={[styles.badge, style]}>
      <View style={gradient && styles.glowing}>
        <RewardIcon
          icon={icon}
          label={label}
          overlap
          style={[styles.reward, gradient && styles.borderless, rewardStyle]}
          labelStyle={[styles.label, labelStyle]}
        />
        {gradient && (
          <StoredImage
            source={require('../../assets/economy/claimable.png')}
            contentFit="fill"
            accessible={false}
            style={styles.border}
          />
        )}
      </View>
      <View style={[styles.flag, flagStyle]}>
        <StoredImage
          source={require('../../assets/economy/level_flag.png')}
          contentFit="fill"
          accessible={false}
          style={StyleSheet.absoluteFill}
        />
        <Text numberOfLines={1} style={styles.level}>{`Lv ${level}`}</Text>
      </View>
      {isGranted && (
        <Animated.View style={[styles.granted, arriving]}>
          <StoredImage source={require('../../assets/economy/taken.png')} accessible={false} style={styles.mark} />
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { width: '100%', alignItems: 'stretch' },
  glowing: { borderRadius: radius.box, boxShadow: glow },
  reward: { width: '100%', height: 'auto', aspectRatio: 1 },
  borderless: { borderColor: 'transparent' },
  border: { ...StyleSheet.absoluteFill, width: '100%', height: '100%' },
  label: { bottom: 12, fontSize: 20, lineHeight: 24 },
  flag: { alignSelf: 'center', width: 90, height: 18, marginTop: -11, justifyContent: 'center' },
  level: { ...type.small, fontWeight: '600', textAlign: 'center', color: color.text },
  granted: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  mark: { width: 38, height: 38 },
});
