import * as React from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { isMotionReduced, useNativeDriver } from '../motion';
import { color } from '../theme';

const SCALE = { middle: 0.85, large: 1 };
const TRACK = { width: 36, height: 14 };
const THUMB = 20;
const SLIDE_MS = 150;

/** The drawn part of a row that is switched: the row takes the touch and names it. */
export function Toggle({ enable, size = 'large' }: { enable: boolean; size?: keyof typeof SCALE }) {
  const [place] = React.useState(() => new Animated.Value(Number(enable)));
  React.useEffect(() => {
    const duration = isMotionReduced() ? 0 : SLIDE_MS;
    Animated.timing(place, { toValue: Number(enable), duration, useNativeDriver }).start();
  }, [place, enable]);
  const translateX = place.interpolate({ inputRange: [0, 1], outputRange: [0, TRACK.width - THUMB] });
  return (
    <View
      aria-hidden
      accessibilityElementsHidden
      importantForAccessibility="no-hide-descendants"
      style={[styles.toggle, { transform: [{ scale: SCALE[size] }] }]}
    >
      <View style={styles.track} />
      <Animated.View style={[styles.track, styles.on, { opacity: place }]} />
      <Animated.View style={[styles.thumb, { transform: [{ translateX }] }]} />
    </View>
  );
}

const styles = StyleSheet.create({
  toggle: { width: TRACK.width, height: THUMB, justifyContent: 'center', pointerEvents: 'none' },
  // On a dark row an empty track would be a white dot in the void without its line.
  track: {
    position: 'absolute',
    ...TRACK,
    borderRadius: TRACK.height / 2,
    borderWidth: 1,
    borderColor: 'rgba(171, 173, 184, 0.4)',
    backgroundColor: color.switchOff,
  },
  on: { borderColor: color.switchOn, backgroundColor: color.switchOn },
  thumb: { width: THUMB, height: THUMB, borderRadius: THUMB / 2, backgroundColor: 'white' },
});
