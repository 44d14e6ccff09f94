import { Image } from 'expo-image';
import { StyleSheet, View } from 'react-native';

/** The light along the filled part of a bar: nothing at its beginning, strongest where the member stands. */
export const ProgressGlowStrip = ({ width = 0 }: { width?: number }) => (
  <View style={styles.strip}>
    <Image
      source={require('../assets/economy/level_glow.png')}
      contentFit="fill"
      accessible={false}
      style={[styles.light, { width: Math.max(0, width - END_OVER_FILL) }]}
    />
    <Image source={require('../assets/economy/level_glow_end.png')} accessible={false} style={styles.end} />
  </View>
);

/** The picture of its end lies 15 over the fill and 10 beyond. */
const END_OVER_FILL = 15;

const styles = StyleSheet.create({
  strip: { position: 'absolute', left: 0, height: 20, flexDirection: 'row', pointerEvents: 'none' },
  light: { height: 20 },
  end: { width: 25, height: 20 },
});
