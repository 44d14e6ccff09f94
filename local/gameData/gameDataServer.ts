import type { Context, Hono } from 'hono';
import { isRecord, type Received } from '../core/received';
import type { Services } from '../core/Services';
import { pictureFile } from '../images/pictureFile';
import { select } from './selection';
import { dota2Lifetime, dota2Matches, lolMatches, lolProfile, playerOf, pubgProfile } from './statistics';

/** By the root field of the query. Each is asked for with the player's id or name. */
const fields: Readonly<Record<string, (player: string) => unknown>> = {
  norvikDota2GetLifetime: dota2Lifetime,
  norvikDota2GetRecentMatches: dota2Matches,
  norvikLolGetRecentProfile: lolProfile,
  norvikLolGetRecentMatches: lolMatches,
  norvikPubgRecentStatsGetPlayerProfile: pubgProfile,
};

/** The start of a query: its root field, and the string that names the player. */
const QUERY = /^\s*\{\s*(\w+)\(\s*(?:name|steamId): ("(?:[^"\\]|\\.)*")/;

/** The game-data server, a GraphQL endpoint at /game-data, and the hosts of the pictures that belong to its answers. */
export function addGameDataServer(app: Hono, _services: Services, receivedBy: (context: Context) => Received) {
  app.post('/game-data', (context) => {
    const { body } = receivedBy(context);
    if (!isRecord(body) || typeof body.query !== 'string') {
      return context.json({ errors: [{ message: 'Must provide query string.' }] }, 400);
    }
    const [, field = '', quoted = '""'] = QUERY.exec(body.query) ?? [];
    const find = fields[field];
    if (!find) return context.json({ errors: [{ message: `Cannot query field "${field}" on type "Query".` }] }, 400);
    const player: string = JSON.parse(quoted);
    if (playerOf(player) !== 'missing') return context.json({ data: { [field]: select(find(player), body.query) } });
    const extensions = { code: 'NOT_FOUND', exception: { stacktrace: ['Error: player not found'] } };
    return context.json({ data: null, errors: [{ message: 'player not found', extensions }] });
  });

  const servePictures = (path: string, folder: string) =>
    app.get(path, async (context) => {
      const name = context.req.param('file')?.replace(/\.png$/, '') ?? 'core';
      const file = await pictureFile(`${folder}/${name}`);
      if (!file) return context.notFound();
      return context.body(file, 200, { 'Content-Type': 'image/webp', 'Cache-Control': 'public, max-age=31536000' });
    });
  servePictures('/pub/media/gd/dota2/lanes/:file', 'roles');
  servePictures('/pub/media/gd/lol/roles/:file', 'roles');
  servePictures('/gameasset/lol/:version/:build/img/champion/:file', 'champions');
  servePictures('/static/media/core.4133f407.png', 'roles');
}
