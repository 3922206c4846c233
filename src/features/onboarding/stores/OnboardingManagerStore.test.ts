/*
 * Checks where the manager store sends a user: to a waiting state, into the onboarding or into the
 * app. Each test starts a real store on observable fakes, then changes the flag, session or
 * profile through them and reads the routing that follows. The fake onboarding leaves isShown
 * undefined until a test decides, which is what keeps the store waiting. Time limits are tested on
 * a fake clock.
 */
import { observable, runInAction } from 'mobx';
import { afterEach, expect, it, vi } from 'vitest';
import { createDeferred } from '../../../../test/doubles/createDeferred';
import { OnboardingManagerStore } from './OnboardingManagerStore';

const APPLICANT = {
  licence: 'scb',
  status: 'lead_1',
  legal_entities: [{ legal_entity: 'individual', status: 'pending' }],
};

/**
 * Does nothing until a test has started a store, so the cleanup can call it in any case.
 */
let stop = () => {};
afterEach(() => {
  // Comes first, so that the store is stopped while the clock its timers were set on is still in
  // place.
  stop();
  vi.useRealTimers();
});

const start = async (changes: object = {}) => {
  // One object plays the profile store, the registration store and the flag. Being observable, it
  // lets a change set off the store's own reactions.
  const state = observable({
    isFlagOn: true,
    sessionScaUserId: '1',
    userProfile: APPLICANT as object | undefined,
    isRegisteringThisRun: true,
    isRelaunchedForLanguageChange: false,
    ...changes,
  });
  const decide = (isShown: boolean) => {
    runInAction(() => {
      // The first decision stands: once exitOnboarding has set false, a later decide(true) has no
      // effect.
      run.isShown ??= isShown;
    });
  };
  const begin = vi.fn(async () => {});
  const resumeMobileOnboarding = vi.fn(async () => {});
  const run = observable({
    isShown: undefined as boolean | undefined,
    begin,
    exitOnboarding: () => {
      run.isShown = false;
    },
    resumeMobileOnboarding,
  });
  // Hands out the same run at each call, so a test that needs another result overrides a single
  // call.
  const createRun = vi.fn(async () => run as never);
  const store = new OnboardingManagerStore(
    {
      featureFlagsStore: { get: () => ({ payload: state.isFlagOn }) as never },
      registrationStatusStore: state,
      userProfileStore: state as never,
    },
    { createRun },
  );
  stop = await store.initializer.start();
  const change = (next: object) => runInAction(() => Object.assign(state, next));
  return { store, begin, resumeMobileOnboarding, createRun, change, decide };
};

it.each([
  ['has just registered', {}],
  [
    'has changed the language meanwhile',
    { isRegisteringThisRun: false, isRelaunchedForLanguageChange: true },
  ],
])('whoever %s waits until it is decided', async (_, changes) => {
  const { store, begin, change, decide } = await start({ userProfile: undefined, ...changes });
  // Without a profile canResume is false, so nothing begins yet, but the routing already waits.
  expect([store.routing, begin.mock.calls.length]).toEqual(['loading', 0]);
  change({ userProfile: APPLICANT });
  await vi.waitFor(() => expect(begin).toHaveBeenCalledOnce());
  expect(store.routing).toBe('loading');
  decide(true);
  expect(store.routing).toBe('onboarding');
  // The next user has nothing to do with it.
  change({ sessionScaUserId: '2', isRegisteringThisRun: false, isRelaunchedForLanguageChange: false });
  expect(store.routing).toBe('app');
});

it.each([
  ['a returning client', { isRegisteringThisRun: false }, true],
  ['everybody while the flag is off', { isFlagOn: false, userProfile: undefined }, false],
  ['somebody under another regulator', { userProfile: { ...APPLICANT, licence: 'bafin' } }, false],
  [
    'somebody who applies for a company',
    { userProfile: { ...APPLICANT, legal_entities: [{ legal_entity: 'company', status: 'pending' }] } },
    false,
  ],
])('%s is in the app at once', async (_, changes, canResume) => {
  const { store, createRun } = await start(changes);
  expect([store.routing, store.canResume]).toEqual(['app', canResume]);
  // Either the user is not beginning or canResume is false, and both are needed before a run is
  // made.
  expect(createRun).not.toHaveBeenCalled();
});

it('an onboarding that cannot be opened keeps nobody from the app, and can be tried again', async () => {
  const { store, begin, resumeMobileOnboarding, createRun, change } = await start({ userProfile: undefined });
  createRun.mockRejectedValueOnce(new Error('locked'));
  change({ userProfile: APPLICANT });
  await vi.waitFor(() => expect(store.routing).toBe('app'));
  // The failed attempt was dropped, so this call makes a new run instead of meeting the old
  // rejection again.
  await store.resumeMobileOnboarding();
  expect(resumeMobileOnboarding).toHaveBeenCalledOnce();

  begin.mockRejectedValueOnce(new Error('locked'));
  // The new session clears the failure. Taking the profile away turns the condition for beginning
  // false, so its return can set off the reaction once more.
  change({ sessionScaUserId: '2', userProfile: undefined });
  expect(store.routing).toBe('loading');
  change({ userProfile: APPLICANT });
  await vi.waitFor(() => expect(store.routing).toBe('app'));
});

it('nobody gets the onboarding of somebody else, however late it opens', async () => {
  const { store, createRun, change } = await start({ isRegisteringThisRun: false });
  const opening = createDeferred<never>();
  createRun.mockReturnValueOnce(opening.promise);
  const resuming = store.resumeMobileOnboarding();
  change({ sessionScaUserId: '2' });
  // Opens a second run for the new user while the first is still pending.
  await store.resumeMobileOnboarding();
  const { onboardingStore } = store;
  opening.resolve({} as never);
  await expect(resuming).rejects.toThrow('The user has changed');
  // The late run neither replaces the current one nor clears the promise that belongs to it.
  expect(store.onboardingStore).toBe(onboardingStore);
  // And it is not opened anew each time.
  await store.resumeMobileOnboarding();
  expect(createRun).toHaveBeenCalledTimes(2);
});

it.each([
  ['who the user is', { userProfile: undefined }, 0],
  ['whether there are accounts', {}, 1],
])(
  'nobody waits for ever to hear %s, and what comes late takes nobody out of the app',
  async (_, changes, begun) => {
    vi.useFakeTimers();
    const { store, begin, change, decide } = await start(changes);
    // The limit is 20 seconds: at 19 the user still waits, and one second later the store gives
    // up.
    await vi.advanceTimersByTimeAsync(19_000);
    expect([store.routing, begin.mock.calls.length]).toEqual(['loading', begun]);
    await vi.advanceTimersByTimeAsync(1000);
    expect(store.routing).toBe('app');
    if (begun) decide(true);
    // In the first case this makes the store open a run after all, but begin is skipped because it
    // has already given up.
    change({ userProfile: { ...APPLICANT } });
    await vi.runAllTimersAsync();
    expect([store.routing, begin.mock.calls.length]).toEqual(['app', begun]);
  },
);

it('whoever has been led into the onboarding can take all the time in the world', async () => {
  vi.useFakeTimers();
  const { store, decide } = await start();
  await vi.advanceTimersByTimeAsync(1000);
  decide(true);
  // The wait ended when the routing left "loading", which cleared the timer, so no limit is left
  // to run out.
  await vi.runAllTimersAsync();
  expect(store.routing).toBe('onboarding');
});
