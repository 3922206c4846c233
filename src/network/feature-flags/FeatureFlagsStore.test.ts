/*
 * Drives a FeatureFlagsStore over a real LaunchDarklyFeatureFlagRepository, with the flag client
 * faked. Values go in through `client.send`, pass through the repository into the store, and are
 * read back by key or from `featureFlagsState`. Users and accounts go in through an observable
 * session, which the store watches once its initializer has started.
 */
import { observable, runInAction } from 'mobx';
import { expect, it, vi } from 'vitest';
import { selectFeatureFlags } from './defaultFeatureFlagValues';
import type { FeatureFlagAccount, FeatureFlagUser } from './FeatureFlagRepository';
import { FeatureFlagsStore } from './FeatureFlagsStore';
import type { FlagValues } from './FlagConnection';
import { featureFlagsActions, featureFlagsState } from './featureFlagsState';
import { LaunchDarklyFeatureFlagRepository } from './LaunchDarklyFeatureFlagRepository';
import { lastFlags } from './lastFlags';

const builtIn = selectFeatureFlags('feature_flags_prod_location');

/** A flag service without the service. */
class FakeFlagClient {
  values: FlagValues = {};
  contexts: unknown[] = [];
  failure: Error | undefined = undefined;
  private listener = () => {};

  async identify(context: unknown) {
    this.contexts.push(context);
    if (this.failure) throw this.failure;
  }

  allFlags() {
    return this.values;
  }

  onChange(listener: () => void) {
    this.listener = listener;
    return () => {
      this.listener = () => {};
    };
  }

  send(values: FlagValues) {
    // Set first, because the repository answers the listener by reading `allFlags`.
    this.values = values;
    this.listener();
  }
}

const setUp = () => {
  // The repository restores the last flags in its constructor and writes them after each `send`,
  // so one test would otherwise start with the flags of another.
  lastFlags.forget('guest');
  lastFlags.forget('user');
  const client = new FakeFlagClient();
  const session = observable<{ userProfile?: FeatureFlagUser; activeAccount?: FeatureFlagAccount }>(
    { userProfile: undefined, activeAccount: undefined },
    {},
    { deep: false },
  );
  const store = new FeatureFlagsStore(
    { userProvider: session, activeAccountProvider: session },
    {
      provider: new LaunchDarklyFeatureFlagRepository(builtIn, client),
      wellKnownFeatureFlags: builtIn,
      onFlagsChanged: featureFlagsActions.tryUpdateFlags,
    },
  );
  return { client, session, store };
};

it('gives the built-in flags until the service sends others, and never one of the wrong type', () => {
  const { client, store } = setUp();
  const delay: number = store.get('HOME_SYMBOLS_DELAY_2025_06').payload;
  expect(delay).toBe(500);
  expect(store.get('SKIP_IDV_FOR_TESTING_2026_08')).toBeUndefined();
  // @ts-expect-error: a misspelt flag is found before the app runs.
  expect(store.get('HOME_SYMBOLS_DELAY')).toBeUndefined();

  client.send({
    HOME_SYMBOLS_DELAY_2025_06: '250',
    RATE_LIMITING_2026_03: null,
    CURRENCY_SYMBOLS_2025_07: ['€'],
    APP_LOCALISATION_2025_02: null,
    SWAP_RATES_2025_06: { enabled: true, symbolsCategoryException: 'EURUSD', swapCategories: { Forex: {} } },
    CHART_MVVM_2026_07: 'true',
    BLUR_VIEW_2026_07: false,
    SKIP_IDV_FOR_TESTING_2026_08: true,
    UNKNOWN_2030_01: 3,
  });
  // The string '250' fails the type check against the built-in number, so 500 holds. A `null`
  // makes no record and leaves the built-in flag in place.
  expect(store.get('HOME_SYMBOLS_DELAY_2025_06').payload).toBe(500);
  expect(store.get('RATE_LIMITING_2026_03')).toEqual(builtIn.RATE_LIMITING_2026_03);
  expect(store.get('CURRENCY_SYMBOLS_2025_07')).toEqual(builtIn.CURRENCY_SYMBOLS_2025_07);
  // This structure fits in part: the exception and the entry for Forex are dropped, and the rest
  // stays.
  expect(store.get('SWAP_RATES_2025_06').payload).toEqual({ enabled: true, swapCategories: {} });
  expect(store.get('CHART_MVVM_2026_07').payload).toBe(false);
  expect(store.get('BLUR_VIEW_2026_07')).toEqual({ type: 'boolean', payload: false, enabled: false });
  expect(store.get('SKIP_IDV_FOR_TESTING_2026_08')?.payload).toBe(true);

  expect(featureFlagsState).toMatchObject({
    isPopulated: true,
    flags: { UNKNOWN_2030_01: { type: 'number', payload: 3 }, EDUCATION_2025_11: { payload: false } },
  });
  // CHART_MVVM_2026_07 reaches `onFlagsChanged` still as the string 'true', since plain types are
  // compared only when the store is read, and it has to count as off here as well.
  const switches = {
    APP_LOCALISATION_2025_02: true,
    BLUR_VIEW_2026_07: false,
    SKIP_IDV_FOR_TESTING_2026_08: true,
    CHART_MVVM_2026_07: false,
    NONE: false,
  };
  expect(Object.keys(switches).map(featureFlagsActions.isEnabled)).toEqual(Object.values(switches));
});

it('asks anew for each user and account, and is ready even if the service fails', async () => {
  const { client, session, store } = setUp();
  client.failure = new Error('offline');
  expect(store.ready).toBe(false);
  const stop = await store.initializer.start();
  await vi.waitFor(() => expect(store.ready).toBe(true));

  // Each change has its own action, since the reaction runs after an action ends and would see two
  // changes in one as a single step.
  runInAction(() => {
    session.userProfile = { id: 42 };
  });
  runInAction(() => {
    session.activeAccount = { id: 7, isDemo: true };
  });
  runInAction(() => {
    session.userProfile = undefined;
  });
  stop();
  // The account is still set when the user goes, yet the last context is a guest's.
  expect(client.contexts).toMatchObject([
    { kind: 'guest' },
    { kind: 'user', key: '42' },
    { kind: 'multi', user: { key: '42' }, tradingAccount: { key: '7', isDemo: true } },
    { kind: 'guest' },
  ]);
});

it('keeps a stable flag while the same user is in', async () => {
  const { client, session, store } = setUp();
  const read = () => [
    store.get('PROFILE_MENU_REDESIGN_2026_07').payload,
    store.getStable('PROFILE_MENU_REDESIGN_2026_07').payload,
  ];
  await store.initializer.start();
  await vi.waitFor(() => expect(store.ready).toBe(true));
  client.send({ PROFILE_MENU_REDESIGN_2026_07: true });
  // The guest is settled by now, so the new value shows in `get` alone.
  expect(read()).toEqual([true, false]);
  runInAction(() => {
    session.userProfile = { id: 42 };
  });
  await vi.waitFor(() => expect(read()).toEqual([true, true]));

  // The profile is loaded anew whenever the network is back.
  client.send({ PROFILE_MENU_REDESIGN_2026_07: false });
  // A new object with the same id sets off the reaction but leaves the visitor settled.
  runInAction(() => {
    session.userProfile = { id: 42 };
  });
  // Lets the repeated `identify` run to its end; checked sooner, the stable flag would look right
  // even if it were about to be replaced.
  await new Promise((resolve) => setTimeout(resolve));
  expect(read()).toEqual([false, true]);
});
