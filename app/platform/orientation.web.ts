// A browser turns its page by itself and lets no page forbid it.
export async function lockPortrait(): Promise<void> {}
export async function lockLandscape(): Promise<void> {}
export async function unlock(): Promise<void> {}

void ({ lockPortrait, lockLandscape, unlock } satisfies typeof import('./orientation'));
