import { getRandomValues } from 'expo-crypto';

/** Random bytes that nobody can foretell. */
export function randomBytes(count: number): Uint8Array {
  return getRandomValues(new Uint8Array(count));
}

/** Gives libraries that look for the browser's `crypto.getRandomValues` the phone's secure source. */
export function installSecureRandom(): void {
  const scope = globalThis as { crypto?: Partial<Crypto> };
  scope.crypto ??= {};
  scope.crypto.getRandomValues ??= getRandomValues as Crypto['getRandomValues'];
}
