import type { ImageInfoJSON } from '../core/records/ImageInfo';
import { ApiRequest } from '../core/requests/ApiRequest';
import type { PageMetaJSON } from '../core/requests/BaseService';
import type { DataMap } from '../core/requests/HttpRequest';
import { ContentType, MultipartRequest } from '../core/requests/MultipartRequest';
import { pathSegment } from '../core/requests/pathSegment';
import type { AppearanceItemJSON } from '../member/appearance/AppearanceItem';
import type { FundTransactionJSON } from './records/FundTransaction';
import type { RecommendedTeamJSON } from './records/RecommendedTeam';
import type { RepTeamInvitationJSON } from './records/RepTeamInvitation';
import type { TeamAccomplishmentJSON } from './records/TeamAccomplishment';
import type { TeamApplicantJSON } from './records/TeamApplicant';
import type { TeamDetailJSON } from './records/TeamDetailModel';
import type { TeamInviteeJSON } from './records/TeamInvitee';
import type { TeamMemberJSON } from './records/TeamMember';
import type { TeamJSON } from './records/TeamModel';
import type { TeamRecruitDetailJSON } from './records/TeamRecruitDetail';

type Id = string | number;
type ValueOf<Table> = Table[keyof Table];
type Paged<Reply> = Reply & { meta_page?: PageMetaJSON };

const path = (name: string) => `/api/v3/team/${name}`;

/** Changes something. */
class TeamCall<Reply = unknown> extends ApiRequest<Reply> {
  constructor(name: string, data: DataMap = {}, withLocale = false) {
    super('post', path(name), true, withLocale);
    this.addData(data);
  }
}

class TeamRead<Reply> extends TeamCall<Reply> {
  override readonly isWrite = false;
}

// ── One team ──

class QueryInfo extends ApiRequest<{ team: TeamDetailJSON }> {
  constructor(urlKey: string) {
    super('get', path(`info/${pathSegment(urlKey)}`), true);
  }
}

export interface NewTeam {
  name: string;
  urlKey: string;
  gameCode: string;
  gameServerCode: string;
  countryCode: string;
  languageCodes: readonly string[];
  timezone: string;
  about: string | null;
  goal: string;
  /** A local file. */
  logo?: string | null;
  isOpenForApplication: boolean;
  platformCode?: string | null;
}

class Create extends MultipartRequest<{ url_key: string }> {
  constructor({ logo, ...team }: NewTeam) {
    super('post', path('create'), true);
    const fields = {
      name: team.name,
      url_key: team.urlKey,
      game_code: team.gameCode,
      game_server_code: team.gameServerCode,
      country_code: team.countryCode,
      language_codes: team.languageCodes,
      timezone: team.timezone,
      about_team: team.about,
      goal: team.goal,
      is_open_for_application: team.isOpenForApplication,
      platform_code: team.platformCode,
    };
    this.addPart('req', ContentType.Json, JSON.stringify(fields));
    if (logo) this.addPart('logo_image', ContentType.File, logo, 'logo');
  }
}

const UPDATE_TYPE = { ALL: 'all', PHOTO: 'photo', ABOUT: 'about', LANG: 'lang', GAME: 'game', RULE: 'rule' } as const;
export type TeamUpdateType = ValueOf<typeof UPDATE_TYPE>;

/** Without `logo` only the fields are sent. */
class UpdateInfo extends MultipartRequest<{ team: TeamDetailJSON }> {
  static readonly TYPE = UPDATE_TYPE;
  static readonly KEY = {
    LOGO_IMAGE_ACTION: 'logo_image_action',
    ABOUT_TEAM: 'about_team',
    GOAL: 'goal',
    COUNTRY_CODE: 'country_code',
    LANGUAGE_CODES: 'language_codes',
    TIMEZONE: 'timezone',
    GAME_MAP_CODE: 'game_map_code',
    GAME_MODE_CODE: 'game_mode_code',
    RULE: 'rule',
    PLATFORM_CODE: 'platform_code',
  } as const;

  constructor(teamId: Id, fields: DataMap & { type: TeamUpdateType }, logo?: string | null) {
    super('post', path('edit'), true);
    this.addPart('req', ContentType.Json, JSON.stringify({ team_id: teamId, ...fields }));
    if (logo) this.addPart('logo_image', ContentType.File, logo, 'logo');
    else if (logo === '') this.addPart('logo_image', ContentType.PlainText, '');
  }
}

class DeleteTeam extends TeamCall {
  constructor(teamId: Id) {
    super('delete', { team_id: teamId });
  }
}

class Search extends TeamRead<Paged<{ teams?: readonly TeamJSON[] | null }>> {
  static readonly SORTED_BY = { ACTIVITY: 'activity', MEMBER: 'member', CREATED: 'created' } as const;
  static readonly ORDER = { DESC: 'desc', ASC: 'asc' } as const;
  static readonly GOAL = { COMPETITIVE: 'competitive', LEISURE: 'leisure' } as const;

  constructor(
    filters: TeamFilters,
    searchString: string | null | undefined,
    sortBy: string,
    order: string,
    limit: number,
    page: number,
  ) {
    super('search', {
      search_string: searchString,
      game_code: filters.gameCode,
      game_server_code: filters.gameServerCode,
      game_rank_avg_code: filters.gameRankAvgCode,
      recruitment_tag_codes: filters.recruitmentTagCodes,
      language_code: filters.languageCode,
      country_code: filters.countryCode,
      timezone: filters.timezone,
      goal: filters.goal,
      level: filters.level,
      is_only_recruiting: filters.isOnlyRecruiting,
      is_show_slot: filters.isShowSlot,
      sort_by: sortBy,
      order,
      platform_code: filters.platform,
    });
    this.addQueryMap({ _limit: limit, _pageno: page });
  }
}

export interface TeamFilters {
  gameCode?: string | null;
  gameServerCode?: string | null;
  gameRankAvgCode?: string | null;
  recruitmentTagCodes?: readonly string[] | null;
  languageCode?: string | null;
  countryCode?: string | null;
  timezone?: string | null;
  goal?: string | null;
  level?: string | null;
  isOnlyRecruiting?: boolean | null;
  isShowSlot?: boolean | null;
  platform?: string | null;
}

class GenerateUrlKey extends TeamRead<{ url_key: string }> {
  constructor() {
    super('gen-url-key');
  }
}

/** The server refuses a key that is taken. */
class ValidateUrlKey extends TeamRead<unknown> {
  constructor(urlKey: string) {
    super('url-key-validation', { url_key: urlKey });
  }
}

class ValidateTeamName extends TeamRead<unknown> {
  constructor(name: string) {
    super('team-name-validation', { name });
  }
}

class QueryAccomplishments extends TeamRead<
  Paged<{ experiences?: readonly TeamAccomplishmentJSON[] | null; match_count?: number }>
> {
  constructor(teamId: Id) {
    super('accomplishment-list', { team_id: teamId });
  }
}

// ── Who belongs to it ──

class QueryMembers extends TeamRead<
  Paged<{ members?: readonly TeamMemberJSON[] | null; member_limit?: number; lineup_count?: number }>
> {
  static readonly FILTER = { ALL: 'all', LINEUP: 'lineup' } as const;

  constructor(teamId: Id, filter: string | undefined, searchString: string | undefined, page: number, limit: number) {
    super('member-list', { team_id: teamId, filter, searchString });
    this.addQueryMap({ _limit: limit, _pageno: page });
  }
}

class ChangeLeader extends TeamCall {
  constructor(teamId: Id, memberId: Id) {
    super('change-leader', { team_id: teamId, member_id: memberId });
  }
}

const CO_LEADER_ACTION = {
  REMOVE: 'remove',
  /** The signed-in member's own seat goes to the other one. */
  TRANSFER: 'transfer',
  ASSIGN: 'assign',
} as const;

class ChangeCoLeader extends TeamCall {
  static readonly ACTION = CO_LEADER_ACTION;

  constructor(teamId: Id, memberId: Id, action: ValueOf<typeof CO_LEADER_ACTION>) {
    super('change-co-leader', { team_id: teamId, member_id: memberId, action });
  }
}

class DeleteMember extends TeamCall {
  constructor(teamId: Id, memberId: Id) {
    super('delete-member', { team_id: teamId, member_id: memberId });
  }
}

// ── Who wants to, and who could ──

class QueryRecruitingDetail extends TeamRead<TeamRecruitDetailJSON> {
  constructor(urlKey: string) {
    super('recruiting-details', { url_key: urlKey });
  }
}

class UpdateRecruitInfo extends TeamCall {
  static readonly TYPE = { OPEN: 'open', DESCRIPTION: 'description', TAG: 'tag' } as const;
  static readonly KEY = {
    IS_OPEN_FRO_APPLICATION: 'is_open_for_application',
    DESCRIPTION: 'description',
    RANK_CODE: 'recruitment_rank_code',
    TAG_CODES: 'recruitment_tag_codes',
  } as const;

  constructor(teamId: Id, fields: DataMap) {
    super('edit-recruiting-details', { team_id: teamId, ...fields });
  }
}

class UpdateApplyStatus extends TeamCall {
  constructor(teamId: Id, isApply: boolean, aboutApplier = '') {
    super('apply', { team_id: teamId, is_apply: isApply, about_applier: aboutApplier });
  }
}

class QueryApplicants extends TeamRead<Paged<{ members?: readonly TeamApplicantJSON[] | null }>> {
  constructor(teamId: Id, page: number, limit?: number) {
    super('apply-list', { team_id: teamId });
    this.addQueryMap({ _limit: limit, _pageno: page });
  }
}

class ReviewApplicant extends TeamCall {
  constructor(joinRequestId: Id, isApproval: boolean) {
    super('join-response', { team_join_request_id: joinRequestId, is_approval: isApproval });
  }
}

class InvitePlayer extends TeamCall {
  /** `sysType`: what the member is who invites. */
  constructor(teamId: Id, memberId: Id, sysType: string) {
    super('invite', { member_id: memberId, sys_type: sysType, team_id: teamId });
  }
}

/** `sysType`: "search" finds members by the text, "followed" those whom the signed-in member follows. */
class QueryInvitationList extends TeamRead<Paged<{ members?: readonly TeamInviteeJSON[] | null }>> {
  constructor(teamId: Id, sysType: 'search' | 'followed', searchString: string, limit: number, page: number) {
    super('invite-list', { search_string: searchString, sys_type: sysType, team_id: teamId });
    this.addQueryMap({ _limit: limit, _pageno: page });
  }
}

// ── The club that it represents ──

class QueryRepTeamInvitations extends TeamRead<Paged<{ repteams?: readonly RepTeamInvitationJSON[] | null }>> {
  constructor(teamId: Id) {
    super('rep-team-invite-list', { team_id: teamId });
  }
}

class ResponseToRepTeamInvitation extends TeamCall {
  constructor(clubTeamId: Id, isApproval: boolean) {
    super('rep-team-response', { club_team_id: clubTeamId, is_approval: isApproval });
  }
}

class DeleteRepTeam extends TeamCall {
  constructor(clubTeamId: Id) {
    super('delete-rep-team', { club_team_id: clubTeamId });
  }
}

// ── Its fund ──

class QueryFundBalance extends TeamRead<{ fund_balance: string | number; member_balance: string | number }> {
  constructor(teamId: Id) {
    super('fund-balance', { team_id: teamId });
  }
}

class QueryFundTransactions extends TeamRead<
  Paged<{ fund_transactions?: readonly FundTransactionJSON[] | null; fund_balance?: string | number }>
> {
  /** Times are ISO texts in UTC. */
  constructor(teamId: Id, startAt: string, endAt: string, page: number, limit: number) {
    super('fund-transaction-list', {
      team_id: teamId,
      sort_by: 'date',
      order: 'desc',
      start_at: startAt,
      end_at: endAt,
    });
    this.addQueryMap({ _limit: limit, _pageno: page });
  }
}

class Donate extends TeamCall {
  /** `amount`: as the member typed it. */
  constructor(teamId: Id, amount: string) {
    super('donate', { team_id: teamId, amount });
  }
}

// ── Its frame and cover ──

const ITEM_TYPE = { BORDER: 'border', COVER: 'cover' } as const;
export type TeamAppearanceType = ValueOf<typeof ITEM_TYPE>;

class QueryAppearances extends TeamRead<{
  items: readonly AppearanceItemJSON[];
  border_image_code?: string | null;
  cover_image_code?: string | null;
}> {
  static readonly ITEM_TYPE = ITEM_TYPE;

  constructor(teamId: Id, itemType: TeamAppearanceType) {
    super('appearance-list', { team_id: teamId, item_type: itemType }, true);
  }
}

class UpdateAppearance extends TeamCall<{ border_image?: ImageInfoJSON | null; cover_image?: ImageInfoJSON | null }> {
  constructor(teamId: Id, itemType: TeamAppearanceType, itemCode: string) {
    super('appearance-changed', { team_id: teamId, item_type: itemType, item_code: itemCode });
  }
}

class UploadCustomCover extends MultipartRequest<{ custom_cover_image?: ImageInfoJSON | null }> {
  constructor(teamId: Id, file: string) {
    super('post', path('edit-cover-image'), true);
    this.addPart('team_id', ContentType.PlainText, String(teamId));
    this.addPart('custom_cover_image', ContentType.File, file, 'image');
  }
}

/** Everything that the main server does with teams. */
export const TeamApi = {
  QueryInfo,
  Create,
  UpdateInfo,
  DeleteTeam,
  QueryRecruitingDetail,
  UpdateRecruitInfo,
  ReviewApplicant,
  InvitePlayer,
  UpdateApplyStatus,
  ChangeLeader,
  ChangeCoLeader,
  DeleteMember,
  QueryApplicants,
  QueryMembers,
  QueryRepTeamInvitations,
  QueryInvitationList,
  Search,
  GenerateUrlKey,
  ValidateUrlKey,
  ValidateTeamName,
  QueryFundBalance,
  QueryFundTransactions,
  Donate,
  QueryAccomplishments,
  ResponseToRepTeamInvitation,
  DeleteRepTeam,
  QueryAppearances,
  UpdateAppearance,
  UploadCustomCover,
};

/** Teams for the home page. */
class QueryV3 extends ApiRequest<Paged<{ teams?: readonly RecommendedTeamJSON[] | null }>> {
  override readonly isWrite = false;

  constructor() {
    super('post', '/api/ad-teamv3/recommendation', true, true);
  }
}
export const RecommendedTeamsRequest = { QueryV3 };

/** Players whom a team could invite. */
class Query extends ApiRequest<Paged<{ members?: readonly TeamInviteeJSON[] | null }>> {
  override readonly isWrite = false;

  constructor(teamId: Id, page: number, limit: number) {
    super('post', '/api/ad-teamv3-member/recommendation', true, true);
    this.addQueryMap({ _limit: limit, _pageno: page });
    this.addData({ team_id: teamId });
  }
}
export const RecommendedTeamMembersRequest = { Query };
