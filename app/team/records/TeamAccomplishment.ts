import { type ImageInfo, type ImageInfoJSON, imageFromJSON } from '../../core/records/ImageInfo';

export interface TeamAccomplishmentJSON {
  accomplishment_id: number;
  type?: string;
  game_code: string;
  event_title: string;
  event_standing?: string | number | null;
  event_link?: string | null;
  event_at: string;
  t8t_serial?: string | null;
  banner_image?: ImageInfoJSON | null;
}

/** How a team did in a tournament. */
export class TeamAccomplishment {
  readonly id!: number;
  readonly type?: string;
  readonly gameCode!: string;
  readonly eventTitle!: string;
  readonly eventStanding?: string | number | null;
  readonly eventLink?: string | null;
  readonly eventAt!: string;
  /** Leads to the tournament, when it was one of ours. */
  readonly t8tSerial?: string | null;
  readonly banner!: ImageInfo | null;

  constructor(fields: TeamAccomplishment) {
    Object.assign(this, fields);
  }

  static fromJSON(json: TeamAccomplishmentJSON): TeamAccomplishment {
    return new TeamAccomplishment({
      id: json.accomplishment_id,
      type: json.type,
      gameCode: json.game_code,
      eventTitle: json.event_title,
      eventStanding: json.event_standing,
      eventLink: json.event_link,
      eventAt: json.event_at,
      t8tSerial: json.t8t_serial,
      banner: imageFromJSON(json.banner_image),
    });
  }
}
