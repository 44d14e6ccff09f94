/** Random bytes that nobody can foretell. */
export function randomBytes(count: number): Uint8Array {
  return globalThis.crypto.getRandomValues(new Uint8Array(count));
}

/** Browsers bring the secure source themselves. */
export function installSecureRandom(): void {}

void ({ randomBytes, installSecureRandom } satisfies typeof import('./random'));
