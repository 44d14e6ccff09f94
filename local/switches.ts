import type { Context, Hono } from 'hono';
import { Refusal, UNUSABLE_REQUEST } from './core/Refusal';
import { isRecord, type Received } from './core/received';
import type { Fault, Services } from './core/Services';
import { expireTokens } from './core/tokens';

/** What a test or a developer can tell the services while they run: `POST /local/<name>` with a JSON body. */
export const switches: Record<string, (services: Services, values: Record<string, unknown>) => unknown> = {
  reset: (services) => services.reset(),
  'expire-tokens': (services) => expireTokens(services.world),
  'refuse-renewal': (services, { refuse = true }) => {
    services.refuseRenewal = refuse !== false;
  },
  'app-version': (services, { version = '99.0.0' }) => {
    services.appVersion = String(version);
  },
  fault: (services, values) => services.fault(values as unknown as Fault),
};

export function addSwitches(app: Hono, services: Services, receivedBy: (context: Context) => Received) {
  app.get('/local/calls', (context) => context.json(services.calls(context.req.query('path'))));
  app.post('/local/:switch', (context) => {
    const flip = switches[context.req.param('switch')];
    const { body } = receivedBy(context);
    if (!flip) return context.json({ error: `there is ${Object.keys(switches).join(', ')}` }, 404);
    try {
      return context.json(flip(services, isRecord(body) ? body : {}) ?? { done: true });
    } catch (error) {
      if (error instanceof Refusal && error.status === UNUSABLE_REQUEST)
        return context.json({ error: error.message }, 400);
      throw error;
    }
  });
}
