/*
 * Checks what happens around a change of account: switching to another one, looking up a temporary
 * one when the app returns, renewing credentials, and the rows that account management shows.
 * Small hand-made stores stand in for the real ones and record calls, and `changeAppState` plays
 * the app's lifecycle. The expectations concern the order of effects and the number of calls as
 * much as the results.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { changeAppState } from '#/platform/lifecycle/appState.node';
import { createFakeTradingAccount } from '../../../../test/doubles/createFakeTradingAccount';
import type { TradingAccount } from '../logic/TradingAccount';
import { AccountManagementViewModel } from '../view-models/AccountManagementViewModel';
import { SwitchTradingAccountInteractor } from './SwitchTradingAccountInteractor';
import { TempAccountRefreshProcess } from './TempAccountRefreshProcess';

/**
 * An `id` of 1 leads to the `accountId` 'default:1', by which the tests look accounts up.
 */
const account = (changes: object): TradingAccount => createFakeTradingAccount(changes) as never;

describe('switching', () => {
  // The first two share a connector address and the third has its own, which decides whether the
  // open connection can be told of the switch.
  const accounts = [
    account({ id: 1 }),
    account({ id: 2 }),
    account({ id: 3, connectorUrl: 'https://other.test' }),
  ];
  const createInteractor = (sendRequest = vi.fn(async () => ({}))) => {
    const steps: string[] = [];
    const active = {
      activeAccountId: 'default:1',
      // A getter, so that it follows the id that the interactor sets later.
      get activeAccount() {
        return accounts.find(({ accountId }) => accountId === active.activeAccountId);
      },
      setActiveAccountId: (id?: string) => {
        active.activeAccountId = id ?? '';
        steps.push('selected');
      },
    };
    const reopenWebsocket = vi.fn();
    const interactor = new SwitchTradingAccountInteractor(
      {
        tradingAccountsStore: {
          findTradingAccount: (id) => accounts.find(({ accountId }) => accountId === id),
        },
        activeTradingAccountStore: active,
        networkStore: { connectorWebSocketClient: { sendRequest } as never, reopenWebsocket },
      },
      { clearScopedState: () => steps.push('cleared') },
    );
    return { active, interactor, reopenWebsocket, sendRequest, steps };
  };

  // Account 2 is on the same connector and takes one request; 3 is on another and takes none.
  // Account 1 is already active, so it succeeds without any step, and the unknown 9 fails without
  // one. Selecting must come before clearing.
  it.each([
    ['default:2', true, 1, ['selected', 'cleared']],
    ['default:3', true, 0, ['selected', 'cleared']],
    ['default:1', true, 0, []],
    ['default:9', false, 0, []],
  ])('to %s', (accountId, isActive, updates, expected) => {
    const { interactor, sendRequest, steps } = createInteractor();
    expect(interactor.ensureActiveAccount(accountId)).toBe(isActive);
    expect(sendRequest).toHaveBeenCalledTimes(updates);
    expect(steps).toEqual(expected);
  });

  // `ensureActiveAccount` answers synchronously, while the rejected request is noticed later,
  // hence the wait.
  it('connects anew when the connector does not take the new token', async () => {
    const { interactor, reopenWebsocket } = createInteractor(
      vi.fn(() => Promise.reject(new Error('timeout'))),
    );
    interactor.ensureActiveAccount('default:2');
    await vi.waitFor(() => expect(reopenWebsocket).toHaveBeenCalledTimes(1));
  });
});

describe('a temporary account', () => {
  const reload = vi.fn(async () => {});
  const refresh = vi.fn(async () => ({ accessToken: 'new' }) as never);
  const reopenWebsocket = vi.fn();
  // Clears the recorded calls of the shared mocks but leaves their implementations in place.
  beforeEach(() => vi.clearAllMocks());

  const createProcess = (isEnabled: boolean, activeAccount: TradingAccount) =>
    new TempAccountRefreshProcess({
      featureFlagsStore: { get: () => ({ payload: isEnabled }) as never },
      authStore: { isAuthorized: true, refreshTokensWithoutLogout: refresh },
      activeTradingAccountStore: { activeAccount },
      tradingAccountsStore: { reload },
      networkStore: { reopenWebsocket },
    });

  // Only the way from background to active counts as coming back, and it needs both the flag and a
  // temporary account.
  it.each([
    ['is looked up when the app comes back', true, { isTemporary: true }, ['background', 'active'], 1],
    ['after a mere interruption it is not', true, { isTemporary: true }, ['inactive', 'active'], 0],
    ['a full one is not', true, {}, ['background', 'active'], 0],
    ['without the flag neither', false, { isTemporary: true }, ['background', 'active'], 0],
  ])('%s', async (_, isEnabled, changes, states, count) => {
    const stop = await createProcess(isEnabled, account(changes)).initializer.start();
    for (const state of states) changeAppState(state);
    // Ends the process before the next row, whose state changes would otherwise reach it too.
    stop();
    expect(reload).toHaveBeenCalledTimes(count);
  });

  it('renews the credentials, and the connection with them', async () => {
    expect(await createProcess(false, account({})).remintCredentials()).toBe(false);
    expect(refresh).not.toHaveBeenCalled();
    expect(await createProcess(true, account({})).remintCredentials()).toBe(true);
    // This refresh brings no tokens, so the single reopening counted below belongs to the
    // successful call before it.
    refresh.mockResolvedValueOnce(undefined as never);
    expect(await createProcess(true, account({})).remintCredentials()).toBe(false);
    expect(reopenWebsocket).toHaveBeenCalledTimes(1);
  });
});

it('account management lists every account with what can be done on it', () => {
  const viewModel = new AccountManagementViewModel({
    tradingAccountsStore: {
      isLoading: false,
      allTradingAccounts: [
        account({ id: 1, leverageValue: ' 1:30 ' }),
        account({ id: 2, isDemo: true, leverageValue: '—' }),
        account({ id: 3, isTemporary: true }),
        account({ id: 4, platformLabel: 'MT5', login: ' ' }),
        account({ id: 5, platformLabel: 'cTrader', isDemo: true }),
      ],
    },
    accountMetricsStore: { getBalance: (id) => (id === 'default:1' ? 0 : null) },
  });
  // Sorting puts temporary account 3 last, giving 1, 2, 4, 5, 3. Splitting off the untradable 4
  // and 5 then gives 1, 2, 3, 4, 5.
  expect(viewModel.displayAccounts.map(({ accountId }) => accountId.at(-1))).toEqual([
    '1',
    '2',
    '3',
    '4',
    '5',
  ]);
  // Joins the names of the flags that are set, in the order in which the row is built, so
  // reordering its properties changes these strings. Account 4 has a blank login and hence no
  // number to copy.
  expect(
    viewModel.displayAccounts.map((row) =>
      Object.entries(row)
        .filter(([name, value]) => /^(can|selectable)/.test(name) && value)
        .map(([name]) => name)
        .join(' '),
    ),
  ).toEqual([
    'selectable canChangeNickname canDeposit canWithdraw',
    'selectable canChangeNickname canDemoTopUp',
    'selectable canDeposit canWithdraw',
    'canChangePassword canChangeNickname canOpenExternal',
    'canChangePassword canChangeNickname canOpenExternal canCopyAccountNumber',
  ]);
  // A measured balance of 0 is kept, whereas null falls back to the account's own 10_000.
  expect(viewModel.displayAccounts.slice(0, 2)).toMatchObject([
    { balance: 0, leverageValue: '1:30' },
    { balance: 10_000, leverageValue: undefined },
  ]);
});
