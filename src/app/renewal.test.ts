import { autorun, when } from 'mobx';
import { describe, expect, it, onTestFinished, vi } from 'vitest';
import { LogoutReason } from '#/features/auth/logic/LogoutReason';
import { BUY, GTC, MARKET } from '../../sandbox/desk/trades';
import { createDeferred } from '../../test/doubles/createDeferred';
import { createFakeSymbol } from '../../test/doubles/createFakeSymbol';
import {
  countTokenCalls,
  desk,
  movePhoneClock,
  setConnected,
  setFaults,
  signIn,
  startStores,
  withSandbox,
} from '../../test/startStores';
import type { RootStore } from './RootStore';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DEMO = 'default:5004';
const PATIENCE = { timeout: 10_000 };

withSandbox();

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

const askForBalance = ({ networkStore }: RootStore) =>
  networkStore.connectorHttpClient.getAccountPortfolio({ accountId: DEMO });

const waitForPrice = async ({ foregroundStore }: RootStore) => {
  await foregroundStore.initializer.start();
  const symbol = foregroundStore.marketDataStore.get('XAUUSD.247');
  onTestFinished(autorun(() => symbol.rawItem));
  await when(() => symbol.rawItem !== null, PATIENCE);
};

const startOnDemo = async () => {
  const app = await startStores();
  await signIn(app);
  app.switchTradingAccountInteractor.ensureActiveAccount(DEMO);
  return app;
};

describe('a token', () => {
  it.each([
    ['of half a minute', 30, 0],
    ['on a phone that is hours ahead', 3600, 5 * HOUR],
    ['on a phone that is hours behind', 3600, -5 * HOUR],
  ])('%s brings prices without a renewal, also after a restart', async (_, tokenSeconds, offset) => {
    movePhoneClock(offset);
    await setFaults({ tokenSeconds });
    await startOnDemo();
    const countCalls = countTokenCalls();
    const app = await startStores();
    await Promise.all([waitForPrice(app), askForBalance(app)]);
    expect(countCalls()).toBe(0);
  });

  it('that is short-lived is renewed once in each lifetime, and never sent dead', async () => {
    await setFaults({ tokenSeconds: 3 });
    const app = await startOnDemo();
    const countCalls = countTokenCalls();
    const end = Date.now() + 5500;
    while (Date.now() < end) await Promise.all([askForBalance(app), pause(100)]);
    expect(countCalls()).toBeLessThanOrEqual(3);
  });

  it.each([5 * HOUR, -5 * HOUR])('is renewed once when the clock is moved by %i ms', async (ms) => {
    const app = await startOnDemo();
    const countCalls = countTokenCalls();
    movePhoneClock(ms);
    await askForBalance(app);
    app.networkStore.reopenWebsocket();
    await Promise.all([waitForPrice(app), askForBalance(app)]);
    expect(countCalls()).toBe(1);
  });

  describe('that has died although the clock says otherwise', () => {
    const outliveToken = async () => {
      await setFaults({ tokenSeconds: 2 });
      const app = await startOnDemo();
      await setFaults({ tokenSeconds: 3600 });
      const { receivedAt } = (await app.authService.getKeptCredentials())!;
      // As in a sleep, the process's clock sees nothing of it, and the phone's is then set back.
      vi.spyOn(performance, 'now').mockReturnValue(performance.now() - 2000);
      await pause(3100);
      vi.spyOn(Date, 'now').mockReturnValue(receivedAt + 100);
      return app;
    };

    it('is replaced at a start, and the user stays', async () => {
      await outliveToken();
      const countCalls = countTokenCalls();
      const app = await startStores();
      await when(() => app.tradingAccountsStore.hasSuccessfullyLoaded, PATIENCE);
      expect([app.activeAccount?.accountId, countCalls()]).toEqual([DEMO, 1]);
    });

    it('is replaced when the connector refuses it, without the call being sent again', async () => {
      const app = await outliveToken();
      const countCalls = countTokenCalls();
      await expect(askForBalance(app)).rejects.toThrow('Log in');
      await askForBalance(app);
      expect(countCalls()).toBe(1);
    });
  });

  describe('that is refused before its end', () => {
    const ORDER = { accountId: DEMO, symbol: 'EURUSD', side: BUY, type: MARKET, tif: GTC, volume: 0.3 };

    const startWithOlderToken = async () => {
      const app = await startOnDemo();
      movePhoneClock(2 * MINUTE);
      const uptime = performance.now.bind(performance);
      vi.spyOn(performance, 'now').mockImplementation(() => uptime() + 2 * MINUTE);
      return app;
    };

    /** The connector, or a gateway before it, takes the present token no more. */
    const startRefused = async (by: string, { takesNext }: { takesNext: boolean }) => {
      const app = await startWithOlderToken();
      const first = `Bearer ${app.authStore.credentials!.accessToken}`;
      const { fetch } = globalThis;
      vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, init) => {
        const headers = new Headers(init?.headers);
        const isTaken = takesNext && headers.get('Authorization') !== first;
        if (isTaken || !String(address).endsWith('/connector')) return fetch(address, init);
        if (by === 'a gateway') return new Response('', { status: 401 });
        headers.delete('Authorization');
        return fetch(address, { ...init, headers });
      });
      return app;
    };

    it.each(['the connector', 'a gateway'])('by %s fails one order, and not the next', async (by) => {
      const app = await startRefused(by, { takesNext: true });
      const countCalls = countTokenCalls();
      const place = () => app.networkStore.connectorHttpClient.placeOrder(ORDER);
      await expect(place()).rejects.toThrow();
      await place();
      const { ledger } = await desk.readBook('5004');
      expect(ledger.filter(({ outcome }) => outcome === 'executed')).toHaveLength(1);
      expect(countCalls()).toBe(1);
    });

    it('as every other would be is renewed once, however many calls fail', async () => {
      const app = await startRefused('the connector', { takesNext: false });
      const countCalls = countTokenCalls();
      for (let count = 0; count < 20; count++) {
        await Promise.allSettled([askForBalance(app), askForBalance(app)]);
      }
      expect(countCalls()).toBe(1);
    });

    it('is renewed once for all calls that it failed, and so is the next one', async () => {
      const app = await startWithOlderToken();
      const countCalls = countTokenCalls();
      for (const renewals of [1, 2]) {
        const refusedToken = app.authStore.credentials!.accessToken;
        for (const _ of [1, 2]) await app.authStore.tryToRefreshTokens({ refusedToken });
        expect(countCalls()).toBe(renewals);
        movePhoneClock(4 * MINUTE);
      }
    });

    it.each([
      ['is down', () => desk.disturbServices({ 'oauth/token': { status: 503 } })],
      ['renews none', () => setFaults({ refuseRenewals: true })],
    ])('by one call alone serves all others while the provider %s', async (_, disturb) => {
      const app = await startWithOlderToken();
      await disturb();
      const countCalls = countTokenCalls();
      const { connectorHttpClient, scaHttpClient } = app.networkStore;
      await expect(connectorHttpClient.getAccountPortfolio({ accountId: 'default:5011' })).rejects.toThrow();
      await connectorHttpClient.placeOrder(ORDER);
      await scaHttpClient.getCurrentUser();
      expect([countCalls(), app.authStore.isAuthorized, app.authStore.isRenewalOwed]).toEqual([
        1,
        true,
        false,
      ]);
    });
  });

  it("of one user is not replaced by another's for a request that was refused", async () => {
    const app = await startOnDemo();
    const refusedToken = app.authStore.credentials!.accessToken;
    await signIn(app, 'eve');
    expect(await app.authStore.tryToRefreshTokens({ refusedToken })).toBeUndefined();
    expect(app.authStore.isAuthorized).toBe(true);
  });

  it("of one user is not replaced by another's for a request that waits for its renewal", async () => {
    const app = await startOnDemo();
    const { fetch } = globalThis;
    const held = createDeferred();
    vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, init) => {
      if (String(init?.body).includes('refresh_token')) await held.promise;
      return fetch(address, init);
    });
    movePhoneClock(HOUR);
    const outcome = app.networkStore.scaHttpClient.getCurrentUser().then(
      ({ user }) => `sent as ${user.email}`,
      () => 'not sent',
    );
    await signIn(app, 'eve');
    held.resolve();
    expect(await outcome).toBe('not sent');
  });
});

describe.each(['http502', 'throttleRenewals'])('a renewal that meets %s', (fault) => {
  const startFailing = async () => {
    const app = await startOnDemo();
    await setFaults({ [fault]: true });
    movePhoneClock(HOUR);
    return app;
  };

  const expectRecovery = async (app: RootStore) => {
    await setFaults({ [fault]: false });
    await when(() => app.authStore.isAuthorized && !app.authStore.isRenewalOwed, PATIENCE);
    await when(() => app.tradingAccountsStore.hasSuccessfullyLoaded, PATIENCE);
    await when(() => app.userProfileStore.userProfile !== undefined, PATIENCE);
    expect(app.activeAccount?.accountId).toBe(DEMO);
    await askForBalance(app);
  };

  it('at the start is tried until it succeeds', async () => {
    await startFailing();
    const countCalls = countTokenCalls();
    const app = await startStores();
    expect(app.authStore.hasPendingSessionRecovery).toBe(true);
    await vi.waitUntil(() => countCalls() >= 2, PATIENCE);
    await pause(100);
    await expectRecovery(app);
  });

  it('at the start makes no guest of the user', async () => {
    const before = await startFailing();
    await before.foregroundStore.recentlyViewedSymbolsStore.addRecentlyViewedSymbol(createFakeSymbol());
    const app = await startStores();
    const { accountStatusViewModel, initializer, recentlyViewedSymbolsStore } = app.foregroundStore;
    await initializer.start();
    expect(accountStatusViewModel.portfolioState).toBe('restoring-session');
    expect(app.userLevelMmkv.name).toBe(before.userLevelMmkv.name);
    await expectRecovery(app);
    expect(accountStatusViewModel.portfolioState).toBeUndefined();
    expect(recentlyViewedSymbolsStore.recentlyViewedSymbols).toHaveLength(1);
  });

  it('at the start does not leave the socket without a token once it has succeeded', async () => {
    await startFailing();
    const app = await startStores();
    await when(() => app.networkStore.connectorWebSocketClient.state === 'connected', PATIENCE);
    await expectRecovery(app);
    // Sooner than the portfolio would have an unanswered socket replaced, which it does only once.
    await when(() => app.accountMetricsStore.accountMetrics !== undefined, { timeout: 1500 });
  });

  it('in the middle of a session is tried again by the clock, not by every request', async () => {
    const app = await startFailing();
    const countCalls = countTokenCalls();
    for (let count = 0; count < 20; count++) await expect(app.userProfileStore.refresh()).rejects.toThrow();
    expect(countCalls()).toBeLessThanOrEqual(2);
    expect(app.authStore.isAuthorized).toBe(true);
    await expectRecovery(app);
  });

  it('right after the network is back is tried again', async () => {
    await startFailing();
    const app = await startStores();
    setConnected(false);
    const countCalls = countTokenCalls();
    await pause(1100);
    expect(countCalls()).toBe(0);
    setConnected(true);
    await vi.waitUntil(() => countCalls() === 1);
    await pause(100);
    await expectRecovery(app);
  });
});

it.each([
  ['a log-out', (app: RootStore) => app.authStore.logout({ reason: LogoutReason.USER_INITIATED })],
  ["another user's log-in", (app: RootStore) => signIn(app, 'eve')],
])('a failed renewal is not made up for after %s', async (_, end) => {
  const app = await startOnDemo();
  await setFaults({ throttleRenewals: true });
  await expect(app.authStore.tryToRefreshTokens({ forceRefresh: true })).rejects.toMatchObject({
    status: 429,
  });
  expect(app.authStore.isRenewalOwed).toBe(true);
  await end(app);
  const countCalls = countTokenCalls();
  await pause(3100);
  expect([countCalls(), app.authStore.isRenewalOwed]).toEqual([0, false]);
});

it('what a start could not load after a 502 comes by itself', async () => {
  await signIn(await startStores());
  await setFaults({ http502: true });
  const app = await startStores();
  const { symbolListStore, symbolTreeStore, relevantSymbolsStore, initializer } = app.foregroundStore;
  await initializer.start();
  // The ranking is asked for once there is a tree, which may have been kept from before.
  await relevantSymbolsStore.fetch(['EURUSD']).catch(() => {});
  await when(() => !!app.tradingAccountsStore.error && !app.userProfileStore.isLoading, PATIENCE);
  await setFaults({ http502: false });
  const requests = [symbolListStore, symbolTreeStore, relevantSymbolsStore].map(({ request }) => request);
  await when(() => requests.every(({ isSuccess }) => isSuccess), PATIENCE);
  await when(() => app.tradingAccountsStore.hasSuccessfullyLoaded, PATIENCE);
  await when(() => app.userProfileStore.userProfile !== undefined, PATIENCE);
});
