import { readPerson, type TeamPerson, type TeamPersonJSON } from './TeamPerson';

/** Where somebody stands with a team, or with a club. */
const STATUS = {
  JOINED: 'already',
  INVITED: 'invited',
  INVITABLE: 'invite',
  APPLYING: 'applying',
} as const;

export interface TeamInviteeJSON extends TeamPersonJSON {
  status: string;
}

/** Somebody whom a team could invite. */
export class TeamInvitee implements TeamPerson {
  static readonly STATUS = STATUS;

  readonly id!: number;
  readonly nickname!: string;
  readonly username!: string;
  readonly avatar!: TeamPerson['avatar'];
  readonly border!: TeamPerson['border'];
  readonly isEnabled?: boolean;
  readonly gameData!: TeamPerson['gameData'];
  /** One of `STATUS`. */
  readonly status!: string;
  readonly isOnline?: boolean;

  constructor(fields: TeamInvitee) {
    Object.assign(this, fields);
  }

  static fromJSON(json: TeamInviteeJSON, isOnline?: boolean): TeamInvitee {
    return new TeamInvitee({ ...readPerson(json, isOnline), status: json.status });
  }
}
