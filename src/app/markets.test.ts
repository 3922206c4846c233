import { when } from 'mobx';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { LogoutReason } from '#/features/auth/logic/LogoutReason';
import { SearchViewModel } from '#/features/instruments/view-models/SearchViewModel';
import { env } from '#/network/config/env';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { openSessionStore } from '#/platform/storage/openSessionStore';
import { type RunningSandbox, startSandbox } from '../../sandbox/startSandbox';
import { RootStore } from './RootStore';

const LIVE = 'default:5001';
const DEMO = 'default:5004';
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
  env.FLAGS_ADDRESS = `${sandbox.address}/flags`;
  env.ANONYMOUS_ORVO_CONNECTOR_ADDRESS = `${sandbox.address}/connector`;
  env.ANONYMOUS_ORVO_WS_CONNECTOR_ADDRESS = `${sandbox.address.replace('http', 'ws')}/ws`;
  env.BFF_API_ADDRESS = `${sandbox.address}/bff`;
  env.SCA_API_ADDRESS = `${sandbox.address}/client-area`;
  env.AUTH0_DOMAIN = `${sandbox.address}/identity`;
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
    // The stores of an account end with it. Those of a user without one go on as the guest's.
    if (app.activeAccount) stopStores();
    await logOutAndRestart();
    expect(openKeyValueStore('default').get('relevant-symbols')).toBeUndefined();
    await openSearch();
    expect(remembered()).toEqual({ history: [], viewed: [] });
  });
});
