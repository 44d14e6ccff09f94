import { getConfig } from '../../core/config';
import { randomBytes } from '../../platform/random';

/**
 * Twitch, Discord and Apple's web page send the member back to the main server, whose last address carries the answer.
 * These addresses hold the member's tokens: they are read, handed on and never logged.
 */

/** Whether a sign-in page has reached its end. Any other site can name tokens in its address too, so only our own counts. */
export function isSignInAnswer(address: string, token: 'id_token' | 'access_token'): boolean {
  return address.indexOf(`&${token}=`) > 0 && isOwnAddress(address);
}

function isOwnAddress(address: string): boolean {
  const { server, signInOrigins } = getConfig();
  const origin = originOf(address);
  return origin !== null && [server.ADDR, ...signInOrigins].some((own) => originOf(own) === origin);
}

function originOf(address: string): string | null {
  try {
    return new URL(address).origin;
  } catch {
    return null;
  }
}

/** Tells the main server's page that the app has asked. */
export const DISCORD_STATE = 'mobilelogin-';

/** The marks of all requests for a sign-in: a second tap may ask again while the first page opens. */
const ownMarks = new Set<string>();

/** A random text that goes with a request. The provider hands it back, which proves that the answer belongs to it. */
export function newMark(): string {
  const mark = Array.from(randomBytes(16), (byte) => byte.toString(16).padStart(2, '0')).join('');
  ownMarks.add(mark);
  return mark;
}

/** A value of the answer. Each one ends at the next "&". Fails with an answer that was asked for elsewhere. */
export function readAnswer(address: string, name: string): string {
  const value = partOf(address, name, '&');
  if (!value) throw new Error(`the answer lacks "${name}"`);
  if (!isAskedForHere(address)) throw new Error('the answer belongs to a stranger');
  return value;
}

/**
 * Else a page that got into the window could lead on to our own address with a stranger's token, and the member would be
 * signed in as that stranger. Twitch and Apple put the mark into the identity token, Discord returns it as it is.
 */
function isAskedForHere(address: string): boolean {
  const identity = partOf(address, 'id_token');
  const mark = identity ? readClaims(identity).nonce : partOf(address, 'state')?.replace(DISCORD_STATE, '');
  return mark !== undefined && ownMarks.has(mark);
}

const partOf = (address: string, name: string, end = '') => new RegExp(`[?&#]${name}=([^&]*)${end}`).exec(address)?.[1];

export interface TokenClaims {
  /** The member's id at the provider. */
  sub?: string;
  email?: string;
  /** What the request for it brought along. */
  nonce?: string;
}

/** What a JSON web token says. Whether it is genuine, the main server finds out. */
export function readClaims(token: string): TokenClaims {
  const payload = token.split('.')[1] ?? '';
  const bytes = atob(payload.replace(/-/g, '+').replace(/_/g, '/'));
  const encoded = Array.from(bytes, (byte) => `%${byte.charCodeAt(0).toString(16).padStart(2, '0')}`);
  return JSON.parse(decodeURIComponent(encoded.join('')));
}
