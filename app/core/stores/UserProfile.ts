import { action, observable, observableRef } from 'mobx';
import { BattlePassInfo } from '../records/BattlePassInfo';
import { BoundGameId } from '../records/BoundGameId';
import { ImageInfo, type ImageInfoJSON, imageFromJSON } from '../records/ImageInfo';
import { asFlag, asId, asListOf, asNumber, asRecord, asText, orNull } from '../utils/kinds';
import { namesOf, restoreFields, type StoredFields } from './persist';

const asImage = orNull((stored) => ImageInfo.deserialize(asRecord(stored) as never));

/** The stored members, in the order of the stored copy. */
const FIELDS = {
  memberID: asId,
  username: asText,
  email: orNull(asText),
  avatar: asImage,
  border: asImage,
  cover: asImage,
  level: asNumber,
  nickname: asText,
  isEnabled: asFlag,
  isActivated: asFlag,
  gender: orNull(asText),
  countryCode: orNull(asText),
  interestedGames: asListOf((stored) => BoundGameId.deserialize(asRecord(stored) as never)),
  battlePass: orNull((stored) => new BattlePassInfo(asRecord(stored))),
} satisfies StoredFields<UserProfile>;

type UserProfileFields = Pick<UserProfile, keyof typeof FIELDS>;

export interface SignInReplyJSON {
  email?: string | null;
  is_activated?: boolean;
  avatar: {
    id: number;
    url_key: string;
    name: string;
    level?: number;
    is_enabled?: boolean;
    logo_image?: ImageInfoJSON | null;
    border?: ImageInfoJSON | null;
  };
}

/** The signed-in member, as every page sees them. */
export class UserProfile {
  @observable accessor memberID: number | undefined;
  /** The login name, which is also the key of the member's pages. */
  @observable accessor username: string | undefined;
  @observable accessor email: string | null | undefined;
  @observableRef accessor avatar: ImageInfo | null = null;
  @observableRef accessor border: ImageInfo | null = null;
  /** Cover of the player card. */
  @observableRef accessor cover: ImageInfo | null = null;
  @observable accessor level: number | undefined;
  @observable accessor nickname: string | undefined;
  @observable accessor isEnabled: boolean | undefined;
  @observable accessor isActivated: boolean | undefined;
  @observable accessor gender: string | null | undefined;
  @observable accessor countryCode: string | null | undefined;
  @observable accessor interestedGames: BoundGameId[] | undefined;
  @observableRef accessor battlePass: BattlePassInfo | null = null;

  constructor(values?: Partial<UserProfileFields>) {
    if (values) this.setSignInFields(values);
  }

  @action private setSignInFields(values: Partial<UserProfileFields>) {
    this.memberID = values.memberID;
    this.username = values.username;
    this.email = values.email;
    this.avatar = values.avatar ?? null;
    this.isEnabled = values.isEnabled;
    this.isActivated = values.isActivated;
    this.border = values.border ?? null;
    this.level = values.level;
    this.nickname = values.nickname;
  }

  @action updateInterestedGames(games: BoundGameId[]) {
    this.interestedGames = games;
  }

  @action updateGender(gender: string | null) {
    this.gender = gender;
  }

  @action updateBattlePass(info: BattlePassInfo | null) {
    this.battlePass = info;
  }

  /** Takes all four members: one that the banner lacks is cleared. */
  @action updateBannerInfo(info?: Partial<Pick<UserProfileFields, 'cover' | 'border' | 'avatar' | 'nickname'>> | null) {
    if (!info) return;
    this.cover = info.cover ?? null;
    this.border = info.border ?? null;
    this.avatar = info.avatar ?? null;
    this.nickname = info.nickname;
  }

  @action updateAccountSettings(
    settings?: Partial<Pick<UserProfileFields, 'gender' | 'nickname' | 'countryCode'>> | null,
  ) {
    if (!settings) return;
    this.gender = settings.gender;
    this.nickname = settings.nickname;
    this.countryCode = settings.countryCode;
  }

  /** Touches only the pictures that are given. */
  @action updateApperance(parts?: Partial<Pick<UserProfileFields, 'border' | 'cover' | 'avatar'>> | null) {
    const { border, cover, avatar } = parts ?? {};
    if (border) this.border = border;
    if (cover) this.cover = cover;
    if (avatar) this.avatar = avatar;
  }

  /** `JSON.stringify` leaves accessor fields out by itself. */
  toJSON(): UserProfileFields {
    return Object.fromEntries(namesOf<UserProfile>(FIELDS).map((name) => [name, this[name]])) as UserProfileFields;
  }

  /** Fails when it doesn't say whose profile it is. */
  static deserialize(stored: unknown): UserProfile {
    const profile = new UserProfile();
    restoreFields<UserProfile>(profile, asRecord(stored), FIELDS);
    asText(profile.username);
    return profile;
  }

  static fromJSON({ email, is_activated, avatar }: SignInReplyJSON): UserProfile {
    return new UserProfile({
      memberID: avatar.id,
      username: avatar.url_key,
      email,
      avatar: imageFromJSON(avatar.logo_image),
      isEnabled: avatar.is_enabled,
      isActivated: is_activated,
      border: imageFromJSON(avatar.border),
      level: avatar.level,
      nickname: avatar.name,
    });
  }
}
