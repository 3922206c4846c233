import { createMMKV } from 'react-native-mmkv';
import { randomUuid } from '../security/randomUuid';
import { answerInTime } from './answerInTime';
import type { KeyValueStore } from './KeyValueStore';
import { secureStore } from './secureStore';

const KEY_NAME = 'encrypted-stores-key';

let key: Promise<string> | undefined;

/** One key for all of them, in the phone's vault. 32 bytes, as the cipher wants them. */
const findKey = async (): Promise<string> => {
  const kept = await secureStore.read(KEY_NAME);
  if (kept) return kept;
  const made = randomUuid().replaceAll('-', '');
  await secureStore.write(KEY_NAME, made);
  return made;
};

const open = async (name: string) => {
  key ??= findKey();
  // Another attempt may find the vault open.
  key.catch(() => {
    key = undefined;
  });
  return createMMKV({ id: name, encryptionKey: await answerInTime(key), encryptionType: 'AES-256' });
};

/** The names of all that there are, which a phone does not tell. */
const openList = () => createMMKV({ id: 'encrypted-stores' });

/** For what a person has typed about themselves, until it has been sent. */
export const openEncryptedStore = async (name: string): Promise<KeyValueStore> => {
  const instance = await open(name);
  openList().set(name, true);
  return {
    name,
    get: (entry) => instance.getString(entry),
    set: (entry, value) => instance.set(entry, value),
    delete: (entry) => {
      instance.remove(entry);
    },
  };
};

/** Empties those with such names. */
export const emptyEncryptedStores = async (isUnwanted: (name: string) => boolean): Promise<void> => {
  for (const name of openList().getAllKeys().filter(isUnwanted)) (await open(name)).clearAll();
};
