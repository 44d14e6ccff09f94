import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { color } from '../theme';

const GLOW = ['rgba(252, 40, 114, 0)', 'rgba(252, 40, 114, 0.45)', 'rgba(252, 40, 114, 0)'] as const;
const END = ['rgba(252, 40, 114, 0)', 'rgba(252, 40, 114, 0.3)'] as const;

/** The glow under the filled part of a progress track. */
export function ProgressShadow({ width = 0 }: { width?: number }) {
  return (
    <View style={styles.progress}>
      <LinearGradient colors={END} start={{ x: 0, y: 0.5 }} end={{ x: 1, y: 0.5 }} style={styles.end} />
      <LinearGradient colors={GLOW} style={{ width: Math.max(width, 0) }} />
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

const styles = StyleSheet.create({
  progress: { position: 'absolute', left: -15, height: 12, flexDirection: 'row', pointerEvents: 'none' },
  end: { width: 15, height: 4, alignSelf: 'center', borderTopLeftRadius: 4, borderBottomLeftRadius: 4 },
  thumb: { width: 25, height: 25, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  thumbGlow: {
    width: 7,
    height: 7,
    borderRadius: 4,
    backgroundColor: color.badge,
    boxShadow: `0 0 8px 4px ${GLOW[1]}`,
  },
});
