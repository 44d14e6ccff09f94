import { runInThisContext } from 'node:vm';
import { runInAction } from 'mobx';
import { WebSocket } from 'ws';
import { getConfig, localProviders } from '../app/core/config';
import { GlobalStore } from '../app/core/stores/GlobalStore';
import { UserProfile } from '../app/core/stores/UserProfile';
import { LoginState, UserStore } from '../app/core/stores/UserStore';
import { signInReply } from './account/signIn';
import { controlsOf } from './controls';
import { members } from './core/members';
import { issueToken } from './core/tokens';
import { type LocalServices, startLocalServices } from './server';

/**
 * Starts the local services in the test's own process and points the app at them: call it once, at the top of a test
 * file. Each test begins with a fresh world, nobody signed in and no message open.
 */
export function useLocalServices() {
  let running: LocalServices;
  const { fetch } = globalThis;

  beforeAll(async () => {
    // jest-expo puts a phone's fetch without a phone in its place; this is the one of Node.js.
    globalThis.fetch = runInThisContext('fetch');
    // The chat service's client needs one, and Node.js 20 has none yet.
    globalThis.WebSocket ??= WebSocket as unknown as typeof globalThis.WebSocket;
    running = await startLocalServices();
    const { url } = running;
    const config = getConfig();
    config.server = { ADDR: url };
    config.orvane = { ADDR: `${url}/orvane` };
    config.chat = { ADDR: `${url}/chat` };
    config.gameAssets = { ADDR: url, LOL_ADDR: url };
    config.providers = localProviders(url);
  });

  beforeEach(() => {
    running.services.reset();
    UserStore.updateLoginState();
    // The start reads them from the server's configuration: no picture and no conversation can be shown without.
    runInAction(() => {
      GlobalStore.imageBaseURL = `${running.url}/images`;
      GlobalStore.sendbirdAppID = 'local';
      GlobalStore.prompts = [];
    });
  });

  afterAll(async () => {
    globalThis.fetch = fetch;
    await running.close();
  });

  /** Puts a member of the local world into `UserStore`, as a finished sign-in does. */
  const signIn = (username = 'kestrel'): UserProfile => {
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
  };

  return Object.assign(
    controlsOf(() => running),
    { signIn },
  );
}
