import type * as React from 'react';
import { type StyleProp, StyleSheet, type TextInputProps, type TextStyle, View, type ViewStyle } from 'react-native';
import type { TextInputRef } from '../input/InputField';
import { Text, TextInput } from '../Text';
import { color, noFocusRing, space, TOUCH_SIZE, type } from '../theme';
import { Wrapper, type WrapperProps } from './Wrapper';

export interface BlockTextInputProps extends Omit<TextInputProps, 'style'> {
  style?: StyleProp<ViewStyle>;
  /** The box with the border. */
  wrapperStyle?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  disabled?: boolean;
  ref?: React.Ref<TextInputRef>;
}

/** A boxed text input for longer texts. */
export function BlockTextInput({
  style,
  wrapperStyle,
  inputStyle,
  disabled = false,
  multiline = true,
  ...props
}: BlockTextInputProps) {
  return (
    <View pointerEvents={disabled ? 'none' : 'auto'} style={style}>
      <View style={[styles.box, wrapperStyle]}>
        <TextInput
          accessibilityLabel={props.placeholder}
          accessibilityState={{ disabled }}
          autoCorrect={false}
          selectionColor={color.accent}
          {...props}
          multiline={multiline}
          editable={!disabled && props.editable !== false}
          style={[styles.input, inputStyle]}
        />
      </View>
    </View>
  );
}

export interface InputBlockProps extends WrapperProps {
  title?: string;
  blockProps?: BlockTextInputProps;
}

/** A form row to type in, with its own line under the text. */
export function InputBlock({ title, blockProps, ...props }: InputBlockProps) {
  return (
    <Wrapper {...props} underline={false}>
      <View style={styles.row}>
        {title != null && <Text style={styles.title}>{title}</Text>}
        <BlockTextInput
          accessibilityLabel={title ?? blockProps?.placeholder}
          placeholderTextColor="rgba(255, 255, 255, 0.3)"
          {...blockProps}
          style={[styles.rule, blockProps?.style]}
          wrapperStyle={[styles.bare, blockProps?.wrapperStyle]}
          inputStyle={[styles.rowInput, blockProps?.inputStyle]}
        />
      </View>
    </Wrapper>
  );
}

const styles = StyleSheet.create({
  box: { flexGrow: 1, borderWidth: 1, borderRadius: 5, borderColor: 'rgb(151, 151, 151)' },
  input: {
    flexGrow: 1,
    minHeight: TOUCH_SIZE,
    padding: space.s,
    fontSize: 14,
    lineHeight: 20,
    color: color.textSecondary,
    textAlignVertical: 'top',
    ...noFocusRing,
  },
  row: { paddingHorizontal: space.l, paddingTop: space.m },
  title: { ...type.body, color: color.textSecondary },
  rule: { borderBottomWidth: 1, borderBottomColor: 'rgba(105, 102, 120, 0.4)' },
  bare: { borderWidth: 0, paddingBottom: 5 },
  rowInput: { color: color.text, fontSize: 16, lineHeight: 22, paddingHorizontal: 0 },
});
