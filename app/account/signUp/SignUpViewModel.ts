import { computed } from 'mobx';
import { tracker } from '../../core/analytics/tracker';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK } from '../../core/navigation/routeKeys';
import { ValidatorFactory, ValidatorType } from '../../core/validators/ValidatorFactory';
import { MemberService } from '../../member/MemberService';
import { AUTH_METHOD } from '../../member/signIn/authMethods';
import { breaksRules, checkRules } from '../form/ruleList';
import { emptyFields, type SignUpFields, SignUpFormViewModel } from './SignUpFormViewModel';

interface PasswordFields extends SignUpFields {
  pwd: string | null;
  /** The password, typed again. */
  repwd: string | null;
}

/** A new account with a username and a password. */
export class SignUpViewModel extends SignUpFormViewModel<PasswordFields> {
  private readonly passwordRules = ValidatorFactory.get(ValidatorType.Password);
  private readonly repetitionRules = ValidatorFactory.get(ValidatorType.PasswordConfirm);

  constructor() {
    super({ ...emptyFields, pwd: null, repwd: null });
  }

  signUpNameValidator = (text: string) => checkRules(this.usernameRules, text);
  signupEmailValidator = (text: string) => checkRules(this.emailRules, text);
  signupPwdValidator = (text: string) => checkRules(this.passwordRules, text);
  signupRepwdValidator = (text: string) => checkRules(this.repetitionRules, text, this.fields.pwd);

  @computed get isPwdError(): boolean {
    return breaksRules(this.passwordRules, this.fields.pwd);
  }

  @computed get isRepwdError(): boolean {
    return breaksRules(this.repetitionRules, this.fields.repwd, this.fields.pwd);
  }

  @computed get nonEmpty(): boolean {
    const { username, email, pwd, repwd, country } = this.fields;
    return [username, email, pwd, repwd, country].every((value) => value !== null);
  }

  @computed get canSend(): boolean {
    const { pwd, repwd } = this.fields;
    return this.isReady && this.nonEmpty && pwd === repwd && !this.signupPwdValidator(pwd ?? '').error;
  }

  singup = () => this.send();

  protected async register() {
    const { pwd, repwd } = this.fields;
    await MemberService.signup({ ...this.newMember, password: pwd ?? '', passwordConfirm: repwd ?? '' });
  }

  protected complete() {
    tracker.signup(AUTH_METHOD.EMAIL);
    openPage(APP_STACK.SignIn, {
      showNotifyVerifyEmail: true,
      socialSignUpCallback: null,
    });
  }
}
