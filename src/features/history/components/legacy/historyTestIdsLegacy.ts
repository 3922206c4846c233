/*
 * Declares the test ids of the older history, with the parts that its lists, cards and details
 * have in common spread into each tab.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

/**
 * Also spread into `searchHistory`, so one list component can serve both tabs and the search.
 */
const list = {
  list: { name: true, sectionHeader: true },
  empty: true,
  connectionFailure: { icon: true, title: true, description: true, reload: true },
} as const;

/**
 * The common part of both cards; positions add `profit`, orders add `price` and `type`.
 */
const card = {
  container: true,
  symbol: true,
  badge: true,
  time: true,
  side: true,
  units: true,
  idLabel: true,
  id: true,
} as const;

const details = { name: true, header: true, item: true } as const;

/** Of the older history. `searchHistory` is the list of its search. */
export const historyTestIdsLegacy = buildTestIds('historyScreen', {
  header: true,
  tabBar: true,
  tabs: {
    positions: { ...list, card: { ...card, profit: true }, details },
    orders: {
      ...list,
      card: { ...card, price: true, type: true },
      statusButtons: true,
      details: { ...details, alertBanner: true },
    },
  },
  searchHistory: { ...list, skeleton: true },
});

/**
 * Taken from the search but fitting the tabs too, since all three spread `list`. The skeleton is
 * left out because the tabs have none.
 */
export type HistoryListTestIds = Omit<typeof historyTestIdsLegacy.searchHistory, 'skeleton'>;
