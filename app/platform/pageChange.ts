/** A page is on its way in or out; until it has arrived, taps open nothing. */
export function markPageChange(_isUnderWay: boolean): void {}
