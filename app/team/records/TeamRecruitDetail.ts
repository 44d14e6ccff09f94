import { TeamApplicant, type TeamApplicantJSON } from './TeamApplicant';
import { type TeamDetailJSON, TeamDetailModel } from './TeamDetailModel';

export interface TeamRecruitDetailJSON {
  team: TeamDetailJSON;
  applier?: TeamApplicantJSON | null;
}

type TeamFields = Pick<
  TeamDetailModel,
  | 'id'
  | 'name'
  | 'logo'
  | 'border'
  | 'cover'
  | 'description'
  | 'recruitmentRank'
  | 'recruitmentTags'
  | 'teamRole'
  | 'gameCode'
>;

/** What somebody reads who applies to a team. */
export class TeamRecruitDetail implements TeamFields {
  readonly id!: TeamFields['id'];
  readonly name!: TeamFields['name'];
  readonly logo!: TeamFields['logo'];
  readonly border!: TeamFields['border'];
  readonly cover!: TeamFields['cover'];
  /** The signed-in member, once they have applied. */
  readonly applier!: TeamApplicant | null;
  readonly description: TeamFields['description'];
  readonly recruitmentRank!: TeamFields['recruitmentRank'];
  readonly recruitmentTags!: TeamFields['recruitmentTags'];
  readonly teamRole!: TeamFields['teamRole'];
  readonly gameCode!: TeamFields['gameCode'];

  constructor(fields: TeamRecruitDetail) {
    Object.assign(this, fields);
  }

  static fromJSON(json: TeamRecruitDetailJSON): TeamRecruitDetail {
    const team = TeamDetailModel.fromJSON(json.team);
    return new TeamRecruitDetail({
      id: team.id,
      name: team.name,
      logo: team.logo,
      border: team.border,
      cover: team.cover,
      applier: json.applier ? TeamApplicant.fromJSON(json.applier) : null,
      description: team.description,
      recruitmentRank: team.recruitmentRank,
      recruitmentTags: team.recruitmentTags,
      teamRole: team.teamRole,
      gameCode: team.gameCode,
    });
  }
}
