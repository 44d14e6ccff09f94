import { ROLE } from '../../core/constants/socialConstants';
import { PagedList } from '../../core/lists/PagedList';
import { TeamService } from '../TeamService';
import { TeamMemberItemViewModel, type TeamMemberParent } from './TeamMemberItemViewModel';

type Id = string | number;

export const TEAM_ROLES = [
  { key: ROLE.Leader, name: 'team_leader' },
  { key: ROLE.CoLeader, name: 'team_coleader' },
  { key: ROLE.Member, name: 'me_menu_my_connection_role_member' },
] as const;

/** Everybody in a team, the leader first. */
export class MemberListViewModel implements TeamMemberParent {
  /** They all come at once. */
  readonly members = new PagedList(async () => {
    const { members, failed } = await TeamService.queryMembers(this.teamId, undefined, undefined, true);
    const rows = TeamService.sortMembers(members).map((member) => new TeamMemberItemViewModel(member, this));
    return { rows, pages: 1, failed };
  });

  constructor(readonly teamId: Id) {}
}
