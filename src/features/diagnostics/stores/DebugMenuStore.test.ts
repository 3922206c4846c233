/*
 * Runs the developers' menu switch against the app's real key-value store: first how the older
 * record is read, then how its value passes into a key of its own. Nothing is cleared between the
 * steps, so the second test relies on their order.
 */
import { expect, it } from 'vitest';
import { MmkvStorage } from '#/state/MmkvStorage';
import { DebugMenuStore, MOCK_STATE_KEY, mockAPIStore, readLegacyDebugMenuEnabled } from './DebugMenuStore';

/**
 * Each call builds a new store over the same storage, which stands for another start of the app.
 */
const start = async (isAvailable = true) => {
  const storage = new MmkvStorage<boolean>({ instance: mockAPIStore, key: 'debug-menu-enabled-key' });
  const store = new DebugMenuStore({ storage, readLegacyEnabled: readLegacyDebugMenuEnabled, isAvailable });
  await store.initializer.start();
  return store;
};

it.each([
  [undefined, undefined],
  ['', undefined],
  ['{"isDebug', undefined],
  ['null', undefined],
  ['7', undefined],
  ['{"isDebugMenuEnabled":"true"}', undefined],
  ['{"isDebugMenuEnabled":false}', false],
  ['{"isDebugMenuEnabled":true,"version":1}', true],
])('what older versions have left as %s says %s', (text, expected) => {
  if (text === undefined) mockAPIStore.delete(MOCK_STATE_KEY);
  else mockAPIStore.set(MOCK_STATE_KEY, text);
  expect(readLegacyDebugMenuEnabled()).toBe(expected);
});

it('stays on over an update that drops the older switch, and counts for nothing in a build without the menu', async () => {
  mockAPIStore.set(MOCK_STATE_KEY, '{"isDebugMenuEnabled":true,"isMockSubscriptionError":true}');
  // A start without the menu returns before it stores anything, so the next one still finds the
  // older switch and copies it.
  expect((await start(false)).isEnabled).toBe(false);
  expect((await start()).isEnabled).toBe(true);

  // Loading this module rewrites the record without the older switch, so later starts can read
  // only the new key.
  const { mockState } = await import('#/features/developer-tools/stores/mockState');
  expect(mockState.isMockSubscriptionError).toBe(true);
  expect(readLegacyDebugMenuEnabled()).toBeUndefined();

  const store = await start();
  expect(store.isEnabled).toBe(true);
  store.setEnabled(false);
  expect((await start()).isEnabled).toBe(false);
  store.setEnabled(true);
  expect((await start(false)).isEnabled).toBe(false);
});
