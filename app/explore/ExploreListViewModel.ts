import { PagedList } from '../core/lists/PagedList';
import type { ScreenListener } from '../core/navigation/BaseScreen';
import { I18n } from '../core/texts/I18n';
import { ExploreSearchViewModel } from './ExploreSearchViewModel';
import type { Finder, Found } from './Finder';
import { followEvents } from './followedEvents';
import { type Filtered, SearchFilterViewModel } from './SearchFilterViewModel';

/** A tab of Explore: everything of one kind that the filter lets through. */
export class ExploreListViewModel<Card extends Found> implements Filtered {
  readonly searchFilterViewModel: SearchFilterViewModel;
  readonly cards: PagedList<Card>;
  readonly eventBusListeners: ScreenListener[];
  private needsReload = false;

  constructor(readonly finder: Finder<Card>) {
    this.searchFilterViewModel = new SearchFilterViewModel({
      placeholder: I18n.t(finder.placeholder),
      filters: finder.getFilters(),
      parent: this,
      newSearch: (options) => new ExploreSearchViewModel(finder, options),
    });
    this.cards = new PagedList((page) => finder.find(this.searchFilterViewModel.currentFilter, page));
    this.eventBusListeners = followEvents(finder, this.cards, this.onUpdateNeeded);
  }

  onEnter() {
    if (this.needsReload) this.cards.restart();
    else this.cards.start();
    this.needsReload = false;
  }

  /** The list is read anew when the member is back from the page that changed the filter. */
  onFilterChanged() {
    this.needsReload = true;
  }

  private onUpdateNeeded = () => {
    this.needsReload = true;
  };
}
