/*
 * Follows accounts from the client area's reply to the question of whether one can be used:
 * sorting and storing them, choosing the active one, picking its connector and token, and naming
 * the state of the portfolio. Where a store reacts to changes, its dependencies are MobX
 * observables that the tests alter inside `runInAction`. Storage is a plain object whose `stored`
 * field shows what was written. Tests that start an initializer hand its stop function to
 * `disposers`, so that no reaction outlives its test.
 */
import { observable, runInAction } from 'mobx';
import { afterEach, describe, expect, it, vi } from 'vitest';
import type { ClientAreaAccount } from '#/network/client-area/clientAreaReplies';
import { HttpError } from '#/network/http/HttpError';
import { createFakeTradingAccount } from '../../../../test/doubles/createFakeTradingAccount';
import { createOverrideConnectorUrls } from '../logic/createOverrideConnectorUrls';
import { getIsSymbolSB, mapSBSymbolToCFD, mapSymbolToSB } from '../logic/spreadBetSymbols';
import type { TradingAccount, TradingAccountsRegistry } from '../logic/TradingAccount';
import { normalizeTradingAccounts } from '../logic/tradingAccountsRegistry';
import { AccountStatusViewModel } from '../view-models/AccountStatusViewModel';
import { ActiveTradingAccountStore } from './ActiveTradingAccountStore';
import { ConnectorUrlManagerStore } from './ConnectorUrlManagerStore';
import { TradingAccountsStore } from './TradingAccountsStore';

/**
 * Both methods go through `this`, so they must be called on the object; tests read `stored`
 * directly to see what was persisted.
 */
const createStorage = <Value>(stored?: Value) => ({
  tag: 'test',
  stored,
  getSync() {
    return this.stored;
  },
  setSync(value: Value | undefined) {
    this.stored = value;
  },
});

/**
 * The same fake under two types: `reply` for what the client area sends, `account` for what the
 * app works with.
 */
const reply = (changes: object): ClientAreaAccount => createFakeTradingAccount(changes) as never;
const account = (changes: object): TradingAccount => createFakeTradingAccount(changes) as never;

const disposers: (() => void)[] = [];
afterEach(() => {
  // `splice(0)` empties the list while handing it over, so a disposer does not run again after a
  // later test.
  for (const dispose of disposers.splice(0)) dispose();
});

describe('the accounts of the client area', () => {
  // B and D come before the temporary A and C, which keep their order, and E follows from the
  // separate demo list. D is marked as demo by the mere presence of `demo_account_metadata`, even
  // as null, but keeps its place among the full ones. The null entry is skipped, and the platform
  // type '4' becomes a number.
  it('full ones first, then temporary ones, then demo accounts', () => {
    const accounts = [
      reply({ login: 'A', isTemporary: true }),
      reply({ login: 'B', platformType: '4' }),
      null as never,
      reply({ login: 'C', isTemporary: true }),
      reply({ login: 'D', demo_account_metadata: null }),
    ];
    const all = normalizeTradingAccounts({ accounts, demoAccounts: [reply({ login: 'E' })] });
    expect(all.map(({ login, isDemo }) => `${login}${isDemo ? ' demo' : ''}`)).toEqual([
      'B',
      'D demo',
      'A',
      'C',
      'E',
    ]);
    expect(all[0]).toMatchObject({ accountId: 'default:B', platformType: 4 });
  });

  it.each([
    ['a full one', {}, undefined, 'wss://a.b.test/connect/ws/'],
    ['a temporary one', { isTemporary: true }, undefined, 'wss://guests.b.test/ws'],
    ['a full one in a region that blocks the domain', {}, 'c.test', 'wss://a.c.test/connect/ws/'],
    ['a temporary one there', { isTemporary: true }, 'c.test', 'wss://guests.c.test/ws'],
    ['one without an address', { connectorUrl: '' }, 'c.test', ''],
  ])('reaches its connector: %s', (_, changes, domain, wsConnectorUrl) => {
    const override = createOverrideConnectorUrls({
      getAnonymousWsConnectorAddress: () => 'wss://guests.b.test/ws',
      getAlternateDomain: () => domain,
    });
    const connectorUrl = 'https://a.b.test/connect//';
    expect(override(account({ connectorUrl, ...changes })).wsConnectorUrl).toBe(wsConnectorUrl);
  });

  // The initializer is not started here, so most tests trigger loads themselves and see no
  // reaction to the user. `user` is observable for the test that does start it.
  const createAccountsStore = (getAllAccounts: () => Promise<never>, stored?: object) => {
    const user = observable({ hasScaUser: true, sessionScaUserId: '1' as string | undefined });
    const storage = createStorage(stored as TradingAccountsRegistry | undefined);
    const authStore = {
      isAuthorized: true,
      isLoading: false,
      hasPendingSessionRecovery: false,
      tryToRefreshTokens: vi.fn(),
      logout: vi.fn(async () => {}),
    };
    const store = new TradingAccountsStore(
      { authStore, userProfileStore: user },
      { getScaUserClient: () => ({ getAllAccounts }), storage },
    );
    return { authStore, storage, store, user };
  };

  it('money figures stay off the disk', async () => {
    const { storage, store } = createAccountsStore(async () => ({ accounts: [reply({ id: 7 })] }) as never);
    await store.refresh();
    // The balance is there in memory after the load; the two checks below show that the stored
    // entry exists but lacks it.
    expect(store.tradingAccounts[0]).toMatchObject({ accountId: 'default:7', balance: 10_000 });
    expect(Object.keys(storage.stored?.['default:7'] ?? {})).not.toContain('balance');
    expect(storage.stored?.['default:7']).toMatchObject({ currency: 'USD' });
  });

  // An unreadable nickname costs only the nickname, whereas an unreadable `accountId` or a null
  // entry costs the whole account. Nothing is loaded here, so the result comes from storage alone.
  it('of the stored ones, those that cannot be read count as absent', () => {
    const stored = {
      'default:7': account({ accountId: 'default:7', nickname: {} }),
      'default:8': account({ accountId: { a: 1 } }),
      'default:9': null,
    };
    const { store } = createAccountsStore(async () => ({}) as never, stored);
    expect(store.allTradingAccounts).toMatchObject([{ accountId: 'default:7', nickname: undefined }]);
  });

  // The demo list may be null or absent altogether without losing the other accounts.
  it.each([{ demoAccounts: null }, {}])('stay when there are none of the other kind: %j', async (others) => {
    const { store } = createAccountsStore(async () => ({ accounts: [reply({ id: 7 })], ...others }) as never);
    await store.refresh();
    expect(store.allTradingAccounts).toHaveLength(1);
  });

  it('a reply that belongs to another user by now is dropped', async () => {
    // Changes the user while the request is under way, after the load has noted '1' and before it
    // compares. As the initializer is not running, the empty list is due to that comparison and
    // not to the reaction.
    const { store, user } = createAccountsStore(async () => {
      runInAction(() => {
        user.sessionScaUserId = '2';
      });
      return { accounts: [reply({ id: 7 })] } as never;
    });
    await store.refresh();
    expect(store.allTradingAccounts).toEqual([]);
  });

  it("those of the last user are gone at once, before the next one's arrive", async () => {
    const { store, user } = createAccountsStore(async () => ({ accounts: [reply({ id: 7 })] }) as never);
    disposers.push(await store.initializer.start());
    await vi.waitFor(() => expect(store.allTradingAccounts).toHaveLength(1));
    runInAction(() => {
      user.sessionScaUserId = '2';
    });
    // Checked without awaiting: the reaction runs as the action ends and clears at once, while the
    // next reply needs at least another turn.
    expect(store.allTradingAccounts).toEqual([]);
  });

  it('an old reply that arrives last does not take away an account that was made since', async () => {
    // Holds the replies back so that the test picks their order: index 0 belongs to `reload`,
    // index 1 to the later `onRefresh`.
    const answers: ((reply: never) => void)[] = [];
    const { store } = createAccountsStore(() => new Promise((resolve) => answers.push(resolve)));
    store.reload();
    const latest = store.onRefresh();
    answers[1]!({ accounts: [reply({ id: 7 }), reply({ id: 8 })] } as never);
    await latest;
    answers[0]!({ accounts: [reply({ id: 7 })] } as never);
    // Lets pending promise callbacks run, so the old load has had its chance to overwrite the two
    // accounts with one.
    await new Promise((resolve) => setTimeout(resolve));
    expect(store.allTradingAccounts).toHaveLength(2);
  });

  // During the first read an empty list proves nothing yet. After the empty reply, the same
  // emptiness is certain even though a second read is loading.
  it('that there are none is known once they have been read, and stays known while they are read again', async () => {
    const { store } = createAccountsStore(async () => ({ accounts: [] }) as never);
    const first = store.refresh();
    expect(store.hasNoTradingAccounts).toBe(false);
    await first;
    const second = store.onRefresh();
    expect([store.isLoading, store.hasNoTradingAccounts]).toEqual([true, true]);
    await second;
  });

  // Both statuses reject for the caller, but only 401 also logs out.
  it.each([
    [401, 1],
    [500, 0],
  ])('status %i ends the session %i times', async (status, count) => {
    const { authStore, store } = createAccountsStore(async () => {
      throw new HttpError('no', { status, endpoint: '' });
    });
    await expect(store.refresh()).rejects.toThrow('no');
    expect(authStore.logout).toHaveBeenCalledTimes(count);
  });
});

describe('the active account', () => {
  const createActiveStore = (
    accounts: TradingAccount[],
    stored?: object,
    onTemporaryAccountPromoted?: () => Promise<boolean>,
  ) => {
    // Shallow, so the accounts stay the plain objects that were passed in and a change means
    // replacing the list, as `load` does.
    const state = observable.box(accounts, { deep: false });
    const storage = createStorage(stored as never);
    const authStore = observable({ isAuthorized: true, isLoading: false, hasPendingSessionRecovery: false });
    const userProfileStore = observable({ hasScaUser: true });
    const store = new ActiveTradingAccountStore(
      {
        authStore,
        userProfileStore,
        tradingAccountsProvider: {
          get tradingAccounts() {
            return state.get();
          },
          findTradingAccount: (id: string) => state.get().find(({ accountId }) => accountId === id),
          isLoading: false,
          hasInitialized: true,
        },
      },
      { activeAccountSyncStorage: storage, onTemporaryAccountPromoted },
    );
    // Not awaited, so that the helper can return the store synchronously; the stop function joins
    // `disposers` once the start has settled.
    store.initializer.start().then((stop) => disposers.push(stop));
    const load = (next: TradingAccount[]) => runInAction(() => state.set(next));
    return { authStore, load, storage, store, userProfileStore };
  };

  const live = account({ id: 1 });
  const temporary = account({ id: 2, isTemporary: true });
  const demo = account({ id: 3, isDemo: true });

  // A full live account is preferred, then a demo account, and a temporary one is taken only when
  // there is neither. With no accounts nothing is chosen.
  it.each([
    [[live, temporary, demo], 'default:1'],
    [[temporary, demo], 'default:3'],
    [[temporary], 'default:2'],
    [[], undefined],
  ])('is chosen for somebody who has chosen none', (accounts, accountId) => {
    expect(createActiveStore(accounts).store.activeAccountId).toBe(accountId);
  });

  // Each field is judged by itself. The number 5 is no usable id, so the default choice applies;
  // the string 'true' does not count as pending, but the id beside it is still used.
  it.each([
    [{ accountId: 5 }, 'default:1', false],
    [{ accountId: 'default:3', tokenRefreshPending: 'true' }, 'default:3', false],
    [{ accountId: 'default:3', tokenRefreshPending: true }, 'default:3', true],
  ])('is remembered as far as it can be read: %j', (stored, accountId, isPending) => {
    const { store } = createActiveStore([live, demo], stored);
    expect([store.activeAccountId, store.tokenRefreshPending]).toEqual([accountId, isPending]);
  });

  it('follows a temporary account that becomes a full one, and renews the credentials until they know it', async () => {
    // The replies to two renewals: the first fails and the second succeeds.
    const answers = [false, true];
    const { load, storage, store } = createActiveStore([temporary], undefined, async () => answers.shift()!);
    expect(store.requestAccountId).toBe('');
    // The full account keeps `id` 2 and comes with a new `accountId`, which the selection has to
    // follow.
    load([account({ id: 2, accountId: 'default:99' })]);
    expect(store.activeAccountId).toBe('default:99');
    // One answer left means that the first renewal has been tried; its failure leaves the pending
    // mark in storage, so that it is not forgotten.
    await vi.waitFor(() => expect(answers).toHaveLength(1));
    expect(storage.stored).toEqual({ accountId: 'default:99', tokenRefreshPending: true });
    // Allows more than the default second of `waitFor` for the second attempt, after which the
    // mark is gone.
    await vi.waitFor(() => expect(storage.stored).toEqual({ accountId: 'default:99' }), { timeout: 3000 });
    expect(store.tokenRefreshPending).toBe(false);
  });

  // The new account has `id` 1 and not 2, so the selection stays on 'default:2' and counts as
  // expired.
  it('does not take another account for the full one that a temporary account has become', () => {
    const { load, store } = createActiveStore([temporary]);
    load([live]);
    expect([store.activeAccountId, store.isTradingAccountExpired]).toEqual(['default:2', true]);
  });

  // The fakes share their addresses, so this also fits the temporary account.
  const own = { url: live.connectorUrl, wsUrl: live.wsConnectorUrl };
  // The fourth value, even an empty object, takes the credentials away and is merged into the auth
  // state. A full account gets the token, `awaitsToken` while the session is loading, or just its
  // addresses once the session has ended. A temporary one goes without a token although there is
  // one, an undefined `isTemporary` counts as full, and no account leads to the guests' addresses.
  it.each<[string, typeof live | undefined, object, object?]>([
    ['a full one', live, { ...own, token: 'secret' }],
    ['a full one whose token is being read', live, { ...own, awaitsToken: true }, { isLoading: true }],
    ['a full one whose session has ended', live, own, {}],
    ['a temporary one', temporary, own],
    [
      'one that does not say whether it is',
      account({ id: 1, isTemporary: undefined }),
      { ...own, token: 'secret' },
    ],
    ['none', undefined, { url: 'https://guests.test', wsUrl: 'wss://guests.test' }],
  ])(
    'decides which connector is called and whether it sees the token: %s',
    (_, activeAccount, details, withoutToken) => {
      const { connectorDetails } = new ConnectorUrlManagerStore({
        configStore: {
          ANONYMOUS_ORVO_CONNECTOR_ADDRESS: 'https://guests.test',
          ANONYMOUS_ORVO_WS_CONNECTOR_ADDRESS: 'wss://guests.test',
        },
        authStore: {
          credentials: withoutToken ? undefined : ({ accessToken: 'secret' } as never),
          isLoading: false,
          hasPendingSessionRecovery: false,
          ...withoutToken,
        },
        activeTradingAccountStore: { activeAccount },
      });
      expect(connectorDetails).toEqual(details);
    },
  );

  it('stays chosen when it is gone, counts as expired, and is no more than remembered after the session', () => {
    const { authStore, load, storage, store, userProfileStore } = createActiveStore([live, demo]);
    load([demo]);
    expect([store.activeAccountId, store.isTradingAccountExpired]).toEqual(['default:1', true]);
    // Losing the user while recovery is pending is not yet a sign-out, so the choice holds. Once
    // recovery ends without a user, the id is no longer active and moves to `formerAccountId`.
    runInAction(() => {
      authStore.hasPendingSessionRecovery = true;
      userProfileStore.hasScaUser = false;
    });
    expect(store.activeAccountId).toBe('default:1');
    runInAction(() => {
      authStore.hasPendingSessionRecovery = false;
    });
    expect([store.activeAccountId, storage.stored]).toEqual([undefined, { formerAccountId: 'default:1' }]);
  });
});

describe('whether the account can be used', () => {
  // A state in which nothing is wrong; each row changes just the fields it is about. The same
  // object serves as all the stores, since their field names do not clash.
  const usable = {
    isAuthorized: true,
    hasPendingSessionRecovery: false,
    error: undefined as unknown,
    hasBeenTold: false,
    hasNoTradingAccounts: false,
    hasSingleTemporaryLiveAccount: false,
    hasOnlyTemporaryLiveAccount: false,
    isTradingAccountExpired: false,
    isPendingApplicationStatus: false,
    isPendingApprovalStatus: false,
    isExpiryHandledElsewhere: false,
    activeAccount: undefined as TradingAccount | undefined,
  };
  const temporary = { hasSingleTemporaryLiveAccount: true, hasOnlyTemporaryLiveAccount: true };

  // Rows with several fields set show which state wins: lacking authorization comes before having
  // no accounts. An error matters only while there is no active account and the client area has
  // not answered. The pending states require `hasSingleTemporaryLiveAccount`;
  // `hasOnlyTemporaryLiveAccount` alone leads to none.
  it.each([
    [{}, undefined],
    [{ isAuthorized: false, hasNoTradingAccounts: true }, 'unauthorized'],
    [{ error: new Error('no'), hasNoTradingAccounts: true }, 'unable-to-load'],
    [{ error: new Error('no'), activeAccount: {} as TradingAccount }, undefined],
    [{ error: new Error('no'), hasBeenTold: true, hasNoTradingAccounts: true }, 'noTradingAccount'],
    [{ isTradingAccountExpired: true }, 'unable-to-find-active-account'],
    [{ isTradingAccountExpired: true, isExpiryHandledElsewhere: true }, undefined],
    [{ hasNoTradingAccounts: true }, 'noTradingAccount'],
    [{ ...temporary, isPendingApplicationStatus: true }, 'pendingApplication'],
    [{ ...temporary, isPendingApprovalStatus: true }, 'pendingApproval'],
    [temporary, undefined],
    [{ hasOnlyTemporaryLiveAccount: true, isPendingApplicationStatus: true }, undefined],
  ])('%j: %s', (changes, state) => {
    const values = { ...usable, ...changes };
    const viewModel = new AccountStatusViewModel({
      authStore: values,
      tradingAccountsStore: values,
      activeTradingAccountStore: values,
      userProfileStore: values,
      featureFlagsStore: { get: () => ({ payload: values.isExpiryHandledElsewhere }) as never },
    });
    expect(viewModel.portfolioState).toBe(state);
  });
});

// 'SpotCrude' loses its prefix as it gains the suffix, and 'Brent_SB' gets the prefix back on the
// return way. Names already in the wanted form, and the empty one, pass unchanged.
it('an instrument has a second name for bets on its spread', () => {
  expect(['EURUSD', 'EURUSD_SB', 'SpotCrude'].map(mapSymbolToSB)).toEqual([
    'EURUSD_SB',
    'EURUSD_SB',
    'Crude_SB',
  ]);
  expect(['Brent_SB', 'EURUSD_SB', 'EURUSD', ''].map(mapSBSymbolToCFD)).toEqual([
    'SpotBrent',
    'EURUSD',
    'EURUSD',
    '',
  ]);
  expect([getIsSymbolSB('Crude_SB'), getIsSymbolSB('SpotCrude')]).toEqual([true, false]);
});
