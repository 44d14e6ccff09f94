import { NavigationManager, resetAction } from '../../core/navigation/NavigationManager';
import { openPage } from '../../core/navigation/openPage';
import { APP_STACK, MAIN_TAB, NAV } from '../../core/navigation/routeKeys';
import { MemberListViewModel } from './MemberListViewModel';

export interface TeamMembershipParams {
  teamId: string | number;
  /** What analytics know of the team; absent when a notification opened the page, and so is its key. */
  trackInfo?: { teamName?: unknown };
  urlKey?: string;
}

/** The members of a team, for those who may invite others and change what they are. */
export class TeamMembershipViewModel extends MemberListViewModel {
  constructor(private readonly team: TeamMembershipParams) {
    super(team.teamId);
  }

  onInviteClicked = () => {
    const { teamId, trackInfo } = this.team;
    const teamName = trackInfo?.teamName as string | undefined;
    openPage(APP_STACK.TeamInvite, { teamId, teamName });
  };

  onMemberUpdated = async (reset: boolean) => {
    const { urlKey } = this.team;
    if (reset && urlKey) showTeamAnew(urlKey);
    else await this.members.restart();
  };

  onMemberUpdateFailed = () => this.members.renew();
}

/**
 * The signed-in member is something else in the team now: its page is opened anew, over the Me tab and, where the member
 * came from there, the page of their connections.
 */
function showTeamAnew(urlKey: string) {
  const { routes } = NavigationManager.getState(NAV.AppStack);
  const open = routes.findLast(
    ({ routeName, params }) => routeName === APP_STACK.TeamDetail && params?.urlKey === urlKey,
  );
  const connections = routes.filter(({ routeName }) => routeName === APP_STACK.MyConnections).slice(0, 1);
  NavigationManager.dispatch(
    NAV.AppStack,
    resetAction([
      { routeName: APP_STACK.Main, params: { initTab: MAIN_TAB.Me } },
      ...connections.map(({ routeName, params }) => ({ routeName, params })),
      { routeName: APP_STACK.TeamDetail, params: { ...open?.params, urlKey } },
    ]),
  );
}
