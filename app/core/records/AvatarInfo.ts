import { type ImageInfo, type ImageInfoJSON, imageFromJSON } from './ImageInfo';

export interface AvatarJSON {
  type: string;
  id: number;
  url_key: string;
  name: string;
  is_enabled?: boolean;
  is_vt_official?: boolean;
  logo_image?: ImageInfoJSON | null;
  border?: ImageInfoJSON | null;
  level?: number;
}

type AvatarFields = Omit<AvatarInfo, never>;

/** How a member, a team or a club is shown in lists and beside what they write. */
export class AvatarInfo {
  /** "member", "team" or "club". */
  readonly type: string;
  readonly id: number;
  /** Names the owner in addresses and requests. */
  readonly urlKey: string;
  /** Of a team or club; a member has a `nickname`. */
  readonly name: string;
  /** False for somebody who was banned. */
  readonly isEnabled?: boolean;
  readonly isVtOfficial?: boolean;
  readonly logo: ImageInfo | null;
  /** The frame around the picture. */
  readonly border: ImageInfo | null;
  readonly level?: number;

  constructor(fields: AvatarFields) {
    this.type = fields.type;
    this.id = fields.id;
    this.urlKey = fields.urlKey;
    this.name = fields.name;
    this.isEnabled = fields.isEnabled;
    this.isVtOfficial = fields.isVtOfficial;
    this.logo = fields.logo;
    this.border = fields.border;
    this.level = fields.level;
  }

  static fromJSON(json: AvatarJSON): AvatarInfo {
    return json.type === 'member' ? MemberAvatarInfo.fromJSON(json) : new AvatarInfo(readFields(json));
  }
}

export class MemberAvatarInfo extends AvatarInfo {
  readonly username: string;
  readonly nickname: string;

  constructor(fields: AvatarFields) {
    super({ ...fields, name: '' });
    this.username = fields.urlKey;
    this.nickname = fields.name;
  }

  /** For a place where only a member can stand. */
  static fromJSON(json: AvatarJSON): MemberAvatarInfo {
    return new MemberAvatarInfo(readFields(json));
  }
}

const readFields = (json: AvatarJSON): AvatarFields => ({
  type: json.type,
  id: json.id,
  urlKey: json.url_key,
  name: json.name,
  isEnabled: json.is_enabled,
  isVtOfficial: json.is_vt_official,
  logo: imageFromJSON(json.logo_image),
  border: imageFromJSON(json.border),
  level: json.level,
});
