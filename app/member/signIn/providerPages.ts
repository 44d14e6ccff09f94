import { getConfig } from '../../core/config';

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

/** A value of the answer. Each one ends at the next "&". */
export function readAnswer(address: string, name: string): string {
  const value = new RegExp(`[?&#]${name}=([^&]*)&`).exec(address)?.[1];
  if (!value) throw new Error(`the answer lacks "${name}"`);
  return value;
}

export interface TokenClaims {
  /** The member's id at the provider. */
  sub?: string;
  email?: string;
}

/** What a JSON web token says. Whether it is genuine, the main server finds out. */
export function readClaims(token: string): TokenClaims {
  const payload = token.split('.')[1] ?? '';
  const bytes = atob(payload.replace(/-/g, '+').replace(/_/g, '/'));
  const encoded = Array.from(bytes, (byte) => `%${byte.charCodeAt(0).toString(16).padStart(2, '0')}`);
  return JSON.parse(decodeURIComponent(encoded.join('')));
}
