import type * as React from 'react';
import { SectionText } from './SectionText';

/** The kinds of row that lists pick by name. */
export type ListCell =
  | 'Coach'
  | 'Player'
  | 'SectionText'
  | 'ChatFriend'
  | 'Talk'
  | 'Club'
  | 'Team'
  | 'ClubUser'
  | 'Mission'
  | 'NotificationItem';

// biome-ignore lint/suspicious/noExplicitAny: each kind of row has properties of its own
type Cell = React.ComponentType<any>;
type Loader = () => Cell;

const loaders: Partial<Record<ListCell, Loader>> = { SectionText: () => SectionText };

/** Features supply their rows, in the shell and before the first list is drawn. A row is loaded when first drawn. */
export function registerListCells(cells: Partial<Record<ListCell, Loader>>) {
  Object.assign(loaders, cells);
}

/** The widget that draws one row of a kind: `listCells.Team`. */
export const listCells = new Proxy({} as Readonly<Record<ListCell, Cell>>, {
  get(_, name) {
    const load = loaders[name as ListCell];
    if (!load) throw new Error(`No list cell is registered as ${String(name)}`);
    return load();
  },
});
