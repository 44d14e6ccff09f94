import { ApiRequest } from '../../core/requests/ApiRequest';
import type { BattlePassJSON } from '../../core/stores/BattlePassInfo';

export class QueryBattlePassPersonalInfo extends ApiRequest<{ member_pass_info: BattlePassJSON }> {
  constructor() {
    super('get', '/api/v2/member/pass/personal-info', true);
  }
}
