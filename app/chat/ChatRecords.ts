import type { GroupChannel } from '@sendbird/chat/groupChannel';
import type { BaseMessage } from '@sendbird/chat/message';
import { GlobalStore } from '../core/stores/GlobalStore';

/** As the chat service's client gives it. What other people's apps have written may lack any part. */
type Given<T> = { readonly [Key in keyof T]?: T[Key] | null };

interface Person {
  userId: string;
  nickname: string;
  plainProfileUrl: string;
  connectionStatus: string;
  state?: string | null;
}

/** Copies what can be read and ends with the first thing that can't: one odd channel mustn't take away the others. */
function copy(read: () => void) {
  try {
    read();
  } catch {}
}

const toDate = (ms: number | null | undefined) => (ms ? new Date(ms) : null);

export class ChatMember {
  readonly nickname: string | null;
  /** Their user id at the chat service, which is the member's id. */
  readonly id: string | null;
  readonly avatar: string | null;
  readonly status?: string | null;
  readonly state?: string | null;

  constructor(person: Given<Person>) {
    this.nickname = person.nickname ?? null;
    this.id = person.userId ?? null;
    this.avatar = person.plainProfileUrl || null;
    this.status = person.connectionStatus;
    this.state = person.state;
  }

  static fromJSON = (json: object | null | undefined) => new ChatMember(json ?? {});
}

export class ChatSender extends ChatMember {
  static override fromJSON = (json: object | null | undefined) => new ChatSender(json ?? {});
}

/** The translation that a message brings along. */
export class ChatMessageData {
  readonly source?: string;
  readonly contentType?: string;
  readonly content: { senderLangCode?: string; receiverLangCode?: string; translation?: string } = {};

  constructor(json: TranslationJSON) {
    this.source = json.source;
    this.contentType = json.content_type;
    const { sender_lang_code, receiver_lang_code, translation } = json.content ?? {};
    this.content = {
      senderLangCode: sender_lang_code,
      receiverLangCode: receiver_lang_code,
      translation: typeof translation === 'string' ? translation : undefined,
    };
  }

  static fromJSON(text: string): ChatMessageData | null {
    try {
      return new ChatMessageData(JSON.parse(text) ?? {});
    } catch {
      return null;
    }
  }
}

/** As it travels in a message's data, and as it is kept on the device. */
export interface TranslationJSON {
  source?: string;
  content_type?: string;
  content?: { sender_lang_code?: string; receiver_lang_code?: string; translation?: string };
}

export class ChatMessage {
  readonly id!: number;
  readonly message: string = '';
  readonly sender: ChatSender | null = null;
  readonly channelUrl: string = '';
  /** "text", "sticker" or another. */
  readonly customType: string = '';
  readonly createdAt: Date | null = null;
  readonly updatedAt: Date | null = null;
  readonly messageType: string = '';
  readonly channelType: string = '';
  /** Absent without any; null when it can't be read. */
  readonly data?: ChatMessageData | null;

  constructor(fields: Partial<ChatMessage> = {}) {
    Object.assign(this, fields);
  }

  static fromJSON(message: object | null | undefined): ChatMessage {
    const given = (message ?? {}) as Given<BaseMessage & { sender: object; data: string }>;
    const fields: { -readonly [Key in keyof ChatMessage]?: ChatMessage[Key] } = {};
    copy(() => {
      fields.id = given.messageId as number;
      fields.message = given.message ?? '';
      fields.sender = given.sender ? ChatSender.fromJSON(given.sender) : null;
      fields.channelUrl = given.channelUrl ?? '';
      fields.customType = given.customType ?? '';
      fields.createdAt = toDate(given.createdAt);
      fields.updatedAt = toDate(given.updatedAt);
      fields.messageType = given.messageType ?? '';
      fields.channelType = given.channelType ?? '';
      if (given.data) fields.data = ChatMessageData.fromJSON(given.data);
    });
    return new ChatMessage(fields);
  }
}

/**
 * A conversation. Its name tells the kind and whom it belongs to: "1on1_" and both members, "team_" and the team's id, or
 * "club_" with the club's id and that of the member who asks.
 */
export class ChatChannel {
  readonly url: string = '';
  readonly channelType: string = '';
  readonly name: string = '';
  readonly createdAt: Date | null = null;
  readonly customType: string = '';
  readonly members: readonly ChatMember[] = [];
  readonly memberMap: ReadonlyMap<string | null, ChatMember> = new Map();
  readonly lastMessage: ChatMessage | null = null;
  readonly memberCount: number = 0;
  readonly joinedMemberCount: number = 0;
  readonly unreadMessageCount: number = 0;
  readonly isPersonal: boolean = false;
  readonly isTeam: boolean = false;
  readonly isClub: boolean = false;
  /** The member's notifications, which aren't a conversation. */
  readonly isSys: boolean = false;
  /** Whom a one-to-one conversation is with; in a team's, who spoke last. */
  readonly sender: ChatMember | null = null;

  constructor(fields: Partial<ChatChannel> = {}) {
    Object.assign(this, fields);
  }

  static fromJSON(channel: object | null | undefined): ChatChannel {
    const given = (channel ?? {}) as Given<GroupChannel>;
    const fields: { -readonly [Key in keyof ChatChannel]?: ChatChannel[Key] } = {};
    copy(() => {
      fields.url = given.url ?? '';
      fields.channelType = given.channelType ?? '';
      fields.name = given.name ?? '';
      fields.createdAt = toDate(given.createdAt);
      fields.customType = given.customType ?? '';
      const members = (given.members ?? []).map(ChatMember.fromJSON);
      fields.members = members;
      fields.memberMap = new Map(members.map((member) => [member.id, member]));
      fields.lastMessage = given.lastMessage ? ChatMessage.fromJSON(given.lastMessage) : null;
      fields.memberCount = given.memberCount ?? 0;
      fields.joinedMemberCount = given.joinedMemberCount ?? 0;
      fields.unreadMessageCount = given.unreadMessageCount ?? 0;
      const { kind } = readChannelName(fields.name);
      fields.isPersonal = kind === '1on1';
      fields.isTeam = kind === 'team';
      fields.isClub = kind === 'club';
      const me = String(GlobalStore.chatConfig?.uid);
      fields.isSys = fields.name === `${me}_sys_notification`;
      if (fields.isPersonal) fields.sender = members.find(({ id }) => id !== me) ?? null;
      else if (fields.isTeam) fields.sender = fields.lastMessage?.sender ?? null;
    });
    return new ChatChannel(fields);
  }

  /** Of the team or club whose conversation it is. */
  get ownerId(): string {
    return readChannelName(this.name).ownerId;
  }

  /** Who asks the club. */
  get askerId(): string {
    return readChannelName(this.name).askerId;
  }
}

export function readChannelName(name: string) {
  const [kind, ownerId = '', askerId = ''] = name.split('_');
  return { kind: name.includes('_') ? kind : '', ownerId, askerId };
}
