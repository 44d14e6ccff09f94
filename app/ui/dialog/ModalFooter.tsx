import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { OutlineButton } from '../buttons/OutlineButton';
import { PrimaryButton } from '../buttons/PrimaryButton';
import { lightColor, Theme } from '../theme';

export type ModalFooterProps = {
  left?: string;
  right?: string;
  /** A button without its handler isn't drawn. */
  onLeft?: (() => void) | null;
  onRight?: (() => void) | null;
  /** Of the right button alone. */
  disabled?: boolean;
  vertical?: boolean;
  style?: StyleProp<ViewStyle>;
  lStyle?: StyleProp<ViewStyle>;
  rStyle?: StyleProp<ViewStyle>;
  theme?: Theme;
};

/** One or two buttons under a small dialog. */
export function ModalFooter({
  left = 'Left',
  right = 'Right',
  onLeft,
  onRight,
  disabled = false,
  vertical = false,
  style,
  lStyle,
  rStyle,
  theme = Theme.Light,
}: ModalFooterProps) {
  const isLight = theme === Theme.Light;
  const button = vertical ? styles.stacked : styles.beside;
  const outlined = onLeft && (
    <OutlineButton
      key="left"
      text={left}
      onClick={onLeft}
      fontStyle={[styles.text, isLight && styles.lightText]}
      style={[button, isLight && styles.lightFrame, lStyle]}
    />
  );
  const filled = onRight && (
    <PrimaryButton
      key="right"
      text={right}
      onClick={onRight}
      disabled={disabled}
      fontStyle={styles.text}
      style={[button, rStyle]}
    />
  );
  return (
    <View style={[vertical ? styles.column : styles.row, style]}>
      {vertical ? [filled, outlined] : [outlined, filled]}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    width: '100%',
    justifyContent: 'center',
    gap: 12,
    paddingHorizontal: 20,
    paddingTop: 13,
    paddingBottom: 20,
  },
  column: { minHeight: 63, justifyContent: 'center', gap: 12, paddingVertical: 13 },
  // On the narrowest phones the longest words need the room.
  beside: { height: 30, minWidth: 109.5, flexGrow: 1, flexShrink: 1, flexBasis: 109.5, paddingHorizontal: 2 },
  stacked: { height: 36, alignSelf: 'stretch' },
  text: { fontSize: 16, lineHeight: 22 },
  lightText: { color: lightColor.link },
  lightFrame: { borderColor: lightColor.link, boxShadow: 'none' },
});
