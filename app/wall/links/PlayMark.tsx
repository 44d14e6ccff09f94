import Play from '@phosphor-icons/core/assets/fill/play-fill.svg';
import { StyleSheet, View } from 'react-native';
import { color, radius } from '../../ui/theme';

/** Lies in the middle of a video's picture, which takes the touches. */
export const PlayMark = () => (
  <View style={styles.center}>
    <View style={styles.mark}>
      <Play width={22} height={22} fill={color.text} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  center: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  mark: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.round,
    backgroundColor: color.mask,
  },
});
