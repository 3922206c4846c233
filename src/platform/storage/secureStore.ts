import * as SecureStore from 'expo-secure-store';

// Not before the first unlocking after a start, and never on another phone.
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY };

/** Where secrets lie: in the phone's own vault. */
export const secureStore = {
  read: async (key: string): Promise<string | undefined> =>
    (await SecureStore.getItemAsync(key, options)) ?? undefined,
  write: (key: string, value: string): Promise<void> => SecureStore.setItemAsync(key, value, options),
  delete: (key: string): Promise<void> => SecureStore.deleteItemAsync(key, options),
};
