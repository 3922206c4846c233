/*
 * Builds the state of a tab navigator for each row and checks whether the summary bar shows on the
 * tab in front.
 */
import { expect, it } from 'vitest';
import { isSummaryBarShown } from './summaryBarRoutes';

const TABS = ['Home', 'Watchlist', 'Discover', 'Portfolio'];

// The last row leaves a search open in Portfolio while Discover is in front, which must not hide
// the bar.
it.each<[string, Record<string, string[]>, boolean]>([
  ['Discover', {}, true],
  ['Watchlist', { Watchlist: ['WatchlistScreen', 'ManageWatchlistsScreen'] }, true],
  ['Home', {}, false],
  ['Portfolio', {}, false],
  ['Discover', { Discover: ['DiscoveryScreenRefactored', 'Search'] }, false],
  ['Discover', { Discover: ['DiscoveryScreenRefactored', 'InstrumentStack', 'SymbolTradesScreen'] }, false],
  ['Discover', { Portfolio: ['ConsolidatedPortfolioScreen', 'Search'] }, true],
])('on the tab %s with the stacks %j the bar shows: %s', (tab, stacks, isShown) => {
  // A tab without an entry in `stacks` gets an undefined state.
  const routes = TABS.map((name) => ({
    name,
    state: stacks[name] && { routes: stacks[name].map((screen) => ({ name: screen })) },
  }));
  expect(isSummaryBarShown({ index: TABS.indexOf(tab), routes })).toBe(isShown);
});
