import { autorun } from 'mobx';
import { expect, it, onTestFinished } from 'vitest';
import { OrderEntryScreenViewModel } from '#/features/order-entry/view-models/OrderEntryScreenViewModel';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { startPortfolio, until } from '../../test/startPortfolio';
import { desk, withSandbox } from '../../test/startStores';

withSandbox();

const SIDES = { buy: ProtoOrvoTradeSide.TRADE_SIDE_BUY, sell: ProtoOrvoTradeSide.TRADE_SIDE_SELL };
type Side = keyof typeof SIDES;
type Stores = Awaited<ReturnType<typeof startPortfolio>>['stores'];

const openTicket = async (stores: Stores, symbol: string, side: Side) => {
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
