import { ApiRequest } from '../../core/requests/ApiRequest';
import type { RecommendedPlayerJSON } from './RecommendedPlayer';

class Get extends ApiRequest<{ members: readonly RecommendedPlayerJSON[] }> {
  constructor(limit: number, page: number) {
    super('get', '/api/ad-member/recommendation', true, true);
    this.addQueryMap({ _limit: limit, _pageno: page });
  }
}

export const RecommendationApi = { Get };
