import { GlobalStore } from '../stores/GlobalStore';
import { SuggesterFactory } from './SuggesterFactory';
import { Trie } from './Trie';

const { PLAYER, CLUB } = SuggesterFactory.SUGGESTER_TYPE;
const completions = async (suggester: ReturnType<typeof player>, keyword: string) =>
  (await suggester.getSuggestions(keyword)).map(({ text }) => text);
const recent = (suggester: ReturnType<typeof player>) => suggester.getRecentSearches().map(({ text }) => text);
const player = () => SuggesterFactory.get(PLAYER);

beforeEach(() => GlobalStore.clearWhileLogout());

it('completes what is typed from what was searched for', async () => {
  const suggester = player();
  for (const keyword of ['abd', 'B', 'ABC', 'ab', 'Ab']) suggester.addToRecentSearch(keyword);
  expect(await completions(suggester, 'AB ')).toEqual(['ab', 'abc', 'abd']);
  expect(await completions(suggester, 'x')).toEqual([]);
  expect(await completions(suggester, ' ')).toEqual([]);
  expect(recent(suggester)).toEqual(['ab', 'abc', 'b']);
});

it('drops the oldest keyword from a full list, and keeps those that begin like it', async () => {
  const suggester = player();
  const keywords = Array.from({ length: 48 }, (_, i) => `k${i}`);
  for (const keyword of ['🐉', '🐉🔥', ...keywords, '🐉']) suggester.addToRecentSearch(keyword);
  expect(await completions(suggester, '🐉')).toEqual(['🐉', '🐉🔥']);
  suggester.addToRecentSearch('new');
  expect(await completions(suggester, '🐉')).toEqual(['🐉']);
  expect(GlobalStore.playerRecentSearches).toHaveLength(50);
  expect(recent(suggester)).toEqual(['new', '🐉', 'k47']);
});

it('shares the stored list with later suggesters of its kind, and empties it', async () => {
  const suggester = player();
  suggester.addToRecentSearch('night');
  expect(await completions(player(), 'n')).toEqual(['night']);
  expect(recent(SuggesterFactory.get(CLUB))).toEqual([]);
  suggester.clearRecentSearches();
  expect([recent(suggester), await completions(suggester, 'n'), recent(player())]).toEqual([[], [], []]);
  expect(SuggesterFactory.get('Nothing')).toBeNull();
});

it('takes a pasted page for a keyword as well', () => {
  const page = 'x'.repeat(50_000);
  const trie = new Trie().addWord(page).addWord('xy');
  expect(trie.suggestCompleteWords('x')).toEqual([page, 'xy']);
  expect(trie.deleteWord(page).deleteWord('x').suggestNextCharacters('x')).toEqual(['y']);
});
