import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { OutlineButton } from '../../ui/buttons/OutlineButton';
import { PrimaryButton } from '../../ui/buttons/PrimaryButton';
import { space } from '../../ui/theme';

type DualButtonFooterProps = {
  leftTxt: string;
  rightTxt: string;
  leftDisabled?: boolean;
  rightDisabled?: boolean;
  onLeft: () => void;
  onRight: () => void;
  style?: StyleProp<ViewStyle>;
};

/** The way back and the way on, at the foot of a step or a dialog. */
export function DualButtonFooter(props: DualButtonFooterProps) {
  const { leftTxt, rightTxt, leftDisabled, rightDisabled, onLeft, onRight, style } = props;
  return (
    <View style={[styles.row, style]}>
      <OutlineButton text={leftTxt} onClick={onLeft} disabled={leftDisabled} style={styles.button} />
      <PrimaryButton text={rightTxt} onClick={onRight} disabled={rightDisabled} style={styles.button} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.l, padding: space.l },
  button: { flex: 1, height: 44 },
});
