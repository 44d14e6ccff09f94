import { TeamRole, type TeamRoleJSON } from '../../member/connections/TeamRole';
import { readPerson, type TeamPerson, type TeamPersonJSON } from './TeamPerson';

export interface TeamMemberJSON extends TeamPersonJSON {
  join_at?: string | null;
  last_login_at?: string | null;
  team_role: TeamRoleJSON;
  view_perms?: readonly string[] | null;
}

export class TeamMember implements TeamPerson {
  readonly id!: number;
  readonly nickname!: string;
  readonly username!: string;
  readonly avatar!: TeamPerson['avatar'];
  readonly border!: TeamPerson['border'];
  readonly isEnabled?: boolean;
  readonly gameData!: TeamPerson['gameData'];
  readonly joinAt?: string | null;
  readonly lastLoginAt?: string | null;
  readonly teamRole!: TeamRole;
  /** What the signed-in member may do to this one, in the server's order. */
  readonly viewerPerms?: readonly string[] | null;
  readonly isOnline?: boolean;

  constructor(fields: TeamMember) {
    Object.assign(this, fields);
  }

  static fromJSON(json: TeamMemberJSON, isOnline?: boolean): TeamMember {
    return new TeamMember({
      ...readPerson(json, isOnline),
      joinAt: json.join_at,
      lastLoginAt: json.last_login_at,
      teamRole: TeamRole.fromJSON(json.team_role),
      viewerPerms: json.view_perms,
    });
  }
}
