/** Screen readers wait for the page that comes, and so do the journeys. */
export function markPageChange(isUnderWay: boolean): void {
  globalThis.document?.documentElement?.setAttribute('aria-busy', `${isUnderWay}`);
}

void ({ markPageChange } satisfies typeof import('./pageChange'));
