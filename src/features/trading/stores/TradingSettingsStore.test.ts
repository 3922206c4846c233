import { observable, runInAction } from 'mobx';
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { migrateSchema } from '#/state/persisted/migrateSchema';
import { TRADING_SETTINGS_KEY } from '#/state/persisted/storageRegistry';
import { changeUser, userStore } from '#/state/persisted/userStore';
import { schemaMigrations } from '../logic/schemaMigrations';
import { TradingSettingsStore } from './TradingSettingsStore';
import { changeTradingSettings } from './tradingSettingsState';

const OFF = { demo: false, live: false };
const LIVE = { isDemo: false, isTemporary: false };

const setUp = (activeAccount: typeof LIVE | undefined, licence?: string) => {
  const update = vi.fn(async (_request: { oneClickTradingEnabled: boolean }) => ({}));
  const track = vi.fn(async () => {});
  // Observable, so that a test can switch the account while the store is in use.
  const activeTradingAccountStore = observable({ activeAccount });
  const store = new TradingSettingsStore({
    activeTradingAccountStore,
    tradingAccountsStore: { licence },
    analyticsStore: { track },
    networkStore: { connectorHttpClient: { updateUserOneClickTradingSettings: update } },
  });
  return { store, update, track, activeTradingAccountStore };
};

beforeAll(() => changeUser('ann'));

/**
 * Needs a record to be there already. The reset after the preceding test has written one, even
 * where a test itself stores nothing.
 */
const readStored = () => JSON.parse(userStore.get(TRADING_SETTINGS_KEY)!);

afterEach(() => {
  // The spies go first: the reset below has to write through the real `userStore.set`, not through
  // one that a test made throw.
  vi.restoreAllMocks();
  changeTradingSettings({ oneClickTrading: OFF, quickTradeEnabled: undefined });
});

// Before any change.
test('on a new device nothing is traded with one tap', () => {
  // One account of each kind, because demo and live have separate flags.
  const accounts = [LIVE, { ...LIVE, isDemo: true }];
  expect(accounts.map((account) => setUp(account).store.isOneClickTradingEnabled)).toEqual([false, false]);
});

// The licence decides only while nothing is chosen: 'scb' gives true and 'bafin' false. A stored
// false beats the default of 'scb', and a stored true needs no licence. Without an account, or
// with a temporary one, the answer is false whatever is stored.
test.each([
  [LIVE, 'scb', undefined, true],
  [LIVE, 'bafin', undefined, false],
  [LIVE, 'scb', false, false],
  [LIVE, undefined, true, true],
  [{ ...LIVE, isTemporary: true }, 'scb', true, false],
  [undefined, 'scb', true, false],
])('quick trade for %j under %s, chosen as %s, is %s', async (account, licence, choice, isOn) => {
  const { store } = setUp(account, licence);
  if (choice !== undefined) await store.setQuickTradeEnabled(choice);
  expect(store.isQuickTradeEnabled).toBe(isOn);
  // The choice is stored even where the account keeps it from taking effect. Undefined matches a
  // key that is absent from the JSON.
  expect(readStored().quickTradeEnabled).toBe(choice);
});

test('one-tap trading for a demo account never reaches the live one that is switched to meanwhile', async () => {
  const { store, update, track, activeTradingAccountStore } = setUp({ ...LIVE, isDemo: true });
  // Failing analytics must not fail the change.
  track.mockRejectedValue(new Error('no analytics'));
  const change = store.setOneClickTradingEnabled(true, { location: 'Settings' });
  // The change is only queued at this point, as it starts in a microtask. It still has to go to
  // the demo flag, which was picked when the call was made.
  runInAction(() => {
    activeTradingAccountStore.activeAccount = LIVE;
  });
  await change;
  expect(store.isOneClickTradingEnabled).toBe(false);
  expect(readStored()).toMatchObject({ oneClickTrading: { demo: true, live: false }, version: 5 });
  expect(update.mock.calls).toEqual([[{ oneClickTradingEnabled: true }]]);
  expect(track).toHaveBeenCalledWith('One tap trading - Switch Toggled', {
    location: 'Settings',
    enabled: true,
  });
});

// The account is live, so the demo flag has to come through untouched. In the second row, live
// goes from false to true, back to false on the refusal, and to true again on the second try.
test.each([
  [OFF, true],
  [{ demo: true, live: false }, true],
  [{ demo: false, live: true }, false],
  // The connector may have missed an earlier change.
  [{ demo: false, live: true }, true],
])(
  'of %j, a change to %s that the connector refuses is taken back, and can be tried again',
  async (before, value) => {
    const { store, update } = setUp(LIVE);
    changeTradingSettings({ oneClickTrading: before });
    // Only the first request is refused; the next one falls back to the successful stub.
    update.mockRejectedValueOnce('refused');
    await expect(store.setOneClickTradingEnabled(value)).rejects.toThrow(
      'Failed to set one click trading enabled: refused',
    );
    expect(readStored().oneClickTrading).toEqual(before);
    // Also shows that a failed change does not block the queue for the one after it.
    await store.setOneClickTradingEnabled(value);
    expect(readStored().oneClickTrading).toEqual({ ...before, live: value });
  },
);

test('nobody turns one-tap trading on without an account', async () => {
  const { store, update } = setUp(undefined);
  await expect(store.setOneClickTradingEnabled(true)).rejects.toThrow('not available');
  expect(update).not.toHaveBeenCalled();
});

test('a change that cannot be stored fails, and the connector does not hear of it', async () => {
  const { store, update } = setUp(LIVE);
  // Makes the write itself fail, which comes before the request to the connector.
  vi.spyOn(userStore, 'set').mockImplementation(() => {
    throw new Error('full');
  });
  await expect(store.setOneClickTradingEnabled(true)).rejects.toThrow('full');
  expect(store.isOneClickTradingEnabled).toBe(false);
  expect(update).not.toHaveBeenCalled();
});

test('switching off while the switching on is under way ends with off', async () => {
  const { store, update } = setUp(LIVE);
  // Both calls are made before either change has started, so the order of the requests shows that
  // the second one waited.
  await Promise.all([store.setOneClickTradingEnabled(true), store.setOneClickTradingEnabled(false)]);
  expect(store.isOneClickTradingEnabled).toBe(false);
  expect(update.mock.calls.map(([request]) => request.oneClickTradingEnabled)).toEqual([true, false]);
});

/**
 * The flags are mostly true, so that one which a migration resets to false stands out.
 */
const CHOSEN = {
  oneClickTrading: { demo: false, live: true },
  isContentOptimised: true,
  isFirstTimeOptimised: true,
  isPortfolioMasking: true,
};

// The second column lists what is reset on the way to version 5: a record of version 2 loses only
// `isPortfolioMasking`, one of version 1 its one-tap flags as well.
test.each([
  [
    undefined,
    {
      oneClickTrading: OFF,
      isContentOptimised: false,
      isFirstTimeOptimised: false,
      isPortfolioMasking: false,
    },
  ],
  [1, { oneClickTrading: OFF, isPortfolioMasking: false }],
  [2, { isPortfolioMasking: false }],
  [3, {}],
  [4, {}],
])('a record of version %s keeps what still means the same', (version, lost) => {
  // A record without a version gets no `version` key at all, rather than one that is undefined.
  const stored = { ...CHOSEN, quickTradeEnabled: false, stray: 1, ...(version && { version }) };
  // `quickTradeEnabled` and `stray` are absent from the expectation, so from no version may their
  // values survive.
  expect(migrateSchema(stored, schemaMigrations, 5)).toEqual({ ...CHOSEN, ...lost, version: 5 });
});
