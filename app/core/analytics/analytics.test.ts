import * as analytics from '../../platform/analytics';
import { reported } from '../../platform/analytics.web';
import { RouteRecord } from '../navigation/RouteRecord';
import { EXPLORE_MORE_TAB, MAIN_TAB } from '../navigation/routeKeys';
import { attachScreen } from '../navigation/screens';
import { GlobalStore } from '../stores/GlobalStore';
import { ScreenTracker } from './ScreenTracker';
import { tracker } from './tracker';

const names = () => reported.events.map(({ name }) => name);

beforeEach(() => {
  reported.events = [];
});

describe('tracker', () => {
  const post = { postId: 7, postOwner: 'ben', username: 'anna', targetType: 'club-public' };

  it.each<[string, () => void, string, object]>([
    [
      'a reaction',
      () => tracker.reactComment({ ...post, emotion: 'laugh' }),
      'react_to_post',
      {
        event_category: 'post_event',
        post_id: 7,
        post_type: 'club_public',
        post_owner: 'ben',
        player_name: 'anna',
        emotion: 'LOL',
      },
    ],
    [
      'a banner without a name',
      () => tracker.viewPromotion(3, '', 'Summer', 2),
      'view_promotion',
      {
        event_category: 'ec_event',
        promotion_id: 3,
        promotion_name: 'Summer',
        creative_name: 'Summer',
        creative_slot: 'Home|UpperBanner|2',
        location_id: 'Home',
      },
    ],
    [
      'a team of which nothing is known',
      () => tracker.leaveTeam(undefined),
      'leave_a_team',
      { event_category: 'connect_event' },
    ],
    [
      'a search',
      () => tracker.searchPlayer('wolf'),
      'search',
      { event_category: 'general_event', search_term: 'wolf', search_category: 'player' },
    ],
  ])('reports %s', (_, report, name, params) => {
    report();
    expect(reported.events).toEqual([{ name, params }]);
  });

  it('reports no search without a term and no screen without a path', () => {
    tracker.searchPlayer('');
    tracker.screenTracking('');
    expect(reported.events).toEqual([]);
  });

  it('says who the member is, and forgets it', async () => {
    await tracker.init({ username: 'anna', memberID: 5, gender: 'female' });
    expect(reported).toMatchObject({
      isEnabled: true,
      userId: '5',
      userProperties: { gender: 'Female', member_type: 'Player' },
    });
    await tracker.init({ username: 'anna', memberID: 5, gender: '' });
    expect(reported.userProperties.gender).toBe('Unknown');
    await tracker.destory();
    expect(reported).toMatchObject({ isEnabled: false, userId: null, userProperties: { gender: null } });
  });

  it('never fails its caller', async () => {
    const warn = jest.spyOn(console, 'warn').mockImplementation();
    const fail = jest.spyOn(analytics, 'setCollectionEnabled').mockRejectedValue(new Error('no service'));
    await expect(tracker.init({ username: 'anna' })).resolves.toBeUndefined();
    await expect(tracker.destory()).resolves.toBeUndefined();
    fail.mockRestore();
    warn.mockRestore();
  });

  it('reports a visit once a day and the time since the last one', () => {
    jest.useFakeTimers({ now: new Date(2024, 4, 31, 12) });
    tracker.username = undefined;
    tracker.active();
    expect(GlobalStore.tracker.lastActiveTimestamp).toBe(0);

    // The name counts at once, before the service has answered.
    tracker.init({ username: 'anna' });
    tracker.active();
    expect(reported.events).toEqual([{ name: 'App_active_time', params: { date: '20240531', UserID: 'anna' } }]);
    jest.advanceTimersByTime(10_000);
    tracker.active();
    expect(names()).toEqual(['App_active_time']);
    jest.advanceTimersByTime(22 * 60_000);
    tracker.active();
    expect(reported.events[1]).toEqual({
      name: 'Time_between_two_active',
      params: { date: '20240531', duration_hour: '0.37', UserID: 'anna' },
    });
    jest.advanceTimersByTime(12 * 60 * 60_000);
    tracker.active();
    expect(names().slice(2)).toEqual(['Time_between_two_active', 'App_active_time']);
    jest.useRealTimers();
  });
});

describe('ScreenTracker', () => {
  /** A route whose screen, if it has a word, calls itself so. */
  function route(routeName: string, word?: string | null, key = routeName) {
    if (word !== undefined) {
      const operations = { instanceId: `screen of ${key}`, onScreenEnter() {}, onScreenLeave() {}, onAskedFor() {} };
      attachScreen(key, operations);
      ScreenTracker.register(operations.instanceId, { analyze: () => word });
    }
    return new RouteRecord(key, routeName, undefined);
  }
  const stack = (...routes: RouteRecord[]) =>
    ScreenTracker.onStackStateChanged('PUSH', { routes, index: routes.length - 1 });

  const main = route('Main', null);
  const mainTabs = (index: number) => ({
    index,
    routes: Object.values(MAIN_TAB).map((name) => route(name, name === 'ExploreMore' ? 'explore' : name.toLowerCase())),
  });
  const exploreTabs = { index: 1, routes: Object.values(EXPLORE_MORE_TAB).map((name) => route(name, `the ${name}`)) };

  async function send(...args: Parameters<typeof ScreenTracker.send>) {
    reported.events = [];
    await ScreenTracker.send(...args);
    return reported.events[0]?.params.screen_name;
  }

  beforeEach(() => {
    ScreenTracker.history = [];
  });

  it('follows the tabs, and the tabs in a tab', async () => {
    stack(main);
    ScreenTracker.onTabStateForAction(mainTabs(0));
    expect(await send()).toBe('home');
    expect(await send('moreInfo')).toBe('home/moreInfo');
    ScreenTracker.onTabStateChanged('NAVIGATE', mainTabs(1));
    ScreenTracker.onTabStateForAction(exploreTabs);
    expect(await send()).toBe('explore/the TeamList');
    ScreenTracker.onTabStateChanged('NAVIGATE', { ...exploreTabs, index: 0 });
    expect(await send()).toBe('explore/the ClubList');
  });

  it('starts a path at the last player, team, club or tournament', async () => {
    stack(main);
    ScreenTracker.onTabStateForAction(mainTabs(0));
    stack(main, route('PlayerCard', 'player_anna'), route('TeamDetail', 'team_wolves'), route('TeamInfo', 'info'));
    expect(await ScreenTracker.getPaths()).toBe('home/player_anna/team_wolves/info');
    expect(await send()).toBe('team_wolves/info');
    expect(await send('x', { root: (path) => path?.split('/').slice(0, 2).join('/') })).toBe('player_anna/x');
    expect(ScreenTracker.PostProcess('home/team_')).toBe('home/team_');
  });

  it('knows tabs that were built beneath the screen of a notification', async () => {
    const card = route('PlayerCard', 'player_anna');
    stack(main, card);
    ScreenTracker.onTabStateForAction(mainTabs(0));
    stack(main);
    expect(await send()).toBe('home');
  });

  it('reports nothing when no screen is known', async () => {
    stack(route('Unknown'));
    expect(await send()).toBeUndefined();
  });
});
