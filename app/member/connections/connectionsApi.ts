import type { AvatarJSON } from '../../core/records/AvatarInfo';
import { ApiRequest } from '../../core/requests/ApiRequest';
import type { PageMetaJSON } from '../../core/requests/BaseService';
import { pathSegment } from '../../core/requests/pathSegment';
import type { ConnectItemJSON } from './ConnectItem';
import type { JoinRequestJSON } from './JoinRequest';

export class UpdateFollow extends ApiRequest {
  constructor(username: string, isFollowing: boolean) {
    super('post', '/api/v2/member/follow', true);
    this.addData({ username, is_following: isFollowing });
  }
}

class QueryFollows extends ApiRequest<{ members?: readonly { avatar: AvatarJSON }[]; meta_page?: PageMetaJSON }> {
  override readonly isWrite = false;

  constructor(
    list: 'follower-list' | 'following-list',
    username: string,
    searchText: string | null | undefined,
    page: number,
    limit: number,
  ) {
    super('post', `/api/v2/member/${list}`);
    this.addQueryMap({ _limit: limit, _pageno: page });
    this.addData({ username, search_string: searchText || undefined });
  }
}

export type FollowsPage = [username: string, searchText: string | null | undefined, page: number, limit: number];

/** Who follows the member. */
export class QueryFollowers extends QueryFollows {
  constructor(...page: FollowsPage) {
    super('follower-list', ...page);
  }
}

/** Whom the member follows. */
export class QueryFollowings extends QueryFollows {
  constructor(...page: FollowsPage) {
    super('following-list', ...page);
  }
}

export type ConnectType = 'team' | 'club';

/** The signed-in member's open applications. */
export class QueryApplyList extends ApiRequest<{
  connections?: readonly JoinRequestJSON[] | null;
  meta_page?: PageMetaJSON;
}> {
  static readonly CONNECT_TYPE = { TEAM: 'team', CLUB: 'club' } as const;
  override readonly isWrite = false;

  constructor(connectType: ConnectType, page: number, limit: number) {
    super('post', '/api/v2/member/apply-list', true);
    this.addQueryMap({ _limit: limit, _pageno: page });
    this.addData({ connect_type: connectType });
  }
}

/** Members whose name holds the text. The full search, with its filters, belongs to the game catalogue. */
export class Suggest extends ApiRequest {
  override readonly isWrite = false;

  constructor(searchInput: string, page: number, limit: number) {
    super('post', '/api/v2/member/search-list-name');
    this.addQueryMap({ _limit: limit, _pageno: page });
    this.addData({ search_input: searchInput });
  }
}

/** What another member is in the teams or clubs to which the signed-in member can invite. */
export class QueryConnectRelation extends ApiRequest<{ connections: readonly ConnectRelation[] }> {
  override readonly isWrite = false;

  constructor(username: string, connectType: ConnectType, limit: number, page: number) {
    super('post', '/api/v2/member/connect-relation', true);
    this.addQueryMap({ _limit: limit, _pageno: page });
    this.addData({ connect_type: connectType, username });
  }
}

export interface ConnectRelation {
  /** Of the team or club. */
  avatar: AvatarJSON;
  status: string;
  role: string;
}

export class QueryConnectList extends ApiRequest<{
  club_list?: readonly ConnectItemJSON[] | null;
  team_list?: readonly ConnectItemJSON[] | null;
}> {
  constructor(username: string) {
    super('get', `/api/v2/member/${pathSegment(username)}/connect-list`);
  }
}
