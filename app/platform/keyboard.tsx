import type * as React from 'react';
import type { ScrollView, ScrollViewProps, ViewProps } from 'react-native';
import * as keyboard from 'react-native-keyboard-controller';

export interface KeyboardScrollViewProps extends ScrollViewProps {
  /** Room kept between the focused field and the keyboard. */
  bottomOffset?: number;
  ref?: React.Ref<ScrollView>;
}

/** Stands at the root of the app, above every scroll view of this module. */
export const KeyboardProvider: React.ComponentType<{ children: React.ReactElement }> = keyboard.KeyboardProvider;

/** A scroll view that keeps the focused field, or the line being written, above the keyboard. */
export const KeyboardScrollView = keyboard.KeyboardAwareScrollView as React.ComponentType<KeyboardScrollViewProps>;

/** A box that ends where the keyboard begins. */
export const AboveKeyboard = (props: ViewProps) => (
  <keyboard.KeyboardAvoidingView behavior="padding" automaticOffset {...props} />
);
