/*
 * Runs the same one-tap trading scenarios against two view models, then checks the dark and
 * private mode switches and the visible rows on ProfileMenuSettingsViewModel alone. Each test gets
 * a new set of stores in which the settings stores are real, while storage and the update call are
 * mocks that a test can make fail or wait. Toast texts gather in a list, so a test can tell which
 * messages were shown. The trading settings state and the action sheets live in modules outside
 * those stores, so they are put back after each test.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { PortfolioSettingsStore } from '#/features/trading/stores/PortfolioSettingsStore';
import { TradingSettingsStore } from '#/features/trading/stores/TradingSettingsStore';
import { changeTradingSettings, tradingSettingsState } from '#/features/trading/stores/tradingSettingsState';
import { createStringTable } from '#/localisation/logic/createStringTable';
import en from '#/localisation/messages/en.json';
import { actionSheetHost } from '#/modal-host/stores/actionSheetHost';
import type { ToastOptions } from '#/toasts/logic/toastOptions';
import { ThemeStore } from '#/ui-kit/theme/ThemeStore';
import { TradingSettingsViewModel } from './legacy/TradingSettingsViewModel';
import { ProfileMenuSettingsViewModel } from './ProfileMenuSettingsViewModel';

/**
 * The value lives in the closure, so getSync returns whatever the last successful setSync left. As
 * setSync is a mock, a test can replace it with one that throws, and the earlier value then stays
 * readable.
 */
const createStorage = <Value>() => {
  let stored: Value | undefined;
  const storage = {
    tag: 'test',
    getSync: () => stored,
    setSync: vi.fn((value: Value | undefined) => {
      stored = value;
    }),
  };
  return storage;
};

/**
 * Builds the doubles and the real stores over them, and hands back the mocks too, so that a test
 * can steer the very storage and update call that the stores use.
 */
const createStores = () => {
  const steps: unknown[] = [];
  // Succeeds with an empty reply unless a test overrides it; the overrides below are "Once"
  // variants, so a later call succeeds again.
  const update = vi.fn(async (_: { oneClickTradingEnabled: boolean }) => ({}));
  const analyticsStore = { track: async () => {} };
  const activeAccount = { isDemo: false, isTemporary: false };
  // The bag and TradingSettingsStore are given this same object. With isDemo false, the account
  // uses the live half of the one-click setting.
  const activeTradingAccountStore = { activeAccount, activeAccountId: 'default:5001' };
  const storage = { theme: createStorage<boolean>(), portfolio: createStorage<{ isMasked: boolean }>() };
  return {
    steps,
    update,
    storage,
    isRetired: false,
    activeTradingAccountStore,
    analyticsStore,
    authStore: { isAuthorized: true, hasPendingSessionRecovery: false },
    biometricsStore: { isBiometricsSupported: false },
    localeStore: { locale: 'en', strings: createStringTable('en', en, en) },
    portfolioSettingsStore: new PortfolioSettingsStore({
      storage: storage.portfolio,
      lastChoice: createStorage(),
    }),
    themeStore: new ThemeStore(
      { appearanceService: { isDark: false, subscribe: () => () => {} } },
      { storage: storage.theme },
    ),
    toastStore: { show: ({ title, description }: ToastOptions) => steps.push(description ?? title) },
    tradingAccountNavigationViewModel: { onTemporaryAccountGate: vi.fn(() => false) },
    tradingSettingsStore: new TradingSettingsStore({
      activeTradingAccountStore,
      analyticsStore,
      tradingAccountsStore: { licence: undefined },
      networkStore: { connectorHttpClient: { updateUserOneClickTradingSettings: update } },
    }),
  };
};

/**
 * Replaced before each test, so helpers must read it when they are called and not when they are
 * defined.
 */
let stores: ReturnType<typeof createStores>;
beforeEach(() => {
  stores = createStores();
});

// Without this, a setting turned on by one test would be the starting point of the next, and a
// leftover sheet would spoil the check that none is open.
afterEach(() => {
  changeTradingSettings({ oneClickTrading: { demo: false, live: false }, quickTradeEnabled: undefined });
  for (const { id } of actionSheetHost.sheets) actionSheetHost.hide(id);
});

/**
 * Gives both view models the same three handles, so one suite can drive either. The handlers are
 * called apart from their view model and must therefore work without a receiver. isAsking is a
 * function because a destructured boolean would keep the value it had at the start.
 */
const SCREENS = {
  newer: () => {
    const vm = new ProfileMenuSettingsViewModel(stores as never);
    return {
      press: vm.onOneTapTradingSwitch,
      accept: vm.onOneTapTradingModalConfirm,
      isAsking: () => vm.isOneTapTradingModalVisible,
    };
  },
  older: () => {
    const vm = new TradingSettingsViewModel(stores as never);
    return {
      press: vm.onOneClickTradingSwitch,
      accept: vm.onDisclaimerAccept,
      isAsking: () => vm.isDisclaimerModalShowing,
    };
  },
};

describe.each(['newer', 'older'] as const)('one-tap trading on the %s screen', (screen) => {
  const isOn = () => stores.tradingSettingsStore.isOneClickTradingEnabled;

  it('is turned on with a consent, together with quick trade, and off without a question', async () => {
    const { press, accept, isAsking } = SCREENS[screen]();
    // Not awaited on purpose: the question has to be up as soon as the press returns, with nothing
    // sent or turned on yet.
    press();
    expect([isAsking(), isOn(), stores.update.mock.calls.length]).toEqual([true, false, 0]);
    await accept();
    expect([isAsking(), isOn(), tradingSettingsState.quickTradeEnabled]).toEqual([false, true, true]);

    await press();
    await vi.waitFor(() => expect(stores.update).toHaveBeenLastCalledWith({ oneClickTradingEnabled: false }));
    // Turning one-tap trading off leaves quick trade on; only the consent couples the two.
    expect([isAsking(), isOn(), tradingSettingsState.quickTradeEnabled]).toEqual([false, false, true]);
  });

  it('goes back with a message when the broker refuses, and the consent can be given again', async () => {
    const { press, accept, isAsking } = SCREENS[screen]();
    // Only the first call is refused, so the second consent below reaches the default successful
    // reply.
    stores.update.mockRejectedValueOnce(new Error('refused'));
    press();
    await accept();
    // After the refusal the question is up again, which is why the second accept needs no new
    // press.
    expect([isAsking(), isOn(), stores.steps]).toEqual([
      true,
      false,
      ['We couldn’t turn on one tap trading. Try again.'],
    ]);
    await accept();
    expect([isAsking(), isOn()]).toEqual([false, true]);
  });

  it('is never told to be off because quick trade could not be stored', async () => {
    const { press, accept, isAsking } = SCREENS[screen]();
    // The update call itself succeeds here and only the follow-up step fails. The setting must
    // stay on and no message may appear, since one-tap trading really was turned on.
    vi.spyOn(stores.tradingSettingsStore, 'setQuickTradeEnabled').mockRejectedValue(new Error('full'));
    press();
    await accept();
    expect([isAsking(), isOn(), stores.steps]).toEqual([false, true, []]);
  });

  it('takes no second tap while the first one is being saved', async () => {
    // Starts from on, so the press is a turn-off that needs no consent. Quick trade starts as
    // false so that the last check can show that neither tap changed it.
    changeTradingSettings({ oneClickTrading: { demo: false, live: true }, quickTradeEnabled: false });
    const { press, isAsking } = SCREENS[screen]();
    // A reply held open by hand keeps the first save in progress while the second tap arrives.
    const reply = Promise.withResolvers<object>();
    stores.update.mockReturnValueOnce(reply.promise);
    const saving = press();
    // The second tap has to come after the request has gone out, or the test would not cover the
    // time of saving.
    await vi.waitFor(() => expect(stores.update).toHaveBeenCalled());
    press();
    expect(isAsking()).toBe(false);
    reply.resolve({});
    await saving;
    expect(stores.update).toHaveBeenCalledOnce();
    expect(tradingSettingsState.quickTradeEnabled).toBe(false);
  });

  it('takes no second consent either', async () => {
    const { press, accept } = SCREENS[screen]();
    press();
    const reply = Promise.withResolvers<object>();
    stores.update.mockReturnValueOnce(reply.promise);
    const saving = accept();
    await vi.waitFor(() => expect(stores.update).toHaveBeenCalled());
    const savingAgain = accept();
    reply.resolve({});
    // Both calls are awaited before counting, so that a request sent late by the second consent
    // would still be noticed.
    await Promise.all([saving, savingAgain]);
    expect(stores.update).toHaveBeenCalledOnce();
  });

  it('is not turned on for the account that has taken the place of its own', async () => {
    const { press, accept } = SCREENS[screen]();
    press();
    // Set between the question and the answer: the consent then sends no request and shows one
    // message instead.
    stores.isRetired = true;
    await accept();
    expect([isOn(), stores.update.mock.calls.length, stores.steps.length]).toEqual([false, 0, 1]);
  });

  it('is not said to be on when another account has come into use meanwhile', async () => {
    const { press, accept } = SCREENS[screen]();
    press();
    const reply = Promise.withResolvers<object>();
    stores.update.mockReturnValueOnce(reply.promise);
    const saving = accept();
    // Here the change comes after the consent has started but before its reply. The setting still
    // ends up on, yet no sheet may announce it.
    stores.isRetired = true;
    reply.resolve({});
    await saving;
    expect([isOn(), actionSheetHost.sheets]).toEqual([true, []]);
  });
});

it('the older screen leads the owner of a temporary account to its sheet in place of the consent', () => {
  stores.tradingAccountNavigationViewModel.onTemporaryAccountGate.mockReturnValue(true);
  const { press, isAsking } = SCREENS.older();
  press();
  expect(isAsking()).toBe(false);
});

it('a switch that the phone cannot keep goes back with a message', async () => {
  const vm = new ProfileMenuSettingsViewModel(stores as never);
  await vm.onDarkModeSwitch(true);
  await vm.onPrivateModeSwitch(true);
  expect([vm.isDarkModeEnabled, vm.isPrivateModeEnabled, stores.steps]).toEqual([true, true, []]);

  // Both switches were stored as true first. From here on each write throws, so the view model
  // must go on showing true and report each failure once.
  for (const storage of Object.values(stores.storage)) {
    storage.setSync.mockImplementation(() => {
      throw new Error('full');
    });
  }
  await vm.onDarkModeSwitch(false);
  await vm.onPrivateModeSwitch(false);
  expect([vm.isDarkModeEnabled, vm.isPrivateModeEnabled]).toEqual([true, true]);
  expect(stores.steps).toEqual(['Setting not saved', 'Setting not saved']);
});

// Each row gives changes to the session, changes to the account, and the expected visibility of
// the one-tap row and of the account rows. A pending session recovery is what separates a client
// without network, who keeps the account rows, from a guest.
it.each([
  ['a client', {}, {}, [true, true]],
  ['a client without network', { isAuthorized: false, hasPendingSessionRecovery: true }, {}, [false, true]],
  ['a guest', { isAuthorized: false }, {}, [false, false]],
  ['the owner of a temporary account', {}, { isTemporary: true }, [false, true]],
])('%s sees the rows that are theirs', (_, session, account, rows) => {
  // The changes go in before the view model is built, so it meets them from the start.
  Object.assign(stores.authStore, session);
  Object.assign(stores.activeTradingAccountStore.activeAccount, account);
  const vm = new ProfileMenuSettingsViewModel(stores as never);
  expect([vm.shouldShowOneTapTradingRow, vm.shouldShowAccountRows]).toEqual(rows);
});
