/**
 * Keeps values in one map in memory, so they last no longer than the process that runs it.
 */
const values = new Map<string, string>();

export const secureStore = {
  read: async (key: string): Promise<string | undefined> => values.get(key),
  write: async (key: string, value: string): Promise<void> => {
    values.set(key, value);
  },
  delete: async (key: string): Promise<void> => {
    values.delete(key);
  },
};
