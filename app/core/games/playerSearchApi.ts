import { ApiRequest } from '../requests/ApiRequest';
import type { PageMetaJSON } from '../requests/BaseService';
import type { SuggestedPlayerJSON } from './SuggestedPlayer';

/** What is left out restricts nothing. */
export interface PlayerFilters {
  gameCode?: string;
  isOpenToInvited?: boolean;
  isVtOfficialPlayer?: boolean;
  languageCode?: string;
  personalGoal?: string;
  positionCodeList?: readonly string[];
  rankCode?: string;
  roleHashtagList?: readonly string[];
  serverCode?: string;
}

interface MemberSearchReply {
  member_list?: readonly SuggestedPlayerJSON[];
  meta_page: PageMetaJSON;
}

/** The member search. The game catalogue runs it for several features. */
export class Search extends ApiRequest<MemberSearchReply | null> {
  override readonly isWrite = false;

  constructor(
    filters: PlayerFilters,
    searchText: string | null | undefined,
    sortBy: string,
    order: string,
    limit: number,
    pageNo: number,
  ) {
    super('post', '/api/v2/member/search-list', true);
    this.addQueryMap({ _limit: limit, _pageno: pageNo });
    this.addData({
      game_code: filters.gameCode,
      is_open_to_invited: filters.isOpenToInvited,
      is_vt_official_player: filters.isVtOfficialPlayer,
      language_code: filters.languageCode,
      order,
      personal_goal: filters.personalGoal,
      position_code_list: filters.positionCodeList ?? [],
      rank_code: filters.rankCode,
      role_hashtag_list: filters.roleHashtagList ?? [],
      search_input: searchText,
      server_code: filters.serverCode,
      sorted_by: sortBy,
    });
  }
}
