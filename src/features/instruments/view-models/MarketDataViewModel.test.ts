/*
 * Checks how categories are cut to size, which one is selected as the tree changes, and how a
 * refresh of the markets ends. The stores are plain stubs around an observable tree, so a test can
 * remove or add a category and read the model again straight away.
 */
import { observable, runInAction } from 'mobx';
import { expect, it, vi } from 'vitest';
import type { MobileSymbolCategory } from '../logic/MobileSymbolCategory';
import { MarketsStore } from '../stores/MarketsStore';
import { MarketDataViewModel } from './MarketDataViewModel';

const category = (type: MobileSymbolCategory, length: number) => ({
  type,
  name: type,
  symbols: Array.from({ length }, (_, index) => `${type}${index}`),
});

const createStores = (tree = [category('For you', 12), category('Forex', 5), category('Shares', 6)]) => ({
  mobileSymbolTreeStore: observable({
    mobileSymbolTree: tree,
    allSortedSymbols: tree.slice(1).flatMap(({ symbols }) => symbols),
    getCategoryDisplayName: (type: string) => type,
  }),
  symbolTreeStore: { categories: tree, isLoading: true, request: { fetch: vi.fn() } },
  symbolListStore: { request: { fetch: vi.fn() } },
  marketDataGateViewModel: { error: undefined },
  networkStore: {
    connectorWebSocketClient: { state: 'connected' },
    rateLimitInterceptor: { lockExpiresAt: undefined },
  },
  analyticsStore: { track: vi.fn() },
  appNavigationStore: { navigateToCategorySymbolsListScreen: vi.fn() },
});

const enrichAnalyticsData = () => ({});

// All ignores the limit and For you has its own limit of ten. Forex has exactly five, so nothing
// more is offered, while the sixth of Shares is cut off. The stub says that it is loading, but the
// categories already there outweigh that.
it.each([
  ['All', 11, false],
  ['For you', 10, false],
  ['Forex', 5, false],
  ['Shares', 5, true],
] as const)('with room for five, %s shows %i instruments; there are more: %s', (type, length, showMore) => {
  const model = new MarketDataViewModel(createStores(), { symbolsCount: 5, enrichAnalyticsData });
  model.onPressCategory(type);
  expect(model.selectedCategory).toMatchObject({ type, showMore });
  expect(model.selectedCategory?.symbols).toHaveLength(length);
  expect(model.isLoadingCategories).toBe(false);
});

it('shows the first category while the chosen one is gone', () => {
  const stores = createStores();
  const model = new MarketDataViewModel(stores, {
    categoriesToOmit: ['All', 'For you'],
    enrichAnalyticsData,
  });
  // Read back from the store, because MobX observes its own copy of a plain array and wouldn't
  // notice changes to the original.
  const tree = stores.mobileSymbolTreeStore.mobileSymbolTree;
  model.onPressCategory('Shares');
  runInAction(() => tree.pop());
  expect([model.selectedCategory?.type, model.selectedCategoryIndex]).toEqual(['Forex', 0]);
  // Nothing is pressed again: the earlier choice takes effect by itself.
  runInAction(() => tree.push(category('Shares', 1)));
  expect([model.selectedCategory?.type, model.selectedCategoryIndex]).toEqual(['Shares', 1]);
});

// All is built by the model and exists without a tree. With All omitted nothing is left to select,
// so the index is -1.
it('offers an empty All, or nothing, before the tree is there', () => {
  const withAll = new MarketDataViewModel(createStores([]), { enrichAnalyticsData });
  expect(withAll).toMatchObject({ categories: [{ type: 'All', symbols: [] }], isLoadingCategories: true });
  const withoutAll = new MarketsStore(createStores([])).marketMarketDataViewModel;
  expect([withoutAll.selectedCategory, withoutAll.selectedCategoryIndex]).toEqual([undefined, -1]);
});

it("a refresh of the markets waits for tree and list, and fails with the tree's error", async () => {
  const stores = createStores();
  // The tree rejects a timer later than the list, so the expected error can't just be the first to
  // arrive.
  stores.symbolTreeStore.request.fetch.mockReturnValue(
    new Promise((_, reject) => setTimeout(reject, 0, 'tree')),
  );
  stores.symbolListStore.request.fetch.mockRejectedValue('list');
  const store = new MarketsStore(stores);
  store.onRefresh();
  // The list is asked for at once, without waiting for the tree to settle.
  expect(stores.symbolListStore.request.fetch).toHaveBeenCalled();
  expect(store.request.isRefreshing).toBe(true);
  await vi.waitFor(() => expect(store.request.error).toBe('tree'));
});
