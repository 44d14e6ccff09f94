const PAUSE_MS = 300;

/** The handler of a button that somebody may tap twice: the first tap counts, and what follows quickly doesn't. */
export function firstTap<Args extends unknown[]>(handler: (...args: Args) => unknown) {
  let last = Number.NEGATIVE_INFINITY;
  return (...args: Args): void => {
    const now = Date.now();
    const isFirst = now - last >= PAUSE_MS;
    last = now;
    if (isFirst) handler(...args);
  };
}
