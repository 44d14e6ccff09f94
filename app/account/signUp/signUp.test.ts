import { useLocalServices } from '../../../local/testing';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import { AUTH_METHOD } from '../../member/signIn/authMethods';
import { SocialSignUpViewModel } from '../socialSignUp/SocialSignUpViewModel';
import type { SignUpFormViewModel } from './SignUpFormViewModel';
import { SignUpViewModel } from './SignUpViewModel';

const local = useLocalServices();
const dispatch = jest.fn();
const moves = () => dispatch.mock.calls.map(([{ type, payload }]) => `${type} ${payload.name}`);
/** What sign-in does when it is entered after this page has gone. */
const enterSignIn = () => dispatch.mock.lastCall?.[0].payload.params.socialSignUpCallback();

beforeEach(() => {
  dispatch.mockClear();
  NavigationManager.register(NAV.AppStack, { getState: () => ({ routes: [], index: 0 }), dispatch });
});

// biome-ignore lint/suspicious/noExplicitAny: both forms have these fields
function fill(viewModel: SignUpFormViewModel<any>) {
  viewModel.onFieldUpdated('username', 'brand_new');
  viewModel.onFieldUpdated('country', { ID: 'CA', name: 'Canada' });
  viewModel.onFieldUpdated('privacyPolicy', true);
}

describe('with a password', () => {
  let form: SignUpViewModel;
  beforeEach(() => {
    form = new SignUpViewModel();
    fill(form);
    form.onFieldUpdated('email', 'brand.new@example.com');
    form.onFieldUpdated('pwd', 'Abcdefg1');
    form.onFieldUpdated('repwd', 'Abcdefg1');
  });
  const check = () => Promise.all([form.onNameEndEditing(), form.onEmailEndEditing()]);

  it.each<[string, () => void, boolean]>([
    ['complete', () => {}, true],
    ['without the agreement', () => form.onFieldUpdated('privacyPolicy', false), false],
    ['without a country', () => form.onFieldUpdated('country', null), false],
    ['with a taken name', () => form.onFieldUpdated('username', 'kestrel'), false],
    ['with two passwords', () => form.onFieldUpdated('repwd', 'Abcdefg2'), false],
    [
      'with a weak password',
      () => {
        form.onFieldUpdated('pwd', 'abcdefgh');
        form.onFieldUpdated('repwd', 'abcdefgh');
      },
      false,
    ],
  ])('%s it can be sent: %s', async (_, change, expected) => {
    change();
    await check();
    expect(form.canSend).toBe(expected);
  });

  it('can’t be sent once a verified address was changed to none', async () => {
    await check();
    form.onFieldUpdated('email', 'brand.new@exam');
    expect(form.canSend).toBe(false);
  });

  it('leads to sign-in for a known address, unless the field holds another one by then', async () => {
    form.onFieldUpdated('email', 'kestrel@example.com');
    const late = form.onEmailEndEditing();
    form.onFieldUpdated('email', 'kestrel@example.com.au');
    await late;
    expect([moves(), form.emailVerified]).toEqual([[], false]);
    form.onFieldUpdated('email', 'kestrel@example.com');
    await form.onEmailEndEditing();
    expect(moves()).toEqual([`REPLACE ${APP_STACK.SignInAgain}`]);
  });

  it('calls no name taken that could not be checked, and checks it again by itself', async () => {
    jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask', 'performance'] });
    local.fault({ answer: 'error', path: '/api/v2/account/username-validation' });
    await check();
    expect([form.submittedErrors.username, form.canSend]).toEqual([expect.stringMatching(/^Network/), false]);
    jest.advanceTimersByTime(3000);
    while (!form.usernameVerified) await new Promise(setImmediate);
    expect([form.submittedErrors.username, form.canSend]).toEqual([null, true]);
    jest.useRealTimers();
  });

  it.each<[string, string, 'username' | 'email', RegExp]>([
    ['a name', 'kestrel', 'username', /username already in use/],
    ['an address', 'kestrel@example.com', 'email', /email is already in use/],
  ])('tells at its field that %s was taken meanwhile', async (_, value, key, message) => {
    await check();
    form.onFieldUpdated(key, value);
    await form.singup();
    expect(form.submittedErrors[key]).toMatch(message);
    expect([form.canSend, form.fields.pwd, moves()]).toEqual([false, 'Abcdefg1', []]);
  });

  it.each([
    ['asks for it at once', 'brand_new', false, `NAVIGATE ${APP_STACK.SignIn}`],
    ['asks for it later', 'brand_new', true, `NAVIGATE ${APP_STACK.SignIn}`],
    ['has another name by then', 'other_name', true, `REPLACE ${APP_STACK.SignInAgain}`],
  ])(
    'leads to sign-in when the account was made, but the answer got lost, and one %s',
    async (_, name, isLater, expected) => {
      await check();
      local.fault({ answer: 'lost', path: '/api/v2/account/register' });
      if (isLater) local.fault({ answer: 'cut', path: '/api/v2/account/email-validation' });
      await form.singup();
      expect(moves()).toHaveLength(isLater ? 0 : 1);
      form.onFieldUpdated('username', name);
      if (isLater) await form.singup();
      while (moves().length === 0) await new Promise(setImmediate);
      expect(moves()).toEqual([expected]);
      expect(local.calls('/api/v2/account/register')).toHaveLength(name === 'brand_new' ? 1 : 2);
    },
  );
});

describe('after a provider', () => {
  const answers: boolean[] = [];
  const open = (email?: string) => {
    answers.length = 0;
    const form = new SocialSignUpViewModel({
      profile: { socialID: '80001', accessToken: 'twitch-token-80001', authMethodCode: AUTH_METHOD.TWITCH, email },
      resolve: (isSignedUp) => answers.push(isSignedUp),
    });
    fill(form);
    return form;
  };

  it.each([
    ['given by the provider', 'nova.newbie@example.com', true],
    ['typed', undefined, false],
  ])('an address that was %s counts as confirmed: %s %s', async (_, email, isActivated) => {
    const form = open(email);
    if (!email) form.onFieldUpdated('email', 'typed@example.com');
    await form.signup();
    expect(local.calls('/api/v2/account/third-party-register')[0]?.body).toMatchObject({ is_activated: isActivated });
    form.onClose();
    enterSignIn();
    expect(answers).toEqual([true]);
  });

  it('takes an address that no field here would take', async () => {
    const form = open('emil+games@esports.team');
    await Promise.all([form.onNameEndEditing(), form.onEmailEndEditing()]);
    expect(form.canSend).toBe(true);
    await form.signup();
    expect(moves()).toEqual([`NAVIGATE ${APP_STACK.SignIn}`]);
  });

  it('leads to sign-in when its address turns out to be taken only now', async () => {
    const form = open('kestrel@example.com');
    local.fault({ answer: 'error', path: '/api/v2/account/email-validation' });
    await Promise.all([form.onNameEndEditing(), form.onEmailEndEditing()]);
    expect(form.canSend).toBe(true);
    await form.signup();
    expect([answers, moves()]).toEqual([[false], [`REPLACE ${APP_STACK.SignInAgain}`]]);
  });

  it('answers the waiting sign-in whichever way it is left', async () => {
    const left = open();
    await left.leave();
    left.onClose();
    enterSignIn();
    expect(answers).toEqual([false]);

    open().onClose();
    expect(answers).toEqual([false]);

    await open('kestrel@example.com').onEmailEndEditing();
    expect([answers, moves().at(-1)]).toEqual([[false], `REPLACE ${APP_STACK.SignInAgain}`]);
  });
});
