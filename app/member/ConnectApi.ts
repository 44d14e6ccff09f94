import { ApiRequest } from '../core/requests/ApiRequest';
import { BaseService } from '../core/requests/BaseService';
import { asListOf } from '../core/utils/kinds';
import { ConnectItem, type ConnectItemJSON } from './connections/ConnectItem';
import {
  type ConnectRelation,
  type ConnectType,
  QueryConnectList,
  QueryConnectRelation,
} from './connections/connectionsApi';

class Click extends ApiRequest {
  constructor(ref: ConnectType, refId: number) {
    super('post', '/api/connect/click', true);
    this.addData({ ref, ref_id: refId });
  }
}

class PopHashtag extends ApiRequest<{ popHashtagCardList?: readonly { hashtag: string }[] }> {
  override readonly isWrite = false;

  constructor(limit?: number, page?: number) {
    super('post', '/api/v2/connect/pop-hashtag-card');
    // The server keeps one list for everybody, under this locale.
    this.addQueryMap({ _limit: limit, _pageno: page, _locale: 'zh_TW' });
  }
}

export const ConnectRequestApi = { Click, PopHashtag };

/** In place of a page's length. */
const EVERYTHING = -1;

/** The teams and clubs of members, and the hashtags that are popular now. */
class ConnectService extends BaseService {
  /** Tells the server that the member opened one of their own teams or clubs. */
  onConnectionClicked = (ref: ConnectType, refId: number) => this.runRequest(new ConnectRequestApi.Click(ref, refId));

  getPopHashtagList = (limit?: number, page?: number) => this.runRequest(new ConnectRequestApi.PopHashtag(limit, page));

  /** Leaves out what is disabled. */
  getConnectList = async (username: string): Promise<{ clubs: ConnectItem[]; teams: ConnectItem[] }> => {
    const { club_list, team_list } = await this.runRequest(new QueryConnectList(username));
    return { clubs: enabledItems(club_list), teams: enabledItems(team_list) };
  };

  getConnectRelations = async (username: string, connectType: ConnectType): Promise<readonly ConnectRelation[]> => {
    const request = new QueryConnectRelation(username, connectType, EVERYTHING, 1);
    return (await this.runRequest(request)).connections.filter((team) => !!team?.avatar);
  };
}

const enabledItems = (items: readonly ConnectItemJSON[] | null | undefined) =>
  asListOf(ConnectItem.fromJSON)(items ?? []).filter(({ isEnabled }) => isEnabled);

export const ConnectApi = new ConnectService();
