import { logger } from '#/logging/logger';
import type { OpenKeyValueStore } from './KeyValueStore';

/** Opens stores in one of the browser's two memories. */
export const createBrowserStores = (getStorage: () => Storage) => {
  // Browsers that forbid site data throw at the first touch. The app then works without memory.
  const findStorage = (): Storage | undefined => {
    try {
      return getStorage();
    } catch {
      return undefined;
    }
  };

  /** Written while the browser is idle, for a large value would hold up the screen. Reads see them at once. */
  const pending = new Map<string, string | undefined>();

  const flush = (): void => {
    const storage = findStorage();
    for (const [path, value] of pending) {
      try {
        if (value === undefined) storage?.removeItem(path);
        else storage?.setItem(path, value);
      } catch (error) {
        // An old value would be wrong, so rather none than that.
        storage?.removeItem(path);
        logger.warn(`[createBrowserStores] ${path} could not be kept`, error);
      }
    }
    pending.clear();
  };

  const writeLater = (path: string, value: string | undefined): void => {
    if (pending.size === 0) (globalThis.requestIdleCallback ?? setTimeout)(flush);
    pending.set(path, value);
  };

  const writeNow = (path: string, value: string | undefined): void =>
    value === undefined ? getStorage().removeItem(path) : getStorage().setItem(path, value);

  globalThis.addEventListener('pagehide', flush);

  const open: OpenKeyValueStore = (name, { reportsFailedWrites } = {}) => {
    const storage = findStorage();
    const write = reportsFailedWrites ? writeNow : writeLater;
    const pathOf = (key: string) => `${name}/${key}`;
    return {
      name,
      get: (key) => {
        const path = pathOf(key);
        return pending.has(path) ? pending.get(path) : (storage?.getItem(path) ?? undefined);
      },
      set: (key, value) => write(pathOf(key), value),
      delete: (key) => write(pathOf(key), undefined),
    };
  };

  /** Empties them all at once, with what waits to be written. */
  const clear = (): void => {
    pending.clear();
    findStorage()?.clear();
  };

  return { open, clear };
};
