import type { Hono } from 'hono';
import { tryDecodeURI } from 'hono/utils/url';
import type { Services } from '../core/Services';
import { draw } from './drawings';
import { uploaded } from './uploads';

/** Serves what members uploaded, and draws everything else when it is first asked for. */
export function addImageServer(app: Hono, services: Services) {
  const drawn = new Map<string, Uint8Array<ArrayBuffer>>();
  app.get('/images/*', async (context, next) => {
    const path = tryDecodeURI(context.req.path).slice('/images/'.length);
    const upload = uploaded(services.world, path);
    if (upload) return context.body(await upload.arrayBuffer(), 200, { 'Content-Type': upload.type || 'image/jpeg' });

    const file = drawn.get(path) ?? draw(path.replace(/\.png$/, ''))?.png();
    if (!file) return next();
    drawn.set(path, file);
    return context.body(file, 200, { 'Content-Type': 'image/png', 'Cache-Control': 'public, max-age=31536000' });
  });
}
