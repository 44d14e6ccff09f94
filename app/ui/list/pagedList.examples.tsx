import * as React from 'react';
import { PagedList, type RowPage } from '../../core/lists/PagedList';
import { HttpError } from '../../core/requests/errors';
import { Avatar } from '../avatar/Avatar';
import { ListItemCard } from './ListItemCard';
import { PagedListView } from './PagedListView';
import { MemberSkeleton, PostSkeleton, type SkeletonRow, TextSkeleton } from './Skeleton';

type Row = { id: number };

const PAGE_SIZE = 15;
const avatar = <Avatar gradient style={{ width: 60, height: 60 }} />;
const renderMember = ({ item }: { item: Row }) => <ListItemCard name={`${item.id}`} avatar={avatar} />;

const read = async (page: number): Promise<RowPage<Row>> => {
  await new Promise((resolve) => setTimeout(resolve, 900));
  return { rows: Array.from({ length: PAGE_SIZE }, (_, index) => ({ id: (page - 1) * PAGE_SIZE + index })), pages: 6 };
};
const fail = async () => ({ rows: [], pages: 0, failed: new HttpError('no connection') });

function Example({ read: readPage, skeleton }: { read: typeof read; skeleton?: SkeletonRow }) {
  const [list] = React.useState(() => new PagedList(readPage));
  return <PagedListView list={list} renderItem={renderMember} skeleton={skeleton} />;
}

const never = () => new Promise<never>(() => {});
const skeletons = { MemberSkeleton, PostSkeleton, TextSkeleton };

export default [
  ...Object.entries(skeletons).map(([name, skeleton]) => ({
    name: `List on its way: ${name}`,
    height: 600,
    render: () => <Example read={never} skeleton={skeleton} />,
  })),
  { name: 'List that comes by pages', height: 600, render: () => <Example read={read} /> },
  {
    name: 'List whose third page fails',
    height: 600,
    render: () => <Example read={(page) => (page < 3 ? read(page) : fail())} />,
  },
  { name: 'Empty list', height: 600, render: () => <Example read={async () => ({ rows: [], pages: 0 })} /> },
  { name: 'List that failed', height: 600, render: () => <Example read={fail} /> },
];
