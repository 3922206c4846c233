/*
 * Runs a table of presses through the sheet's model over a real TrendingFiltersStore, and checks
 * that the store keeps its old markets until the save. A row gives the markets at the start, the
 * presses in order, the markets after the save and, if need be, that crypto is enabled.
 */
import { expect, it, vi } from 'vitest';
import { TrendingFiltersStore, type TrendingMarket } from '#/features/watchlists/stores/TrendingFiltersStore';
import { MarketTypeViewModel } from './MarketTypeViewModel';

type Market = TrendingMarket;

it.each<[Market[], Market[], Market[], { hasCrypto?: boolean }?]>([
  [['All'], ['FX'], ['FX']],
  [['FX'], ['FX'], ['All']],
  [['FX', 'Equity'], ['All'], ['All']],
  [['FX', 'Equity'], ['Commodity', 'EquityIndex'], ['All']],
  [
    ['FX', 'Equity'],
    ['Commodity', 'EquityIndex'],
    ['FX', 'Equity', 'Commodity', 'EquityIndex'],
    { hasCrypto: true },
  ],
  // The order names the list in the cache.
  [['Equity'], ['FX'], ['Equity', 'FX']],
  [
    ['Equity', 'FX'],
    ['Equity', 'Equity'],
    ['Equity', 'FX'],
  ],
  // No longer offered, so it cannot be taken away either.
  [['CryptoCurrency', 'FX'], ['Equity'], ['CryptoCurrency', 'FX', 'Equity']],
])('from %j the presses %j lead to %j', (markets, presses, expected, { hasCrypto = false } = {}) => {
  const store = new TrendingFiltersStore({ initialFilters: { markets } });
  const track = vi.fn();
  const stores = {
    analyticsStore: { track },
    authStore: { isAuthorized: true },
    symbolTreeStore: { isCryptoEnabled: hasCrypto },
  };
  const model = new MarketTypeViewModel(stores, { store });
  expect(model.isSaveEnabled).toBe(false);
  for (const market of presses) model.onPressFilter(market);
  expect(store.markets).toEqual(markets);
  // Joined into strings, the lists are compared with their order. Equity, FX with two presses on
  // Equity ends as it began, so there the save has to stay disabled.
  expect(model.isSaveEnabled).toBe(String(expected) !== String(markets));
  model.onPressSave();
  expect(store.markets).toEqual(expected);
  // The tracked value has to be the list as it was saved, so a fold into 'All' is reported as
  // 'All'.
  expect(track).toHaveBeenCalledWith(
    'Trending Filter Applied',
    expect.objectContaining({ filter_value: expected, location: 'Home - Trending' }),
  );
});
