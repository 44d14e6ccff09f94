import { autorun, runInAction } from 'mobx';
import { Dimensions } from 'react-native';
import * as secrets from '../../platform/secrets';
import { deleteSecret, getSecret, setSecret } from '../../platform/secrets';
import { readText, removeText, writeText } from '../../platform/storage';
import { BoundGameId } from '../records/BoundGameId';
import { AppStore } from './GlobalStore';
import { UserProfile } from './UserProfile';
import { LoginState, SignInStore } from './UserStore';

const stored = (key: string) => JSON.parse(readText(key) ?? 'null');

/** What a start of the app finds: new stores, the same device. */
async function start(options?: { isExtension: boolean }) {
  const app = new AppStore();
  const user = new SignInStore();
  await Promise.all([app.init(options), user.init(options)]);
  return { app, user };
}

/** All stored members of a store, as its next change writes them. */
async function storedAtOnce(app?: AppStore): Promise<Record<string, unknown>> {
  const store = app ?? (await start()).app;
  store.setLastSocialWallEnteredTimestamp(store.tracker.lastSocialWallEnteredTimestamp + 1);
  return stored('GLOBALSTORE');
}
const kindOf = (value: unknown) => (Array.isArray(value) ? 'list' : typeof value);

const signInReply = {
  email: 'mia@example.org',
  is_activated: true,
  avatar: {
    id: 7,
    url_key: 'mia',
    name: 'Mia',
    level: 3,
    is_enabled: true,
    logo_image: { image_id: 1, uri: 'a.png', md5: 'm' },
  },
};
const signedIn = () => ({
  accessToken: 'access',
  refreshToken: 'refresh',
  loginStatus: LoginState.LoggedIn,
  userProfile: UserProfile.fromJSON(signInReply),
});

beforeEach(async () => {
  for (const key of ['GLOBALSTORE', 'USERSTORE']) removeText(key);
  for (const key of ['accessToken', 'refreshToken', 'chatToken']) await deleteSecret(key);
});
afterEach(() => jest.restoreAllMocks());

describe('the app store', () => {
  it('writes nothing before the first change, then everything at once, and keeps it over a restart', async () => {
    const { app } = await start();
    app.addPrompt({ message: 'hello' });
    expect(readText('GLOBALSTORE')).toBeNull();

    runInAction(() => app.playerRecentSearches.push('mia'));
    app.setLastActiveTimestamp(5);
    expect(Object.keys(stored('GLOBALSTORE')).slice(0, 4)).toEqual([
      'windowWidth',
      'windowHeight',
      'remoteCfgLestUpdatedTime',
      'games',
    ]);

    const { app: next } = await start();
    expect(next.playerRecentSearches).toEqual(['mia']);
    expect(next.tracker.lastActiveTimestamp).toBe(5);
    expect(next.prompts).toEqual([]);
  });

  it('keeps the defaults of what an older copy lacks, and of a copy that is no JSON', async () => {
    writeText('GLOBALSTORE', '{"locale":"de_DE","gone":1}');
    expect((await start()).app).toMatchObject({ locale: 'de_DE', appTutorial: true });
    expect(stored('GLOBALSTORE')).not.toHaveProperty('gone');

    writeText('GLOBALSTORE', '{"locale":"de');
    expect((await start()).app).toMatchObject({ locale: null, appTutorial: true });
  });

  it.each([null, 7, 'x', true, [], {}, [null, {}, 'x'], { home: null, x: 'x' }])(
    'keeps the kind of each value when a damaged copy holds %j everywhere but in one',
    async (damage) => {
      const whole = JSON.parse(JSON.stringify({ ...(await storedAtOnce()), locale: 'de_DE' }));
      const damaged = Object.fromEntries(Object.keys(whole).map((name) => [name, damage]));
      writeText('GLOBALSTORE', JSON.stringify({ ...damaged, locale: 'de_DE' }));
      const { app } = await start();
      expect(app.locale).toBe('de_DE');
      expect(app.tracker).toEqual({ ...new AppStore().tracker });
      expect(app.copilot).toMatchObject({ home: true });
      const now = await storedAtOnce(app);
      for (const [name, value] of Object.entries(whole)) {
        if (value !== null && now[name] !== null) expect([name, kindOf(now[name])]).toEqual([name, kindOf(value)]);
      }
    },
  );

  it('starts in the language of the device when the stored one is none', async () => {
    writeText('GLOBALSTORE', '{"locale":"x"}');
    expect((await start()).app.locale).toBeNull();
  });

  it('takes 320 for a window without a width', () => {
    jest.spyOn(Dimensions, 'get').mockReturnValue({ width: 0, height: 0, scale: 1, fontScale: 1 });
    expect(new AppStore()).toMatchObject({ windowWidth: 320, windowHeight: 480 });
  });

  it('keeps the chat token out of the plain copy', async () => {
    writeText('GLOBALSTORE', '{"chatConfig":{"uid":"7","token":"old"}}');
    const { app } = await start();
    expect(app.chatConfig.token).toBe('old');
    expect(readText('GLOBALSTORE')).not.toContain('old');

    app.updateChatConfig({ uid: '7', token: 'new' });
    expect((await start()).app.chatConfig).toEqual({ uid: '7', token: 'new' });
    expect(readText('GLOBALSTORE')).not.toContain('new');

    app.clearWhileLogout();
    expect((await start()).app.chatConfig).toEqual({});
    expect(await getSecret('chatToken')).toBeNull();
  });

  it('forgets the member at logout and keeps the device settings', async () => {
    const { app } = await start();
    runInAction(() => {
      Object.assign(app, { locale: 'de_DE', games: ['{}'], remoteCfgLestUpdatedTime: 1, appTutorial: false });
      app.clubRecentSearches.push('x');
      app.memberBlockList.set(1, {});
    });
    app.clearWhileLogout();
    expect(app).toMatchObject({ locale: 'de_DE', games: ['{}'], remoteCfgLestUpdatedTime: null, appTutorial: true });
    expect(app.clubRecentSearches).toEqual([]);
    expect(app.memberBlockList.size).toBe(0);
  });

  it('reports a message to the same partner again after two whole days', () => {
    const app = new AppStore();
    const now = jest.spyOn(Date, 'now').mockReturnValue(1e12);
    expect(app.checkAndUpdateMessageTracker(null)).toBe(false);
    expect(app.checkAndUpdateMessageTracker('mia')).toBe(true);
    now.mockReturnValue(1e12 + 47 * 3600e3);
    expect(app.checkAndUpdateMessageTracker('mia')).toBe(false);
    now.mockReturnValue(1e12 + 48 * 3600e3);
    expect(app.checkAndUpdateMessageTracker('mia')).toBe(true);
  });
});

describe('the share extension', () => {
  it('leaves the copy alone until it changes a field, and then changes only that one', async () => {
    writeText('GLOBALSTORE', '{"locale":"de_DE"}');
    const { app } = await start({ isExtension: true });
    expect(readText('GLOBALSTORE')).toBe('{"locale":"de_DE"}');

    writeText('GLOBALSTORE', '{"locale":"fr_FR","playerRecentSearches":["mia"]}'); // the app, meanwhile
    app.setLoginMethod('email');
    expect(stored('GLOBALSTORE')).toEqual({ locale: 'fr_FR', playerRecentSearches: ['mia'], loginMethod: 'email' });
  });
});

describe('the sign-in store', () => {
  it('keeps the member signed in over a restart, with the tokens in the protected storage only', async () => {
    const { user } = await start();
    user.updateLoginState(signedIn());
    user.profile?.updateInterestedGames([BoundGameId.fromJSON({ game_code: 'lol' }, { uri: 'c.png' })]);
    expect(readText('USERSTORE')).not.toMatch(/access|refresh/);

    const { user: next } = await start();
    expect(next).toMatchObject({ state: 'LOGGEDIN', accessToken: 'access', refreshToken: 'refresh' });
    expect(next.profile).toBeInstanceOf(UserProfile);
    expect(JSON.stringify(next.profile)).toBe(JSON.stringify(user.profile));
    expect(next.profile?.interestedGames?.[0].customCover?.uri).toBe('c.png');
  });

  it.each([null, 7, 'x', [], {}, [null, 7]])('keeps a member whose profile is damaged by %j', async (damage) => {
    (await start()).user.updateLoginState(signedIn());
    const copy = stored('USERSTORE');
    const damaged = Object.fromEntries(Object.keys(copy.profile).map((name) => [name, damage]));
    writeText('USERSTORE', JSON.stringify({ ...copy, profile: { ...damaged, username: 'mia', nickname: 'Mia' } }));
    const { user } = await start();
    expect(user).toMatchObject({ state: 'LOGGEDIN', profile: { username: 'mia', nickname: 'Mia' } });
    expect(user.profile?.interestedGames ?? []).toEqual([]);

    // Nobody knows whose it is without the name.
    writeText('USERSTORE', JSON.stringify({ ...copy, profile: { ...copy.profile, username: damage } }));
    if (damage !== 'x') expect((await start()).user).toMatchObject({ state: 'NONE', accessToken: null, profile: null });
  });

  it('moves the tokens of an older copy into the protected storage', async () => {
    const copy = { state: 'LOGGEDIN', profile: { username: 'mia' } };
    writeText('USERSTORE', JSON.stringify({ ...copy, accessToken: 'access', refreshToken: 'refresh' }));
    expect((await start()).user.isLoggedIn()).toBe(true);
    expect(stored('USERSTORE')).toMatchObject(copy);
    expect(readText('USERSTORE')).not.toMatch(/access|refresh/);
    expect((await start()).user).toMatchObject({ state: 'LOGGEDIN', accessToken: 'access', refreshToken: 'refresh' });
  });

  it('counts unreadable tokens as signed out, and finds them again at the next start', async () => {
    (await start()).user.updateLoginState(signedIn());
    jest.spyOn(secrets, 'getSecret').mockRejectedValue(new Error('locked'));
    expect((await start()).user).toMatchObject({ state: 'NONE', accessToken: null, profile: null });
    jest.restoreAllMocks();
    expect((await start()).user.isLoggedIn()).toBe(true);
  });

  it('drops the credentials that outlived a deleted app', async () => {
    await setSecret('accessToken', 'from before');
    expect((await start()).user.accessToken).toBeNull();
    expect(await getSecret('accessToken')).toBeNull();
  });

  it('signs out for good', async () => {
    const { user } = await start();
    user.updateLoginState(signedIn());
    await user.reset();
    expect(await getSecret('accessToken')).toBeNull();
    expect(() => user.setLoggedIn()).toThrow('invalid operation, missing token');
    expect((await start()).user).toMatchObject({ state: 'NONE', profile: null });
  });

  it('clears what a banner lacks, and changes only the pictures of a new appearance', () => {
    const profile = UserProfile.fromJSON(signInReply);
    const seen: unknown[] = [];
    autorun(() => seen.push(profile.avatar?.uri));
    const cover = BoundGameId.fromJSON({ game_code: 'lol' }, { uri: 'c.png' }).customCover;
    profile.updateApperance({ cover });
    expect(profile).toMatchObject({ avatar: { uri: 'a.png' }, cover: { uri: 'c.png' } });
    profile.updateBannerInfo({ nickname: 'Mia' });
    expect(profile.cover).toBeNull();
    expect(seen).toEqual(['a.png', undefined]);
  });
});
