import { Image, type ImageProps } from 'expo-image';
import * as React from 'react';
import { Animated, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { clamp, round } from '../../core/utils/numbers';
import { AccentSurface } from '../AccentSurface';
import { Text } from '../Text';
import { color } from '../theme';
import { useFilling } from '../useFilling';

export type GradientProgressBarProps = {
  /** 0 to 1. */
  progress?: number;
  gradient?: boolean;
  /** Covers the fill in place of the app's gradient. */
  gradientImage?: ImageProps['source'];
  /** The track's style, and the fill's. */
  pipe?: StyleProp<ViewStyle>;
  water?: StyleProp<ViewStyle>;
  /** Any value but none shows the percentage after the fill. */
  tag?: unknown;
  tagStyle?: StyleProp<TextStyle>;
};

export function GradientProgressBar({
  progress = 0.5,
  gradient = true,
  gradientImage,
  pipe,
  water,
  tag,
  tagStyle,
}: GradientProgressBarProps) {
  const [width, setWidth] = React.useState<number | null>(null);
  const share = clamp(progress, 0, 1);
  const filled = (width ?? 0) * share;
  const filling = useFilling(width === null ? 0 : share);
  const right = width === null ? '100%' : round(width - round(filled));
  return (
    <View
      role="progressbar"
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.round(share * 100)}
      onLayout={(event) => setWidth(event.nativeEvent.layout.width)}
      style={[styles.track, pipe]}
    >
      <Animated.View testID="progress-fill" style={[styles.fill, { right }, water, filling]}>
        {gradient &&
          (gradientImage ? (
            <Image source={gradientImage} contentFit="cover" style={styles.cover} />
          ) : (
            <AccentSurface style={styles.cover} />
          ))}
      </Animated.View>
      {!!tag && <Text style={[styles.tag, { marginLeft: filled + 3 }, tagStyle]}>{percent(progress)}%</Text>}
    </View>
  );
}

// 0.07 × 100 is 7.000000000000001 in a computer's numbers.
const percent = (progress: number) => Number((progress * 100).toPrecision(12));

const styles = StyleSheet.create({
  track: { height: 8, width: '100%', borderRadius: 4, backgroundColor: color.track },
  fill: { position: 'absolute', left: 0, top: 0, bottom: 0, borderRadius: 4, overflow: 'hidden' },
  cover: { ...StyleSheet.absoluteFill },
  tag: { position: 'absolute', top: -4, width: 60, fontSize: 12, lineHeight: 16 },
});
