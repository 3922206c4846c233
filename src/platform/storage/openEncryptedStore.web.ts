import { logger } from '#/logging/logger';
import { answerInTime } from './answerInTime';
import type { KeyValueStore } from './KeyValueStore';
import { clearSessionStores, openSessionStore } from './openSessionStore';

const DATABASE = 'encrypted-stores';
const KEYS = 'keys';
const KEY_ID = 'main';
const CONTENT = 'content';
const ALGORITHM = 'AES-GCM';
const NONCE_BYTES = 12;

const toPromise = <Value>(request: IDBRequest<Value>): Promise<Value> =>
  new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

/** The browser keeps the key and gives it to nobody: a page can only use it. */
const findKey = async (): Promise<CryptoKey> => {
  const opening = indexedDB.open(DATABASE);
  opening.onupgradeneeded = () => opening.result.createObjectStore(KEYS);
  const database = await toPromise(opening);
  const made = await crypto.subtle.generateKey({ name: ALGORITHM, length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  // In one transaction, so that two tabs agree.
  const keys = database.transaction(KEYS, 'readwrite').objectStore(KEYS);
  const kept = await toPromise(keys.get(KEY_ID));
  if (!kept) await toPromise(keys.put(made, KEY_ID));
  database.close();
  return kept ?? made;
};

const encrypt = async (key: CryptoKey, text: string): Promise<string> => {
  const iv = crypto.getRandomValues(new Uint8Array(NONCE_BYTES));
  const sealed = await crypto.subtle.encrypt({ name: ALGORITHM, iv }, key, new TextEncoder().encode(text));
  return btoa(String.fromCharCode(...iv, ...new Uint8Array(sealed)));
};

const decrypt = async (key: CryptoKey, text: string): Promise<string> => {
  const bytes = Uint8Array.from(atob(text), (character) => character.charCodeAt(0));
  const iv = bytes.slice(0, NONCE_BYTES);
  const opened = await crypto.subtle.decrypt({ name: ALGORITHM, iv }, key, bytes.slice(NONCE_BYTES));
  return new TextDecoder().decode(opened);
};

/**
 * For what a person has typed about themselves, until it has been sent. It goes with its tab. Without a key, it lasts as
 * long as the page.
 */
export const openEncryptedStore = async (name: string): Promise<KeyValueStore> => {
  const storage = openSessionStore(name);
  const values = new Map<string, string>();
  const finding = findKey().catch((error) => {
    logger.warn('[openEncryptedStore] There is no key', error);
    return undefined;
  });
  const kept = storage.get(CONTENT);
  /** What a later page may still be able to read is not replaced by what this one knows. */
  let isReplaceable = !kept;
  if (kept) {
    try {
      const key = await answerInTime(finding);
      isReplaceable = key !== undefined;
      if (key) for (const [entry, value] of JSON.parse(await decrypt(key, kept))) values.set(entry, value);
    } catch (error) {
      logger.warn('[openEncryptedStore] What was kept cannot be read', error);
    }
  }

  let latest = Promise.resolve();
  const keep = () => {
    if (!isReplaceable) return;
    latest = latest
      .then(async () => {
        const key = await finding;
        if (values.size === 0) storage.delete(CONTENT);
        else if (key) storage.set(CONTENT, await encrypt(key, JSON.stringify([...values])));
      })
      .catch((error) => logger.warn('[openEncryptedStore] A value could not be kept', error));
  };
  return {
    name,
    get: (entry) => values.get(entry),
    set: (entry, value) => {
      values.set(entry, value);
      keep();
    },
    delete: (entry) => {
      if (values.delete(entry)) keep();
    },
  };
};

/** Empties those with such names. */
export const emptyEncryptedStores = async (isUnwanted: (name: string) => boolean): Promise<void> =>
  clearSessionStores((name) => !isUnwanted(name) || openSessionStore(name).get(CONTENT) === undefined);
