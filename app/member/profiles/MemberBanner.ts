import { AvatarInfo, type AvatarJSON, MemberAvatarInfo } from '../../core/records/AvatarInfo';
import { type ImageInfo, type ImageInfoJSON, imageFromJSON } from '../../core/records/ImageInfo';
import { asId, asListOf } from '../../core/utils/kinds';

interface SocialMediaJSON {
  platform_code: string;
  link_url: string;
}

export interface MemberBannerJSON {
  avatar: AvatarJSON;
  cover_image?: ImageInfoJSON | null;
  member_level?: number;
  /** Entries by their place. */
  social_medias?: Record<string, SocialMediaJSON> | null;
  discord_name?: string | null;
  followers_num?: number;
  following_num?: number;
  is_following?: boolean;
  is_coach?: boolean;
  has_course?: boolean;
  is_vt_official_player?: boolean;
}

/** A page of the member elsewhere. */
class SocialMedia {
  constructor(
    readonly platformCode: string,
    readonly link: string,
  ) {}

  static fromJSON({ platform_code, link_url }: SocialMediaJSON): SocialMedia {
    return new SocialMedia(platform_code, link_url);
  }
}

/** The head of a player card. */
export class MemberBanner {
  static readonly SocialMedia = SocialMedia;

  readonly memberId!: number;
  readonly nickname?: string;
  readonly username?: string;
  readonly avatar!: ImageInfo | null;
  readonly border!: ImageInfo | null;
  readonly isVtOfficial?: boolean;
  readonly level?: number;
  readonly cover!: ImageInfo | null;
  readonly socialMedias!: readonly SocialMedia[];
  readonly discordName?: string | null;
  readonly followerCount?: number;
  readonly followingCount?: number;
  /** Whether the signed-in member follows this one. */
  readonly isFollowing?: boolean;
  readonly isCoach?: boolean;
  readonly hasCourse?: boolean;

  constructor(fields: MemberBanner) {
    Object.assign(this, fields);
  }

  static fromJSON(json: MemberBannerJSON): MemberBanner {
    const avatar = AvatarInfo.fromJSON(json.avatar);
    const member = avatar instanceof MemberAvatarInfo ? avatar : null;
    return new MemberBanner({
      memberId: asId(avatar.id),
      nickname: member?.nickname,
      username: member?.username,
      avatar: avatar.logo,
      border: avatar.border,
      isVtOfficial: json.is_vt_official_player,
      level: json.member_level,
      cover: imageFromJSON(json.cover_image),
      socialMedias: asListOf(SocialMedia.fromJSON)(Object.values(json.social_medias ?? {})),
      discordName: json.discord_name,
      followerCount: json.followers_num,
      followingCount: json.following_num,
      isFollowing: json.is_following,
      isCoach: json.is_coach,
      hasCourse: json.has_course,
    });
  }
}
