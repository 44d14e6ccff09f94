import type * as React from 'react';
import type { NavBarListView } from '../ui/list/NavBarListView';
import { PagedListView, type PagedListViewProps } from '../ui/list/PagedListView';
import { PostSkeleton } from '../ui/list/Skeleton';
import { WallCardFactory } from './WallCardFactory';
import type { WallRow, WallViewModel } from './WallViewModel';

type WallListViewProps = Omit<PagedListViewProps<WallRow>, 'list' | 'renderItem' | 'ref'> & {
  wall: WallViewModel;
  ref?: React.Ref<NavBarListView<WallRow>>;
};

/** A wall in all its states, with its posts as cards. */
export const WallListView = ({ wall, ...props }: WallListViewProps) => (
  <PagedListView keyExtractor={wallRowKey} skeleton={PostSkeleton} {...props} list={wall.list} renderItem={renderRow} />
);

/** A row whose post was replaced is built anew. */
export const wallRowKey = ({ id, _createdId }: WallRow) => `${id}|${_createdId}`;

const renderRow = ({ item }: { item: WallRow }) => WallCardFactory.createInstance(item);
