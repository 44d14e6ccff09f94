import type * as React from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { type BoxNames, COMMON_FORMS, TrackBoxes, trackResolver } from './gridTracks';

const NAMES: BoxNames = { outer: 'posize-vertical', row: 'posize-horizontal', cell: 'posize-body', filler: 'posize-' };

// In the flow nothing else holds a row open, so there the design's height is also its least height.
const inFlowStyles = trackResolver([
  ['{a}fr', 'grow a, shrink 1, basis a', 'grow a, shrink 1, basis a, min a'],
  ...COMMON_FORMS,
]);
const fillingStyles = trackResolver([
  ['{a}fr', 'grow a, shrink 1, basis a', 'grow a, shrink 1, basis a'],
  ...COMMON_FORMS,
]);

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
