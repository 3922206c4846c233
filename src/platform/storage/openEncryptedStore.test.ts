/*
 * Checks that opening a store fails when the vault is silent for 5000 ms, and that a later try
 * uses the key that arrives after all.
 */
import { afterEach, expect, it, vi } from 'vitest';
// The phones' own, not the one that stands in for it in Node.
import { openEncryptedStore } from './openEncryptedStore.ts';
import { secureStore } from './secureStore';

vi.mock('react-native-mmkv', () => ({
  createMMKV: ({ encryptionKey }: { encryptionKey: string }) => ({
    // Returns the key for any entry, which lets the test see what the store was opened with.
    getString: () => encryptionKey,
    set: () => {},
  }),
}));

afterEach(() => vi.useRealTimers());

it('a vault that does not answer holds up nobody, and its late answer is the key', async () => {
  vi.useFakeTimers();
  const { promise, resolve } = Promise.withResolvers<string>();
  vi.spyOn(secureStore, 'read').mockReturnValue(promise);
  const write = vi.spyOn(secureStore, 'write');
  // The expectation is attached before the clock moves, so the rejection does not go unhandled.
  const first = expect(openEncryptedStore('answers')).rejects.toThrow('does not answer');
  await vi.advanceTimersByTimeAsync(5000);
  await first;

  const second = openEncryptedStore('answers');
  resolve('the key of before');
  expect((await second).get('any')).toBe('the key of before');
  // A newly written key would make what the old one encrypted unreadable.
  expect(write).not.toHaveBeenCalled();
});
