import type { ChatConfigApi } from '../../app/chat/ChatConfigApi';
import type { Call } from '../core/Call';
import type { Answer, Endpoints } from '../core/endpoints';
import type { Member } from '../core/members';
import { signedIn } from '../core/tokens';

export const chatToken = ({ id }: Member) => `chat-${id}`;

/** The login at the hosted chat service, where a member goes by the id and shows the username. */
export const chatLoginEndpoints: Endpoints = {
  'GET /api/chat/view-user': (call: Call): Answer<typeof ChatConfigApi.GetSBConfig> => {
    const member = signedIn(call);
    return {
      user_id: String(member.id),
      access_token: chatToken(member),
      nickname: member.username,
      profile_url: member.avatar ? `${call.origin}/images/${member.avatar.uri}` : '',
      has_ever_logged_in: !member.isNew,
      is_active: true,
      is_online: member.isOnline,
      last_seen_at: Date.now(),
      is_shadow_blocked: false,
    };
  },
};
