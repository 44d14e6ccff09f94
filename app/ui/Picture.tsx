import type { ImageProps, ImageStyle } from 'expo-image';
import type * as React from 'react';
import type { StyleProp } from 'react-native';
import type { SvgProps } from 'react-native-svg';
import { StoredImage } from './StoredImage';
import { color } from './theme';

/** What widgets take where an icon is wanted: a vector from the icon set, or a picture of the app or of a server. */
export type PictureSource = React.ComponentType<SvgProps> | Exclude<ImageProps['source'], string | null | undefined>;

type PictureProps = {
  source: PictureSource;
  width: number;
  height?: number;
  /** Colour of a vector; pictures keep their own. */
  tint?: string;
  style?: StyleProp<ImageStyle>;
};

/** Draws an icon at its size. It says nothing to a screen reader: what it stands on has the label. */
export function Picture({ source, width, height = width, tint = color.text, style }: PictureProps) {
  if (typeof source === 'function') {
    const Vector = source;
    return <Vector width={width} height={height} fill={tint} style={[FIXED, style]} aria-hidden />;
  }
  return (
    <StoredImage source={source} contentFit="contain" accessible={false} style={[{ width, height }, FIXED, style]} />
  );
}

// In the browser a vector beside a long text gives way to it, and one without a position of its own is painted under
// everything that has one: under the ground of its button.
const FIXED = { flexShrink: 0, position: 'relative' } as const;
