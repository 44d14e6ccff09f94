import { ApiRequest } from '../../core/requests/ApiRequest';
import type { PageMetaJSON } from '../../core/requests/BaseService';
import type { ConnectionJSON } from './ConnectionInfo';

/** An entry without an avatar stands for a team or club that is gone. */
interface ConnectionsReply {
  connects?: readonly (ConnectionJSON | (Omit<ConnectionJSON, 'avatar'> & { avatar?: null }))[] | null;
  meta_page?: PageMetaJSON;
}

const REF = { PIN: 'pin', TEAM: 'team', CLUB: 'club' } as const;

const CLUB_FILTER = { ALL: 'all', FOLLOW: 'follow', MEMBER: 'member', ADMIN: 'admin', JUDGE: 'judge' } as const;
const TEAM_FILTER = { ALL: 'all', MEMBER: 'member', ADMINN: 'admin' } as const;

export type ConnectionFilter = (typeof CLUB_FILTER)[keyof typeof CLUB_FILTER];

class QueryRecent extends ApiRequest<ConnectionsReply> {
  override readonly isWrite = false;

  constructor(memberId: number, limit: number, page: number) {
    super('post', '/api/v2/connect/join/list', false, true);
    this.addQueryMap({ _limit: limit, _pageno: page });
    this.addData({ member_id: memberId, ref: 'recently' });
  }
}

class Query extends ApiRequest<ConnectionsReply> {
  static readonly REF = REF;
  static readonly CLUB_FILTER = CLUB_FILTER;
  static readonly TEAM_FILTER = TEAM_FILTER;
  override readonly isWrite = false;

  constructor(
    memberId: number,
    ref: (typeof REF)[keyof typeof REF],
    filter: ConnectionFilter,
    limit: number,
    page: number,
  ) {
    super('post', '/api/v2/connect/my-connection');
    this.addQueryMap({ _limit: limit, _pageno: page });
    this.addData({ member_id: memberId, ref, filter });
  }
}

/** The teams and clubs of a member. */
export const ConnectionApi = { QueryRecent, Query };
