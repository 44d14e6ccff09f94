export type { SharedItem } from './shareHost';

export const hasOwnProcess: boolean = true;

/** A browser closes what was opened for sharing. A page that one came to by a link isn't closed, so it goes back. */
export function closeSharePage(): void {
  window.close();
  if (!window.closed) window.history.back();
}

void ({ hasOwnProcess, closeSharePage } satisfies typeof import('./shareHost'));
