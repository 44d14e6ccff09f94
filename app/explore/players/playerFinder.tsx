import { action } from 'mobx';
import { tracker } from '../../core/analytics/tracker';
import { PAGE_SIZE } from '../../core/constants/socialConstants';
import type { AppEvent } from '../../core/events/AppEvent';
import { Event } from '../../core/events/Event';
import { GameRegistry } from '../../core/games/GameRegistry';
import type { PlayerFilters } from '../../core/games/playerSearchApi';
import type { PagedList } from '../../core/lists/PagedList';
import { SUGGESTER_TYPE } from '../../core/search/SuggesterFactory';
import { I18n } from '../../core/texts/I18n';
import { BLOCK_REF } from '../../member/BlockService';
import { ROLES } from '../../member/profiles/roles';
import { FilterType } from '../../ui/options/FilterViewModel';
import type { Finder } from '../Finder';
import {
  gameRow,
  getFilterValue,
  getFilterValues,
  getSorting,
  goalRow,
  isOn,
  languageRow,
  sortingRow,
  switchRow,
} from '../filterValues';
import { PlayerCell, PlayerSkeleton } from './PlayerCell';
import { PlayerItemViewModel } from './PlayerItemViewModel';

const onEvent = action((event: AppEvent, cards: PagedList<PlayerItemViewModel>) => {
  if (!(event instanceof Event.Member.UpdateFollowStatus)) return;
  const { username, isFollow } = event.payload;
  const card = cards.rows.find((each) => each.username === username);
  if (card) card.isFollowing = isFollow;
});

export const playerFinder: Finder<PlayerItemViewModel> = {
  name: 'player',
  placeholder: 'explore_search_player_placeholder',
  emptyText: 'no_data_team_search',
  suggesterType: SUGGESTER_TYPE.PLAYER,

  getFilters: () => [
    sortingRow('followers_num:desc', [
      ['created_at:desc', 'explore_filter_joined_time_descend'],
      ['created_at:asc', 'explore_filter_joined_time_ascend'],
      ['followers_num:desc', 'explore_filter_followers_descend'],
      ['followers_num:asc', 'explore_filter_followers_ascend'],
    ]),
    gameRow(),
    languageRow(),
    goalRow('personalGoal', 'explore_player_filter_personal_goal'),
    {
      id: 'hashtags',
      title: I18n.t('explore_player_filter_hashtag'),
      type: FilterType.MultiSelect,
      options: ROLES.map((code) => ({ ID: code, name: I18n.t(`member_tag_${code}`) })),
      defaultValue: [],
      analyze: 'hashtag',
    },
    switchRow('isVtOfficialPlayer', 'explore_player_filter_vantora_certified'),
  ],

  async find(filter, page, keyword) {
    const { sortBy, order } = getSorting(filter);
    const asked: PlayerFilters = {
      gameCode: getFilterValue(filter.game),
      languageCode: getFilterValue(filter.language),
      personalGoal: getFilterValue(filter.personalGoal),
      roleHashtagList: getFilterValues(filter.hashtags),
      isVtOfficialPlayer: isOn(filter.isVtOfficialPlayer),
    };
    const { PLAYER_LIST } = PAGE_SIZE;
    const { players, ...meta } = await GameRegistry.searchPlayers(asked, keyword, sortBy, order, PLAYER_LIST, page);
    return { ...meta, rows: players.map((player) => new PlayerItemViewModel(player)) };
  },

  reportSearch: (keyword) => tracker.searchPlayer(keyword),
  drawCard: (card, searchText) => <PlayerCell data={card} searchText={searchText} />,
  skeleton: PlayerSkeleton,
  follows: { category: Event.Member, blockRef: BLOCK_REF.MEMBER, onEvent },
};
