import { StyleSheet } from 'react-native';
import { color } from '../theme';
import { ButtonContent, type ButtonProps } from './ButtonContent';
import { BUTTON_HEIGHT } from './PrimaryButton';
import { Touchable } from './Touchable';

/** The outlined button: what can be done besides. */
export function OutlineButton({
  text = 'Button',
  onClick,
  disabled = false,
  fontStyle,
  style,
  touchableOpacity: Button = Touchable,
  accessibilityLabel,
  ...icons
}: ButtonProps & { numberOfLines?: number }) {
  const { height } = StyleSheet.flatten(style) ?? {};
  const ink = StyleSheet.flatten([styles.text, fontStyle]);
  return (
    <Button
      onPress={onClick}
      disabled={disabled}
      drawnHeight={typeof height === 'number' ? height : BUTTON_HEIGHT}
      accessibilityLabel={accessibilityLabel}
      style={[styles.button, disabled ? styles.disabled : styles.enabled, style]}
    >
      <ButtonContent
        {...icons}
        text={text}
        fontStyle={ink}
        tint={typeof ink.color === 'string' ? ink.color : color.accent}
      />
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
  text: { color: color.accent },
});
