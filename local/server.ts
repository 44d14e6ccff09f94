import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { type HttpBindings, serve } from '@hono/node-server';
import { RESPONSE_ALREADY_SENT } from '@hono/node-server/utils/response';
import { type Context, Hono, type Next } from 'hono';
import { cors } from 'hono/cors';
import { serveEndpoints } from './core/endpoints';
import { type Received, receive } from './core/received';
import { Services } from './core/Services';
import { endpoints, routes, sockets } from './features';
import { serveExportedApp } from './website/exportedApp';

export interface Options {
  /** 0 takes a free one. */
  port?: number;
  /** Where the exported app lies, served beside the services. */
  staticFolder?: string;
}

export interface LocalServices {
  url: string;
  services: Services;
  close(): Promise<void>;
}

/** Starts everything that the app talks to, on one port: main server, game data, translation, chat and images. */
export async function startLocalServices({ port = 0, staticFolder }: Options = {}): Promise<LocalServices> {
  const services = new Services();
  const app = createApp(services, staticFolder);
  const server = await new Promise<Server>((resolve, reject) => {
    // The web's own classes stay as they are: under jest they belong to the app's side as well.
    const options = { fetch: app.fetch, port, overrideGlobalObjects: false };
    const started = serve(options, () => resolve(started)) as Server;
    started.once('error', reject);
    // Unit tests share the process. After seconds of loading modules it would end a connection that they are just using.
    started.keepAliveTimeout = 0;
  });
  const closeSockets = sockets(server, services);
  return {
    url: `http://localhost:${(server.address() as AddressInfo).port}`,
    services,
    close: () =>
      new Promise((resolve) => {
        closeSockets();
        server.close(() => resolve());
        server.closeAllConnections();
      }),
  };
}

function createApp(services: Services, staticFolder?: string): Hono {
  const app = new Hono();
  const received = new WeakMap<Request, Received>();
  const receivedBy = (context: Context) => received.get(context.req.raw) ?? { body: {}, files: {} };

  app.use(cors({ origin: '*', maxAge: 600 }));
  app.use(async (context, next) => {
    const { method, path } = context.req;
    const content = await receive(context);
    received.set(context.req.raw, content);
    if (path.startsWith('/local')) return next();
    services.record({ method, path, query: context.req.query(), headers: context.req.header() }, content);
    return (await answerWithFault(context, services, next)) ?? next();
  });

  serveEndpoints(app, services, endpoints, receivedBy);
  for (const addRoutes of routes) addRoutes(app, services, receivedBy);
  if (staticFolder) serveExportedApp(app, staticFolder);

  app.notFound((context) => {
    const { method, path } = context.req;
    const reason = `${method} ${path} is not served: add it to the endpoints of its feature`;
    if (/^\/(api|chat|orvane)\//.test(path)) services.tell(reason);
    return context.json({ header: { status: 'S9910', message: reason }, body: null }, 404);
  });
  app.onError((error, context) => {
    services.tell(`${context.req.method} ${context.req.path} failed: ${error.stack}`);
    return context.json({ header: { status: 'S9980', message: error.message }, body: null }, 500);
  });
  return app;
}

/** Answers in place of the endpoint when a fault was asked for; nothing otherwise, or once a late one has waited. */
async function answerWithFault(context: Context, services: Services, next: Next): Promise<Response | undefined> {
  const fault = services.takeFault(context.req.path);
  switch (fault?.answer) {
    case 'late':
      await new Promise((resolve) => setTimeout(resolve, fault.ms));
      return undefined;
    case 'error':
      return context.text('Internal server error', fault.status as 500);
    case 'html':
      return context.html('<!doctype html><title>Maintenance</title><h1>We will be back soon</h1>');
    case 'empty':
      return context.body(null);
    case 'refusal':
      return context.json({ header: { status: fault.code }, body: null });
    case 'odd':
      return context.json({ header: { status: 'OK' }, body: fault.body });
    case 'silence':
      return RESPONSE_ALREADY_SENT;
    case 'lost': {
      await next();
      const { outgoing } = context.env as HttpBindings;
      // A browser repeats by itself what got no answer at all.
      outgoing.writeHead(200, { ...Object.fromEntries(context.res.headers), 'content-length': '9999' });
      outgoing.write('{', () => outgoing.destroy());
      context.res = RESPONSE_ALREADY_SENT;
      return RESPONSE_ALREADY_SENT;
    }
    case 'cut':
      (context.env as HttpBindings).outgoing.destroy();
      return RESPONSE_ALREADY_SENT;
    default:
      return undefined;
  }
}
