import type * as React from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { getImageSource } from '../core/utils/images';
import { FallbackImage, type ImageFrom } from '../ui/avatar/FallbackImage';
import { Touchable } from '../ui/buttons/Touchable';

type Icon = string | ImageFrom;

export type StackedIconsProps = {
  icons?: readonly Icon[];
  /** Stands in a row that is mirrored, so it has to be mirrored once more. */
  renderIcon?: (icon: Icon) => React.ReactNode;
  /** From one icon to the next; below 0 they overlap. */
  offset?: number;
  /** -1 mirrors the row: what was laid out last, the first icon, then stands at the left and above the others. */
  scaleX?: number;
  iconStyle?: StyleProp<ImageStyle>;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** Pictures that lie on each other like cards. */
export function StackedIcons({
  icons = [],
  renderIcon,
  offset = -3,
  scaleX = -1,
  iconStyle,
  onPress,
  style,
}: StackedIconsProps) {
  const row = (
    <View style={[styles.row, { paddingLeft: -offset, transform: [{ scaleX }] }]}>
      {icons.toReversed().map((icon, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the same picture may come twice, and the order stays
        <View key={place} style={{ marginLeft: offset }}>
          {renderIcon?.(icon) ?? (
            <FallbackImage
              source={getImageSource(icon as string) as ImageFrom}
              style={[styles.icon, { transform: [{ scaleX }] }, iconStyle]}
            />
          )}
        </View>
      ))}
    </View>
  );
  if (!onPress) return <View style={[styles.box, style]}>{row}</View>;
  return (
    <Touchable onPress={onPress} activeOpacity={0.7} style={[styles.box, style]}>
      {row}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center' },
  row: { flexDirection: 'row' },
  icon: { width: 22, height: 22 },
});
