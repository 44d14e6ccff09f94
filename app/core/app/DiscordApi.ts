import { getConfig } from '../config';
import { HttpRequest } from '../requests/HttpRequest';

export interface DiscordUser {
  id: string;
  username: string;
  email?: string | null;
}

class QueryUser extends HttpRequest<DiscordUser> {
  constructor(accessToken: string) {
    super('get', getConfig().providers.discord, '/api/v9/users/@me');
    this.addHeader('Authorization', `Bearer ${accessToken}`);
  }
}

export const DiscordApi = { QueryUser };
