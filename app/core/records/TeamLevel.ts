import { asText } from '../utils/kinds';

type TeamLevelFields = Omit<TeamLevel, 'serialize'>;

export interface TeamLevelJSON {
  level_code: string;
  max_member_count: number;
  max_coLeader_count: number;
  is_event: boolean;
  is_lineup: boolean;
  is_title: boolean;
  unit_amount: number;
  sort_no: number;
}

/** One of the levels a team can rise to. */
export class TeamLevel {
  readonly code: string;
  readonly maxMemberCount: number;
  readonly maxCoLeaderCount: number;
  readonly isEvent: boolean;
  readonly isLineup: boolean;
  readonly isTitle: boolean;
  readonly unitAmount: number;
  readonly sort: number;

  constructor(values: TeamLevelFields) {
    this.code = asText(values.code);
    this.maxMemberCount = values.maxMemberCount;
    this.maxCoLeaderCount = values.maxCoLeaderCount;
    this.isEvent = values.isEvent;
    this.isLineup = values.isLineup;
    this.isTitle = values.isTitle;
    this.unitAmount = values.unitAmount;
    this.sort = values.sort;
  }

  serialize(): TeamLevelFields {
    return { ...this };
  }

  static deserialize(stored: TeamLevelFields): TeamLevel {
    return new TeamLevel(stored);
  }

  static fromJSON(json: TeamLevelJSON): TeamLevel {
    return new TeamLevel({
      code: json.level_code,
      maxMemberCount: json.max_member_count,
      maxCoLeaderCount: json.max_coLeader_count,
      isEvent: json.is_event,
      isLineup: json.is_lineup,
      isTitle: json.is_title,
      unitAmount: json.unit_amount,
      sort: json.sort_no,
    });
  }
}
