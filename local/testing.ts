import { runInThisContext } from 'node:vm';
import { WebSocket } from 'ws';
import { getConfig, localProviders } from '../app/core/config';
import { UserProfile } from '../app/core/stores/UserProfile';
import { LoginState, UserStore } from '../app/core/stores/UserStore';
import { postOffice } from './account/mails';
import { signInReply } from './account/signIn';
import { members } from './core/members';
import type { Fault, RecordedCall } from './core/Services';
import { expireTokens, issueToken } from './core/tokens';
import { type LocalServices, startLocalServices } from './server';

/**
 * Starts the local services in the test's own process and points the app at them: call it once, at the top of a test
 * file. Each test begins with a fresh world and nobody signed in.
 */
export function useLocalServices() {
  let running: LocalServices;
  const { fetch, setInterval } = globalThis;

  beforeAll(async () => {
    // jest-expo puts a phone's fetch without a phone in its place; this is the one of Node.js.
    globalThis.fetch = runInThisContext('fetch');
    // The chat service's client needs one, and Node.js 20 has none yet.
    globalThis.WebSocket ??= WebSocket as unknown as typeof globalThis.WebSocket;
    // Its client also starts intervals that nothing ends; they must not keep the test's process from ending.
    globalThis.setInterval = ((...timer: Parameters<typeof setInterval>) =>
      setInterval(...timer).unref()) as typeof setInterval;
    running = await startLocalServices();
    const { url } = running;
    const config = getConfig();
    config.server = { ADDR: url };
    config.orvane = { ADDR: `${url}/orvane` };
    config.chat = { ADDR: `${url}/chat` };
    config.providers = localProviders(url);
  });

  beforeEach(() => {
    running.services.reset();
    UserStore.updateLoginState();
  });

  afterAll(async () => {
    Object.assign(globalThis, { fetch, setInterval });
    await running.close();
  });

  return {
    get url() {
      return running.url;
    },

    /** The world, the switches and the recorded calls themselves. */
    get services() {
      return running.services;
    },

    /** Lets the next call fail or wait; see `Fault` for the ways and for which calls. */
    fault: (fault: Fault) => running.services.fault(fault),

    /** What the app sent since the test began, oldest first: everything, or to one path. */
    calls: (path?: string): RecordedCall[] => running.services.calls(path),

    /** What the server would have mailed, the newest first. */
    mails: () => postOffice(running.services.world).readAt(running.url),

    /** The access token that the app holds is answered as expired from now on. */
    expireTokens: () => expireTokens(running.services.world),

    refuseRenewal: () => {
      running.services.refuseRenewal = true;
    },

    /** Puts a member of the local world into `UserStore`, as a finished sign-in does. */
    signIn(username = 'kestrel'): UserProfile {
      const { world } = running.services;
      const reply = signInReply(world, members(world).get(username));
      const userProfile = UserProfile.fromJSON(reply);
      UserStore.updateLoginState({
        accessToken: reply.access_token,
        refreshToken: issueToken(world, 'refresh', username),
        loginStatus: reply.is_activated ? LoginState.LoggedIn : LoginState.Inactivated,
        userProfile,
      });
      return userProfile;
    },
  };
}
