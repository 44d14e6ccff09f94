import { StyleSheet } from 'react-native';
import { AccentSurface } from '../AccentSurface';
import { color } from '../theme';
import { ButtonContent, type ButtonProps } from './ButtonContent';
import { Touchable } from './Touchable';

export const BUTTON_HEIGHT = 30;

/** The filled button: the one thing a page wants done. It takes the free width of its row. */
export function PrimaryButton({
  text = 'Button',
  onClick,
  disabled = false,
  fontStyle,
  style,
  numberOfLines,
  touchableOpacity: Button = Touchable,
  accessibilityLabel,
  ...icons
}: ButtonProps & { numberOfLines?: number | null }) {
  const lines = numberOfLines ?? 1;
  const flat = StyleSheet.flatten(style) ?? {};
  const height = typeof flat.height === 'number' ? flat.height : BUTTON_HEIGHT;
  // Growing is for the width. In a column the same word would stretch the height, so that gets an end.
  const size = lines > 1 ? styles.tall : { height, maxHeight: flat.height ?? height };
  return (
    <Button
      onPress={disabled ? undefined : onClick}
      disabled={disabled}
      drawnHeight={height}
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      style={[styles.button, size, disabled && styles.disabled, style]}
    >
      {!disabled && <AccentSurface style={[styles.fill, { borderRadius: flat.borderRadius ?? 5 }]} />}
      <ButtonContent
        {...icons}
        text={text}
        numberOfLines={lines}
        fontStyle={[lines > 1 && styles.tallText, fontStyle]}
      />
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
});
