import { observable, runInAction } from 'mobx';
import { expect, it, onTestFinished, vi } from 'vitest';
import { InstrumentExpandableHeaderViewModel } from '#/features/instrument-screen/view-models/InstrumentExpandableHeaderViewModel';
import { InstrumentPortfolioViewModel } from '#/features/instrument-screen/view-models/InstrumentPortfolioViewModel';
import { InstrumentScreenViewModel } from '#/features/instrument-screen/view-models/InstrumentScreenViewModel';
import { OverviewChartViewModel } from '#/features/instrument-screen/view-models/OverviewChartViewModel';
import { ProtoOrvoOrderType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { startPortfolio, until, watch } from '../../test/startPortfolio';
import {
  clearFaults,
  movePhoneClock,
  setFaults,
  signIn,
  startStores,
  withSandbox,
} from '../../test/startStores';
import type { ForegroundStore } from './ForegroundStore';

withSandbox();

const buy = (symbol: string, openPrice: number, day = 1) =>
  ({ symbol, side: 'buy', volume: 1, openPrice, openTime: `2026-01-0${day}T12:00:00Z` }) as const;

const open = (stores: ForegroundStore, symbolName: string) => {
  const model = new InstrumentScreenViewModel(stores, { symbolName, journey: 'Discover' });
  model.initializer.start();
  onTestFinished(model.initializer.clear);
  const prompt = vi.spyOn(stores.tradingAccountNavigationViewModel, 'promptSymbolUnavailable');
  return { model, prompt };
};

it('only a load that has succeeded says that an instrument is unavailable', async () => {
  await setFaults({ http502: true });
  const { foregroundStore: stores } = await startStores();
  const { model, prompt } = open(stores, 'NOBODY');
  expect(model.contentState).toBe('loading');
  await stores.initializer.start();
  expect([model.contentState, prompt.mock.calls.length]).toEqual(['error', 0]);

  await clearFaults();
  await stores.marketsStore.request.fetch();
  expect([model.contentState, prompt.mock.calls.length]).toEqual(['empty', 1]);

  model.initializer.clear();
  await stores.symbolTreeStore.request.fetch();
  expect(prompt).toHaveBeenCalledOnce();
});

it("what a guest's list lacks is not unavailable while the user's accounts are still coming", async () => {
  const { foregroundStore: stores } = await startStores();
  const accounts = observable({ isLoading: true });
  const { model, prompt } = open(
    Object.create(stores, { tradingAccountsStore: { value: accounts } }),
    'NOBODY',
  );
  await stores.initializer.start();
  expect([model.contentState, prompt.mock.calls.length]).toEqual(['loading', 0]);
  runInAction(() => {
    accounts.isLoading = false;
  });
  expect(model.contentState).toBe('empty');
});

it('a spread-bet account has its own instruments after a restart, when they are asked for before the vault is read', async () => {
  const before = await startStores();
  await signIn(before);
  await before.switchTradingAccountInteractor.ensureActiveAccount('default:5002');
  await until(() => before.activeTradingAccountStore.isSpreadBetAccount);

  const { foregroundStore: stores } = await startStores((app) =>
    app.foregroundStore.symbolListStore.initializer.start(),
  );
  await stores.initializer.start();
  expect(open(stores, 'EURUSD').model.symbol?.name).toBe('EURUSD_SB');
});

it('a spread-bet account keeps its own instruments over a start at which its token cannot be renewed', async () => {
  const before = await startStores();
  await signIn(before);
  await before.switchTradingAccountInteractor.ensureActiveAccount('default:5002');
  await before.foregroundStore.initializer.start();
  movePhoneClock(3_600_000);
  await setFaults({ throttleRenewals: true });

  const { authStore, foregroundStore: stores, networkStore } = await startStores();
  await stores.initializer.start();
  expect(authStore.hasPendingSessionRecovery).toBe(true);
  expect(open(stores, 'EURUSD').model.symbol?.name).toBe('EURUSD_SB');
  expect(stores.symbolTreeStore.availableSymbols.has('EURUSD_SB')).toBe(true);
  // What is the same for everybody does not wait for the token.
  expect((await networkStore.connectorHttpClient.getServerTime({})).unixMs).toBeGreaterThan(0);

  await clearFaults();
  await until(() => authStore.isAuthorized);
  await stores.marketsStore.request.fetch();
  expect(stores.symbolListStore.get('EURUSD_SB')).toBeDefined();
});

it.each([
  ['ann', 1],
  ['tess', 0],
  [undefined, 0],
])(
  'an order of %s from the chart opens %i tickets, for the name that the account trades',
  async (user, count) => {
    const app = await startStores();
    if (user) await signIn(app, user);
    const stores = app.foregroundStore;
    await stores.initializer.start();
    const openTicket = vi.spyOn(stores.appNavigationStore, 'navigateToOrderEntryScreen');
    const type = ProtoOrvoOrderType.ORDER_TYPE_LIMIT;
    open(stores, 'EURUSD_SB').model.onCreateOrderPress({ price: 1.05, type });
    const side = ProtoOrvoTradeSide.TRADE_SIDE_BUY;
    expect(openTicket.mock.calls.flat()).toEqual(
      Array(count).fill({ symbol: 'EURUSD', side, type, price: 1.05, journey: 'Discover' }),
    );
    const chart = new OverviewChartViewModel(stores, { symbolName: 'EURUSD', parentName: 'instrument' });
    chart.onCrosshairPlusButtonPress({ crosshairPrice: 1.05, currentPrice: 1.1 });
    expect(chart.isShowingOrderOptions).toBe(count > 0);
  },
);

it('the screen has the prices, the trades and the costs of the name that the account trades, and each button its side', async () => {
  const { stores } = await startPortfolio({
    positions: [buy('EURUSD', 1.09), buy('GBPUSD', 1.29)],
    orders: ['EURUSD', 'GBPUSD'].map((symbol) => ({
      symbol,
      side: 'buy',
      type: 'limit',
      volume: 1,
      price: 1,
    })),
  });
  const { model } = open(stores, 'EURUSD_SB');
  watch(() => model.hasMarketData);
  await until(() => model.hasMarketData);
  expect([model.bidPrice, model.askPrice]).toEqual(['1.10000', '1.10020']);
  for (const trades of [model.positions, model.orders, model.tradesViewModel.selectedList]) {
    expect(trades).toMatchObject([{ symbol: 'EURUSD' }]);
  }
  await until(() => model.interestInfoViewModel.swapRates?.symbol === 'EURUSD');

  const openTicket = vi.spyOn(stores.appNavigationStore, 'navigateToOrderEntryScreen');
  model.onSellPress();
  model.onBuyPress();
  expect(openTicket.mock.calls.map(([{ side }]) => side)).toEqual([
    ProtoOrvoTradeSide.TRADE_SIDE_SELL,
    ProtoOrvoTradeSide.TRADE_SIDE_BUY,
  ]);

  const { analyticsStore, appNavigationStore, localeStore, portfolioScreenStore } = stores;
  const { confirmation } = portfolioScreenStore.portfolio;
  const ways = { analyticsStore, appNavigationStore, confirmation, localeStore };
  new InstrumentPortfolioViewModel({ instrumentViewModel: model, ...ways }).onCloseTrades();
  expect(confirmation.question).toMatchObject({ type: 'closeGroupPosition', row: { symbol: 'EURUSD' } });
});

it('swap rates that failed are not asked for again once the screen has gone', async () => {
  const { stores } = await startPortfolio({});
  const ask = vi
    .spyOn(stores.networkStore.connectorHttpClient, 'getSwapRates')
    .mockRejectedValue(new Error('Down'));
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  const { model } = open(stores, 'EURUSD');
  await vi.advanceTimersByTimeAsync(0);
  model.initializer.clear();
  await vi.advanceTimersByTimeAsync(10_000);
  vi.useRealTimers();
  expect(ask).toHaveBeenCalledOnce();
});

it("the chart gets its instrument's trades, and offers no order at an old price or without the market's", async () => {
  const { book, stores } = await startPortfolio({
    positions: [buy('EURUSD', 1.09), buy('GBPUSD', 1.29)],
    orders: [{ symbol: 'EURUSD', side: 'buy', type: 'limit', volume: 1, price: 1 }],
  });
  const chart = new OverviewChartViewModel(stores, { symbolName: 'EURUSD', parentName: 'instrument' });
  const isOn = stores.chartSettingsStore.showPositionsAndLiveOrders;
  const position = book.positions.find(({ symbol }) => symbol === 'EURUSD')!;
  expect([chart.trades?.position.toggleStates, chart.trades?.order.toggleStates]).toEqual([
    { [position.positionId]: isOn },
    { [book.orders[0]!.orderId]: isOn },
  ]);

  const yen = new OverviewChartViewModel(stores, { symbolName: 'USDJPY', parentName: 'instrument' });
  expect(yen.trades?.accountCurrency).toBe('USD');

  const press = (crosshairPrice: number, currentPrice: number) => {
    chart.onCrosshairPlusButtonPress({ crosshairPrice, currentPrice });
    return chart.chartPrices;
  };
  expect(press(1.05, 1.11)).toEqual({ crosshairPrice: 1.05, currentPrice: 1.11 });
  expect(press(0, 1.11)).toBeUndefined();
  expect(press(1.05, 0)).toBeUndefined();
  const prices = stores.marketDataStore.get('EURUSD');
  watch(() => prices.item);
  await until(() => !!prices.item);
  expect(press(1.05, 0)).toEqual({ crosshairPrice: 1.05, currentPrice: 1.1 });
  expect(chart.isShowingOrderOptions).toBe(true);
});

it('the quick switch lists each held instrument once with its profit, and moves no card that is pressed', async () => {
  const { stores, track } = await startPortfolio({
    positions: [buy('EURUSD', 1.099, 1), buy('GBPUSD', 1.301, 2), buy('EURUSD', 1.099, 3)],
  });
  const header = new InstrumentExpandableHeaderViewModel(stores);
  expect(
    header.positionSymbols.map(({ name }) => [
      name,
      header.getSymbolFormattedProfitLoss(name),
      header.getSymbolProfitLossStatus(name),
    ]),
  ).toEqual([
    ['EURUSD', '+$200.00', 'positive'],
    ['GBPUSD', '-$100.00', 'negative'],
  ]);
  await stores.portfolioSettingsStore.setMasking(true);
  expect(header.getSymbolProfitLossStatus('GBPUSD')).toBe('neutral');

  const [euro, pound] = header.positionSymbols;
  header.onTabPressed(1);
  for (const symbol of [euro, pound, euro, euro]) header.onSymbolPressed(symbol!);
  expect(header.recentlyViewedSymbols.map(({ name }) => name)).toEqual(['GBPUSD', 'EURUSD']);
  const location = 'Instrument screen - Quick switch - Positions';
  expect(track.mock.calls).toMatchObject(
    ['EURUSD', 'GBPUSD', 'EURUSD'].map((name) => ['Instrument Clicked', { instrument_name: name, location }]),
  );
});
