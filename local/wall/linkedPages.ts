import type { Hono } from 'hono';
import { html } from 'hono/html';
import { stream } from 'hono/streaming';
import { page } from '../website/page';

const MEGABYTE = new Uint8Array(1_000_000).fill(120);

/** Pages that posts link to: one that describes itself, one that is gone, and one that doesn't end for 50 MB. */
export function addLinkedPages(app: Hono) {
  app.get('/articles/gone', (context) => context.notFound());

  app.get('/articles/endless', (context) => {
    context.header('Content-Type', 'text/html');
    return stream(context, async (body) => {
      await body.write('<title>Endless</title><meta property="og:title" content="Patience">');
      for (let sent = 0; sent < 50 && !body.aborted; sent += 1) await body.write(MEGABYTE);
    });
  });

  app.get('/articles/:name', (context) => {
    const name = context.req.param('name').replaceAll('-', ' ');
    const title = name.charAt(0).toUpperCase() + name.slice(1);
    const tags = html`<meta property="og:title" content="${title}" />
      <meta property="og:description" content="Everything that is known about it, and a little more." />
      <meta property="og:image" content="/images/events/stage.webp" />`;
    return context.html(page(title, html`${tags}<p>An article that somebody has linked to.</p>`));
  });
}
