import * as React from 'react';
import { Animated, Easing, StyleSheet, useWindowDimensions, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { isMotionReduced, useNativeDriver } from '../ui/motion';
import { Portal } from '../ui/popup/Portal';
import { color, gradient, NAV_BAR_HEIGHT, space } from '../ui/theme';
import type { ClaimedRewards } from './BattlePassViewModel';
import { RewardIcon } from './RewardIcon';

const FLIGHT_MS = 750;
const FADE_MS = 300;

/**
 * The moment after a claim: the rewards swell where they lay in the popup, throw sparks, and fly up to the level. It takes no
 * touches, so the next reward can be claimed meanwhile.
 */
export function ClaimedFlight({ rewards, onEnd }: { rewards: ClaimedRewards; onEnd: () => void }) {
  const { height } = useWindowDimensions();
  const [flight] = React.useState(() => new Animated.Value(0));
  const isStill = isMotionReduced();
  const latestEnd = React.useRef(onEnd);
  latestEnd.current = onEnd;
  React.useEffect(() => {
    const duration = isStill ? FADE_MS : FLIGHT_MS;
    const movement = Animated.timing(flight, { toValue: 1, duration, easing: Easing.linear, useNativeDriver });
    movement.start(({ finished }) => finished && latestEnd.current());
    return () => movement.stop();
  }, [flight, isStill]);

  const along = (inputRange: number[], outputRange: number[], easing?: (t: number) => number) =>
    flight.interpolate({ inputRange, outputRange, easing, extrapolate: 'clamp' });
  const rise = NAV_BAR_HEIGHT + 48 - height / 2 - ABOVE_CENTRE;
  const flying = {
    opacity: isStill ? along([0, 1], [1, 0]) : along([0.85, 1], [1, 0]),
    transform: isStill
      ? []
      : [
          { translateY: along([0.35, 1], [0, rise], Easing.inOut(Easing.quad)) },
          { scale: along([0, 0.18, 0.35, 1], [1, 1.35, 1.2, 0.3]) },
        ],
  };
  return (
    <Portal name="claimed-rewards">
      <View aria-hidden style={styles.layer}>
        <View style={styles.centre}>
          {!isStill && (
            <Animated.View
              style={[
                styles.halo,
                { opacity: along([0, 0.08, 0.5], [0, 0.8, 0]), transform: [{ scale: along([0, 0.5], [0.4, 2.4]) }] },
              ]}
            />
          )}
          {!isStill &&
            SPARKS.map(({ x, y, size, tint }) => (
              <Animated.View
                key={`${x} ${y}`}
                style={[
                  styles.spark,
                  {
                    opacity: along([0.04, 0.12, 0.4, 0.62], [0, 1, 1, 0]),
                    transform: [
                      { translateX: along([0.04, 0.62], [0, x], Easing.out(Easing.cubic)) },
                      { translateY: along([0.04, 0.62], [0, y], Easing.out(Easing.cubic)) },
                      { scale: along([0.04, 0.25, 0.62], [0.2, 1, 0.4]) },
                    ],
                  },
                ]}
              >
                <Svg width={size} height={size} viewBox="-1 -1 2 2">
                  <Path d={SPARK} fill={tint} />
                </Svg>
              </Animated.View>
            ))}
          <Animated.View style={[styles.rewards, flying]}>
            {rewards.map((reward, at) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: they have nothing but their place.
              <RewardIcon key={at} {...reward} shadow style={styles.reward} />
            ))}
          </Animated.View>
        </View>
      </View>
    </Portal>
  );
}

/** So far above the middle of the window do the rewards lie in their popup. */
const ABOVE_CENTRE = -36;

/** The four-pointed star of the mark. */
const SPARK = 'M0 -1C.1 -.28 .28 -.1 1 0C.28 .1 .1 .28 0 1C-.1 .28 -.28 .1 -1 0C-.28 -.1 -.1 -.28 0 -1Z';
const TINTS = [color.experience, color.link, color.official];

/** All around, in turns near and far. */
const SPARKS = Array.from({ length: 14 }, (_, at) => {
  const angle = ((at + 0.35) / 14) * 2 * Math.PI;
  const reach = [96, 132, 78, 118][at % 4] ?? 0;
  return {
    x: Math.round(Math.cos(angle) * reach * 1.15),
    y: Math.round(Math.sin(angle) * reach),
    size: [20, 12, 16][at % 3] ?? 0,
    tint: TINTS[at % TINTS.length],
  };
});

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  centre: { alignItems: 'center', justifyContent: 'center', transform: [{ translateY: ABOVE_CENTRE }] },
  halo: {
    position: 'absolute',
    width: 90,
    height: 90,
    borderRadius: 45,
    backgroundColor: gradient[0],
    boxShadow: `0 0 40px 20px ${gradient[0]}`,
  },
  spark: { position: 'absolute' },
  rewards: { flexDirection: 'row', gap: space.l },
  reward: { width: 60, height: 60 },
});
