import { LinearGradient } from 'expo-linear-gradient';
import type * as React from 'react';
import { Platform, type StyleProp, View, type ViewStyle } from 'react-native';

const WAYS = {
  right: { css: 'to right', start: { x: 0, y: 0.5 }, end: { x: 1, y: 0.5 } },
  down: { css: 'to bottom', start: { x: 0.5, y: 0 }, end: { x: 0.5, y: 1 } },
  across: { css: 'to bottom right', start: { x: 0, y: 0 }, end: { x: 1, y: 1 } },
};

export type GradientProps = {
  colors: readonly [string, string, ...string[]];
  way?: keyof typeof WAYS;
  style?: StyleProp<ViewStyle>;
  children?: React.ReactNode;
};

/** A surface whose colours run into each other. */
export function Gradient({ colors, way = 'right', style, children }: GradientProps) {
  const { css, start, end } = WAYS[way];
  if (Platform.OS === 'web') {
    // expo-linear-gradient 57 measures itself in the browser and draws everything twice.
    const backgroundImage = `linear-gradient(${css}, ${colors.join(', ')})`;
    return <View style={[style, { backgroundImage } as ViewStyle]}>{children}</View>;
  }
  return (
    <LinearGradient colors={colors} start={start} end={end} style={style}>
      {children}
    </LinearGradient>
  );
}
