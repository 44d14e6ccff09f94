import { ApiRequest } from './ApiRequest';

class CheckOnlineStatus extends ApiRequest<{ online_username_list?: readonly string[] } | null> {
  override readonly isWrite = false;

  constructor(usernames: readonly string[]) {
    super('post', '/api/member/is_online', true);
    this.addData(usernames);
  }
}

export const OnlineStatusApi = { CheckOnlineStatus };
