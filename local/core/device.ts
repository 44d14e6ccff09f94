import type { MobileApi } from '../../app/core/app/MobileApi';
import type { OnlineStatusApi } from '../../app/core/requests/OnlineStatusApi';
import type { Answer, Endpoints } from './endpoints';
import { members } from './members';
import { Refusal } from './Refusal';
import { signedIn } from './tokens';
import { worldPart } from './World';

/** What a member's devices told the server: the language of the app and where to push. */
export const devices = worldPart(() => ({
  locales: new Map<number, string>(),
  pushTokens: new Map<number, string>(),
}));

export const deviceEndpoints: Endpoints = {
  'POST /api/mobile/locale': (call) => {
    devices(call.world).locales.set(signedIn(call).id, call.text('locale_code'));
  },

  'POST /api/mobile/fcm/token': (call) => {
    const member = signedIn(call);
    call.text('src_device');
    call.text('device_id');
    devices(call.world).pushTokens.set(member.id, call.text('fcm_token'));
  },

  /** Gives the member a token for the translation server. */
  'POST /api/mobile/orvane/register-check': (call): Answer<typeof MobileApi.OrvaneCheck> => {
    const member = signedIn(call);
    if (call.number('member_id') !== member.id)
      throw new Refusal('M5002', 'the translation account is somebody else’s');
    return { token: `translation-${member.id}`, error_code: '0', message: '', user_name: call.text('user_name') };
  },

  'POST /api/member/is_online': (call): Answer<typeof OnlineStatusApi.CheckOnlineStatus> => {
    signedIn(call);
    const asked = new Set(Array.isArray(call.body) ? call.body : []);
    const online = members(call.world).list.filter(({ username, isOnline }) => isOnline && asked.has(username));
    return { online_username_list: online.map(({ username }) => username) };
  },
};
