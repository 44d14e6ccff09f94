import { Image as CachedImage } from 'expo-image';
import type * as React from 'react';
import { Image, ImageBackground, type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { generate, type PxTrack, parse, Rules, type Type, type2str } from './PxTrackRules';
import { cached, type TrackStyle } from './trackStyle';

/** The flex styles of one axis: the cell in the middle, fillers around it. */
export function genStyles(tracks: readonly PxTrack[], across: boolean): TrackStyle[] {
  const three = (middle: readonly PxTrack[]) => {
    const rule = Rules[type2str(...(middle.map(([type]) => type) as Type[]))];
    if (!rule) throw new Error('genStyles not support');
    return rule(middle, across);
  };
  const [first, , , , last] = tracks;
  if (tracks.length === 1 && first) return [generate(first, across)];
  if (tracks.length === 3) return [...three(tracks)];
  if (tracks.length === 5 && first && last) {
    return [generate(first, across), ...three(tracks.slice(1, 4)), generate(last, across)];
  }
  throw new Error('genStyles not support');
}

const resolve = cached((text, across) => {
  const tracks = parse(text.replace(/\s*,\s*/g, ',').split(/\s+/));
  try {
    return genStyles(tracks, across);
  } catch {
    throw new Error('FlexView not support');
  }
});

type FlexViewProps = {
  track: string;
  across?: boolean;
  areaStyle?: StyleProp<ViewStyle>;
  debug?: boolean;
  children?: React.ReactNode;
};

/** The boxes of one axis: fillers that give the cell its place, and the cell. */
export function FlexView({ track, across = false, areaStyle, debug = false, children }: FlexViewProps) {
  const boxes = resolve(track, across);
  const middle = (boxes.length - 1) / 2;
  const frame = debug && styles.debug;
  return boxes.map((box, i) =>
    i === middle ? (
      <View
        // biome-ignore lint/suspicious/noArrayIndexKey: a track is its position
        key={i}
        style={[styles.through, !across && styles.row, box, boxes.length === 1 && frame, across && areaStyle]}
      >
        {children}
      </View>
    ) : (
      // biome-ignore lint/suspicious/noArrayIndexKey: a track is its position
      <View key={i} style={[styles.untouched, box, frame]} />
    ),
  );
}

export type PxProps = {
  /** Tracks across and down, from the design: one, three or five, with the element in the middle one. */
  x?: string;
  y?: string;
  /** Fills its parent instead of standing in the flow. */
  absolute?: boolean;
  zIndex?: number;
  trackStyle?: StyleProp<ViewStyle>;
  areaStyle?: StyleProp<ViewStyle>;
  /** Shows the fillers. */
  debug?: boolean;
  /** A widget, such as a touchable, that wraps the element inside its cell. */
  // biome-ignore lint/suspicious/noExplicitAny: any widget can be the container
  container?: React.ComponentType<any>;
  containerProps?: Record<string, unknown>;
  id?: string;
};

function place<P extends object>(Element: React.ComponentType<P>) {
  return function Placed({
    x = '1fr',
    y = '1fr',
    absolute = false,
    zIndex,
    trackStyle,
    areaStyle,
    debug,
    container: Container,
    containerProps,
    ...props
  }: PxProps & Omit<P, keyof PxProps>) {
    const element = <Element {...(props as unknown as P)} />;
    return (
      <View
        style={[
          styles.through,
          zIndex !== undefined && { zIndex },
          styles.grow,
          absolute ? styles.absolute : styles.inFlow,
          trackStyle,
        ]}
      >
        <FlexView track={y} debug={debug}>
          <FlexView across track={x} areaStyle={areaStyle} debug={debug}>
            {Container ? (
              <Container {...containerProps} style={[styles.container, containerProps?.style]}>
                {element}
              </Container>
            ) : (
              element
            )}
          </FlexView>
        </FlexView>
      </View>
    );
  };
}

const PxView = place<ViewProps & { ref?: React.Ref<View> }>(View);
export const PxImage = place(Image);
export const PxImageBackground = place(ImageBackground);

/** One element of a design, placed by its tracks. */
export const Px = Object.assign(PxView, {
  View: PxView,
  Image: PxImage,
  ImageBackground: PxImageBackground,
  FastImage: place(CachedImage),
});

const styles = StyleSheet.create({
  through: { pointerEvents: 'box-none' },
  untouched: { pointerEvents: 'none' },
  row: { flexDirection: 'row' },
  grow: { flexGrow: 1 },
  absolute: { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 },
  inFlow: { position: 'relative' },
  container: { flex: 1 },
  debug: { borderWidth: 1, borderColor: '#ff0000' },
});
