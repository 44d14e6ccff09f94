import type { HostInstance } from 'react-native';

export interface WheelTurn {
  /** Positive towards the right and the lower end of a page. */
  deltaX: number;
  deltaY: number;
  /** Where the pointer is in the view. */
  x: number;
  y: number;
  timeStamp: number;
  /** Two fingers spread on a trackpad arrive as a wheel too. */
  isPinch: boolean;
}

/**
 * Leaves the mouse over a view to the app: its pictures are not dragged off the page, and a turn of the wheel that the
 * handler takes, by answering true, doesn't scroll or zoom the page. Phones have no mouse.
 */
export function takeMouse(_view: HostInstance, _onWheel: (turn: WheelTurn) => boolean): () => void {
  return () => {};
}
