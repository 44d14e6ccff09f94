/** `other` is what the text is compared with, such as the password that is typed again. */
export type CheckFn = (text: string | null | undefined, other: string | null) => boolean;

export class ValidationRule {
  constructor(
    readonly checkFn: CheckFn,
    /** What the member reads when the rule fails. */
    readonly errorMessage: string,
  ) {}

  check(text: string | null | undefined, other: string | null = null): boolean {
    return this.checkFn(text, other);
  }
}

export interface RuleResult {
  rule: ValidationRule;
  pass: boolean;
}

/** Tells for each of its rules whether a text keeps it. */
export class Validator {
  readonly rules: ValidationRule[] = [];

  addRule(rule: ValidationRule) {
    if (!(rule instanceof ValidationRule)) throw new TypeError('invalid rule type');
    this.rules.push(rule);
  }

  validate(text: string | null | undefined, other: string | null = null): RuleResult[] {
    return this.rules.map((rule) => ({ rule, pass: rule.check(text, other) }));
  }
}
