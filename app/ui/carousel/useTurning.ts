import { type Ref, type RefObject, useEffect, useRef, useState } from 'react';
import { Platform, type View, type ViewProps } from 'react-native';
import { Easing } from 'react-native-reanimated';
import type { CarouselAnimation, CarouselPanGesture, CarouselRef } from 'react-native-reanimated-carousel';
import { useMouse } from '../useMouse';

/** The carousel's own spring trembles for half a second before it says which card has come, and the dots wait for that. */
export const SNAP: CarouselAnimation = { type: 'timing', duration: 250, easing: Easing.out(Easing.cubic) };

type Autoplay = { isOn: boolean; delay: number; interval: number };

/** Turns the cards by themselves, and waits while a finger lies on them. */
export function useAutoplay(carousel: RefObject<CarouselRef | null>, { isOn, delay, interval }: Autoplay): ViewProps {
  const [isHeld, setIsHeld] = useState(false);
  useEffect(() => {
    if (!isOn || isHeld) return;
    let timer = setTimeout(function turn() {
      carousel.current?.next();
      timer = setTimeout(turn, interval);
    }, delay);
    return () => clearTimeout(timer);
  }, [carousel, isOn, isHeld, delay, interval]);
  const hold = () => setIsHeld(true);
  const release = () => setIsHeld(false);
  return {
    onTouchStart: hold,
    onTouchEnd: release,
    onTouchCancel: release,
    // A mouse that rests on a card reads it.
    ...(Platform.OS === 'web' && { onPointerEnter: hold, onPointerLeave: release }),
  };
}

/** One push on a trackpad sends wheel events for about this long. */
const WHEEL_PAUSE = 500;

/** In the browser the cards turn by the mouse, the arrow keys and a sideways wheel as they do by a finger. */
export function useBrowserTurning(
  carousel: RefObject<CarouselRef | null>,
  isOn: boolean,
  label: string,
): ViewProps & { ref: Ref<View> } {
  const lastWheel = useRef(0);
  const turn = (isForward: boolean) => (isForward ? carousel.current?.next() : carousel.current?.prev());
  const ref = useMouse(({ deltaX, deltaY, timeStamp }) => {
    if (!isOn || Math.abs(deltaX) <= Math.abs(deltaY)) return false;
    if (timeStamp - lastWheel.current >= WHEEL_PAUSE) {
      lastWheel.current = timeStamp;
      turn(deltaX > 0);
    }
    return true;
  });
  if (Platform.OS !== 'web' || !isOn) return { ref };
  const onKeyDown = ({ nativeEvent: { key } }: { nativeEvent: { key: string } }) => {
    if (key === 'ArrowRight' || key === 'ArrowLeft') turn(key === 'ArrowRight');
  };
  return { ref, tabIndex: 0, role: 'group', 'aria-label': label, onKeyDown } as ViewProps & { ref: Ref<View> };
}

/** A swipe upwards belongs to the list in which the carousel lies. */
export function leaveVerticalSwipes(gesture: CarouselPanGesture) {
  gesture.activeOffsetX([-10, 10]).failOffsetY([-10, 10]);
  gesture.config.touchAction = 'pan-y';
}
