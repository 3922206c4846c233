/*
 * Passes values through a store into storage and back. A new store over the same storage stands in
 * for a restart, as the two share nothing but the stored record. The second group moves a fake
 * clock between the write and the read.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { MmkvStorage } from './MmkvStorage';
import { PersistStore } from './PersistStore';
import { PersistTTLStore } from './PersistTTLStore';

const instance = openKeyValueStore('test');

describe('PersistStore', () => {
  it('lets each call build on the one before it, and reads the result back after a restart', async () => {
    const storage = new MmkvStorage<Record<string, number>>({ instance, key: 'record' });
    const store = new PersistStore({ storage, defaultValue: {} });
    expect(await store.retrieve()).toEqual({});

    // Neither call is awaited before the next: `set` changes `value` at once, so the second spread
    // already contains `a`.
    const first = store.set({ ...store.value, a: 1 });
    const second = store.set({ ...store.value, b: 2 });
    await Promise.all([first, second]);
    expect(await new PersistStore({ storage }).retrieve()).toEqual({ a: 1, b: 2 });

    // Undefined deletes the key, and this reader has no default to fall back on.
    await store.set(undefined);
    expect(await new PersistStore({ storage }).retrieve()).toBeUndefined();
  });

  it('takes a record that cannot be read for an absent one', async () => {
    instance.set('broken', '{"a":');
    const storage = new MmkvStorage<number>({ instance, key: 'broken' });
    expect(await new PersistStore({ storage, defaultValue: 5 }).retrieve()).toBe(5);
  });

  it('keeps its value when the storage is full', async () => {
    const full = new PersistStore<number>({
      storage: {
        tag: 'full',
        getSync: () => undefined,
        setSync: () => {
          throw new Error('no room');
        },
      },
    });
    await expect(full.set(7)).rejects.toThrow('no room');
    expect(full.value).toBe(7);
  });
});

describe('PersistTTLStore', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  // The limit is inclusive: 1,800,000 ms still counts, one more does not. In the last case the
  // clock goes back a minute after the write, so `savedAt` lies ahead and the record counts as
  // absent.
  it.each([
    ['exactly as old as allowed', 1_800_000, 'EURUSD'],
    ['older', 1_800_001, undefined],
    ['stored while the clock was ahead', -60_000, undefined],
  ])('%s', async (_, age, expected) => {
    const create = () =>
      new PersistTTLStore<string>({ storage: new MmkvStorage({ instance, key: 'dated' }), ttl: 1_800_000 });
    await create().set('EURUSD');
    vi.setSystemTime(Date.now() + age);
    expect(await create().retrieve()).toBe(expected);
  });
});
