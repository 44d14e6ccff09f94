import { AvatarInfo, type AvatarJSON, MemberAvatarInfo } from '../../core/records/AvatarInfo';
import { type ImageInfo, type ImageInfoJSON, imageFromJSON } from '../../core/records/ImageInfo';

export interface RecommendedPlayerJSON {
  avatar: AvatarJSON;
  cover_image?: ImageInfoJSON | null;
  follower_count?: number;
  is_following?: boolean;
  recommend_reason?: string | number | null;
}

/** Somebody whom the signed-in member may want to know. */
export class RecommendedPlayer {
  readonly memberId!: number;
  readonly urlKey!: string;
  readonly isEnabled?: boolean;
  readonly username?: string;
  readonly nickname?: string;
  /** As the server sent it. */
  readonly avatar!: AvatarJSON;
  readonly logo!: ImageInfo | null;
  readonly border!: ImageInfo | null;
  readonly cover!: ImageInfo | null;
  readonly followerCount?: number;
  readonly isFollowing?: boolean;
  readonly recommendReason?: string | number | null;

  constructor(fields: RecommendedPlayer) {
    Object.assign(this, fields);
  }

  static fromJSON(json: RecommendedPlayerJSON): RecommendedPlayer {
    const avatar = AvatarInfo.fromJSON(json.avatar);
    const member = avatar instanceof MemberAvatarInfo ? avatar : null;
    return new RecommendedPlayer({
      memberId: avatar.id,
      urlKey: avatar.urlKey,
      isEnabled: avatar.isEnabled,
      username: member?.username,
      nickname: member?.nickname,
      avatar: json.avatar,
      logo: avatar.logo,
      border: avatar.border,
      cover: imageFromJSON(json.cover_image),
      followerCount: json.follower_count,
      isFollowing: json.is_following,
      recommendReason: json.recommend_reason,
    });
  }
}
