import { useLayoutEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { isMotionReduced, useNativeDriver } from '../ui/motion';

/** For the mark of what was just taken: it springs into its place. One that was there from the beginning stands still. */
export function useArrivingMark(isMarked: boolean) {
  const [size] = useState(() => new Animated.Value(1));
  const wasMarked = useRef(isMarked);
  useLayoutEffect(() => {
    const isNew = isMarked && !wasMarked.current;
    wasMarked.current = isMarked;
    if (!isNew || isMotionReduced()) return;
    size.setValue(0.6);
    Animated.timing(size, { toValue: 1, duration: 320, easing: Easing.out(Easing.back(2.5)), useNativeDriver }).start();
  }, [isMarked, size]);
  return { transform: [{ scale: size }] };
}
