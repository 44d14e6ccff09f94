import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { light, litEdge } from '../theme';
import { Gradient } from './Gradient';

/**
 * Lies on the ground of whatever opens over a page: dialogs, sheets, trays, toasts. It comes first among their children, and
 * gets their corners where they don't clip what they hold.
 */
export function Light({ style }: { style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.light, style]}>
      <Gradient colors={light} way="down" style={styles.fill} />
      <LitEdge />
    </View>
  );
}

/** A line of light along the top of a post, or along the lower end of a top bar. */
export function LitEdge({ at = 'top' }: { at?: 'top' | 'bottom' }) {
  return <Gradient colors={litEdge} style={[styles.edge, at === 'top' ? styles.top : styles.bottom]} />;
}

const styles = StyleSheet.create({
  light: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  fill: { flex: 1 },
  edge: { position: 'absolute', left: 0, right: 0, height: 1, pointerEvents: 'none' },
  top: { top: 0 },
  bottom: { bottom: 0 },
});
