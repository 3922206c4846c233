import { setTimeout as wait } from 'node:timers/promises';
import { runInAction } from 'mobx';
import { expect, it } from 'vitest';
import { openSessionStore } from '#/platform/storage/openSessionStore';
import { desk, signIn, startStores, withSandbox } from '../../test/startStores';

withSandbox();

it('whoever practises on a demo account stays there, whatever money arrives elsewhere', async () => {
  const before = await startStores();
  await signIn(before, 'dora');
  const wish = { platformType: '4', accountType: 'Ambrel', currency: 'USD', leverage: '30' };
  await before.networkStore.scaHttpClient.createLiveTradingAccount(wish);
  await before.tradingAccountsStore.onRefresh();
  const { login } = before.tradingAccountsStore.liveTradingAccounts[0]!;
  // As earlier versions have kept it, which led to the live account then.
  const stored = { accountId: 'default:5091', awaitsMoney: true };
  openSessionStore('user-store').set('user-key', JSON.stringify(stored));

  const app = await startStores();
  runInAction(() => {
    app.navigationStore.currentScreenName = 'HomeScreen';
  });
  await desk.setBook({ balance: 250 }, login);
  await app.tradingAccountsStore.refreshAfterAccountCreation();
  expect(app.tradingAccountsStore.liveTradingAccounts).toMatchObject([{ balance: 250 }]);
  await wait(300);
  expect(app.activeAccount?.accountId).toBe('default:5091');
});
