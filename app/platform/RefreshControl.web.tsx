import * as React from 'react';
import { ActivityIndicator, Animated, type RefreshControlProps, StyleSheet, View } from 'react-native';

/** How far the spinner comes down; from there on, letting go refreshes. */
const READY = 60;
/** The spinner stays behind the finger, as on a phone. */
const RESISTANCE = 0.5;
const SIZE = 40;

/** Whether everything that scrolls under the finger, up to the list itself, stands at its top. */
function isAtTop(touched: EventTarget | null, list: HTMLElement) {
  for (let at = touched as HTMLElement | null; at && at !== list; at = at.parentElement) {
    if (at.scrollTop > 0) return false;
  }
  return true;
}

/** react-native-web 0.21 draws nothing here and knows no pull: the list then stands in a box that does both. */
export function RefreshControl({
  refreshing,
  onRefresh,
  enabled = true,
  progressViewOffset = 0,
  progressBackgroundColor,
  tintColor,
  children,
}: RefreshControlProps) {
  const box = React.useRef<View>(null);
  const [pull] = React.useState(() => new Animated.Value(refreshing ? READY : 0));
  const latest = React.useRef({ refreshing, onRefresh });
  latest.current = { refreshing, onRefresh };

  const rest = React.useCallback(() => {
    const toValue = latest.current.refreshing ? READY : 0;
    Animated.timing(pull, { toValue, duration: 200, useNativeDriver: false }).start();
  }, [pull]);
  const wasRefreshing = React.useRef(refreshing);
  React.useEffect(() => {
    if (wasRefreshing.current !== refreshing) rest();
    wasRefreshing.current = refreshing;
  }, [refreshing, rest]);

  React.useEffect(() => {
    const list = box.current as unknown as HTMLElement | null;
    if (!enabled || !list?.addEventListener) return;
    let start: { x: number; y: number } | null = null;
    let distance = 0;

    const onStart = ({ touches, target }: TouchEvent) => {
      const [finger, second] = touches;
      const canPull = finger && !second && !latest.current.refreshing && isAtTop(target, list);
      start = canPull ? { x: finger.clientX, y: finger.clientY } : null;
      distance = 0;
    };
    const onMove = (event: TouchEvent) => {
      const [finger] = event.touches;
      if (!start || !finger) return;
      const down = finger.clientY - start.y;
      // The first move decides: up or sideways the finger wants something else.
      if (distance === 0 && down <= Math.abs(finger.clientX - start.x)) {
        start = null;
        return;
      }
      // Otherwise the browser would pull the whole page, and load it again.
      if (event.cancelable) event.preventDefault();
      distance = Math.max(down, 1);
      pull.setValue(Math.min(distance * RESISTANCE, READY * 1.3));
    };
    const onEnd = ({ type }: TouchEvent) => {
      if (!start) return;
      start = null;
      if (type === 'touchend' && distance * RESISTANCE >= READY) latest.current.onRefresh?.();
      // By the next frame the owner has said whether it refreshes.
      requestAnimationFrame(rest);
    };
    list.addEventListener('touchstart', onStart, { passive: true });
    list.addEventListener('touchmove', onMove, { passive: false });
    list.addEventListener('touchend', onEnd);
    list.addEventListener('touchcancel', onEnd);
    return () => {
      list.removeEventListener('touchstart', onStart);
      list.removeEventListener('touchmove', onMove);
      list.removeEventListener('touchend', onEnd);
      list.removeEventListener('touchcancel', onEnd);
    };
  }, [enabled, pull, rest]);

  return (
    <View ref={box} style={styles.box}>
      {children}
      <Animated.View
        aria-hidden={!refreshing}
        style={[
          styles.spinner,
          {
            top: progressViewOffset,
            backgroundColor: progressBackgroundColor,
            opacity: pull.interpolate({ inputRange: [0, READY], outputRange: [0, 1], extrapolate: 'clamp' }),
            transform: [
              { translateY: pull.interpolate({ inputRange: [0, READY], outputRange: [-SIZE, READY - SIZE] }) },
            ],
          },
        ]}
      >
        <ActivityIndicator size="small" color={tintColor as string} animating={refreshing} hidesWhenStopped={false} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  // The list inside has the style that its owner gave it: here it would count twice.
  box: { flexGrow: 1, flexShrink: 1, overflow: 'hidden' },
  spinner: {
    position: 'absolute',
    alignSelf: 'center',
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});

void ({ RefreshControl } satisfies typeof import('./RefreshControl'));
