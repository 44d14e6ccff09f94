import { readPerson, type TeamPerson, type TeamPersonJSON } from './TeamPerson';

export interface TeamApplicantJSON extends TeamPersonJSON {
  about_applier?: string | null;
  team_join_request_id: number;
}

/** Somebody who asks to join a team. */
export class TeamApplicant implements TeamPerson {
  readonly id!: number;
  readonly nickname!: string;
  readonly username!: string;
  readonly avatar!: TeamPerson['avatar'];
  readonly border!: TeamPerson['border'];
  readonly isEnabled?: boolean;
  readonly level?: number;
  readonly gameData!: TeamPerson['gameData'];
  /** How they introduce themselves. */
  readonly about?: string | null;
  /** The answer names it, not the member. */
  readonly joinRequestId!: number;
  readonly isOnline?: boolean;

  constructor(fields: TeamApplicant) {
    Object.assign(this, fields);
  }

  static fromJSON(json: TeamApplicantJSON, isOnline?: boolean): TeamApplicant {
    return new TeamApplicant({
      ...readPerson(json, isOnline),
      level: json.member_avatar.level,
      about: json.about_applier,
      joinRequestId: json.team_join_request_id,
    });
  }
}
