import * as React from 'react';
import type { WallRow } from './WallRow';

/**
 * Draws a card again only for another row: what changes within a row redraws the parts of the card that read it, and a wall
 * makes a new row for a post that has become another one.
 */
export const withCardUpdateGuard = <Props extends { viewModel: WallRow }>(Card: React.ComponentType<Props>) =>
  React.memo(Card) as unknown as React.ComponentType<Props>;
