import { members } from '../../../local/core/members';
import { useLocalServices } from '../../../local/testing';
import { AppManager } from '../../core/app/AppManager';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import { LoginState, UserStore } from '../../core/stores/UserStore';
import { SignInViewModel } from './SignInViewModel';

const local = useLocalServices();
const init = jest.fn(async () => {});
let viewModel: SignInViewModel;

const checks = () => local.calls('/api/v2/member/login-status').length;
/** Time stands still, but the local services answer. */
const until = async (isReached: () => boolean) => {
  while (!isReached()) await new Promise(setImmediate);
};
const answers = async () => {
  for (let i = 0; i < 50; i++) await new Promise(setImmediate);
};

beforeEach(async () => {
  jest.useFakeTimers({ doNotFake: ['setImmediate', 'nextTick', 'queueMicrotask', 'performance', 'Date'] });
  AppManager.init = init;
  init.mockClear();
  viewModel = new SignInViewModel();
  local.signIn('unconfirmed');
  viewModel.onEnter({ params: {} });
  await until(() => checks() === 1);
  await answers();
});
afterEach(() => {
  viewModel.onClose();
  jest.useRealTimers();
});

it('asks every ten seconds, but not while the app is away', async () => {
  jest.advanceTimersByTime(9_999);
  await answers();
  expect([checks(), viewModel.showContinueVerifyEmail]).toEqual([1, true]);
  jest.advanceTimersByTime(1);
  await until(() => checks() === 2);
  await answers();

  viewModel.onBackground();
  jest.advanceTimersByTime(60_000);
  await answers();
  expect(checks()).toBe(2);
  viewModel.onForeground();
  await until(() => checks() === 3);
});

it('begins the ten seconds anew after the mail was sent again', async () => {
  jest.advanceTimersByTime(9_000);
  await viewModel.resendConfirmEmail();
  jest.advanceTimersByTime(9_000);
  await answers();
  expect(checks()).toBe(1);
  jest.advanceTimersByTime(1_000);
  await until(() => checks() === 2);
});

it('goes on once the address is confirmed', async () => {
  members(local.services.world).get('unconfirmed').isActivated = true;
  jest.advanceTimersByTime(10_000);
  await until(() => init.mock.calls.length === 1);
  expect([UserStore.state, viewModel.showContinueVerifyEmail]).toEqual([LoginState.LoggedIn, false]);
});

it('signs nobody in whose wait was cancelled while the answer was under way', async () => {
  members(local.services.world).get('unconfirmed').isActivated = true;
  local.fault({ answer: 'late', ms: 100, path: '/api/v2/member/login-status' });
  viewModel.onForeground();
  await until(() => checks() === 2);
  viewModel.onCancel();
  jest.advanceTimersByTime(100);
  await answers();
  expect([UserStore.state, viewModel.showContinueVerifyEmail]).toEqual([LoginState.None, false]);
  expect(init).not.toHaveBeenCalled();
});

it('leaves the wait to sign-in when the attempt outlives its own page', async () => {
  const dispatch = jest.fn();
  NavigationManager.register(NAV.AppStack, { getState: () => ({ routes: [], index: 0 }), dispatch });
  Object.assign(members(local.services.world).get('unconfirmed'), { auth: 'Twitch', socialId: '80001' });
  viewModel.onClose();
  await viewModel.loginWith3rdParty('80001', 'twitch-token-80001', 'Twitch');
  expect(dispatch.mock.lastCall?.[0]).toMatchObject({
    type: 'RESET',
    payload: { routes: [{ name: APP_STACK.SignIn }] },
  });
  expect(viewModel.checkEmailTask).toBeNull();
});
