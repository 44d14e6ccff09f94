import Forward from '@phosphor-icons/core/assets/regular/caret-right.svg';
import type * as React from 'react';
import { type ImageStyle, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Touchable } from '../../ui/buttons/Touchable';
import { Picture, type PictureSource } from '../../ui/Picture';
import { Text } from '../../ui/Text';
import { color, space, TOUCH_SIZE } from '../../ui/theme';

interface MenuGroupTitleProps {
  title: string;
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
}

export const MenuGroupTitle = ({ title, style, titleStyle }: MenuGroupTitleProps) => (
  <View style={[styles.heading, style]}>
    <Text role="heading" numberOfLines={2} style={[styles.title, titleStyle]}>
      {title}
    </Text>
  </View>
);

interface MenuGroupItemProps {
  icon?: PictureSource | null;
  iconStyle?: StyleProp<ImageStyle>;
  /** Drawn in place of the icon. */
  renderIcon?: React.ReactNode;
  title: string;
  /** Stands after the title. */
  statusIcon?: PictureSource | null;
  onClick?: () => void;
  /** Stands at the end in place of the arrow. */
  children?: React.ReactNode;
}

/** One line of a menu. */
export function MenuGroupItem({
  icon,
  iconStyle,
  renderIcon,
  title,
  statusIcon,
  onClick,
  children,
}: MenuGroupItemProps) {
  return (
    <Touchable disabled={!onClick} onPress={onClick} style={styles.row}>
      {renderIcon ?? (icon && <Picture source={icon} width={30} style={iconStyle} />)}
      <View style={styles.text}>
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        {statusIcon && <Picture source={statusIcon} width={24} />}
      </View>
      {children ?? <Picture source={Forward} width={20} tint={color.textSecondary} />}
    </Touchable>
  );
}

const styles = StyleSheet.create({
  heading: { minHeight: 39, justifyContent: 'center', paddingHorizontal: space.l },
  title: { fontSize: 16, lineHeight: 22, flexShrink: 1 },
  row: { height: TOUCH_SIZE, flexDirection: 'row', alignItems: 'center', gap: space.m, paddingHorizontal: space.l },
  text: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.s },
});
