import { readChannelName } from '../../chat/ChatRecords';
import { attempt } from '../../core/utils/kinds';

type Json = Readonly<Record<string, unknown>>;

/** Pushes carry most of what they say as a text; one phone has decoded some of it already. */
const decode = (content: unknown) => (typeof content === 'string' ? JSON.parse(content) : content);

/** As the chat service sends it. What other people's apps have written may lack any part. */
interface ChatPayload {
  message_id?: number;
  sender?: { id?: string; name?: string; profile_url?: string } | null;
  recipient?: { id?: string } | null;
  channel?: ChatPushChannel | null;
  custom_type?: string;
  message?: string;
  created_at: number;
}

interface ChatPushChannel {
  name: string;
  channel_url: string;
}

/** Somebody wrote in one of the member's conversations. */
export class ChatPushMessage {
  readonly id?: number;
  readonly sender: { id?: string; nickname?: string; avatar?: string };
  /** Whose phone it was meant for. */
  readonly recipientId?: string;
  readonly customType?: string;
  readonly channel?: ChatPushChannel | null;
  /** What was written, not the text of the notification. */
  readonly message?: string;
  readonly createdAt: Date;
  /** All three are unset when the channel has no name to tell the kind by. */
  readonly isPersonal?: boolean;
  readonly isTeam?: boolean;
  readonly isClub?: boolean;

  /** Fails when `sendbird` is a text that can't be read. */
  constructor({ sendbird }: Json) {
    if (!sendbird) throw new TypeError('not a push of the chat service');
    const payload: ChatPayload = decode(sendbird) ?? {};
    const { sender, recipient, channel } = payload;
    this.id = payload.message_id;
    this.sender = { id: sender?.id, nickname: sender?.name, avatar: sender?.profile_url };
    this.recipientId = recipient?.id;
    this.customType = payload.custom_type;
    this.channel = channel;
    this.message = payload.message;
    this.createdAt = new Date(payload.created_at);
    if (typeof channel?.name !== 'string') return;
    const { kind } = readChannelName(channel.name);
    this.isPersonal = kind === '1on1';
    this.isTeam = kind === 'team';
    this.isClub = kind === 'club';
  }

  static fromJSON = (json: Json) => new ChatPushMessage(json);
}

/** Something changed for the member on the main server. */
export class AppPushMessage {
  readonly category: unknown;
  /** Null when it can't be read: the category alone says enough. */
  readonly data: unknown;

  constructor({ category, data }: Json) {
    this.category = category;
    this.data = attempt(decode, data)?.value ?? null;
  }

  static fromJSON = (json: Json) => new AppPushMessage(json);
}

type Payload = ChatPushMessage | AppPushMessage;

/** A push, or a tap on its notification, as Android delivers it. */
export class RemoteMessage {
  readonly from: unknown;
  readonly messageId: unknown;
  readonly ttl: unknown;
  readonly sentTime: unknown;
  readonly collapseKey: unknown;
  /** Whether the member tapped the notification; iOS delivers so what the app itself has posted. */
  readonly userInteraction: unknown;
  readonly data: Payload;

  constructor(json: Json & { data: Payload }) {
    this.from = json.from;
    this.messageId = json.messageId;
    this.ttl = json.ttl;
    this.sentTime = json.sentTime;
    this.collapseKey = json.collapseKey;
    this.userInteraction = json.userInteraction;
    this.data = json.data;
  }

  static fromJSON = (json: Json & { data: Payload }) => new RemoteMessage(json);
}

/** A push, or a tap on its notification, as iOS delivers it. */
export class LocalNotification {
  readonly userInteraction: unknown;
  /** The text of the notification. */
  readonly message: unknown;
  readonly data: Payload;

  constructor(json: Json & { data: Payload }) {
    this.userInteraction = json.userInteraction;
    this.message = json.message;
    this.data = json.data;
  }

  static fromJSON = (json: Json & { data: Payload }) => new LocalNotification(json);
}
