/*
 * Pins down what becomes of a tap that needs an account: its callback runs, a sheet explains what
 * is missing, or the tap waits for the instruments. `createGate` builds the gate on one observable
 * state that plays several stores, and `sheets`, `toasts`, `visits` and the `act` mock record the
 * outcome. The first group works with a list that is already there; the second starts a request
 * that stays open until the test settles `list`. The module-level records are emptied before each
 * test, while state, list and visits are new with each gate.
 */
import { observable, runInAction } from 'mobx';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import { RequestStore } from '#/state/RequestStore';
import { createDeferred } from '../../../../test/doubles/createDeferred';
import type { ActionSheetContent } from '../logic/ActionSheetContent';
import {
  type PendingActionType,
  TradingAccountNavigationViewModel,
} from './TradingAccountNavigationViewModel';

const { en } = localeMap;

const sheets: ActionSheetContent[] = [];
const toasts: unknown[] = [];
/**
 * Its return value lets a test see that `onNavigate` hands back the callback's result.
 */
const act = vi.fn(() => 'done');

beforeEach(() => {
  // Emptied in place, because the gates push into these very arrays.
  sheets.length = 0;
  toasts.length = 0;
  act.mockClear();
});

afterEach(() => {
  // Stands here and not at the end of the test with fake timers, so real ones return even when
  // that test fails.
  vi.useRealTimers();
});

/**
 * The state in which a trade in EURUSD runs at once; each case states only how it differs.
 */
const usable = {
  portfolioState: undefined as string | undefined,
  isTradingBlocked: false,
  isLoading: false,
  hasFailed: false,
  hasScaUser: true,
  isTradingAccountExpired: false,
  isSpreadBetAccount: false,
  symbols: ['EURUSD'],
  activeAccountId: 'demo',
  currentVisit: {},
};

const createGate = (changes: Partial<typeof usable> = {}) => {
  // Without deep conversion the values keep their identity, so assigning a new `{}` to
  // `currentVisit` counts as another visit although it looks the same.
  const state = observable({ ...usable, ...changes }, {}, { deep: false });
  // Lets a test decide when the instruments arrive, or that they fail.
  const list = createDeferred<string[]>();
  const visits: string[] = [];
  const symbolListStore = {
    get: (name: string) => (state.symbols.includes(name) ? { name } : undefined),
    get isEmpty() {
      return state.symbols.length === 0;
    },
    request: new RequestStore(async () => {
      // If `list` rejects, the line below is not reached and the symbols stay as they were.
      const symbols = await list.promise;
      runInAction(() => Object.assign(state, { symbols }));
    }),
  };
  // The same `state` serves as account status, active account, navigation and profile store, so
  // one assignment is seen by the gate wherever it reads.
  const gate = new TradingAccountNavigationViewModel(
    {
      accountStatusViewModel: state,
      authStore: { isLoading: false },
      activeTradingAccountStore: state,
      appNavigationStore: {
        navigateToDiscoverScreen: () => visits.push('Discover'),
        navigateToPriceAlertScreen: () => visits.push('PriceAlert'),
        navigateToSwitchAccountModal: () => visits.push('SwitchAccount'),
        resetToDiscoverTab: () => visits.push('reset'),
      },
      localeStore: { locale: 'en', strings: en },
      navigationStore: state,
      scaViewModel: { onCompleteApplicationPress: vi.fn(), onOpenSCADemo: vi.fn() },
      symbolListStore,
      toastStore: { show: ({ title }: { title: string }) => toasts.push(title) },
      userProfileStore: state,
    } as never,
    { actionSheetController: { show: (sheet) => sheets.push(sheet), hide: () => {} } },
  );
  return { gate, state, visits, list, request: symbolListStore.request };
};

const trade = {
  symbol: 'EURUSD',
  pendingActionType: 'trade' as PendingActionType,
  pendingActionCallback: act,
};

describe('an action that needs an account', () => {
  // Each row gives the changes to `usable`, the changes to `trade`, the title of the expected
  // sheet and whether the callback runs. The rows also fix an order: a missing account is reported
  // even while the profile loads, whereas a usable account with a profile still loading stops the
  // tap without a sheet. A profile that is already there, or one that has failed before, does not
  // hold the tap up.
  it.each([
    ['runs', {}, {}, undefined, true],
    ['no account', { portfolioState: 'noTradingAccount' }, {}, en.createAccountSheet.default.title, false],
    [
      'no account for a watchlist, also while the profile loads',
      { portfolioState: 'noTradingAccount', isLoading: true },
      { pendingActionType: 'createWatchlist' as const },
      en.createAccountSheet.watchlist.title,
      false,
    ],
    ['the profile still loads', { isLoading: true }, {}, undefined, false],
    ['the profile is read again', { isLoading: true, userProfile: {} }, {}, undefined, true],
    ['a profile that has failed is tried again', { isLoading: true, hasFailed: true }, {}, undefined, true],
    [
      'a temporary account',
      { isTradingBlocked: true, portfolioState: 'pendingApproval' },
      {},
      en.temporaryAccountView.title,
      false,
    ],
    [
      'an instrument that the account cannot trade',
      { symbols: ['WTI'] },
      {},
      en.symbolUnavailableAccountSheet.default.title,
      false,
    ],
    [
      'a watchlist needs no instrument',
      { symbols: [] },
      { pendingActionType: 'createWatchlist' as const },
      undefined,
      true,
    ],
  ])('%s', (_, state, action, title, hasRun) => {
    const result = createGate(state).gate.onNavigate({ ...trade, ...action });
    // Compares the result without awaiting it, so with nothing to wait for the gate has to answer
    // synchronously; a promise of 'done' would fail here.
    expect([sheets[0]?.title, result]).toEqual([title, hasRun ? 'done' : undefined]);
    expect(act).toHaveBeenCalledTimes(hasRun ? 1 : 0);
  });

  it('leads from an expired account to another one', () => {
    const { gate, visits } = createGate({ isTradingAccountExpired: true });
    gate.onNavigate(trade);
    // The sheet itself goes nowhere, so the test presses its first option.
    sheets[0]?.options[0]?.onPress?.();
    expect([act.mock.calls, visits]).toEqual([[], ['SwitchAccount']]);
  });

  it('on a spread-bet account names the instrument that takes the place of a missing one', () => {
    // EURUSD is missing and only EURUSD_SB is listed, so the caller is given that instrument
    // through `symbolCallback`, with no sheet shown and no action run.
    const { gate, visits } = createGate({ isSpreadBetAccount: true, symbols: ['EURUSD_SB'] });
    const symbolCallback = vi.fn();
    gate.onNavigate({ ...trade, symbolCallback });
    expect(symbolCallback).toHaveBeenCalledWith({ name: 'EURUSD_SB' });
    expect([sheets, visits, act.mock.calls]).toEqual([[], [], []]);
  });
});

describe('a tap while the instruments load', () => {
  const createLoadingGate = () => {
    const created = createGate({ symbols: [] });
    // Not awaited: the request has to be under way when the tap comes.
    created.request.fetch();
    return created;
  };
  type Loading = ReturnType<typeof createLoadingGate>;

  it('waits for them, and of several only the last runs', async () => {
    const { gate, list } = createLoadingGate();
    // The two earlier taps must end with undefined and not merely be forgotten, or `Promise.all`
    // would never settle.
    const taps = [1, 2, 3].map(() => gate.onNavigate(trade));
    list.resolve(['EURUSD']);
    expect(await Promise.all(taps)).toEqual([undefined, undefined, 'done']);
    expect([act.mock.calls.length, sheets]).toEqual([1, []]);
  });

  // Each row changes something the waiting tap depended on, or replaces the tap by a newer one.
  it.each<[string, (loading: Loading) => unknown]>([
    ['its account', ({ state }) => Object.assign(state, { activeAccountId: 'live' })],
    ['its screen', ({ state }) => Object.assign(state, { currentVisit: {} })],
    ['the stores of its connector', ({ request }) => request.cancel()],
    ['a tap that need not wait', ({ gate }) => gate.onNavigate({ pendingActionType: 'createWatchlist' })],
  ])('ends at once and silently with %s', async (_, change) => {
    const loading = createLoadingGate();
    const tap = loading.gate.onNavigate(trade);
    runInAction(() => change(loading));
    // Awaited before the list is resolved, which shows that the tap ends by the change and not by
    // the arrival of the instruments.
    expect(await tap).toBeUndefined();
    loading.list.resolve(['EURUSD']);
    // A turn of the event loop lets the outstanding promise callbacks finish, so an action that
    // still ran late would be caught below.
    await new Promise((resolve) => setTimeout(resolve));
    expect([act.mock.calls, sheets, loading.visits, toasts]).toEqual([[], [], [], []]);
  });

  // In the last row `setSystemTime` moves the clock by a minute without firing any timer, so a
  // timeout alone cannot notice the delay; the gate has to see from the clock that the tap is too
  // old.
  it.each<[string, (loading: Loading) => unknown]>([
    ['they fail', ({ list }) => list.reject(new Error('502'))],
    [
      'they take more than a few seconds',
      async () => {
        await vi.advanceTimersByTimeAsync(4000);
        // Said at once: a silent connector would take a minute to fail.
        expect(toasts).toHaveLength(1);
      },
    ],
    ['the phone has slept, and its timers with it', () => vi.setSystemTime(Date.now() + 60_000)],
  ])('does not run, and says so, when %s', async (_, happen) => {
    // Has to come before the tap, so that the timers it starts are the fake ones.
    vi.useFakeTimers();
    const loading = createLoadingGate();
    const tap = loading.gate.onNavigate(trade);
    await happen(loading);
    // The instruments arrive after all in the two slow cases, and the tap still must not run.
    // After a rejection this call has no effect, as a promise settles only once.
    loading.list.resolve(['EURUSD']);
    await tap;
    expect([act.mock.calls, sheets, loading.visits]).toEqual([[], [], []]);
    expect(toasts).toEqual([en.tradingSDKErrors.accountSymbolsError]);
  });

  it('is told that the instrument is unavailable only by a list that has come', async () => {
    const { gate, list } = createLoadingGate();
    const tap = gate.onNavigate(trade);
    // The symbols are empty before and after, so only the finished request separates an
    // unavailable instrument from one that is still awaited.
    list.resolve([]);
    await tap;
    expect([sheets.map(({ id }) => id), toasts]).toEqual([['symbolUnavailable'], []]);
  });

  it('may itself lead to another account and screen', async () => {
    const { gate, list, state } = createLoadingGate();
    const pendingActionCallback = async () => {
      // These are the same changes that end a waiting tap in the table above. Here they come from
      // the tap's own action, so they must no longer count once it has begun, and its result still
      // reaches the caller.
      runInAction(() => Object.assign(state, { activeAccountId: 'live', currentVisit: {} }));
      return 'switched';
    };
    const tap = gate.onNavigate({ ...trade, pendingActionCallback });
    list.resolve(['EURUSD']);
    expect(await tap).toBe('switched');
  });
});
