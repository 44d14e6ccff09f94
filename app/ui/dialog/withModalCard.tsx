import type * as React from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { cardWrapper } from '../popup/cardWrapper';
import { Light } from '../surface/Light';
import { color, radius } from '../theme';

/**
 * Shows a widget in a centred card over the dimmed screen. Put it in a named portal to cover the whole app. The card brings
 * the dark, lit ground of everything that opens over a page; a widget with a ground of its own covers it.
 */
export function withModalCard<P extends object>(
  Widget: React.ComponentType<P>,
  width?: number | null,
  height?: number | null,
  containerStyle: StyleProp<ViewStyle> = null,
  cardStyle: StyleProp<ViewStyle> = null,
) {
  const size = width && height ? { aspectRatio: width / height, maxWidth: width } : null;
  return cardWrapper(Widget, [styles.mask, containerStyle], [styles.card, size, cardStyle], <Light />);
}

const styles = StyleSheet.create({
  mask: { justifyContent: 'center', paddingHorizontal: 22 },
  // In a wide browser window a dialog stays as wide as on a phone.
  card: {
    width: '100%',
    maxWidth: 420,
    alignSelf: 'center',
    borderRadius: radius.box,
    overflow: 'hidden',
    backgroundColor: color.card,
  },
});
