import type { AppEvent } from '../core/events/AppEvent';
import { Event } from '../core/events/Event';
import type { PagedList } from '../core/lists/PagedList';
import type { ScreenListener } from '../core/navigation/BaseScreen';
import type { Finder, Found } from './Finder';

/** Keeps cards up to date with what members do on other pages. `onUnblocked`: a search may find more than before. */
export function followEvents<Card extends Found>(
  { follows }: Finder<Card>,
  cards: PagedList<Card>,
  onUnblocked?: () => void,
): ScreenListener[] {
  if (!follows) return [];
  const { category, blockRef, onEvent } = follows;
  const onBlock = (event: AppEvent) => {
    const { AddBlock, RemoveBlock } = Event.Block;
    if (event instanceof AddBlock && event.payload.ref === blockRef) cards.remove(event.payload.refId);
    if (event instanceof RemoveBlock && event.payload.ref === blockRef) onUnblocked?.();
  };
  return [
    { category, listener: (event) => onEvent(event, cards) },
    { category: Event.Block, listener: onBlock },
  ];
}
