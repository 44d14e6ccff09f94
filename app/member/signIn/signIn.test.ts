import { autorun } from 'mobx';
import { useLocalServices } from '../../../local/testing';
import { provideStartUpServices } from '../../core/app/startUpServices';
import { Drafts } from '../../core/drafts/Drafts';
import { ServerError } from '../../core/requests/errors';
import { GlobalStore } from '../../core/stores/GlobalStore';
import { LoginState, UserStore } from '../../core/stores/UserStore';
import { MemberService } from '../MemberService';

const local = useLocalServices();
const PASSWORD = 'Vantora123';

const newcomer = {
  username: 'brand_new',
  email: 'brand.new@example.com',
  birthday: '20010203',
  countryCode: 'CA',
  policyConfirm: true,
  privacyPolicyID: '1',
  memberTermsPolicyID: '3',
  isSubscription: false,
};

describe('signing in', () => {
  it('keeps both tokens and the profile, all at once', async () => {
    const seen: unknown[] = [];
    const stop = autorun(() => {
      seen.push([!!UserStore.accessToken, !!UserStore.refreshToken, UserStore.state, MemberService.myProfile.username]);
    });
    const result = await MemberService.login('kestrel', PASSWORD);
    stop();
    expect(result).toEqual({ accessToken: UserStore.accessToken, isActivated: true });
    expect(seen).toEqual([
      [false, false, LoginState.None, undefined],
      [true, true, LoginState.LoggedIn, 'kestrel'],
    ]);
    expect(local.calls('/api/v2/account/login')[0]?.body).toEqual({
      username: 'kestrel',
      password: PASSWORD,
      src_device: 'ios',
      version: expect.any(String),
    });
  });

  it('works without a refresh token', async () => {
    local.fault({ answer: 'error', path: '/api/token001' });
    await MemberService.login('kestrel', PASSWORD);
    expect([UserStore.state, UserStore.refreshToken]).toEqual([LoginState.LoggedIn, null]);
  });

  it('waits for an address that is not confirmed yet', async () => {
    expect(await MemberService.login('unconfirmed', PASSWORD)).toMatchObject({ isActivated: false });
    expect([UserStore.state, await MemberService.queryLoginStatus()]).toEqual([LoginState.Inactivated, false]);
    expect(await MemberService.sendConfirmaEmail()).toBe(true);
  });

  it.each([
    ['kestrel', 'wrong', 'M2009'],
    ['nobody_here', PASSWORD, 'M2005'],
    ['leaving_lea', PASSWORD, 'M2007'],
  ])('of %s with "%s" fails with %s and keeps nothing', async (username, password, errorCode) => {
    await expect(MemberService.login(username, password)).rejects.toMatchObject({ errorCode });
    expect([UserStore.state, UserStore.accessToken]).toEqual([LoginState.None, null]);
  });

  it('does not take an empty answer for a sign-in', async () => {
    local.fault({ answer: 'empty' });
    await expect(MemberService.login('kestrel', PASSWORD)).rejects.toThrow('empty login data');
  });
});

describe('signing up', () => {
  it('sends what the form holds, and the newsletter only when it is wanted', async () => {
    const form = { ...newcomer, password: PASSWORD, passwordConfirm: PASSWORD };
    await MemberService.signup(form);
    await MemberService.signup({ ...form, username: 'second', email: 'second@example.com', isSubscription: true });
    const [first, second] = local.calls('/api/v2/account/register').map(({ body }) => body as object);
    expect(Object.keys(first ?? {})).toEqual([
      ...['username', 'email', 'birthday', 'password', 'password_confirm', 'country_code', 'policy_confirm'],
      ...['privacy_policy_id', 'member_terms_policy_id', 'is_subscription', 'src_device'],
    ]);
    expect(second).toMatchObject({ subscription_categories: ['newsletter'] });
    expect(await MemberService.login('brand_new', PASSWORD)).toMatchObject({ isActivated: false });

    local.fault({ answer: 'empty' });
    await expect(MemberService.signup({ ...form, username: 'third' })).rejects.toThrow('unreadable reply');
  });

  it.each([
    [{ username: 'kestrel' }, 'P1001'],
    [{ email: 'kestrel@example.com' }, 'M1010'],
  ])('with %j, which somebody has, is a failure', async (taken, errorCode) => {
    const form = { ...newcomer, ...taken, password: PASSWORD, passwordConfirm: PASSWORD };
    await expect(MemberService.signup(form)).rejects.toEqual(expect.objectContaining({ errorCode }));
  });

  it('opens an account for an identity that a provider has proved', async () => {
    const proof = ['80001', 'google-token-80001', 'Google'] as const;
    await expect(MemberService.loginWith3rdParty(...proof)).rejects.toBeInstanceOf(ServerError);
    await MemberService.signupWith3rdParty({
      ...newcomer,
      authMethod: 'Google',
      socialID: proof[0],
      socialToken: proof[1],
      subscriptionCategories: ['newsletter'],
      isActivated: true,
    });
    expect(await MemberService.loginWith3rdParty(...proof)).toMatchObject({ isActivated: true });
  });

  it('tells names and addresses that are free from those that are not', async () => {
    const holder = { auth: 'Twitch', username: 'twitchy_tom', email: 'twitchy_tom@example.com' };
    expect(await MemberService.verifyUsername('still_free')).toEqual({ results: true, body: null });
    expect(await MemberService.verifyUsername('twitchy_tom')).toEqual({ results: false, body: holder });
    expect(await MemberService.verifyEmail(holder.email)).toEqual({ results: false, body: holder });
    local.fault({ answer: 'cut' });
    expect(await MemberService.verifyUsername('still_free')).toMatchObject({ results: false, isUnanswered: true });
  });
});

it('refuses to change what is no attribute of an account, and asks nobody', async () => {
  local.signIn();
  await expect(MemberService.updateAccountInfo('nickname', 'x')).rejects.toThrow('invalid attribute');
  await expect(MemberService.updateAccountInfo('gender', null)).rejects.toThrow('empty');
  expect(local.calls()).toEqual([]);
  await MemberService.updateAccountInfo('orvane_language_code', 'de_DE');
  expect(await MemberService.queryAccountSettings()).toMatchObject({ orvaneLanguageCode: 'de_DE' });
});

describe('signing out', () => {
  const steps: string[] = [];
  const step = (name: string) => async () => {
    steps.push(UserStore.accessToken ? name : `${name} too late`);
    throw new Error('not available');
  };

  beforeEach(() => {
    steps.length = 0;
    provideStartUpServices({ stopPush: step('push'), unregisterChat: step('chat') } as never);
  });

  it.each([
    ['as usual', () => {}],
    ['without a network', () => local.fault({ answer: 'cut' })],
    ['when the token has expired', () => local.expireTokens()],
  ])('leaves nothing of the member, %s', async (_, prepare) => {
    local.signIn();
    GlobalStore.updateFcmToken('push-token');
    GlobalStore.updateChatConfig({ uid: '101', token: 'secret' });
    GlobalStore.memberBlockList = new Map([['7', {}]]);
    GlobalStore.checkAndUpdateMessageTracker('gustav');
    prepare();

    await Promise.all([MemberService.logout(), MemberService.logout()]);

    expect(steps).toEqual(['push', 'chat']);
    expect(local.calls('/api/member/logout').map(({ body }) => body)).toEqual([
      { src_device: 'ios', device_id: expect.any(String), fcm_token: 'push-token' },
    ]);
    expect([UserStore.state, UserStore.accessToken, UserStore.refreshToken, UserStore.profile]).toEqual([
      LoginState.None,
      null,
      null,
      null,
    ]);
    const { fcmToken, chatConfig, memberBlockList, messageTracker } = GlobalStore;
    expect([fcmToken, chatConfig, memberBlockList.size, messageTracker]).toEqual([null, {}, 0, {}]);
  });

  it.each([
    ['forgets', 'asked for it', () => {}, 1],
    ['keeps', 'was signed out by the server', () => UserStore.updateAccessToken(null), 0],
  ])('%s what a member was writing who %s', async (_, __, prepare, times) => {
    const clear = jest.spyOn(Drafts, 'clear');
    local.signIn();
    prepare();
    await MemberService.logout();
    expect(clear).toHaveBeenCalledTimes(times);
    clear.mockRestore();
  });

  it('leaves alone who has signed in during a long farewell', async () => {
    local.signIn();
    local.fault({ answer: 'late', ms: 60, path: '/api/member/logout' });
    const leaving = MemberService.logout();
    await new Promise((resolve) => setTimeout(resolve, 30));
    local.signIn('gustav');
    await leaving;
    expect(MemberService.myProfile.username).toBe('gustav');
  });

  it('happens even when the device keeps its storage closed', async () => {
    local.signIn();
    jest.spyOn(UserStore, 'reset').mockRejectedValueOnce(new Error('locked'));
    GlobalStore.updateFcmToken('push-token');
    await MemberService.logout();
    expect([UserStore.accessToken, UserStore.profile, GlobalStore.fcmToken]).toEqual([null, null, null]);
  });
});

it('lets a forgotten password be replaced through the mailed link', async () => {
  await expect(MemberService.sendPWModificationMail('nobody@example.com')).rejects.toMatchObject({
    errorCode: 'M1003',
  });
  await MemberService.sendPWModificationMail('kestrel@example.com');
  const token = local.mails()[0]?.link.split('token=')[1] ?? '';
  await expect(MemberService.validateResetPasswordToken('made-up')).rejects.toBeInstanceOf(ServerError);
  await MemberService.validateResetPasswordToken(token);
  await MemberService.resetPassword('kestrel@example.com', token, 'Another456', 'Another456');
  expect(await MemberService.login('kestrel', 'Another456')).toMatchObject({ isActivated: true });
});
