import { autorun } from 'mobx';
import { expect, it, onTestFinished } from 'vitest';
import { ModifyOrderViewModel } from '#/features/manage-trade/view-models/order/legacy/ModifyOrderViewModel';
import { ManagePendingOrderViewModel } from '#/features/manage-trade/view-models/order/ManagePendingOrderViewModel';
import { ManagePositionViewModel } from '#/features/manage-trade/view-models/position/ManagePositionViewModel';
import { OrderEntryScreenViewModel } from '#/features/order-entry/view-models/OrderEntryScreenViewModel';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { startPortfolio, until } from '../../test/startPortfolio';
import { desk, withSandbox } from '../../test/startStores';

withSandbox();

const SIDES = { buy: ProtoOrvoTradeSide.TRADE_SIDE_BUY, sell: ProtoOrvoTradeSide.TRADE_SIDE_SELL };
type Side = keyof typeof SIDES;
type Started = Awaited<ReturnType<typeof startPortfolio>>;

const openTicket = async (stores: Started['stores'], symbol: string, side: Side) => {
  const ticket = new OrderEntryScreenViewModel(stores, { symbol, side: SIDES[side] });
  ticket.initializer.start();
  onTestFinished(ticket.initializer.clear);
  onTestFinished(autorun(() => ticket.placeOrderButtonDisabled));
  await until(() => !!ticket.lotsInput && !!ticket.marketPrice && !!ticket.conversionRate);
  return ticket;
};

it.each([
  ['-100.40', 'EURUSD', 'buy', '1', [1.1, 1.1001]],
  ['-10', 'EURUSD', 'sell', '0.03', [1.1, 1.1001]],
  ['-650', 'OATS', 'buy', '10', [342, 342.25]],
  ['-650', 'OATS', 'sell', '10', [342, 342.25]],
  ['-77.77', 'XAUUSD', 'buy', '0.13', [4000, 4000.5]],
  ['-33.33', 'US500', 'sell', '7', [6000, 6000.5]],
  ['-50', 'UK100', 'buy', '3', [9000, 9001]],
  ['-20', 'AAPL', 'sell', '33', [200, 200.05]],
  ['-99.99', 'BTCUSD', 'buy', '0.07', [77_000, 77_050]],
] as const)(
  'a stop loss of %s on %s, %s of %s lots, loses no more when it is hit, and the next price would',
  async (typed, symbol, side, lots, [bid, ask]) => {
    await desk.pinPrice(symbol, bid, ask);
    const { stores } = await startPortfolio({ balance: 1_000_000 });
    const ticket = await openTicket(stores, symbol, side);
    ticket.lotsInput?.onInputChange(lots);
    ticket.stopLoss.onToggle();
    ticket.stopLoss.onSelectTab('Amount');
    ticket.stopLoss.amountViewModel.input?.onInputChange(typed);
    const stopLoss = ticket.stopLoss.price!;
    await ticket.onPlaceOrder();
    await desk.pinPrice(symbol, stopLoss, stopLoss);
    const [closed] = (await desk.readBook()).history.positions;
    expect(closed).toMatchObject({ closePrice: stopLoss });
    const { openPrice = 0, profit = 0 } = closed ?? {};
    const steps = Math.abs(stopLoss - openPrice) / ticket.symbol!.priceIncrement;
    expect(profit).toBeGreaterThanOrEqual(Number(typed));
    expect((profit / steps) * (steps + 1)).toBeLessThan(Number(typed));
  },
);

it.each([
  ['EURUSD', 'sell', '0.5', [1.1, 1.1001]],
  ['OATS', 'buy', '10', [342, 343.25]],
  ['XAUUSD', 'sell', '0.13', [4000, 4001.6]],
  ['US500', 'buy', '7', [6000, 6000.5]],
  ['AAPL', 'sell', '33', [200, 200.06]],
  ['BTCUSD', 'buy', '0.07', [77_000, 77_054]],
] as const)(
  'the stop loss that is offered on %s, %s of %s lots, outlives a move of three spreads, and loses what it said',
  async (symbol, side, lots, [bid, ask]) => {
    await desk.pinPrice(symbol, bid, ask);
    const { app, stores } = await startPortfolio(
      { balance: 1_000_000 },
      { SLTP_PERCENT_DEFAULT_DISTANCE_2026_07: false },
    );
    const ticket = await openTicket(stores, symbol, side);
    ticket.lotsInput?.onInputChange(lots);
    ticket.stopLoss.onToggle();
    const { amountViewModel, price = 0 } = ticket.stopLoss;
    const { amount } = amountViewModel;
    await ticket.onPlaceOrder();
    const move = (ask - bid) * (side === 'buy' ? -3 : 3);
    await desk.pinPrice(symbol, bid + move, ask + move);
    await until(() => app.portfolioStore.positions.length === 1);
    await desk.pinPrice(symbol, price, price);
    const [closed] = (await desk.readBook()).history.positions;
    expect(closed).toMatchObject({ closePrice: price, profit: Number(amount?.toFixed(2)) });
  },
);

/** The two protections on each screen that offers them, and the price from which they are measured. */
const openAllEditors = async ({ app, stores }: Started, symbol: string, side: Side) => {
  const ticket = await openTicket(stores, symbol, side);
  const pending = await openTicket(stores, symbol, side);
  pending.onSelectOrderType('limitStop');
  const { positionId } = app.portfolioStore.positions[0]!;
  const { orderId } = app.portfolioStore.orders[0]!;
  const position = new ManagePositionViewModel(stores, { positionId, routeKey: '' });
  const order = new ManagePendingOrderViewModel(stores, {
    orderId,
    symbol,
    routeKey: '',
    analytics: { screenId: '', linkText: '' },
  });
  const olderSheet = new ModifyOrderViewModel(stores, { orderId, symbol, routeKey: '' });
  await until(() => !!position.initialPriceBasis && !!order.marketPrice);
  const { stopLossViewModel, takeProfitViewModel } = position.positionRiskTabViewModel!;
  const ofPosition = { stopLoss: stopLossViewModel, takeProfit: takeProfitViewModel };
  return Object.entries({ ticket, pending, position, order, olderSheet }).map(([name, host]) => {
    const { stopLoss, takeProfit } = host instanceof ManagePositionViewModel ? ofPosition : host;
    return { name, from: host.initialPriceBasis!, stopLoss: stopLoss!, takeProfit: takeProfit! };
  });
};

it.each([
  ['USDJPY', 'sell', [150, 150.03], 0.15],
  ['OATS', 'buy', [342, 343.25], 6.25],
  ['XAUUSD', 'sell', [4000, 4001.6], 8],
  ['UK100', 'buy', [9000, 9001.4], 7],
  ['AAPL', 'sell', [200, 200.06], 0.3],
  ['BTCUSD', 'buy', [77_000, 77_054], 270],
  ['BTCUSD', 'sell', [77_000, 77_054], 270],
] as const)(
  'on %s, to %s at %j, every screen offers protections five spreads, %f, from the entry',
  async (symbol, side, [bid, ask], distance) => {
    await desk.pinPrice(symbol, bid, ask);
    const sign = side === 'buy' ? 1 : -1;
    const trade = { symbol, side, volume: 1 };
    const started = await startPortfolio(
      {
        balance: 10_000_000,
        positions: [trade],
        orders: [{ ...trade, type: 'limit', price: bid * (1 - sign / 10) }],
      },
      { SLTP_PERCENT_DEFAULT_DISTANCE_2026_07: false },
    );
    for (const { name, from, stopLoss, takeProfit } of await openAllEditors(started, symbol, side)) {
      stopLoss.onToggle();
      takeProfit.onToggle();
      const read = ({ price = 0 }) => Number(((price - from) * sign).toFixed(5));
      expect([name, read(stopLoss), read(takeProfit), stopLoss.hasError]).toEqual([
        name,
        -distance,
        distance,
        false,
      ]);
    }
  },
);
