import { runInAction, when } from 'mobx';
import { expect, it } from 'vitest';
import type { RootStore } from '#/app/RootStore';
import { desk, setFaults, signIn, startStores, withSandbox } from '../../test/startStores';

withSandbox();

const open = (app: RootStore, screen: string) =>
  runInAction(() => {
    app.navigationStore.currentScreenName = screen;
  });

/** Dora has begun with a demo account, and has a live one by now. */
const start = async () => {
  const app = await startStores();
  await signIn(app, 'dora');
  const wish = { platformType: '4', accountType: 'Ambrel', currency: 'USD', leverage: '30' };
  await app.networkStore.scaHttpClient.createLiveTradingAccount(wish);
  await app.tradingAccountsStore.onRefresh();
  const { login, accountId } = app.tradingAccountsStore.liveTradingAccounts[0]!;
  return { app, login, accountId };
};

it('the first real money makes its account the active one, on Home and also after a restart', async () => {
  const { accountId, app: before, login } = await start();
  open(before, 'OrderEntry');
  await desk.setBook({ balance: 250 }, login);
  await before.tradingAccountsStore.onRefresh();
  expect(before.activeAccount?.isDemo).toBe(true);
  const app = await startStores();
  open(app, 'HomeScreen');
  await when(() => app.activeAccount?.accountId === accountId, { timeout: 3000 });
});

it('whoever goes back to the demo account has chosen it, also after a restart', async () => {
  const { accountId, app, login } = await start();
  open(app, 'HomeScreen');
  await desk.setBook({ balance: 250 }, login);
  await app.tradingAccountsStore.onRefresh();
  await when(() => app.activeAccount?.accountId === accountId, { timeout: 3000 });
  app.switchTradingAccountInteractor.ensureActiveAccount('default:5091');
  const read = async ({ activeTradingAccountStore, tradingAccountsStore }: RootStore) => {
    await tradingAccountsStore.onRefresh();
    return [activeTradingAccountStore.activeAccount?.isDemo, activeTradingAccountStore.fundedAccount];
  };
  expect(await read(app)).toEqual([true, undefined]);
  expect(await read(await startStores())).toEqual([true, undefined]);
});

it('a failed renewal delays the switch only, without another visit to Home', async () => {
  const { app, accountId, login } = await start();
  await setFaults({ services: { 'oauth/token': { status: 502, times: 1 } } });
  await desk.setBook({ balance: 250 }, login);
  open(app, 'HomeScreen');
  await when(() => app.activeAccount?.accountId === accountId, { timeout: 4000 });
});
