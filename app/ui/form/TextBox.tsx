import { StyleSheet } from 'react-native';
import { Touchable } from '../buttons/Touchable';
import { Text } from '../Text';
import { color, radius, space, TOUCH_SIZE, type } from '../theme';

export interface TextBoxProps {
  value?: string | null;
  placeholder: string;
  onPress?: () => void;
}

/** Shows a longer text, which is written on a page of its own. */
export function TextBox({ value, placeholder, onPress }: TextBoxProps) {
  return (
    <Touchable
      accessibilityLabel={value ? `${value}, ${placeholder}` : placeholder}
      onPress={onPress}
      style={styles.box}
    >
      <Text style={[type.body, !value && styles.placeholder]}>{value || placeholder}</Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  box: {
    minHeight: TOUCH_SIZE,
    justifyContent: 'center',
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderRadius: radius.box,
    backgroundColor: color.raised,
  },
  placeholder: { color: color.placeholder },
});
