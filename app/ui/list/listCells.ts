import type * as React from 'react';

/** The kinds of row that lists pick by name. */
const LIST_CELLS = [
  'Coach',
  'Player',
  'SectionText',
  'ChatFriend',
  'Talk',
  'Club',
  'Team',
  'ClubUser',
  'Mission',
  'NotificationItem',
] as const;
export type ListCell = (typeof LIST_CELLS)[number];

// biome-ignore lint/suspicious/noExplicitAny: each kind of row has properties of its own
type Cell = React.ComponentType<any>;
type Loader = () => Cell;

/** The widget that draws one row of a kind: `listCells.Team`. */
export const listCells = {} as Readonly<Record<ListCell, Cell>>;

/** Features supply their rows, in the shell and before the first list is drawn. A row is loaded when first drawn. */
export function registerListCells(cells: Partial<Record<ListCell, Loader>>) {
  for (const [name, get] of Object.entries(cells)) Object.defineProperty(listCells, name, { get, configurable: true });
}

for (const name of LIST_CELLS) {
  registerListCells({
    [name]: () => {
      throw new Error(`No list cell is registered as ${name}`);
    },
  });
}
registerListCells({ SectionText: () => require('./SectionText').SectionText });
