import { AvatarInfo, type AvatarJSON, MemberAvatarInfo } from '../../core/records/AvatarInfo';
import { type ImageInfo, type ImageInfoJSON, imageFromJSON } from '../../core/records/ImageInfo';
import { TeamRole, type TeamRoleJSON } from '../../member/connections/TeamRole';

interface RequirementTagJSON {
  tag_code: string;
  sort_no: number;
}

export interface TeamJSON {
  type?: string;
  team_avatar: AvatarJSON;
  cover_image?: ImageInfoJSON | null;
  /** Missing while nobody leads the team. */
  leader_avatar: AvatarJSON | null;
  team_role: TeamRoleJSON;
  game_id?: number;
  game_code: string;
  game_server_code?: string | null;
  platform_code?: string | null;
  country_code?: string | null;
  language_codes?: readonly string[] | null;
  timezone?: string | null;
  activity?: boolean | number | string | null;
  member_count?: number;
  member_limit?: number;
  is_open_for_application?: boolean;
  level?: string | null;
  goal?: string | null;
  join_requirement_floor?: unknown;
  recruitment_tags?: readonly RequirementTagJSON[] | null;
}

/** A position that a team recruits for. */
class RequirementTag {
  readonly code!: string;
  readonly sortno!: number;

  constructor(fields: RequirementTag) {
    Object.assign(this, fields);
  }

  static fromJSON({ tag_code, sort_no }: RequirementTagJSON): RequirementTag {
    return new RequirementTag({ code: tag_code, sortno: sort_no });
  }
}

/** A team as searches and lists show it. */
export class TeamModel {
  static readonly RequirementTag = RequirementTag;

  readonly id!: number;
  /** "team"; a search may hold entries of other kinds. */
  readonly type?: string;
  readonly gameId?: number;
  readonly gameCode!: string;
  readonly gameServerCode?: string | null;
  readonly countryCode?: string | null;
  readonly languageCodes!: readonly string[];
  readonly urlKey!: string;
  /** False for a team that was banned. */
  readonly isEnabled?: boolean;
  readonly name!: string;
  readonly logo!: ImageInfo | null;
  readonly border!: ImageInfo | null;
  readonly cover!: ImageInfo | null;
  /** Anything but false, 0 or nothing means that much is going on. */
  readonly activity?: boolean | number | string | null;
  readonly memberCount?: number;
  readonly memberLimit?: number;
  readonly timezone?: string | null;
  readonly isRecruiting?: boolean;
  readonly leader!: MemberAvatarInfo | null;
  readonly level?: string | null;
  /** One of `GOAL`. */
  readonly goal?: string | null;
  readonly joinRequirement?: unknown;
  /** What the signed-in member is there. */
  readonly teamRole!: TeamRole;
  readonly recruitmentTags!: readonly RequirementTag[];
  readonly platformCode?: string | null;

  constructor(fields: TeamModel) {
    Object.assign(this, fields);
  }

  static fromJSON(json: TeamJSON): TeamModel {
    const { id, urlKey, isEnabled, name, logo, border } = AvatarInfo.fromJSON(json.team_avatar);
    return new TeamModel({
      id,
      type: json.type,
      gameId: json.game_id,
      gameCode: json.game_code,
      gameServerCode: json.game_server_code,
      countryCode: json.country_code,
      languageCodes: json.language_codes ?? [],
      urlKey,
      isEnabled,
      name,
      logo,
      border,
      cover: imageFromJSON(json.cover_image),
      activity: json.activity,
      memberCount: json.member_count,
      memberLimit: json.member_limit,
      timezone: json.timezone,
      isRecruiting: json.is_open_for_application,
      leader: json.leader_avatar ? MemberAvatarInfo.fromJSON(json.leader_avatar) : null,
      level: json.level,
      goal: json.goal,
      joinRequirement: json.join_requirement_floor,
      teamRole: TeamRole.fromJSON(json.team_role),
      recruitmentTags: (json.recruitment_tags ?? []).map(RequirementTag.fromJSON),
      platformCode: json.platform_code,
    });
  }
}
