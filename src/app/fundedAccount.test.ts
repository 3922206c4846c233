import { runInAction, when } from 'mobx';
import { expect, it } from 'vitest';
import type { RootStore } from '#/app/RootStore';
import { desk, signIn, startStores, withSandbox } from '../../test/startStores';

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

it('the first real money makes its account the active one, on Home and after a restart too', async () => {
  const { accountId, login } = await start();
  const app = await startStores();
  expect(app.activeAccount?.isDemo).toBe(true);
  open(app, 'OrderEntry');
  await desk.setBook({ balance: 250 }, login);
  await app.tradingAccountsStore.onRefresh();
  expect(app.activeAccount?.isDemo).toBe(true);
  open(app, 'HomeScreen');
  await when(() => app.activeAccount?.accountId === accountId, { timeout: 3000 });

  // Whoever goes back to the demo account has chosen it.
  app.switchTradingAccountInteractor.ensureActiveAccount('default:5091');
  await app.tradingAccountsStore.onRefresh();
  open(app, 'ProfileMenuScreen');
  open(app, 'HomeScreen');
  await app.tradingAccountsStore.onRefresh();
  expect(app.activeAccount?.isDemo).toBe(true);
});
