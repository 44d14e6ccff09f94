import type { ImageStyle } from 'expo-image';
import type * as React from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { Picture, type PictureSource } from '../Picture';
import { Text } from '../Text';
import { type } from '../theme';

/** What the filled and the outlined button are both given: either can stand in the other's place. */
export type ButtonProps = {
  /** null: an icon alone, which then needs an `accessibilityLabel`. */
  text?: string | null;
  onClick?: () => void;
  disabled?: boolean;
  icon?: PictureSource | null;
  iconStyle?: StyleProp<ImageStyle>;
  suffixIcon?: PictureSource | null;
  fontStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  /** Drawn in place of the usual touchable. */
  // biome-ignore lint/suspicious/noExplicitAny: any touchable widget will do
  touchableOpacity?: React.ComponentType<any>;
  accessibilityLabel?: string;
};

type ButtonContentProps = Pick<ButtonProps, 'text' | 'icon' | 'iconStyle' | 'suffixIcon' | 'fontStyle'> & {
  /** Colour of the icons. */
  tint?: string;
  numberOfLines?: number;
};

/** Icon, text and the icon after it. */
export function ButtonContent({
  text,
  icon,
  iconStyle,
  suffixIcon,
  fontStyle,
  tint,
  numberOfLines = 1,
}: ButtonContentProps) {
  return (
    <>
      {icon && <Picture source={icon} width={18} tint={tint} style={[text !== null && styles.icon, iconStyle]} />}
      {text !== null && (
        <Text numberOfLines={numberOfLines} style={[styles.text, fontStyle]}>
          {text}
        </Text>
      )}
      {suffixIcon && <Picture source={suffixIcon} width={15} tint={tint} style={styles.suffix} />}
    </>
  );
}

const styles = StyleSheet.create({
  icon: { marginRight: 6 },
  suffix: { marginLeft: 4 },
  text: { ...type.body, fontWeight: '600', flexShrink: 1, textAlign: 'center' },
});
