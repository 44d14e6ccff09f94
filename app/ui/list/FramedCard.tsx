import type * as React from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Fade } from '../surface/Fade';
import { Gradient } from '../surface/Gradient';
import { LitEdge } from '../surface/Light';
import { color, frameLit, frameRest, nameLight, nameLightFeatured, radius } from '../theme';
import { tallRow } from './tallRows';

export type FramedCardProps = {
  /** The one card that matters: whose page it is, a featured tournament. */
  isLit?: boolean;
  /** Width of the frame. */
  frame?: number;
  /** Corners; those below are the same unless told otherwise. */
  corner?: number;
  lowerCorner?: number;
  style?: StyleProp<ViewStyle>;
  children?: React.ReactNode;
};

/** A card in a frame of light: a ground in the colours of the frame, of which the card leaves the edge free. */
export function FramedCard({
  isLit = false,
  frame = 2,
  corner = radius.card,
  lowerCorner = corner,
  style,
  children,
}: FramedCardProps) {
  return (
    <Gradient
      colors={isLit ? frameLit : frameRest}
      way="across"
      style={[{ padding: frame }, corners(corner, lowerCorner), tallRow, style]}
    >
      <View style={[styles.inside, corners(corner - frame, lowerCorner - frame)]}>{children}</View>
    </Gradient>
  );
}

const corners = (upper: number, lower: number) => ({
  borderTopLeftRadius: upper,
  borderTopRightRadius: upper,
  borderBottomLeftRadius: lower,
  borderBottomRightRadius: lower,
});

/** Shines on the name under a cover or a banner, and ends without an edge. Comes first in the box that holds the name. */
export function NameLight({ isFeatured = false, style }: { isFeatured?: boolean; style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.nameLight, style]}>
      <Gradient colors={isFeatured ? nameLightFeatured : nameLight} style={StyleSheet.absoluteFill} />
      <Fade into={color.bar} style={styles.whole} />
      <LitEdge />
    </View>
  );
}

const styles = StyleSheet.create({
  inside: { flexGrow: 1, overflow: 'hidden', backgroundColor: color.bar },
  whole: { height: '100%' },
  nameLight: { position: 'absolute', top: 0, left: 0, right: 0, height: 60, pointerEvents: 'none' },
});
