import type { GroupChannel } from '@sendbird/chat/groupChannel';
import type { BaseMessage } from '@sendbird/chat/message';
import { Chat, type EarlierMessages } from '../Chat';
import { ChatService } from '../ChatService';
import type { ChannelHandler } from '../Group';
import type { Sticker } from '../StickerPack';

/** What a conversation tells of itself. */
export const ConvEvent = {
  MessageReceived: 'MessageReceived',
  ReadReceiptUpdated: 'ReadReceiptUpdated',
  TypingStatusUpdated: 'TypingStatusUpdated',
} as const;
type ConvEvent = (typeof ConvEvent)[keyof typeof ConvEvent];
type Listener = (channel: GroupChannel, message: BaseMessage) => void;

/** One open conversation: it hears of its own channel only, sends, and pages back through what was said. */
export class Conversation implements ChannelHandler {
  private listeners: Map<ConvEvent, Set<Listener>> | null = new Map();
  _msgQuery: EarlierMessages | null = null;

  constructor(public channel: GroupChannel | null = null) {}

  async init() {
    if (!this.channel) return;
    ChatService.inFront.add(this.channel.url);
    await Chat.registerChannelHandler(this.channel, this).catch(ignore);
  }

  destroy() {
    this.listeners = null;
    if (this.channel) ChatService.inFront.delete(this.channel.url);
    try {
      if (this.channel) Chat.removeChannelHandler(this.channel);
    } catch {}
    this.channel = null;
  }

  markAsRead = async () => {
    await Chat.markAsRead(this.open('markAsRead'));
    ChatService.updateChatUnreadCount();
  };

  sendText = async (text: string | null | undefined, data?: object | null) => {
    const channel = this.open('sendText');
    return text ? Chat.sendTextMessage(channel, text, data) : null;
  };

  sendSticker = async (sticker?: Sticker | null) => {
    const channel = this.open('sendSticker');
    return sticker ? Chat.sendStickerMessage(channel, JSON.stringify(sticker)) : null;
  };

  typingStart = async () => Chat.typingStart(this.open('typingStart'));

  typingEnd = async () => Chat.typingEnd(this.open('typingEnd'));

  /** The next page of earlier messages, the newest first; null when there are none. `reset` begins with the last one said. */
  async queryMessages(reset = false): Promise<BaseMessage[] | null> {
    if (reset) this._msgQuery = await Chat.createPreviousMessageListQuery(this.open('queryMessages'));
    if (!this._msgQuery) throw new Error('Conversation.queryMessages Failed');
    return Chat.getPrevMessageList(this._msgQuery);
  }

  addListener(event: ConvEvent, listener: Listener) {
    if (!this.listeners) throw new Error('The conversation is closed.');
    this.listeners.set(event, (this.listeners.get(event) ?? new Set()).add(listener));
  }

  removeListener(event: ConvEvent, listener: Listener) {
    this.listeners?.get(event)?.delete(listener);
  }

  onMessageReceived(channel: GroupChannel, message: BaseMessage) {
    if (channel.url !== this.channel?.url) return;
    this.markAsRead().catch(ignore);
    this.emit(ConvEvent.MessageReceived, channel, message);
  }

  onReadReceiptUpdated(channel: GroupChannel) {
    if (channel.url === this.channel?.url) this.emit(ConvEvent.ReadReceiptUpdated, channel);
  }

  onTypingStatusUpdated(channel: GroupChannel) {
    if (channel.url === this.channel?.url) this.emit(ConvEvent.TypingStatusUpdated, channel);
  }

  private emit(event: ConvEvent, channel: GroupChannel, message?: BaseMessage) {
    for (const listener of this.listeners?.get(event) ?? []) listener(channel, message as BaseMessage);
  }

  private open(operation: string): GroupChannel {
    if (!this.channel) throw new Error(`Conversation.${operation} Failed`);
    return this.channel;
  }
}

const ignore = () => {};
