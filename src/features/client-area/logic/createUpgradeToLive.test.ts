import { expect, it, vi } from 'vitest';
import { createUpgradeToLive } from './createUpgradeToLive';

const createStores = (changes: object = {}) => ({
  featureFlagsStore: { get: () => ({ payload: true }) as never },
  userProfileStore: { userProfile: { licence: 'scb' } },
  onboardingManagerStore: { onboardingStore: { resumeMobileOnboarding: vi.fn(async () => {}) } },
  ...changes,
});

it.each([
  ['in the app', {}, true, 0],
  ['for another entity', { userProfileStore: { userProfile: { licence: 'asic' } } }, false, 1],
  ['while there is no onboarding to go on with', { onboardingManagerStore: {} }, false, 1],
  [
    'when the onboarding fails',
    {
      onboardingManagerStore: {
        onboardingStore: { resumeMobileOnboarding: () => Promise.reject(new Error('no')) },
      },
    },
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
  expect(await Promise.all([upgrade(fallback), upgrade(fallback)])).toEqual([true, false]);
  expect(stores.onboardingManagerStore.onboardingStore.resumeMobileOnboarding).toHaveBeenCalledTimes(1);
  expect(fallback).not.toHaveBeenCalled();
});
