import { members } from '../core/members';
import type { World } from '../core/World';
import { type Conversation, chatNicknames, conversations, type Message } from './conversations';

export const chatMember = (world: World, user: string) => members(world).byId(Number(user));

/** Users, messages and channels as the hosted chat service writes them, with pictures at the address the reader uses. */
export class ChatRecords {
  constructor(
    private readonly world: World,
    private readonly origin: string,
  ) {}

  user(user: string) {
    const member = chatMember(this.world, user);
    return {
      user_id: user,
      nickname: chatNicknames(this.world).get(user) ?? member?.username ?? '',
      profile_url: member?.avatar ? `${this.origin}/images/${member.avatar.uri}` : '',
      is_online: member?.isOnline ?? false,
      is_active: true,
      state: 'joined',
      metadata: {},
    };
  }

  message({ url }: Conversation, message: Message) {
    const user = this.user(message.sender);
    return {
      type: 'MESG',
      message_id: message.id,
      msg_id: message.id,
      message: message.text,
      custom_type: message.customType,
      data: message.data,
      created_at: message.at,
      ts: message.at,
      updated_at: 0,
      channel_url: url,
      channel_type: 'group',
      user: { ...user, guest_id: user.user_id, name: user.nickname },
    };
  }

  /** The channel as one of its users sees it. */
  channel(conversation: Conversation, reader: string) {
    const { users, messages, readAt } = conversation;
    const last = messages.at(-1);
    return {
      channel_url: conversation.url,
      name: conversation.name,
      cover_url: '',
      custom_type: conversation.customType,
      data: conversation.data,
      is_distinct: conversation.isDistinct,
      is_public: conversation.isPublic,
      created_at: Math.floor(conversation.createdAt / 1000),
      member_count: users.length,
      joined_member_count: users.length,
      members: users.map((user) => this.user(user)),
      unread_message_count: conversations(this.world).unread(conversation, reader),
      last_message: last ? this.message(conversation, last) : null,
      read_receipt: Object.fromEntries(users.map((user) => [user, readAt.get(user) ?? 0])),
      metadata: conversation.metadata,
      member_state: 'joined',
      my_role: 'none',
      ts_message_offset: 0,
    };
  }
}
