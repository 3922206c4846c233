/*
 * Keeps the stores in memory, unencrypted, for as long as the module lives. Opening a name again
 * gives access to the same values.
 */
import type { KeyValueStore } from './KeyValueStore';

const stores = new Map<string, Map<string, string>>();

export const openEncryptedStore = async (name: string): Promise<KeyValueStore> => {
  const values = stores.get(name) ?? new Map<string, string>();
  stores.set(name, values);
  return {
    name,
    get: (entry) => values.get(entry),
    set: (entry, value) => {
      values.set(entry, value);
    },
    delete: (entry) => {
      values.delete(entry);
    },
  };
};

export const emptyEncryptedStores = async (isUnwanted: (name: string) => boolean): Promise<void> => {
  // Empties the map but leaves it registered, so stores opened earlier see the loss too.
  for (const [name, values] of stores) if (isUnwanted(name)) values.clear();
};
