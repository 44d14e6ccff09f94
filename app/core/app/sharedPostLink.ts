/** The post that a shared link leads to; null for any other link. Some regions have pages of their own: /TW/zh/post/12. */
export function sharedPostId(link: string, serverAddress: string): string | null {
  try {
    const { origin, pathname } = new URL(link);
    if (origin !== new URL(serverAddress).origin) return null;
    return /^(?:\/[^/]+\/[^/]+)?\/post\/(\d+)\/?$/.exec(pathname)?.[1] ?? null;
  } catch {
    return null; // Not an address.
  }
}
