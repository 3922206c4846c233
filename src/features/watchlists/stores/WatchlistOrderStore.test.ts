/*
 * Checks on a real key-value store that the order of the lists and the order of symbols in each
 * list survive each other's changes and a restart.
 */
import { expect, it } from 'vitest';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { MmkvStorage } from '#/state/MmkvStorage';
import { WatchlistOrderStore } from './WatchlistOrderStore';

it('keeps each order through changes of the others, also one that comes before the start', async () => {
  const storage = new MmkvStorage<object>({ instance: openKeyValueStore('device'), key: 'watchlist-order' });
  const store = new WatchlistOrderStore({ storage });
  await store.initializer.start();
  await store.setFollowedWatchlistsOrder(['8', '7']);
  await store.setSymbolsOrder('7', ['B', 'A'], ['A', 'B']);
  await store.setSymbolsOrder('8', ['D', 'C'], ['C', 'D']);
  expect(store.followedWatchlistsOrder).toEqual(['8', '7']);

  const next = new WatchlistOrderStore({ storage });
  await next.setFollowedWatchlistsOrder(['7']);
  await next.initializer.start();
  // '7' was set before the stored order had been read, so it comes first, and '8' follows from the
  // stored `['8', '7']`.
  expect(next.followedWatchlistsOrder).toEqual(['7', '8']);
  expect(['7', '8'].map(next.symbolsOrder)).toEqual([
    ['B', 'A'],
    ['D', 'C'],
  ]);
});
