interface Listener {
  answer: () => boolean;
  place: number;
}

let listeners: readonly Listener[] = [];
let blocks = 0;
let places = 0;

/** A place in the order of those who listen to the back button. The later it was taken, the sooner its owner is asked. */
export function takeBackPlace(): number {
  places += 1;
  return places;
}

export const hasListeners = () => listeners.length > 0;

export function addListener(answer: () => boolean, place: number): () => void {
  // Each listener is its own, also when a function listens twice.
  const listener = { answer, place };
  listeners = [...listeners, listener].sort((one, other) => other.place - one.place);
  return () => {
    listeners = listeners.filter((other) => other !== listener);
  };
}

export function addBlock(): () => void {
  blocks += 1;
  return () => {
    blocks -= 1;
  };
}

/** Asks one after the other; true when one of them has dealt with the press. */
export const pressHardwareBack = (): boolean => blocks > 0 || listeners.some(({ answer }) => answer());
