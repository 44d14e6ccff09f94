import type { Context, Hono } from 'hono';
import { html } from 'hono/html';
import { checksum } from '../core/pictures';
import { photo } from '../images/photos';

const picture = (context: Context, name: string) => `${new URL(context.req.url).origin}/images/${photo(name).uri}`;

function parseURL(text: string): URL | null {
  return URL.canParse(text) ? new URL(text) : null;
}

/** "winter-open_finals" becomes "Winter open finals". */
function titleOf(path: string): string {
  const words = decodeURIComponent(path.split('/').filter(Boolean).at(-1) ?? '').replace(/[-_+]|\.\w+$/g, ' ');
  return words.trim().replace(/^./, (first) => first.toUpperCase());
}

/**
 * The rest of the web, as far as the app reads it for previews: a page for every address. What can go wrong stands in the
 * path: "/gone" isn't there, and "/plain" tells nothing about itself.
 */
export function addOutsideWeb(app: Hono) {
  app.get('/providers/web', (context) => {
    const address = parseURL(context.req.query('url') ?? '');
    if (!address) return context.text('"url" has to be an address', 400);
    const { hostname, pathname } = address;
    if (/\/gone\b/.test(pathname) || hostname.endsWith('.invalid')) return context.text('Not found', 404);
    if (/\/plain\b/.test(pathname)) return context.html('<!doctype html><title>Plain</title>');
    const site = hostname.replace(/^www\./, '');
    return context.html(html`<!doctype html>
      <title>${site}</title>
      <meta property="og:title" content="${titleOf(pathname) || site}" />
      <meta property="og:description" content="What ${site} says about this page, as the local services imagine it." />
      <meta property="og:image" content="${picture(context, `web-${checksum(address.href)}`)}" />`);
  });

  app.get('/providers/youtube/oembed', (context) => {
    const video = parseURL(context.req.query('url') ?? '');
    const id = video?.searchParams.get('v') ?? video?.pathname.slice(1);
    if (!id || id === 'gone') return context.text('Not Found', 404);
    return context.json({ title: `Video ${id}`, thumbnail_url: picture(context, `video-${id}`) });
  });
}
