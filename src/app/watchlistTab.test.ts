import { expect, it, onTestFinished, vi } from 'vitest';
import { ViewWatchlistViewModel } from '#/features/watchlists/view-models/ViewWatchlistViewModel';
import { WatchlistCategoriesProvider } from '#/features/watchlists/view-models/WatchlistCategoriesProvider';
import { ProtoOrvoErrorCodes } from '#/protocol/generated/envelope';
import { ToastControllerStore } from '#/toasts/stores/ToastControllerStore';
import { createDeferred } from '../../test/doubles/createDeferred';
import { until, watch } from '../../test/startPortfolio';
import { clearFaults, desk, signIn, startStores, withSandbox } from '../../test/startStores';

withSandbox();

const FAILING = { error: ProtoOrvoErrorCodes.ERROR_CODES_INTERNAL, times: 100 };

const openTab = async (user?: string) => {
  const app = await startStores();
  if (user) await signIn(app, user);
  const stores = app.foregroundStore;
  await stores.initializer.start();
  const toastHost = new ToastControllerStore();
  onTestFinished(app.toastStore.onMounted(toastHost));
  const watchlistCategoriesProvider = new WatchlistCategoriesProvider(stores);
  const model = new ViewWatchlistViewModel(stores, { watchlistCategoriesProvider });
  const show = () => watch(() => [model.content, model.symbolsBySelectedCategory]);
  const select = (name: string) =>
    model.onSelectCategory(model.allWatchlists.find((watchlist) => watchlist.name === name)!);
  return { stores, model, show, select, countToasts: () => toastHost.toasts.length };
};

it('a list that was asked for is selected once it is there, unless the user has chosen meanwhile', async () => {
  const { model, show, select } = await openTab('ann');
  model.preselectCategory('42');
  show();
  expect(model.content).toBe('loading');
  // The broker's lists may be there before the own ones.
  await until(() => model.selectedCategory?.id === '42');
  expect(model.symbolsBySelectedCategory?.symbols).toEqual(['XAUUSD', 'XAGUSD', 'EURUSD']);

  model.preselectCategory('43000');
  select('Ideas');
  expect(model.content).toBe('emptyOwn');
  model.preselectCategory('1');
  expect(model.selectedCategory?.name).toBe('Popular Markets');
});

it('a failure hides nothing that is known, and is an error only where nothing is', async () => {
  await desk.disturbCalls({ WATCHLIST: FAILING });
  const { stores, model, show, select, countToasts } = await openTab('ann');
  vi.spyOn(stores.aiWatchlistStore, 'fetchTrendingWatchlist').mockRejectedValue(new Error('down'));
  vi.spyOn(stores.aiWatchlistStore, 'fetchForYouWatchlist').mockRejectedValue(new Error('down'));
  show();
  await until(() => model.content === 'error');

  await clearFaults();
  await model.onRefresh();
  select('Every Morning');
  const before = model.allWatchlists;
  expect(before.length).toBeGreaterThan(10);
  expect(countToasts()).toBe(0);

  await desk.disturbCalls({ WATCHLIST: FAILING });
  const refreshed = model.onRefresh();
  expect([model.isRefreshing, model.content]).toEqual([true, 'symbols']);
  await refreshed;
  expect([model.isRefreshing, model.content]).toEqual([false, 'symbols']);
  expect(model.allWatchlists).toEqual(before);
  expect(countToasts()).toBe(1);
});

it('of two filters the later one wins, and instruments never stand under filters that are not theirs', async () => {
  const { stores, model, show, select, countToasts } = await openTab();
  show();
  await until(() => model.allWatchlists.some(({ id, symbols }) => id === 'trending' && symbols.length > 0));
  select('Trending');
  const { trendingFilters } = model;
  const readRows = () => model.symbolsBySelectedCategory?.symbols;
  const readChosen = () => trendingFilters.aiFilters.map(({ selectedSubFilter }) => selectedSubFilter);
  const first = readRows();

  const answers = [createDeferred<never>(), createDeferred<never>(), createDeferred<never>()];
  const fetching = vi.spyOn(stores.aiWatchlistStore, 'fetchTrendingWatchlist');
  for (const { promise } of answers) fetching.mockReturnValueOnce(promise);
  const reply = (symbol: string) => ({ symbols: [symbol], mlInstanceId: { uuids: [] } }) as never;

  trendingFilters.onSelectTrendingFilter('markets', 'FX');
  trendingFilters.onSelectTrendingFilter('trending', 'deals');
  expect([readRows(), trendingFilters.isChanging]).toEqual([first, true]);
  expect(readChosen()).toEqual(['FX', 'deals', '24_hours']);
  answers[1]!.resolve(reply('EURUSD'));
  answers[0]!.resolve(reply('XAUUSD'));
  await until(() => !trendingFilters.isChanging);
  expect(readRows()).toEqual(['EURUSD']);

  trendingFilters.onSelectTrendingFilter('trending', 'volume_change');
  expect(readChosen()).toEqual(['FX', 'volume_change']);
  answers[2]!.reject(new Error('down'));
  await until(() => !trendingFilters.isChanging);
  expect([readRows(), readChosen()]).toEqual([['EURUSD'], ['FX', 'deals', '24_hours']]);
  await vi.waitFor(() => expect(countToasts()).toBe(1));
});

it('a guest is led to the log-in', async () => {
  const guest = await openTab();
  const logIn = vi.spyOn(guest.stores.appNavigationStore, 'navigateToLogin');
  guest.model.navigateToManageWatchlist();
  expect(logIn).toHaveBeenCalledWith({ title: 'Log in or join now to create a watchlist' });
});
