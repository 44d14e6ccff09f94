import { AvatarInfo, type AvatarJSON, MemberAvatarInfo } from '../../core/records/AvatarInfo';

export interface RepTeamInvitationJSON {
  club_team_id: number;
  club_avatar: AvatarJSON;
  club_owner_avatar: AvatarJSON;
  abbr: string;
}

/** A club asks a team to represent it. */
export class RepTeamInvitation {
  /** Answers name it, and so does the end of the partnership. */
  readonly clubTeamId!: number;
  readonly club!: AvatarInfo;
  readonly clubOwner!: MemberAvatarInfo;
  /** The short name that the team would bear in the club. */
  readonly abbr!: string;

  constructor(fields: RepTeamInvitation) {
    Object.assign(this, fields);
  }

  static fromJSON(json: RepTeamInvitationJSON): RepTeamInvitation {
    return new RepTeamInvitation({
      clubTeamId: json.club_team_id,
      club: AvatarInfo.fromJSON(json.club_avatar),
      clubOwner: MemberAvatarInfo.fromJSON(json.club_owner_avatar),
      abbr: json.abbr,
    });
  }
}
