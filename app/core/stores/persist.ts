import { compareShallow, computed, reaction, runInAction } from 'mobx';
import { deleteSecret, getSecret, setSecret } from '../../platform/secrets';
import { readText, writeText } from '../../platform/storage';

export interface RestoreOptions {
  /**
   * True in the share extension. It runs beside the app on the same stored copies, so it writes nothing back after the
   * restore, and later only the members it changed itself.
   */
  isExtension?: boolean;
}

/** How a field is stored when its value can't stand in the copy as it is. */
interface FieldFormat<T> {
  write?(value: T): unknown;
  read?(stored: unknown): T;
}

interface Persistence<S> {
  key: string;
  /** The members of the stored copy, in its order. */
  fields: readonly (keyof S & string)[];
  formats?: { [K in keyof S]?: FieldFormat<S[K]> };
}

type StoredCopy = Record<string, unknown>;

/** The stored copy; null when there is none or it can't be read, and then the defaults hold. */
export function readCopy(key: string): StoredCopy | null {
  try {
    const copy: unknown = JSON.parse(readText(key) ?? 'null');
    return typeof copy === 'object' && !Array.isArray(copy) ? (copy as StoredCopy | null) : null;
  } catch {
    return null;
  }
}

/** Gives the persisted fields their stored values. Members the copy lacks keep their defaults. */
export function restoreFields<S extends object>(store: S, copy: StoredCopy, { fields, formats }: Persistence<S>): void {
  runInAction(() => {
    for (const name of fields) {
      if (!(name in copy)) continue;
      const read = formats?.[name]?.read;
      store[name] = read ? read(copy[name]) : (copy[name] as S[typeof name]);
    }
  });
}

/**
 * From now on every change of a persisted field, also inside its records and lists, writes the copy. Each field keeps
 * its own text, so a change serialises no more than the field it touched.
 */
export function writeOnChange<S extends object>(
  store: S,
  { key, fields, formats }: Persistence<S>,
  { isExtension = false, writeBack = false }: RestoreOptions & { writeBack?: boolean } = {},
): void {
  const members = fields.map((name) => {
    const write = formats?.[name]?.write;
    return [name, computed(() => JSON.stringify(write ? write(store[name]) : store[name]))] as const;
  });
  const memberTexts = (): MemberTexts => Object.fromEntries(members.map(([name, text]) => [name, text.get()]));

  reaction(
    memberTexts,
    (texts, before = {}) => {
      if (!isExtension) return writeCopy(key, texts);
      const stored = Object.entries(readCopy(key) ?? {}).map(([name, value]) => [name, JSON.stringify(value)]);
      const changed = Object.entries(texts).filter(([name, text]) => text !== before[name]);
      writeCopy(key, Object.fromEntries([...stored, ...changed]));
    },
    { equals: compareShallow, fireImmediately: writeBack && !isExtension },
  );
}

/** The texts of a copy's members by name; a member without a text is left out. */
type MemberTexts = Record<string, string | undefined>;

function writeCopy(key: string, texts: MemberTexts): void {
  const members = Object.entries(texts).flatMap(([name, text]) => (text ? `${JSON.stringify(name)}:${text}` : []));
  try {
    writeText(key, `{${members.join()}}`);
  } catch {
    // The device is full or refuses: the next change writes the whole copy again.
  }
}

let secretsWritten: Promise<void> = Promise.resolve();

/** Writes in the order of the calls; null removes the entry. Never fails: whoever can't read the entry later signs in again. */
export function writeSecret(key: string, value: string | null): Promise<void> {
  secretsWritten = secretsWritten.then(() => (value ? setSecret(key, value) : deleteSecret(key))).catch(() => {});
  return secretsWritten;
}

/** Null when there is no such entry. Fails when the protected storage can't be read. */
export function readSecret(key: string): Promise<string | null> {
  return secretsWritten.then(() => getSecret(key));
}

/** From now on the entry follows the value. */
export function writeSecretOnChange(key: string, value: () => string | null | undefined): void {
  reaction(
    () => value() || null,
    (current) => void writeSecret(key, current),
  );
}
