import { AppManager } from '../core/app/AppManager';
import { AppService } from '../core/app/AppService';
import { TeamTalkTarget } from '../core/constants/talkTargets';
import { NavigationManager, resetAction } from '../core/navigation/NavigationManager';
import type { ParamsArgument } from '../core/navigation/RouteParams';
import { APP_STACK, type AppStackRoute, EXPLORE_MORE_TAB, MAIN_TAB, NAV } from '../core/navigation/routeKeys';
import { DetailedError } from '../core/requests/errors';
import { type DataMap, isDataMap } from '../core/requests/HttpRequest';
import { WebUrl } from '../core/requests/WebUrl';
import { I18n } from '../core/texts/I18n';
import { MemberService } from '../member/MemberService';
import { ACTION, type ActionName } from './categories';

export { ACTION };

type Id = string | number;

/** What came of binding a team to a club, by the status that the server gives. */
const REP_TEAM_FAILURES = ['U5006', 'U5019', 'U5020', 'U5021', 'T1032'];

export const notificationActionHelpers = {
  generateError: (action: unknown, message: string) => new Error(`action: ${action}, message: ${message}`),

  /** From outside of the app the page stands alone over the main tabs, whatever was open before. */
  goScreen<Route extends AppStackRoute>(fromOuter: boolean, route: Route, ...[params]: ParamsArgument<Route>) {
    if (!fromOuter) {
      NavigationManager.navigate<string>(NAV.AppStack, route, params);
    } else if (route === APP_STACK.Main) {
      NavigationManager.resetToScreen<string>(NAV.AppStack, route, params);
    } else {
      NavigationManager.dispatch(
        NAV.AppStack,
        resetAction([{ routeName: APP_STACK.Main }, { routeName: route, params }]),
      );
    }
  },

  getTeamInfo: (urlKey: Id) =>
    withBusyCursor(async () => (await import('../team/TeamService')).TeamService.queryInfo(String(urlKey))),

  getClubInfo: (urlKey: Id) =>
    withBusyCursor(async () => (await import('../club/ClubService')).ClubService.queryClubInfo(String(urlKey))),

  /** These entries of the data, all of which have to be there. */
  validateParams<Key extends string>(action: unknown, data: DataMap = {}, keys: readonly Key[] = []): Record<Key, Id> {
    const picked = Object.fromEntries(keys.map((key) => [key, data[key]]));
    if (!Object.values(picked).every(isId)) {
      throw notificationActionHelpers.generateError(action, JSON.stringify(picked));
    }
    return picked as Record<Key, Id>;
  },

  checkRepTeamInviteResult({ status }: { status?: string }) {
    if (status && REP_TEAM_FAILURES.includes(status)) throw new DetailedError(I18n.t(`api_${status}_error_msg`));
  },
};

const { goScreen, getTeamInfo, getClubInfo, validateParams } = notificationActionHelpers;

const isId = (value: unknown) => typeof value === 'string' || typeof value === 'number';

/** Failures go on to the caller, who shows them. */
async function withBusyCursor<T>(ask: () => Promise<T>): Promise<T> {
  AppManager.showBusyCursor();
  try {
    return await ask();
  } finally {
    AppManager.hideBusyCursor();
  }
}

interface Step {
  /** Opens a page of the app. */
  go: <Route extends AppStackRoute>(route: Route, ...params: ParamsArgument<Route>) => void;
  /** Entries of the notification's data without which there is nothing to open. */
  need: <Key extends string>(...keys: Key[]) => Record<Key, Id>;
}

const openTeamSetting = ({ go, need }: Step) => go(APP_STACK.TeamSetting, { urlKey: teamKey(need) });
const openClub = ({ go, need }: Step) => go(APP_STACK.ClubDetail, { urlKey: clubKey(need) });
const teamKey = (need: Step['need']) => String(need('team_url_key').team_url_key);
const clubKey = (need: Step['need']) => String(need('club_url_key').club_url_key);

/** What isn't named here does nothing. */
const STEPS: Partial<Record<ActionName, (step: Step) => unknown>> = {
  [ACTION.HowToGetVeroZuz]: () =>
    AppService.openInAppBrowser(new WebUrl.Support().absoluteUri, { dismissButtonStyle: 'close' }),
  [ACTION.CourseLink]: ({ need }) => {
    const { course_reservation_serial: serial } = need('course_reservation_serial');
    return AppService.openInAppBrowser(new WebUrl.CourseUrl(serial).absoluteUri);
  },
  [ACTION.NewMessage]: () =>
    AppManager.showMessage({
      title: I18n.t('club_inbox_new_msg_pop_title'),
      message: I18n.t('club_inbox_new_msg_pop_desc'),
    }),

  [ACTION.SinglePost]: ({ go, need }) => go(APP_STACK.SinglePost, { postId: need('story_id').story_id }),
  [ACTION.SinglePostComment]: ({ go, need }) => {
    const { story_id: postId, comment_id: openToComment } = need('story_id', 'comment_id');
    go(APP_STACK.SinglePost, { postId, openToComment });
  },
  [ACTION.SingleTournament]: ({ go, need }) =>
    go(APP_STACK.TournamentHome, { serial: String(need('t8t_serial').t8t_serial) }),

  [ACTION.TeamPage]: ({ go, need }) => go(APP_STACK.TeamDetail, { urlKey: teamKey(need) }),
  [ACTION.TeamPageOverView]: ({ go, need }) =>
    go(APP_STACK.TeamDetail, { urlKey: teamKey(need), initTabTypeOverView: true }),
  [ACTION.TeamSetting]: openTeamSetting,
  [ACTION.RepTeamInvite]: openTeamSetting,
  [ACTION.TeamChat]: async ({ go, need }) => {
    const { id, urlKey, name, logo } = await getTeamInfo(teamKey(need));
    const avatar = logo ? AppManager.getAbsoluteURL(logo) : undefined;
    const talk = new TeamTalkTarget({ id, urlKey, nickname: name, avatar });
    go(APP_STACK.Talk, { talk, disconnectOnLeave: true });
  },
  [ACTION.TeamMemberShip]: async ({ go, need }) => {
    const { id, name } = await getTeamInfo(teamKey(need));
    go(APP_STACK.TeamMembership, { teamId: id, trackInfo: { teamName: name } });
  },
  [ACTION.TeamSettingMore]: async ({ go, need }) => {
    const { id, gameCode } = await getTeamInfo(teamKey(need));
    const { TeamMemberRequestListViewModel } = await import('../team/requests/TeamMemberRequestListViewModel');
    go(APP_STACK.TeamSettingMore, { viewModel: new TeamMemberRequestListViewModel({ teamId: id, gameCode }) });
  },

  [ACTION.ClubPage]: openClub,
  [ACTION.ClubInviteManager]: openClub,
  [ACTION.ClubMembership]: async ({ go, need }) =>
    go(APP_STACK.ClubMembership, { clubId: (await getClubInfo(clubKey(need))).id }),
  [ACTION.ClubFollowerList]: async ({ go, need }) =>
    go(APP_STACK.ClubFollowerList, { clubId: (await getClubInfo(clubKey(need))).id }),

  [ACTION.PlayerFollowList]: ({ go }) => go(APP_STACK.Follow, { username: myName() }),
  [ACTION.PlayerCard]: ({ go }) => go(APP_STACK.PlayerCard, { username: myName() }),
  [ACTION.PlayerPass]: ({ go }) => go(APP_STACK.MissionList),
  [ACTION.Notification]: ({ go }) => go(APP_STACK.Notification),
  // A tab of the main page, which closes everything above it.
  [ACTION.TeamSearch]: ({ go }) =>
    go(APP_STACK.Main, {
      initTab: MAIN_TAB.ExploreMore,
      initParams: { initTab: EXPLORE_MORE_TAB.Team, timestamp: Date.now() },
    }),
};

const myName = () => MemberService.myProfile.username ?? '';

const KEYS: ReadonlySet<string> = new Set(Object.keys(ACTION));
const STAYING: readonly ActionName[] = [
  ACTION.Notification,
  ACTION.RepTeamInvite,
  ACTION.ClubInviteManager,
  ACTION.TeamManagement,
  ACTION.TeamApplicationManagement,
];
const NAVIGATING: ReadonlySet<ActionName | null> = new Set(
  Object.values(ACTION).filter((name) => !STAYING.includes(name)),
);

export const ActionRunner = {
  /** Does what the notification is for. Never fails: the member is told what went wrong, and stays where they are. */
  async run(
    { name = null, params }: { name?: ActionName | null; params?: { data?: unknown } } = {},
    _viewModel: unknown = null,
    fromOuter = false,
  ): Promise<void> {
    const data = isDataMap(params?.data) ? params.data : {};
    try {
      await (name && STEPS[name])?.({
        go: (route, ...given) => goScreen(fromOuter, route, ...given),
        need: (...keys) => validateParams(name, data, keys),
      });
    } catch (error) {
      AppManager.showError(error);
    }
  },

  /** Whether a row with this action can be tapped. */
  isNavigateAction: (name: ActionName | null): boolean => NAVIGATING.has(name),

  /** Whether `ACTION` has the key. */
  isAction: (key: string): boolean => KEYS.has(key),
};
