import type { Context, Hono } from 'hono';
import { html } from 'hono/html';
import type { Call } from '../core/Call';
import { Refusal } from '../core/Refusal';
import type { Received } from '../core/received';
import type { Services } from '../core/Services';
import { page } from '../website/page';
import { addSteamCheck, steamAnswer } from './steam';

/**
 * The outside providers, each under /providers/<name> with the provider's own paths. The app is sent there by its
 * settings; the way back leads through the main server's redirect pages, as with the real ones.
 */
interface Identity {
  id: string;
  name: string;
  email: string | null;
}

type Values = Record<string, string>;

/** Whom the providers' pages offer; the last one has an account here already. */
const identities: readonly Identity[] = [
  { id: '80001', name: 'Nova Newbie', email: 'nova.newbie@example.com' },
  { id: '80002', name: '新しい人', email: 'atarashii@example.com' },
  { id: '80003', name: 'Somebody without an address', email: null },
  { id: '80004', name: 'Kestrel, who has an account with a password', email: 'kestrel@example.com' },
  { id: '80005', name: 'Emil with an unusual address', email: 'emil+games@esports.team' },
  { id: '70001', name: 'Tom on air', email: 'twitchy_tom@example.com' },
];

const accessToken = (provider: string, id: string) => `${provider}-token-${id}`;

/** A JSON web token that nobody signed: only the local services take it. The nonce is that of the request for it. */
function idToken({ id, email }: Identity, nonce?: string): string {
  const parts = [
    { alg: 'none', typ: 'JWT' },
    { sub: id, ...(email && { email }), ...(nonce && { nonce }) },
  ];
  return `${parts.map((part) => Buffer.from(JSON.stringify(part)).toString('base64url')).join('.')}.local`;
}

function nonceOf(token: string): string | undefined {
  try {
    return JSON.parse(Buffer.from(token.split('.')[1] ?? '', 'base64url').toString()).nonce;
  } catch {
    return undefined;
  }
}

/** The identity that a call claims, once the provider's token has proved it. */
export function identityOf(call: Call): { auth: string; socialId: string } {
  const auth = call.text('auth_method_code');
  const identity = identities.find(({ id }) => id === call.text('social_id'));
  const isKnown = ['Facebook', 'Google', 'Apple', 'Twitch', 'Discord'].includes(auth);
  const token = call.text('social_token');
  const proof =
    identity && (auth === 'Apple' ? idToken(identity, nonceOf(token)) : accessToken(auth.toLowerCase(), identity.id));
  if (!isKnown || !identity || token !== proof) {
    throw new Refusal('MA001', `${auth} does not know this token`);
  }
  return { auth, socialId: identity.id };
}

interface SignInPage {
  name: string;
  path: string;
  /** What the provider sends back for the chosen identity. */
  answer: (identity: Identity, request: Values) => Values;
  refusal: Values;
  returnTo?: string;
  /** Discord puts its answer behind a "#", which no server sees. */
  mark?: '#';
}

/** A real code means something to its provider alone; this one names the member and the request. */
const codeFor = (id: string, { nonce = '' }: Values) => `${id}.${nonce}`;

const denied = { error: 'access_denied' };

const pages: readonly SignInPage[] = [
  {
    name: 'Twitch',
    path: '/providers/twitch/oauth2/authorize',
    answer: ({ id }, request) => ({ code: codeFor(id, request), scope: 'openid user:read:email' }),
    refusal: denied,
  },
  {
    name: 'Discord',
    path: '/providers/discord/api/oauth2/authorize',
    answer: ({ id }) => ({ token_type: 'Bearer', access_token: accessToken('discord', id), expires_in: '604800' }),
    refusal: denied,
    mark: '#',
  },
  {
    name: 'Apple',
    path: '/providers/apple/auth/authorize',
    // The real page posts the token beside the code: only the last address carries it.
    answer: ({ id }, request) => ({ code: codeFor(id, request) }),
    refusal: { error: 'user_cancelled_authorize' },
  },
  {
    name: 'Steam',
    path: '/providers/steam/openid/login',
    answer: ({ id }, request) => steamAnswer(`765611979602${id}`, request),
    refusal: { 'openid.mode': 'cancel' },
    returnTo: 'openid.return_to',
  },
  // The phones have a library for these two; in the browser the app opens a page with the same outcome.
  ...['Facebook', 'Google'].map((name) => ({
    name,
    path: `/providers/${name.toLowerCase()}/authorize`,
    answer: ({ id, email }: Identity) => ({
      id,
      access_token: accessToken(name.toLowerCase(), id),
      ...(email && { email }),
    }),
    refusal: denied,
  })),
];

export function addProviders(app: Hono, _services: Services, receivedBy: (context: Context) => Received) {
  for (const { name, path, answer, refusal, returnTo = 'redirect_uri', mark = '?' } of pages) {
    app.get(path, (context) => {
      const request = context.req.query();
      const { [returnTo]: address, state } = request;
      if (!address) return context.html(page(name, html`<p>The address lacks "${returnTo}".</p>`), 400);
      const back = (values: Values) => {
        const separator = address.includes(mark) ? '&' : mark;
        return `${address}${separator}${new URLSearchParams({ ...values, ...(state !== undefined && { state }) })}`;
      };
      const choices = identities.map(
        (each) =>
          html`<a class="choice" href="${back(answer(each, request))}">${each.name} <small>${each.email ?? ''}</small></a>`,
      );
      const content = html`<p>This page stands in for ${name}. Who are you there?</p>
        ${choices}<a class="button" href="${back(refusal)}">Cancel</a>`;
      return context.html(page(`Sign in with ${name}`, content));
    });
  }
  addRedirects(app);
  addInterfaces(app);
  addSteamCheck(app, receivedBy);
}

/** Where the main server takes a provider's answer and leads on to an address that tells the app who signed in. */
function addRedirects(app: Hono) {
  const lead = (context: Context, provider: string, values: Values | null) => {
    const { origin } = new URL(context.req.url);
    const result = new URLSearchParams(values ?? { error: 'cancelled' });
    // The app reads each value up to the next "&".
    return context.redirect(`${origin}/auth/${provider}?provider=${provider}&${result}&end=1`);
  };
  const chosen = (context: Context) => {
    const [id, nonce] = context.req.query('code')?.split('.') ?? [];
    const who = identities.find((each) => each.id === id);
    return who && { id: who.id, id_token: idToken(who, nonce) };
  };

  app.get('/api/third-party/twitch/redirect', (context) => {
    const who = chosen(context);
    return lead(
      context,
      'twitch',
      who ? { access_token: accessToken('twitch', who.id), id_token: who.id_token } : null,
    );
  });
  app.get('/api/third-party/apple/redirect', (context) => {
    const who = chosen(context);
    return lead(context, 'apple', who ? { id_token: who.id_token, sub: who.id } : null);
  });

  const landing = (context: Context) => {
    const isCancelled = /error=|mode=cancel/.test(context.req.url);
    const text = isCancelled
      ? 'The sign-in was cancelled. Go back to the app.'
      : 'Signed in. The app goes on by itself.';
    return context.html(page('Vantora', html`<p>${text}</p>`));
  };
  app.get('/auth/:provider', landing);
  app.get('/:country/:language/auth/:provider', landing);
}

/** What the app asks the providers themselves. */
function addInterfaces(app: Hono) {
  const caller = (context: Context, provider: string) =>
    identities.find(({ id }) => context.req.header('authorization') === `Bearer ${accessToken(provider, id)}`);

  app.get('/providers/twitch/helix/users', (context) => {
    const who = caller(context, 'twitch');
    if (!who || !context.req.header('client-id')) return context.json({ error: 'Unauthorized', status: 401 }, 401);
    return context.json({ data: [{ id: who.id, login: `user${who.id}`, display_name: who.name }] });
  });
  // Without a member's token the real interface refuses this one.
  app.get('/providers/twitch/helix/videos', (context) => context.json({ error: 'Unauthorized', status: 401 }, 401));
  app.get('/providers/discord/api/v9/users/@me', (context) => {
    const who = caller(context, 'discord');
    if (!who) return context.json({ message: '401: Unauthorized', code: 0 }, 401);
    return context.json({ id: who.id, username: who.name, email: who.email });
  });
}
