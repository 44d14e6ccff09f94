/**
 * Fills "{0}", "{1}" … with the arguments. A placeholder without an argument stays as written. "{0:day|days}" is the word
 * that goes with the number in {0}.
 */
export function format(text: string, ...args: unknown[]): string {
  const worded = chooseWords(text, ...args);
  return worded.replace(/\{(\d+)\}/g, (placeholder, index) => (index in args ? String(args[index]) : placeholder));
}

/** The text with the words that go with these counts, whose own places stay. */
export const chooseWords = (text: string, ...counts: unknown[]): string =>
  text.replace(/\{(\d+):([^}]+)\}/g, (_, index, words) => wordFor(counts[index], words.split('|')));

/** Two words are for 1 and all else. Three are Russian: for 1, 21, 31 …, for 2 to 4, 22 to 24 …, and all else. */
function wordFor(count: unknown, words: readonly string[]): string {
  const number = Number(String(count).replace(/,/g, '')); // "1,234"
  if (words.length === 2) return words[number === 1 ? 0 : 1];
  const last = number % 100 > 10 && number % 100 < 20 ? 0 : number % 10;
  if (last === 1) return words[0];
  return last > 1 && last < 5 ? words[1] : words[2];
}

declare global {
  interface String {
    format(...args: unknown[]): string;
  }
}

/** Makes `format` an operation of every text. */
export function installFormat(): void {
  if ('format' in String.prototype) return;
  Object.defineProperty(String.prototype, 'format', {
    value(this: string, ...args: unknown[]) {
      return format(String(this), ...args);
    },
    configurable: true,
    writable: true,
  });
}
