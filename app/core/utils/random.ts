import { randomBytes } from '../../platform/random';

const LETTERS_AND_DIGITS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';

/** One of its arguments. */
export const rndPick = <T>(...values: readonly T[]): T => values[Math.floor(Math.random() * values.length)];

/** Letters and digits that nobody can foretell. */
export function rndstr(length: number): string {
  // Bytes above the last whole multiple of 62 would favour the first letters.
  const limit = 256 - (256 % LETTERS_AND_DIGITS.length);
  let text = '';
  while (text.length < length) {
    for (const byte of randomBytes(length - text.length)) {
      if (byte < limit) text += LETTERS_AND_DIGITS[byte % LETTERS_AND_DIGITS.length];
    }
  }
  return text;
}

export function uuid(): string {
  const digits = Array.from(randomBytes(16), (byte) => byte.toString(16).padStart(2, '0')).join('');
  return digits.replace(/^(.{8})(.{4}).(.{3}).(.{3})(.{12})$/, '$1-$2-4$3-8$4-$5');
}
