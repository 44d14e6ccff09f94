import type { AccountApi } from '../../app/member/signIn/AccountApi';
import type { QueryLoginStatus } from '../../app/member/signIn/signInApi';
import type { Call } from '../core/Call';
import type { Answer, Endpoints } from '../core/endpoints';
import { type Member, memberAvatar, members } from '../core/members';
import { Refusal, UNUSABLE_REQUEST } from '../core/Refusal';
import { bearer, issueToken, revoke, signedIn } from '../core/tokens';
import type { World } from '../core/World';
import { postOffice } from './mails';
import { identityOf } from './providers';

const EMAIL = /^\w+(?:[.-]\w+)*@\w+(?:[.-]\w+)*\.\w{2,3}$/;
const USERNAME = /^[\w.-]{5,16}$/;
const PASSWORD = /^(?=.*[a-z])(?=.*[A-Z])(?=.*\d)[A-Za-z\d]{8,20}$/;

/** Signs a member in, as every way of signing in ends. */
export function signInReply(world: World, member: Member) {
  if (member.standing !== 'good') throw new Refusal('M2007', 'the account is suspended or being deleted');
  return {
    access_token: issueToken(world, 'access', member.username),
    is_activated: member.isActivated,
    email: member.email,
    user: { member_id: member.id, username: member.username },
    avatar: memberAvatar(member),
  };
}

const holder = ({ auth, username, email }: Member) => ({ auth, username, email });

function checkFree(call: Call, names: { username?: string; email?: string }) {
  const all = members(call.world);
  const namesake = names.username === undefined ? undefined : all.byName(names.username);
  if (namesake) throw new Refusal('P1001', 'username already in use', holder(namesake));
  const owner = names.email === undefined ? undefined : all.byEmail(names.email);
  if (owner) throw new Refusal('M1010', 'email is already in use', holder(owner));
}

/** The e-mail address that a form sent, if it is free and, unless a provider gave it, follows the rule for addresses. */
export function newEmail(call: Call, isTyped = true): string {
  const email = call.text('email');
  if (isTyped) check(email, EMAIL, 'email');
  checkFree(call, { email });
  return email;
}

export function newPassword(call: Call, field: string, repeated: string): string {
  const password = check(call.text(field), PASSWORD, field);
  if (call.text(repeated) !== password) throw new Refusal(UNUSABLE_REQUEST, `"${repeated}" differs from "${field}"`);
  return password;
}

function check(value: string, rule: RegExp, name: string): string {
  if (!rule.test(value)) throw new Refusal(UNUSABLE_REQUEST, `"${name}" breaks the rules for it`);
  return value;
}

/** What both sign-up forms send; the new member has nothing yet. */
function newMember(call: Call, isEmailTyped = true) {
  const username = check(call.text('username'), USERNAME, 'username');
  checkFree(call, { username });
  const email = newEmail(call, isEmailTyped);
  const country = call.text('country_code');
  const birthday = call.optionalText('birthday') ?? '';
  if (!call.flag('policy_confirm')) throw new Refusal(UNUSABLE_REQUEST, 'the policy has to be accepted');
  for (const name of ['privacy_policy_id', 'member_terms_policy_id', 'src_device']) call.text(name);
  if (call.flag('is_subscription')) call.list('subscription_categories');
  const nothing = { avatar: null, border: null, cover: null, level: 1, isOnline: true, gender: '' } as const;
  return { username, email, country, birthday, ...nothing };
}

function memberByAddress(call: Call): Member {
  const member = members(call.world).byEmail(call.text('email'));
  if (!member) throw new Refusal('M1003', 'no account has this address');
  return member;
}

export const signInEndpoints: Endpoints = {
  'POST /api/v2/account/username-validation': (call) => checkFree(call, { username: call.text('username') }),
  'POST /api/v2/account/email-validation': (call) => checkFree(call, { email: call.text('email') }),

  'POST /api/v2/account/login': (call): Answer<typeof AccountApi.Login> => {
    const member = members(call.world).byName(call.text('username'));
    const password = call.text('password');
    call.text('src_device');
    call.text('version');
    if (!member) throw new Refusal('M2005', 'account not yet registered');
    if (member.auth !== 'self') throw new Refusal('M2008', `this account signs in through ${member.auth}`);
    if (member.password !== password) throw new Refusal('M2009', 'password error');
    return signInReply(call.world, member);
  },

  'POST /api/v2/account/third-party-login': (call): Answer<typeof AccountApi.LoginWith3rdParty> => {
    const { auth, socialId } = identityOf(call);
    call.text('src_device');
    call.text('version');
    const member = members(call.world).list.find((each) => each.auth === auth && each.socialId === socialId);
    if (!member) throw new Refusal('M2005', 'account not yet registered');
    return signInReply(call.world, member);
  },

  'POST /api/v2/account/register': (call) => {
    const password = newPassword(call, 'password', 'password_confirm');
    const member = members(call.world).add({ ...newMember(call), password, isActivated: false });
    postOffice(call.world).send('confirm', member);
  },

  'POST /api/v2/account/third-party-register': (call) => {
    const identity = identityOf(call);
    const isActivated = call.flag('is_activated');
    const member = members(call.world).add({
      ...newMember(call, !isActivated),
      ...identity,
      password: null,
      isActivated,
    });
    if (!isActivated) postOffice(call.world).send('confirm', member);
  },

  'POST /api/v2/member/login-status': (call): Answer<typeof QueryLoginStatus> => ({
    is_activated: signedIn(call).isActivated,
  }),
  'POST /api/v2/account/send-validation-email': (call) => postOffice(call.world).send('confirm', signedIn(call)),
  'POST /api/v2/account/send-reset-password-email': (call) =>
    postOffice(call.world).send('reset', memberByAddress(call)),

  'POST /api/v2/account/reset-password-token-validation': (call) => {
    mailedAddress(call, call.text('token'));
  },

  'POST /api/v2/account/reset-password': (call) => {
    const token = call.text('token');
    const member = memberByAddress(call);
    if (mailedAddress(call, token) !== member.email) throw new Refusal('M2013', 'the link was sent to another address');
    member.password = newPassword(call, 'password', 'password_confirm');
    postOffice(call.world).use(token);
  },

  'POST /api/member/logout': (call) => {
    signedIn(call);
    call.text('src_device');
    call.text('device_id');
    revoke(call.world, bearer(call));
  },
};

function mailedAddress(call: Call, token: string): string {
  const address = postOffice(call.world).addressOf('reset', token);
  if (!address) throw new Refusal('M2012', 'the link is unknown or was used already');
  return address;
}
