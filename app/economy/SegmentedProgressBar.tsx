import * as React from 'react';
import { Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { clamp, round } from '../core/utils/numbers';
import { isMotionReduced, useNativeDriver } from '../ui/motion';
import { color } from '../ui/theme';
import { ProgressGlowStrip } from './ProgressGlowStrip';

interface SegmentedProgressBarProps {
  /** Normally 0 to 1. A share that is no number fills nothing. */
  progress?: number;
  style?: StyleProp<ViewStyle>;
  /** Added to the track of each segment. */
  pipe?: StyleProp<ViewStyle>;
  /** Added to the fill of each segment. */
  water?: StyleProp<ViewStyle>;
}

const SEGMENTS = [0, 1, 2, 3];
const FILLING_MS = 450;

/** A bar in four quarters, with a light along what is filled. */
export function SegmentedProgressBar({ progress = 0.5, style, pipe, water }: SegmentedProgressBarProps) {
  const [width, setWidth] = React.useState(0);
  // The segments are equally wide, so one measure serves all.
  const [segmentWidth, setSegmentWidth] = React.useState(0);
  const share = Number.isNaN(progress) ? 0 : clamp(progress, 0, 1);
  const filling = useFilling(share);
  return (
    <View
      role="progressbar"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(share * 100)}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={[styles.bar, style]}
    >
      {share > 0 && (
        <Animated.View
          style={[styles.glow, { opacity: filling.interpolate({ inputRange: [0, share], outputRange: [0, 1] }) }]}
        >
          <ProgressGlowStrip width={width * share} />
        </Animated.View>
      )}
      <View style={styles.segments}>
        {SEGMENTS.map((index) => (
          <View
            key={index}
            testID="segment"
            onLayout={({ nativeEvent }) => setSegmentWidth(nativeEvent.layout.width)}
            style={[
              styles.segment,
              index > 0 && styles.afterGap,
              index < SEGMENTS.length - 1 && styles.beforeGap,
              index === 0 && styles.first,
              index === SEGMENTS.length - 1 && styles.last,
              pipe,
            ]}
          >
            <Fill index={index} share={share} segmentWidth={segmentWidth} filling={filling} style={water} />
          </View>
        ))}
      </View>
    </View>
  );
}

interface FillProps {
  index: number;
  share: number;
  segmentWidth: number;
  /** Runs up to the share: the segments fill one after the other. */
  filling: Animated.Value;
  style: StyleProp<ViewStyle>;
}

function Fill({ index, share, segmentWidth, filling, style }: FillProps) {
  const start = index / SEGMENTS.length;
  const part = clamp((share - start) * SEGMENTS.length, 0, 1);
  if (part === 0 || segmentWidth === 0) return null;
  const right = round(segmentWidth - round(segmentWidth * part));
  const range = { inputRange: [start, start + part / SEGMENTS.length], outputRange: [0, 1] };
  const scaleX = filling.interpolate({ ...range, extrapolate: 'clamp' });
  return <Animated.View testID="segment-fill" style={[styles.fill, { right, transform: [{ scaleX }] }, style]} />;
}

function useFilling(share: number) {
  const [filling] = React.useState(() => new Animated.Value(0));
  React.useEffect(() => {
    const duration = isMotionReduced() ? 0 : FILLING_MS;
    Animated.timing(filling, { toValue: share, duration, easing: Easing.out(Easing.cubic), useNativeDriver }).start();
  }, [filling, share]);
  return filling;
}

const styles = StyleSheet.create({
  bar: { height: 40, justifyContent: 'center' },
  glow: { ...StyleSheet.absoluteFill, justifyContent: 'center' },
  segments: { flexDirection: 'row' },
  segment: { flex: 1, height: 4, overflow: 'hidden', backgroundColor: color.track },
  beforeGap: { marginRight: 1 },
  afterGap: { marginLeft: 1 },
  first: { borderTopLeftRadius: 2, borderBottomLeftRadius: 2 },
  last: { borderTopRightRadius: 2, borderBottomRightRadius: 2 },
  fill: { position: 'absolute', left: 0, top: 0, bottom: 0, backgroundColor: color.text, transformOrigin: 'left' },
});
