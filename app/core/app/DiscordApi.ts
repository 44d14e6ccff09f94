import { HttpRequest } from '../requests/HttpRequest';

const ADDRESS = 'https://discord.com/api/v9';

export interface DiscordUser {
  id: string;
  username: string;
  email?: string | null;
}

class QueryUser extends HttpRequest<DiscordUser> {
  constructor(accessToken: string) {
    super('get', ADDRESS, '/users/@me');
    this.addHeader('Authorization', `Bearer ${accessToken}`);
  }
}

export const DiscordApi = { QueryUser };
