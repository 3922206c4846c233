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

/** For what a person has typed about themselves, until it has been sent. */
export const openEncryptedStore = async (name: string): Promise<KeyValueStore> => {
  key ??= findKey();
  // Another attempt may find the vault open.
  key.catch(() => {
    key = undefined;
  });
  const instance = createMMKV({
    id: name,
    encryptionKey: await answerInTime(key),
    encryptionType: 'AES-256',
  });
  return {
    name,
    get: (entry) => instance.getString(entry),
    set: (entry, value) => instance.set(entry, value),
    delete: (entry) => {
      instance.remove(entry);
    },
  };
};
