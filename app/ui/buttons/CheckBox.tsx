import Check from '@phosphor-icons/core/assets/bold/check-bold.svg';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Gradient } from '../surface/Gradient';
import { color, gradient } from '../theme';

export type CheckBoxProps = { checked?: boolean; error?: boolean; style?: StyleProp<ViewStyle> };

/** Only the picture of a check box. The row around it takes the tap, and says role and state. */
export function CheckBox({ checked = false, error = false, style }: CheckBoxProps) {
  return (
    <View style={[styles.box, error ? styles.error : !checked && styles.unchecked, style]}>
      {checked && (
        <Gradient colors={gradient} way="down" style={styles.checked}>
          <Check width={15} height={15} fill={color.text} />
        </Gradient>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: 24, height: 24, borderRadius: 6, overflow: 'hidden' },
  unchecked: { borderWidth: 1, borderColor: color.offline },
  error: { borderWidth: 1, borderColor: color.error },
  checked: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
