import type { Context, Hono } from 'hono';
import { Call } from './Call';
import { Refusal, UNUSABLE_REQUEST } from './Refusal';
import type { Received } from './received';
import type { Services } from './Services';

/** Takes a call and gives the body of the answer; what it can't do it throws as a `Refusal`. */
export type Endpoint = (call: Call) => unknown;

/**
 * What the app reads from the answer to one of its requests. Each endpoint names it as what it gives, so that the two
 * sides can't drift apart: `'GET /api/block/list': (call): Answer<typeof BlockApi.GetList> => …`.
 */
export type Answer<Request extends abstract new (...values: never[]) => { reply?: unknown }> = NonNullable<
  InstanceType<Request>['reply']
>;

/** The endpoints of one feature, by method and path: `'GET /api/v2/member/:username/banner-info'`. */
export type Endpoints = Record<`${'GET' | 'POST'} /${string}`, Endpoint>;

/** Puts the endpoints behind the envelope that every answer of the main server comes in. */
export function serveEndpoints(
  app: Hono,
  services: Services,
  endpoints: Endpoints,
  receivedBy: (c: Context) => Received,
) {
  for (const [route, endpoint] of Object.entries(endpoints)) {
    const [method = '', path = ''] = route.split(' ');
    app.on(method, path, async (context) => {
      try {
        const body = await endpoint(new Call(context, services, receivedBy(context)));
        if (body instanceof Response) return body;
        return context.json({ header: { status: 'OK' }, body: body ?? null });
      } catch (error) {
        if (!(error instanceof Refusal)) throw error;
        if (error.status === UNUSABLE_REQUEST) services.tell(`${route}: ${error.message}`);
        return context.json({ header: { status: error.status, message: error.message }, body: error.body });
      }
    });
  }
}
