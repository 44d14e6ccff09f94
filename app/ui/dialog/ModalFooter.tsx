import * as React from 'react';
import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { OutlineButton } from '../buttons/OutlineButton';
import { PrimaryButton } from '../buttons/PrimaryButton';
import { pairedButton } from '../buttons/pairedButton';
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

/** One or two buttons under a small dialog. Where their words don't fit side by side, they stand one above the other. */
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
  const window = useWindowDimensions();
  const [width, setWidth] = React.useState(window.width);
  const isTight = !vertical && !!onLeft && !!onRight && !fitBeside(width, [left, right]);
  const isStacked = vertical || isTight;
  const isLight = theme === Theme.Light;
  const button = isStacked ? styles.stacked : styles.beside;
  const outlined = onLeft && (
    <OutlineButton
      key="left"
      text={left}
      onClick={onLeft}
      fontStyle={[styles.text, isLight && styles.lightText]}
      style={[pairedButton, button, isLight && styles.lightFrame, lStyle]}
    />
  );
  const filled = onRight && (
    <PrimaryButton
      key="right"
      text={right}
      onClick={onRight}
      disabled={disabled}
      fontStyle={styles.text}
      style={[pairedButton, button, rStyle]}
    />
  );
  return (
    <View
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      style={[isStacked ? styles.column : styles.row, isTight && styles.inset, style]}
    >
      {isStacked ? [filled, outlined] : [outlined, filled]}
    </View>
  );
}

const SIDE = 20;
const GAP = 12;
const FONT_SIZE = 16;

/** By the widest letters that a phone may have: nobody knows which font it has been given. */
function fitBeside(width: number, texts: readonly string[]) {
  const room = (width - 2 * SIDE - GAP) / 2 - 6;
  return texts.every((text) => {
    const wide = text.match(/[\u3000-\u9fff]/g)?.length ?? 0;
    return (wide + (text.length - wide) * 0.65) * FONT_SIZE <= room;
  });
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    width: '100%',
    justifyContent: 'center',
    gap: GAP,
    paddingHorizontal: SIDE,
    paddingTop: 13,
    paddingBottom: 20,
  },
  column: { minHeight: 63, justifyContent: 'center', gap: GAP, paddingVertical: 13 },
  inset: { paddingHorizontal: SIDE, paddingBottom: 20 },
  // On the narrowest phones the longest words need the room.
  beside: { height: 30, minWidth: 109.5, flexGrow: 1, flexShrink: 1, flexBasis: 109.5, paddingHorizontal: 2 },
  stacked: { height: 36, alignSelf: 'stretch' },
  text: { fontSize: FONT_SIZE, lineHeight: 22 },
  lightText: { color: lightColor.link },
  lightFrame: { borderColor: lightColor.link },
});
