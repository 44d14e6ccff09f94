import { ImageInfo, type ImageInfoJSON } from '../records/ImageInfo';

export interface SuggestedPlayerJSON {
  member_avatar: {
    id: number;
    url_key: string;
    name: string;
    type: string;
    level: number;
    is_vt_official: boolean;
    logo_image: ImageInfoJSON;
    border: ImageInfoJSON;
  };
  member_banner: ImageInfoJSON;
  member_game_list: readonly string[];
  is_following: boolean;
  followers_num: number;
  personal_goal: string | null;
  main_language_name: string | null;
  member_hashtag_list: readonly HashTagJSON[];
}

interface HashTagJSON {
  tag_code: string;
  sort_no: number;
  tag_value: string;
  value: string;
}

/** What a member calls the role they play. */
class HashTag {
  constructor(
    readonly code: string,
    readonly sortno: number,
    readonly tagValue: string,
    readonly value: string,
  ) {}

  static fromJSON({ tag_code, sort_no, tag_value, value }: HashTagJSON): HashTag {
    return new HashTag(tag_code, sort_no, tag_value, value);
  }
}

/** One member found by the member search. */
export class SuggestedPlayer {
  static readonly HashTag = HashTag;
  readonly username!: string;
  readonly memberId!: number;
  readonly type!: string;
  readonly nickname!: string;
  readonly isVtOfficial!: boolean;
  readonly avatar!: ImageInfo;
  readonly border!: ImageInfo;
  readonly banner!: ImageInfo;
  readonly level!: number;
  /** Codes of their games. */
  readonly interestedGames!: readonly string[];
  readonly isFollowing!: boolean;
  readonly followers!: number;
  readonly personalGoal!: string | null;
  readonly mainLanguage!: string | null;
  readonly hashTags!: readonly HashTag[];

  constructor(fields: Omit<SuggestedPlayer, never>) {
    Object.assign(this, fields);
  }

  static fromJSON(json: SuggestedPlayerJSON): SuggestedPlayer {
    const { member_avatar: avatar } = json;
    return new SuggestedPlayer({
      username: avatar.url_key,
      memberId: avatar.id,
      type: avatar.type,
      nickname: avatar.name,
      isVtOfficial: avatar.is_vt_official,
      avatar: ImageInfo.fromJSON(avatar.logo_image),
      border: ImageInfo.fromJSON(avatar.border),
      banner: ImageInfo.fromJSON(json.member_banner),
      level: avatar.level,
      interestedGames: json.member_game_list,
      isFollowing: json.is_following,
      followers: json.followers_num,
      personalGoal: json.personal_goal,
      mainLanguage: json.main_language_name,
      hashTags: json.member_hashtag_list.map(HashTag.fromJSON),
    });
  }
}
