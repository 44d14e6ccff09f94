import * as React from 'react';
import { AccessibilityInfo, Animated, Easing, Platform } from 'react-native';

/** For `Animated`: phones move things outside JavaScript, the browser can't. */
export const useNativeDriver = Platform.OS !== 'web';

let isReduced = false;
const setReduced = (isOn: boolean) => {
  isReduced = isOn;
};
AccessibilityInfo.isReduceMotionEnabled().then(setReduced, () => {});
AccessibilityInfo.addEventListener('reduceMotionChanged', setReduced);

/** The member has asked the phone for less movement: only fades remain. */
export const isMotionReduced = () => isReduced;

const ARRIVAL_MS = 180;

/** Goes from 0 to 1 once `isPlaced`: the opacity of what opens over a page. */
export function useArrival(isPlaced = true): Animated.Value {
  const [arrival] = React.useState(() => new Animated.Value(0));
  React.useLayoutEffect(() => {
    if (!isPlaced) return;
    const easing = Easing.out(Easing.cubic);
    Animated.timing(arrival, { toValue: 1, duration: ARRIVAL_MS, easing, useNativeDriver }).start();
  }, [arrival, isPlaced]);
  return arrival;
}

/** It grows a little on its way. */
export const growing = (arrival: Animated.Value) => ({
  transform: [{ scale: isReduced ? 1 : arrival.interpolate({ inputRange: [0, 1], outputRange: [0.96, 1] }) }],
});
