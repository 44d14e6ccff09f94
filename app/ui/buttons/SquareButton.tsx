import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Picture, type PictureSource } from '../Picture';
import { color, radius } from '../theme';
import { Touchable } from './Touchable';

export type SquareButtonProps = {
  icon: PictureSource;
  /** Says what the icon does. */
  accessibilityLabel: string;
  onPress?: () => void;
  disabled?: boolean;
  /** Its sides: as high as the row it stands in. */
  size?: number;
  iconSize?: number;
  style?: StyleProp<ViewStyle>;
};

/** An icon beside the buttons of a card, or on a picture that can be changed. */
export function SquareButton({ icon, size = 36, iconSize = 20, disabled, style, ...props }: SquareButtonProps) {
  return (
    <Touchable
      {...props}
      disabled={disabled}
      drawnWidth={size}
      drawnHeight={size}
      style={[styles.button, { width: size, height: size }, disabled && styles.disabled, style]}
    >
      <Picture source={icon} width={iconSize} tint={color.accent} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { alignItems: 'center', justifyContent: 'center', borderRadius: radius.box, backgroundColor: color.raised },
  disabled: { opacity: 0.5 },
});
