import { observer } from 'mobx-react';
import type { CheckedField } from '../../core/validators/CheckedField';
import { InputField } from '../input/InputField';
import { color } from '../theme';

type CheckedInputProps = { field: CheckedField; placeholder: string; label?: string };

/** Takes a name that nobody else may have, and says what is wrong with it. */
export const CheckedInput = observer(function CheckedInput({
  field,
  placeholder,
  label = placeholder,
}: CheckedInputProps) {
  const isWrong = field.error !== '';
  return (
    <InputField
      textLeft
      value={field.value}
      placeholder={placeholder}
      accessibilityLabel={label}
      autoCapitalize="none"
      autoCorrect={false}
      onChange={field.onChange}
      onBlur={field.validate}
      error={isWrong}
      tips={field.error}
      style={isWrong && { borderColor: color.error }}
    />
  );
});
