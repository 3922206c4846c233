import { runInAction } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import { DiscoveryScreenViewModel } from '#/features/discovery/view-models/DiscoveryScreenViewModel';
import { DiscoveryViewModel } from '#/features/discovery/view-models/DiscoveryViewModel';
import { MobileSymbolCategory } from '#/features/instruments/logic/MobileSymbolCategory';
import { wsState } from '#/network/connector/wsState';
import { createDeferred } from '../../test/doubles/createDeferred';
import { until, watch } from '../../test/startPortfolio';
import {
  movePhoneClock,
  setFaults,
  setFlags,
  signIn,
  startStores,
  withSandbox,
} from '../../test/startStores';

withSandbox();

/** Names what is asked of the service that ranks instruments, and by what. */
const noteRankings = () => {
  const calls = vi.spyOn(globalThis, 'fetch');
  return () =>
    calls.mock.calls.flatMap(([address]) => {
      const { pathname, searchParams } = new URL(String(address));
      const ranking = /(trending|watchlist\/\w+)$/.exec(pathname)?.[1];
      return ranking
        ? [ranking, searchParams.get('rank_by'), searchParams.get('symbol_types')].join(' ')
        : [];
    });
};

const openDiscover = async (user?: string) => {
  const app = await startStores();
  if (user) await signIn(app, user);
  const stores = app.foregroundStore;
  await stores.initializer.start();
  const { discoveryStore, marketDataStore } = stores;
  // Nothing here shows a price, and what is not urgent would wait for one.
  runInAction(() => Object.assign(marketDataStore, { hasPrices: true }));
  const readStates = () =>
    discoveryStore.sections.map(({ chartsPreviewViewModel }) => chartsPreviewViewModel.getRequestState);
  const show = (bag: ConstructorParameters<typeof DiscoveryViewModel>[0] = stores) => {
    const model = new DiscoveryViewModel(bag);
    watch(readStates);
    model.initializer.start();
    model.load();
    onTestFinished(model.initializer.clear);
    return model;
  };
  return { stores, discoveryStore, show, readStates };
};

it.each([
  { flags: {}, moving: 'watchlist/top_gainers  ' },
  { flags: { DISCOVER_SCREEN_MARKET_PULSE_2026_08: false }, moving: 'trending volume_change All' },
  { flags: { DISCOVER_SCREEN_TOP_RISERS_FALLERS_2026_08: false }, moving: 'trending volume_change All' },
])('lists are asked for once, as soon as they are shown: $flags', async ({ flags, moving }) => {
  await setFlags(flags);
  const readRankings = noteRankings();
  const { show, readStates } = await openDiscover('ann');
  expect(readRankings()).toEqual([]);
  show();
  const expected = ['trending volume All', 'trending volume FX', moving];
  await vi.waitFor(() => expect(readRankings().toSorted()).toEqual(expected));
  await until(() => readStates().every((state) => state === 'success'));
  expect(readRankings()).toHaveLength(3);
});

it('a refresh reads all sections, and a dead one takes only itself', async () => {
  const { stores, show, readStates } = await openDiscover('bert');
  const fetchMovers = vi
    .spyOn(stores.aiWatchlistService, 'fetchByFilter')
    .mockRejectedValue(new Error('down'));
  const model = show();
  await until(() => !readStates().includes('loading'));
  expect(readStates()).toEqual(['success', 'success', 'success', 'success', 'error']);

  const answer = createDeferred<string[]>();
  fetchMovers.mockReturnValue(answer.promise);
  const fetchTrending = vi
    .spyOn(stores.trendingService, 'fetchTrending')
    .mockRejectedValue(new Error('down'));
  const pulls = [model.onRefresh(), model.onRefresh()];
  expect(model.isRefreshing).toBe(true);
  answer.resolve(['EURUSD']);
  await Promise.all(pulls);
  expect(model.isRefreshing).toBe(false);
  expect(fetchTrending).toHaveBeenCalledTimes(2);
  expect(readStates()).toEqual(['success', 'success', 'success', 'success', 'success']);
});

it('without any ranking there are still the markets, the search and the rest of the feed', async () => {
  const down = { status: 500 };
  await setFaults({ services: { trending: down, relevant_symbols: down, 'watchlist/top_gainers': down } });
  const { stores, show, readStates } = await openDiscover('eve');
  const screen = new DiscoveryScreenViewModel(stores, { discoveryViewModel: show() });
  await until(() => readStates().filter((state) => state === 'error').length === 4);
  expect(screen.isError).toBe(false);
});

it('what has been read shows at once after the next start', async () => {
  const first = await openDiscover();
  first.show();
  const { trendingViewModel } = first.discoveryStore;
  await until(() => trendingViewModel.chartsPreviewViewModel.visibleSymbols.length > 0);

  const { stores, discoveryStore, show } = await openDiscover();
  vi.spyOn(stores.trendingService, 'fetchTrending').mockReturnValue(new Promise(() => {}));
  show();
  expect(discoveryStore.trendingViewModel.chartsPreviewViewModel.visibleSymbols).toEqual(
    trendingViewModel.chartsPreviewViewModel.visibleSymbols,
  );
});

it('an account without the chosen market gets one that it has', async () => {
  const { stores, show } = await openDiscover();
  const { activeTradingAccountStore, discoveryStore, symbolTreeStore } = stores;
  const shares = { type: MobileSymbolCategory.Shares, name: '', symbols: ['AAPL'] };
  const model = show({
    activeTradingAccountStore,
    discoveryStore,
    symbolTreeStore,
    mobileSymbolTreeStore: { appTree: new Map([[shares.type, shares]]) },
  });
  expect(model.categoryFilterTabs).toEqual(['Equity']);
  await vi.waitFor(() => expect(model.selectedPopularRankFilter).toBe('Equity'));
});

it('a surge of volume shows among what moves with the list of its own section', async () => {
  const { discoveryStore, show, readStates } = await openDiscover();
  const { onPressSelectedWhatsMovingFilter, volumeSpikeViewModel, whatsMovingViewModel } = show();
  onPressSelectedWhatsMovingFilter('volumeSurge');
  expect(discoveryStore.movingSection.chartsPreviewViewModel).toBe(
    volumeSpikeViewModel.chartsPreviewViewModel,
  );
  await until(() => readStates().at(-1) === 'success');
  onPressSelectedWhatsMovingFilter('topFaller');
  await until(() => whatsMovingViewModel.getSymbolsForFilter('topFaller').length > 0);
});

it('whoever comes back after a long break sees what moves by then', async () => {
  const { stores, show, readStates } = await openDiscover();
  const readRankings = noteRankings();
  const screen = new DiscoveryScreenViewModel(stores, { discoveryViewModel: show() });
  onTestFinished(screen.onFocus());
  const readTrending = () => readStates()[0];
  await vi.waitFor(() => expect([readTrending(), readRankings().length]).toEqual(['success', 3]));
  const flicker = () => {
    for (const isConnected of [false, true, false, true])
      runInAction(() => Object.assign(wsState, { isConnected }));
  };
  flicker();
  screen.onView();
  expect([readTrending(), readRankings().length]).toEqual(['success', 3]);

  movePhoneClock(1_900_000);
  flicker();
  // What moved half an hour ago is not shown for what moves now.
  expect(readTrending()).toBe('loading');
  await vi.waitFor(() => expect([readTrending(), readRankings().length]).toEqual(['success', 6]));
});
