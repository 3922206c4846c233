import { observable, runInAction } from 'mobx';
import { expect, it } from 'vitest';
import { PortfolioScreenStore } from '#/features/portfolio/stores/PortfolioScreenStore';
import { TradesTabSelectorStore } from '#/features/portfolio/stores/TradesTabSelectorStore';
import { LocaleStore } from '#/localisation/LocaleStore';
import { PortfolioWidgetViewModel } from './PortfolioWidgetViewModel';

/**
 * Two trades of one instrument and one of another, with the ids out of order: ending `EURUSD` must
 * send 1 and 3 and leave 2 alone.
 */
const TRADES = [
  { id: 2, symbol: 'XAUUSD' },
  { id: 1, symbol: 'EURUSD' },
  { id: 3, symbol: 'EURUSD' },
];

/** The widget over the portfolio's own models, and a broker that does what it is told. */
const open = () => {
  const sent: string[] = [];
  // Held by reference: the lists are replaced as a whole, never changed in place.
  const held = observable(
    {
      positions: TRADES.map(({ id, symbol }) => ({ positionId: `${id}`, symbol, volume: 0.1 })),
      orders: TRADES.map(({ id, symbol }) => ({ orderId: id, orderCode: `${id}`, symbol })),
    },
    {},
    { deep: false },
  );
  const portfolioStore = {
    get positions() {
      return held.positions;
    },
    get orders() {
      return held.orders;
    },
    isStale: false,
    hasError: false,
    refresh: async () => {},
  };
  const connectorHttpClient = {
    closePosition: async ({ positionId }: { positionId: string }) => {
      // Noted before the position goes, so that a request sent twice would show up twice.
      sent.push(`close ${positionId}`);
      const positions = held.positions.filter((position) => position.positionId !== positionId);
      runInAction(() => Object.assign(held, { positions }));
    },
    cancelOrder: async ({ orderCode }: { orderCode: string }) => {
      sent.push(`cancel ${orderCode}`);
      const orders = held.orders.filter((order) => order.orderCode !== orderCode);
      runInAction(() => Object.assign(held, { orders }));
    },
  };
  const navigationStore = observable({ currentVisit: { key: 'home' } });
  const tradesTabSelectorStore = new TradesTabSelectorStore({ portfolioStore });
  const { portfolioTabSelectorViewModel } = tradesTabSelectorStore;
  const stores = {
    isRetired: false,
    accountMetricsStore: { getSymbolProfit: () => 5 },
    accountSummaryViewModel: {},
    activeTradingAccountStore: { activeAccount: undefined, requestAccountId: '5001' },
    analyticsStore: { track: () => {} },
    featureFlagsStore: { get: () => ({ payload: false }) },
    localeStore: new LocaleStore(),
    navigationStore,
    networkStore: { connectorHttpClient },
    numericFormatterStore: { formatCurrency: ({ value }: { value: string }) => value },
    portfolioSettingsStore: { isMasked: false },
    portfolioStore,
    symbolListStore: { isMarketClosed: () => false },
    toastStore: { hide: () => {}, show: () => {} },
    tradesTabSelectorStore,
    portfolioScreenStore: undefined as unknown as PortfolioScreenStore,
  };
  // Comes after `stores` because it needs that object itself, and is then put into it for the
  // widget to find.
  stores.portfolioScreenStore = new PortfolioScreenStore(stores as never, { portfolioTabSelectorViewModel });
  const vm = new PortfolioWidgetViewModel(stores as never, { routeKey: 'home' });
  return {
    vm,
    sent,
    stores,
    portfolio: vm.portfolio,
    // Changes the very object the models were given, so a sheet that is already open can notice
    // it.
    retire: () => Object.assign(stores, { isRetired: true }),
    // Makes a new visit object each time, so coming back to `home` is another visit although the
    // key is the same.
    visit: (key: string) => runInAction(() => Object.assign(navigationStore, { currentVisit: { key } })),
  };
};

it.each([
  { list: 'visiblePositions', ask: 'onClosePositionPress', calls: ['close 1', 'close 3'] },
  { list: 'visibleOrders', ask: 'onCancelOrderPress', calls: ['cancel 1', 'cancel 3'] },
] as const)('$ask ends the trades of its instrument alone, each once', async ({ list, ask, calls }) => {
  const { vm, sent } = open();
  vm[ask](vm[list].find(({ symbol }) => symbol === 'EURUSD')!);
  // The button is taken out once and pressed again later, as a quick second tap would do.
  const { title, onPrimaryButtonClick: confirm } = vm.activeModalProps!;
  expect(title).toContain('EURUSD');
  // Three presses before the first request has ended, and a fourth below when all is done.
  // Together they may send no more than one request for each trade.
  await Promise.all([confirm?.(), confirm?.(), vm.activeModalProps?.onPrimaryButtonClick?.()]);
  await confirm?.();
  expect(sent).toEqual(calls);
  expect(vm[list].map(({ symbol }) => symbol)).toEqual(['XAUUSD']);
  expect(vm.activeModalProps).toBeUndefined();
});

// The first question is of a kind Home does ask, but was put on another screen. The next two are
// about all trades, not those of one instrument.
it.each([
  ['portfolio', 'cancelGroupOrder', { symbol: 'EURUSD' }],
  ['home', 'cancelAllOrders', undefined],
  ['home', 'closeAllPositions', undefined],
  ['home', 'cancelGroupOrder', { symbol: '' }],
] as const)('on the screen "%s", the question %s with %j is not for Home to ask', (screen, type, row) => {
  const { vm, portfolio, visit } = open();
  visit(screen);
  portfolio.confirmation.onConfirmationModalShow(type, row);
  // The shared question is open in each case. It is only Home that has no sheet for it.
  expect([portfolio.confirmation.isModalShowing, vm.activeModalProps]).toEqual([true, undefined]);
});

it.each([
  { change: 'its screen was left', isRetired: false },
  { change: 'another account took over', isRetired: true },
])('the button of a sheet sends nothing once $change', async ({ isRetired }) => {
  const { vm, sent, visit, retire } = open();
  vm.onCancelOrderPress(vm.visibleOrders[0]!);
  // Kept from before the change, so the press below comes from a sheet that belongs to an earlier
  // visit or account.
  const confirm = vm.activeModalProps!.onPrimaryButtonClick!;
  if (isRetired) retire();
  else {
    // Leaving and coming back restores the key, but not the visit, and the old button must stay
    // without effect.
    visit('portfolio');
    visit('home');
  }
  await confirm();
  expect(sent).toEqual([]);
});

// Known trades outlast a stale connection, while an empty list on a stale one is an error. The
// last row has the same empty lists as the one before it and differs only in the account.
it.each([
  ['success', { isStale: true }, {}],
  ['error', { isStale: true, positions: [], orders: [] }, {}],
  ['empty', { positions: [], orders: [] }, {}],
  // Of no account that is known yet.
  ['loading', { positions: [], orders: [] }, undefined],
])('its content is "%s" for %j of the account %j', (state, portfolioStore, activeAccount) => {
  const { vm, stores } = open();
  // `positions` and `orders` are getters without setters, so a plain assignment would throw.
  // Defining the properties anew replaces them.
  Object.defineProperties(stores.portfolioStore, Object.getOwnPropertyDescriptors(portfolioStore));
  Object.assign(stores.activeTradingAccountStore, { activeAccount });
  expect(vm.contentState).toBe(state);
});
