import { action, runInAction } from 'mobx';
import { AppManager } from '../app/AppManager';
import { GlobalStore } from '../stores/GlobalStore';
import { SearchViewModel } from './SearchViewModel';
import type { Suggester } from './Suggester';
import { SuggesterFactory } from './SuggesterFactory';

class PlayerSearch extends SearchViewModel {
  readonly searches: unknown[] = [];
  private readonly nothing = [];

  constructor(suggester = SuggesterFactory.get('Player')) {
    super({ suggester });
  }

  @action override clearResults() {
    this.searchResults = this.nothing;
  }

  override async search(refresh = false) {
    this.searches.push([this.keyword, refresh, GlobalStore.playerRecentSearches.at(-1)]);
    this.searchResults = [{ id: 1, type: 'player', data: {} }];
  }
}

const flush = () => new Promise(process.nextTick);
const type = async (page: SearchViewModel, keyword: string | null) => {
  runInAction(() => {
    page.isSubmitting = false;
    page.keyword = keyword;
  });
  await flush();
};
const listed = (page: SearchViewModel) => page.suggestions.map(({ text }) => text);

beforeEach(() => GlobalStore.clearWhileLogout());

it('completes while typing, searches on submit and goes back to what was searched for', async () => {
  runInAction(() => GlobalStore.playerRecentSearches.push('night', 'day'));
  const page = new PlayerSearch();
  page.onEnter();
  expect([listed(page), page.searchResults]).toEqual([['day', 'night'], []]);

  await type(page, 'N');
  expect(listed(page)).toEqual(['night']);

  page.onSubmit('Nine ');
  await flush();
  // No completions of a text that was sent; it is remembered before the search begins.
  expect([listed(page), page.searches, page.hasData]).toEqual([['night'], [['Nine', true, 'nine']], true]);

  await type(page, 'Ni');
  expect(listed(page)).toEqual(['night', 'nine']);
  await type(page, null);
  expect([listed(page), page.searchResults]).toEqual([['nine', 'day', 'night'], []]);

  page.onSubmit(' ');
  expect([page.isSubmitting, page.searches.length, GlobalStore.playerRecentSearches.length]).toEqual([false, 2, 3]);
  page.onClear();
  expect(listed(page)).toEqual([]);

  page.onLeave();
  await type(page, 'n');
  expect(listed(page)).toEqual([]);
});

it('begins with the blank row, which is no data', () => {
  const page = new SearchViewModel({ suggester: SuggesterFactory.get('Club') });
  expect([page.searchResults.length, page.hasData]).toEqual([1, false]);
  expect(() => new SearchViewModel({} as never)).toThrow('suggester property is required');
});

it('shows why there are no suggestions', async () => {
  const toast = jest.spyOn(AppManager, 'showToast').mockImplementation(() => {});
  const page = new PlayerSearch({
    getSuggestions: () => Promise.reject(new TypeError('broken')),
  } as never as Suggester);
  await page.getSuggestions('x');
  expect(toast).toHaveBeenCalledWith('TypeError: broken');
});
