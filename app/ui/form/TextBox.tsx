import { StyleSheet } from 'react-native';
import { Touchable } from '../buttons/Touchable';
import { Text } from '../Text';
import { color, radius, space, TOUCH_SIZE, type } from '../theme';

export interface TextBoxProps {
  value?: string | null;
  placeholder: string;
  /** What the text is about, where the placeholder doesn't tell. */
  title?: string;
  onPress?: () => void;
}

/** Shows a longer text, which is written on a page of its own. */
export function TextBox({ value, placeholder, title = placeholder, onPress }: TextBoxProps) {
  const text = value || placeholder;
  return (
    <Touchable accessibilityLabel={text === title ? text : `${text}, ${title}`} onPress={onPress} style={styles.box}>
      <Text style={[type.body, !value && styles.placeholder]}>{text}</Text>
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
