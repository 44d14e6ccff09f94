import type * as React from 'react';
import type { AppEvent } from '../core/events/AppEvent';
import type { EventCategory } from '../core/events/EventBus';
import type { PagedList, RowPage } from '../core/lists/PagedList';
import type { SuggesterType } from '../core/search/SuggesterFactory';
import type { SkeletonRow } from '../ui/list/Skeleton';
import type { CurrentFilter, FilterRow } from '../ui/options/FilterViewModel';

/** A card in a list. It may have observable fields, which events change. */
export type Found = { id: string | number };

/**
 * One kind of thing that Explore finds: how it is asked for, filtered and drawn. Its list and its search by keyword are the
 * same for all kinds.
 */
export interface Finder<Card extends Found> {
  /** Its word in the paths of analytics. */
  name: string;
  /** Keys of texts: what the search box says, and what an empty list does. */
  placeholder: string;
  emptyText: string;
  suggesterType: SuggesterType;
  /** The rows of the filter page with what they begin with. */
  getFilters(): readonly FilterRow[];
  find(filter: CurrentFilter, page: number, keyword?: string): Promise<RowPage<Card>>;
  /** Tells analytics what was searched for. */
  reportSearch(keyword: string): void;
  drawCard(card: Card, searchText: string): React.ReactElement;
  /** The shape of a card, while the first ones are on their way. */
  skeleton: SkeletonRow;
  /** What its cards follow. */
  follows?: {
    category: EventCategory;
    /** What members can block of this kind, as `BLOCK_REF` has it. */
    blockRef: string;
    onEvent(event: AppEvent, cards: PagedList<Card>): void;
  };
}
