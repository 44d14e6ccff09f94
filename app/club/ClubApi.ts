import { ApiRequest } from '../core/requests/ApiRequest';
import type { PageMetaJSON } from '../core/requests/BaseService';
import type { ClubMemberJSON } from './ClubMember';

type Id = string | number;

class QueryFollowers extends ApiRequest<{ followers?: readonly ClubMemberJSON[] | null; meta_page?: PageMetaJSON }> {
  override readonly isWrite = false;

  constructor(clubId: Id, searchString: string | null, page: number, limit: number) {
    super('post', '/api/v1/club/follow-list');
    this.addQueryMap({ _limit: limit, _pageno: page });
    this.addData({ club_id: clubId, search_string: searchString });
  }
}

export const ClubApi = { QueryFollowers };
