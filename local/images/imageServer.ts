import type { Hono } from 'hono';
import { tryDecodeURI } from 'hono/utils/url';
import type { Services } from '../core/Services';
import { pictureFile } from './pictureFile';
import { uploaded } from './uploads';

/** Serves what members uploaded, and the pictures of this world. */
export function addImageServer(app: Hono, services: Services) {
  app.get('/images/*', async (context, next) => {
    const path = tryDecodeURI(context.req.path).slice('/images/'.length);
    const upload = uploaded(services.world, path);
    if (upload) return context.body(await upload.arrayBuffer(), 200, { 'Content-Type': upload.type || 'image/jpeg' });

    const file = await pictureFile(path.replace(/\.webp$/, ''));
    if (!file) {
      if (!path.startsWith('missing/'))
        services.tell(`there is no picture "${path}": local/images draws them by folder`);
      return next();
    }
    return context.body(file, 200, { 'Content-Type': 'image/webp', 'Cache-Control': 'public, max-age=31536000' });
  });
}
