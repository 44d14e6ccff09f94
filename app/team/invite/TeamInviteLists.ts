import { ScreenTracker } from '../../core/analytics/ScreenTracker';
import { tracker } from '../../core/analytics/tracker';
import type { PageMeta } from '../../core/requests/BaseService';
import { MemberService } from '../../member/MemberService';
import { gameFacts } from '../members/gameFacts';
import type { TeamInvitee } from '../records/TeamInvitee';
import { TeamService } from '../TeamService';
import { InviteeViewModel } from './InviteeViewModel';
import { KeywordListViewModel } from './KeywordListViewModel';

type Id = string | number;
type Team = { teamId: Id; teamName?: string };
type InviteePage = PageMeta & { invitees: readonly TeamInvitee[] };

export class TeamInviteeViewModel extends InviteeViewModel {
  readonly inGameId?: string | null;
  readonly isVerified?: boolean;
  readonly icons: readonly string[];

  constructor(
    invitee: TeamInvitee,
    readonly parent: Team,
  ) {
    super(invitee, async () => {
      await TeamService.invite(parent.teamId, invitee.id);
      const { username } = MemberService.myProfile;
      tracker.sendTeamInvitation({ teamName: parent.teamName, username, target: invitee.username });
    });
    const { inGameId, isVerified, icons } = gameFacts(invitee.gameData);
    this.inGameId = inGameId;
    this.isVerified = isVerified;
    this.icons = icons;
  }
}

class TeamInviteList extends KeywordListViewModel<TeamInviteeViewModel> {
  constructor(
    team: Team,
    private readonly name: string,
    read: (keyword: string, page: number) => Promise<InviteePage>,
  ) {
    super(async (keyword, page) => {
      const { invitees, ...meta } = await read(keyword, page);
      return { ...meta, rows: invitees.map((invitee) => new TeamInviteeViewModel(invitee, team)) };
    });
  }

  onEnter() {
    super.onEnter();
    ScreenTracker.send(this.name);
  }
}

/** Whom the server suggests, and whom it finds once there is a keyword. */
export class TeamInviteExploreViewModel extends TeamInviteList {
  constructor(team: Team) {
    super(team, 'explore', (keyword, page) =>
      keyword
        ? TeamService.searchInvitees(team.teamId, keyword, page)
        : TeamService.queryRecommendedMembers(team.teamId, page),
    );
  }
}

/** Whom the member follows. */
export class TeamInviteFollowingViewModel extends TeamInviteList {
  constructor(team: Team) {
    super(team, 'following', (keyword, page) => TeamService.queryInvitees(team.teamId, keyword, page));
  }
}
