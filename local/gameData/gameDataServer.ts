import type { Context, Hono } from 'hono';
import { isRecord, type Received } from '../core/received';
import type { Services } from '../core/Services';

/**
 * The game-data server, a GraphQL endpoint at /game-data. It knows no player yet: each query ends with the error that the
 * real server gives for one it can't find, and the app shows a card without figures.
 */
export function addGameDataServer(app: Hono, _services: Services, receivedBy: (context: Context) => Received) {
  app.post('/game-data', (context) => {
    const { body } = receivedBy(context);
    if (!isRecord(body) || typeof body.query !== 'string') {
      return context.json({ errors: [{ message: 'Must provide query string.' }] }, 400);
    }
    const extensions = { code: 'NOT_FOUND', exception: { stacktrace: ['Error: player not found'] } };
    return context.json({ data: null, errors: [{ message: 'player not found', extensions }] });
  });
}
