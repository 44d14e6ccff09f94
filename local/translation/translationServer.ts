import type { Context, Hono } from 'hono';
import { memberPart, members } from '../core/members';
import { isRecord, type Received } from '../core/received';
import type { Services } from '../core/Services';

const balanceOf = memberPart(() => ({ points: 12_500 }));

/** The translation server, below /orvane: no envelope, and the member's token in a header or in the body. */
export function addTranslationServer(app: Hono, services: Services, receivedBy: (context: Context) => Received) {
  const owner = (token: unknown) => members(services.world).list.find(({ id }) => token === `translation-${id}`);

  app.get('/orvane/v1/user/querybalance', (context) => {
    const member = owner(context.req.header('token'));
    if (!member) return context.json({ error_code: '1001', message: 'unknown token' }, 401);
    return context.json({ BalanceAfter: balanceOf(services.world, member).points });
  });

  app.post('/orvane/v1/text/translate', (context) => {
    const { body } = receivedBy(context);
    const { Token, Config, Text } = isRecord(body) ? body : {};
    const member = owner(Token);
    if (!member || !isRecord(Config) || !Array.isArray(Text)) {
      return context.json({ error_code: '1001', message: 'unknown token or incomplete request', Result: [] });
    }
    const balance = balanceOf(services.world, member);
    const price = Text.join('').length;
    if (price > balance.points) return context.json({ error_code: '1009', message: 'no points left', Result: [] });
    balance.points -= price;
    return context.json({ error_code: '0', message: '', Result: Text.map((text) => `[${Config.LanguageTo}] ${text}`) });
  });

  app.post('/orvane/v1/feedback/translate', (context) => {
    const { body } = receivedBy(context);
    return context.json({ error_code: isRecord(body) && owner(body.Token) ? '0' : '1001' });
  });
}
