import type * as React from 'react';
import {
  Text as NativeText,
  TextInput as NativeTextInput,
  Platform,
  type StyleProp,
  StyleSheet,
  type TextInputProps,
  type TextProps,
  type TextStyle,
} from 'react-native';
import { color } from './theme';

/**
 * The app's text: its size stays as designed whatever the phone's font setting, and what doesn't fit ends in "…". Screen
 * readers find it without being told: Android leaves a text that is `accessible` by itself out of the name of its button.
 */
export function Text({ style, ...props }: TextProps & { ref?: React.Ref<NativeText> }) {
  return <NativeText allowFontScaling={false} ellipsizeMode="tail" {...props} style={withRoom([styles.text, style])} />;
}

/**
 * React Native 0.86 computes where a text ends in 32 bits. Far down a page it can come out a trace lower than its lines, and
 * iPhones then leave out the last one. Lines that are a trace lower still, less than can be seen, always fit. Not needed from 0.88 on.
 */
function withRoom(style: StyleProp<TextStyle>): StyleProp<TextStyle> {
  if (Platform.OS !== 'ios') return style;
  const { lineHeight, ...look } = StyleSheet.flatten(style);
  return lineHeight === undefined ? look : { ...look, lineHeight: lineHeight - 0.004 };
}

/** The bare text field that every input of the app is made of. */
export function TextInput({ style, selectionColor, ...props }: TextInputProps & { ref?: React.Ref<NativeTextInput> }) {
  return (
    <NativeTextInput
      allowFontScaling={false}
      keyboardAppearance="dark"
      placeholderTextColor={color.textSecondary}
      {...marking(selectionColor)}
      {...props}
      style={[styles.field, props.multiline && GROWING, style]}
    />
  );
}

/** An iPhone lays the colour thinly behind selected text. Android lays it there as it is: white letters on nearly white. */
const marking = (selectionColor: TextInputProps['selectionColor']): TextInputProps =>
  Platform.OS === 'android' && selectionColor
    ? { cursorColor: selectionColor, selectionHandleColor: selectionColor, selectionColor: color.selected }
    : { selectionColor };

// Phones make a field of several lines as high as its text; browsers do when told to.
const GROWING = Platform.OS === 'web' && ({ fieldSizing: 'content' } as TextStyle);

const styles = StyleSheet.create({
  // Android's setting for bold text widens letters as they are drawn, and React Native 0.86 measures them without it: texts lost
  // their ends. Whatever has a style of its own is measured and drawn in the same letters.
  text: { color: color.text, fontStyle: 'normal' },
  field: { color: color.text },
});
