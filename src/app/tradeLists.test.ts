import { setTimeout as sleep } from 'node:timers/promises';
import { describe, expect, it, vi } from 'vitest';
import { startPortfolio, until, watch } from '../../test/startPortfolio';
import { desk, setFaults, startStores, withSandbox } from '../../test/startStores';

const day = (number: number) => `2026-03-0${number}T10:00:00Z`;

const BOOK = {
  positions: [
    { symbol: 'EURUSD', side: 'buy', volume: 1, openPrice: 1.09, stopLoss: 1.05, openTime: day(1) },
    { symbol: 'GBPUSD', side: 'buy', volume: 2, openPrice: 1.299, openTime: day(3) },
    { symbol: 'EURUSD', side: 'sell', volume: 0.5, openPrice: 1.09, openTime: day(5) },
  ],
  orders: [
    {
      symbol: 'EURUSD',
      side: 'buy',
      type: 'limit',
      volume: 0.003,
      price: 1.06,
      stopLoss: 1.05,
      takeProfit: 1.2,
      expires: 'day',
      time: day(1),
    },
    { symbol: 'GBPUSD', side: 'sell', type: 'stop', volume: 0.3, price: 1.2, time: day(2) },
  ],
} as const;

const SORTING = { POSITION_ORDER_SORTING_2026_06: true };

withSandbox();

describe('the rows', () => {
  it('describe orders, with the price at which each would be filled', async () => {
    const { model, orderRows } = await startPortfolio(BOOK, SORTING);
    model.onTabPress('Orders');
    expect(orderRows()).toMatchObject([
      {
        price: '1.20000',
        volume: '0.30',
        type: 'Stop',
        tags: ['Good till cancelled'],
        marketPriceType: 'Bid',
      },
      {
        price: '1.06000',
        volume: '0.003',
        type: 'Limit',
        tags: ['Stop loss', 'Take profit', 'Good for the day'],
        marketPriceType: 'Ask',
      },
    ]);
    const prices = watch(() => orderRows().map((row) => row.getSymbolMarketPrice()));
    expect(prices[0]).toEqual(['-', '-']);
    await vi.waitFor(() => expect(prices.at(-1)).toEqual(['1.30000', '1.10020']), 4000);
  });

  it('are masked with their figures, unless the list says otherwise', async () => {
    const { stores, portfolio, positionRows, openList } = await startPortfolio(BOOK, SORTING);
    const plain = openList({ location: 'Instrument Screen', symbol: 'EURUSD', isMasking: false });
    stores.portfolioSettingsStore.toggleMasking();
    await until(() => portfolio.isMasked);
    expect(positionRows()[0]).toMatchObject({ price: '•••••', volume: '•••••', rawVolume: '0.50' });
    expect(positionRows(plain).map(({ price, volume }) => `${volume} ${price}`)).toEqual([
      '0.50 1.09000',
      '1.00 1.09000',
    ]);
    expect(portfolio.figures.getProfitLoss({ symbol: 'EURUSD' })).toEqual({
      value: '$•••••',
      status: 'neutral',
      rawValue: '+$490.00',
      rawStatus: 'positive',
    });
    expect(portfolio.figures.getMargin('EURUSD')).toBe('$•••••');
    const { positionId } = positionRows()[0]!;
    expect([
      portfolio.figures.getPositionProfitStr(positionId),
      portfolio.figures.getPositionProfitState(positionId),
    ]).toEqual(['$•••••', 'neutral']);
  });

  it('stay masked under another account, and after a restart', async () => {
    const { app, stores } = await startPortfolio(BOOK);
    await stores.portfolioSettingsStore.setMasking(true);
    app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
    await app.foregroundStore.initializer.start();
    expect(app.foregroundStore.portfolioSettingsStore.isMasked).toBe(true);

    const restarted = await startStores();
    await until(() => restarted.activeTradingAccountStore.activeAccount !== undefined);
    await restarted.foregroundStore.initializer.start();
    await until(() => restarted.foregroundStore.portfolioSettingsStore.isMasked);
  });

  it('that are stale stay, but as an error', async () => {
    const { model } = await startPortfolio(BOOK);
    expect(model.hasError).toBe(false);
    vi.spyOn(model.portfolio, 'isStale', 'get').mockReturnValue(true);
    expect([model.hasError, model.selectedList.length]).toEqual([true, 3]);
  });

  it('form groups also of instruments that the catalogue does not know', async () => {
    const { stores, model } = await startPortfolio(BOOK, SORTING);
    vi.spyOn(stores.symbolListStore, 'get').mockReturnValue(undefined);
    model.onIconTabPress('Consolidated');
    expect(model.selectedList).toEqual([
      { count: 2, symbol: 'EURUSD', type: 'Position' },
      { count: 1, symbol: 'GBPUSD', type: 'Position' },
    ]);
  });

  it('of one instrument are of their own kind, whatever the tab', async () => {
    const { model, openList } = await startPortfolio(BOOK);
    const orders = openList({ location: 'Portfolio', symbol: 'GBPUSD', type: 'Order' });
    expect([model.selectedTradeTab, orders.selectedList]).toMatchObject(['Positions', [{ volume: '0.30' }]]);
  });
});

describe('the figures', () => {
  it('add up, and the margin of a hedge is the one that the broker takes', async () => {
    const { app, portfolio, positionRows } = await startPortfolio(
      { positions: [BOOK.positions[0], BOOK.positions[2]] },
      SORTING,
    );
    expect(
      positionRows().map(({ positionId }) => portfolio.figures.getPositionProfitStr(positionId)),
    ).toEqual(['-$510.00', '+$1,000.00']);
    expect([portfolio.figures.getSymbolProfitStr('EURUSD'), portfolio.figures.totalProfitLoss.value]).toEqual(
      ['+$490.00', '+$490.00'],
    );
    const margin = Number(portfolio.figures.getMargin('EURUSD').replace(/[$,]/g, ''));
    expect(margin).toBeCloseTo(app.accountMetricsStore.accountMetrics!.metrics!.usedMargin, 1);
  });

  it('are no gain where they are missing', async () => {
    const { app, portfolio } = await startPortfolio(BOOK);
    expect([
      portfolio.figures.getPositionProfitStr('1'),
      portfolio.figures.getPositionProfitState('1'),
    ]).toEqual(['-', 'neutral']);
    // Another account, whose figures cannot come.
    await setFaults({ refuseSockets: true, dropSockets: true });
    app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
    await until(() => app.foregroundStore.accountSummaryViewModel.shouldDashMissingMetrics);
    const next = app.foregroundStore.portfolioScreenStore.portfolio;
    expect(next.figures.totalProfitLoss).toMatchObject({ value: '--', status: 'neutral' });
    expect(next.figures.getSymbolProfitStr('XAUUSD')).toBe('--');
  });

  it('of positions that have come before them are not 0, least of all in the sheet that closes them', async () => {
    const { app, openList } = await startPortfolio({});
    await desk.setBook({ balance: 100_000, ...BOOK }, '5004');
    app.accountMetricsStore.initializer.clear();
    app.switchTradingAccountInteractor.ensureActiveAccount('default:5004');
    const model = openList({ location: 'Portfolio' }, app.foregroundStore);
    const { portfolio } = model;
    await until(() => portfolio.hasPositions);
    expect(app.accountMetricsStore.isLoading).toBe(true);
    model.onCloseAllPress();
    const unknown = { profit: '--', status: 'neutral', profitLossLabel: 'P&L' };
    expect(model.closeSymbolModalProps).toMatchObject(unknown);
    model.onCloseGroupPositionPress({ symbol: 'EURUSD' });
    expect(model.closeSymbolModalProps).toMatchObject(unknown);
    expect(portfolio.figures.getMargin('EURUSD')).toBe('--');
    // Nothing is held in it.
    expect([portfolio.figures.getSymbolProfitStr('AUDUSD'), portfolio.figures.getMargin('AUDUSD')]).toEqual([
      '$0.00',
      '$0.00',
    ]);
  });
});

describe('sorting', () => {
  it('orders rows and groups by each field in each direction', async () => {
    const { model, positionRows } = await startPortfolio(BOOK, SORTING);
    for (const [field, direction, volumes, firstGroup] of [
      // A group stands at its newest position in one direction and at its oldest in the other.
      ['openDate', 'desc', '0.50 2.00 1.00', 'EURUSD'],
      ['openDate', 'asc', '1.00 2.00 0.50', 'EURUSD'],
      ['pnl', 'desc', '1.00 2.00 0.50', 'EURUSD'],
      ['pnl', 'asc', '0.50 2.00 1.00', 'GBPUSD'],
      ['exposure', 'desc', '2.00 1.00 0.50', 'GBPUSD'],
      ['exposure', 'asc', '0.50 1.00 2.00', 'EURUSD'],
    ] as const) {
      model.sortingViewModel.onSortButtonPress();
      model.sortingViewModel.activeSortingViewModel.onOptionPress(field, direction);
      model.onIconTabPress('List');
      const rows = positionRows()
        .map(({ volume }) => volume)
        .join(' ');
      model.onIconTabPress('Consolidated');
      expect([field, direction, rows, model.selectedList[0]?.symbol]).toEqual([
        field,
        direction,
        volumes,
        firstGroup,
      ]);
      expect(model.sortingViewModel.isVisibleModal).toBe(false);
    }
  });

  it("by exposure compares in the account's currency", async () => {
    const trade = { side: 'buy', volume: 1 } as const;
    const { model, positionRows } = await startPortfolio(
      {
        positions: [
          { ...trade, symbol: 'USDJPY' },
          { ...trade, symbol: 'GBPUSD' },
        ],
      },
      SORTING,
    );
    model.sortingViewModel.positionsSortingViewModel.onOptionPress('exposure', 'desc');
    // Fifteen million yen are less than 130,000 dollars.
    await until(() => positionRows()[0]?.symbol === 'GBPUSD');
  });

  it('by profit hands out a new list of 500 only when it has changed, and then with the rows that it had', async () => {
    const positions = Array.from(
      { length: 500 },
      (_, index) =>
        ({
          symbol: 'EURUSD',
          side: 'buy',
          volume: 0.01,
          openPrice: (105_000 + index * 10) / 100_000,
        }) as const,
    );
    const { model, portfolio, positionRows } = await startPortfolio({ positions }, SORTING);
    model.sortingViewModel.positionsSortingViewModel.onOptionPress('pnl', 'desc');
    const lists = watch(() => model.selectedList);
    const inOpenMarkets = watch(() => portfolio.openMarketPositions);
    const { positionId } = positionRows()[0]!;
    await desk.pinPrice('EURUSD', 1.11, 1.1102);
    await until(() => portfolio.figures.getPositionProfitValue(positionId) === 60);
    // The clock that tells of closed markets has ticked by then.
    await sleep(1100);
    expect([lists.length, inOpenMarkets.length]).toEqual([1, 1]);

    await portfolio.actions.onClosePositionPress({ positionId, lots: '', symbol: '' });
    expect(model.selectedList).toHaveLength(499);
    expect(model.selectedList.every((row, index) => row === lists[0]![index + 1])).toBe(true);
  });
});

describe('the tab', () => {
  it('follows the trades until the user chooses, and Home chooses by itself', async () => {
    const { stores, model, portfolio } = await startPortfolio(BOOK);
    const home = stores.tradesTabSelectorStore.homeTabSelectorViewModel;
    expect(model.selectedTradeTab).toBe('Positions');
    await desk.setBook({ orders: BOOK.orders });
    await until(() => !portfolio.hasPositions);
    expect(model.selectedTradeTab).toBe('Orders');
    model.onTabPress('Positions');
    expect([model.selectedTradeTab, model.isEmptyTradeView, home.activeTab]).toEqual([
      'Positions',
      true,
      'Orders',
    ]);
  });
});

describe('a press', () => {
  it('opens a group or an order through the screen that shows it, and nothing for a trade that is gone', async () => {
    const { app, model, orderRows } = await startPortfolio(BOOK, SORTING);
    const navigate = vi.spyOn(app.navigationStore, 'navigate');
    const handler = {
      openOrderDetail: vi.fn(),
      openConsolidatedPositions: vi.fn(),
      openConsolidatedOrders: vi.fn(),
    };
    model.setNavigationHandler(handler);
    model.onConsolidatedOrderPress('GBPUSD');
    expect(handler.openConsolidatedOrders).toHaveBeenCalledWith('GBPUSD', 'Portfolio');
    const { orderId, onRowPress } = orderRows()[0]!;
    onRowPress(orderId);
    model.handleOrderRowPress(1);
    model.handlePositionRowPress('1');
    expect(handler.openOrderDetail.mock.calls).toMatchObject([[{ orderId, symbol: 'GBPUSD' }, 'USD']]);
    expect(navigate).not.toHaveBeenCalled();

    model.setNavigationHandler(undefined);
    model.onConsolidatedPositionPress({ symbol: 'EURUSD' });
    expect(navigate.mock.calls[0]?.[1]).toMatchObject({
      params: { screen: 'SymbolTradesScreen', params: { symbol: 'EURUSD', type: 'Position' } },
    });
  });
});

describe('the header', () => {
  it.each([true, false])('offers the history, and price alerts by flag: %s', async (hasAlerts) => {
    const { model } = await startPortfolio(BOOK, { PRICE_ALERTS_2025_10: hasAlerts });
    expect([model.isVisibleHistory, model.isVisiblePriceAlert]).toEqual([true, hasAlerts]);
  });
});
