import { AvatarInfo, type AvatarJSON, MemberAvatarInfo } from '../core/records/AvatarInfo';
import type { ImageInfo } from '../core/records/ImageInfo';
import { asListOf } from '../core/utils/kinds';

type Id = string | number;

interface TeamPlayerJSON {
  t8t_team_player_id: Id;
  avatar: AvatarJSON;
  checkin_type?: string | null;
  t8t_checkin_at?: string | null;
  is_starter?: boolean;
}

export interface TournamentTeamJSON {
  t8t_team_id: Id;
  avatar: AvatarJSON;
  checkin_type?: string | null;
  is_register_finish?: boolean;
  is_all_checkin?: boolean;
  seed?: number | null;
  reg_no?: number | null;
  team_players?: readonly TeamPlayerJSON[] | null;
}

export interface TournamentPlayerJSON {
  t8t_player_id: Id;
  avatar: AvatarJSON;
  checkin_type?: string | null;
  t8t_checkin_at?: string | null;
  is_register_finish?: boolean;
  is_blocked?: boolean;
  is_all_checkin?: boolean;
  status?: string | null;
  is_starter?: boolean;
  seed?: number | null;
  reg_no?: number | null;
}

export interface TeamMemberStatusJSON {
  avatar: AvatarJSON;
  is_club_member?: boolean;
  is_in_game_id_verified?: boolean;
  is_in_region?: boolean;
  in_game_id?: string | null;
}

/** What the records below take from a member's avatar. */
const readMember = (json: AvatarJSON) => {
  const { id, nickname, username, logo: avatar, border, isEnabled } = MemberAvatarInfo.fromJSON(json);
  return { id, nickname, username, avatar, border, isEnabled };
};

const readPlayer = (json: AvatarJSON) => {
  const { id: memberId, ...member } = readMember(json);
  return { memberId, ...member };
};

/** Somebody who plays in a registered team. */
export class TeamPlayer {
  /** Of the registration; the member has `memberId`. */
  readonly id!: Id;
  readonly memberId!: number;
  readonly nickname!: string;
  readonly username!: string;
  readonly avatar!: ImageInfo | null;
  readonly border!: ImageInfo | null;
  readonly isEnabled?: boolean;
  readonly checkinType?: string | null;
  readonly checkinAt?: string | null;
  readonly isStarter?: boolean;

  constructor(fields: TeamPlayer) {
    Object.assign(this, fields);
  }

  static fromJSON(json: TeamPlayerJSON): TeamPlayer {
    return new TeamPlayer({
      id: json.t8t_team_player_id,
      ...readPlayer(json.avatar),
      checkinType: json.checkin_type,
      checkinAt: json.t8t_checkin_at,
      isStarter: json.is_starter,
    });
  }
}

/** A team that is registered for a tournament. */
export class TournamentTeam {
  static readonly Player = TeamPlayer;

  /** Of the registration; the team has `teamId`. */
  readonly id!: Id;
  readonly teamId!: number;
  readonly name!: string;
  readonly urlKey!: string;
  readonly logo!: ImageInfo | null;
  readonly border!: ImageInfo | null;
  readonly isEnabled?: boolean;
  readonly checkinType?: string | null;
  readonly isRegisterationFinished?: boolean;
  readonly isAllCheckin?: boolean;
  readonly seed?: number | null;
  readonly regNo?: number | null;
  readonly players!: readonly TeamPlayer[];

  constructor(fields: TournamentTeam) {
    Object.assign(this, fields);
  }

  static fromJSON(json: TournamentTeamJSON): TournamentTeam {
    const { id: teamId, name, urlKey, logo, border, isEnabled } = AvatarInfo.fromJSON(json.avatar);
    return new TournamentTeam({
      id: json.t8t_team_id,
      teamId,
      name,
      urlKey,
      logo,
      border,
      isEnabled,
      checkinType: json.checkin_type,
      isRegisterationFinished: json.is_register_finish,
      isAllCheckin: json.is_all_checkin,
      seed: json.seed,
      regNo: json.reg_no,
      players: asListOf(TeamPlayer.fromJSON)(json.team_players ?? []),
    });
  }
}

/** Somebody who is registered for a tournament of single players. */
export class TournamentPlayer {
  /** Of the registration; the member has `memberId`. */
  readonly id!: Id;
  readonly memberId!: number;
  readonly nickname!: string;
  readonly username!: string;
  readonly avatar!: ImageInfo | null;
  readonly border!: ImageInfo | null;
  readonly isEnabled?: boolean;
  readonly checkinType?: string | null;
  readonly checkinAt?: string | null;
  readonly isRegisterationFinished?: boolean;
  readonly isBlocked?: boolean;
  readonly isAllCheckin?: boolean;
  readonly status?: string | null;
  readonly isStarter?: boolean;
  readonly seed?: number | null;
  readonly regNo?: number | null;

  constructor(fields: TournamentPlayer) {
    Object.assign(this, fields);
  }

  static fromJSON(json: TournamentPlayerJSON): TournamentPlayer {
    return new TournamentPlayer({
      id: json.t8t_player_id,
      ...readPlayer(json.avatar),
      checkinType: json.checkin_type,
      checkinAt: json.t8t_checkin_at,
      isRegisterationFinished: json.is_register_finish,
      isBlocked: json.is_blocked,
      isAllCheckin: json.is_all_checkin,
      status: json.status,
      isStarter: json.is_starter,
      seed: json.seed,
      regNo: json.reg_no,
    });
  }
}

/** Somebody of a team, and whether the server would let them take part. */
export class TournamentTeamMemberStatus {
  readonly id!: number;
  readonly username!: string;
  readonly nickname!: string;
  readonly avatar!: ImageInfo | null;
  readonly border!: ImageInfo | null;
  readonly isEnabled?: boolean;
  readonly isClubMember?: boolean;
  readonly isInGameIdVerified?: boolean;
  readonly isInRegion?: boolean;
  /** For the game of the tournament. */
  readonly inGameId?: string | null;

  constructor(fields: TournamentTeamMemberStatus) {
    Object.assign(this, fields);
  }

  static fromJSON(json: TeamMemberStatusJSON): TournamentTeamMemberStatus {
    return new TournamentTeamMemberStatus({
      ...readMember(json.avatar),
      isClubMember: json.is_club_member,
      isInGameIdVerified: json.is_in_game_id_verified,
      isInRegion: json.is_in_region,
      inGameId: json.in_game_id,
    });
  }
}
