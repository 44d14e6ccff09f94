/** What a rule says about a text. `pass` is absent while the rule hasn't been decided. */
export interface RuleOutcome {
  rule: { errorMessage: string };
  pass?: boolean;
}

/** What a form's validator answers for a text. */
export interface ValidationResult {
  error: boolean;
  /** Text of the first failing rule. */
  message?: string;
  /** Every rule with its outcome; the field lists them while it has focus. */
  tooltip?: readonly RuleOutcome[];
}

/** Turns the report of a rule-list validator into the result an input field shows. */
export function toValidationResult(report: readonly RuleOutcome[]): ValidationResult {
  const failed = report.find(({ pass }) => pass === false);
  return failed ? { error: true, message: failed.rule.errorMessage, tooltip: report } : { error: false };
}
