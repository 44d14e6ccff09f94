import * as React from 'react';
import { Pressable, StyleSheet } from 'react-native';

const DOUBLE_TAP_MS = 250;

/**
 * Lies for a moment over what has just opened. The second half of a double tap would otherwise close it again, or press
 * the button that happens to lie there.
 */
export function DoubleTapGuard() {
  const [isUp, setUp] = React.useState(true);
  React.useEffect(() => {
    const end = setTimeout(() => setUp(false), DOUBLE_TAP_MS);
    return () => clearTimeout(end);
  }, []);
  return isUp ? (
    <Pressable onPress={nothing} focusable={false} accessible={false} aria-hidden style={styles.guard} />
  ) : null;
}

const nothing = () => {};

const styles = StyleSheet.create({ guard: { ...StyleSheet.absoluteFill, cursor: 'auto' } });
