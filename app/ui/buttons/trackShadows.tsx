import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';

/** The light under the filled part of a bar of experience, which grows towards the right. */
export function ProgressShadow({ width = 0 }: { width?: number }) {
  return (
    <View style={styles.progress}>
      <Image
        source={require('../../assets/progress/progress_shadow_pink_middle.png')}
        contentFit="fill"
        accessible={false}
        style={[styles.light, { width: Math.max(width, 0) }]}
      />
    </View>
  );
}

/** Where that light ends: it lies 15 over the bar and 10 beyond. */
export function SliderTrackShadow() {
  return (
    <Image source={require('../../assets/progress/shadow_slider_track.png')} accessible={false} style={styles.end} />
  );
}

const styles = StyleSheet.create({
  // The light begins before the bar does, where there is nothing to see of it yet.
  progress: { position: 'absolute', left: -15, height: 12, paddingLeft: 15, pointerEvents: 'none' },
  light: { height: 12 },
  end: { width: 25, height: 25 },
});
