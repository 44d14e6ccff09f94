import { type AvatarJSON, MemberAvatarInfo } from '../../core/records/AvatarInfo';
import type { ImageInfo } from '../../core/records/ImageInfo';

export interface ClubInviteeJSON {
  avatar: AvatarJSON;
  follower_count?: number;
  recommend_reason?: string | null;
  status?: string | null;
}

/** Somebody who could be invited into a club. */
export class ClubInvitee {
  readonly id!: number;
  readonly nickname!: string;
  readonly username!: string;
  readonly avatar!: ImageInfo | null;
  readonly border!: ImageInfo | null;
  readonly isEnabled!: boolean;
  readonly followerCount!: number;
  readonly recommendReason!: string | null;
  /** One of `TeamInvitee.STATUS`, or what a newer server says. */
  readonly status!: string | null;
  readonly isOnline!: boolean;

  constructor(fields: ClubInvitee) {
    Object.assign(this, fields);
  }

  static fromJSON(json: ClubInviteeJSON, isOnline = false): ClubInvitee {
    const { id, nickname, username, logo, border, isEnabled } = MemberAvatarInfo.fromJSON(json.avatar);
    return new ClubInvitee({
      id,
      nickname,
      username,
      avatar: logo,
      border,
      isEnabled: isEnabled ?? false,
      followerCount: json.follower_count ?? 0,
      recommendReason: json.recommend_reason ?? null,
      status: json.status ?? null,
      isOnline,
    });
  }
}
