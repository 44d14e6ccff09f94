import type * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { BlurBox } from '../ui/buttons/BlurBox';
import { Light } from '../ui/surface/Light';
import { color } from '../ui/theme';

/** For `withModalCard`: the card itself has no ground, so that the page is seen through it. */
export const BLURRED_CARD = { maxWidth: 500, backgroundColor: 'transparent' } as const;

/** The ground of dialogs over a tournament. */
export function BlurredCard({ children }: { children: React.ReactNode }) {
  return (
    <BlurBox>
      <View style={styles.ground} />
      <Light />
      {children}
    </BlurBox>
  );
}

const styles = StyleSheet.create({
  ground: { ...StyleSheet.absoluteFill, backgroundColor: color.card, opacity: 0.8 },
});
