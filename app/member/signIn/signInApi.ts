import { ApiRequest } from '../../core/requests/ApiRequest';

export class QueryLoginStatus extends ApiRequest<{ is_activated: boolean }> {
  override readonly isWrite = false;

  constructor() {
    super('post', '/api/v2/member/login-status', true);
  }
}
