interface TalkFields {
  id?: number | string;
  nickname?: string;
  /** Absolute address. */
  avatar?: string;
  /** The conversation's channel, when it is already known. */
  channelUrl?: string;
}

/** A conversation with another member. The conversation page tells the three kinds of targets apart by their class. */
export class MemberTalkTarget {
  /** Also the member's user id at the chat service. */
  readonly id?: number | string;
  readonly username?: string;
  readonly nickname?: string;
  readonly avatar?: string;
  readonly channelUrl?: string;

  constructor({ id, username, nickname, avatar, channelUrl }: TalkFields & { username?: string } = {}) {
    this.id = id;
    this.username = username;
    this.nickname = nickname;
    this.avatar = avatar;
    this.channelUrl = channelUrl;
  }
}

/** A conversation of a whole team. */
export class TeamTalkTarget {
  readonly id?: number | string;
  readonly nickname?: string;
  readonly avatar?: string;
  readonly urlKey?: string;
  readonly channelUrl?: string;

  constructor({ id, nickname, avatar, urlKey, channelUrl }: TalkFields & { urlKey?: string } = {}) {
    this.id = id;
    this.nickname = nickname;
    this.avatar = avatar;
    this.urlKey = urlKey;
    this.channelUrl = channelUrl;
  }
}

/** A conversation with the admins of a club. */
export class ClubTalkTarget {
  readonly id?: number | string;
  readonly nickname?: string;
  readonly avatar?: string;
  readonly urlKey?: string;
  readonly channelUrl?: string;
  readonly isOfficial?: boolean;

  constructor({
    id,
    nickname,
    avatar,
    urlKey,
    channelUrl,
    isOfficial,
  }: TalkFields & { urlKey?: string; isOfficial?: boolean } = {}) {
    this.id = id;
    this.nickname = nickname;
    this.avatar = avatar;
    this.urlKey = urlKey;
    this.channelUrl = channelUrl;
    this.isOfficial = isOfficial;
  }
}
