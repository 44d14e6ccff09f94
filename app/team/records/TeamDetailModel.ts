import { type GameTagJSON, RankTag } from '../../core/games/RankTag';
import { AvatarInfo, type AvatarJSON } from '../../core/records/AvatarInfo';
import { type TeamJSON, TeamModel } from './TeamModel';

interface RepTeamJSON {
  club_avatar: AvatarJSON;
  club_team_id: number;
  abbr: string;
}

export interface TeamDetailJSON extends TeamJSON {
  about_team?: string | null;
  rule?: string | null;
  description?: string | null;
  recruitment_rank?: GameTagJSON | null;
  repteam?: RepTeamJSON | null;
}

/** The club that a team represents. */
class RepTeam {
  readonly club!: AvatarInfo;
  readonly clubTeamId!: number;
  /** The short name that the team bears there. */
  readonly abbr!: string;

  constructor(fields: RepTeam) {
    Object.assign(this, fields);
  }

  static fromJSON({ club_avatar, club_team_id, abbr }: RepTeamJSON): RepTeam {
    return new RepTeam({ club: AvatarInfo.fromJSON(club_avatar), clubTeamId: club_team_id, abbr });
  }
}

/** A team as its own page shows it. */
export class TeamDetailModel extends TeamModel {
  static readonly RepTeam = RepTeam;

  readonly about?: string | null;
  readonly rule?: string | null;
  /** Whom the team looks for. */
  readonly description?: string | null;
  /** The lowest rank that it asks for. */
  readonly recruitmentRank!: RankTag | null;
  readonly repteam!: RepTeam | null;

  constructor(fields: TeamDetailModel) {
    super(fields);
    Object.assign(this, fields);
  }

  static fromJSON(json: TeamDetailJSON): TeamDetailModel {
    return new TeamDetailModel({
      ...TeamModel.fromJSON(json),
      about: json.about_team,
      rule: json.rule,
      description: json.description,
      recruitmentRank: json.recruitment_rank ? RankTag.fromJSON(json.recruitment_rank) : null,
      repteam: json.repteam ? RepTeam.fromJSON(json.repteam) : null,
    });
  }
}
