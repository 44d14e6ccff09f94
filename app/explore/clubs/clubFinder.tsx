import { action } from 'mobx';
import type { ClubFilters } from '../../club/ClubApi';
import { ClubService } from '../../club/ClubService';
import { ClubCard, ClubCardSkeleton } from '../../club/card/ClubCard';
import { ClubCardViewModel } from '../../club/card/ClubCardViewModel';
import { tracker } from '../../core/analytics/tracker';
import { PAGE_SIZE } from '../../core/constants/socialConstants';
import type { AppEvent } from '../../core/events/AppEvent';
import { Event } from '../../core/events/Event';
import type { PagedList } from '../../core/lists/PagedList';
import { SUGGESTER_TYPE } from '../../core/search/SuggesterFactory';
import { BLOCK_REF } from '../../member/BlockService';
import type { Finder } from '../Finder';
import {
  gameRow,
  getFilterValue,
  getSorting,
  isOn,
  languageRow,
  regionRow,
  sortingRow,
  switchRow,
  timezoneRow,
} from '../filterValues';

const onEvent = action((event: AppEvent, cards: PagedList<ClubCardViewModel>) => {
  const { DisbandClub, UpdateAppearance, UpdateFollowStatus, UpdateApplyStatus, Leave } = Event.Club;
  const find = (clubId: string | number) => cards.rows.find(({ id }) => String(id) === String(clubId));

  if (event instanceof DisbandClub) cards.remove(event.payload.clubId);
  else if (event instanceof UpdateAppearance) {
    const { clubId, logo, cover } = event.payload;
    find(clubId)?.updateApperance(logo, cover);
  } else if (event instanceof UpdateFollowStatus) {
    const card = find(event.payload.clubId);
    if (card) card.isFollower = event.payload.isFollow;
  } else if (event instanceof UpdateApplyStatus) {
    const { clubId, isRequest } = event.payload;
    const card = find(clubId);
    if (!card) return;
    // An open club takes everybody in.
    if (card.isOpen && isRequest) card.isMember = true;
    card.isRequest = isRequest;
  } else if (event instanceof Leave) {
    const card = find(event.payload.clubId);
    // `isRequest` may still stand from the application that let the member in.
    if (card) card.isMember = card.isRequest = false;
  }
});

export const clubFinder: Finder<ClubCardViewModel> = {
  name: 'club',
  placeholder: 'explore_search_club_placeholder',
  emptyText: 'no_data_team_search',
  suggesterType: SUGGESTER_TYPE.CLUB,

  getFilters: () => [
    sortingRow('member:desc', [
      ['follower:desc', 'explore_filter_followers_descend'],
      ['follower:asc', 'explore_filter_followers_ascend'],
      ['member:desc', 'explore_filter_member_descend'],
      ['member:asc', 'explore_filter_member_ascend'],
      ['created:desc', 'explore_filter_create_time_descend'],
      ['created:asc', 'explore_filter_create_time_ascend'],
    ]),
    gameRow(),
    regionRow(),
    languageRow(),
    timezoneRow(),
    switchRow('isFeatured', 'explore_club_filter_featured'),
  ],

  async find(filter, page, keyword) {
    const { sortBy, order } = getSorting(filter);
    const asked: ClubFilters = {
      // The server knows games by their names here.
      gameName: getFilterValue(filter.game, 'name'),
      countryCode: getFilterValue(filter.region),
      languageCode: getFilterValue(filter.language),
      timezone: getFilterValue(filter.timezone),
      isFeature: isOn(filter.isFeatured),
    };
    const { clubs, ...meta } = await ClubService.searchClub(
      asked,
      keyword,
      sortBy,
      order,
      PAGE_SIZE.CLUB_SEARCH_LIST,
      page,
    );
    return { ...meta, rows: clubs.map((club) => new ClubCardViewModel(club)) };
  },

  reportSearch: (keyword) => tracker.searchClub(keyword),
  drawCard: (card, searchText) => <ClubCard data={card} searchText={searchText} />,
  skeleton: ClubCardSkeleton,
  follows: { category: Event.Club, blockRef: BLOCK_REF.CLUB, onEvent },
};
