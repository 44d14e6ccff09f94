/**
 * Readers for what comes from outside, from a server or from the device's storage: each yields a value of the kind that
 * the app counts on, and fails with any other.
 */

/** Whatever it is given may be something else than it says: it then fails. */
export type Read<T> = (value: never) => T;

function kind<T>(name: string, isOfKind: (value: unknown) => boolean) {
  return (value: unknown): T => {
    if (isOfKind(value)) return value as T;
    throw new TypeError(`${typeof value} in place of ${name}`);
  };
}

export const asText = kind<string>('a text', (value) => typeof value === 'string');
export const asNumber = kind<number>('a number', (value) => typeof value === 'number');
/** Servers send ids as numbers or as texts. */
export const asId = kind<number>('an id', (value) => typeof value === 'number' || typeof value === 'string');
export const asFlag = kind<boolean>('a flag', (value) => typeof value === 'boolean');
export const asList = kind<unknown[]>('a list', Array.isArray);
export const asRecord = kind<Record<string, unknown>>(
  'a record',
  (value) => typeof value === 'object' && value !== null && !Array.isArray(value),
);

export const orNull =
  <T>(read: Read<T>) =>
  (value: unknown): T | null =>
    value === null ? null : read(value as never);

/** Without the entries that can't be read: one of them must not take the others away. */
export const asListOf =
  <T>(read: Read<T>) =>
  (value: unknown): T[] =>
    asList(value).flatMap((entry) => {
      const result = attempt(read, entry);
      return result ? [result.value] : [];
    });

/** Without the members that can't be read. */
export const asMapOf =
  <T>(read: Read<T>) =>
  (value: unknown): Record<string, T> =>
    Object.fromEntries(
      Object.entries(asRecord(value)).flatMap(([name, member]) => {
        const result = attempt(read, member);
        return result ? [[name, result.value] as const] : [];
      }),
    );

/** Null when the value can't be read. What was read stands in a record, since it may be null itself. */
export function attempt<T>(read: Read<T>, value: unknown): { value: T } | null {
  try {
    return { value: read(value as never) };
  } catch {
    return null;
  }
}

/** The entries of a list that can be read; none when there is no list. */
export const readList = <T>(value: unknown, read: Read<T>): T[] => attempt(asListOf(read), value)?.value ?? [];
