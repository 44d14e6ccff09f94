import type { BaseMessage } from '@sendbird/chat/message';
import type { OpenChannel } from '@sendbird/chat/openChannel';
import { chatClient } from './chatClient';

interface OpenChannelListener {
  onMessageReceived?(channel: OpenChannel, message: BaseMessage): void;
  onMessageUpdated?(channel: OpenChannel, message: BaseMessage): void;
  onMessageDeleted?(channel: OpenChannel, messageId: number): void;
  onUserEntered?(channel: OpenChannel, user: unknown): void;
  onUserExited?(channel: OpenChannel, user: unknown): void;
}

/** Channels that anybody may enter. Conversations are group channels; an open one is reached through `Chat` alone. */
export const Open = {
  getChannel: (url: string): Promise<OpenChannel> => chatClient().openChannel.getChannel(url),

  async registerChannelHandler(id: string, handler: OpenChannelListener): Promise<void> {
    const { OpenChannelHandler } = await import('@sendbird/chat/openChannel');
    const own = new OpenChannelHandler({
      onMessageReceived: (channel, message) => handler.onMessageReceived?.(channel as OpenChannel, message),
      onMessageUpdated: (channel, message) => handler.onMessageUpdated?.(channel as OpenChannel, message),
      onMessageDeleted: (channel, messageId) => handler.onMessageDeleted?.(channel as OpenChannel, messageId),
      onUserEntered: (channel, user) => handler.onUserEntered?.(channel, user),
      onUserExited: (channel, user) => handler.onUserExited?.(channel, user),
    });
    chatClient().openChannel.addOpenChannelHandler(id, own);
  },

  removeChannelHandler: (id: string): void => chatClient().openChannel.removeOpenChannelHandler(id),
};
