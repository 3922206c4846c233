/*
 * Checks which way an upgrade takes, in the app or by the fallback, and that a second tap during
 * the first does nothing.
 */
import { expect, it, vi } from 'vitest';
import { createUpgradeToLive } from './createUpgradeToLive';

const createStores = (changes: object = {}) => ({
  onboardingManagerStore: { canResume: true, resumeMobileOnboarding: vi.fn(async () => {}), ...changes },
});

// The last column counts fallback calls: a failed onboarding ends in the same single call as one
// that cannot be resumed.
it.each([
  ['in the app', {}, true, 0],
  ['on the web for whom the app does not serve', { canResume: false }, false, 1],
  [
    'on the web when the onboarding fails',
    { resumeMobileOnboarding: () => Promise.reject(new Error('no')) },
    false,
    1,
  ],
])('an upgrade goes on %s', async (_, changes, isNative, fallbacks) => {
  const fallback = vi.fn(async () => {});
  expect(await createUpgradeToLive(createStores(changes))(fallback)).toBe(isNative);
  expect(fallback).toHaveBeenCalledTimes(fallbacks);
});

it('two quick taps start it once', async () => {
  const stores = createStores();
  const fallback = vi.fn(async () => {});
  const upgrade = createUpgradeToLive(stores);
  // The first call sets its flag before it first waits, so the second finds it set and returns
  // false without using the fallback.
  expect(await Promise.all([upgrade(fallback), upgrade(fallback)])).toEqual([true, false]);
  expect(stores.onboardingManagerStore.resumeMobileOnboarding).toHaveBeenCalledTimes(1);
  expect(fallback).not.toHaveBeenCalled();
});
