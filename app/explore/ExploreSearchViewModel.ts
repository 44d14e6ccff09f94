import { computed } from 'mobx';
import { PagedList } from '../core/lists/PagedList';
import { SearchViewModel } from '../core/search/SearchViewModel';
import { SuggesterFactory } from '../core/search/SuggesterFactory';
import { I18n } from '../core/texts/I18n';
import type { CurrentFilter } from '../ui/options/FilterViewModel';
import type { Finder, Found } from './Finder';
import { followEvents } from './followedEvents';
import type { Filtered, SearchOptions } from './SearchFilterViewModel';

/** The search by keyword beside a tab of Explore, with the same filter. */
export class ExploreSearchViewModel<Card extends Found> extends SearchViewModel implements Filtered {
  readonly placeholder: string;
  readonly cards: PagedList<Card>;
  /** Opens the page of the filter. */
  readonly onFilterPress: () => void;
  private filter: CurrentFilter;
  private needsReload = false;

  constructor(
    readonly finder: Finder<Card>,
    { filter, onFilterClick }: SearchOptions,
  ) {
    super({ suggester: SuggesterFactory.get(finder.suggesterType) });
    this.placeholder = I18n.t(finder.placeholder);
    this.filter = filter;
    this.onFilterPress = onFilterClick;
    this.cards = new PagedList((page) => this.find(page));
    this.setEventBusListeners(followEvents(finder, this.cards));
  }

  @computed override get hasData(): boolean {
    return this.cards.rows.length > 0;
  }

  override get loading(): boolean {
    return this.cards.loading;
  }

  override onEnter(): void {
    super.onEnter();
    if (this.needsReload && this.isSubmitting) this.search(true);
    this.needsReload = false;
  }

  onFilterChanged(filter: CurrentFilter): void {
    this.filter = filter;
    this.needsReload = true;
  }

  /** What is found for a keyword that has gone is never shown: the next one starts anew. */
  override clearResults(): void {}

  override async search(refresh = false): Promise<void> {
    if (refresh) await this.cards.restart();
    else await this.cards.more();
  }

  private async find(page: number) {
    const { keyword, filter, finder } = this;
    if (!keyword) return { rows: [], pages: 0 };
    const found = await finder.find(filter, page, keyword);
    if (page === 1) finder.reportSearch(keyword);
    return found;
  }
}
