import { tracker } from '../../core/analytics/tracker';
import { PAGE_SIZE } from '../../core/constants/socialConstants';
import { SUGGESTER_TYPE } from '../../core/search/SuggesterFactory';
import { I18n } from '../../core/texts/I18n';
import { SEARCH_ORDER, TournamentApi } from '../../tournament/TournamentApi';
import { TournamentItemViewModel } from '../../tournament/TournamentItemViewModel';
import { TournamentListItem, TournamentSkeleton } from '../../tournament/TournamentListItem';
import type { TournamentFilter } from '../../tournament/TournamentRequests';
import type { Finder } from '../Finder';
import { gameRow, getFilterValue, menuRow, platformRow } from '../filterValues';
import { REGIONS } from './regions';

export const tournamentFinder: Finder<TournamentItemViewModel> = {
  name: 'tournament',
  placeholder: 'explore_search_tournament_placeholder',
  emptyText: 'no_data_common',
  suggesterType: SUGGESTER_TYPE.TOURNAMENT,

  getFilters: () => [
    gameRow('gameName'),
    platformRow(),
    menuRow({
      id: 'region',
      title: I18n.t('social_create_club_region'),
      options: [{ ID: '-1', name: I18n.t('tournament_info_all_regions') }, ...REGIONS],
      analyze: 'region',
    }),
    menuRow(
      {
        id: 'order',
        title: I18n.t('filter_sorting'),
        options: [
          { ID: SEARCH_ORDER.ALL, name: I18n.t('explore_filter_all') },
          { ID: SEARCH_ORDER.OPENING, name: I18n.t('explore_filter_upcoming') },
          { ID: SEARCH_ORDER.ONGOING, name: I18n.t('explore_filter_ongoing') },
          { ID: SEARCH_ORDER.COMPLETED, name: I18n.t('explore_filter_completed') },
        ],
        analyze: 'sorting',
      },
      SEARCH_ORDER.ONGOING,
    ),
  ],

  async find({ game, platform, region, order }, page, keyword) {
    const filter: TournamentFilter = {
      gameCode: getFilterValue(game),
      region: getFilterValue(region),
      platform: getFilterValue(platform),
      status: getFilterValue(order),
      isPublished: true,
    };
    const reply = await TournamentApi.search(filter, keyword, PAGE_SIZE.BATTLE_SEARCH_LIST, page);
    return { ...reply, rows: reply.tournaments.map((tournament) => new TournamentItemViewModel(tournament)) };
  },

  reportSearch: (keyword) => tracker.searchTournament(keyword),
  drawCard: (card, searchText) => <TournamentListItem data={card} searchText={searchText} />,
  skeleton: TournamentSkeleton,
};
