import { type AvatarJSON, MemberAvatarInfo } from '../../core/records/AvatarInfo';
import type { ImageInfo } from '../../core/records/ImageInfo';

export interface ClubApplicantJSON {
  member_avatar: AvatarJSON;
  club_join_request_id: number;
}

/** Somebody who wants to join a club and waits for an answer. */
export class ClubApplicant {
  readonly id!: number;
  readonly nickname!: string;
  readonly username!: string;
  readonly avatar!: ImageInfo | null;
  readonly border!: ImageInfo | null;
  readonly isEnabled!: boolean;
  readonly level!: number | null;
  /** Answers the request. */
  readonly joinRequestId!: number;
  readonly isOnline!: boolean;

  constructor(fields: ClubApplicant) {
    Object.assign(this, fields);
  }

  static fromJSON(json: ClubApplicantJSON, isOnline = false): ClubApplicant {
    const { id, nickname, username, logo, border, isEnabled, level } = MemberAvatarInfo.fromJSON(json.member_avatar);
    return new ClubApplicant({
      id,
      nickname,
      username,
      avatar: logo,
      border,
      isEnabled: isEnabled ?? false,
      level: level ?? null,
      joinRequestId: json.club_join_request_id,
      isOnline,
    });
  }
}
