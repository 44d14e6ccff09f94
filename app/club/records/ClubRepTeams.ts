import { type ImageInfo, type ImageInfoJSON, imageFromJSON } from '../../core/records/ImageInfo';
import { asListOf } from '../../core/utils/kinds';

interface TeamJSON {
  team_id: number;
  url_key: string;
  name: string;
  logo_image?: ImageInfoJSON | null;
}

export interface ClubRepTeamsJSON {
  game_code: string;
  teams?: readonly TeamJSON[] | null;
}

class Team {
  readonly id!: number;
  readonly urlKey!: string;
  readonly name!: string;
  readonly logo!: ImageInfo | null;

  constructor(fields: Team) {
    Object.assign(this, fields);
  }

  static fromJSON({ team_id: id, url_key: urlKey, name, logo_image }: TeamJSON): Team {
    return new Team({ id, urlKey, name, logo: imageFromJSON(logo_image) });
  }
}

/** The teams that play one game for a club. */
export class ClubRepTeams {
  static readonly Team = Team;

  readonly gameCode!: string;
  readonly teams!: readonly Team[];

  constructor(fields: ClubRepTeams) {
    Object.assign(this, fields);
  }

  static fromJSON({ game_code: gameCode, teams }: ClubRepTeamsJSON): ClubRepTeams {
    return new ClubRepTeams({ gameCode, teams: asListOf(Team.fromJSON)(teams ?? []) });
  }
}
