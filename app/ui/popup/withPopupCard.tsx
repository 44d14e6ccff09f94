import type * as React from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { cardWrapper } from './cardWrapper';

/** Shows a widget as a card at the top of the dimmed screen; the content places itself. */
export function withPopupCard<P extends object>(
  Component: React.ComponentType<P>,
  width?: number | null,
  height?: number | null,
  containerStyle: StyleProp<ViewStyle> = null,
  cardStyle: StyleProp<ViewStyle> = null,
) {
  const size = width && height ? { maxWidth: width, aspectRatio: 2 } : null;
  return cardWrapper(Component, containerStyle, [styles.card, size, cardStyle]);
}

const styles = StyleSheet.create({
  card: { width: '100%', flexDirection: 'row', justifyContent: 'center', overflow: 'hidden' },
});
