import { ApiRequest } from '../core/requests/ApiRequest';

export interface ChatConfigJSON {
  has_ever_logged_in?: boolean;
  user_id?: string;
  access_token?: string;
  is_active?: boolean;
  is_online?: boolean;
  last_seen_at?: number;
  is_shadow_blocked?: boolean;
  nickname?: string;
  profile_url?: string;
}

class GetSBConfig extends ApiRequest<ChatConfigJSON> {
  constructor() {
    super('get', '/api/chat/view-user', true);
  }
}

export const ChatConfigApi = { GetSBConfig };
