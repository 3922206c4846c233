import { observable, runInAction } from 'mobx';
import { expect, it } from 'vitest';
import { settleTradeCalls, type TradeCallDependencies } from './settleTradeCalls';

it.each([
  ['waits on while snapshots from before the call come first', 3, 3],
  ['ends although the lists never show a call that was rejected', Number.POSITIVE_INFINITY, 5],
  ['looks no second time at lists that show the call', 1, 1],
])('%s', async (_, shownWith, expected) => {
  const lists = observable({ looks: 0 });
  const refresh = async () =>
    runInAction(() => {
      lists.looks += 1;
    });
  const stores = {
    isRetired: false,
    activeTradingAccountStore: { activeAccount: undefined, requestAccountId: '1' },
    portfolioStore: { isStale: false, refresh },
    toastStore: { hide: () => {} },
  } as unknown as TradeCallDependencies;
  const call = { send: async () => {}, isOutstanding: () => lists.looks < shownWith };
  expect(await settleTradeCalls(stores, [call], { failure: { title: 'Failed' } })).toBe('accepted');
  expect(lists.looks).toBe(expected);
});
