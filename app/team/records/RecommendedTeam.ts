import { AvatarInfo, type AvatarJSON } from '../../core/records/AvatarInfo';
import { type ImageInfo, type ImageInfoJSON, imageFromJSON } from '../../core/records/ImageInfo';
import { TeamRole, type TeamRoleJSON } from '../../member/connections/TeamRole';

export interface RecommendedTeamJSON {
  team_avatar: AvatarJSON;
  cover_image?: ImageInfoJSON | null;
  game_code: string;
  application_description?: string | null;
  about_team?: string | null;
  team_role: TeamRoleJSON;
}

/** A team that the home page suggests. */
export class RecommendedTeam {
  /** Its place in the list of all that were suggested. */
  readonly index!: number;
  readonly id!: number;
  readonly urlKey!: string;
  readonly name!: string;
  readonly logo!: ImageInfo | null;
  readonly border!: ImageInfo | null;
  readonly cover!: ImageInfo | null;
  readonly isEnabled?: boolean;
  readonly gameCode!: string;
  /** Whom the team looks for. */
  readonly description?: string | null;
  readonly about?: string | null;
  readonly teamRole!: TeamRole;

  constructor(fields: RecommendedTeam) {
    Object.assign(this, fields);
  }

  static fromJSON(json: RecommendedTeamJSON & { index: number }): RecommendedTeam {
    const { id, urlKey, name, logo, border, isEnabled } = AvatarInfo.fromJSON(json.team_avatar);
    return new RecommendedTeam({
      index: json.index,
      id,
      urlKey,
      name,
      logo,
      border,
      cover: imageFromJSON(json.cover_image),
      isEnabled,
      gameCode: json.game_code,
      description: json.application_description,
      about: json.about_team,
      teamRole: TeamRole.fromJSON(json.team_role),
    });
  }
}
