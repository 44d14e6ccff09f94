import { StyleSheet, View, type ViewProps } from 'react-native';
import { color } from '../ui/theme';

export type MaskBlockProps = ViewProps & {
  /** A translucent layer lifts the block from the page. */
  mask?: boolean;
};

/** The dark box behind the facts of a tournament. */
export function MaskBlock({ mask = true, style, children, ...props }: MaskBlockProps) {
  return (
    <View {...props} style={[styles.block, style]}>
      {mask && <View style={styles.mask} />}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { backgroundColor: color.bar },
  mask: { ...StyleSheet.absoluteFill, backgroundColor: color.tint, pointerEvents: 'none' },
});
