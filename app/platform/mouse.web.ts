import type { HostInstance } from 'react-native';
import type { WheelTurn } from './mouse';

export function takeMouse(view: HostInstance, onWheel: (turn: WheelTurn) => boolean): () => void {
  const element = view as unknown as HTMLElement;
  if (!element.addEventListener) return () => {};
  const turn = (event: WheelEvent) => {
    const { left, top } = element.getBoundingClientRect();
    const { deltaX, deltaY, clientX, clientY, timeStamp, ctrlKey } = event;
    const isTaken = onWheel({ deltaX, deltaY, x: clientX - left, y: clientY - top, timeStamp, isPinch: ctrlKey });
    if (isTaken) event.preventDefault();
  };
  const keep = (event: DragEvent) => event.preventDefault();
  // React's own wheel listener is a passive one, and so can't keep the browser from zooming the page.
  element.addEventListener('wheel', turn, { passive: false });
  element.addEventListener('dragstart', keep);
  return () => {
    element.removeEventListener('wheel', turn);
    element.removeEventListener('dragstart', keep);
  };
}

void ({ takeMouse } satisfies typeof import('./mouse'));
