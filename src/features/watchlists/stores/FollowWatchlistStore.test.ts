import { observable, runInAction } from 'mobx';
import { expect, it, onTestFinished } from 'vitest';
import type { FollowWatchlistState } from '../logic/followedWatchlists';
import { FollowWatchlistStore } from './FollowWatchlistStore';
import { WatchlistStore } from './WatchlistStore';

const createStorage = <Value>(stored?: Value) => {
  return {
    tag: '',
    getSync: () => stored,
    setSync: (value: Value | undefined) => {
      stored = value;
    },
  };
};

it.each([
  ['ids', { followedWatchlistIds: [15, 'trending'] }],
  ['names', { followedWatchlists: [{ id: 15, name: 'ETFs' }, { id: 'trending' }] }],
])('keeps the choice of which an earlier version has stored the %s', async (_, stored) => {
  const store = new FollowWatchlistStore({
    storage: createStorage(stored as unknown as FollowWatchlistState),
    watchlistStore: { getPrivateWatchlistsRequest: { isSuccess: null } } as WatchlistStore,
  });
  await store.initializer.start();
  onTestFinished(store.initializer.clear);
  expect([store.isSeeded, store.followedWatchlistIds]).toEqual([true, ['15', 'trending']]);
});

it("follows the broker's lists only once the instruments in them are known", async () => {
  const symbolTreeStore = observable(
    { availableSymbols: new Set<string>(), isCryptoEnabled: false, isEmpty: true },
    {},
    { deep: false },
  );
  const shares = { id: 6, name: 'Shares', description: '', common: true, favorite: false, symbols: ['A'] };
  const fail = () => Promise.reject(new Error('No instruments'));
  const stores = {
    isRetired: false,
    activeTradingAccountStore: { requestAccountId: '1', activeAccount: {}, isSpreadBetAccount: false },
    networkStore: { connectorHttpClient: { getPublicWatchlists: async () => ({ list: [shares] }) } },
    symbolTreeStore,
    aiWatchlistStore: { fetchForYouWatchlist: fail, fetchTrendingWatchlist: fail },
  } as unknown as ConstructorParameters<typeof WatchlistStore>[0];
  const watchlistStore = new WatchlistStore(stores, { orderStorage: createStorage() });
  const store = new FollowWatchlistStore({ storage: createStorage<FollowWatchlistState>(), watchlistStore });
  await store.initializer.start();
  onTestFinished(store.initializer.clear);

  const { getForYouWatchlistRequest, getPublicWatchlistsRequest, getTrendingWatchlistRequest } =
    watchlistStore;
  await getPublicWatchlistsRequest.fetch();
  await Promise.allSettled([getForYouWatchlistRequest.fetch(), getTrendingWatchlistRequest.fetch()]);
  expect(store.isSeeded).toBe(false);

  runInAction(() => Object.assign(symbolTreeStore, { availableSymbols: new Set(['A']), isEmpty: false }));
  expect(store.followedWatchlistIds).toEqual(['6', 'foryou', 'trending']);
});
