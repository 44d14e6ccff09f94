import { Event } from '../core/events/Event';
import { EventBus } from '../core/events/EventBus';
import { BaseService } from '../core/requests/BaseService';
import { asListOf } from '../core/utils/kinds';
import { Tournament, type TournamentJSON } from './Tournament';
import { TournamentDetail } from './TournamentDetail';
import { TournamentPlayer, TournamentTeam, TournamentTeamMemberStatus } from './TournamentParticipants';
import { type RequestTitleAnswers, type TournamentFilter, TournamentRequests } from './TournamentRequests';

type Id = string | number;

/** Which tournaments lists show, by how far these have come. */
export const SEARCH_ORDER = TournamentRequests.Search.ORDER;

/** What somebody who takes part has answered at registration. */
export interface ParticipantAnswers {
  memberId: Id;
  fields: readonly {
    type: 'picture' | 'text';
    title: string;
    /** The text, or the path of the picture. */
    answer: string;
  }[];
}

const CLUB_SEARCH_LIMIT = 50;

const readAll = (list: readonly TournamentJSON[] | null | undefined) => asListOf(Tournament.fromJSON)(list ?? []);

/** What can be asked about tournaments and done in them. */
class TournamentApiClass extends BaseService {
  search = async (filter: TournamentFilter, searchText?: string | null, pageSize = 10, page = 1) => {
    const reply = await this.runRequest(new TournamentRequests.Search(filter, searchText, pageSize, page));
    if (!reply || Object.keys(reply).length === 0) return { tournaments: [], current: 0, pages: 0, total: 0 };
    return { tournaments: readAll(reply.t8ts), ...this.getPageMeta(reply.meta_page) };
  };

  queryInfo = async (serial: Id): Promise<TournamentDetail> => {
    const { t8t } = await this.runRequest(new TournamentRequests.QueryInfo(serial));
    return TournamentDetail.fromJSON(t8t);
  };

  discardJoin = (serial: Id) => this.runRequest(new TournamentRequests.DiscardJoin(serial));

  /** Never fails: `failed` tells a page that couldn't be read from an empty one. */
  getParticipants = async (serial: Id, keyword: string | null | undefined, pageSize: number, page: number) => {
    const request = new TournamentRequests.QueryParticipants(serial, keyword, page, pageSize);
    const { entries: participants, ...meta } = await this.readPage<
      NonNullable<(typeof request)['reply']>,
      TournamentPlayer | TournamentTeam
    >(request, ({ t8t_players, t8t_teams }) =>
      t8t_players
        ? asListOf(TournamentPlayer.fromJSON)(t8t_players)
        : asListOf(TournamentTeam.fromJSON)(t8t_teams ?? []),
    );
    return { participants, ...meta };
  };

  checkIn = (serial: Id) => this.runRequest(new TournamentRequests.CheckIn(serial));

  // The server knows one order only: `_order` isn't sent.
  searchUpcomingBattales = (keyword?: string | null, _order?: unknown) => this._searchBattles('upcoming', keyword);
  searchUpcominngBattlesByClubID = (clubId: Id, keyword?: string | null, _order?: unknown) =>
    this._searchBattles('upcoming', keyword, clubId);
  searchCompletedBattlesByClubID = (clubId: Id, keyword?: string | null, _order?: unknown) =>
    this._searchBattles('completed', keyword, clubId);
  searchOnGoingBattlesByClubID = (clubId: Id, keyword?: string | null) =>
    this._searchBattles('ongoing', keyword, clubId);

  _searchBattles = (status: string, keyword?: string | null, clubId?: Id) =>
    this.search({ isFeature: false, isPublished: true, status, clubId }, keyword, CLUB_SEARCH_LIMIT, 1);

  queryTeamMemberStatus = async (serial: Id, teamId: Id): Promise<TournamentTeamMemberStatus[]> => {
    const { team_members } = await this.runRequest(new TournamentRequests.QueryTeamMemverStatus(serial, teamId));
    return asListOf(TournamentTeamMemberStatus.fromJSON)(team_members ?? []);
  };

  /** Pictures are counted across everybody who takes part, in the order in which they are sent. */
  _getRequestTitleAns = (answers: readonly ParticipantAnswers[] = []) => {
    const images: string[] = [];
    const titleAns = answers.map(
      ({ memberId, fields }): RequestTitleAnswers => ({
        member_id: memberId,
        answers: fields.map(({ type, title, answer }) =>
          type === 'picture'
            ? { title_name: title, answer: null, image_index: images.push(this.prefixFileScheme(answer)) - 1, type }
            : { title_name: title, answer, image_index: null, type },
        ),
      }),
    );
    return { titleAns, images };
  };

  join1v1 = async (serial: Id, joinCode?: string, answers?: readonly ParticipantAnswers[]): Promise<void> => {
    const { titleAns, images } = this._getRequestTitleAns(answers);
    const form = { join_code: joinCode || undefined, request_title_ans: titleAns[0] };
    await this.runRequest(new TournamentRequests.Join1v1(serial, form, images));
    EventBus.emit(new Event.Tournament.Joined(serial));
  };

  joinTvT = async (
    serial: Id,
    teamId: Id,
    starterIds: readonly Id[],
    benchIds?: readonly Id[] | null,
    joinCode?: string,
    answers?: readonly ParticipantAnswers[],
  ): Promise<void> => {
    const { titleAns, images } = this._getRequestTitleAns(answers);
    const form = {
      team_id: teamId,
      starter: starterIds,
      bench: benchIds ?? null,
      join_code: joinCode || undefined,
      request_title_ans: titleAns.length > 0 ? titleAns : undefined,
    };
    await this.runRequest(new TournamentRequests.JoinTvT(serial, form, images));
    EventBus.emit(new Event.Tournament.Joined(serial));
  };

  /** What the member has sent in may have been taken although the answer got lost. */
  findRegistration = async (serial: Id): Promise<true | undefined> => {
    const { viewerStatus } = await this.queryInfo(serial);
    if (!viewerStatus?.isRegister) return undefined;
    EventBus.emit(new Event.Tournament.Joined(serial));
    return true;
  };

  queryByClub = async (clubId: Id, isCompleted: boolean, pageSize: number, page: number) => {
    const reply = await this.runRequest(new TournamentRequests.QueryByClub(clubId, isCompleted, pageSize, page));
    return {
      t8t_draft: readAll(reply.t8t_draft),
      t8t_upcoming: readAll(reply.t8t_upcoming),
      t8t_ongoing: readAll(reply.t8t_ongoing),
      t8t_completed: readAll(reply.t8t_completed?.t8t_list),
    };
  };
}

export const TournamentApi = new TournamentApiClass();
