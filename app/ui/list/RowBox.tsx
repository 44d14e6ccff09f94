import type * as React from 'react';
import { StyleSheet, View } from 'react-native';
import { color, hairline } from '../theme';

/** The ground that rows of lists and menus stand on. */
export function RowBox({ children }: { children: React.ReactNode }) {
  return (
    <View style={styles.bar}>
      <View style={styles.overlay}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { backgroundColor: color.bar },
  overlay: {
    backgroundColor: color.rowOverlay,
    borderBottomWidth: hairline,
    borderBottomColor: color.rowLine,
  },
});
