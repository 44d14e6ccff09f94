import { getConfig } from '../config';
import { HttpRequest } from '../requests/HttpRequest';
import { GlobalStore } from '../stores/GlobalStore';

export interface TwitchUser {
  id: string;
  login: string;
  display_name: string;
  email?: string;
}

export interface TwitchVideo {
  url: string;
  title: string;
  /** Holds the placeholders "%{width}" and "%{height}". */
  thumbnail_url: string;
}

class TwitchRequest<Entry> extends HttpRequest<{ data: readonly Entry[] }> {
  constructor(path: string) {
    super('get', getConfig().providers.twitchApi, path);
    if (!GlobalStore.twitchClientID) throw new Error('empty clientID');
    this.addHeader('client-id', GlobalStore.twitchClientID);
  }
}

class QueryUser extends TwitchRequest<TwitchUser> {
  constructor(accessToken: string) {
    super('/helix/users');
    this.addHeader('Authorization', `Bearer ${accessToken}`);
  }
}

class QueryVideoMeta extends TwitchRequest<TwitchVideo> {
  constructor(videoId: string) {
    super('/helix/videos');
    this.addQuery('id[]', videoId);
  }
}

export const TwitchApi = { QueryUser, QueryVideoMeta };
