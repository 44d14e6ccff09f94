import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { radius } from '../theme';

export type PageDotsProps = {
  length?: number;
  index?: number;
  style?: StyleProp<ViewStyle>;
  dotStyle?: StyleProp<ViewStyle>;
  activeStyle?: StyleProp<ViewStyle>;
};

/** Says by a row of dots which of a few cards is shown. */
export function PageDots({ length = 3, index = 0, style, dotStyle, activeStyle }: PageDotsProps) {
  return (
    <View aria-hidden style={[styles.row, style]}>
      {Array.from({ length }, (_, i) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: a dot is nothing but its place
          key={i}
          testID={i === index ? 'page-dot-active' : 'page-dot'}
          style={[styles.dot, i > 0 && styles.next, dotStyle, i === index && [styles.active, activeStyle]]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  dot: { width: 8, height: 8, borderRadius: radius.round, backgroundColor: 'rgb(216, 216, 216)' },
  next: { marginLeft: 7 },
  active: { backgroundColor: 'rgb(0, 125, 223)' },
});
