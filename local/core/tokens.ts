import type { Call } from './Call';
import { type Member, members } from './members';
import { Refusal, TOKEN_EXPIRED } from './Refusal';
import { type World, worldPart } from './World';

const LIFETIME = 3_600_000;

interface Token {
  kind: 'access' | 'refresh';
  username: string;
  /** Milliseconds since 1970, no two alike. */
  issued: number;
}

const issuing = worldPart(() => ({ last: 0, expiredUpTo: 0, revoked: new Set<string>() }));

/**
 * A token names its member, so that one stays signed in while the services start again. It is no secret and proves
 * nothing: whoever reaches the local services may sign in as anybody.
 */
export function issueToken(world: World, kind: Token['kind'], username: string): string {
  const state = issuing(world);
  state.last = Math.max(Date.now(), state.last + 1);
  const token: Token = { kind, username, issued: state.last };
  return Buffer.from(JSON.stringify(token)).toString('base64url');
}

/** From now on every access token given so far is answered with "expired". */
export function expireTokens(world: World) {
  const state = issuing(world);
  state.expiredUpTo = Math.max(Date.now(), state.last);
  state.last = state.expiredUpTo;
}

/** The member whom the token names, also when it has expired. */
export function ownerOf(world: World, kind: Token['kind'], text: string): Member | null {
  const token = read(text);
  if (token?.kind !== kind || issuing(world).revoked.has(text)) return null;
  return members(world).byName(token.username) ?? null;
}

/** Signing out ends what the token could do. */
export function revoke(world: World, text: string) {
  issuing(world).revoked.add(text);
}

export function bearer(call: Call): string {
  return call.context.req.header('authorization')?.replace(/^Bearer /, '') ?? '';
}

/** Who is calling. Without a valid access token the call is answered as expired, and the app renews its token. */
export function signedIn(call: Call): Member {
  const text = bearer(call);
  const owner = ownerOf(call.world, 'access', text);
  const issued = read(text)?.issued ?? 0;
  if (!owner || issued <= issuing(call.world).expiredUpTo || issued + LIFETIME < Date.now()) {
    throw new Refusal(TOKEN_EXPIRED, 'the access token is missing, unknown or expired');
  }
  return owner;
}

/** Who is calling, if anybody: for pages that visitors see too. */
export function visitor(call: Call): Member | null {
  return ownerOf(call.world, 'access', bearer(call));
}

function read(text: string): Token | null {
  try {
    return JSON.parse(Buffer.from(text, 'base64url').toString());
  } catch {
    return null;
  }
}
