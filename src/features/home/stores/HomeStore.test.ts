import { expect, it, vi } from 'vitest';
import { RequestStore } from '#/state/RequestStore';
import { HomeStore } from './HomeStore';

/**
 * Trending is given no stored lists and is not started here, which is why its service must stay
 * untouched.
 */
const createStores = () => {
  const createSource = () => {
    const fetch = vi.fn(async () => {});
    return { fetch, request: new RequestStore(fetch) };
  };
  return {
    cacheNewsStore: { ...createSource(), items: [] },
    chartsPreviewStore: { onNewSymbolsRequest: async () => {} },
    symbolListStore: createSource(),
    symbolTreeStore: createSource(),
    trendingPersistStore: { value: {} },
    trendingService: { fetchTrending: vi.fn() },
    tradingAccountsStore: { hasTradingAccounts: true, refresh: vi.fn(async () => {}) },
    userProfileStore: { hasScaUser: true, refresh: vi.fn(async () => {}) },
  };
};

it('reads everything again that is shown, once at a time, whatever fails', async () => {
  const stores = createStores();
  stores.symbolListStore.fetch.mockRejectedValue(new Error('down'));
  const store = new HomeStore(stores as never);
  const refreshing = store.onRefresh();
  // The first refresh is still running, so this call returns without reading. Without that guard
  // the counts below would be 2.
  await store.onRefresh();
  await refreshing;
  const fetches = [stores.cacheNewsStore, stores.symbolListStore, stores.symbolTreeStore].map(
    ({ fetch }) => fetch.mock.calls.length,
  );
  expect(fetches).toEqual([1, 1, 1]);
  expect(stores.tradingAccountsStore.refresh).toHaveBeenCalledOnce();
  expect(stores.userProfileStore.refresh).toHaveBeenCalledOnce();
  expect(stores.trendingService.fetchTrending).not.toHaveBeenCalled();
  // The sources are settled together, so the one rejection does not make the whole request fail.
  expect(store.request).toMatchObject({ isRefreshing: false, isSuccess: true });
});
