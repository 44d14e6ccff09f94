import { ListItemType } from '../core/constants/socialConstants';
import { ClubTalkTarget, MemberTalkTarget, TeamTalkTarget } from '../core/constants/talkTargets';
import type { ChatChannel } from './ChatRecords';

type Id = string | number;

/** What a row shows, and what a tap passes on. */
export interface ChatListItemData {
  id: Id;
  username: string;
  nickname: string;
  avatar: string | null;
  urlKey: string;
  customType: string;
  message: string;
  timestamp: Date | null;
  unreadCount: number;
  channelUrl: string | null;
}

/** A conversation as the main server names it. */
export interface DecoratedChannel extends ChatChannel {
  nickname?: string;
  avatar?: string | null;
  urlKey?: string;
  isOfficial?: boolean;
}

/** Somebody to talk to: a row of the inbox, or of a list of people and teams. */
export class ChatListItem {
  readonly id: Id;
  /** "friend", "team" or "club". */
  readonly type: string;
  readonly channel?: DecoratedChannel;
  readonly data: ChatListItemData;

  constructor(item: {
    id: Id;
    type: string;
    channel?: DecoratedChannel;
    data: Partial<ChatListItemData> & { id: Id };
  }) {
    const { id, type, channel, data } = item;
    this.id = id;
    this.type = type;
    this.channel = channel;
    this.data = {
      username: '',
      nickname: '',
      avatar: null,
      urlKey: '',
      customType: '',
      message: '',
      timestamp: null,
      unreadCount: 0,
      channelUrl: null,
      ...data,
    };
  }

  /** With whom a tap begins to talk. */
  get talk(): MemberTalkTarget | TeamTalkTarget | ClubTalkTarget | null {
    const { id, username, nickname, urlKey } = this.data;
    const avatar = this.data.avatar ?? undefined;
    const channelUrl = this.data.channelUrl ?? undefined;
    switch (this.type) {
      case ListItemType.Friend: {
        // What they call themselves at the chat service is no name: the conversation asks who they are.
        const isKnown = !this.channel || !!this.channel.nickname;
        return new MemberTalkTarget({ id, username, nickname: isKnown ? nickname : undefined, avatar, channelUrl });
      }
      case ListItemType.Team:
        return new TeamTalkTarget({ id, nickname, avatar, urlKey, channelUrl });
      case ListItemType.Club:
        return new ClubTalkTarget({ id, nickname, avatar, urlKey, channelUrl, isOfficial: this.channel?.isOfficial });
      default:
        return null;
    }
  }
}
