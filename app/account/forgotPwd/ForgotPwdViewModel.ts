import { action, computed, observable, runInAction } from 'mobx';
import { AppManager } from '../../core/app/AppManager';
import { ServerError } from '../../core/requests/errors';
import { ValidatorFactory, ValidatorType } from '../../core/validators/ValidatorFactory';
import { MemberService } from '../../member/MemberService';
import { checkRules } from '../form/ruleList';

/** What is known to be wrong with the address. */
export const ERROR_REASON = {
  NONE: 0,
  /** No account has it. */
  IS_NOT_REGISTED: 1,
  INVALID_EMAIL: 2,
} as const;
type ErrorReason = (typeof ERROR_REASON)[keyof typeof ERROR_REASON];

export class ForgotPwdViewModel {
  @observable accessor email: string | null = null;
  @observable accessor errorReason: ErrorReason = ERROR_REASON.NONE;
  @observable accessor showEmailSendModal = false;
  private readonly emailValidator = ValidatorFactory.get(ValidatorType.Email);

  @computed get hasEmail(): boolean {
    return Boolean(this.email) && this.errorReason === ERROR_REASON.NONE;
  }

  @action onEmailChanged = (text: string) => {
    this.email = text;
    this.errorReason = checkRules(this.emailValidator, text).error ? ERROR_REASON.INVALID_EMAIL : ERROR_REASON.NONE;
  };

  sendEmail = () =>
    AppManager.whileBusy(async () => {
      try {
        await MemberService.sendPWModificationMail(this.email ?? '');
        this.settle(ERROR_REASON.NONE);
      } catch (error) {
        if (!(error instanceof ServerError && error.errorCode === 'M1003')) throw error;
        this.settle(ERROR_REASON.IS_NOT_REGISTED);
      }
    });

  private settle(reason: ErrorReason) {
    runInAction(() => {
      this.errorReason = reason;
      this.showEmailSendModal = reason === ERROR_REASON.NONE;
    });
  }
}
