/*
 * Drives the view model of the account list through hand-made stores and checks what a user would
 * notice: the accounts listed, their balances, the toasts and the calls that leave the list. The
 * toast stores are the real ones, and clearing them on a change of account is wired up as in the
 * app. `create` builds a fresh set for a test and adds helpers that open the list or confirm a
 * switch. Time is faked, so replies and toasts move on only when a test advances the timers.
 */
import { observable, reaction, runInAction } from 'mobx';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import { setLogTarget } from '#/logging/logger';
import { TOAST_POST_ANIMATION_DURATION } from '#/toasts/logic/toastOptions';
import { ToastControllerStore } from '#/toasts/stores/ToastControllerStore';
import { ToastStore } from '#/toasts/stores/ToastStore';
import { createFakeTradingAccount } from '../../../../test/doubles/createFakeTradingAccount';
import { TradingAccountsViewModel } from './TradingAccountsViewModel';

/**
 * The client area's balance is 100 and the connector's usual reply is 7, so a figure on a card
 * tells where it came from. The connector address carries the id, which ties a call to its
 * account.
 */
const account = (id: number, changes: object = {}) => ({
  ...createFakeTradingAccount({ id, balance: 100, connectorUrl: `https://connector-${id}.test` }),
  ...changes,
});

/**
 * A reply, which may lack its account, an error to be thrown, or a promise that does not settle
 * and stands for a silent connector.
 */
type Reply = { account?: { balance: number } } | Error | Promise<never>;

/**
 * With account 1 active the others are 3 and the temporary 2 under Live, and 4 under Demo.
 */
const ACCOUNTS = [account(1), account(2, { isTemporary: true }), account(3), account(4, { isDemo: true })];

const create = ({
  accounts = ACCOUNTS,
  activeAccountId = 'default:1',
  replies = {} as Record<string, Reply>,
  isPending = false,
  location = 'Portfolio',
} = {}) => {
  const toastStore = new ToastStore();
  const host = new ToastControllerStore();
  toastStore.onMounted(host);
  // Observable, because both the reaction below and the computed lists of the view model must
  // notice a switch.
  const active = observable({ activeAccountId });
  // As the root store does.
  reaction(() => active.activeAccountId, toastStore.clearAll);
  // The function is async, so a thrown error becomes a rejection, and a promise given as the reply
  // is waited for.
  const getAccountPortfolio = vi.fn(async ({ accountId }: { accountId: string }, _address: string) => {
    const reply = replies[accountId] ?? { account: { balance: 7 } };
    if (reply instanceof Error) throw reply;
    return reply;
  });
  // Changing the id inside an action sets off the reaction that clears the toasts. A message shown
  // ahead of the switch would be lost that way.
  const ensureActiveAccount = vi.fn((accountId: string) =>
    runInAction(() => {
      active.activeAccountId = accountId;
      return true;
    }),
  );
  const stores = {
    accountMetricsStore: observable({ activeBalance: undefined as number | undefined }),
    tradingAccountsStore: { tradingAccounts: accounts, isLoading: false },
    activeTradingAccountStore: active,
    switchTradingAccountInteractor: { ensureActiveAccount },
    networkStore: { connectorHttpClient: { getAccountPortfolio } },
    scaViewModel: { refreshAccounts: vi.fn(), onOpenSCALive: vi.fn(), onOpenSCADemo: vi.fn() },
    registrationStatusStore: { isPending, startTriage: vi.fn() },
    featureFlagsStore: { get: () => ({ payload: true }) },
    appNavigationStore: { navigateToMainStackTabs: vi.fn() },
    navigationStore: { goBack: vi.fn() },
    analyticsStore: { track: vi.fn() },
    localeStore: { strings: localeMap.en },
    toastStore,
  };
  // The cast turns off the type check of the stores, so a member that the view model needs and
  // this object lacks shows up only when a test runs.
  const model = new TradingAccountsViewModel(stores as never, { location });
  return {
    ...stores,
    model,
    getAccountPortfolio,
    ensureActiveAccount,
    toasts: () => host.toasts.filter(({ isVisible }) => isVisible).map(({ title }) => title),
    listed: () => model.accounts.map(({ accountNumber }) => accountNumber),
    // Advancing by 0 ms lets the replies that are already settled come through without moving the
    // clock.
    open: async () => {
      await model.initializer.start();
      await vi.advanceTimersByTimeAsync(0);
    },
    // Keeps the order of the real press: the spinner is set first, the handler follows, and then
    // the toasts get the time of their animation.
    confirm: async () => {
      model.setIsSwitchingAccount(true);
      model.onConfirmationModalButtonPress();
      await vi.advanceTimersByTimeAsync(TOAST_POST_ANIMATION_DURATION);
    },
  };
};

beforeEach(() => {
  vi.useFakeTimers();
  // Some replies fail on purpose, and the view model logs each such failure.
  setLogTarget(() => {});
});
afterEach(() => vi.useRealTimers());

// In the second row the active account 4 is the only demo account, so the Demo tab would be empty
// and Live opens. Account 5 in the third row gives Demo something to list. In the last row the
// active id matches no account, so account 1 is listed as well.
it.each([
  ['default:1', 'Live', ['3', '2'], []],
  ['default:4', 'Live', ['1', '3', '2'], []],
  ['default:4', 'Demo', ['5'], [account(5, { isDemo: true })]],
  ['default:gone', 'Live', ['1', '3', '2'], []],
])(
  'with %s active opens on %s, where others are, and lists %j, temporary ones last',
  (activeAccountId, tab, numbers, more) => {
    const { model, listed } = create({ activeAccountId, accounts: [...ACCOUNTS, ...more] });
    expect([model.activeTab, listed()]).toEqual([tab, numbers]);
  },
);

// The rows fix which fact wins: having been told beats an error, and an error beats loading.
it.each([
  ['no other account', { hasBeenTold: true }, 'none'],
  ['nothing while the accounts load', { isLoading: true }, undefined],
  ['a failure until they are known', { isLoading: true, error: new Error('500') }, 'failed'],
  ['no other account after a later failure', { hasBeenTold: true, error: new Error('500') }, 'none'],
])('an empty list tells of %s', (_, state, expected) => {
  const { model, tradingAccountsStore } = create({ accounts: [] });
  Object.assign(tradingAccountsStore, state);
  expect(model.emptyList).toBe(expected);
});

describe('a balance', () => {
  const FAILED = 'Some account balances could not be loaded';

  // The columns are the connector's reply, the client area's balance, the figure shown and the
  // toasts. The row with 0 would fail if the code tested for a truthy balance. Account 3 shows 7
  // throughout, so trouble with account 2 does not spread.
  it.each<[string, Reply, number | undefined, number | undefined, string[]]>([
    ['is the one that the connector reports', { account: { balance: 12.5 } }, 100, 12.5, []],
    ['is 0 when 0 is reported', { account: { balance: 0 } }, 100, 0, []],
    ['is that of the client area when the call fails', new Error('502'), 100, 100, [FAILED]],
    ['is not made up from an empty reply', {}, undefined, undefined, [FAILED]],
    ['stays unknown when nobody knows it', new Error('502'), undefined, undefined, [FAILED]],
  ])('%s', async (_, reply, balance, shown, expectedToasts) => {
    const { model, open, toasts } = create({
      accounts: [account(1), account(2, { balance }), account(3)],
      replies: { 'default:2': reply },
    });
    // Already true before the list is opened, so the first drawing shows a spinner and not an
    // older figure.
    expect(model.isLoadingBalances).toBe(true);
    await open();
    expect(model.accounts.map((card) => card.balance)).toEqual([shown, 7]);
    expect([model.isLoadingBalances, toasts()]).toEqual([false, expectedToasts]);
  });

  it('of the active account is the pushed one, also at 0, and until then that of the client area', async () => {
    const { model, open, accountMetricsStore } = create();
    await open();
    // Nothing pushed gives the 100 of the client area. A pushed 0 must stay 0, which `??` does and
    // `||` would not.
    const shown = [undefined, 12.5, 0].map((pushed) => {
      runInAction(() => Object.assign(accountMetricsStore, { activeBalance: pushed }));
      return model.activeAccountBalance;
    });
    expect(shown).toEqual([100, 12.5, 0]);
  });

  it('shows as soon as it is known, and so does a failure, while another connector is silent', async () => {
    // Account 1 is active, 2 is silent, 3 fails, 4 has no connector and 5 answers. Only 2 is still
    // loading in the end, because the others have an entry in the map, even if that entry is
    // undefined.
    const { model, open, toasts } = create({
      accounts: [account(1), account(2), account(3), account(4, { connectorUrl: '' }), account(5)],
      replies: { 'default:2': new Promise<never>(() => {}), 'default:3': new Error('502') },
    });
    await open();
    expect([model.accounts.at(-1)?.balance, toasts()]).toEqual([7, [FAILED]]);
    expect([1, 2, 3, 4].filter((id) => model.isLoadingBalance(`default:${id}`))).toEqual([2]);
  });

  it('is asked of the account’s own connector, if it has one and is not the active account', async () => {
    const { open, getAccountPortfolio } = create({
      accounts: [account(1), account(2, { connectorUrl: '' }), account(3)],
    });
    await open();
    // The whole list of calls is compared, so a request for the active account or for the one
    // without a connector would fail the test.
    expect(getAccountPortfolio.mock.calls).toEqual([
      [{ accountId: 'default:3' }, 'https://connector-3.test'],
    ]);
  });

  it('that fails after the list has closed bothers nobody', async () => {
    const { model, open, toasts, getAccountPortfolio } = create();
    // The rejection comes after 1000 ms, when `clear` has already aborted the request.
    getAccountPortfolio.mockImplementation(() => new Promise((_, reject) => setTimeout(reject, 1000)));
    await open();
    model.initializer.clear();
    await vi.advanceTimersByTimeAsync(1000);
    expect(toasts()).toEqual([]);
  });
});

describe('a switch', () => {
  it('happens once, however often it is confirmed, and says so although other toasts are cleared', async () => {
    const { model, confirm, toasts, ...app } = create();
    app.toastStore.show({ title: 'Copied' });
    model.onSwitchPress(model.accounts[0]!);
    expect(model.accountNumber).toBe('3');
    // Both presses fall into the same turn, yet one 'Confirm' is tracked. The first press must
    // therefore have closed the question before the second one looks at it. The third comes when
    // the switch is long over.
    await Promise.all([confirm(), confirm()]);
    await confirm();
    expect(app.ensureActiveAccount.mock.calls).toEqual([['default:3']]);
    expect(app.navigationStore.goBack).toHaveBeenCalledOnce();
    expect(app.scaViewModel.refreshAccounts).toHaveBeenCalledOnce();
    expect(toasts()).toEqual(['Trading account 3 is now your active account']);
    expect(app.analyticsStore.track.mock.calls).toEqual(
      ['Switch', 'Confirm'].map((link_text) => [
        'Button Clicked',
        { type: 'Click', link_text, location: 'Portfolio - Switch Trading Account' },
      ]),
    );
  });

  it('that is refused says so, even over the word about the balances, and the list stays', async () => {
    const { model, open, confirm, toasts, ...app } = create({ replies: { 'default:3': new Error('502') } });
    await open();
    // This replaces the whole fake, so the active id stays as it is and the reaction clears no
    // toasts. The word about the balances goes away only if the view model hides it.
    app.ensureActiveAccount.mockReturnValue(false);
    model.onSwitchPress(model.accounts[0]!);
    await confirm();
    expect(toasts()).toEqual(['3 could not be made your active account']);
    expect([model.isConfirmationModalShowing, model.isSwitchingAccount]).toEqual([false, false]);
    expect(app.navigationStore.goBack).not.toHaveBeenCalled();
  });

  it('does not happen to a temporary account, to one that has gone, or once the question is closed', async () => {
    const { model, confirm, ...app } = create();
    const [full, temporary] = model.accounts;
    model.onSwitchPress(temporary!);
    expect(model.isConfirmationModalShowing).toBe(false);
    model.onSwitchPress(full!);
    model.onConfirmationModalClose();
    await confirm();
    model.onSwitchPress(full!);
    // The account vanishes between the question and the answer. The press is still accepted, but
    // the lookup by id finds nothing and the switch ends before the store is asked.
    app.tradingAccountsStore.tradingAccounts = [account(1)];
    await confirm();
    expect(app.ensureActiveAccount).not.toHaveBeenCalled();
    // `confirm` has turned the spinner on each time, so both the press without a question and the
    // failed request must have turned it off.
    expect(model.isSwitchingAccount).toBe(false);
  });
});

it('leads to the client area’s page of the tab on show', async () => {
  // Account 1 is a live one, so the first press goes to the live page, and the second follows the
  // change of tab.
  const { model, scaViewModel } = create();
  await model.onManageTradingAccountsPress();
  model.onTabPress('Demo');
  await model.onCreateTradingAccountsPress();
  expect(scaViewModel.onOpenSCALive).toHaveBeenCalledOnce();
  expect(scaViewModel.onOpenSCADemo).toHaveBeenCalledOnce();
});

it('closes and goes on with a registration that is not finished', async () => {
  const { model, ...app } = create({ isPending: true });
  await model.onCreateTradingAccountsPress();
  expect(app.appNavigationStore.navigateToMainStackTabs).toHaveBeenCalledOnce();
  expect(app.registrationStatusStore.startTriage).toHaveBeenCalledOnce();
  // With a pending registration the callback that opens the client area must not run.
  expect(app.scaViewModel.onOpenSCALive).not.toHaveBeenCalled();
});
