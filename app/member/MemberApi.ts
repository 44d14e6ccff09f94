import { ApiRequest } from '../core/requests/ApiRequest';
import { pathSegment } from '../core/requests/pathSegment';
import { deviceId, osName } from '../platform/device';

class UpdateAccount extends ApiRequest {
  constructor(name: string, value: unknown) {
    super('post', '/api/member/account-info/modify', true);
    this.addData({ attribute_name: name, attribute_value: value });
  }
}

class QueryShortInfo extends ApiRequest<{ player: { orvane_language_code?: string } }> {
  constructor(
    username: string,
    {
      teamId,
      gameId,
      gameServerId,
    }: { teamId?: string | number; gameId?: string | number; gameServerId?: string } = {},
  ) {
    super('get', `/api/member/short-info/${pathSegment(username)}`);
    this.addQueryMap({ team_id: teamId, game_id: gameId, game_server_id: gameServerId });
  }
}

class Logout extends ApiRequest {
  constructor(fcmToken: string | null) {
    super('post', '/api/member/logout', true, false, true);
    this.addData({ src_device: osName(), device_id: deviceId(), fcm_token: fcmToken });
  }
}

export const MemberApi = { UpdateAccount, QueryShortInfo, Logout };
