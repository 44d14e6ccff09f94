import { requestedPage } from './requestedPage';

/** The address the page was opened with, unless it is the plain one. */
export async function launchLink(): Promise<string | null> {
  if (typeof window === 'undefined' || !window.location) return null;
  const { href, pathname } = window.location;
  return pathname === '/' && !requestedPage() ? null : href;
}

/** Takes the link out of the address bar: a reload then starts the app afresh. */
export function forgetLaunchLink(): void {
  if (typeof window !== 'undefined') window.history?.replaceState(null, '', '/');
}

/** The address bar no longer has it. */
export function keepLinkForgotten(): void {}

/** A page gets no further links. */
export const onLink =
  (_handler: (url: string) => void): (() => void) =>
  () => {};

void ({ launchLink, forgetLaunchLink, keepLinkForgotten, onLink } satisfies typeof import('./links'));
