import type { KeyValueStore } from './KeyValueStore';

/** Browsers that forbid site data throw at the first touch of `localStorage`; the app then works without memory. */
const findLocalStorage = (): Storage | undefined => {
  try {
    return globalThis.localStorage;
  } catch {
    return undefined;
  }
};

export const openKeyValueStore = (name: string): KeyValueStore => {
  const storage = findLocalStorage();
  const path = (key: string) => `${name}/${key}`;
  return {
    name,
    get: (key) => storage?.getItem(path(key)) ?? undefined,
    set: (key, value) => storage?.setItem(path(key), value),
    delete: (key) => storage?.removeItem(path(key)),
  };
};
