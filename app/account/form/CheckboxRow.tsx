import type * as React from 'react';
import { Keyboard, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { CheckBox } from '../../ui/buttons/CheckBox';
import { Touchable } from '../../ui/buttons/Touchable';
import { withTips } from '../../ui/input/withTips';
import { Text } from '../../ui/Text';
import { color } from '../../ui/theme';

interface CheckboxRowProps {
  checked?: boolean;
  error?: boolean;
  errorId?: string;
  /** Read aloud for the box, and drawn beside it unless `injectDesc` draws something else. */
  description: string;
  /** Draws the description, for one with links in it. */
  injectDesc?: (style: TextStyle) => React.ReactNode;
  /** Gets the new state. */
  onClick: (checked: boolean) => void;
  textStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
}

/** A box to tick and what it stands for. Only the box answers to a tap: the text may hold links. */
export const CheckboxRow = withTips(
  ({ checked = false, error = false, description, injectDesc, onClick, textStyle, style }: CheckboxRowProps) => (
    <View style={[styles.row, error && styles.framed, style]}>
      <Touchable
        accessibilityRole="checkbox"
        accessibilityState={{ checked }}
        accessibilityLabel={description}
        drawnWidth={24}
        drawnHeight={24}
        onPress={() => {
          // Ends the editing of a field, after which the server is asked about its text.
          Keyboard.dismiss();
          onClick(!checked);
        }}
      >
        <CheckBox checked={checked} error={error} />
      </Touchable>
      <View style={styles.description}>
        {injectDesc ? injectDesc(styles.text) : <Text style={[styles.text, textStyle]}>{description}</Text>}
      </View>
    </View>
  ),
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', marginBottom: 3 },
  framed: { borderWidth: 1, borderRadius: 5, padding: 6 },
  description: { flex: 1, marginLeft: 9, paddingTop: 2 },
  text: { color: color.text, fontSize: 14, lineHeight: 20, textAlign: 'left' },
});
