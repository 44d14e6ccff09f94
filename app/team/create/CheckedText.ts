import { action, observable, runInAction } from 'mobx';
import { I18n } from '../../core/texts/I18n';
import { ValidatorFactory, type ValidatorType } from '../../core/validators/ValidatorFactory';

interface Check {
  type: ValidatorType;
  /** Asks the server whether nobody else has it. */
  isFree: (text: string) => Promise<boolean>;
  /** Key of what is said when somebody does. */
  takenText: string;
}

/**
 * What is wrong with a name: its rules are checked while it is typed, and the server is asked when that is done. Nobody has
 * to wait for the answer: whoever leaves the field does so by touching something else, and that touch must not be lost.
 */
export class CheckedText {
  @observable accessor error: string | null = null;
  private isNew = false;
  private lastCheck = 0;

  constructor(private readonly check: Check) {}

  @action onChange(text: string) {
    this.lastCheck += 1; // What the server says of an earlier text no longer counts.
    this.isNew = true;
    this.error = this.brokenRule(text);
  }

  async validate(text: string) {
    if (!this.isNew || this.error) return;
    this.isNew = false;
    const thisCheck = this.lastCheck;
    const isFree = await this.check.isFree(text);
    if (isFree || thisCheck !== this.lastCheck) return;
    runInAction(() => {
      this.error = I18n.t(this.check.takenText);
    });
  }

  private brokenRule(text: string): string | null {
    const rules = ValidatorFactory.get(this.check.type).validate(text);
    return rules.find(({ pass }) => !pass)?.rule.errorMessage ?? null;
  }
}
