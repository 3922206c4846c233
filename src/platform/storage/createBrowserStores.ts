import { logger } from '#/logging/logger';
import type { OpenKeyValueStore } from './KeyValueStore';

/** In characters. */
const SMALL_LENGTH = 10_000;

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

  /** Large values, which would hold up the screen, wait here until the browser is idle. Reads see them at once. */
  const pending = new Map<string, string>();

  const write = (path: string, value: string | undefined): void => {
    const storage = findStorage();
    try {
      if (value === undefined) storage?.removeItem(path);
      else if (storage?.getItem(path) !== value) storage?.setItem(path, value);
    } catch (error) {
      // An old value would be wrong, so rather none than that.
      storage?.removeItem(path);
      logger.warn(`[createBrowserStores] ${path} could not be kept`, error);
    }
  };

  const flush = (): void => {
    for (const [path, value] of pending) write(path, value);
    pending.clear();
  };

  /** A tab may end at any moment, and must not take with it who is signed in or what they have chosen. */
  const writeSoon = (path: string, value: string | undefined): void => {
    if (value === undefined || value.length <= SMALL_LENGTH) {
      pending.delete(path);
      write(path, value);
      return;
    }
    if (pending.size === 0) (globalThis.requestIdleCallback ?? setTimeout)(flush);
    pending.set(path, value);
  };

  const writeNow = (path: string, value: string | undefined): void =>
    value === undefined ? getStorage().removeItem(path) : getStorage().setItem(path, value);

  globalThis.addEventListener('pagehide', flush);
  // Phones end hidden tabs without another word.
  document.addEventListener('visibilitychange', () => document.visibilityState === 'hidden' && flush());

  const open: OpenKeyValueStore = (name, { reportsFailedWrites } = {}) => {
    const storage = findStorage();
    const set = reportsFailedWrites ? writeNow : writeSoon;
    const pathOf = (key: string) => `${name}/${key}`;
    return {
      name,
      get: (key) => {
        const path = pathOf(key);
        return pending.has(path) ? pending.get(path) : (storage?.getItem(path) ?? undefined);
      },
      set: (key, value) => set(pathOf(key), value),
      delete: (key) => set(pathOf(key), undefined),
    };
  };

  /** Empties them all at once, with what waits to be written, but for those whose names are to be kept. */
  const clear = (isKept: (name: string) => boolean = () => false): void => {
    const storage = findStorage();
    for (const path of [...pending.keys(), ...Object.keys(storage ?? {})]) {
      if (isKept(path.slice(0, path.lastIndexOf('/')))) continue;
      pending.delete(path);
      storage?.removeItem(path);
    }
  };

  return { open, clear };
};
