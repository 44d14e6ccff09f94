import { type ImageInfo, type ImageInfoJSON, imageFromJSON } from '../../core/records/ImageInfo';

export interface AccomplishmentJSON {
  accomplishment_id: number;
  type?: string;
  game_code?: string;
  event_title?: string;
  event_standing?: string | number | null;
  event_link?: string | null;
  event_at?: string;
  team_name?: string | null;
  t8t_serial?: string | null;
  banner_image?: ImageInfoJSON | null;
}

/** A result that a member is proud of. */
export class Accomplishment {
  readonly id!: number;
  readonly type?: string;
  readonly gameCode?: string;
  readonly eventTitle?: string;
  /** The place reached. */
  readonly eventStanding?: string | number | null;
  readonly eventLink?: string | null;
  readonly eventAt?: string;
  readonly teamName?: string | null;
  /** Serial of the tournament. */
  readonly t8tSerial?: string | null;
  readonly banner!: ImageInfo | null;

  constructor(fields: Accomplishment) {
    Object.assign(this, fields);
  }

  static fromJSON(json: AccomplishmentJSON): Accomplishment {
    return new Accomplishment({
      id: json.accomplishment_id,
      type: json.type,
      gameCode: json.game_code,
      eventTitle: json.event_title,
      eventStanding: json.event_standing,
      eventLink: json.event_link,
      eventAt: json.event_at,
      teamName: json.team_name,
      t8tSerial: json.t8t_serial,
      banner: imageFromJSON(json.banner_image),
    });
  }
}
