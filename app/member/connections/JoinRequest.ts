import { AvatarInfo, type AvatarJSON } from '../../core/records/AvatarInfo';

export interface JoinRequestJSON {
  avatar: AvatarJSON;
  join_request_id: number;
  abbr?: string | null;
  apply_at?: string;
}

/** The signed-in member's application to a team or club that hasn't answered yet. */
export class JoinRequest {
  readonly avatar!: AvatarInfo;
  readonly id!: number;
  readonly abbr?: string | null;
  readonly applyAt?: string;

  constructor(fields: JoinRequest) {
    Object.assign(this, fields);
  }

  static fromJSON(json: JoinRequestJSON): JoinRequest {
    return new JoinRequest({
      avatar: AvatarInfo.fromJSON(json.avatar),
      id: json.join_request_id,
      abbr: json.abbr,
      applyAt: json.apply_at,
    });
  }
}
