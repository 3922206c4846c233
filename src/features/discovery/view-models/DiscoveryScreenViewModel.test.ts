/*
 * Checks what the screen's view model reports while data is absent, and what it hands to
 * navigation. The view model is real and its stores are stubs with little more than a test needs,
 * but real request stores stand where the timing of a failure matters. State is read before,
 * during and after a request that fails on purpose. The last test follows each source from the
 * press to the title of its list.
 */
import { expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { RequestStore } from '#/state/RequestStore';
import { getCategoryInfo, getCategoryTitle } from '../logic/categoryTexts';
import { DiscoveryScreenViewModel } from './DiscoveryScreenViewModel';

it('whoever asks for missing instruments again sees that they are on their way', async () => {
  const request = new RequestStore(() => Promise.reject(new Error('down')));
  // The request for the lists has never run here (isSuccess is null), so onRefresh leaves it
  // alone. The stub needs no fetch for that reason.
  const vm = new DiscoveryScreenViewModel(
    {
      featureFlagsStore: { get: () => ({ payload: true }) },
      marketDataGateViewModel: { error: 'error-loading-categories' },
      marketsStore: { request, onRefresh: () => request.fetch(undefined, { isRefresh: true }) },
      watchlistStore: { getPublicWatchlistsRequest: { isSuccess: null } },
    } as never,
    { discoveryViewModel: { onRefresh: () => {} } as never },
  );
  expect(vm.isError).toBe(true);
  vm.onRefresh();
  // The gate still holds its error. Only the running refresh hides it, and it does so at once,
  // before the request has an outcome.
  expect(vm.isError).toBe(false);
  await vi.waitFor(() => expect(vm.isError).toBe(true));
});

it("the button for the broker's lists stays while they are tried again, until it is pressed", async () => {
  const getPublicWatchlistsRequest = new RequestStore(() => Promise.reject(new Error('down')));
  const vm = new DiscoveryScreenViewModel(
    {
      featureFlagsStore: { get: () => ({ payload: true }) },
      watchlistStore: { arePublicWatchlistsKnown: false, getPublicWatchlistsRequest },
    } as never,
    { discoveryViewModel: {} as never },
  );
  const readState = () => [vm.isMoreCategoriesLoading, vm.isMoreCategoriesError];
  expect(readState()).toEqual([true, false]);
  await getPublicWatchlistsRequest.fetch().catch(() => {});
  // This try is not marked as a refresh, so the failure before it still counts and the button does
  // not flicker away.
  getPublicWatchlistsRequest.fetch();
  expect(readState()).toEqual([false, true]);
  vm.onFetchPublicWatchlists();
  expect(readState()).toEqual([true, false]);
});

it('opens each list with what can be kept with the screen, and the list finds its title in that', () => {
  const navigateToCategorySymbolsListScreen = vi.fn();
  const localeStore = new LocaleStore();
  const core = { selectedWhatsMovingFilter: 'movers' };
  // Trending and popular sources carry no filter of their own. Their titles come from these
  // stores: 'traders' gives Trades, 'Equity' gives Shares.
  const sections = {
    trendingViewModel: { trendingFiltersStore: { trending: 'traders' } },
    popularCategoriesViewModel: { trendingFiltersStore: { markets: ['Equity'] } },
  };
  const vm = new DiscoveryScreenViewModel(
    {
      analyticsStore: { track: () => {} },
      appNavigationStore: { navigateToCategorySymbolsListScreen },
      featureFlagsStore: { get: () => ({ payload: true }) },
      localeStore,
    } as never,
    { discoveryViewModel: core as never },
  );
  vm.onPressForYouTitle();
  vm.onPressTrendingTitle();
  vm.onPressPopularTitle();
  vm.onPressVolumeSpikeTitle();
  vm.onPressWhatsMovingTitle();
  vm.onPressMoreCategory({ id: '3', name: 'Tech' });
  // The round trip through JSON keeps plain data only. A source that leaned on a function or a
  // class instance would lose its title below.
  const kept = navigateToCategorySymbolsListScreen.mock.calls.map(([params]) =>
    JSON.parse(JSON.stringify(params)),
  );
  expect(kept.map(({ source }) => getCategoryTitle(localeStore, source, sections as never))).toEqual([
    'For you',
    'Most traded: Trades',
    'Popular in category: Shares',
    'Volume spike',
    'Movers',
    'Tech',
  ]);
  // What needs an explanation has it too.
  const infos = kept.flatMap(({ source }) => getCategoryInfo(localeStore, source) ?? []);
  expect(infos.map(({ title }) => title)).toEqual(['Volume spike', 'Movers']);
});
