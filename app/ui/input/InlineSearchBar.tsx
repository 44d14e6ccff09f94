import Clear from '@phosphor-icons/core/assets/fill/x-circle-fill.svg';
import Search from '@phosphor-icons/core/assets/regular/magnifying-glass.svg';
import * as React from 'react';
import { type StyleProp, StyleSheet, type TextInputProps, View, type ViewStyle } from 'react-native';
import { I18n } from '../../core/texts/I18n';
import { Touchable } from '../buttons/Touchable';
import { Picture } from '../Picture';
import { TextInput } from '../Text';
import { color, noFocusRing, space } from '../theme';
import type { TextInputRef } from './BaseField';

export interface InlineSearchBarProps extends Omit<TextInputProps, 'style'> {
  style?: StyleProp<ViewStyle>;
  /** The button emptied the field; `onChangeText` isn't called for that. */
  onClear?: () => void;
  searchIconSize?: number;
  clearIconSize?: number;
  /** The text input. */
  ref?: React.Ref<TextInputRef>;
}

/** Search field over a list: its text is its own, unless the caller gives a `value`. */
export function InlineSearchBar({
  style,
  onChangeText,
  onClear,
  searchIconSize = 18,
  clearIconSize = 20,
  ref,
  ...inputProps
}: InlineSearchBarProps) {
  const input = React.useRef<TextInputRef>(null);
  React.useImperativeHandle(ref, () => input.current as TextInputRef);
  const [typed, setTyped] = React.useState(!!inputProps.defaultValue);
  const hasText = inputProps.value === undefined ? typed : inputProps.value !== '';

  return (
    <View style={[styles.bar, style]}>
      <Picture source={Search} width={searchIconSize} tint={color.textSecondary} />
      <TextInput
        accessibilityLabel={inputProps.placeholder ?? I18n.t('search_bar_placeholder')}
        placeholder={I18n.t('search_bar_placeholder')}
        placeholderTextColor={color.placeholder}
        selectionColor={color.accent}
        enterKeyHint="search"
        autoCapitalize="none"
        autoCorrect={false}
        {...inputProps}
        ref={input}
        onChangeText={(text) => {
          setTyped(text !== '');
          onChangeText?.(text);
        }}
        style={styles.input}
      />
      {hasText && (
        <Touchable
          accessibilityLabel={I18n.t('a11y_clear')}
          drawnHeight={36}
          onPress={() => {
            setTyped(false);
            input.current?.clear();
            onClear?.();
          }}
          style={styles.clear}
        >
          <Picture source={Clear} width={clearIconSize} tint={color.textSecondary} />
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 11,
    borderRadius: 5,
    backgroundColor: color.raised,
  },
  input: {
    flex: 1,
    alignSelf: 'stretch',
    paddingVertical: 0,
    paddingLeft: space.s,
    paddingRight: 38,
    fontSize: 16,
    ...noFocusRing,
  },
  clear: { position: 'absolute', right: 0, height: 36, width: 44, alignItems: 'center', justifyContent: 'center' },
});
