import { autorun, getObserverTree, when } from 'mobx';
import { afterEach, beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { LogoutReason } from '#/features/auth/logic/LogoutReason';
import { SearchViewModel } from '#/features/instruments/view-models/SearchViewModel';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { openSessionStore } from '#/platform/storage/openSessionStore';
import { type RunningSandbox, startSandbox } from '../../sandbox/startSandbox';
import { createDeferred } from '../../test/doubles/createDeferred';
import { pointAppAt } from '../../test/pointAppAt';
import { RootStore } from './RootStore';

const LIVE = 'default:5001';
const DEMO = 'default:5004';
/** Its price moves at the weekend too. */
const MOVING = 'XAUUSD.247';
const PATIENCE = { timeout: 4000 };

let sandbox: RunningSandbox;
let app: RootStore;
let stopStores = () => {};

const stopApp = () => {
  stopStores();
  app.initializer.clear();
  app.networkStore.connectorWebSocketClient.disconnect();
};

const startApp = async () => {
  app = new RootStore();
  app.initializer.start();
  await when(() => !app.authStore.isLoading);
};

/** Starts the stores of the current account, as the screens would. */
const openSearch = async (screen = 'Discover') => {
  stopStores();
  const stores = app.foregroundStore;
  stopStores = await stores.initializer.start();
  await when(() => !stores.relevantSymbolsStore.isLoading, PATIENCE);
  return new SearchViewModel(stores, { screen });
};

const signIn = async (name: string) => {
  await app.authStore.authenticate(`${name}@sandbox.test`, 'sandbox');
  await when(() => app.tradingAccountsStore.hasSuccessfullyLoaded, PATIENCE);
};

const logOutAndRestart = async () => {
  await app.authStore.logout({ reason: LogoutReason.USER_INITIATED });
  stopApp();
  await startApp();
};

const find = (search: SearchViewModel, query: string) => {
  search.searchInputValueStore.setValue(query);
  return search.symbols;
};

const remembered = () => ({
  history: app.foregroundStore.searchHistoryStore.symbols,
  viewed: app.foregroundStore.recentlyViewedSymbolsStore.recentlyViewedSymbols.map(({ name }) => name),
});

beforeEach(async () => {
  sandbox = await startSandbox();
  pointAppAt(sandbox);
  for (const storage of [
    openKeyValueStore('default'),
    ...[LIVE, DEMO].map((id) => openSessionStore(`${id}-account`)),
  ]) {
    storage.delete('search-history');
    storage.delete('relevant-symbols');
  }
  openSessionStore('recently-viewed-symbols-store').delete('my-recently-viewed-symbols-key');
  await startApp();
});

afterEach(async () => {
  await app.authStore.clearSession();
  stopApp();
  vi.restoreAllMocks();
  await sandbox.close();
});

describe('a guest', () => {
  it('finds markets by the names that traders give them', async () => {
    const search = await openSearch();
    expect(find(search, '  ').slice(0, 2)).toEqual(['XAUUSD', 'EURUSD']);
    const firstResults = {
      gol: 'XAUUSD',
      ' EUR usd ': 'EURUSD',
      euro: 'EURUSD',
      cable: 'GBPUSD',
      oil: 'WTI',
      dow: 'US30',
      'S&P': 'US500',
      apple: 'AAPL',
      google: 'GOOGL',
      hermes: 'RMS.FR',
      bitcoin: undefined,
    };
    const found = Object.keys(firstResults).map((query) => [query, find(search, query)[0]]);
    expect(Object.fromEntries(found)).toEqual(firstResults);
  });

  it('finds gold when the ranking fails', async () => {
    vi.spyOn(app.networkStore.bffHttpClient, 'getRelevantSymbols').mockRejectedValue(new Error('Down'));
    const search = await openSearch();
    expect(search.symbols[0]).toBe('0005.HK');
    expect(find(search, 'gol')[0]).toBe('XAUUSD');
  });

  it('takes the texts of all instruments apart between the first rows and the first key', async () => {
    const search = await openSearch();
    const [lower, replaceAll] = [
      vi.spyOn(String.prototype, 'toLowerCase'),
      vi.spyOn(String.prototype, 'replaceAll'),
    ];
    const countCalls = () => lower.mock.calls.length + replaceAll.mock.calls.length;
    onTestFinished(autorun(() => search.symbols));
    const count = search.symbols.length;
    const stop = await search.initializer.start();
    expect(countCalls()).toBeLessThan(10);
    await vi.waitFor(() => expect(countCalls()).toBeGreaterThan(count));
    for (const spy of [lower, replaceAll]) spy.mockClear();
    expect(find(search, 'gol')[0]).toBe('XAUUSD');
    expect(countCalls()).toBeLessThan(10);
    find(search, '');
    stop();
    expect(getObserverTree(search, 'lowerCasedSymbols').observers).toBeUndefined();
  });

  it('searches within the category of a chip', async () => {
    const search = await openSearch();
    const chips = search.marketCategories;
    expect(chips.map(({ type }) => type).join()).toBe(
      'All,Forex,Commodities,Indices,Shares,ETFs,Bonds,Currency indices,Forwards',
    );
    find(search, 'gol');
    chips.find(({ type }) => type === 'ETFs')?.onPress();
    expect(search.symbols).toEqual(['GLD']);
  });

  it('opens a result and finds it again in the history; a name without a record does nothing', async () => {
    const search = await openSearch('Portfolio');
    const track = vi.spyOn(app.analyticsStore, 'track');
    const navigate = vi.spyOn(app.appNavigationStore, 'navigateToInstrumentScreen');
    for (const name of ['EURUSD', 'NOBODY', 'WTI']) search.onSymbolPress(name);
    expect(remembered()).toEqual({ history: ['WTI', 'EURUSD'], viewed: ['WTI', 'EURUSD'] });
    expect(navigate).toHaveBeenLastCalledWith('home', 'Portfolio - Search', 'WTI', 'Commodities', undefined);

    search.onPressSearchSymbol('EURUSD');
    expect([search.symbols, remembered().history]).toEqual([['EURUSD'], ['EURUSD', 'WTI']]);
    search.historyViewModel.onPressClearHistory();
    expect(search.historyViewModel.isShowHistory).toBe(false);
    expect(track.mock.calls.map(([, properties]) => properties)).toMatchObject([
      { instrument_name: 'EURUSD', location: 'Explore', journey: 'Portfolio - Search - Instrument screen' },
      { instrument_name: 'WTI' },
      { instrument_name: 'EURUSD', location: 'Search History', symbol_types: 'All' },
      { link_text: 'Clear search history', screen_id: 'Portfolio - Search - History' },
    ]);
  });
});

describe('a user', () => {
  it("has every instrument of the broker's tree in a category, and For you before them", async () => {
    await signIn('ann');
    await openSearch();
    const { mobileSymbolTreeStore, symbolListStore } = app.foregroundStore;
    expect(
      symbolListStore.symbolsNames.filter((name) => !mobileSymbolTreeStore.findCategoryBySymbol(name)),
    ).toEqual([]);
    expect(mobileSymbolTreeStore.mobileSymbolTree.map(({ type }) => type).join()).toBe(
      'For you,Forex,Crypto,Indices,Commodities,Currency indices,Shares,ETFs,Bonds,Forwards',
    );
  });

  it('has a history for each account, and what was viewed ends with a log-in or a switch', async () => {
    (await openSearch()).onSymbolPress('WTI');
    await signIn('ann');
    const search = await openSearch();
    expect(remembered()).toEqual({ history: [], viewed: [] });
    search.onSymbolPress('BTCUSD');

    app.switchTradingAccountInteractor.ensureActiveAccount(DEMO);
    const searchOfDemo = await openSearch();
    expect(remembered()).toEqual({ history: [], viewed: [] });
    searchOfDemo.onSymbolPress('AAPL');

    app.switchTradingAccountInteractor.ensureActiveAccount(LIVE);
    await openSearch();
    expect(remembered()).toEqual({ history: ['BTCUSD'], viewed: [] });
  });

  it.each(['ann', 'nora'])('leaves nothing for the guest who comes after the log-out: %s', async (name) => {
    await signIn(name);
    (await openSearch()).onSymbolPress('AAPL');
    expect(remembered()).toEqual({ history: ['AAPL'], viewed: ['AAPL'] });
    await app.foregroundStore.cacheNewsStore.request.fetch();
    // The stores of an account end with it. Those of a user without one go on as the guest's.
    if (app.activeAccount) stopStores();
    await logOutAndRestart();
    expect(openKeyValueStore('default').get('relevant-symbols')).toBeUndefined();
    await openSearch();
    expect(remembered()).toEqual({ history: [], viewed: [] });
    const { cacheNewsStore } = app.foregroundStore;
    vi.spyOn(app.networkStore.bffHttpClient, 'getNews').mockRejectedValue(new Error('Down'));
    await cacheNewsStore.request.fetch().catch(() => {});
    expect(cacheNewsStore.items).toEqual([]);
  });
});

describe('a change of account while the list of instruments is slow', () => {
  /** Holds back the next list until the function that this returns is called. */
  const holdBackList = () => {
    const client = app.networkStore.connectorHttpClient;
    const { getSymbolsList } = client;
    const held = createDeferred();
    const spy = vi.spyOn(client, 'getSymbolsList').mockImplementationOnce(async (request) => {
      const [list] = await Promise.all([getSymbolsList(request), held.promise]);
      return list;
    });
    return async () => {
      held.resolve();
      await spy.mock.results[0]?.value;
    };
  };

  /** A row of the current account's screens. Waits for so many more prices. */
  const showRow = () => {
    const price = app.foregroundStore.marketDataStore.get(MOVING);
    let count = 0;
    const hide = autorun(() => {
      if (price.rawItem) count += 1;
    });
    onTestFinished(hide);
    const moves = (times: number) => {
      const target = count + times;
      return vi.waitFor(() => expect(count).toBeGreaterThanOrEqual(target), PATIENCE);
    };
    return { hide, moves };
  };

  it.each([
    // Both get the public prices, so the connector cannot tell their subscriptions apart.
    ['from the guest to a temporary account', undefined, () => signIn('tess')],
    [
      'to another account and back',
      'ann',
      async () => {
        for (const id of [DEMO, LIVE]) app.switchTradingAccountInteractor.ensureActiveAccount(id);
      },
    ],
  ])('leaves the new prices moving: %s', async (_, user, changeAccount) => {
    if (user) await signIn(user);
    const letListThrough = holdBackList();
    const old = app.foregroundStore;
    const oldStart = old.initializer.start();
    const oldRow = showRow();
    await oldRow.moves(1);

    await changeAccount();
    old.initializer.clear();
    oldRow.hide();
    await openSearch();
    const row = showRow();
    await row.moves(1);

    await letListThrough();
    await oldStart;
    await row.moves(5);
  });

  it('stops a list that was asked for ahead of its container, so that it is not kept over a newer one', async () => {
    await signIn('ann');
    const storage = app.tradingAccountLevelMmkv;
    storage.delete('symbol-list');
    const letListThrough = holdBackList();
    const early = app.foregroundStore.symbolListStore.initializer.start();
    app.switchTradingAccountInteractor.ensureActiveAccount(DEMO);
    await letListThrough();
    await early;
    await new Promise((resolve) => setTimeout(resolve));
    expect(storage.get('symbol-list') === undefined).toBe(true);
  });

  it('keeps the list in a part of its size, or a browser would keep none of a large broker', async () => {
    await signIn('ann');
    const { symbolListStore } = app.foregroundStore;
    await symbolListStore.initializer.start();
    const kept = app.tradingAccountLevelMmkv.get('symbol-list')!;
    expect(kept.length).toBeLessThan(JSON.stringify(symbolListStore.symbolsRecord).length / 2);
  });
});
