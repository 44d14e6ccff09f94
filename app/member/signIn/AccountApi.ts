import { ApiRequest } from '../../core/requests/ApiRequest';
import type { SignInReplyJSON } from '../../core/stores/UserProfile';
import { osName, versionName } from '../../platform/device';

/** Who holds a username or an e-mail address. */
export interface AccountHolder {
  /** "self" for an account with a password, else the provider: one of `AUTH_METHOD`. */
  auth: string;
  username: string;
  email: string;
}

/** What both sign-up forms ask for. */
export interface NewMember {
  username: string;
  email: string;
  /** YYYYMMDD, or null when the member keeps it back. */
  birthday: string | null;
  countryCode: string;
  policyConfirm: boolean;
  privacyPolicyID: string;
  memberTermsPolicyID: string;
  isSubscription: boolean;
}

export interface SignupForm extends NewMember {
  password: string;
  passwordConfirm: string;
}

export interface ProviderSignupForm extends NewMember {
  /** The provider, one of `AUTH_METHOD`. */
  authMethod: string;
  socialID: string;
  socialToken: string;
  subscriptionCategories: readonly string[];
  /** True only for an address that the provider gave: one that was typed still has to be confirmed. */
  isActivated: boolean;
}

export type LoginReply = SignInReplyJSON & { access_token?: string; user?: unknown };

const NEWSLETTER = ['newsletter'];

/** Comes back only when somebody holds the name or address. */
type ExistenceReply = { status: string; body: AccountHolder | null } | null;

class VerifyEmail extends ApiRequest<ExistenceReply> {
  override readonly isWrite = false;
  override readonly isExistenceCheck = true;

  constructor(email: string) {
    super('post', '/api/v2/account/email-validation');
    this.addData({ email });
  }
}

class ValidateUsername extends ApiRequest<ExistenceReply> {
  override readonly isWrite = false;
  override readonly isExistenceCheck = true;

  constructor(username: string) {
    super('post', '/api/v2/account/username-validation');
    this.addData({ username });
  }
}

class Signup extends ApiRequest {
  override readonly needsAnswer = true;

  constructor(form: SignupForm) {
    super('post', '/api/v2/account/register', false, true);
    this.addData({
      username: form.username,
      email: form.email,
      birthday: form.birthday,
      password: form.password,
      password_confirm: form.passwordConfirm,
      country_code: form.countryCode,
      policy_confirm: form.policyConfirm,
      privacy_policy_id: form.privacyPolicyID,
      member_terms_policy_id: form.memberTermsPolicyID,
      is_subscription: form.isSubscription,
      src_device: osName(),
    });
    if (form.isSubscription) this.addData({ subscription_categories: NEWSLETTER });
  }
}

class SignupWith3rdParty extends ApiRequest {
  override readonly needsAnswer = true;

  constructor(form: ProviderSignupForm) {
    super('post', '/api/v2/account/third-party-register', false, true);
    this.addData({
      username: form.username,
      email: form.email,
      birthday: form.birthday,
      country_code: form.countryCode,
      policy_confirm: form.policyConfirm,
      privacy_policy_id: form.privacyPolicyID,
      member_terms_policy_id: form.memberTermsPolicyID,
      auth_method_code: form.authMethod,
      social_id: form.socialID,
      social_token: form.socialToken,
      is_subscription: form.isSubscription,
      src_device: osName(),
      subscription_categories: form.isSubscription ? NEWSLETTER : form.subscriptionCategories,
      is_activated: form.isActivated,
    });
  }
}

class SendConfirmMail extends ApiRequest {
  constructor() {
    super('post', '/api/v2/account/send-validation-email', true, true);
  }
}

class Login extends ApiRequest<LoginReply | null> {
  constructor(username: string, password: string) {
    super('post', '/api/v2/account/login');
    this.addData({ username, password, src_device: osName(), version: versionName() });
  }
}

class LoginWith3rdParty extends ApiRequest<LoginReply | null> {
  constructor(socialID: string, socialToken: string, authMethodCode: string) {
    super('post', '/api/v2/account/third-party-login');
    this.addData({
      social_id: socialID,
      social_token: socialToken,
      auth_method_code: authMethodCode,
      src_device: osName(),
      version: versionName(),
    });
  }
}

class SendPwModificationMail extends ApiRequest {
  constructor(email: string) {
    super('post', '/api/v2/account/send-reset-password-email', false, true);
    this.addData({ email });
  }
}

class ValidateResetPasswordToken extends ApiRequest {
  override readonly isWrite = false;

  constructor(token: string) {
    super('post', '/api/v2/account/reset-password-token-validation');
    this.addData({ token });
  }
}

class ResetPassword extends ApiRequest {
  constructor(email: string, token: string, password: string, passwordConfirm: string) {
    super('post', '/api/v2/account/reset-password');
    this.addData({ token, password, password_confirm: passwordConfirm, email });
  }
}

/** Signing up, signing in, and what the mails about it lead to. */
export const AccountApi = {
  VerifyEmail,
  ValidateUsername,
  Signup,
  SignupWith3rdParty,
  SendConfirmMail,
  Login,
  LoginWith3rdParty,
  SendPwModificationMail,
  ValidateResetPasswordToken,
  ResetPassword,
};
