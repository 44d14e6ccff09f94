import { Platform } from 'react-native';
import { answerTo, chatClient, isChatLoaded, loadChatClient } from './chatClient';

/** The member's login at the chat service. */
export const User = {
  async connect(userId?: string, token?: string, nickname?: string) {
    if (!userId) throw new Error('UserID is required.');
    if (!token) throw new Error('Token is required.');
    if (!nickname) throw new Error('Nickname is required.');
    const client = await loadChatClient();
    const user = await client.connect(String(userId), token).catch((cause) => {
      throw new Error('SendBird Login Failed.', { cause });
    });
    return user.nickname === nickname ? user : User.updateProfile(nickname);
  },

  /** The picture stays as it is: others see it beside every message. */
  async updateProfile(nickname: string) {
    if (!nickname) throw new Error('Nickname is required.');
    return answerTo(chatClient().updateCurrentUserInfo({ nickname })).catch((cause) => {
      throw new Error('Update profile failed.', { cause });
    });
  },

  async disconnect(): Promise<null> {
    if (isChatLoaded())
      await chatClient()
        .disconnect()
        .catch(() => {});
    return null;
  },

  /** In a browser the client keeps the member's id, name and picture. */
  forget: () => chatClient().clearCachedData(),

  async registerPushToken(token: string) {
    const client = chatClient();
    if (Platform.OS === 'ios') return answerTo(client.registerAPNSPushTokenForCurrentUser(token));
    return answerTo(client.registerFCMPushTokenForCurrentUser(token));
  },

  async uregisterPushToken(token: string) {
    const client = chatClient();
    if (Platform.OS === 'ios') return answerTo(client.unregisterAPNSPushTokenForCurrentUser(token));
    return answerTo(client.unregisterFCMPushTokenForCurrentUser(token));
  },
};
