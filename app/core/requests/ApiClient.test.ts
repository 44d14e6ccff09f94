import { useLocalServices } from '../../../local/testing';
import { UserStore } from '../stores/UserStore';
import { ApiClient } from './ApiClient';
import { ApiRequest } from './ApiRequest';
import { RequestError, ServerError, SignedOutError } from './errors';
import { ContentType, MultipartRequest } from './MultipartRequest';
import { TokenManager } from './TokenManager';

const local = useLocalServices();
const RENEWAL = '/api/token002';
const signOut = jest.fn();

/** Not the one of `OnlineStatusApi`: equal reads would share one call. */
const whoIsOnline = () => {
  const request = new ApiRequest('post', '/api/member/is_online', true);
  request.addData(['kestrel']);
  return ApiClient.runRequest(request);
};
const leave = () => ApiClient.runRequest(new ApiRequest('post', '/api/member/logout', true, false, true));
const times = <T>(count: number, run: () => Promise<T>) => Promise.allSettled(Array.from({ length: count }, run));
const delay = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
const expired = { errorCode: 'M2003' };

beforeEach(() => {
  signOut.mockReset();
  ApiClient.setAuthFailureHandler(async () => signOut());
  local.signIn();
});

describe('a reply', () => {
  it.each([
    ['with a refusal', { answer: 'refusal', code: 'M1010' }, { errorCode: 'M1010' }],
    ['that is a page', { answer: 'html' }, { message: 'unreadable reply' }],
    ['without a proper status', { answer: 'refusal', code: { x: 1 } as never }, { message: 'unreadable reply' }],
    ['with a bad HTTP status', { answer: 'error' }, { status: 500 }],
  ] as const)('%s is a failure', async (_, fault, failure) => {
    local.fault(fault);
    await expect(whoIsOnline()).rejects.toMatchObject(failure);
  });

  it('without content is a success, unless the server has to tell', async () => {
    class SignUp extends ApiRequest {
      override readonly needsAnswer = true;
    }
    local.fault({ answer: 'empty', times: 2 });
    await expect(whoIsOnline()).resolves.toBeNull();
    const signUp = ApiClient.runRequest(new SignUp('post', '/api/v2/account/register'));
    await expect(signUp).rejects.toThrow('unreadable reply');
  });

  it('never reaches another member than the one who asked', async () => {
    local.fault({ answer: 'late', ms: 50 });
    const call = whoIsOnline();
    await delay(20);
    local.signIn('gustav');
    await expect(call).rejects.toBeInstanceOf(SignedOutError);
  });

  it('"already in use" answers a request that asks just that', async () => {
    class IsFree extends ApiRequest {
      override readonly isExistenceCheck = true;
    }
    local.fault({ answer: 'refusal', code: 'P1001' });
    const reply = ApiClient.runRequest(new IsFree('post', '/api/v2/account/username-validation'));
    await expect(reply).resolves.toEqual({ status: 'P1001', body: null });
  });

  it('to an upload fails with its HTTP status', async () => {
    const upload = new MultipartRequest('post', '/api/upload', true);
    upload.addPart('req', ContentType.Json, '{}');
    local.fault({ answer: 'error', status: 503 });
    await expect(ApiClient.runRequest(upload)).rejects.toEqual(new RequestError('request error', 503));
  });
});

describe('an expired token', () => {
  it('is renewed once for all calls that meet it', async () => {
    local.expireTokens();
    const results = await times(10, whoIsOnline);
    expect(results.every(({ status }) => status === 'fulfilled')).toBe(true);
    expect(local.calls(RENEWAL)).toHaveLength(1);

    TokenManager.setExpired(true);
    await times(10, whoIsOnline);
    expect(local.calls(RENEWAL)).toHaveLength(2);
    const newest = `Bearer ${UserStore.accessToken}`;
    const last = local.calls('/api/member/is_online').slice(-10);
    expect(last.map(({ headers }) => headers.authorization)).toEqual(Array(10).fill(newest));
  });

  it('is not renewed again for a call whose answer comes after the renewal', async () => {
    local.expireTokens();
    local.fault({ answer: 'late', ms: 100, path: '/api/member/is_online' });
    await Promise.all([whoIsOnline(), whoIsOnline()]);
    expect(local.calls(RENEWAL)).toHaveLength(1);
  });

  it('signs the member out once when the server refuses the renewal', async () => {
    local.refuseRenewal();
    TokenManager.setExpired(true);
    const results = await times(5, whoIsOnline);
    expect(results).toEqual(Array(5).fill({ status: 'rejected', reason: expect.objectContaining(expired) }));
    expect(signOut).toHaveBeenCalledTimes(1);
    expect(TokenManager.isPresent()).toBe(false);

    // The next sign-in begins with a good token.
    local.signIn();
    await whoIsOnline();
    expect(local.calls(RENEWAL)).toHaveLength(1);
  });

  it('signs the member out when there is nothing to renew it with, but nobody who is out already', async () => {
    UserStore.updateRefreshToken(null);
    TokenManager.setExpired(true);
    signOut.mockImplementation(() => UserStore.updateLoginState());
    for (let call = 0; call < 2; call++) await expect(whoIsOnline()).rejects.toMatchObject(expired);
    expect(signOut).toHaveBeenCalledTimes(1);
    expect(local.calls()).toHaveLength(0);
  });

  it('is not offered again once the server has refused it, however late the answers come', async () => {
    local.refuseRenewal();
    local.expireTokens();
    for (const ms of [0, 30, 60, 90]) local.fault({ answer: 'late', ms, path: '/api/member/is_online' });
    signOut.mockImplementation(() => delay(150));
    await times(4, whoIsOnline);
    expect([local.calls(RENEWAL).length, signOut.mock.calls.length]).toEqual([1, 1]);
  });

  it('leaves the next member alone when it was that of the last one', async () => {
    local.fault({ answer: 'late', ms: 50 });
    const call = whoIsOnline();
    await delay(20);
    local.expireTokens();
    local.signIn();
    await expect(call).rejects.toMatchObject(expired);
    expect([local.calls().length, signOut.mock.calls.length, TokenManager.isValid()]).toEqual([1, 0, true]);
  });

  it.each([
    ['granted', () => {}],
    ['refused', local.refuseRenewal],
  ])('leaves the next member alone when the renewal for the last one is %s', async (_, prepare) => {
    prepare();
    TokenManager.setExpired(true);
    local.fault({ answer: 'late', ms: 50, path: RENEWAL });
    const call = whoIsOnline();
    await delay(20);
    local.signIn('gustav');
    const { accessToken } = UserStore;
    const next = whoIsOnline();
    await expect(call).rejects.toThrow();
    await expect(next).resolves.toBeTruthy();
    expect([UserStore.accessToken, signOut.mock.calls.length]).toEqual([accessToken, 0]);
  });

  it('does not hold up a member who signs out while the renewal is refused', async () => {
    local.refuseRenewal();
    TokenManager.setExpired(true);
    const call = whoIsOnline();
    const leaving = leave();
    ApiClient.setAuthFailureHandler(() => leaving.catch(signOut));
    await expect(leaving).rejects.toMatchObject(expired);
    await expect(call).rejects.toMatchObject(expired);
    expect(signOut).toHaveBeenCalledTimes(1);
  });

  it.each([
    { answer: 'cut' },
    { answer: 'error' },
    { answer: 'error', status: 403 }, // A proxy's page, not the server's own word.
    { answer: 'html' },
    { answer: 'empty' },
    { answer: 'refusal', code: 'S9980' }, // The server's trouble, not the token's.
  ] as const)('keeps the member signed in when the renewal meets $answer', async (fault) => {
    const { accessToken, refreshToken } = UserStore;
    TokenManager.setExpired(true);
    local.fault({ ...fault, path: RENEWAL });
    const results = await times(3, whoIsOnline);
    for (const { status } of results) expect(status).toBe('rejected');
    expect(signOut).not.toHaveBeenCalled();
    expect([UserStore.accessToken, UserStore.refreshToken]).toEqual([accessToken, refreshToken]);

    await whoIsOnline();
    expect(local.calls(RENEWAL)).toHaveLength(2);
  });

  it('fails a call that wants no renewal, and one that meets it twice', async () => {
    local.fault({ answer: 'refusal', code: 'M2003' });
    await expect(leave()).rejects.toMatchObject(expired);
    expect(local.calls(RENEWAL)).toHaveLength(0);

    local.fault({ answer: 'refusal', code: 'M2003', path: '/api/member/is_online', times: 2 });
    await expect(whoIsOnline()).rejects.toMatchObject(expired);
    expect(signOut).not.toHaveBeenCalled();
  });
});

it('shows the text of a code, or the general one with the code', () => {
  expect(new ServerError('server error', 'M2003').toMessage()).toBe('Sign in has expired');
  expect(new ServerError('server error', 'X0000').toMessage()).toMatch(/^[^[_]+, X0000$/);
});
