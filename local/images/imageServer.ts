import type { Hono } from 'hono';
import type { Services } from '../core/Services';
import { uploaded } from './uploads';

export function addImageServer(app: Hono, services: Services) {
  app.get('/images/*', async (context, next) => {
    const upload = uploaded(services.world, context.req.path.slice('/images/'.length));
    if (!upload) return next();
    return context.body(await upload.arrayBuffer(), 200, { 'Content-Type': upload.type || 'image/jpeg' });
  });
}
