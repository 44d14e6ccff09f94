import { AvatarInfo, type AvatarJSON } from '../../core/records/AvatarInfo';

export interface MemberEventJSON {
  game_code?: string;
  event_at: string;
  event_type: string;
  event_code?: string;
  event_name?: string;
  target_type?: string;
  display_avatar: AvatarJSON;
  /** A record as JSON text. */
  data: string | null;
  is_featured?: boolean;
}

/** A tournament or a course in the member's calendar. */
export class MemberEvent {
  readonly gameCode?: string;
  readonly eventAt!: string;
  /** "t8t" (a tournament) or "course". */
  readonly type!: string;
  /** How far it has come. */
  readonly code?: string;
  readonly name?: string;
  readonly targetType?: string;
  readonly avatar!: AvatarInfo;
  readonly data!: { event_serial?: string } | null;
  readonly isFeatured?: boolean;

  constructor(fields: MemberEvent) {
    Object.assign(this, fields);
  }

  static fromJSON(json: MemberEventJSON): MemberEvent {
    return new MemberEvent({
      gameCode: json.game_code,
      eventAt: json.event_at,
      type: json.event_type,
      code: json.event_code,
      name: json.event_name,
      targetType: json.target_type,
      avatar: AvatarInfo.fromJSON(json.display_avatar),
      data: JSON.parse(json.data as string),
      isFeatured: json.is_featured,
    });
  }
}
