import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { Touchable } from '../../ui/buttons/Touchable';
import { Text } from '../../ui/Text';
import { color, TOUCH_SIZE, type } from '../../ui/theme';

interface TextLinkProps {
  text: string;
  onPress: () => void;
  textStyle?: StyleProp<TextStyle>;
}

/** A line of text that leads on. */
export const TextLink = ({ text, onPress, textStyle }: TextLinkProps) => (
  <Touchable accessibilityRole="link" accessibilityLabel={text} onPress={onPress} style={styles.link}>
    <Text style={[styles.text, textStyle]}>{text}</Text>
  </Touchable>
);

const styles = StyleSheet.create({
  link: { minHeight: TOUCH_SIZE, justifyContent: 'center', alignSelf: 'center' },
  text: { ...type.body, color: color.link, textAlign: 'center' },
});
