import { Platform } from 'react-native';
import { provideStartUpServices } from './core/app/startUpServices';
import { loadMemberService as account } from './member/loadMemberService';
import './core/analytics/tracker';
import './core/utils/dates';
import { provideClubFollow } from './tournament/clubFollow';

/** None in the browser, which gets no pushes and has no badge: its start doesn't wait for the code. */
const push = async () =>
  Platform.OS === 'web' ? null : import('./notification/PushService').then((m) => m.PushService);
const notifications = () => import('./notification/NotificationService').then((m) => m.NotificationService);
const chat = () => import('./chat/ChatService').then((m) => m.ChatService);
const translation = () => import('./chat/OrvaneService').then((m) => m.OrvaneService);

// What the start, the sign-out and the badge need from the features. Each is loaded when it is first called.
provideStartUpServices({
  queryAccountSettings: async () => (await account()).queryAccountSettings(),
  loadMyInterestedGames: async () => (await account()).loadMyInterestedGames(),
  getBattlePassPersonalInfo: async () => (await account()).getBattlePassPersonalInfo(),
  validateResetPasswordToken: async (token) => (await account()).validateResetPasswordToken(token),
  logout: async () => (await account()).logout(),
  getBlockList: async () => (await import('./member/BlockService')).BlockService.getBlockList(),
  loadChatConfig: async () => (await import('./chat/StickerService')).StickerService.loadConfig(),

  startPush: async () => (await push())?.init(),
  stopPush: async () => (await push())?.destroy(),
  setBadgeNumber: async (count) => (await push())?.setBadgeNumber(count),
  updateBadgeNumber: async () => (await push())?.updateBadgeNumber(),
  updateNotificationUnreadCount: async () => (await notifications()).updateNotificationUnreadCount(),

  registerChat: async () => (await chat()).register(),
  unregisterChat: async () => (await chat()).unregister(),
  updateChatUnreadCount: async () => (await chat()).updateChatUnreadCount(),

  startTranslation: async () => (await translation()).init(),
  setTranslationLanguage: async (locale) => (await translation()).setLanguage(locale),
});

// Tournaments offer to follow the club that holds them.
provideClubFollow(async (clubId, isFollow) => {
  const { ClubService } = await import('./club/ClubService');
  await ClubService.followClub(clubId, isFollow);
});
