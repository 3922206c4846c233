/*
 * Checks how RegistrationStatusStore tells a registration of this run from one left over, and how
 * often SocialRegistrationCompletionProcess asks the server. The tests change plain MobX state
 * that plays several dependencies at once, then read the getters or count the calls. Each started
 * initializer leaves a disposer that runs after its test, so that no reaction outlives it.
 */
import { observable, runInAction } from 'mobx';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { changeAppState } from '#/platform/lifecycle/appState.node';
import { RegistrationStatusStore } from './RegistrationStatusStore';
import { SocialRegistrationCompletionProcess } from './SocialRegistrationCompletionProcess';

const disposers: (() => void)[] = [];
afterEach(() => {
  for (const dispose of disposers.splice(0)) dispose();
});

/**
 * Plays authStore and userProfileStore with one observable. It begins as still loading, because a
 * settled state without a user would mark the store as signed out at once.
 */
const start = async (session: object, isRelaunchedToResumeFlow = false) => {
  const state = observable({
    isAuthorized: false,
    isLoading: true,
    hasPendingSessionRecovery: false,
    hasScaUser: false,
    ...session,
  });
  const store = new RegistrationStatusStore({
    authStore: state,
    userProfileStore: state,
    rtlRestartService: { isRelaunchedToResumeFlow },
  });
  disposers.push(await store.initializer.start());
  // One action applies all fields together, so reactions never see a state in between, such as
  // loaded but not yet authorized.
  const change = (next: Partial<typeof state>) => runInAction(() => Object.assign(state, next));
  return { change, store };
};

describe('a registration that is not finished', () => {
  it('is gone on with when it began in this run', async () => {
    const { change, store } = await start({});
    // Nothing is loading and nobody is signed in, so hasBeenSignedOut becomes true. That makes the
    // sign-in below count as one of this run.
    change({ isLoading: false });
    store.startSignUp();
    change({ isAuthorized: true });
    expect([store.needsTriage, store.isRegisteringThisRun]).toEqual([true, true]);
    // The user is known now, so isPending turns false, and onPendingChange withdraws the triage
    // and ends the sign-up.
    change({ hasScaUser: true });
    expect([store.needsTriage, store.isSignUpInProgress]).toEqual([false, false]);
  });

  it.each([
    ['from an earlier run waits until the user asks', false, false],
    ['interrupted by a change of direction goes on', true, true],
  ])('%s', async (_, isRelaunched, needsTriage) => {
    const { change, store } = await start({}, isRelaunched);
    // Loading ends in the same action that signs in, so hasBeenSignedOut stays false and only the
    // relaunch flag decides.
    change({ isLoading: false, isAuthorized: true });
    expect([store.isPending, store.needsTriage]).toEqual([true, needsTriage]);
    store.startTriage();
    expect(store.needsTriage).toBe(true);
  });

  it('a session that waits for the network is not signed out', async () => {
    const { change, store } = await start({ hasPendingSessionRecovery: true });
    change({ isLoading: false });
    expect(store.hasBeenSignedOut).toBe(false);
  });

  it('is only that of whoever has begun it', async () => {
    const { change, store } = await start({}, true);
    change({ isLoading: false, isAuthorized: true, hasScaUser: true });
    // The flag is set, but needsTriage also requires isPending, which is false for a known user.
    store.startTriage();
    expect([store.needsTriage, store.isRelaunchedForLanguageChange]).toEqual([false, true]);
    store.startRegistration();
    store.cancelScaRegistration();
    expect(store.isRegisteringThisRun).toBe(true);

    // Signing out clears hasStartedRegistration and sets hasBeenSignedOut, which also ends the
    // effect of the relaunch. The known user is not pending on return, so nothing starts the
    // registration again.
    change({ isAuthorized: false });
    change({ isAuthorized: true });
    expect([store.isRegisteringThisRun, store.isRelaunchedForLanguageChange]).toEqual([false, false]);

    change({ isAuthorized: false });
    store.startRegistration();
    expect(store.isRegisteringThisRun).toBe(false);
    // Unlike the call above, this one comes while nobody is signed in, so it does withdraw the
    // start.
    store.cancelScaRegistration();
    change({ isAuthorized: true });
    expect(store.isRegisteringThisRun).toBe(false);
  });

  it('is looked up on the server at every chance, and no longer once it is finished', async () => {
    const state = observable({
      isAuthorized: true,
      isPending: true,
      isNetworkReachable: undefined as boolean | undefined,
    });
    const completeSocialRegistration = vi.fn(async () => {});
    const process = new SocialRegistrationCompletionProcess({
      registrationStatusStore: state,
      networkInfoStore: state,
      mobileAuthStore: {
        completeSocialRegistration,
        get isAuthorized() {
          return state.isAuthorized;
        },
      },
    });
    const stop = await process.initializer.start();
    disposers.push(stop);
    // Going from undefined to true must add no call, which is why the count below is still 1.
    runInAction(() => {
      state.isNetworkReachable = true;
    });
    // Offers two chances, a return to the foreground and a reconnect, so a running watch goes from
    // 1 call to 3.
    const tryAll = () => {
      changeAppState('background');
      changeAppState('active');
      for (const isReachable of [false, true]) {
        runInAction(() => {
          state.isNetworkReachable = isReachable;
        });
      }
    };
    expect(completeSocialRegistration).toHaveBeenCalledTimes(1);
    tryAll();
    expect(completeSocialRegistration).toHaveBeenCalledTimes(3);
    runInAction(() => {
      state.isPending = false;
    });
    tryAll();
    expect(completeSocialRegistration).toHaveBeenCalledTimes(3);
    // A new watch makes its first call at once, the fourth. After stop, the two further chances
    // add none.
    runInAction(() => {
      state.isPending = true;
    });
    stop();
    tryAll();
    expect(completeSocialRegistration).toHaveBeenCalledTimes(4);
  });
});
