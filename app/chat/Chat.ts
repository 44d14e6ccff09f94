import type { GroupChannel } from '@sendbird/chat/groupChannel';
import type { BaseMessage, UserMessage } from '@sendbird/chat/message';
import type { OpenChannel } from '@sendbird/chat/openChannel';
import { nextPage } from './chatClient';
import { type ChannelHandler, Group } from './Group';
import { Open } from './Open';

export type Channel = GroupChannel | OpenChannel;
export type EarlierMessages = ReturnType<Channel['createPreviousMessageListQuery']>;
type QueryOptions = Parameters<Channel['createPreviousMessageListQuery']>[0];

export const MESSAGES_PER_PAGE = 30;
export const MESSAGE_TYPE = { TEXT: 'text', STICKER: 'sticker' } as const;

const isGroup = (channel: Channel): channel is GroupChannel => channel.isGroupChannel();

/** The messages of one channel. */
export const Chat = {
  getChannel: (isGroupChannel: boolean, url: string): Promise<Channel> =>
    isGroupChannel ? Group.getChannel(url) : Open.getChannel(url),

  /** The newest come first. */
  async createPreviousMessageListQuery(channel: Channel, options: QueryOptions = {}): Promise<EarlierMessages> {
    const current = await Chat.getChannel(isGroup(channel), channel.url);
    return current.createPreviousMessageListQuery({ limit: MESSAGES_PER_PAGE, reverse: true, ...options });
  },

  getMessageList: (query: EarlierMessages): Promise<BaseMessage[]> => nextPage(query, () => query.load()),

  /** Null when there is nothing earlier. */
  getPrevMessageList: async (query: EarlierMessages): Promise<BaseMessage[] | null> =>
    query.hasNext ? Chat.getMessageList(query) : null,

  async markAsRead(channel: Channel): Promise<void> {
    if (isGroup(channel)) await (await Group.getChannel(channel.url)).markAsRead();
  },

  async sendTextMessage(channel: Channel, text: string, data: object | null = null): Promise<UserMessage> {
    const current = await Chat.getChannel(isGroup(channel), channel.url);
    if (isGroup(current)) current.endTyping().catch(() => {});
    return send(current, text, MESSAGE_TYPE.TEXT, data ? JSON.stringify(data) : undefined);
  },

  async sendStickerMessage(channel: Channel, text: string, data?: string): Promise<UserMessage> {
    const current = await Chat.getChannel(isGroup(channel), channel.url);
    return send(current, text, MESSAGE_TYPE.STICKER, data);
  },

  async typingStart(channel: Channel): Promise<void> {
    if (isGroup(channel)) await (await Group.getChannel(channel.url)).startTyping();
  },

  async typingEnd(channel: Channel): Promise<void> {
    if (isGroup(channel)) await (await Group.getChannel(channel.url)).endTyping();
  },

  registerChannelHandler: (channel: Channel, handler: ChannelHandler): Promise<void> =>
    isGroup(channel)
      ? Group.registerChannelHandler(channel.url, handler)
      : Open.registerChannelHandler(channel.url, handler as object),

  removeChannelHandler: (channel: Channel): void => (isGroup(channel) ? Group : Open).removeChannelHandler(channel.url),
};

const send = (channel: Channel, message: string, customType: string, data?: string) =>
  new Promise<UserMessage>((resolve, reject) => {
    channel
      .sendUserMessage({ message, customType, data })
      .onSucceeded((sent) => resolve(sent as UserMessage))
      .onFailed(reject);
  });
