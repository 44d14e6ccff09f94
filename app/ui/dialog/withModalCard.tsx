import type * as React from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { cardWrapper } from '../popup/cardWrapper';

/** Shows a widget in a centred card over the dimmed screen. Put it in a named portal to cover the whole app. */
export function withModalCard<P extends object>(
  Widget: React.ComponentType<P>,
  width?: number | null,
  height?: number | null,
  containerStyle: StyleProp<ViewStyle> = null,
  cardStyle: StyleProp<ViewStyle> = null,
) {
  const size = width && height ? { aspectRatio: width / height, maxWidth: width } : null;
  return cardWrapper(Widget, [styles.mask, containerStyle], [styles.card, size, cardStyle]);
}

const styles = StyleSheet.create({
  mask: { justifyContent: 'center', paddingHorizontal: 22 },
  // In a wide browser window a dialog stays as wide as on a phone.
  card: { width: '100%', maxWidth: 420, alignSelf: 'center', borderRadius: 8, overflow: 'hidden' },
});
