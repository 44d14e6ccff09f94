export interface TeamRoleJSON {
  is_member?: boolean;
  is_request?: boolean;
  is_leader?: boolean;
  is_coLeader?: boolean;
  is_lineup?: boolean;
}

/** What somebody is in a team. */
export class TeamRole {
  readonly isMember?: boolean;
  /** Has applied and waits for an answer. */
  readonly isRequest?: boolean;
  readonly isLeader?: boolean;
  readonly isCoLeader?: boolean;
  readonly isLineup?: boolean;

  constructor(fields: TeamRole) {
    Object.assign(this, fields);
  }

  static fromJSON(json: TeamRoleJSON): TeamRole {
    return new TeamRole({
      isMember: json.is_member,
      isRequest: json.is_request,
      isLeader: json.is_leader,
      isCoLeader: json.is_coLeader,
      isLineup: json.is_lineup,
    });
  }
}
