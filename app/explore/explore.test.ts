import { members } from '../../local/core/members';
import { gamesOf } from '../../local/member/games';
import { useLocalServices } from '../../local/testing';
import type { ClubCardViewModel } from '../club/card/ClubCardViewModel';
import { Event } from '../core/events/Event';
import { EventBus } from '../core/events/EventBus';
import type { PagedList } from '../core/lists/PagedList';
import { NavigationManager } from '../core/navigation/NavigationManager';
import { ApiClient } from '../core/requests/ApiClient';
import type { SearchViewModel } from '../core/search/SearchViewModel';
import { BlockService } from '../member/BlockService';
import { clubFinder } from './clubs/clubFinder';
import { courseFinder } from './courses/courseFinder';
import { ExploreListViewModel } from './ExploreListViewModel';
import type { ExploreSearchViewModel } from './ExploreSearchViewModel';
import type { Finder, Found } from './Finder';
import type { PlayerItemViewModel } from './players/PlayerItemViewModel';
import { playerFinder } from './players/playerFinder';
import { teamFinder } from './teams/teamFinder';
import { tournamentFinder } from './tournaments/tournamentFinder';

const local = useLocalServices();

async function loaded<Card extends Found>(list: PagedList<Card>) {
  while (list.loading) await new Promise((resolve) => setTimeout(resolve, 10));
  return list.rows;
}

function open<Card extends Found>(finder: Finder<Card>) {
  const list = new ExploreListViewModel(finder);
  list.onEnter();
  return list;
}

it.each([
  [tournamentFinder, '/api/v2/t8t/detail/search', { status: 'ongoing', is_published: 'true' }],
  [courseFinder, '/api/v2/course/course-list', { sort_type: 'most-popular' }],
  [clubFinder, '/api/v1/club/search', { sort_by: 'member', order: 'desc' }],
  [teamFinder, '/api/v3/team/search', { is_only_recruiting: true, sort_by: 'member', order: 'desc' }],
  [
    playerFinder,
    '/api/v2/member/search-list',
    { role_hashtag_list: [], position_code_list: [], sorted_by: 'followers_num', order: 'desc' },
  ],
] as const)('leaves out of the first request what restricts nothing: %#', async (finder, path, expected) => {
  local.signIn();
  const { cards } = open(finder as unknown as Finder<Found>);
  expect((await loaded(cards)).length).toBeGreaterThan(0);
  const [call] = local.calls(path);
  const { _locale, _limit, _pageno, ...query } = call?.query ?? {};
  expect({ ...query, ...(call?.body as object) }).toEqual(expected);
});

it('shows what the newest filter lets through, also when an older answer comes late or fails', async () => {
  local.signIn();
  const list = open(clubFinder);
  const { searchFilterViewModel: filter } = list;
  await loaded(list.cards);
  const change = (id: string, value: unknown) => {
    filter.updateCurrentFilter({ ...filter.currentFilter, [id]: value as boolean });
    list.onEnter();
  };
  const path = '/api/v1/club/search';
  local.fault({ answer: 'late', path, ms: 300 });
  change('sorting', { ID: 'created:asc', name: '' });
  change('isFeatured', true);
  const featured = await loaded(list.cards);
  expect(featured.every(({ isFeature }) => isFeature)).toBe(true);
  await new Promise((resolve) => setTimeout(resolve, 400));
  expect(list.cards.rows).toBe(featured);

  // Coming back without a new filter asks for nothing.
  const asked = local.calls(path).length;
  list.onEnter();
  expect(local.calls(path)).toHaveLength(asked);
});

it('searches by keyword with the filter of its list, which it hears of while it is open', async () => {
  local.signIn();
  const navigate = jest.spyOn(NavigationManager, 'navigate').mockImplementation(() => {});
  const { searchFilterViewModel: filter } = open(playerFinder);
  filter.onSearchClick();
  const [, , params] = navigate.mock.calls[0] as unknown as [string, string, { viewModel: SearchViewModel }];
  const search = params.viewModel as ExploreSearchViewModel<PlayerItemViewModel>;
  search.onEnter();
  search.onSubmit('');
  expect(await loaded(search.cards)).toEqual([]);
  search.onSubmit('an');
  const all = await loaded(search.cards);
  expect(all.length).toBeGreaterThan(1);
  expect([search.hasData, search.isSubmitting]).toEqual([true, true]);

  filter.updateCurrentFilter({ ...filter.currentFilter, personalGoal: { ID: 'competitive', name: '' } });
  search.onEnter();
  const competitive = await loaded(search.cards);
  expect(competitive.every(({ isCompetitive }) => isCompetitive)).toBe(true);
  expect(competitive).not.toHaveLength(0);
  const bodies = local.calls('/api/v2/member/search-list').map(({ body }) => body);
  expect(bodies.at(-1)).toMatchObject({ search_input: 'an', personal_goal: 'competitive' });
  expect(bodies).not.toContainEqual(expect.objectContaining({ search_input: '' }));
});

it.each([tournamentFinder, courseFinder, clubFinder, teamFinder, playerFinder])(
  'lists the others when one of them is damaged: $name',
  async (finder) => {
    local.signIn();
    const run = ApiClient.runRequest.bind(ApiClient);
    let sent: unknown[] = [];
    const answer = jest.spyOn(ApiClient, 'runRequest').mockImplementationOnce(async (request) => {
      const reply = await run(request);
      sent = Object.values(reply as object).find(Array.isArray) ?? [];
      sent[1] = null;
      return reply;
    });
    const rows = await loaded(open(finder as unknown as Finder<Found>).cards);
    answer.mockRestore();
    expect(rows).toHaveLength(sent.length - 1);
  },
);

it("opens the game that is tapped, and has no icon for one that can't be opened", async () => {
  local.signIn();
  const navigate = jest
    .spyOn(NavigationManager, 'navigate')
    .mockClear()
    .mockImplementation(() => {});
  const player = (await loaded(open(playerFinder).cards)).find(({ username }) => username === 'kestrel');
  const codes = () => player?.games.map(({ key }) => key);
  expect(codes()).toEqual(['lol', 'dota2', 'pubg', 'apex', 'overwatch']);

  const { world } = local.services;
  const bound = gamesOf(world, members(world).get('kestrel'));
  bound.splice(1, 1); // Since the card was read.
  for (const game of player?.games.slice(1, 3) ?? []) await game.onPress();
  expect(navigate.mock.calls.map(([, , params]) => params)).toMatchObject([{ selectedGame: 'pubg' }]);
  expect(codes()).toEqual(['lol', 'pubg', 'apex', 'overwatch', 'valorant']);
});

it('follows a player once, however often the button is tapped, and again after a failure', async () => {
  local.signIn();
  const player = (await loaded(open(playerFinder).cards)).find(({ myself, isFollowing }) => !myself && !isFollowing);
  const path = '/api/v2/member/follow';
  const before = player?.followers ?? 0;
  local.fault({ answer: 'error', path });
  await player?.follow();
  await Promise.all([player?.follow(), player?.follow()]);
  expect([player?.isFollowing, player?.followers, local.calls(path).length]).toEqual([true, before + 1, 2]);
});

it.each([
  ['an open club', clubFinder, 'isOpen', Event.Club],
  ['a club that let them in later', clubFinder, 'isClosed', Event.Club],
  ['a team', teamFinder, 'isClosed', Event.Team],
] as const)('who has left %s can apply for it again', async (_, finder, kind, { UpdateApplyStatus, Leave }) => {
  local.signIn('newcomer');
  const list = open(finder as unknown as Finder<ClubCardViewModel>);
  const isWanted = (card: ClubCardViewModel) =>
    !card.isMember && !card.isRequest && !!card.isOpen === (kind === 'isOpen');
  const card = (await loaded(list.cards)).find(isWanted);
  for (const { category, listener } of list.eventBusListeners) EventBus.on(category, listener, 'List');
  EventBus.emit(new UpdateApplyStatus(card?.id ?? 0, true));
  expect([card?.isMember, card?.isRequest].some(Boolean)).toBe(true);
  EventBus.emit(new Leave(card?.id ?? 0));
  expect([card?.isMember, card?.isRequest]).toEqual([false, false]);
});

it('takes a blocked player out, and reads the list anew once they are unblocked', async () => {
  local.signIn();
  const list = open(playerFinder);
  const [first] = (await loaded(list.cards)).filter(({ myself }) => !myself);
  for (const { category, listener } of list.eventBusListeners) EventBus.on(category, listener, 'PlayerList');
  const isShown = () => list.cards.rows.some(({ id }) => id === first?.id);
  await BlockService.blockMember(first?.id ?? 0, true);
  expect(isShown()).toBe(false);
  await BlockService.blockMember(first?.id ?? 0, false);
  expect(isShown()).toBe(false);
  list.onEnter();
  await loaded(list.cards);
  expect(isShown()).toBe(true);
});
