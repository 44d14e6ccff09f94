import type { Context, Hono } from 'hono';
import { members } from '../core/members';
import { isRecord, type Received } from '../core/received';
import type { Services } from '../core/Services';
import { worldPart } from '../core/World';

const points = worldPart(() => new Map<number, number>());

/** The translation server, below /orvane: no envelope, and the member's token in a header or in the body. */
export function addTranslationServer(app: Hono, services: Services, receivedBy: (context: Context) => Received) {
  const owner = (token: unknown) => members(services.world).list.find(({ id }) => token === `translation-${id}`);

  app.get('/orvane/v1/user/querybalance', (context) => {
    const member = owner(context.req.header('token'));
    if (!member) return context.json({ error_code: '1001', message: 'unknown token' }, 401);
    return context.json({ BalanceAfter: points(services.world).get(member.id) ?? 12_500 });
  });

  app.post('/orvane/v1/text/translate', (context) => {
    const { body } = receivedBy(context);
    const { Token, Config, Text } = isRecord(body) ? body : {};
    const member = owner(Token);
    if (!member || !isRecord(Config) || !Array.isArray(Text)) {
      return context.json({ error_code: '1001', message: 'unknown token or incomplete request', Result: [] });
    }
    const left = (points(services.world).get(member.id) ?? 12_500) - Text.join('').length;
    if (left < 0) return context.json({ error_code: '1009', message: 'no points left', Result: [] });
    points(services.world).set(member.id, left);
    return context.json({ error_code: '0', message: '', Result: Text.map((text) => `[${Config.LanguageTo}] ${text}`) });
  });

  app.post('/orvane/v1/feedback/translate', (context) => {
    const { body } = receivedBy(context);
    return context.json({ error_code: isRecord(body) && owner(body.Token) ? '0' : '1001' });
  });
}
