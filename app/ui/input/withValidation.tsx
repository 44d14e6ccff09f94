import * as React from 'react';
import type { RuleOutcome, ValidationResult } from './validation';
import type { TipsProps } from './withTips';

/** What `vRef` receives. */
export interface ValidatingField {
  /** Checks the current value again, for a field whose rules look at another field. */
  validate(): void;
}

export interface ValidationProps {
  validator?: (text: string) => ValidationResult;
  onValidate?: (pass: boolean) => void;
  onTooltip?: (report: readonly RuleOutcome[] | null) => void;
  vRef?: React.Ref<ValidatingField>;
}

interface ValidatedProps extends TipsProps {
  value?: string | null;
  onChange?: (text: string) => void;
}

/** Runs the form's validator on every change and feeds the tip line, the list of rules and the form. */
export function withValidation<P extends ValidatedProps>(Widget: React.ComponentType<P>) {
  return function Validation({ validator, onValidate, onTooltip, vRef, ...props }: P & ValidationProps) {
    const own = props as unknown as P;
    const [checked, setChecked] = React.useState<{ text: string; result: ValidationResult } | null>(null);
    const text = React.useRef('');
    if (own.value !== undefined) text.current = own.value ?? '';

    const validate = (value: string) => {
      if (!validator) return;
      const result = validator(value);
      setChecked({ text: value, result });
      onTooltip?.(result.tooltip ?? null);
      onValidate?.(!result.error);
    };
    React.useImperativeHandle(vRef, () => ({ validate: () => validate(text.current) }));

    // A form that empties the field itself starts afresh: the old verdict no longer concerns anything shown.
    const outdated = !!checked?.text && own.value !== undefined && !own.value;
    const result = outdated ? null : checked?.result;
    React.useEffect(() => {
      if (outdated) onTooltip?.(null);
    }, [outdated, onTooltip]);
    const verdict = validator ? { error: result?.error ?? false, tips: result?.message } : null;

    return (
      <Widget
        {...own}
        {...verdict}
        onChange={(value: string) => {
          text.current = value;
          own.onChange?.(value);
          validate(value);
        }}
      />
    );
  };
}
