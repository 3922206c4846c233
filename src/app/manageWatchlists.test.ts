import { expect, it, onTestFinished, vi } from 'vitest';
import { InstrumentAppBarViewModel } from '#/features/instrument-screen/view-models/InstrumentAppBarViewModel';
import { SearchViewModel } from '#/features/instruments/view-models/SearchViewModel';
import { AddToWatchlistViewModel } from '#/features/watchlists/view-models/add-to/AddToWatchlistViewModel';
import { ManageWatchlistsViewModel } from '#/features/watchlists/view-models/manage/ManageWatchlistsViewModel';
import { ProtoOrvoErrorCodes } from '#/protocol/generated/envelope';
import { ToastControllerStore } from '#/toasts/stores/ToastControllerStore';
import { until, watch } from '../../test/startPortfolio';
import { desk, setFlags, signIn, startStores, withSandbox } from '../../test/startStores';

withSandbox();

const IDEAS = 41;
const METALS = 42;

const start = async (flags = {}) => {
  await setFlags({ FOLLOW_UNFOLLOW_WATCHLISTS_2026_01: true, ...flags });
  const app = await startStores();
  await signIn(app);
  const stores = app.foregroundStore;
  await stores.initializer.start();
  const toastHost = new ToastControllerStore();
  onTestFinished(app.toastStore.onMounted(toastHost));
  const manage = new ManageWatchlistsViewModel(stores);
  watch(() => [manage.followedWatchlistsOrdered, manage.exploreWatchlists]);
  const { followWatchlistStore, watchlistStore } = stores;
  await until(
    () =>
      manage.isFollowUnfollowWatchlistEnabled &&
      watchlistStore.arePrivateWatchlistsKnown &&
      watchlistStore.arePublicWatchlistsKnown &&
      followWatchlistStore.isSeeded,
  );
  const readList = (id: number) => stores.watchlistStore.getWatchlist(id)?.symbols;
  return { stores, manage, readList, readToasts: () => toastHost.toasts.map(({ type }) => type) };
};

it('a search for one list changes it with each tick, and remembers what was ticked when it is left', async () => {
  const { stores, readList, readToasts } = await start();
  const search = new SearchViewModel(stores, { screen: 'Watchlist', watchlistId: IDEAS });
  const change = vi.spyOn(stores.networkStore.connectorHttpClient, 'updateWatchlist');
  await search.initializer.start();
  expect(search.isInWatchlist('XAUUSD')).toEqual([]);

  for (const name of ['XAUUSD', 'XAUUSD', 'US500']) search.toggleWatchlist(name);
  expect(readList(IDEAS)).toEqual(['XAUUSD', 'US500']);
  const isBusy = (name: string) => search.isWatchlistLoading(name);
  expect(['XAUUSD', 'US500', 'EURUSD'].map(isBusy)).toEqual([true, true, false]);
  await until(() => !isBusy('XAUUSD') && !isBusy('US500'));
  // One press of each, in one request.
  expect(change).toHaveBeenCalledTimes(1);

  await desk.disturbCalls({
    MODIFY_WATCHLIST: { error: ProtoOrvoErrorCodes.ERROR_CODES_INTERNAL, times: 1 },
  });
  search.toggleWatchlist('XAUUSD');
  expect(readList(IDEAS)).toEqual(['US500']);
  await until(() => !isBusy('XAUUSD'));
  expect(readList(IDEAS)).toEqual(['XAUUSD', 'US500']);
  expect(readToasts()).toEqual(['Error']);

  expect(stores.searchHistoryStore.symbols).toEqual([]);
  search.initializer.clear();
  expect(stores.searchHistoryStore.symbols).toEqual(['US500', 'XAUUSD']);
});

it('a search for no list asks for one', async () => {
  const { stores } = await start();
  const open = vi.spyOn(stores.appNavigationStore, 'navigateToAddToWatchlist').mockReturnValue();
  new SearchViewModel(stores, { screen: 'Home' }).toggleWatchlist('EURUSD');
  expect(open).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ symbol: 'EURUSD' }));
});

it.each([
  [true, [true, true, true]],
  [false, [false, false, true]],
])('with the Watchlist tab %s, what fills lists that can be seen is offered', async (hasTab, expected) => {
  const { stores } = await start({ WATCHLISTS_PHASE_2_2026_02: hasTab });
  expect([
    new InstrumentAppBarViewModel(stores, { symbolId: 'EURUSD' }).hasWatchlists,
    new SearchViewModel(stores, { screen: 'Home' }).hasWatchlistToggles,
    new SearchViewModel(stores, { screen: 'Watchlist', watchlistId: IDEAS }).hasWatchlistToggles,
  ]).toEqual(expected);
});

it('an instrument goes into several lists at once, and a list that is gone is no success', async () => {
  const { stores, readList, readToasts } = await start();
  const sheet = new AddToWatchlistViewModel(stores, { symbol: 'XAUUSD', symbolType: 'Commodity' });
  const find = (id: number) => sheet.orderedWatchlists.find((watchlist) => watchlist.id === id)!;
  const [ideas, metals] = [find(IDEAS), find(METALS)];
  await Promise.all([
    sheet.onAddRemoveSymbolToWatchlistPress(ideas),
    sheet.onAddRemoveSymbolToWatchlistPress(metals),
  ]);
  expect([readList(IDEAS), readList(METALS)]).toEqual([['XAUUSD'], ['XAGUSD', 'EURUSD']]);
  expect(readToasts()).toEqual([]);

  await stores.watchlistStore.deleteWatchlist.fetch(IDEAS);
  await sheet.onAddRemoveSymbolToWatchlistPress(ideas);
  expect(readToasts()).toEqual(['Error']);
});

it('lists that are not there load or have failed, but nobody says that there are none', async () => {
  const { stores } = await start();
  const sheet = new AddToWatchlistViewModel(stores, { symbol: 'XAUUSD', symbolType: 'Commodity' });
  const read = () => [sheet.isWatchlistsLoading, sheet.hasError, sheet.showEmptyState];
  const request = stores.watchlistStore.getPrivateWatchlistsRequest;
  const failToLoad = async () => {
    await desk.disturbCalls({ WATCHLIST: { error: ProtoOrvoErrorCodes.ERROR_CODES_INTERNAL, times: 1 } });
    await expect(request.fetch()).rejects.toThrow();
  };
  await failToLoad();
  expect(read()).toEqual([false, false, false]);
  request.clear();
  expect(read()).toEqual([true, false, false]);
  await failToLoad();
  expect(read()).toEqual([false, true, false]);
});

it('lists are dropped, offered, followed again and arranged, and the order of others survives', async () => {
  const { stores, manage, readToasts } = await start();
  const { watchlistOrderStore } = stores.watchlistStore;
  await watchlistOrderStore.setFollowedWatchlistsOrder(['900', 'trending', '43']);
  const { followWatchlist, unfollowWatchlist } = manage.followWatchlistViewModel;
  const readNames = () => manage.followedWatchlistsOrdered.map(({ name }) => name);
  const find = (name: string) => manage.followedWatchlistsOrdered.find((list) => list.name === name)!;
  const readOffers = () => manage.exploreWatchlists.map(({ name }) => name);
  expect(readNames().slice(0, 4)).toEqual(['Trending', 'Every Morning', 'Metals and Money', 'Ideas']);
  expect(readOffers()).toEqual([]);

  const [fx, shares] = [find('FX'), find('Shares')];
  for (const name of ['followWatchlist', 'unfollowWatchlist'] as const) {
    vi.spyOn(stores.followWatchlistStore, name).mockRejectedValueOnce(new Error('full'));
  }
  for (const change of [followWatchlist, unfollowWatchlist]) {
    await change(fx);
    expect(readToasts()).toEqual(['Error']);
  }

  await Promise.all([unfollowWatchlist(fx), unfollowWatchlist(shares)]);
  expect(readOffers()).toEqual(['Shares', 'FX']);
  expect(readNames()).not.toContain('FX');
  await followWatchlist(fx);
  expect([readNames().at(-1), readOffers()]).toEqual(['FX', ['Shares']]);

  manage.onReorderFollowedWatchlists({ from: 0, to: 2 });
  expect(readNames().slice(0, 3)).toEqual(['Every Morning', 'Metals and Money', 'Trending']);
  expect(watchlistOrderStore.followedWatchlistsOrder).toContain('900');
});
