import { Platform } from 'react-native';
import { createMMKV, type MMKV } from 'react-native-mmkv';

let storage: MMKV | null = null;

/** Opened at first use. On iOS it lies in the app group, where the share extension reads and writes it from a process of its own. */
function open(): MMKV {
  storage ??= createMMKV({ id: 'vantora', mode: Platform.OS === 'ios' ? 'multi-process' : 'single-process' });
  return storage;
}

export function readText(key: string): string | null {
  return open().getString(key) ?? null;
}

/** Never fails. False when the text isn't kept: the device is full, or refuses. */
export function writeText(key: string, text: string): boolean {
  try {
    open().set(key, text);
    return true;
  } catch {
    return false;
  }
}

export const storedKeys = (): string[] => open().getAllKeys();

export function removeText(key: string): void {
  open().remove(key);
}
