import * as SecureStore from 'expo-secure-store';

/** Readable also while the phone is locked, and never carried over to another phone. */
const options = { keychainAccessible: SecureStore.ALWAYS_THIS_DEVICE_ONLY };

/** Secrets, encrypted by the phone. A failure rejects. */
export const secureStorage = {
  getItem: (key: string): Promise<string | null> => SecureStore.getItemAsync(key, options),
  setItem: (key: string, value: string): Promise<void> => SecureStore.setItemAsync(key, value, options),
  removeItem: (key: string): Promise<void> => SecureStore.deleteItemAsync(key, options),
};
