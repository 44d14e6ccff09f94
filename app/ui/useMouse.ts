import { type Ref, useEffect, useRef } from 'react';
import type { HostInstance, View } from 'react-native';
import { takeMouse, type WheelTurn } from '../platform/mouse';

/** For the `ref` of a view that is dragged by the mouse in the browser. The wheel's handler answers true for what it takes. */
export function useMouse(onWheel: (turn: WheelTurn) => boolean): Ref<View> {
  const view = useRef<View>(null);
  const latest = useRef(onWheel);
  latest.current = onWheel;
  useEffect(() => {
    if (!view.current) return;
    return takeMouse(view.current as unknown as HostInstance, (turn) => latest.current(turn));
  }, []);
  return view;
}
