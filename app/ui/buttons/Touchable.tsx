import type * as React from 'react';
import {
  Platform,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { PRESSED_OPACITY, TOUCH_SIZE } from '../theme';

export type TouchableProps = Omit<PressableProps, 'style' | 'children' | 'hitSlop'> & {
  /** Opacity while pressed. */
  activeOpacity?: number;
  /** Size as drawn, where that is less than a finger needs: the touch area grows around it. */
  drawnWidth?: number;
  drawnHeight?: number;
  style?: StyleProp<ViewStyle>;
  children?: React.ReactNode;
  ref?: React.Ref<View>;
};

const missing = (drawn: number) => Math.max(0, (TOUCH_SIZE - drawn) / 2);
/** A box begins inside the border of its button, which is 1 wide. */
const around = (space: number) => (space > 0 ? -space - 1 : 0);

/** What everything touchable in the app is made of: a button that fades while pressed and is never too small to hit. */
export function Touchable({
  activeOpacity = PRESSED_OPACITY,
  drawnWidth = TOUCH_SIZE,
  drawnHeight = TOUCH_SIZE,
  style,
  children,
  disabled,
  accessibilityRole = 'button',
  accessibilityState: { busy, checked, expanded, selected } = {},
  ...props
}: TouchableProps) {
  const x = missing(drawnWidth);
  const y = missing(drawnHeight);
  const isSmall = x > 0 || y > 0;
  return (
    <Pressable
      accessibilityRole={accessibilityRole}
      // react-native-web 0.21 passes no accessibilityState on; every platform reads these.
      aria-busy={busy}
      aria-checked={checked}
      aria-expanded={expanded}
      aria-selected={selected}
      hitSlop={isSmall ? { left: x, right: x, top: y, bottom: y } : undefined}
      disabled={disabled}
      {...props}
      style={({ pressed }) => [style, pressed && { opacity: activeOpacity }]}
    >
      {/* react-native-web 0.21 has no hitSlop: an empty box takes the touch instead. */}
      {isSmall && Platform.OS === 'web' && (
        <View style={[styles.slop, { left: around(x), right: around(x), top: around(y), bottom: around(y) }]} />
      )}
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({ slop: { position: 'absolute' } });
