import { AvatarInfo, type AvatarJSON } from '../core/records/AvatarInfo';
import { type ImageInfo, type ImageInfoJSON, imageFromJSON } from '../core/records/ImageInfo';

type Id = string | number;

export interface BracketJSON {
  t8t_bracket_id: Id;
  name?: string;
  bracket_type: string;
  start_at?: string | null;
  is_completed?: boolean;
  sort_no?: number;
  bracket_size?: number;
  competition_count?: number;
}

interface ClubJSON {
  club_id: Id;
  url_key: string;
  is_feature?: boolean;
  club_avatar?: { logo_image?: ImageInfoJSON | null } | null;
  name: string;
  is_follower?: boolean;
}

interface ConnectedInfoJSON {
  count: number;
  avatar?: AvatarJSON | null;
  type: string;
}

interface ViewerStatusJSON {
  is_register: boolean;
  is_joined: boolean;
  is_checked_in: boolean;
  checkin_type: string | null;
}

export interface TournamentJSON {
  t8t_id: Id;
  t8t_lite: {
    game_code: string;
    name: string;
    is_league: boolean;
    t8t_serial: Id;
    t8t_format: string;
    status: string;
    event_start_at: string;
    registration_start_at: string;
    registration_end_at: string;
    t8t_checkin_end?: string | null;
  };
  banner_image?: ImageInfoJSON | null;
  brackets: readonly BracketJSON[];
  total_prize_type?: string | null;
  total_prize_pool_text?: string | null;
  total_prize_pool?: Id | null;
  participant_limit?: number | null;
  ticket_type?: string | null;
  ticket_price?: Id | null;
  open_rule?: string;
  participants_count?: number;
  club: ClubJSON;
  connected_info?: ConnectedInfoJSON | null;
  regions?: readonly string[] | null;
  registration_count?: number;
  t8t_me?: ViewerStatusJSON | null;
  platforms?: readonly string[] | null;
}

class Bracket {
  readonly id!: Id;
  readonly name?: string;
  /** "single", "double" (elimination), "ffa", "swiss", "rr" (round robin) or "racing". */
  readonly type!: string;
  readonly startAt?: string | null;
  readonly isCompleted?: boolean;
  readonly sortno?: number;
  readonly size?: number;
  readonly competitionCount?: number;

  constructor(fields: Bracket) {
    Object.assign(this, fields);
  }

  static fromJSON(json: BracketJSON): Bracket {
    return new Bracket({
      id: json.t8t_bracket_id,
      name: json.name,
      type: json.bracket_type,
      startAt: json.start_at,
      isCompleted: json.is_completed,
      sortno: json.sort_no,
      size: json.bracket_size,
      competitionCount: json.competition_count,
    });
  }
}

/** The club that holds the tournament. */
class Club {
  readonly id!: Id;
  readonly urlKey!: string;
  readonly isFeature?: boolean;
  readonly avatar!: ImageInfo | null;
  readonly name!: string;
  /** The signed-in member follows it. */
  readonly isFollower?: boolean;

  constructor(fields: Club) {
    Object.assign(this, fields);
  }

  static fromJSON(json: ClubJSON): Club {
    return new Club({
      id: json.club_id,
      urlKey: json.url_key,
      isFeature: json.is_feature,
      avatar: imageFromJSON(json.club_avatar?.logo_image),
      name: json.name,
      isFollower: json.is_follower,
    });
  }
}

class ConnnectedInfo {
  readonly count!: number;
  readonly avatar!: AvatarInfo | null;
  readonly type!: string;

  constructor(fields: ConnnectedInfo) {
    Object.assign(this, fields);
  }

  static fromJSON({ count, avatar, type }: ConnectedInfoJSON): ConnnectedInfo {
    return new ConnnectedInfo({ count, avatar: avatar ? AvatarInfo.fromJSON(avatar) : null, type });
  }
}

/** How the signed-in member stands to a tournament. */
export class ViewerStatus {
  /** The member made the registration, and only so may take it back. */
  readonly isRegister!: boolean;
  /** The member takes part, alone or in a registered team. */
  readonly isJoined!: boolean;
  readonly isCheckedIn!: boolean;
  /** "checkin", "waiting", or the text "null" where nobody has to check in. */
  readonly checkinType!: string | null;

  constructor(fields: ViewerStatus) {
    Object.assign(this, fields);
  }

  static fromJSON(json: ViewerStatusJSON): ViewerStatus {
    return new ViewerStatus({
      isRegister: json.is_register,
      isJoined: json.is_joined,
      isCheckedIn: json.is_checked_in,
      checkinType: json.checkin_type,
    });
  }
}

export type TournamentFields = Omit<Tournament, never>;

/** A tournament as lists and searches show it. Dates are ISO texts, several texts may read "null". */
export class Tournament {
  static readonly Bracket = Bracket;
  static readonly Club = Club;
  static readonly ConnnectedInfo = ConnnectedInfo;
  static readonly ViewerStatus = ViewerStatus;

  readonly id!: Id;
  readonly gameCode!: string;
  readonly cover!: ImageInfo | null;
  readonly name!: string;
  /** It has several stages, each with brackets of its own. */
  readonly isLeague!: boolean;
  /** Names the tournament in addresses and requests. */
  readonly serial!: Id;
  /** "1v1", player against player, or "TvT", team against team. */
  readonly format!: string;
  /** One of `TOURNAMENT_STATUS`. */
  readonly status!: string;
  readonly eventStartAt!: string;
  readonly registrationStartAt!: string;
  readonly registrationEndAt!: string;
  readonly checkinEnd?: string | null;
  readonly brackets!: readonly Bracket[];
  readonly totalPrizeType?: string | null;
  readonly totalPrizePoolText?: string | null;
  readonly totalPrizePool?: Id | null;
  readonly participantLimit?: number | null;
  /** "free", or a text that is shown as it is. */
  readonly ticketType?: string | null;
  readonly ticketPrice?: Id | null;
  /** "public", "private" or "private_import". */
  readonly openRule?: string;
  readonly participantsCount?: number;
  readonly club!: Club;
  readonly connectedInfo!: ConnnectedInfo | null;
  readonly regions?: readonly string[] | null;
  readonly registrationCount?: number;
  /** Null for whoever asked without being signed in. */
  readonly viewerStatus!: ViewerStatus | null;
  readonly platformCodes?: readonly string[] | null;

  constructor(fields: TournamentFields) {
    Object.assign(this, fields);
  }

  static fromJSON(json: TournamentJSON): Tournament {
    const { t8t_lite: lite } = json;
    return new Tournament({
      id: json.t8t_id,
      gameCode: lite.game_code,
      cover: imageFromJSON(json.banner_image),
      name: lite.name,
      isLeague: lite.is_league,
      serial: lite.t8t_serial,
      format: lite.t8t_format,
      status: lite.status,
      eventStartAt: lite.event_start_at,
      registrationStartAt: lite.registration_start_at,
      registrationEndAt: lite.registration_end_at,
      checkinEnd: lite.t8t_checkin_end,
      brackets: json.brackets.map(Bracket.fromJSON),
      totalPrizeType: json.total_prize_type,
      totalPrizePoolText: json.total_prize_pool_text,
      totalPrizePool: json.total_prize_pool,
      participantLimit: json.participant_limit,
      ticketType: json.ticket_type,
      ticketPrice: json.ticket_price,
      openRule: json.open_rule,
      participantsCount: json.participants_count,
      club: Club.fromJSON(json.club),
      connectedInfo: json.connected_info ? ConnnectedInfo.fromJSON(json.connected_info) : null,
      regions: json.regions,
      registrationCount: json.registration_count,
      viewerStatus: json.t8t_me ? ViewerStatus.fromJSON(json.t8t_me) : null,
      platformCodes: json.platforms,
    });
  }
}
