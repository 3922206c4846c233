import { observable, runInAction } from 'mobx';
import { afterEach, expect, it, vi } from 'vitest';
import { OnboardingManagerStore } from './OnboardingManagerStore';

const APPLICANT = {
  licence: 'scb',
  status: 'lead_1',
  legal_entities: [{ legal_entity: 'individual', status: 'pending' }],
};

let stop = () => {};
afterEach(() => stop());

const start = async (changes: object = {}) => {
  const state = observable({
    sessionScaUserId: '1',
    userProfile: APPLICANT as object | undefined,
    isRegisteringThisRun: true,
    isRelaunchedForLanguageChange: false,
    ...changes,
  });
  const begin = vi.fn(async () => {});
  const resumeMobileOnboarding = vi.fn(async () => {});
  const run = observable({ isShown: undefined as boolean | undefined, begin, resumeMobileOnboarding });
  const createRun = vi.fn(async () => run as never);
  const store = new OnboardingManagerStore(
    {
      featureFlagsStore: { get: () => ({ payload: true }) as never },
      registrationStatusStore: state,
      userProfileStore: state as never,
    },
    { createRun },
  );
  stop = await store.initializer.start();
  const change = (next: object) => runInAction(() => Object.assign(state, next));
  return { store, run, begin, resumeMobileOnboarding, createRun, change };
};

it('whoever has just registered waits until it is decided', async () => {
  const { store, run, begin, change } = await start({ userProfile: undefined });
  expect([store.routing, begin.mock.calls.length]).toEqual(['loading', 0]);
  change({ userProfile: APPLICANT });
  await vi.waitFor(() => expect(begin).toHaveBeenCalledOnce());
  expect(store.routing).toBe('loading');
  runInAction(() => {
    run.isShown = true;
  });
  expect(store.routing).toBe('onboarding');
  // The next user has nothing to do with it.
  change({ sessionScaUserId: '2', isRegisteringThisRun: false });
  expect(store.routing).toBe('app');
});

it.each([
  ['a returning client', { isRegisteringThisRun: false }, true],
  ['somebody under another regulator', { userProfile: { ...APPLICANT, licence: 'bafin' } }, false],
  [
    'somebody who applies for a company',
    { userProfile: { ...APPLICANT, legal_entities: [{ legal_entity: 'company', status: 'pending' }] } },
    false,
  ],
])('%s is in the app at once', async (_, changes, canResume) => {
  const { store, createRun } = await start(changes);
  expect([store.routing, store.canResume]).toEqual(['app', canResume]);
  expect(createRun).not.toHaveBeenCalled();
});

it('an onboarding that cannot be opened keeps nobody from the app, and can be tried again', async () => {
  const { store, resumeMobileOnboarding, createRun, change } = await start({ userProfile: undefined });
  createRun.mockRejectedValueOnce(new Error('locked'));
  change({ userProfile: APPLICANT });
  await vi.waitFor(() => expect(store.routing).toBe('app'));
  await store.resumeMobileOnboarding();
  expect(resumeMobileOnboarding).toHaveBeenCalledOnce();
});
