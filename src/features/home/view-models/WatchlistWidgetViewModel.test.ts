/*
 * Runs the widget's model on stores that the test helpers start, and reads its state as a user
 * would meet it. Each test gets its model from open(), follows the content through show() and
 * chooses lists by name. Flags and service failures are set before open(), as the start already
 * depends on them. Analytics and navigation are spied on, so that a press can be judged by what it
 * calls.
 */
import { computed } from 'mobx';
import { expect, it, vi } from 'vitest';
import { WatchlistCategoriesProvider } from '#/features/watchlists/view-models/WatchlistCategoriesProvider';
import { until, watch } from '../../../../test/startPortfolio';
import { desk, setFlags, signIn, startStores, withSandbox } from '../../../../test/startStores';
import { WatchlistWidgetViewModel } from './WatchlistWidgetViewModel';

withSandbox();

/**
 * The sign-in comes before the initializer starts, so that the start already finds the user.
 * Without a name the stores stay those of a guest.
 */
const open = async (user?: string) => {
  const app = await startStores();
  if (user) await signIn(app, user);
  const stores = app.foregroundStore;
  await stores.initializer.start();
  const watchlistCategoriesProvider = new WatchlistCategoriesProvider(stores);
  const model = new WatchlistWidgetViewModel(stores, { watchlistCategoriesProvider });
  // One string holds both facts: 'only error' is an error without chips, and plain 'symbols' has
  // the chips above it.
  const state = computed(() => (model.showCategories ? model.content : `only ${model.content}`));
  const show = () => watch(() => state.get());
  // The name has to exist: onSelectCategory takes its argument apart at once and would throw on
  // undefined.
  const select = (name: string) =>
    model.onSelectCategory(model.allWatchlists.find((watchlist) => watchlist.name === name)!);
  return { stores, model, show, select };
};

it('shows the first five of the list that is chosen, and leads to that list', async () => {
  await setFlags({ SORT_SYMBOLS_BY_VOLUME_2025_01: false });
  const { stores, model, show, select } = await open('ann');
  const track = vi.spyOn(stores.analyticsStore, 'track');
  const { appNavigationStore } = stores;
  const openTab = vi.spyOn(appNavigationStore, 'navigateToWatchlistScreen').mockReturnValue();
  const openSearch = vi.spyOn(appNavigationStore, 'navigateToSymbolSearchMainStack').mockReturnValue();
  show();
  // The broker's lists may be there before the own ones.
  await until(() => model.selectedCategory?.name === 'Every Morning');
  expect([model.content, model.hasMoreSymbols]).toEqual(['symbols', false]);

  // A list with more than five symbols. With the volume flag off, the expected rows are the first
  // five in plain string order.
  select('FX');
  const all = model.selectedCategory!.symbols;
  expect(model.symbolsBySelectedCategory?.symbols).toEqual(all.toSorted().slice(0, 5));
  expect([all.length > 5, model.hasMoreSymbols]).toEqual([true, true]);
  model.onPressViewMore();
  expect(openTab).toHaveBeenCalledExactlyOnceWith(model.selectedCategory!.id);

  // An empty list of the user's own. The search gets the number 41, which the model parses from
  // the list's id.
  select('Ideas');
  expect(model.content).toBe('emptyOwn');
  model.onPressAddSymbols();
  expect(openSearch).toHaveBeenCalledWith({ screen: 'Watchlist', watchlistId: 41 });
  expect(track.mock.calls.map(([, properties]) => (properties as { link_text: string }).link_text)).toEqual([
    'FX',
    'View more',
    'Ideas',
    'Add symbols',
  ]);
});

it('lists that have never come are an error until they do, and known ones stay whatever becomes of them', async () => {
  // Without it, nothing is remembered from an earlier start.
  await setFlags({ FOLLOW_UNFOLLOW_WATCHLISTS_2026_01: false });
  // The spy comes before show(), so the first state seen is 'only loading' and not lists that are
  // there already.
  const { stores, model, show } = await open('ann');
  const reading = vi
    .spyOn(stores.networkStore.connectorHttpClient, 'getWatchlists')
    .mockRejectedValue(new Error('down'));
  const seen = show();
  // More than five lists have come by now, yet the content is still an error: one missing kind is
  // enough for that.
  await until(() => model.content === 'error' && model.allWatchlists.length > 5);
  reading.mockRestore();
  await until(() => model.content === 'symbols');
  // No attempt took the message away before there was something to show.
  expect(seen).toEqual(['only loading', 'only error', 'symbols']);

  // This failure comes after a success. The lists are known, so the model stays on 'symbols' and
  // no fourth state is seen.
  vi.spyOn(stores.networkStore.connectorHttpClient, 'getWatchlists').mockRejectedValue(new Error('down'));
  await stores.watchlistStore.getPrivateWatchlistsRequest.fetch().catch(() => {});
  expect(seen).toHaveLength(3);
});

it('lists that come anew without a change do not have the chips drawn again', async () => {
  const { stores, model } = await open('ann');
  const { watchlistStore } = stores;
  const read = async () => {
    for (const request of [
      watchlistStore.getPrivateWatchlistsRequest,
      watchlistStore.getPublicWatchlistsRequest,
      watchlistStore.getForYouWatchlistRequest,
      watchlistStore.getTrendingWatchlistRequest,
    ])
      await request.fetch();
  };
  // The first round settles the lists before the watching begins. The second then brings equal
  // data in a new array, which must not reach the chips or the selection: the one entry in drawn
  // is the first.
  await read();
  const drawn = watch(() => [model.categoryChips, model.selectedCategory]);
  const before = model.allWatchlists;
  await read();
  expect(model.allWatchlists).not.toBe(before);
  expect(drawn).toEqual([drawn[0]]);
});

it('a ranked list that is down says so under its chip, and comes back by itself', async () => {
  // Set before the start, so that the ranked list has never come and has no symbols to show in
  // place of the message.
  await desk.disturbServices({ trending: { status: 503 } });
  const { model, show, select } = await open();
  const seen = show();
  // The model does not begin this by itself. The test holds the disposer and calls it at the end,
  // as the owner of the widget must.
  const stop = model.retryRankedLists();
  await until(() => model.content === 'maintenance');
  select('FX');
  expect(model.content).toBe('symbols');
  select('Trending');
  await desk.disturbServices(false);
  await until(() => model.content === 'symbols');
  stop();
  // Only the last four states count, since what is seen while the first answers come in is not
  // fixed here.
  expect(seen.slice(-4)).toEqual(['maintenance', 'symbols', 'maintenance', 'symbols']);
});

it('a guest is led to the log-in', async () => {
  const { stores, model } = await open();
  const logIn = vi.spyOn(stores.appNavigationStore, 'navigateToLogin');
  model.onPressCreateWatchlist();
  expect(logIn).toHaveBeenCalledWith({ title: 'Log in or join now to create a watchlist' });
});
