import type * as React from 'react';
import { POST_KINDS } from './postKinds';
import type { WallCardProps, WallRow } from './WallRow';

type WallCardOptions = Omit<WallCardProps, 'viewModel'>;
// biome-ignore lint/suspicious/noExplicitAny: each kind of card draws a row of its own
type Card = React.ComponentType<any>;
type Loader = () => Card;

/** What stands between posts, by its type among the rows of a list. */
const wallCardRegistry: Record<string, Loader | undefined> = {};

/** Features above the walls supply what stands between posts, in the shell. A card is loaded when it is first drawn. */
export function registerWallCards(cards: Readonly<Record<string, Loader>>) {
  Object.assign(wallCardRegistry, cards);
}

const DEFAULT_OPTIONS: WallCardOptions = { useComment: true, useHeader: true };

export const WallCardFactory = {
  /** The card that draws the row; null for one that no card is made for. Given options replace the default as a whole. */
  createInstance(
    viewModel: WallRow | null | undefined,
    options: WallCardOptions = DEFAULT_OPTIONS,
  ): React.ReactElement | null {
    if (!viewModel) return null;
    const post = POST_KINDS.find(({ ViewModel }) => viewModel.constructor === ViewModel);
    const Widget = (post?.loadCard ?? wallCardRegistry[viewModel.type])?.();
    return Widget ? <Widget {...options} viewModel={viewModel} /> : null;
  },
};
