import { StyleSheet, View } from 'react-native';
import { color } from '../theme';

/** The glow under the filled part of a progress track. */
export function ProgressShadow({ width = 0 }: { width?: number }) {
  return (
    <View style={styles.progress}>
      <View style={[styles.line, { width: Math.max(width, 0) }]} />
    </View>
  );
}

/** The glow under the thumb of a slider. */
export function SliderTrackShadow() {
  return (
    <View style={styles.thumb}>
      <View style={styles.thumbGlow} />
    </View>
  );
}

const GLOW = 'rgba(252, 40, 114, 0.45)';

const styles = StyleSheet.create({
  // The glow begins before the track does.
  progress: {
    position: 'absolute',
    left: -15,
    height: 12,
    paddingLeft: 15,
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  line: { height: 2, borderRadius: 1, backgroundColor: GLOW, boxShadow: `0 0 8px 3px ${GLOW}` },
  thumb: { width: 25, height: 25, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  thumbGlow: {
    width: 7,
    height: 7,
    borderRadius: 4,
    backgroundColor: color.badge,
    boxShadow: `0 0 8px 4px ${GLOW}`,
  },
});
