import * as SecureStore from 'expo-secure-store';

const options: SecureStore.SecureStoreOptions = {
  // The app group of app.config.ts: the share extension is signed in with the same tokens.
  accessGroup: 'group.norvikquendral',
  // A push can start the app while the phone is locked.
  keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK,
};

export const getSecret = (key: string): Promise<string | null> => SecureStore.getItemAsync(key, options);
export const setSecret = (key: string, value: string): Promise<void> => SecureStore.setItemAsync(key, value, options);
export const deleteSecret = (key: string): Promise<void> => SecureStore.deleteItemAsync(key, options);
