import { Image } from 'expo-image';
import type * as React from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { BORDER_SETS, BORDER_WIDTH, type BorderPiece, type BorderSet } from './borderSets';

export type CardBorderFrameProps = {
  /** Its place in `BORDER_SETS`; anything else gives the first set. */
  borderSet?: number;
  /** Changes the box of the content. Its `top`, `left`, `right` and `bottom` are the room left to the frame: 18 each. */
  childrenStyle?: StyleProp<ViewStyle>;
  children?: React.ReactNode;
};

/** The ornamental frame around a player card. Touches go through it to the content. */
export function CardBorderFrame({ borderSet = 0, childrenStyle, children }: CardBorderFrameProps) {
  const { top = 18, left = 18, right = 18, bottom = 18, ...look } = StyleSheet.flatten(childrenStyle) ?? {};
  // Room by margins: a card that is as high as its content needs that content in the flow.
  const room = { marginTop: top, marginLeft: left, marginRight: right, marginBottom: bottom } as ViewStyle;
  const set = (BORDER_SETS[borderSet] ?? BORDER_SETS[0]) as BorderSet;
  // A new view for each picture: the last set would fade out over the new one, and be seen on a shared card.
  const piece = (name: BorderPiece, style: object) => (
    <Image key={`${name} ${set[name]}`} source={set[name]} contentFit="fill" accessible={false} style={style} />
  );
  return (
    <View style={styles.card}>
      <View style={[styles.content, room, look]}>{children}</View>
      <View style={styles.frame}>
        <View>
          {piece('LeftTop', styles.corner)}
          {piece('Left', styles.side)}
          {piece('LeftBottom', styles.corner)}
        </View>
        <View style={styles.middle}>
          {piece('Top', styles.edge)}
          {piece('Bottom', styles.edge)}
        </View>
        <View>
          {piece('RightTop', styles.corner)}
          {piece('Right', styles.side)}
          {piece('RightBottom', styles.corner)}
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flex: 1, position: 'relative' },
  content: { flex: 1, overflow: 'hidden', borderRadius: 8 },
  frame: { ...StyleSheet.absoluteFill, flexDirection: 'row', overflow: 'hidden', pointerEvents: 'none' },
  middle: { flex: 1, justifyContent: 'space-between' },
  corner: { width: BORDER_WIDTH, height: BORDER_WIDTH },
  side: { width: BORDER_WIDTH, flex: 1 },
  edge: { width: '100%', height: BORDER_WIDTH },
});
