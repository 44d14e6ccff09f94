import type * as React from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { type BoxNames, TrackBoxes, type TrackForms, trackResolver } from './gridTracks';

const NAMES: BoxNames = { outer: 'posize-vertical', row: 'posize-horizontal', cell: 'posize-body', filler: 'posize-' };

const SHARED: TrackForms = [
  ['auto', 'grow 1, shrink 1', 'grow 1, shrink 1'],
  ['minmax(auto, max-content)', 'grow 1, shrink 1', 'grow 1, shrink 1'],
  ['{a}px', 'grow 0, shrink 0, size a', 'grow 0, shrink 0, size a, basis a'],
  ['minmax({a}px, {b}fr)', 'grow b, shrink 1, min a', 'grow b, shrink 1, min a, basis a'],
  ['minmax({a}px, max-content)', 'grow 0, shrink 1, min a', 'grow 0, shrink 1, min a, basis a'],
  ['minmax({a}px, {b}px)', 'grow b, shrink 1, min a, max b', 'grow b, shrink 1, min a, basis a, max b'],
  ['minmax(auto, {b}px)', 'grow b, shrink 1, max b', 'grow b, shrink 1, max b'],
];

// In the flow nothing else holds a row open, so there the design's height is also its least height.
const inFlowStyles = trackResolver([
  ['{a}fr', 'grow a, shrink 1, basis a', 'grow a, shrink 1, basis a, min a'],
  ...SHARED,
]);
const fillingStyles = trackResolver([['{a}fr', 'grow a, shrink 1, basis a', 'grow a, shrink 1, basis a'], ...SHARED]);

const AUTO = ['auto'] as const;

export type PosizeProps = {
  /** Tracks across and down, from the design: one, three or five, with the widget in the middle one. */
  pxHorizontal?: readonly string[];
  pxVertical?: readonly string[];
  /** True: stands in the flow of its parent. False: fills it. */
  pxFlow?: boolean;
  pxStyle?: StyleProp<ViewStyle>;
  /** False: nothing at all is drawn. */
  pxDisplay?: boolean;
  /** False: the widget keeps its room and is not drawn. */
  pxVisible?: boolean;
  // biome-ignore lint/suspicious/noExplicitAny: the reference is that of whatever widget is wrapped
  pxRef?: React.Ref<any>;
  /** The design layer's name. */
  pxName?: string;
};

/** Lets a widget be placed by the grid tracks of the design. */
export function posize<P extends object>(Component: React.ComponentType<P>) {
  return function Posized({
    pxHorizontal = AUTO,
    pxVertical = AUTO,
    pxFlow = true,
    pxStyle,
    pxDisplay = true,
    pxVisible = true,
    pxRef,
    pxName: _pxName,
    ...props
  }: PosizeProps & P) {
    if (!pxDisplay) return null;
    const resolve = pxFlow ? inFlowStyles : fillingStyles;
    const reference = pxRef === undefined ? undefined : { ref: pxRef };
    return (
      <TrackBoxes
        names={NAMES}
        across={resolve(pxHorizontal, true)}
        down={resolve(pxVertical, false)}
        inFlow={pxFlow}
        outerStyle={pxStyle}
      >
        {pxVisible && <Component {...(props as unknown as P)} {...reference} />}
      </TrackBoxes>
    );
  };
}
