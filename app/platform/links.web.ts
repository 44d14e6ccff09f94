/** The address the page was opened with. It is taken out of the address bar, so that a reload starts the app afresh. */
export async function launchLink(): Promise<string | null> {
  if (typeof window === 'undefined' || !window.location) return null;
  const { href, pathname } = window.location;
  if (pathname === '/') return null;
  window.history.replaceState(null, '', '/');
  return href;
}

/** A page gets no further links. */
export const onLink =
  (_handler: (url: string) => void): (() => void) =>
  () => {};

void ({ launchLink, onLink } satisfies typeof import('./links'));
