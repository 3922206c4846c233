const values = new Map<string, string>();

/** Browsers that forbid site data throw at the first touch. The session then lasts until the next page. */
const findStorage = (): Pick<Storage, 'getItem' | 'setItem' | 'removeItem'> => {
  try {
    return globalThis.sessionStorage;
  } catch {
    return {
      getItem: (key) => values.get(key) ?? null,
      setItem: (key, value) => values.set(key, value),
      removeItem: (key) => values.delete(key),
    };
  }
};

const pathOf = (key: string): string => `secure/${key}`;

/** Browsers have no vault for pages. Secrets live as long as their tab and are seen by no other. */
export const secureStore = {
  read: async (key: string): Promise<string | undefined> => findStorage().getItem(pathOf(key)) ?? undefined,
  write: async (key: string, value: string): Promise<void> => findStorage().setItem(pathOf(key), value),
  delete: async (key: string): Promise<void> => findStorage().removeItem(pathOf(key)),
};
