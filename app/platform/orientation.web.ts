// A browser turns its page by itself and lets no page forbid it.
export function lockPortrait() {}
export function lockLandscape() {}
export function unlock() {}

void ({ lockPortrait, lockLandscape, unlock } satisfies typeof import('./orientation'));
