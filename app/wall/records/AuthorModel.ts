import { type ImageInfo, type ImageInfoJSON, imageFromJSON } from '../../core/records/ImageInfo';

export interface AuthorJSON {
  id: number | string;
  name: string;
  /** The username. */
  url_key: string;
  logo_image?: ImageInfoJSON | null;
  /** Stands beside the author on the wire, in the "view" of the post or comment. */
  type?: number | null;
}

/** As whom somebody has written. */
const AUTHOR_TYPE = { PLATFORM_MEMBER: 1, MANAGER: 2, ON_BEHALF_OF_A_CLUB: 3 } as const;

/** Who wrote a post or a comment. */
export class AuthorModel {
  readonly id: number | string;
  readonly username: string;
  readonly nickname: string;
  readonly avatar: ImageInfo | null;
  readonly type: number | null;

  constructor({ id, username, nickname, avatar, type }: Pick<AuthorModel, (typeof FIELDS)[number]>) {
    this.id = id;
    this.username = username;
    this.nickname = nickname;
    this.avatar = avatar;
    this.type = type;
  }

  get isPlatformMember(): boolean {
    return this.type === AUTHOR_TYPE.PLATFORM_MEMBER;
  }

  get isManager(): boolean {
    return this.type === AUTHOR_TYPE.MANAGER;
  }

  get isOnBehalfOfAClub(): boolean {
    return this.type === AUTHOR_TYPE.ON_BEHALF_OF_A_CLUB;
  }

  /** Pictures are compared as records: one that was read anew counts as another. */
  equals(other: AuthorModel): boolean {
    return FIELDS.every((field) => this[field] === other[field]);
  }

  static fromJSON(json: AuthorJSON): AuthorModel {
    return new AuthorModel({
      id: json.id,
      username: json.url_key,
      nickname: json.name,
      avatar: imageFromJSON(json.logo_image),
      type: json.type ?? null,
    });
  }
}

const FIELDS = ['id', 'username', 'nickname', 'avatar', 'type'] as const;
