import { when } from 'mobx';
import { describe, expect, it, vi } from 'vitest';
import type { RootStore } from '#/app/RootStore';
import { LogoutReason } from '#/features/auth/logic/LogoutReason';
import { segmentClient } from '#/features/diagnostics/stores/segmentClient';
import {
  notificationSettingsActions,
  notificationSettingsState,
} from '#/features/notifications/stores/notificationSettingsState';
import { tradingSettingsState } from '#/features/trading/stores/tradingSettingsState';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { openSessionStore } from '#/platform/storage/openSessionStore';
import { secureStore } from '#/platform/storage/secureStore';
import {
  countTokenCalls,
  movePhoneClock,
  readLog,
  setConnected,
  setFaults,
  signIn,
  startStores,
  withSandbox,
} from '../../test/startStores';

const HOUR = 3_600_000;

withSandbox();

describe('a session', () => {
  it('begins with a password and is there again after a restart, with the account that was chosen', async () => {
    const app = await startStores();
    expect([app.authStore.isAuthorized, app.activeAccount]).toEqual([false, undefined]);
    await signIn(app);
    expect(app.userProfileStore.userProfile?.email).toBe('ann@sandbox.test');
    expect(app.activeAccount?.accountId).toBe('default:5001');
    expect(app.switchTradingAccountInteractor.ensureActiveAccount('default:5004')).toBe(true);

    const countCalls = countTokenCalls();
    const next = await startStores();
    expect([next.authStore.isAuthorized, next.activeAccount?.accountId]).toEqual([true, 'default:5004']);
    // Known before anything was asked, but without figures of another day.
    expect(next.activeAccount).toMatchObject({ isDemo: true, currency: 'USD' });
    expect(countCalls()).toBe(0);
  });

  it('asks for a second factor, and a wrong one leaves nobody signed in', async () => {
    const app = await startStores();
    const result = await app.authStore.authenticate('otto@sandbox.test', 'sandbox');
    const mfaToken = result.type === 'mfa-required' ? result.payload.mfa_token : '';
    await expect(app.authStore.loginWithOtp('000000', mfaToken)).rejects.toMatchObject({
      status: 403,
      code: 'invalid_grant',
    });
    expect(app.authStore.isAuthorized).toBe(false);
    await app.authStore.loginWithOtp('123456', mfaToken);
    expect(app.authStore.isAuthorized).toBe(true);
  });

  it('is renewed once, however many requests wait for it', async () => {
    const app = await startStores();
    await signIn(app);
    const { accessToken } = app.authStore.credentials!;
    const { foregroundStore } = app;
    movePhoneClock(2 * HOUR);
    const countCalls = countTokenCalls();
    const tokens = await Promise.all(
      Array.from({ length: 20 }, async () => (await app.authStore.tryToRefreshTokens())?.accessToken),
    );
    expect([new Set(tokens).size, countCalls()]).toEqual([1, 1]);
    expect(tokens).not.toContain(accessToken);
    expect(app.foregroundStore === foregroundStore, "the account's stores stay").toBe(true);
  });

  it('waits for the network when it is gone in the middle of a renewal, and loses nothing', async () => {
    const app = await startStores();
    await signIn(app);
    movePhoneClock(HOUR);
    app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');

    await setFaults({ http502: true });
    const next = await startStores();
    expect([next.authStore.isAuthorized, next.authStore.hasPendingSessionRecovery]).toEqual([false, true]);
    setConnected(false);
    await setFaults({ http502: false });
    setConnected(true);
    await when(() => next.authStore.isAuthorized, { timeout: 3000 });
    expect(next.activeAccount?.accountId).toBe('default:5004');
    expect(next.registrationStatusStore.hasBeenSignedOut).toBe(false);
  });

  it('ends when the identity provider renews it no more, and leaves no trace', async () => {
    const app = await startStores();
    await signIn(app);
    movePhoneClock(HOUR);
    await setFaults({ refuseRenewals: true });
    expect(await app.authStore.tryToRefreshTokens()).toBeUndefined();
    expect(readLog()).toContain('Logging out with reason: no credentials found for logged in user');
    expect(app.authStore.isAuthorized).toBe(false);
    expect([app.activeAccount, app.tradingAccountsStore.allTradingAccounts]).toEqual([undefined, []]);
    const next = await startStores();
    expect([next.authStore.isAuthorized, next.userProfileStore.userProfile]).toEqual([false, undefined]);
    expect(next.authStore.hasLostSession).toBe(true);
    expect((await startStores()).authStore.hasLostSession).toBe(false);
  });

  it('leaves nothing in the vault after a log-out', async () => {
    const app = await startStores();
    await signIn(app);
    expect(await secureStore.read('credentials')).toContain(app.authStore.credentials!.refreshToken);
    await app.authStore.logout({ reason: LogoutReason.USER_INITIATED });
    expect(await secureStore.read('credentials')).toBeUndefined();
    expect((await startStores()).authStore.hasLostSession).toBe(false);
  });

  it('ends for a user what they have agreed to, and a phone knows it again at their next log-in', async () => {
    const logOut = (app: RootStore) => app.authStore.logout({ reason: LogoutReason.USER_INITIATED });
    const readConsent = (app: RootStore) => app.foregroundStore.tradingSettingsStore.isOneClickTradingEnabled;
    const anns = await startStores();
    await signIn(anns);
    await anns.foregroundStore.tradingSettingsStore.setOneClickTradingEnabled(true);
    notificationSettingsActions.setIsTradingEnabled(false);
    await logOut(anns);
    expect(notificationSettingsState.isTradingEnabled).toBe(true);

    const berts = await startStores();
    await signIn(berts, 'bert');
    expect([readConsent(berts), notificationSettingsState.isTradingEnabled]).toEqual([false, true]);
    await logOut(berts);

    const next = await startStores();
    await signIn(next);
    expect([readConsent(next), notificationSettingsState.isTradingEnabled]).toEqual([true, false]);
  });

  it('that the phone has ended in the middle of a log-out leaves no guest under the name of its user', async () => {
    await segmentClient.identify('1');
    await startStores();
    await expect.poll(() => segmentClient.userInfo.get().userId).toBeUndefined();
  });

  it.each([
    ['of whoever is still signed in', true],
    ["nobody's after a log-out", false],
  ])('the settings that a phone once kept for all its users are %s', async (_, isSignedInStill) => {
    const [shared, key] = [openKeyValueStore('trading-settings-store'), 'trading-settings'];
    const app = await startStores();
    await signIn(app, 'eve');
    const own = openSessionStore(`${app.authStore.userId}-user`);
    if (!isSignedInStill) await app.authStore.logout({ reason: LogoutReason.USER_INITIATED });
    own.delete(key);
    shared.set(key, JSON.stringify({ ...tradingSettingsState, isPortfolioMasking: true }));

    const updated = await startStores();
    if (!isSignedInStill) await signIn(updated, 'eve');
    expect(tradingSettingsState.isPortfolioMasking).toBe(isSignedInStill);
    expect(shared.get(key)).toBeUndefined();
  });

  it('goes on with each new refresh token, also after a restart', async () => {
    await setFaults({ refuseUsedTokens: true });
    const renew = ({ authStore }: typeof app) => authStore.tryToRefreshTokens({ forceRefresh: true });
    const app = await startStores();
    await signIn(app);
    expect(await renew(app)).toBeDefined();
    expect(await renew(app)).toBeDefined();
    expect(await renew(await startStores())).toBeDefined();
  });

  it.each([
    ['ann', true],
    ['tess', false],
  ])('shows the token of %s to the connector only with a full account', async (name, isShown) => {
    const app = await startStores();
    await signIn(app, name);
    expect(app.activeAccount?.isTemporary).toBe(!isShown);
    const token = isShown ? app.authStore.credentials!.accessToken : undefined;
    const calls = vi.spyOn(globalThis, 'fetch');
    await app.networkStore.connectorHttpClient.getServerTime({});
    const [, call] = calls.mock.calls.findLast(([address]) => String(address).endsWith('/connector'))!;
    expect(new Headers(call?.headers).get('Authorization')).toBe(token ? `Bearer ${token}` : null);

    const protocols: string[] = [];
    vi.spyOn(WebSocket.prototype, 'send').mockImplementation(function (this: WebSocket) {
      protocols.push(this.protocol);
    });
    app.networkStore.reopenWebsocket();
    await expect
      .poll(() => app.networkStore.connectorWebSocketClient.updateToken(), { timeout: 3000 })
      .toBe(true);
    expect(protocols.at(-1)).toBe(token ?? '');
  });

  it('does not come back when a renewal arrives after the log-out', async () => {
    const app = await startStores();
    await signIn(app);
    const renewal = app.authStore.refreshTokensWithoutLogout({ forceRefresh: true });
    await app.authStore.logout({ reason: LogoutReason.USER_INITIATED });
    await renewal;
    expect((await startStores()).authStore.isAuthorized).toBe(false);
  });

  it('does not come back when the phone is slow to keep its renewal', async () => {
    const app = await startStores();
    await signIn(app);
    const { write } = secureStore;
    const slowWrite = vi.spyOn(secureStore, 'write').mockImplementation(async (key, value) => {
      await new Promise((resolve) => setTimeout(resolve, 50));
      await write(key, value);
    });
    const renewal = app.authStore.refreshTokensWithoutLogout({ forceRefresh: true });
    await vi.waitFor(() => expect(slowWrite).toHaveBeenCalled());
    await Promise.all([renewal, app.authStore.clearSession()]);
    await new Promise((resolve) => setTimeout(resolve, 60));
    expect((await startStores()).authStore.isAuthorized).toBe(false);
  });

  it.each(['the app is installed anew', 'the vault would not forget it'])(
    'does not come back when %s',
    async (what) => {
      const app = await startStores();
      await signIn(app);
      if (what.startsWith('the app')) openSessionStore('credentials-vault').delete('isKept');
      else {
        vi.spyOn(secureStore, 'delete').mockRejectedValue(new Error('locked'));
        await app.authStore.clearSession();
      }
      expect(await secureStore.read('credentials')).toBeDefined();
      expect((await startStores()).authStore.isAuthorized).toBe(false);
    },
  );

  it.each([403, 200])('outlives a page of a firewall with status %i', async (status) => {
    const app = await startStores();
    await signIn(app);
    vi.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('<p>Blocked</p>', { status }));
    await expect(app.authStore.tryToRefreshTokens({ forceRefresh: true })).rejects.toThrow();
    expect(app.authStore.isAuthorized).toBe(true);
  });

  it('is not ended by the refusal of the one before it', async () => {
    const app = await startStores();
    await signIn(app);
    const { refreshToken = '' } = app.authStore.credentials!;
    const { fetch } = globalThis;
    const { write } = secureStore;
    let refuse = () => {};
    const isSaving = new Promise<void>((resolve) => {
      refuse = resolve;
    });
    vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, init) => {
      if (!String(init?.body).includes(refreshToken)) return fetch(address, init);
      await isSaving;
      return Response.json({ error: 'invalid_grant' }, { status: 403 });
    });
    vi.spyOn(secureStore, 'write').mockImplementation(async (key, value) => {
      refuse();
      await new Promise((resolve) => setTimeout(resolve, 20));
      await write(key, value);
    });
    const renewal = app.authStore.tryToRefreshTokens({ forceRefresh: true });
    await app.authStore.authenticate('ann@sandbox.test', 'sandbox');
    expect(await renewal).toBeDefined();
    expect(app.authStore.isAuthorized).toBe(true);
  });
});

describe('another account', () => {
  it('brings stores of its own, and a reply to the old ones arrives nowhere', async () => {
    const app = await startStores();
    await signIn(app);
    const { foregroundStore } = app;
    const reply = foregroundStore.symbolListStore.initializer.start();
    app.switchTradingAccountInteractor.ensureActiveAccount('default:5002');
    expect(app.foregroundStore).not.toBe(foregroundStore);
    await reply;
    expect(foregroundStore.symbolListStore.get('EURUSD')).toBeUndefined();
    expect(app.foregroundStore.symbolListStore.get('EURUSD')).toBeUndefined();
    expect(app.activeTradingAccountStore.isSpreadBetAccount).toBe(true);
  });

  it('of another user is never seen with those of the last one', async () => {
    const app = await startStores();
    await signIn(app);
    app.userLevelMmkv.set('note', 'of Ann');
    await signIn(app, 'eve');
    expect(app.userLevelMmkv.get('note')).toBeUndefined();
    await when(() => app.tradingAccountsStore.tradingAccounts.length === 2, { timeout: 3000 });
    expect(app.tradingAccountsStore.findTradingAccount('default:5001')).toBeUndefined();
    expect(app.userProfileStore.userProfile?.firstName).toBe('Eve');
    expect(app.activeAccount).toBe(app.tradingAccountsStore.tradingAccounts[0]);
  });

  it('of another user is chosen anew when the last session still waits for the network', async () => {
    await signIn(await startStores());
    movePhoneClock(HOUR);
    await setFaults({ http502: true });
    const app = await startStores();
    expect([app.authStore.hasPendingSessionRecovery, app.activeAccount?.accountId]).toEqual([
      true,
      'default:5001',
    ]);
    await setFaults({ http502: false });
    await signIn(app, 'eve');
    expect(app.tradingAccountsStore.findTradingAccount('default:5001')).toBeUndefined();
    expect(app.activeAccount).toBeDefined();
  });

  it.each([
    ['another user signs in', 'eve', 'default:5041'],
    ['the same user signs in', 'ann', 'default:5004'],
    ['the app starts again', undefined, 'default:5004'],
  ])('stays chosen for its user when a start finds the vault silent and %s', async (_, name, accountId) => {
    const app = await startStores();
    await signIn(app);
    app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
    vi.spyOn(secureStore, 'read').mockRejectedValueOnce(new Error('The storage does not answer'));
    const silent = await startStores();
    const { activeTradingAccountStore, authStore } = silent;
    expect([authStore.isAuthorized, activeTradingAccountStore.activeAccountId]).toEqual([false, undefined]);
    const next = name ? silent : await startStores();
    if (name) await signIn(next, name);
    await when(() => next.activeAccount !== undefined, { timeout: 3000 });
    expect(next.activeAccount?.accountId).toBe(accountId);
  });

  it.each([
    [LogoutReason.NO_CREDENTIALS_FOUND_FOR_LOGGED_IN_USER, 'ann', 'default:5004'],
    [LogoutReason.NO_CREDENTIALS_FOUND_FOR_LOGGED_IN_USER, 'eve', 'default:5041'],
    // On a phone.
    [LogoutReason.USER_INITIATED, 'ann', 'default:5004'],
  ])(
    'stays chosen for its user when the session ends for "%s" and %s logs in',
    async (reason, name, accountId) => {
      const app = await startStores();
      await signIn(app);
      app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
      await app.authStore.logout({ reason });
      const next = await startStores();
      await signIn(next, name);
      expect(next.activeAccount?.accountId).toBe(accountId);
    },
  );

  it('is forgotten at a start without a session', async () => {
    await signIn(await startStores());
    await secureStore.delete('credentials');
    expect((await startStores()).tradingAccountsStore.allTradingAccounts).toEqual([]);
  });
});
