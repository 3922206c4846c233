/*
 * Runs the verification store over a mocked profile store and a mocked storage, to hold it to two
 * promises: progress that cannot be written still counts, and a failed read is told through
 * `isFresh` instead of a rejection. Each test makes its store with `createStore` and then lets one
 * of the mocks fail.
 */
import { expect, it, vi } from 'vitest';
import { RequestCancelledError } from '#/state/RequestStore';
import type { OnboardingLocalState } from '../logic/verificationInfo';
import { ScaOnboardingVerificationStore } from './ScaOnboardingVerificationStore';

const createStore = (stored?: OnboardingLocalState) => {
  const setSync = vi.fn();
  // Without a profile `verificationInfo` stays undefined, so the snapshots here consist of
  // `UNKNOWN_VERIFICATION` and the local state.
  const userProfileStore = {
    refresh: vi.fn(async () => {}),
    userProfile: undefined as never,
    verification: undefined as never,
  };
  const store = new ScaOnboardingVerificationStore({
    userProfileStore,
    verificationLocalStorage: { tag: '', getSync: () => stored, setSync },
  });
  return { store, setSync, userProfileStore };
};

it('what the device cannot keep counts for as long as the app is open', async () => {
  const { store, setSync } = createStore({ isSetupAccountCompleted: true });
  setSync.mockImplementation(() => {
    throw new Error('The disk is full');
  });
  await store.updateLocalState({ isKycNationalityCompleted: true });
  expect(store.getVerificationInfoSnapshot().localState).toMatchObject({
    isSetupAccountCompleted: true,
    isKycNationalityCompleted: true,
  });
});

it.each([
  ['is read anew', [], true, 1],
  ['is read by somebody else meanwhile', [new RequestCancelledError()], true, 2],
  ['cannot be read', [new Error('offline')], false, 1],
])('says whether it is up to date when the application %s', async (_, failures, isFresh, count) => {
  const { store, userProfileStore } = createStore({ isSetupAccountCompleted: true });
  // The rejections are used up in order, after which `refresh` succeeds again. A cancelled request
  // is therefore followed by a second call that works, while "offline" is not tried again.
  for (const failure of failures) userProfileStore.refresh.mockRejectedValueOnce(failure);
  const result = await store.fetchVerificationInfo();
  expect(result).toMatchObject({ isFresh, info: { localState: { isSetupAccountCompleted: true } } });
  expect(userProfileStore.refresh.mock.calls).toHaveLength(count);
  // An answer that is on its way may not know the last step.
  expect(userProfileStore.refresh).toHaveBeenNthCalledWith(1, { isRefresh: true });
});
