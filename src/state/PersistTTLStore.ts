/*
 * Puts a time limit on a persisted value by wrapping its storage: a write adds the current time, a
 * read checks the age and unwraps the value, and the inherited store sees an expired record as
 * nothing stored.
 */
import { getAge } from './getAge';
import type { PersistStorage } from './MmkvStorage';
import { PersistStore } from './PersistStore';

type Dated<Value> = { value: Value; savedAt: number };

const expireAfter = <Value>(storage: PersistStorage<Dated<Value>>, ttl: number): PersistStorage<Value> => ({
  tag: storage.tag,
  getSync: () => {
    const stored = storage.getSync();
    // Checked only on a read, so a value already retrieved stays in memory past its limit.
    return stored && getAge(stored.savedAt) <= ttl ? stored.value : undefined;
  },
  setSync: (value) => storage.setSync(value === undefined ? undefined : { value, savedAt: Date.now() }),
});

/** A persisted value that counts as absent once it is older than `ttl` milliseconds. */
export class PersistTTLStore<Value> extends PersistStore<Value> {
  constructor({ storage, ttl }: { storage: PersistStorage<Dated<Value>>; ttl: number }) {
    super({ storage: expireAfter(storage, ttl) });
  }
}
