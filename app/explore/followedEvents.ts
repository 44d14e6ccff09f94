import type { AppEvent } from '../core/events/AppEvent';
import { Event } from '../core/events/Event';
import type { PagedList } from '../core/lists/PagedList';
import type { ScreenListener } from '../core/navigation/BaseScreen';
import type { Finder, Found } from './Finder';

/** Keeps cards as they are by now. `onUnblocked`: something may be shown again that wasn't found before. */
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
