import { action, computed, observable } from 'mobx';
import { PagedList } from '../../core/lists/PagedList';
import { NavigationManager } from '../../core/navigation/NavigationManager';
import { APP_STACK, NAV } from '../../core/navigation/routeKeys';
import type { Tournament } from '../../tournament/Tournament';
import { TournamentApi } from '../../tournament/TournamentApi';
import { TournamentItemViewModel } from '../../tournament/TournamentItemViewModel';
import { ClubTournamentSearchViewModel } from '../tournaments/ClubTournamentSearchViewModel';

/** No server knows these values. */
export const FILTER_TYPE = { ON_GOING: 'on-goinng', UPCOMING: 'upcomping', COMPLETED: 'completed' } as const;
export type FilterType = (typeof FILTER_TYPE)[keyof typeof FILTER_TYPE];

type Id = string | number;
type Row = { id: Id; filter: FilterType; card: TournamentItemViewModel };

const PAGE_LENGTH = 5;

/** The tournaments of a club, by how far they are. */
export class ClubTournamentListViewModel {
  @observable accessor tournamentFilter: FilterType = FILTER_TYPE.UPCOMING;
  /** The server hands out upcoming and ongoing ones together. */
  private readonly open = new PagedList<Row>(async (page) => {
    const { t8t_upcoming, t8t_ongoing } = await TournamentApi.queryByClub(this.clubId, false, PAGE_LENGTH, page);
    return toPage(page, [...toRows(t8t_upcoming, FILTER_TYPE.UPCOMING), ...toRows(t8t_ongoing, FILTER_TYPE.ON_GOING)]);
  });
  private readonly over = new PagedList<Row>(async (page) => {
    const { t8t_completed } = await TournamentApi.queryByClub(this.clubId, true, PAGE_LENGTH, page);
    return toPage(page, toRows(t8t_completed, FILTER_TYPE.COMPLETED));
  });

  private readonly clubId: Id;

  constructor({ clubId }: { clubId: Id }) {
    this.clubId = clubId;
  }

  /** The list that the rows of the open filter are in. */
  @computed get list(): PagedList<Row> {
    return this.tournamentFilter === FILTER_TYPE.COMPLETED ? this.over : this.open;
  }

  @computed get tournaments(): readonly TournamentItemViewModel[] {
    return this.list.rows.filter(({ filter }) => filter === this.tournamentFilter).map(({ card }) => card);
  }

  @action onFilterPress = (filter: FilterType) => {
    this.tournamentFilter = filter;
    return this.fill();
  };

  /** The next page, or all anew. */
  query = async (refresh = false) => {
    await (refresh ? this.list.refresh() : this.list.more());
    await this.fill();
  };

  onEndReached = () => this.query();

  search = () => {
    const viewModel = new ClubTournamentSearchViewModel({ clubId: this.clubId, analysisScreenName: 'tournament' });
    NavigationManager.push(NAV.AppStack, APP_STACK.Search, { viewModel });
  };

  /**
   * A page may hold nothing for the open filter: then the next ones are read until there is something, or no more. A server
   * that goes on sending what is here already is asked again only when the member wants it.
   */
  private async fill() {
    const { list, tournamentFilter } = this;
    while (this.tournaments.length === 0 && !list.isComplete && !list.failure && !list.loading) {
      await list.more();
      if (this.tournamentFilter !== tournamentFilter || list.isStopped) return;
    }
  }
}

const toRows = (tournaments: readonly Tournament[], filter: FilterType): Row[] =>
  tournaments.map((tournament) => ({ id: tournament.serial, filter, card: new TournamentItemViewModel(tournament) }));

/** The server doesn't tell how many pages there are: the last one is the first that is empty. */
const toPage = (page: number, rows: Row[]) => ({ rows, pages: rows.length > 0 ? page + 1 : page });
