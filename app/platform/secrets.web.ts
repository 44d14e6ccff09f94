import { createMMKV, type MMKV } from 'react-native-mmkv';

// A browser has no keychain. The tokens live exactly as long as the sign-in state beside them: with session storage, a
// second tab would find a signed-in profile without tokens and sign the member out in every tab.
let storage: MMKV | null = null;
function open(): MMKV {
  storage ??= createMMKV({ id: 'secrets' });
  return storage;
}

export const getSecret = async (key: string): Promise<string | null> => open().getString(key) ?? null;
export const setSecret = async (key: string, value: string): Promise<void> => open().set(key, value);
export const deleteSecret = async (key: string): Promise<void> => void open().remove(key);

void ({ getSecret, setSecret, deleteSecret } satisfies typeof import('./secrets'));
