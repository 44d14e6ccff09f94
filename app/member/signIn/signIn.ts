import { tracker } from '../../core/analytics/tracker';
import { startUpServices } from '../../core/app/startUpServices';
import { Drafts } from '../../core/drafts/Drafts';
import { TokenApi } from '../../core/requests/TokenApi';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { UserProfile } from '../../core/stores/UserProfile';
import { LoginState, UserStore } from '../../core/stores/UserStore';
import { base } from '../base';
import { MemberApi } from '../MemberApi';
import {
  AccountApi,
  type AccountHolder,
  type LoginReply,
  type ProviderSignupForm,
  type SignupForm,
} from './AccountApi';
import { QueryLoginStatus } from './signInApi';

export interface LoginResult {
  accessToken: string;
  /** False while the e-mail address waits for its confirmation. */
  isActivated: boolean;
}

export interface ExistenceResult {
  /** True when the name or address is free. */
  results: boolean;
  /** Who has it; null when it is free or couldn't be checked. */
  body: AccountHolder | null;
  /** True when it couldn't be checked. */
  isUnanswered?: boolean;
}

/** What `updateAccountInfo` may change. */
const ATTRIBUTES = [
  'country_id',
  'country_code',
  'day_of_birth',
  'gender',
  'email',
  'prefer_locale_code',
  'orvane_language_code',
  'prefer_currency_code',
];

export async function login(username: string, password: string): Promise<LoginResult> {
  return _handleLoginResponse(await base.runRequest(new AccountApi.Login(username, password)));
}

/** Takes what the provider gave. M2005 says that this identity has no account yet. */
export async function loginWith3rdParty(
  socialID: string,
  socialToken: string,
  authMethodCode: string,
): Promise<LoginResult> {
  const request = new AccountApi.LoginWith3rdParty(socialID, socialToken, authMethodCode);
  return _handleLoginResponse(await base.runRequest(request));
}

async function _handleLoginResponse(reply: LoginReply | null): Promise<LoginResult> {
  if (!reply) throw new Error('empty login data');
  const { access_token: accessToken, is_activated: isActivated = false } = reply;
  if (!accessToken) throw new Error('empty access token');
  if (!reply.user) throw new Error('empty user');
  const userProfile = UserProfile.fromJSON(reply);
  // Without a refresh token the member is signed in all the same, until the access token expires.
  const renewal = await base.runRequest(new TokenApi.GetRefreshToken(accessToken)).catch(() => null);
  UserStore.updateLoginState({
    accessToken,
    refreshToken: renewal?.refresh?.token ?? null,
    loginStatus: isActivated ? LoginState.LoggedIn : LoginState.Inactivated,
    userProfile,
  });
  return { accessToken, isActivated };
}

/** Whether the e-mail address of the waiting account is confirmed by now. */
export async function queryLoginStatus(): Promise<boolean> {
  return (await base.runRequest(new QueryLoginStatus())).is_activated;
}

export async function signup(form: SignupForm): Promise<void> {
  await base.runRequest(new AccountApi.Signup(form));
}

export async function signupWith3rdParty(form: ProviderSignupForm): Promise<void> {
  await base.runRequest(new AccountApi.SignupWith3rdParty(form));
}

export const verifyEmail = (email: string) => _checkExistence(new AccountApi.VerifyEmail(email));
export const verifyUsername = (username: string) => _checkExistence(new AccountApi.ValidateUsername(username));

/** Never fails: what can't be checked isn't free. */
async function _checkExistence(
  request: InstanceType<typeof AccountApi.VerifyEmail | typeof AccountApi.ValidateUsername>,
): Promise<ExistenceResult> {
  try {
    const holder = await base.runRequest(request);
    return holder?.status ? { results: false, body: holder.body } : { results: true, body: null };
  } catch {
    return { results: false, body: null, isUnanswered: true };
  }
}

/** Mails the link that confirms the waiting account's address; false when that wasn't possible. */
export async function sendConfirmaEmail(): Promise<boolean> {
  try {
    await base.runRequest(new AccountApi.SendConfirmMail());
    return true;
  } catch {
    return false;
  }
}

/** Mails the link that leads to a new password. M1003 says that no account has this address. */
export async function sendPWModificationMail(email: string): Promise<void> {
  await base.runRequest(new AccountApi.SendPwModificationMail(email));
}

export async function validateResetPasswordToken(token: string): Promise<void> {
  await base.runRequest(new AccountApi.ValidateResetPasswordToken(token));
}

export async function resetPassword(
  email: string,
  token: string,
  password: string,
  passwordConfirm: string,
): Promise<void> {
  await base.runRequest(new AccountApi.ResetPassword(email, token, password, passwordConfirm));
}

export async function updateAccountInfo(name: string | null, value: unknown): Promise<void> {
  if (name == null || value == null) throw new Error('empty attribute name or value');
  if (!ATTRIBUTES.includes(name)) throw new Error(`invalid attribute name: ${name}`);
  await base.runRequest(new MemberApi.UpdateAccount(name, value));
}

/** Milliseconds that an outside client gets to take this device back. One that never answers keeps nobody signed in. */
const FAREWELL_TIME = 10_000;
let leaving: Promise<void> | null = null;

/** Never fails, whatever the network and the device do. A refused token may ask for it while the member does too. */
export function logout(): Promise<void> {
  leaving ??= _leave().finally(() => {
    leaving = null;
  });
  return leaving;
}

async function _leave(): Promise<void> {
  const { session } = UserStore;
  // Without a token it was the server who ended the sign-in, and the member comes back for what they were writing.
  const isWanted = UserStore.accessToken !== null;
  const services = startUpServices();
  // Both need the member's tokens, so they come before anything is cleared.
  await _attempt(services.stopPush());
  await _attempt(services.unregisterChat());
  tracker.signout(GlobalStore.loginMethod);
  await _attempt(base.runRequest(new MemberApi.Logout(GlobalStore.fcmToken)));

  // Whoever has signed in during a long farewell stays.
  if (UserStore.session !== session) return;
  await _attempt(UserStore.reset());
  UserStore.updateLoginState(); // The copy in memory goes even when the device's storage refuses.
  GlobalStore.clearWhileLogout();
  if (isWanted) Drafts.clear();
  await tracker.destory();
}

/** Waits until the work has ended, however it ended, or its time is up. */
function _attempt(work: Promise<unknown>): Promise<void> {
  return new Promise((resolve) => {
    const timer = setTimeout(resolve, FAREWELL_TIME);
    const end = () => {
      clearTimeout(timer);
      resolve();
    };
    work.then(end, end);
  });
}
