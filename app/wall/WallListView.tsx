import type * as React from 'react';
import type { NavBarListView } from '../ui/list/NavBarListView';
import { PagedListView, type PagedListViewProps } from '../ui/list/PagedListView';
import { PostSkeleton } from '../ui/list/Skeleton';
import { FIRST_TALL_ROWS, TALL_ROWS } from '../ui/list/tallRows';
import { ComesByScrolling } from './cards/later';
import { WallCardFactory } from './WallCardFactory';
import type { WallRow } from './WallRow';
import type { WallViewModel } from './WallViewModel';

type WallListViewProps = Omit<PagedListViewProps<WallRow>, 'list' | 'renderItem' | 'ref'> & {
  /** A wall, or a search for posts. */
  wall: Pick<WallViewModel, 'list'>;
  ref?: React.Ref<NavBarListView<WallRow>>;
};

/** A wall in all its states, with its posts as cards. */
export const WallListView = ({ wall, listProps, ...props }: WallListViewProps) => (
  <PagedListView
    keyExtractor={wallRowKey}
    skeleton={PostSkeleton}
    {...props}
    list={wall.list}
    renderItem={renderRow}
    listProps={{ ...TALL_ROWS, ...listProps }}
  />
);

/** A row whose post was replaced is built anew. */
export const wallRowKey = ({ id, _createdId }: WallRow) => `${id}|${_createdId}`;

const renderRow = ({ item, index }: { item: WallRow; index: number }) => (
  <ComesByScrolling.Provider value={index >= FIRST_TALL_ROWS}>
    {WallCardFactory.createInstance(item)}
  </ComesByScrolling.Provider>
);
