import { compareShallow, computed, reaction, runInAction } from 'mobx';
import { deleteSecret, getSecret, setSecret } from '../../platform/secrets';
import { readText, writeText } from '../../platform/storage';
import { attempt, type Read } from '../utils/kinds';

export interface RestoreOptions {
  /**
   * True in the share extension. It runs beside the app on the same stored copies, so it writes nothing back after the
   * restore, and later only the members it changed itself.
   */
  isExtension?: boolean;
}

/** The members of a stored copy, in its order, each with the reader of its value. */
export type StoredFields<S> = { readonly [K in keyof S]?: Read<S[K]> };

interface Persistence<S> {
  key: string;
  fields: StoredFields<S>;
  /** For fields whose value can't stand in the copy as it is. */
  write?: { [K in keyof S]?: (value: S[K]) => unknown };
}

type StoredCopy = Record<string, unknown>;

export const namesOf = <S>(fields: StoredFields<S>) => Object.keys(fields) as (keyof S & string)[];

/** The stored copy; null when there is none or it can't be read, and then the defaults hold. */
export function readCopy(key: string): StoredCopy | null {
  try {
    const copy: unknown = JSON.parse(readText(key) ?? 'null');
    return typeof copy === 'object' && !Array.isArray(copy) ? (copy as StoredCopy | null) : null;
  } catch {
    return null;
  }
}

/** Gives the fields their stored values. What the copy lacks, or holds in a form that can't be read, stays as it is. */
export function restoreFields<S extends object>(store: S, copy: StoredCopy, fields: StoredFields<S>): void {
  runInAction(() => {
    for (const name of namesOf(fields)) {
      const read = name in copy && fields[name];
      const stored = read && attempt(read, copy[name]);
      if (stored) store[name] = stored.value;
    }
  });
}

/**
 * From now on every change of a persisted field, also inside its records and lists, writes the copy. Each field keeps
 * its own text, so a change serialises no more than the field it touched.
 */
export function writeOnChange<S extends object>(
  store: S,
  { key, fields, write }: Persistence<S>,
  { isExtension = false, writeBack = false }: RestoreOptions & { writeBack?: boolean } = {},
): void {
  const members = namesOf(fields).map((name) => {
    const form = write?.[name];
    return [name, computed(() => JSON.stringify(form ? form(store[name]) : store[name]))] as const;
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
  // Should the device be full, the next change writes the whole copy again.
  writeText(key, `{${members.join()}}`);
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
