import type { ImageStyle } from 'expo-image';
import type * as React from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { Picture, type PictureSource } from '../Picture';
import { Text } from '../Text';
import { color, type } from '../theme';
import { BUTTON_HEIGHT } from './PrimaryButton';
import { Touchable } from './Touchable';

export type OutlineButtonProps = {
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

/** The outlined button: what can be done besides. */
export function OutlineButton({
  text = 'Button',
  onClick,
  disabled = false,
  icon,
  iconStyle,
  suffixIcon,
  fontStyle,
  style,
  touchableOpacity: Button = Touchable,
  accessibilityLabel,
}: OutlineButtonProps) {
  const flat = StyleSheet.flatten(style) ?? {};
  const { color: ink } = StyleSheet.flatten([styles.text, fontStyle]);
  const tint = typeof ink === 'string' ? ink : color.accent;
  return (
    <Button
      onPress={onClick}
      disabled={disabled}
      drawnHeight={typeof flat.height === 'number' ? flat.height : BUTTON_HEIGHT}
      accessibilityLabel={accessibilityLabel}
      style={[styles.button, disabled ? styles.disabled : styles.enabled, style]}
    >
      {icon && <Picture source={icon} width={18} tint={tint} style={[text !== null && styles.icon, iconStyle]} />}
      {text !== null && (
        <Text numberOfLines={1} style={[styles.text, fontStyle]}>
          {text}
        </Text>
      )}
      {suffixIcon && <Picture source={suffixIcon} width={15} tint={tint} style={styles.suffix} />}
    </Button>
  );
}

const styles = StyleSheet.create({
  button: {
    height: BUTTON_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 10,
    borderRadius: 8,
  },
  enabled: { borderWidth: 1, borderColor: color.accent, boxShadow: '0 0 6px rgba(210, 213, 255, 0.28)' },
  disabled: { backgroundColor: color.disabled, opacity: 0.5 },
  icon: { marginRight: 6 },
  suffix: { marginLeft: 4 },
  text: { ...type.body, fontWeight: '600', flexShrink: 1, textAlign: 'center', color: color.accent },
});
