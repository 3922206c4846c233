/*
 * Checks what `FollowWatchlistStore` makes of stored records and of the broker's lists as they
 * arrive. The first tests start it on an old or damaged record, with a private request that never
 * succeeds, so that only the loading is at work. The last one runs it on a real `WatchlistStore`
 * with a stubbed connector and goes through seeding, a restart and the mirroring of private lists.
 * Its steps build on each other, as both stores that it starts share one storage.
 */
import { observable, runInAction } from 'mobx';
import { expect, it, onTestFinished } from 'vitest';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { MmkvStorage } from '#/state/MmkvStorage';
import type { FollowWatchlistState } from '../logic/followedWatchlists';
import { FOLLOWED_WATCHLISTS, FollowWatchlistStore } from './FollowWatchlistStore';
import { WatchlistStore } from './WatchlistStore';

/**
 * Keeps the value in a closure, so that a second store given the same object reads what the first
 * one wrote.
 */
const createStorage = <Value>(initial?: Value) => {
  let stored = initial;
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
  // The number 15 must come back as the string '15', and the record must count as seeded although
  // it holds no `isSeeded`.
  const store = new FollowWatchlistStore({
    storage: createStorage(stored as unknown as FollowWatchlistState),
    watchlistStore: { getPrivateWatchlistsRequest: { isSuccess: null } } as WatchlistStore,
  });
  await store.initializer.start();
  onTestFinished(store.initializer.clear);
  expect([store.isSeeded, store.followedWatchlistIds]).toEqual([true, ['15', 'trending']]);
});

it('keeps of a spoiled record the lists that can be read', async () => {
  const instance = openKeyValueStore('spoiled-watchlists');
  // `null` and the entry without an `id` are dropped. The last one stays, but loses the name that
  // is no string and the `null` among its symbols.
  const followedWatchlists = [null, { name: 'ETFs' }, { id: '15', name: {}, symbols: ['A', null] }];
  instance.set('key', JSON.stringify({ followedWatchlists, isSeeded: true }));
  const store = new FollowWatchlistStore({
    storage: new MmkvStorage({ instance, key: 'key', example: FOLLOWED_WATCHLISTS }),
    watchlistStore: { getPrivateWatchlistsRequest: { isSuccess: null } } as WatchlistStore,
  });
  await store.initializer.start();
  onTestFinished(store.initializer.clear);
  expect(store.followedWatchlists).toEqual([{ id: '15', name: undefined, symbols: ['A'] }]);
});

it("follows the broker's lists once the instruments in them are known, and never by itself again", async () => {
  const symbolTreeStore = observable(
    { availableSymbols: new Set<string>(), isCryptoEnabled: false, isEmpty: true },
    {},
    { deep: false },
  );
  const shares = { id: 6, name: 'Shares', description: '', common: true, favorite: false, symbols: ['A'] };
  let own = [{ ...shares, id: 41, common: false }];
  const connectorHttpClient = {
    getPublicWatchlists: async () => ({ list: [shares] }),
    getWatchlists: async () => ({ list: own }),
  };
  // Both ranked lists fail, which must not hold up the seeding.
  const fail = () => Promise.reject(new Error('No instruments'));
  const stores = {
    isRetired: false,
    activeTradingAccountStore: { requestAccountId: '1', activeAccount: {}, isSpreadBetAccount: false },
    networkStore: { connectorHttpClient },
    symbolTreeStore,
    aiWatchlistStore: { fetchForYouWatchlist: fail, fetchTrendingWatchlist: fail },
  } as unknown as ConstructorParameters<typeof WatchlistStore>[0];
  const watchlistStore = new WatchlistStore(stores, { orderStorage: createStorage() });
  const storage = createStorage<FollowWatchlistState>();
  const start = async () => {
    const store = new FollowWatchlistStore({ storage, watchlistStore });
    await store.initializer.start();
    onTestFinished(store.initializer.clear);
    return store;
  };
  const store = await start();

  const { getForYouWatchlistRequest, getPublicWatchlistsRequest, getTrendingWatchlistRequest } =
    watchlistStore;
  await getPublicWatchlistsRequest.fetch();
  await Promise.allSettled([getForYouWatchlistRequest.fetch(), getTrendingWatchlistRequest.fetch()]);
  // The three requests have settled, but no instrument is known yet, so seeding now would miss the
  // public list.
  expect(store.isSeeded).toBe(false);

  // The waiting `when` fires within this call, so the next check needs no `await`.
  runInAction(() => Object.assign(symbolTreeStore, { availableSymbols: new Set(['A']), isEmpty: false }));
  expect(store.followedWatchlistIds).toEqual(['6', 'foryou', 'trending']);

  await store.unfollowWatchlist('6');
  // This start finds a seeded record, so the unfollowed '6' must not come back.
  const next = await start();
  await watchlistStore.getPrivateWatchlistsRequest.fetch();
  expect(next.followedWatchlistIds).toEqual(['41', 'foryou', 'trending']);
  // With 41 replaced by 42, the mirrored entry must be replaced too, not joined by a second one.
  own = [{ ...shares, id: 42, common: false }];
  await watchlistStore.getPrivateWatchlistsRequest.fetch();
  expect(next.followedWatchlistIds).toEqual(['42', 'foryou', 'trending']);
});
