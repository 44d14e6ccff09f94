import * as React from 'react';
import {
  Keyboard,
  Platform,
  type ScrollView,
  type ScrollViewProps,
  type TextInput,
  type ViewProps,
} from 'react-native';
import * as keyboard from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

export interface KeyboardScrollViewProps extends ScrollViewProps {
  /** Room kept between the focused field and the keyboard. */
  bottomOffset?: number;
  ref?: React.Ref<ScrollView>;
}

/** Stands at the root of the app, above every scroll view of this module. */
export const KeyboardProvider: React.ComponentType<{ children: React.ReactElement }> = keyboard.KeyboardProvider;

/** A scroll view that keeps the focused field, or the line being written, above the keyboard. */
export const KeyboardScrollView = keyboard.KeyboardAwareScrollView as React.ComponentType<KeyboardScrollViewProps>;

/**
 * Lets the member write in a field. Where Android's back button has taken the keyboard away, the field is still the one that is
 * written in, and React Native (0.86, issue 19366) brings no keyboard to it again.
 */
export function writeIn(field: React.ComponentRef<typeof TextInput> | null): void {
  if (Platform.OS === 'android' && field?.isFocused() && !Keyboard.isVisible()) field.blur();
  field?.focus();
}

/** A bar at the bottom of a page, which the keyboard lifts. */
export function OnKeyboard(props: ViewProps) {
  // The page ends above the system's own bar already.
  const { bottom } = useSafeAreaInsets();
  return <keyboard.KeyboardStickyView offset={{ opened: bottom }} {...props} />;
}

/**
 * A box that ends where the keyboard begins, and else where its page does, above the system's own bar. So nobody has to look for
 * its place: the library (1.21) does that when the size changes, in vain while the phone is turned under another page.
 */
export function AboveKeyboard(props: Omit<ViewProps, 'onLayout'>) {
  const { bottom } = useSafeAreaInsets();
  const { height } = keyboard.useWindowDimensions();
  /** In the view around it. */
  const [end, setEnd] = React.useState(height - bottom);
  return (
    <keyboard.KeyboardAvoidingView
      behavior="padding"
      keyboardVerticalOffset={height - bottom - end}
      onLayout={({ nativeEvent: { layout } }) => setEnd(layout.y + layout.height)}
      {...props}
    />
  );
}
