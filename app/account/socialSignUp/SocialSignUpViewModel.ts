import { action, computed } from 'mobx';
import { tracker } from '../../core/analytics/tracker';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import { MemberService } from '../../member/MemberService';
import type { AccountHolder } from '../../member/signIn/AccountApi';
import { AUTH_METHOD } from '../../member/signIn/authMethods';
import type { ProviderProfile } from '../../member/signIn/SocialAuth';
import { checkRules, type RuleReport } from '../form/ruleList';
import { emptyFields, SignUpFormViewModel } from '../signUp/SignUpFormViewModel';

export interface SocialSignUpParams {
  profile: ProviderProfile;
  /** Answers the sign-in that waits for this page. Only the first answer counts. */
  resolve: (isSignedUp: boolean) => void;
}

declare module '../../core/navigation/RouteParams' {
  interface RouteParams {
    [APP_STACK.SocialSignUp]: SocialSignUpParams;
  }
}

/** The rest of a sign-up that began at a provider: it knows who somebody is, and mostly the address too. */
export class SocialSignUpViewModel extends SignUpFormViewModel {
  readonly socialID: string;
  readonly authMethodCode: ProviderProfile['authMethodCode'];
  readonly displayName: string;
  /** True when the provider gave the address, which then needs no confirmation. */
  readonly socialProfileEmail: boolean;
  private readonly accessToken: string;
  private readonly resolve: SocialSignUpParams['resolve'];
  /** Sign-in hands the answer on when it is entered, which comes after this page has gone. */
  private isAnswerUnderWay = false;

  constructor({ profile, resolve }: SocialSignUpParams) {
    super({ ...emptyFields, email: profile.email || null });
    this.socialID = profile.socialID;
    this.authMethodCode = profile.authMethodCode;
    this.accessToken = profile.accessToken;
    this.displayName = profile.displayName ?? '';
    this.socialProfileEmail = Boolean(profile.email);
    this.resolve = resolve;
  }

  protected get isEmailGiven(): boolean {
    return this.socialProfileEmail;
  }

  get showEmail(): boolean {
    return !this.socialProfileEmail;
  }

  get notAppleSignIn(): boolean {
    return this.authMethodCode !== AUTH_METHOD.APPLE;
  }

  get isTwitch(): boolean {
    return this.authMethodCode === AUTH_METHOD.TWITCH;
  }

  nameValidator = (text: string) => checkRules(this.usernameRules, text);
  emailValidator = (text: string) => checkRules(this.emailRules, text);

  /** Whoever turns to the username again has read what was wrong with it. */
  @action validate = (type: 'username' | 'email', value: string): RuleReport => {
    if (type === 'email') return this.emailValidator(value);
    if (this.submittedErrors.username) {
      this.submittedErrors.username = null;
      this.errors.username = false;
    }
    return this.nameValidator(value);
  };

  @action updateFocusBox = (key: string) => {
    this.focusbox = key;
    if (key === 'username') this.validate(key, this.fields.username ?? '');
  };

  @computed get nonEmpty(): boolean {
    const { username, email, country } = this.fields;
    return [username, email, country].every((value) => value !== null);
  }

  @computed get canSend(): boolean {
    return this.isReady && this.nonEmpty;
  }

  signup = () => this.send();

  protected async register() {
    await MemberService.signupWith3rdParty({
      ...this.newMember,
      authMethod: this.authMethodCode,
      socialToken: this.accessToken,
      socialID: this.socialID,
      isActivated: this.socialProfileEmail,
      subscriptionCategories: ['newsletter'],
    });
  }

  protected async complete() {
    await this.returnToSignIn(true);
    tracker.signup(this.authMethodCode);
  }

  leave = () => this.returnToSignIn(false);

  private async returnToSignIn(isSignedUp: boolean) {
    await NavigationManager.whenSettled(NAV.AppStack);
    this.isAnswerUnderWay = true;
    openPage(APP_STACK.SignIn, {
      socialSignUpCallback: () => this.resolve(isSignedUp),
      showNotifyVerifyEmail: false,
    });
  }

  protected async meetKnownAccount(holder: AccountHolder) {
    this.resolve(false);
    await super.meetKnownAccount(holder);
  }

  onClose() {
    super.onClose();
    if (!this.isAnswerUnderWay) this.resolve(false);
  }
}
