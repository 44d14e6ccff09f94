import Arrow from '@phosphor-icons/core/assets/regular/caret-right.svg';
import { Keyboard, StyleSheet } from 'react-native';
import { Touchable } from '../buttons/Touchable';
import { Picture } from '../Picture';
import { Text } from '../Text';
import { color, space, TOUCH_SIZE } from '../theme';

interface ChoiceRowProps {
  /** What is chosen, or what can be. */
  text: string;
  isChosen: boolean;
  /** What the choice is about, where the text alone doesn't say it; read aloud after it. */
  label?: string;
  onPress: () => void;
}

/** Looks like a field and opens a page or a tray on which one thing is chosen. */
export const ChoiceRow = ({ text, isChosen, label, onPress }: ChoiceRowProps) => (
  <Touchable
    onPress={() => {
      Keyboard.dismiss();
      onPress();
    }}
    accessibilityLabel={[text, label].filter(Boolean).join(', ')}
    style={styles.row}
  >
    <Text numberOfLines={1} style={[styles.text, !isChosen && styles.hint]}>
      {text}
    </Text>
    <Picture source={Arrow} width={18} tint={color.textSecondary} />
  </Touchable>
);

const styles = StyleSheet.create({
  row: {
    height: TOUCH_SIZE,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: space.m,
    borderRadius: 5,
    borderWidth: 1,
    borderColor: 'rgba(105, 102, 120, 0.3)',
    backgroundColor: 'rgba(9, 6, 26, 0.8)',
  },
  text: { flex: 1, fontSize: 16, lineHeight: 22 },
  hint: { color: 'rgba(255, 255, 255, 0.3)' },
});
