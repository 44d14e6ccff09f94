import { Platform, type ViewProps } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import { clamp, useAnimatedStyle, useSharedValue, withDecay, withTiming } from 'react-native-reanimated';
import type { Size } from '../useBoxSize';
import { useMouse } from '../useMouse';

export const MAX_ZOOM = 5;
const DOUBLE_TAP_ZOOM = 2.5;
const KEY_ZOOM = 1.25;
const KEY_STEP = 40;
const SETTLE = { duration: 220 };

/**
 * Moves and zooms a picture of the size `content` in the window `view`, by fingers, mouse, wheel or keys. Both have the
 * same centre; `x` and `y` say how far the picture's has moved. The picture never leaves its window further than it must.
 */
export function useZoom(view: Size, content: Size) {
  const scale = useSharedValue(1);
  const x = useSharedValue(0);
  const y = useSharedValue(0);

  const reachX = (zoom: number) => {
    'worklet';
    return Math.max(0, (content.width * zoom - view.width) / 2);
  };
  const reachY = (zoom: number) => {
    'worklet';
    return Math.max(0, (content.height * zoom - view.height) / 2);
  };
  const moveBy = (dx: number, dy: number) => {
    'worklet';
    x.value = clamp(x.value + dx, -reachX(scale.value), reachX(scale.value));
    y.value = clamp(y.value + dy, -reachY(scale.value), reachY(scale.value));
  };
  /** What lies under the point (from the window's upper left) stays there. */
  const zoomTo = (wanted: number, pointX: number, pointY: number, isAnimated: boolean) => {
    'worklet';
    const zoom = clamp(wanted, 1, MAX_ZOOM);
    const change = zoom / scale.value;
    const px = pointX - view.width / 2;
    const py = pointY - view.height / 2;
    const toX = clamp(px - (px - x.value) * change, -reachX(zoom), reachX(zoom));
    const toY = clamp(py - (py - y.value) * change, -reachY(zoom), reachY(zoom));
    scale.value = isAnimated ? withTiming(zoom, SETTLE) : zoom;
    x.value = isAnimated ? withTiming(toX, SETTLE) : toX;
    y.value = isAnimated ? withTiming(toY, SETTLE) : toY;
  };

  const pinch = Gesture.Pinch().onChange(({ scaleChange, focalX, focalY }) =>
    zoomTo(scale.value * scaleChange, focalX, focalY, false),
  );
  const pan = Gesture.Pan()
    .averageTouches(true)
    .onChange(({ changeX, changeY }) => moveBy(changeX, changeY))
    .onEnd(({ velocityX, velocityY }) => {
      const [farX, farY] = [reachX(scale.value), reachY(scale.value)];
      x.value = withDecay({ velocity: velocityX, clamp: [-farX, farX] });
      y.value = withDecay({ velocity: velocityY, clamp: [-farY, farY] });
    });
  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .onEnd((event) => zoomTo(scale.value > 1 ? 1 : DOUBLE_TAP_ZOOM, event.x, event.y, true));

  const mouse = useMouse(({ deltaY, x: atX, y: atY, isPinch }) => {
    zoomTo(scale.value * Math.exp(-deltaY * (isPinch ? 0.01 : 0.002)), atX, atY, false);
    return true;
  });

  const zoomByKey = (factor: number) => zoomTo(scale.value * factor, view.width / 2, view.height / 2, false);
  const keys: Record<string, () => void> = {
    '+': () => zoomByKey(KEY_ZOOM),
    '=': () => zoomByKey(KEY_ZOOM),
    '-': () => zoomByKey(1 / KEY_ZOOM),
    '0': () => zoomByKey(0),
    ArrowLeft: () => moveBy(KEY_STEP, 0),
    ArrowRight: () => moveBy(-KEY_STEP, 0),
    ArrowUp: () => moveBy(0, KEY_STEP),
    ArrowDown: () => moveBy(0, -KEY_STEP),
  };
  const onKeyDown = ({ nativeEvent }: { nativeEvent: { key: string } }) => keys[nativeEvent.key]?.();

  const style = useAnimatedStyle(() => ({
    transform: [{ translateX: x.value }, { translateY: y.value }, { scale: scale.value }],
  }));
  return {
    gesture: Gesture.Race(doubleTap, Gesture.Simultaneous(pinch, pan)),
    style,
    /** For the window's view, beside the gesture. */
    windowProps: {
      ref: mouse,
      ...(Platform.OS === 'web' && ({ tabIndex: 0, onKeyDown } as ViewProps)),
    },
    /** The window's part of the picture as it is now, in fractions of the picture. */
    visiblePart: () => {
      const zoom = scale.value;
      const [width, height] = [content.width * zoom, content.height * zoom];
      return {
        x: (width / 2 - view.width / 2 - x.value) / width,
        y: (height / 2 - view.height / 2 - y.value) / height,
        width: view.width / width,
        height: view.height / height,
      };
    },
  };
}
