import { runInAction } from 'mobx';
import { DATA } from '../../local/notification/texts';
import { useLocalServices } from '../../local/testing';
import { AppService } from '../core/app/AppService';
import { type NavigationAction, NavigationManager } from '../core/navigation/NavigationManager';
import { GlobalStore } from '../core/stores/GlobalStore';
import { routes } from '../routes';
import { ActionRunner } from './ActionRunner';
import { CATEGORY_MAP } from './categories';
import { NotificationService } from './NotificationService';

const local = useLocalServices();

/** The pages of the stack after the move, the one that is seen last. */
type Opened = { name: string; params?: object }[];
let opened: Opened[];
let browser: jest.SpyInstance;

beforeEach(() => {
  local.signIn();
  opened = [];
  jest.spyOn(NavigationManager, 'dispatch').mockImplementation((_, { payload }: NavigationAction) => {
    const { routes: all, ...route } = payload as { routes?: Opened; name: string };
    opened.push(all ?? [route]);
  });
  browser = jest.spyOn(AppService, 'openInAppBrowser').mockResolvedValue();
  runInAction(() => {
    GlobalStore.prompts = [];
  });
});

const tap = (category: string, data: object = DATA, fromOuter = false) =>
  ActionRunner.run(NotificationService.category2action(category, { data: JSON.stringify(data) }), null, fromOuter);

it.each<[string, string, object | undefined]>([
  ['post_like', 'SinglePost', { postId: 9003 }],
  ['wall_all_comment', 'SinglePost', { postId: 9003 }],
  ['post_reply_owner', 'SinglePost', { postId: 9003, openToComment: 9_003_000 }],
  ['team_request_approve', 'TeamDetail', { urlKey: 'nightshift' }],
  ['teamv3_lineup', 'TeamDetail', { urlKey: 'nightshift', initTabTypeOverView: true }],
  ['teamv3_member_left', 'TeamMembership', { teamId: 501 }],
  ['teamv3_request', 'TeamSettingMore', { viewModel: { itemType: 'member' } }],
  ['club_repteam_invite', 'TeamSetting', { urlKey: 'nightshift' }],
  ['team_request_reject', 'Main', { initTab: 'ExploreMore', initParams: { initTab: 'TeamList' } }],
  ['t8t_chcekin', 'TournamentHome', { serial: 't8t1' }],
  ['club_invite_member', 'ClubDetail', { urlKey: 'couchlegends' }],
  ['club_request', 'ClubMembership', { clubId: 801 }],
  ['club_latest_follower', 'ClubFollowerList', { clubId: 801 }],
  ['player_follow', 'Follow', { username: 'kestrel' }],
  ['player_trait_like', 'PlayerCard', { username: 'kestrel' }],
  ['player_weekly_mission_reset', 'MissionList', undefined],
])('a tap on "%s" opens %s', async (category, name, params) => {
  await tap(category);
  expect(opened).toMatchObject([[{ name, ...(params && { params }) }]]);
});

it('every category opens one thing, from the list and from outside, or nothing when it has no action', async () => {
  const faults: string[] = [];
  for (const category of Object.keys(CATEGORY_MAP)) {
    for (const fromOuter of [false, true]) {
      opened = [];
      browser.mockClear();
      runInAction(() => {
        GlobalStore.prompts = [];
      });
      await tap(category, DATA, fromOuter);
      const { prompts } = GlobalStore;
      const [stack] = opened;
      const hasAction = CATEGORY_MAP[category]?.action !== null;
      const isPlain = prompts.every(({ title }) => title?.startsWith('The club inbox'));
      const isThere = stack?.every(({ name }) => name in routes) ?? true;
      const isOverTabs = !fromOuter || !stack || stack[0]?.name === 'Main';
      const things = opened.length + browser.mock.calls.length + prompts.length;
      if (things !== Number(hasAction) || !isPlain || !isThere || !isOverTabs) {
        faults.push(`${category}: ${JSON.stringify(opened)} ${prompts[0]?.message ?? ''}`);
      }
    }
  }
  expect(faults).toEqual([]);
});

it.each([
  ['post_like', { username: 'anna' }, 'Unhandled program error'],
  ['teamv3_request', { team_url_key: 'nowhere' }, 'The team request could not be completed [T1006]'],
])('"%s" with unusable data says why, and opens nothing', async (category, data, message) => {
  await tap(category, data);
  expect(opened).toEqual([]);
  expect(GlobalStore.prompts.map((prompt) => prompt.message)).toEqual([message]);
  expect(GlobalStore.isShowBusyCursor).toBe(false);
});

it('a category of a later version does nothing, also one that is called like a member of every object', async () => {
  for (const category of ['season_ticket_gift', 'constructor']) {
    expect(NotificationService.category2action(category)).toMatchObject({ name: null, valid: false });
    await tap(category);
  }
  expect(opened).toEqual([]);
  expect(GlobalStore.prompts).toEqual([]);
});
