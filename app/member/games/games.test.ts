import { useLocalServices } from '../../../local/testing';
import { UserStore } from '../../core/stores/UserStore';
import { MemberService } from '../MemberService';

const local = useLocalServices();
const PICTURE = 'data:text/plain,a picture';
const CARD = '/api/v2/member/game/modify-setting-card';

const myGames = () => UserStore.profile?.interestedGames?.map(({ code, inGameId }) => `${code} ${inGameId}`);

it('keeps the first five games in the profile, and leaves it alone when others are asked about', async () => {
  await expect(MemberService.loadMyInterestedGames()).resolves.toBeUndefined();
  expect(local.calls()).toEqual([]);

  local.signIn('kestrel');
  const games = await MemberService.loadMyInterestedGames();
  expect(games?.map(({ code, customCover }) => [code, customCover?.uri ?? null])).toEqual([
    ['lol', null],
    ['dota2', expect.stringContaining('cover-kestrel-dota2')],
    ['pubg', null],
    ['apex', null],
    ['overwatch', null],
  ]);
  expect(UserStore.profile?.interestedGames?.map(({ code }) => code)).toEqual(games?.map(({ code }) => code));

  const others = await MemberService.queryInterestedGames('mei_lin');
  expect(others.map(({ code }) => code)).toEqual(['lol', 'tft']);
  expect(myGames()).toHaveLength(5);
});

it('binds a game, changes the account, and takes it off again', async () => {
  local.signIn('newcomer');
  await MemberService.bindGameId('lol', 'fresh', 'na', 'pc');
  expect(myGames()).toEqual(['lol fresh']);
  await MemberService.rebindGameId('lol', 'fresher', null, null);
  expect(myGames()).toEqual(['lol fresher']);
  expect(local.calls('/api/v2/member/game/rebind')[0]?.body).toEqual({
    game_code: 'lol',
    in_game_id: 'fresher',
    game_server_code: null,
    platform_code: null,
  });
  await MemberService.deleteGameId('lol');
  expect(myGames()).toEqual([]);
});

it('keeps the list right when a change was taken, but the list can not be read again', async () => {
  local.signIn('mei_lin');
  await MemberService.loadMyInterestedGames();
  local.fault({ answer: 'error', path: '/api/v2/member/mei_lin/game-list', times: 0 });
  const before = myGames();
  await MemberService.bindGameId('valorant', 'mei#1', null, 'pc');
  await MemberService.rebindGameId('valorant', 'mei#2', null, 'pc');
  expect(myGames()).toEqual([...(before ?? []), 'valorant mei#2']);
  await MemberService.deleteGameId('valorant');
  expect(myGames()).toEqual(before);
});

it('shows the games without covers of their own when the covers are missing', async () => {
  local.fault({ answer: 'odd', body: { custom_picture: null }, path: '/api/v2/member/gustav/game/custom-picture' });
  expect(await MemberService.queryInterestedGames('gustav')).not.toEqual([]);
});

it('tells that an id belongs to somebody else, and binds nothing then', async () => {
  const [taken] = await MemberService.queryInterestedGames('mei_lin');
  const account = [taken?.code ?? '', taken?.inGameId ?? '', taken?.serverCode ?? null] as const;
  local.signIn('newcomer');
  await expect(MemberService.validateInGameId(...account)).rejects.toMatchObject({ errorCode: 'G2004' });
  await expect(MemberService.bindGameId(...account, 'pc')).rejects.toMatchObject({ errorCode: 'G2004' });
  expect(myGames()).toBeUndefined();
  await MemberService.validateInGameId('lol', 'nobody has this', null);
});

it('replaces and removes the proof of a game, whether or not the card becomes one filled by hand', async () => {
  local.signIn('kestrel');
  const proof = async () => (await MemberService.queryGameSettings('kestrel', 'lol')).playerStats.supportingImage;
  expect(await proof()).toBeNull();

  local.fault({ answer: 'refusal', path: CARD });
  await MemberService.updateGameImage('lol', PICTURE);
  expect(await proof()).toMatchObject({ uri: expect.any(String) });
  await MemberService.deleteGameImage('lol');
  expect(await proof()).toBeNull();

  const manual = { game_code: 'lol', action: 'set_manual' };
  const change = { game_code: 'lol', action: 'modify_stats' };
  expect(local.calls(CARD).map(({ body, files }) => [body, files.image?.[0]?.name])).toEqual([
    [manual, undefined],
    [change, 'image'],
    [manual, undefined],
    [{ ...change, is_image_delete: true }, undefined],
  ]);
});

it("gives a game the member's own cover", async () => {
  local.signIn('kestrel');
  await MemberService.uploadCustomGameCover('lol', PICTURE);
  expect((await MemberService.loadMyInterestedGames())?.[0]?.customCover).not.toBeNull();
  await MemberService.deleteCustomGameCover('lol');
  expect((await MemberService.loadMyInterestedGames())?.[0]?.customCover).toBeNull();
});
