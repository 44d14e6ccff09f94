import { action, observableRef } from 'mobx';
import { openPage } from '../core/navigation/openPage';
import { APP_STACK } from '../core/navigation/routeKeys';
import type { SearchViewModel } from '../core/search/SearchViewModel';
import type { CurrentFilter, FilterRow } from '../ui/options/FilterViewModel';

/** Told of every new filter. Whoever lists something reads it anew once the member is back. */
export interface Filtered {
  onFilterChanged(filter: CurrentFilter): void;
}

export interface SearchOptions {
  filter: CurrentFilter;
  onFilterClick: () => void;
}

interface Options {
  placeholder: string;
  filters: readonly FilterRow[];
  parent: Filtered;
  newSearch: (options: SearchOptions) => SearchViewModel & Filtered;
}

/** The filter of a list, which its search by keyword shares, and the way to the pages that change and search it. */
export class SearchFilterViewModel {
  @observableRef accessor currentFilter: CurrentFilter;
  readonly placeholder: string;
  readonly filters: readonly FilterRow[];
  private readonly parent: Filtered;
  private readonly newSearch: Options['newSearch'];
  private openSearch: Filtered | null = null;

  constructor({ placeholder, filters, parent, newSearch }: Options) {
    this.placeholder = placeholder;
    this.filters = filters;
    this.currentFilter = Object.fromEntries(filters.map(({ id, defaultValue }) => [id, defaultValue]));
    this.parent = parent;
    this.newSearch = newSearch;
  }

  onSearchClick = () => {
    const viewModel = this.newSearch({ filter: this.currentFilter, onFilterClick: this.onFilterClick });
    this.openSearch = viewModel;
    const onActivityResult = () => {
      if (this.openSearch === viewModel) this.openSearch = null;
    };
    openPage(APP_STACK.Search, { viewModel, onActivityResult });
  };

  onFilterClick = () => {
    const { filters, currentFilter, updateCurrentFilter } = this;
    openPage(APP_STACK.Filter, { filters, currentFilter, updateCurrentFilter });
  };

  @action updateCurrentFilter = (filter: CurrentFilter) => {
    this.currentFilter = filter;
    this.parent.onFilterChanged(filter);
    this.openSearch?.onFilterChanged(filter);
  };
}
