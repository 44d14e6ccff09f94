import { ApiRequest } from '../../core/requests/ApiRequest';

class Get extends ApiRequest<{ invitation_code: string }> {
  constructor() {
    super('get', '/api/invitation-code/code', true, true);
  }
}

export const InvitationCodeApi = { Get };
