import { action, computed, observable, runInAction } from 'mobx';
import { AppManager } from '../../core/app/AppManager';
import { AppService } from '../../core/app/AppService';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import { HttpError, ServerError } from '../../core/requests/errors';
import { Once } from '../../core/requests/Once';
import { I18n } from '../../core/texts/I18n';
import { ValidatorFactory, ValidatorType } from '../../core/validators/ValidatorFactory';
import { MemberService } from '../../member/MemberService';
import type { AccountHolder, NewMember } from '../../member/signIn/AccountApi';
import type { Option } from '../../ui/options/Option';
import { breaksRules } from '../form/ruleList';

export interface SignUpFields {
  username: string | null;
  email: string | null;
  /** YYYYMMDD */
  birthday: string | null;
  country: Option | null;
  privacyPolicy: boolean;
  subscribe: boolean;
}

export const emptyFields: SignUpFields = {
  username: null,
  email: null,
  birthday: null,
  country: null,
  privacyPolicy: false,
  subscribe: false,
};

const CHECK_AGAIN_AFTER = 3000;

/** What a new member agrees to, as the server counts its documents. */
const POLICIES = { privacyPolicyID: '1', memberTermsPolicyID: '3' } as const;

/** What both sign-up forms ask for and how they check it. */
export abstract class SignUpFormViewModel<Fields extends SignUpFields = SignUpFields> {
  @observable accessor fields: Fields;
  @observable accessor errors = { username: false, privacyPolicy: false };
  /** What the server said about a field. */
  @observable accessor submittedErrors: { username: string | null; email: string | null } = {
    username: null,
    email: null,
  };
  /** The field that is being edited, or an empty text. */
  @observable accessor focusbox = '';
  /** What the last check by the server found; typing doesn't change it. */
  @observable accessor usernameVerified = false;
  @observable accessor emailVerified = false;

  protected readonly usernameRules = ValidatorFactory.get(ValidatorType.Username);
  protected readonly emailRules = ValidatorFactory.get(ValidatorType.Email);
  private readonly countryOptions = [...AppService.countryOptions];
  /** While the form is being sent, and once it is gone, a late answer to a check no longer counts. */
  private isSending = false;
  private isClosed = false;
  private readonly once = new Once();
  private nextNameCheck?: ReturnType<typeof setTimeout>;

  constructor(fields: Fields) {
    this.fields = fields;
  }

  /** Sends the form's fields to the server. */
  protected abstract register(): Promise<void>;
  /** Goes on after the account was made. */
  protected abstract complete(): Promise<void> | void;

  // ── Fields ──

  @action onFieldUpdated = <Key extends keyof Fields>(key: Key, value: Fields[Key]) => {
    this.fields[key] = value;
  };

  @action onErrorUpdated = (key: keyof typeof this.errors, flag: boolean) => {
    this.errors[key] = flag;
  };

  @action updateFocusBox = (key: string) => {
    this.focusbox = key;
  };

  isValidMsgShow = (key: string): boolean => this.focusbox === key;

  @computed get hasErr(): boolean {
    return this.errors.username || this.errors.privacyPolicy;
  }

  @computed get isNameError(): boolean {
    return breaksRules(this.usernameRules, this.fields.username);
  }

  /** True when a provider gave the address: it has no field then, and our rules don't count for it. */
  protected get isEmailGiven(): boolean {
    return false;
  }

  @computed get isEmailError(): boolean {
    return !this.isEmailGiven && breaksRules(this.emailRules, this.fields.email);
  }

  /** The parts of the send rule that both forms have. */
  protected get isReady(): boolean {
    // What the server has verified may have been changed since.
    const isWrong = this.hasErr || this.isNameError || this.isEmailError;
    return !isWrong && this.fields.privacyPolicy && this.emailVerified && this.usernameVerified;
  }

  @computed get showBirth(): string {
    const { birthday } = this.fields;
    if (birthday) return birthday.replace(/^(\d{4})(\d\d)(\d\d)$/, '$1-$2-$3');
    return `${I18n.t('me_account_setting_birthday')}${I18n.t('me_account_setting_optional')}`;
  }

  // ── Checks by the server ──

  onNameEndEditing = async () => {
    clearTimeout(this.nextNameCheck);
    const { username } = this.fields;
    if (!username || this.isNameError) {
      this.setVerified('usernameVerified', false);
      return;
    }
    const { results, isUnanswered } = await MemberService.verifyUsername(username);
    if (!this.countsFor('username', username)) return;
    runInAction(() => {
      this.usernameVerified = results;
      this.errors.username = !results;
      const error = isUnanswered ? 'oobe_no_network_found' : 'oobe_sign_up_username_error1';
      this.submittedErrors.username = results ? null : I18n.t(error);
    });
    // Checked again by itself: members wouldn't think of entering and leaving the field once more.
    if (isUnanswered) this.nextNameCheck = setTimeout(this.checkNameAgain, CHECK_AGAIN_AFTER);
  };

  private checkNameAgain = () => {
    if (!this.isValidMsgShow('username')) this.onNameEndEditing();
  };

  onEmailEndEditing = async () => {
    const { email } = this.fields;
    if (!email || this.isEmailError) {
      this.setVerified('emailVerified', false);
      return;
    }
    const { body } = await MemberService.verifyEmail(email);
    if (!this.countsFor('email', email)) return;
    if (body) return this.meetKnownAccount(body);
    runInAction(() => {
      this.emailVerified = true;
      this.submittedErrors.email = null;
    });
  };

  @action private setVerified(flag: 'usernameVerified' | 'emailVerified', value: boolean) {
    this[flag] = value;
  }

  /** An answer is about the text that was checked: by now the field may hold another one. */
  private countsFor(key: 'username' | 'email', checked: string): boolean {
    return !this.isClosed && !this.isSending && this.fields[key] === checked;
  }

  /** The address belongs to somebody: signing in is what is wanted. */
  protected async meetKnownAccount({ auth, username, email }: AccountHolder) {
    await NavigationManager.whenSettled(NAV.AppStack);
    if (!this.isClosed) NavigationManager.replace(NAV.AppStack, APP_STACK.SignInAgain, { auth, username, email });
  }

  // ── Other pages ──

  changeBirth = () => {
    const { birthday } = this.fields;
    openPage(APP_STACK.SetBirth, { birthday, update: this.updateBirthday });
  };

  @action updateBirthday = (birthday: string) => {
    this.fields.birthday = birthday;
  };

  toCountrySelect = () => {
    openPage(APP_STACK.OptionsSelect, {
      title: I18n.t('oobe_sign_up_country'),
      enableFilter: true,
      optionsTask: () => this.countryOptions,
      selected: this.fields.country,
      saveTask: action((country: Option | null) => {
        this.fields.country = country;
      }),
    });
  };

  onTermOfUseClicked = () => AppService.showTermOfUse();
  onPublicPrivacyClicked = () => AppService.showPublicPrivacy();

  // ── Sending ──

  /** The parts of the account that both forms send. */
  protected get newMember(): NewMember {
    const { username, email, birthday, country, privacyPolicy, subscribe } = this.fields;
    return {
      username: username ?? '',
      email: email ?? '',
      birthday,
      countryCode: String(country?.ID),
      policyConfirm: privacyPolicy,
      ...POLICIES,
      isSubscription: subscribe,
    };
  }

  protected async send() {
    AppManager.showBusyCursor();
    this.isSending = true;
    try {
      await this.once.run(() => this.register(), this.findAccount);
      await this.complete();
    } catch (error) {
      if (!(await this.meetAccountInTheWay(error))) this.showRefusal(error);
    } finally {
      this.isSending = false;
      AppManager.hideBusyCursor();
    }
  }

  /** What an earlier try has made, although its answer never came. */
  private readonly findAccount = async () => {
    const { username, email } = this.fields;
    const { body, isUnanswered } = await MemberService.verifyEmail(email ?? '');
    if (isUnanswered) throw new HttpError('whose address it is could not be asked');
    return body?.username === username ? body : undefined;
  };

  /**
   * The account that stands in the way may be the one that an earlier try made under another name. And an
   * address without a field can't be changed: whoever has it is offered the way in.
   */
  private async meetAccountInTheWay(error: unknown): Promise<boolean> {
    if (!(error instanceof ServerError)) return false;
    const hasNoField = error.errorCode === 'M1010' && this.isEmailGiven;
    if (this.once.triedAt === null && !hasNoField) return false;
    const { body } = await MemberService.verifyEmail(this.fields.email ?? '');
    if (body) await this.meetKnownAccount(body);
    return body !== null;
  }

  /** A name or an address that somebody took meanwhile is told at its field. */
  @action private showRefusal(error: unknown) {
    const code = error instanceof ServerError ? error.errorCode : null;
    if (code === 'P1001') {
      this.submittedErrors.username = (error as ServerError).toMessage();
      this.errors.username = true;
      this.usernameVerified = false;
    } else if (code === 'M1010' && !this.isEmailGiven) {
      this.submittedErrors.email = (error as ServerError).toMessage();
      this.emailVerified = false;
    } else {
      AppManager.showError(error);
    }
  }

  /** The page is gone. */
  onClose() {
    this.isClosed = true;
    clearTimeout(this.nextNameCheck);
  }
}
