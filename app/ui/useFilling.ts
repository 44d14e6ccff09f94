import { useLayoutEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { isMotionReduced, useNativeDriver } from './motion';

const FILLING_MS = 450;

/**
 * For the filled part of a bar, which is laid out at its full width at once: it grows from the left when it is first drawn, and
 * from where it stood when its share (0 to 1) changes.
 */
export function useFilling(share: number) {
  const before = useRef(0);
  const [scaleX] = useState(() => new Animated.Value(1));
  useLayoutEffect(() => {
    const from = before.current;
    before.current = share;
    if (share === 0 || share === from || isMotionReduced()) return;
    scaleX.setValue(from / share);
    const filling = { toValue: 1, duration: FILLING_MS, easing: Easing.out(Easing.cubic), useNativeDriver };
    Animated.timing(scaleX, filling).start();
  }, [share, scaleX]);
  return { transform: [{ scaleX }], transformOrigin: 'left' };
}
