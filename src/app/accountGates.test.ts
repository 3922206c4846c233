import { when } from 'mobx';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { GatedAction } from '#/features/accounts/view-models/TradingAccountNavigationViewModel';
import { setLogTarget } from '#/logging/logger';
import { actionSheetHost } from '#/modal-host/stores/actionSheetHost';
import { ProtoOrvoErrorCodes } from '#/protocol/generated/envelope';
import { type RunningSandbox, startSandbox } from '../../sandbox/startSandbox';
import { pointAppAt } from '../../test/pointAppAt';
import { RootStore } from './RootStore';

let sandbox: RunningSandbox;
let app: RootStore;

const startApp = async (name?: string) => {
  app = new RootStore();
  app.initializer.start();
  await when(() => !app.authStore.isLoading && app.networkInfoStore.isNetworkReachable !== undefined);
  if (!name) return;
  await app.authStore.authenticate(`${name}@sandbox.test`, 'sandbox');
  await when(() => !!app.userProfileStore.userProfile && app.tradingAccountsStore.hasSuccessfullyLoaded);
};

/** As on the client area's page. */
const openDemoAccount = async () => {
  const headers = { Authorization: `Bearer ${app.authStore.credentials?.accessToken}` };
  const reply = await fetch(`${sandbox.address}/client-area/api/connection-bridge/app`, {
    method: 'POST',
    headers,
  });
  const { text1 } = (await reply.json()) as { text1: string };
  await fetch(`${sandbox.address}/accounts/demo`, { method: 'POST', body: new URLSearchParams({ text1 }) });
};

const getState = () => app.foregroundStore.accountStatusViewModel.portfolioState;

/** "through", or the sheet that stands in the way. */
const pass = async (action: Partial<GatedAction<string>> = {}) => {
  const { symbolListStore, tradingAccountNavigationViewModel } = app.foregroundStore;
  await symbolListStore.initializer.start();
  const result = await tradingAccountNavigationViewModel.onNavigate({
    symbol: 'EURUSD',
    pendingActionType: 'trade',
    pendingActionCallback: () => 'through',
    ...action,
  });
  const sheets = actionSheetHost.sheets.map(({ id }) => id);
  for (const id of sheets) actionSheetHost.hide(id);
  return [result ?? [], sheets].flat().join();
};

beforeEach(async () => {
  sandbox = await startSandbox();
  pointAppAt(sandbox);
  setLogTarget(() => {});
});

afterEach(async () => {
  await app.authStore.clearSession();
  app.initializer.clear();
  app.foregroundStore.symbolListStore.initializer.clear();
  app.networkStore.connectorWebSocketClient.disconnect();
  await sandbox.close();
});

describe('the way to a trade', () => {
  it("of a guest leads to the log-in, and the way to what needs no account's money goes on", async () => {
    await startApp();
    const askToLogIn = vi.spyOn(app.foregroundStore.appNavigationStore, 'navigateToLogin');
    expect([getState(), await pass()]).toEqual(['unauthorized', '']);
    expect(askToLogIn).toHaveBeenCalledOnce();
    expect(await pass({ pendingActionType: 'createWatchlist', symbol: undefined })).toBe('through');
  });

  it.each([
    ['nora', 'noTradingAccount', 'noTradingAccountModal'],
    ['tess', 'pendingApplication', 'pendingApplicationModal'],
    ['paul', 'pendingApproval', 'pendingApprovalModal'],
    ['ann', undefined, 'through'],
  ])('of %s, whose state is %s: %s', async (name, state, outcome) => {
    await startApp(name);
    expect([getState(), await pass()]).toEqual([state, outcome]);
    expect(await pass({ pendingActionType: 'createWatchlist', symbol: undefined })).toBe(outcome);
  });

  it('ends at an instrument that the account does not have', async () => {
    await startApp('ann');
    expect(await pass({ symbol: 'NOTHING' })).toBe('symbolUnavailable');
  });

  it('opens with a demo account, while the temporary one beside it stays closed', async () => {
    await startApp('paul');
    await openDemoAccount();
    await app.tradingAccountsStore.refresh();
    expect([getState(), await pass()]).toEqual([undefined, 'verificationInProgressModal']);
    const [demo] = app.tradingAccountsStore.demoTradingAccounts;
    app.switchTradingAccountInteractor.ensureActiveAccount(demo!.accountId);
    expect(await pass()).toBe('through');
  });
});

it('an expired account is known as such until its owner switches to another', async () => {
  await startApp('eve');
  expect(app.activeTradingAccountStore.isTradingAccountExpired).toBe(true);
  // With the flag a sheet over the whole app stops her as well.
  const hasSheet = app.featureFlagsStore.get('EXPIRED_ACCOUNT_2025_09').payload;
  expect([getState(), await pass()]).toEqual([
    hasSheet ? undefined : 'unable-to-find-active-account',
    'expiredAccountModal',
  ]);
  app.switchTradingAccountInteractor.ensureActiveAccount('default:5042');
  expect(app.activeTradingAccountStore.isTradingAccountExpired).toBe(false);
  expect([getState(), await pass()]).toEqual([undefined, 'through']);
});

it('the connector tells a balance to the owner of the account alone', async () => {
  const ask = (accountId: string) => app.networkStore.connectorHttpClient.getAccountPortfolio({ accountId });
  const refusal = { errorCode: ProtoOrvoErrorCodes.ERROR_CODES_UNAUTHORIZED };
  await startApp();
  await expect(ask('default:5002')).rejects.toMatchObject(refusal);
  await app.authStore.authenticate('ann@sandbox.test', 'sandbox');
  await when(() => app.activeAccount !== undefined);
  expect((await ask('default:5002')).account?.balance).toBe(3215.8);
  await expect(ask('default:5011')).rejects.toMatchObject(refusal);
});
