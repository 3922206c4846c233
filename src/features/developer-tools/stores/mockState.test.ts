/*
 * Checks how stored developer settings are brought up to version 2 and how changes reach storage.
 * The first group passes plain records through the migrations alone; the last test uses the real
 * shared state and reads the stored JSON back beside it.
 */
import { expect, it } from 'vitest';
import { MOCK_STATE_KEY, mockAPIStore } from '#/features/diagnostics/stores/DebugMenuStore';
import { migrateSchema } from '#/state/persisted/migrateSchema';
import { mockActions, mockState, schemaMigrations } from './mockState';

// A record without a version starts at step 0, one with version 1 runs only step 1, and version 3
// runs none. toEqual ignores keys whose value is undefined, so switches missing from the old
// record need not be listed.
it.each([
  [
    'of the first version loses what the next ones do not know',
    { isFeatureFlagDevMode: true, isMockApiEnabled: true, lastLogoutReason: { method: 'a', code: 7 } },
    {
      isFeatureFlagDevMode: true,
      lastLogoutReason: { method: 'a' },
      isOTAAccordionEnabled: false,
      version: 2,
    },
  ],
  [
    'of the first version may know of no log-out',
    { isMockNetworkErrorEnabled: true },
    { isMockNetworkErrorEnabled: true, lastLogoutReason: {}, isOTAAccordionEnabled: false, version: 2 },
  ],
  [
    'of the second version keeps everything',
    { isDebugMenuEnabled: true, version: 1 },
    { isDebugMenuEnabled: true, isOTAAccordionEnabled: false, version: 2 },
  ],
  ['of a later version stays as it is', { colour: 'red', version: 3 }, { colour: 'red', version: 3 }],
])('a record %s', (_, stored, expected) => {
  expect(migrateSchema(stored, schemaMigrations, 2)).toEqual(expected);
});

it('keeps each change on the device at once', () => {
  // Without a stored record the fallback text parses to null, where JSON.parse(undefined) would
  // throw.
  const readStored = () => JSON.parse(mockAPIStore.get(MOCK_STATE_KEY) ?? 'null');
  expect(readStored()).toMatchObject({ isMockNetworkErrorEnabled: false, version: 2 });

  mockActions.toggleNetworkErrorEnabled(true);
  const reason = { method: 'logout', source: 'menu', description: '' };
  mockActions.setLastLogoutReason(reason);
  // Changing the caller's object afterwards proves that the state holds a copy.
  reason.source = 'changed later';
  expect(mockState.lastLogoutReason?.source).toBe('menu');
  expect(readStored()).toMatchObject({
    isMockNetworkErrorEnabled: true,
    lastLogoutReason: { source: 'menu' },
  });
});
