/*
 * Builds a MobileSymbolTreeStore from a small connector tree and checks what the app makes of it:
 * categories, sub-categories, order and names. The ranking and the authorisation are passed in as
 * plain values, while the tree is observable, so that the last test can replace its symbols and
 * see which sets are sent for ranking.
 */
import { observable, observableRef, runInAction } from 'mobx';
import { expect, it, vi } from 'vitest';
import type { LocaleStore } from '#/localisation/LocaleStore';
import de from '#/localisation/messages/de.json';
import { MobileSymbolTreeStore } from './MobileSymbolTreeStore';

const create = (
  tree: Record<string, string[]>,
  { ranking = [] as string[], isAuthorized = false, isLoading = false } = {},
) => {
  // The set is observed by reference: putting in a new one is a change, adding to the old one is
  // not.
  const symbolTreeStore = observable(
    {
      categories: Object.entries(tree).map(([name, symbols]) => ({ name, symbols })),
      availableSymbols: new Set(Object.values(tree).flat()),
    },
    { availableSymbols: observableRef },
  );
  const fetch = vi.fn();
  const store = new MobileSymbolTreeStore({
    symbolTreeStore,
    relevantSymbolsStore: { relevantSymbols: ranking, isLoading, fetch },
    authStore: { isAuthorized },
    localeStore: { strings: de as unknown as LocaleStore['strings'] },
  });
  return { store, symbolTreeStore, fetch };
};

it("lists the categories in the app's order and language, and leaves out a sub-category that it does not know", () => {
  // BOTH is in two categories and is listed in each, but its lookup gives Forex, which comes first
  // in the app's order though Gold comes first here. Sorting ignores case, or eurUSD would come
  // after GBPUSD. Wine is unknown, so MERLOT has no category.
  const { store } = create({
    Bonds: ['BUND'],
    'SB Gold': ['XAUUSD', 'BOTH'],
    Wine: ['MERLOT'],
    'SB FX Majors': ['GBPUSD', 'BOTH', 'eurUSD'],
  });
  const { tabTitle } = de.marketsScreen.marketsTabScreen;
  expect(store.mobileSymbolTree).toMatchObject([
    { type: 'Forex', name: tabTitle.Forex, symbols: ['BOTH', 'eurUSD', 'GBPUSD'] },
    { type: 'Commodities', name: tabTitle.Commodities, symbols: ['BOTH', 'XAUUSD'] },
    { type: 'Bonds', name: tabTitle.Bonds, symbols: ['BUND'] },
  ]);
  expect(store.allSortedSymbols).toEqual(['BOTH', 'BUND', 'eurUSD', 'GBPUSD', 'XAUUSD']);
  expect(['BOTH', 'BUND', 'MERLOT'].map(store.findCategoryBySymbol)).toEqual(['Forex', 'Bonds', undefined]);
});

it('follows the ranking, with the names that it lacks at the end', () => {
  const { store } = create(
    { 'US Shares': ['D', 'A', 'B'], 'UK Shares': ['C', 'E'] },
    { ranking: ['E', 'GONE', 'B', 'E'] },
  );
  expect(store.mobileSymbolTree[0]?.symbols).toEqual(['E', 'B', 'A', 'C', 'D']);
  expect(store.mobileSymbolTree[0]?.subcategories?.get('US Shares')).toEqual({
    name: 'US',
    symbols: ['D', 'A', 'B'],
  });
});

it.each([
  ['Forex', ['Forex Minors', 'SB FX Majors'], ['Minors', 'Majors']],
  ['Commodities', ['Hard Commodities', 'Other Metals', 'Energies'], ['Other Metals', 'Energy']],
  ['Shares', ['SE Shares', 'SB AT Shares', 'US Shares - 24 Hour'], ['EU', '24h Trading']],
  ['Crypto', ['Cryptocurrencies'], []],
  ['Currency indices', ['Indices Currency'], ['Currency Indices']],
  ['Forwards', ['SB FW Indices Minor', 'SB FW Comodities Energies'], []],
] as const)('%s made of %j has the sub-categories %j', (type, connectorNames, names) => {
  // Each connector name doubles as its only symbol, which shows what ended up where. Hard
  // Commodities has no sub-category, yet its symbol stays in the category, and SE and AT shares
  // merge into one EU.
  const { store } = create(Object.fromEntries(connectorNames.map((name) => [name, [name]])));
  expect(store.appTree.get(type)?.symbols).toEqual(connectorNames);
  expect(store.findSubcategoriesByCategoryName(type)).toEqual(names);
});

it.each([
  [{ isAuthorized: false, ranking: ['A'] }, []],
  [{ isAuthorized: true }, []],
  [{ isAuthorized: true, isLoading: true }, [['For you', [], 10]]],
  [{ isAuthorized: true, isLoading: true, ranking: ['A', 'B', 'A'] }, [['For you', ['A', 'B'], undefined]]],
])('without a tree, %j gives %j', (state, nodes) => {
  // The personal category needs an authorised user and either names or a load in progress. Ten
  // placeholders stand there while nothing is known; once there are names they win even during
  // loading, without repeats.
  const { store } = create({}, state);
  expect(store.mobileSymbolTree.map((node) => [node.type, node.symbols, node.skeletonCount])).toEqual(nodes);
  // The personal category does not count as the home of a symbol, even where it lists A.
  expect(store.findCategoryBySymbol('A')).toBeUndefined();
});

it('has the tree ranked that came before its start, and each later one that is not empty', async () => {
  const { store, symbolTreeStore, fetch } = create({ Gold: ['A'] });
  const setNames = (...names: string[]) =>
    runInAction(() => {
      symbolTreeStore.availableSymbols = new Set(names);
    });
  vi.useFakeTimers();
  await store.initializer.start();
  vi.advanceTimersByTime(1000);
  vi.useRealTimers();
  // Sorted once, a moment after the start, though no screen observes it.
  expect(store.allSortedSymbols).toBe(store.allSortedSymbols);
  // An empty set asks for nothing. The set after it does, and the one after clear goes unheard,
  // which leaves two calls.
  setNames();
  setNames('A', 'B');
  store.initializer.clear();
  setNames('C');
  expect(fetch.mock.calls).toEqual([[['A']], [['A', 'B']]]);
});
