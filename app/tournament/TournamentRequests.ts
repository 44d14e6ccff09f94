import { ApiRequest } from '../core/requests/ApiRequest';
import type { PageMetaJSON } from '../core/requests/BaseService';
import { ContentType, MultipartRequest } from '../core/requests/MultipartRequest';
import { pathSegment } from '../core/requests/pathSegment';
import type { TournamentJSON } from './Tournament';
import type { TournamentDetailJSON } from './TournamentDetail';
import type { TeamMemberStatusJSON, TournamentPlayerJSON, TournamentTeamJSON } from './TournamentParticipants';

type Id = string | number;

class QueryParticipants extends ApiRequest<{
  meta_page: PageMetaJSON;
  t8t_players?: readonly TournamentPlayerJSON[] | null;
  t8t_teams?: readonly TournamentTeamJSON[] | null;
}> {
  constructor(serial: Id, keyword: string | null | undefined, page: number, limit: number) {
    super('get', `/api/v2/t8t/mng/registration/list/${pathSegment(serial)}`, true);
    this.addQueryMap({ _limit: limit, _pageno: page, is_include_player: true, search_string: keyword });
  }
}

class QueryByClub extends ApiRequest<{
  t8t_draft?: readonly TournamentJSON[] | null;
  t8t_upcoming?: readonly TournamentJSON[] | null;
  t8t_ongoing?: readonly TournamentJSON[] | null;
  t8t_completed?: { t8t_list?: readonly TournamentJSON[] | null } | null;
}> {
  constructor(clubId: Id, isCompleted: boolean, limit: number, page: number) {
    super('get', '/api/v2/t8t/mng/list', true);
    this.addQueryMap({ club_id: clubId, is_completed: isCompleted, _limit: limit, _pageno: page });
  }
}

interface AnswerJSON {
  title_name: string;
  /** Null for a picture. */
  answer: string | null;
  /** Place of the picture among the uploaded ones; null for a text. */
  image_index: number | null;
  type: string;
}

export interface RequestTitleAnswers {
  member_id: Id;
  answers: readonly AnswerJSON[];
}

/** A registration: the form, then its pictures in the order in which the form counts them. */
class Join extends MultipartRequest {
  constructor(way: 'tvt' | '1v1', serial: Id, form: object, images: readonly string[]) {
    super('post', `/api/v2/t8t/join/${way}/2/${pathSegment(serial)}`, true);
    this.addPart('req', ContentType.Json, JSON.stringify(form));
    for (const image of images) this.addPart('answer_images', ContentType.File, image, 'imagefile');
  }
}

interface TeamForm {
  team_id: Id;
  starter: readonly Id[];
  bench: readonly Id[] | null;
  join_code?: string;
  request_title_ans?: readonly RequestTitleAnswers[];
}

class JoinTvT extends Join {
  constructor(serial: Id, form: TeamForm, images: readonly string[]) {
    super('tvt', serial, form, images);
  }
}

class Join1v1 extends Join {
  constructor(
    serial: Id,
    form: { join_code?: string; request_title_ans?: RequestTitleAnswers },
    images: readonly string[],
  ) {
    super('1v1', serial, form, images);
  }
}

class QueryTeamMemverStatus extends ApiRequest<{ team_members?: readonly TeamMemberStatusJSON[] | null }> {
  override readonly isWrite = false;

  constructor(serial: Id, teamId: Id) {
    super('post', `/api/v2/t8t/join/team-info/${pathSegment(serial)}`, true);
    this.addData({ team_id: teamId });
  }
}

class DiscardJoin extends ApiRequest {
  constructor(serial: Id) {
    super('post', `/api/v2/t8t/join/discard/${pathSegment(serial)}`, true);
    this.addData({ t8t_serial: serial });
  }
}

/** Which tournaments a search wants; what is left out doesn't matter to it. */
export interface TournamentFilter {
  gameCode?: string | null;
  /** Country codes joined by commas. */
  region?: string | null;
  ticket?: string | null;
  openRule?: string | null;
  clubId?: Id | null;
  tournamentSerial?: Id | null;
  isFeature?: boolean | null;
  isPublished?: boolean | null;
  isBanner?: boolean | null;
  usernameOfCreator?: string | null;
  usernameOfJoined?: string | null;
  usernameOfJudge?: string | null;
  usernameOfClub?: string | null;
  isCompleted?: boolean | null;
  status?: string | null;
  platform?: string | null;
}

class Search extends ApiRequest<{ t8ts?: readonly TournamentJSON[] | null; meta_page: PageMetaJSON } | null> {
  static readonly ORDER = { ALL: '', OPENING: 'opening', ONGOING: 'ongoing', COMPLETED: 'completed' } as const;

  constructor(filter: TournamentFilter, searchText: string | null | undefined, limit: number, page: number) {
    super('get', '/api/v2/t8t/detail/search', false, true);
    this.addQueryMap({
      search_string: searchText,
      game_code: filter.gameCode,
      regions: filter.region,
      ticket: filter.ticket,
      open_rule: filter.openRule,
      club_id: filter.clubId,
      t8t_serial: filter.tournamentSerial,
      is_feature: filter.isFeature,
      is_published: filter.isPublished,
      is_banner: filter.isBanner,
      username_create: filter.usernameOfCreator,
      username_join: filter.usernameOfJoined,
      username_judge: filter.usernameOfJudge,
      username_club: filter.usernameOfClub,
      is_completed: filter.isCompleted,
      _limit: limit,
      _pageno: page,
      status: filter.status,
      platforms: filter.platform,
    });
  }
}

class QueryInfo extends ApiRequest<{ t8t: TournamentDetailJSON }> {
  constructor(serial: Id) {
    super('get', `/api/v2/t8t/detail/single-t8t/${pathSegment(serial)}`, true);
  }
}

class CheckIn extends ApiRequest {
  constructor(serial: Id) {
    super('post', `/api/v2/t8t/detail/t8t-checkin/${pathSegment(serial)}`, true);
  }
}

export const TournamentRequests = {
  QueryParticipants,
  QueryByClub,
  JoinTvT,
  Join1v1,
  QueryTeamMemverStatus,
  DiscardJoin,
  Search,
  QueryInfo,
  CheckIn,
};
