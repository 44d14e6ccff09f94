import { ApiRequest } from '../core/requests/ApiRequest';
import type { PageMetaJSON } from '../core/requests/BaseService';
import { ContentType, MultipartRequest } from '../core/requests/MultipartRequest';
import { pathSegment } from '../core/requests/pathSegment';
import type { ClubApplicantJSON } from './records/ClubApplicant';
import type { ClubDetailJSON, SocialLinks } from './records/ClubDetailModel';
import type { ClubInviteeJSON } from './records/ClubInvitee';
import type { ClubMemberJSON } from './records/ClubMember';
import type { ClubJSON } from './records/ClubModel';
import type { ClubRepTeamsJSON } from './records/ClubRepTeams';
import type { FeaturedClubJSON } from './records/FeaturedClub';

type Id = string | number;
type ValueOf<Table> = Table[keyof Table];

class QueryInfo extends ApiRequest<{ club: ClubDetailJSON }> {
  constructor(urlKey: string) {
    super('get', `/api/v1/club/info/${pathSegment(urlKey)}`, true);
  }
}

// ── Founding, changing and ending one ──

interface Profile {
  countryCode?: string;
  languageCode?: string;
  timezone?: string;
  tagline?: string | null;
  socialLinks: SocialLinks;
}

/** The record of fields, and a part for each picture that was given. */
class ProfileUpload<Reply> extends MultipartRequest<Reply> {
  constructor(path: string, fields: object, pictures: Record<string, string | null | undefined>) {
    super('post', path, true);
    this.addPart('req', ContentType.Json, JSON.stringify(fields));
    for (const [name, file] of Object.entries(pictures)) {
      if (file) this.addPart(name, ContentType.File, file, name);
    }
  }
}

export interface ClubCreation extends Profile {
  name: string;
  urlKey: string;
  interestedGames: readonly { cgame_name: string }[];
  /** Addresses of local files. */
  logo?: string | null;
  cover?: string | null;
}

class Create extends ProfileUpload<{ url_key: string }> {
  override readonly needsAnswer = true;

  constructor(fields: ClubCreation) {
    const { name, urlKey, countryCode, languageCode, timezone, tagline, interestedGames, socialLinks } = fields;
    const req = {
      name,
      url_key: urlKey,
      country_code: countryCode,
      language_code: languageCode,
      timezone,
      tagline,
      cgames: interestedGames,
      social_links: socialLinks,
    };
    super('/api/v1/club/create', req, { logo_image: fields.logo, cover_image: fields.cover });
  }
}

type ImageAction = 'update' | 'delete' | null;

export interface ClubUpdate extends Profile {
  interestedGames: readonly { cgame_name: string; game_code: string }[];
  rule?: string;
  bannerLink?: string;
  coverLink?: string;
  logoImageAction?: ImageAction;
  coverImageAction?: ImageAction;
  bannerImageActionn?: ImageAction;
  logo?: string | null;
  cover?: string | null;
  banner?: string | null;
}

class Update extends ProfileUpload<{ club: ClubDetailJSON }> {
  override readonly needsAnswer = true;

  constructor(clubId: Id, fields: ClubUpdate) {
    const req = {
      club_id: clubId,
      country_code: fields.countryCode,
      language_code: fields.languageCode,
      timezone: fields.timezone,
      tagline: fields.tagline,
      social_links: fields.socialLinks,
      cgames: fields.interestedGames,
      rule: fields.rule,
      banner_link: fields.bannerLink,
      cover_link: fields.coverLink,
      logo_image_action: fields.logoImageAction,
      cover_image_action: fields.coverImageAction,
      banner_image_action: fields.bannerImageActionn,
    };
    const { logo, cover, banner } = fields;
    super('/api/v1/club/edit', req, { logo_image: logo, cover_image: cover, banner_image: banner });
  }
}

class SetOpen extends ApiRequest {
  constructor(clubId: Id, isOpen: boolean) {
    super('post', '/api/v1/club/set-open', true);
    this.addData({ club_id: clubId, is_open: isOpen });
  }
}

class DeleteClub extends ApiRequest {
  constructor(clubId: Id) {
    super('post', '/api/v1/club/delete', true);
    this.addData({ club_id: clubId });
  }
}

class GenerateUrlKey extends ApiRequest<{ url_key: string }> {
  override readonly needsAnswer = true;

  constructor() {
    super('post', '/api/v1/club/url-key', true);
  }
}

/** Any body in the answer says that the key is free. */
class ValidateUrlKey extends ApiRequest {
  override readonly isWrite = false;

  constructor(urlKey: string) {
    super('post', '/api/v1/club/url-key-validation', true);
    this.addData({ url_key: urlKey });
  }
}

/** Any body in the answer says that the name is free. */
class ValidateName extends ApiRequest {
  override readonly isWrite = false;

  constructor(name: string) {
    super('post', '/api/v1/club/club-name-validation', true);
    this.addData({ name });
  }
}

// ── What the signed-in member is to a club ──

class Follow extends ApiRequest {
  constructor(clubId: Id, isFollow: boolean) {
    super('post', '/api/v1/club/follow', true);
    this.addData({ club_id: clubId, is_follow: isFollow });
  }
}

/** The former way to join; `ClubApplyRequest` is the present one. */
class Apply extends ApiRequest {
  constructor(clubId: Id, isApply: boolean) {
    super('post', '/api/v1/club/apply', true);
    this.addData({ club_id: clubId, is_apply: isApply });
  }
}

class ApplyV2 extends ApiRequest {
  constructor(clubId: Id, isApply: boolean) {
    super('post', '/api/v2/club/apply', true);
    this.addData({ club_id: clubId, is_apply: isApply });
  }
}

// ── Its people ──

interface MemberPage {
  members?: readonly ClubMemberJSON[] | null;
  meta_page?: PageMetaJSON;
}

class QueryMembers extends ApiRequest<MemberPage> {
  static readonly FILTER = {
    ALL: 'all',
    ADMIN: 'admin',
    JUDGE: 'judge',
    STAFF: 'staff',
    /** The server spells it so. */
    LATEST: 'lastest',
  } as const;
  override readonly isWrite = false;

  constructor(clubId: Id, filter?: MemberFilter | null, page = 1, limit?: number, searchString?: string | null) {
    super('post', '/api/v1/club/member-list', true);
    this.addQueryMap({ _limit: limit, _pageno: page });
    this.addData({ club_id: clubId, search_string: searchString ?? undefined, filter: filter ?? undefined });
  }
}
export type MemberFilter = ValueOf<typeof QueryMembers.FILTER>;

class QueryFollowers extends ApiRequest<{ followers?: readonly ClubMemberJSON[] | null; meta_page?: PageMetaJSON }> {
  override readonly isWrite = false;

  constructor(clubId: Id, searchString: string | null, page: number, limit: number) {
    super('post', '/api/v1/club/follow-list');
    this.addQueryMap({ _limit: limit, _pageno: page });
    this.addData({ club_id: clubId, search_string: searchString });
  }
}

/** Answers with the member as they are now. */
class RoleChange extends ApiRequest<{ member: ClubMemberJSON }> {
  override readonly needsAnswer = true;

  constructor(path: string, clubId: Id, memberId: Id) {
    super('post', path, true);
    this.addData({ club_id: clubId, member_id: memberId });
  }
}

class ChangeOwner extends RoleChange {
  constructor(clubId: Id, memberId: Id) {
    super('/api/v1/club/change-owner', clubId, memberId);
  }
}

/** Makes somebody an admin, or no longer. */
class ChangeAdmin extends RoleChange {
  constructor(clubId: Id, memberId: Id) {
    super('/api/v1/club/change-admin', clubId, memberId);
  }
}

/** Makes somebody a judge, or no longer. */
class ChangeJudge extends RoleChange {
  constructor(clubId: Id, memberId: Id) {
    super('/api/v1/club/change-judge', clubId, memberId);
  }
}

class DeleteMember extends ApiRequest {
  constructor(clubId: Id, memberId: Id) {
    super('post', '/api/v1/club/delete-member', true);
    this.addData({ club_id: clubId, member_id: memberId });
  }
}

// ── Who wants to join, and who is asked to ──

class QueryApplicants extends ApiRequest<{
  members?: readonly ClubApplicantJSON[] | null;
  meta_page?: PageMetaJSON;
}> {
  override readonly isWrite = false;

  constructor(clubId: Id, page: number | null = null, limit: number | null = null) {
    super('post', '/api/v1/club/apply-list', true);
    this.addQueryMap({ _limit: limit, _pageno: page });
    this.addData({ club_id: clubId });
  }
}

class ResponseToJoinRequest extends ApiRequest {
  constructor(joinRequestId: Id, isApproval: boolean) {
    super('post', '/api/v1/club/join-response', true);
    this.addData({ club_join_request_id: joinRequestId, is_approval: isApproval });
  }
}

type InvitationListKind = 'search' | 'followed';

class QueryInvitationList extends ApiRequest<{
  members?: readonly ClubInviteeJSON[] | null;
  meta_page?: PageMetaJSON;
}> {
  override readonly isWrite = false;

  constructor(clubId: Id, sysType: InvitationListKind, searchString: string, page: number, limit: number) {
    super('post', '/api/v1/club/invite-list', true);
    this.addQueryMap({ _limit: limit, _pageno: page });
    this.addData({ club_id: clubId, search_string: searchString, sys_type: sysType });
  }
}

class Invite extends ApiRequest {
  static readonly INVITER_ROLE = { MANAGER: 'manager', MEMBER: 'member' } as const;

  /** `invitee` is a nickname. */
  constructor(clubId: Id, invitee: string, sysType: InviterRole) {
    super('post', '/api/v1/club/invite', true);
    this.addData({ club_id: clubId, invitee, sys_type: sysType });
  }
}
export type InviterRole = ValueOf<typeof Invite.INVITER_ROLE>;

class ResponseToInvitation extends ApiRequest {
  constructor(invitationId: Id, isApproval: boolean) {
    super('post', '/api/v1/club/invite-response-all', true);
    this.addData({ club_join_invitation_id: invitationId, is_approval: isApproval });
  }
}

// ── Finding clubs ──

export interface ClubFilters {
  gameName?: string | null;
  countryCode?: string | null;
  languageCode?: string | null;
  timezone?: string | null;
  isFeature?: boolean | null;
}

class Search extends ApiRequest<{ clubs?: readonly ClubJSON[] | null; meta_page?: PageMetaJSON }> {
  static readonly SORTED_BY = { FOLLOWER: 'follower', MEMBER: 'member', CREATED: 'created' } as const;
  static readonly ORDER = { DESC: 'desc', ASC: 'asc' } as const;
  override readonly isWrite = false;

  constructor(
    { gameName, countryCode, languageCode, timezone, isFeature }: ClubFilters,
    searchString: string | null | undefined,
    sortBy: string | null | undefined,
    order: string | null | undefined,
    limit: number | null = null,
    page: number | null = null,
  ) {
    super('post', '/api/v1/club/search', true);
    this.addQueryMap({ _limit: limit, _pageno: page });
    this.addData({
      search_string: searchString,
      game_name: gameName ?? undefined,
      country_code: countryCode ?? undefined,
      language_code: languageCode ?? undefined,
      timezone: timezone ?? undefined,
      is_feature: isFeature ?? undefined,
      sort_by: sortBy,
      order,
    });
  }
}

class GetFeaturedList extends ApiRequest<{ feature_clubs: readonly FeaturedClubJSON[] }> {
  override readonly isWrite = false;

  constructor() {
    super('post', '/api/v1/club/feature-club/list', true, true);
  }
}

class GetRepTeams extends ApiRequest<{ club_teams?: readonly ClubRepTeamsJSON[] | null }> {
  override readonly isWrite = false;

  constructor(clubId: Id, sysType: string) {
    super('post', '/api/v1/club/rep-teams/list');
    this.addData({ club_id: clubId, sys_type: sysType });
  }
}

class GetRecommended extends ApiRequest<{ clubs: readonly ClubJSON[] }> {
  constructor(limit: number, page: number) {
    super('get', '/api/ad-club/recommendation', true, true);
    this.addQueryMap({ _limit: limit, _pageno: page });
  }
}

class QueryRecommendedClubMembers extends ApiRequest<{
  recommend_list?: readonly ClubInviteeJSON[] | null;
  meta_page?: PageMetaJSON;
}> {
  override readonly isWrite = false;

  constructor(clubId: Id, page: number, limit: number) {
    super('post', '/api/ad-club-member/recommendation', true, true);
    this.addQueryMap({ _limit: limit, _pageno: page });
    this.addData({ club_id: clubId });
  }
}

export const ClubApi = {
  QueryInfo,
  Create,
  Update,
  SetOpen,
  DeleteClub,
  GenerateUrlKey,
  ValidateUrlKey,
  ValidateName,
  Follow,
  Apply,
  QueryMembers,
  QueryFollowers,
  ChangeOwner,
  ChangeAdmin,
  ChangeJudge,
  DeleteMember,
  QueryApplicants,
  ResponseToJoinRequest,
  QueryInvitationList,
  Invite,
  ResponseToInvitation,
  Search,
  GetFeaturedList,
  GetRepTeams,
};
export const ClubApplyRequest = { Apply: ApplyV2 };
export const RecommendedClubsRequest = { Get: GetRecommended };
export const RecommendedClubMembersRequest = { QueryRecommendedClubMembers };
