/*
 * Declares the test ids of the newer history and of its search as two trees, each built under a
 * prefix of its own. A nested object is a group and `true` marks a place where an id is wanted;
 * views then read the result by the same path, such as `historyTestIds.emptyState.empty.title`.
 * Renaming a key here therefore changes both the path in the code and the id that tests look for.
 */
import { buildTestIds } from '#/test-ids/buildTestIds';

/**
 * Common to both details, each of which adds one id of its own. `as const` keeps the leaves typed
 * as `true` rather than `boolean`.
 */
const detail = { name: true, header: true, item: true } as const;
/**
 * Spread into both `positions` and `orders`, so the two tabs offer the same filter ids, each under
 * its own branch.
 */
const filter = {
  filterButton: true,
  filterBadge: true,
  filterModal: true,
  filterButtonRow: { container: true, title: true, list: true, button: true },
} as const;

/**
 * The cards of the two tabs differ in their leaves: positions have labels beside their figures,
 * orders have a status, a separator and a type.
 */
export const historyTestIds = buildTestIds('historyScreenRedesign', {
  appBar: { backIcon: true, searchIcon: true, title: true },
  tabBar: true,
  positions: {
    ...filter,
    list: true,
    sectionHeader: true,
    card: {
      container: true,
      symbol: true,
      closeReason: true,
      time: true,
      side: true,
      sideLabel: true,
      units: true,
      unitsLabel: true,
      openPrice: true,
      openPriceLabel: true,
      pl: true,
      plLabel: true,
      idLabel: true,
      id: true,
    },
  },
  orders: {
    ...filter,
    list: true,
    sectionHeader: true,
    card: {
      container: true,
      symbol: true,
      status: true,
      time: true,
      side: true,
      units: true,
      separator: true,
      type: true,
      idLabel: true,
      id: true,
    },
  },
  positionDetail: { ...detail, managePositionButton: true },
  orderDetail: { ...detail, unfilledCard: true },
  nextPage: { loading: true, failure: true, retry: true },
  emptyState: {
    empty: { container: true, title: true },
    connectionFailure: { container: true, icon: true, title: true, description: true, reload: true },
    noAccount: { container: true, title: true, addAccount: true },
  },
});

/** Of the search, whose two generations have the same. */
export const searchHistoryTestIds = buildTestIds('historyScreen.searchHistory', {
  header: true,
  textInput: true,
  skeleton: true,
  list: { name: true, sectionHeader: true },
  filterButton: true,
  filterBadge: true,
  filter: {
    modal: true,
    buttonRow: {
      container: true,
      title: true,
      list: true,
      button: true,
      date: { container: true, start: true, to: true, end: true },
    },
  },
  date: { modal: true, title: true, confirm: true, datePicker: true },
});
