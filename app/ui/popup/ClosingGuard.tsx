import { observable, runInAction } from 'mobx';
import { observer } from 'mobx-react';
import * as React from 'react';
import { Animated, type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { DoubleTapGuard } from '../../core/navigation/DoubleTapGuard';
import { useNativeDriver } from '../motion';
import { color } from '../theme';

type Size = { width: number; height: number };

const closings = observable.box({ count: 0, mask: null as Size | null }, { deep: false });

/** For a card: whatever takes it away, its end is guarded. The answer is for the layout of its mask, where it has one. */
export function useGuardedClosing() {
  const mask = React.useRef<Size | null>(null);
  React.useLayoutEffect(
    () => () => runInAction(() => closings.set({ count: closings.get().count + 1, mask: mask.current })),
    [],
  );
  return ({ nativeEvent }: LayoutChangeEvent) => {
    mask.current = nativeEvent.layout;
  };
}

/**
 * Stands at the root of the app, above the cards. The second half of a double tap on a card's button finds the card gone
 * and would press what lay beneath. And the page, dimmed until then, becomes bright again little by little.
 */
export const ClosingGuard = observer(function ClosingGuard() {
  const [size, setSize] = React.useState<Size | null>(null);
  const { count, mask } = closings.get();
  // A mask that covered only a part of the app, such as one tab, just goes.
  const wasDim = !!mask && !!size && mask.width === size.width && mask.height === size.height;
  return (
    <View style={styles.layer} onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}>
      {wasDim && <Brightening key={`light ${count}`} />}
      {count > 0 && <DoubleTapGuard key={count} />}
    </View>
  );
});

const BRIGHTEN_MS = 120;

function Brightening() {
  const [opacity] = React.useState(() => new Animated.Value(1));
  React.useEffect(() => {
    Animated.timing(opacity, { toValue: 0, duration: BRIGHTEN_MS, useNativeDriver }).start();
  }, [opacity]);
  return <Animated.View style={[styles.mask, { opacity }]} />;
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  mask: { ...StyleSheet.absoluteFill, pointerEvents: 'none', backgroundColor: color.cardMask },
});
