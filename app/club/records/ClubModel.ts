import { type ImageInfo, type ImageInfoJSON, imageFromJSON } from '../../core/records/ImageInfo';

export interface ClubJSON {
  /** "adclublist" for an advertisement in a search reply. */
  type?: string;
  club_id: number;
  url_key: string;
  name: string;
  tagline?: string | null;
  club_avatar?: { logo_image?: ImageInfoJSON | null; is_vt_official?: boolean } | null;
  cover_image?: ImageInfoJSON | null;
  is_feature?: boolean;
  is_owner?: boolean;
  is_admin?: boolean;
  is_judge?: boolean;
  is_member?: boolean;
  is_follower?: boolean;
  is_request?: boolean;
  is_open?: boolean;
  recommend_reason?: string | null;
  follower_count?: number;
  member_count?: number;
  member_limit?: number;
  is_enabled?: boolean;
}

/** A club as lists, cards and its own page show it. What it says of a member is about the signed-in one. */
export class ClubModel {
  readonly type!: string | null;
  readonly id!: number;
  /** Names the club in addresses and requests. */
  readonly urlKey!: string;
  readonly name!: string;
  readonly tagline!: string | null;
  readonly logo!: ImageInfo | null;
  readonly isOfficial!: boolean;
  readonly cover!: ImageInfo | null;
  readonly isFeature!: boolean;
  readonly isOwner!: boolean;
  readonly isAdmin!: boolean;
  readonly isJudge!: boolean;
  readonly isMember!: boolean;
  readonly isFollower!: boolean;
  /** Has applied and waits for an answer. */
  readonly isRequest!: boolean;
  /** Whoever applies is a member at once. */
  readonly isOpen!: boolean;
  readonly recommendReason!: string | null;
  readonly followerCount!: number;
  readonly memberCount!: number;
  readonly memberLimit!: number | null;
  /** False for a banned club. */
  readonly isEnabled!: boolean;

  constructor(fields: ClubModel) {
    Object.assign(this, fields);
  }

  static fromJSON(json: ClubJSON): ClubModel {
    return new ClubModel({
      type: json.type ?? null,
      id: json.club_id,
      urlKey: json.url_key,
      name: json.name,
      tagline: json.tagline ?? null,
      logo: imageFromJSON(json.club_avatar?.logo_image),
      isOfficial: json.club_avatar?.is_vt_official ?? false,
      cover: imageFromJSON(json.cover_image),
      isFeature: json.is_feature ?? false,
      isOwner: json.is_owner ?? false,
      isAdmin: json.is_admin ?? false,
      isJudge: json.is_judge ?? false,
      isMember: json.is_member ?? false,
      isFollower: json.is_follower ?? false,
      isRequest: json.is_request ?? false,
      isOpen: json.is_open ?? false,
      recommendReason: json.recommend_reason ?? null,
      followerCount: json.follower_count ?? 0,
      memberCount: json.member_count ?? 0,
      memberLimit: json.member_limit ?? null,
      isEnabled: json.is_enabled ?? false,
    });
  }
}
