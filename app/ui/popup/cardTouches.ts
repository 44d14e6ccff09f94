import * as React from 'react';
import { type GestureResponderEvent, Platform, type ViewProps } from 'react-native';

type Handlers = { onMaskClick?: () => void; onContentClick?: () => void };

const isField = (event: GestureResponderEvent) =>
  !!(event.target as unknown as Element).closest?.('input, textarea, select');

/**
 * Tells a touch on a card from one beside it. Neither the card nor its mask keeps the touch: the innermost view is
 * asked first, so both only hear of touches that no control inside the card has taken.
 */
export function useCardTouches(handlers: Handlers): { mask: ViewProps; card: ViewProps } {
  const latest = React.useRef(handlers);
  latest.current = handlers;
  const [touches] = React.useState(() => {
    let beganInCard = false;
    const onCard = (event: GestureResponderEvent) => {
      beganInCard = true;
      if (Platform.OS !== 'web' || !isField(event)) latest.current.onContentClick?.();
      return false;
    };
    const onMask = () => {
      const isOutside = !beganInCard;
      beganInCard = false;
      if (isOutside) latest.current.onMaskClick?.();
      return false;
    };
    // A browser sends the click after the touch. A card closed by the touch alone would let that click through to
    // whatever lies beneath, so there the click counts.
    const answer = (ask: (event: GestureResponderEvent) => boolean): ViewProps =>
      Platform.OS === 'web' ? ({ onClick: ask } as ViewProps) : { onStartShouldSetResponder: ask };
    return { mask: answer(onMask), card: answer(onCard) };
  });
  return touches;
}
