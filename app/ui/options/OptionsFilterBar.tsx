import { StyleSheet, type TextInputProps } from 'react-native';
import { InlineSearchBar } from '../input/InlineSearchBar';
import { space } from '../theme';

export interface OptionsFilterBarProps {
  /** Of the text input; `value` among them. */
  inputProps: Omit<TextInputProps, 'style' | 'value'> & { value?: string | null };
  onClear?: () => void;
}

/** The box that filters a list of options. */
export function OptionsFilterBar({ inputProps, onClear }: OptionsFilterBarProps) {
  return (
    <InlineSearchBar
      {...inputProps}
      value={inputProps.value ?? ''}
      onClear={onClear}
      searchIconSize={20}
      clearIconSize={18}
      style={styles.bar}
    />
  );
}

const styles = StyleSheet.create({ bar: { marginHorizontal: space.l } });
