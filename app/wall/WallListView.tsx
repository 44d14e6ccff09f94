import type * as React from 'react';
import type { NavBarListView } from '../ui/list/NavBarListView';
import { PagedListView, type PagedListViewProps } from '../ui/list/PagedListView';
import { PostSkeleton } from '../ui/list/Skeleton';
import { ComesByScrolling } from './cards/later';
import { WallCardFactory } from './WallCardFactory';
import type { WallRow, WallViewModel } from './WallViewModel';

type WallListViewProps = Omit<PagedListViewProps<WallRow>, 'list' | 'renderItem' | 'ref'> & {
  wall: WallViewModel;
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
    listProps={{ ...ONE_BY_ONE, ...listProps }}
  />
);

/** So many fill a tall phone. Later ones are drawn in parts. */
const FIRST_POSTS = 4;

/** A post is so much to draw that two at once would be seen as a jerk. */
const ONE_BY_ONE = { initialNumToRender: FIRST_POSTS, maxToRenderPerBatch: 1, updateCellsBatchingPeriod: 16 };

/** A row whose post was replaced is built anew. */
export const wallRowKey = ({ id, _createdId }: WallRow) => `${id}|${_createdId}`;

const renderRow = ({ item, index }: { item: WallRow; index: number }) => (
  <ComesByScrolling.Provider value={index >= FIRST_POSTS}>
    {WallCardFactory.createInstance(item)}
  </ComesByScrolling.Provider>
);
