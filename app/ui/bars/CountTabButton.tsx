import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AccentSurface } from '../AccentSurface';
import { Touchable } from '../buttons/Touchable';
import { Text } from '../Text';
import { color } from '../theme';

export type CountTabButtonProps = {
  title?: string | null;
  active?: boolean;
  /** Shown as a badge when there is something to count. */
  count?: number | null;
  /** For a strip whose titles need much room: all of them are a little smaller then. */
  isTight?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** One tab of the framed strip. */
export function CountTabButton({ title, active = false, count, isTight = false, onPress, style }: CountTabButtonProps) {
  const badge = count && count > 0 ? (count > 99 ? '99+' : `${count}`) : null;
  return (
    <Touchable
      accessibilityRole="tab"
      accessibilityLabel={badge ? `${title} ${badge}` : undefined}
      accessibilityState={{ selected: active }}
      activeOpacity={1}
      drawnHeight={30}
      onPress={onPress}
      style={[styles.tab, badge && styles.withBadge, style]}
    >
      {active && <AccentSurface style={styles.active} />}
      {badge && <View style={styles.balance} />}
      <View style={styles.content}>
        <Text
          numberOfLines={1}
          ellipsizeMode="clip"
          style={[styles.title, isTight && styles.tightTitle, active && styles.activeTitle]}
        >
          {title}
        </Text>
        {badge && (
          <View style={styles.badge}>
            <Text style={[styles.count, badge.length > 2 && styles.longCount]}>{badge}</Text>
          </View>
        )}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  tab: {
    flexGrow: 1,
    flexShrink: 1,
    // More than the room for a badge: from 0 on, a tab with a badge would be wider than its neighbours.
    flexBasis: 40,
    height: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
  },
  withBadge: { paddingLeft: 2, paddingRight: 20 },
  // Keeps the title in the middle, and gives way to a long one.
  balance: { width: 18, flexShrink: 100_000 },
  active: { ...StyleSheet.absoluteFill, borderRadius: 6, pointerEvents: 'none' },
  content: { flexShrink: 1 },
  title: { fontSize: 13, lineHeight: 18, fontWeight: '600', textAlign: 'center', color: color.tabTitle },
  tightTitle: { fontSize: 11 },
  activeTitle: { color: color.text },
  badge: {
    position: 'absolute',
    top: -8,
    right: -20,
    minWidth: 19,
    height: 19,
    borderRadius: 9.5,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.badge,
  },
  count: { fontSize: 10, lineHeight: 13, fontWeight: '700' },
  // The badge ends 20 beyond the title: "99+" has to fit in there, or it lies on the title.
  longCount: { fontSize: 9, letterSpacing: -0.3 },
});
