import type { ImageStyle } from 'expo-image';
import type * as React from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { AccentSurface } from '../AccentSurface';
import { Picture, type PictureSource } from '../Picture';
import { Text } from '../Text';
import { color, type } from '../theme';
import { Touchable } from './Touchable';

export type PrimaryButtonProps = {
  /** Without a text, give the button an `accessibilityLabel`. */
  text?: string | null;
  onClick?: () => void;
  disabled?: boolean;
  icon?: PictureSource | null;
  iconStyle?: StyleProp<ImageStyle>;
  suffixIcon?: PictureSource | null;
  fontStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  numberOfLines?: number | null;
  /** Drawn in place of the usual touchable. */
  // biome-ignore lint/suspicious/noExplicitAny: any touchable widget will do
  touchableOpacity?: React.ComponentType<any>;
  accessibilityLabel?: string;
};

export const BUTTON_HEIGHT = 30;

/** The filled button: the one thing a page wants done. It takes the free width of its row. */
export function PrimaryButton({
  text = 'Button',
  onClick,
  disabled = false,
  icon,
  iconStyle,
  suffixIcon,
  fontStyle,
  style,
  numberOfLines,
  touchableOpacity: Button = Touchable,
  accessibilityLabel,
}: PrimaryButtonProps) {
  const lines = numberOfLines ?? 1;
  const flat = StyleSheet.flatten(style) ?? {};
  const height = typeof flat.height === 'number' ? flat.height : BUTTON_HEIGHT;
  // Growing is for the width. In a column the same word would stretch the height, so that gets an end.
  const size = lines > 1 ? styles.tall : { height, maxHeight: flat.height ?? height };
  const look = Button === Touchable ? { drawnHeight: height } : undefined;
  return (
    <Button
      {...look}
      onPress={disabled ? undefined : onClick}
      disabled={disabled}
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      style={[styles.button, size, disabled && styles.disabled, style]}
    >
      {!disabled && <AccentSurface style={[styles.fill, { borderRadius: flat.borderRadius ?? 5 }]} />}
      {icon && <Picture source={icon} width={18} style={[text !== null && styles.icon, iconStyle]} />}
      {text !== null && (
        <Text numberOfLines={lines} style={[styles.text, lines > 1 && styles.tallText, fontStyle]}>
          {text}
        </Text>
      )}
      {suffixIcon && <Picture source={suffixIcon} width={15} style={styles.suffix} />}
    </Button>
  );
}

const styles = StyleSheet.create({
  button: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderRadius: 5,
  },
  tall: { minHeight: BUTTON_HEIGHT, paddingVertical: 4, paddingHorizontal: 0 },
  // Browsers centre the last line before they end it in "…", which then hangs over the side of the text.
  tallText: { paddingHorizontal: 10 },
  disabled: { backgroundColor: color.disabled, opacity: 0.5 },
  fill: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  icon: { marginRight: 6 },
  suffix: { marginLeft: 4 },
  text: { ...type.body, fontWeight: '600', flexShrink: 1, textAlign: 'center' },
});
