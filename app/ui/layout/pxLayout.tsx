import type * as React from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { type BoxNames, COMMON_FORMS, TrackBoxes, type TrackForms, trackResolver } from './gridTracks';

const NAMES: BoxNames = { outer: 'outer', row: 'box-vertical', cell: 'box', filler: 'box-' };

const SHARED: TrackForms = [
  ...COMMON_FORMS,
  ['minmax(auto, auto)', 'grow 1, shrink 1', 'grow 1, shrink 1'],
  ['minmax({a}px, auto)', 'grow 0, shrink 1, min a', 'grow 0, shrink 1, min a, basis a'],
  ['100%', 'grow 0, shrink 0, size 100%', 'grow 0, shrink 0, size 100%'],
];

const inFlowStyles = trackResolver([['{a}fr', 'grow a, shrink 1', 'grow a, shrink 1, min a'], ...SHARED]);
const fillingStyles = trackResolver([['{a}fr', 'grow a, shrink 1', 'grow a, shrink 1'], ...SHARED]);

const AUTO = [['auto'], ['auto']] as const;

/** Where one element of a card stands; a card keeps a table of these. */
export type PxLayout = {
  /** Tracks across, then down. */
  xy?: readonly [across: readonly string[], down: readonly string[]];
  /** Fills its parent instead of standing in the flow. */
  absolute?: boolean;
  zIndex?: number;
  outerStyle?: StyleProp<ViewStyle>;
  /** False: the widget keeps its room and is not drawn. */
  visible?: boolean;
  // biome-ignore lint/suspicious/noExplicitAny: the style is that of whatever widget is wrapped
  style?: StyleProp<any>;
  /** The design tool writes these two; they change nothing. */
  trackStyle?: StyleProp<ViewStyle>;
  areaStyle?: StyleProp<ViewStyle>;
};

export type PxLayoutProps = {
  layout?: PxLayout;
  pxDebug?: boolean;
  // biome-ignore lint/suspicious/noExplicitAny: the reference is that of whatever widget is wrapped
  pxRef?: React.Ref<any>;
};

const EMPTY: PxLayout = {};

/** Lets a widget be placed by one layout record of a card's table. */
export function pxLayout<P extends object>(Component: React.ComponentType<P>) {
  return function PxLaidOut({ layout = EMPTY, pxDebug = false, pxRef, ...props }: PxLayoutProps & P) {
    const { xy = AUTO, absolute = false, zIndex, outerStyle, visible = true, style } = layout;
    const resolve = absolute ? fillingStyles : inFlowStyles;
    const extra = { testID: 'body', style, pxDebug, ...props, ...(pxRef === undefined ? undefined : { ref: pxRef }) };
    return (
      <TrackBoxes
        names={NAMES}
        across={resolve(xy[0], true)}
        down={resolve(xy[1], false)}
        inFlow={!absolute}
        outerStyle={[zIndex !== undefined && { zIndex }, outerStyle]}
        debug={pxDebug}
      >
        {visible && <Component {...(extra as unknown as P)} />}
      </TrackBoxes>
    );
  };
}
