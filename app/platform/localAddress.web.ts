/** Where the local services answer: beside the page, unless they have a port of their own. */
export function localAddress(port?: string): string {
  const { protocol, hostname, origin } = window.location;
  return port ? `${protocol}//${hostname}:${port}` : origin;
}

void ({ localAddress } satisfies typeof import('./localAddress'));
