import Forward from '@phosphor-icons/core/assets/regular/caret-right.svg';
import type * as React from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Touchable } from '../buttons/Touchable';
import { Picture, type PictureSource } from '../Picture';
import { Text } from '../Text';
import { color, type } from '../theme';

export type SettingItemProps = {
  icon?: PictureSource | null;
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  value?: string | null;
  /** Stands at the end in place of the arrow. */
  children?: React.ReactNode;
  onClick?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** One line of a settings page. */
export function SettingItem({ icon, title, titleStyle, value, children, onClick, style }: SettingItemProps) {
  const content = (
    <>
      {icon != null && <Picture source={icon} width={24} tint={color.accent} />}
      <Text numberOfLines={2} style={[styles.title, titleStyle]}>
        {title}
      </Text>
      {value != null && (
        <Text numberOfLines={1} style={styles.value}>
          {value}
        </Text>
      )}
      {children ?? (onClick && <Forward testID="arrow" width={18} height={18} fill={color.textSecondary} />)}
    </>
  );
  return onClick ? (
    <Touchable onPress={onClick} style={[styles.row, style]}>
      {content}
    </Touchable>
  ) : (
    <View style={[styles.row, style]}>{content}</View>
  );
}

const styles = StyleSheet.create({
  row: { height: 60, flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16 },
  title: { ...type.body, fontSize: 15, flex: 1 },
  value: { ...type.body, maxWidth: '50%', color: color.textSecondary },
});
