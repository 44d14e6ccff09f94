export interface ClubRoleJSON {
  is_member?: boolean;
  is_request?: boolean;
  is_follower?: boolean;
  is_owner?: boolean;
  is_admin?: boolean;
  is_judge?: boolean;
}

/** What somebody is in a club. */
export class ClubRole {
  readonly isMember?: boolean;
  /** Has applied and waits for an answer. */
  readonly isRequest?: boolean;
  readonly isFollower?: boolean;
  readonly isOwner?: boolean;
  readonly isAdmin?: boolean;
  readonly isJudge?: boolean;

  constructor(fields: ClubRole) {
    Object.assign(this, fields);
  }

  static fromJSON(json: ClubRoleJSON): ClubRole {
    return new ClubRole({
      isMember: json.is_member,
      isRequest: json.is_request,
      isFollower: json.is_follower,
      isOwner: json.is_owner,
      isAdmin: json.is_admin,
      isJudge: json.is_judge,
    });
  }
}
