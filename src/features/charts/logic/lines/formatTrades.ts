/*
 * Formats positions and orders as chart lines, keyed by their ids. Both kinds share the same path
 * for protections, which takes a callback that prices a stop loss or take profit. Positions price
 * them with `getRiskReward`, which gives 0 on the wrong side of the open price, and orders go
 * straight to the estimate. Each amount ends in `formatAmount`, so a 0 from either becomes a dash.
 */
import type { ChartOrderLine, ChartPositionLine } from '#/chart-page/messages/tradeLines';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import { Exact } from '#/features/trading/logic/Exact';
import { getOrderType } from '#/features/trading/logic/orderType';
import { getEstimatedRiskReward } from '#/features/trading/logic/ratios';
import { getOrderSide } from '#/features/trading/logic/tradeSide';
import type { ProtoOrvoOrder, ProtoOrvoPosition } from '#/protocol/generated/orders';
import { getRiskReward } from './getRiskReward';

export type TradeFormat = Pick<NumericFormatterStore, 'formatCurrency' | 'formatTradeSize'> & {
  lotSize: number | undefined;
  /** From the instrument's quote currency to the account's. */
  conversionRate: number | undefined;
  accountCurrency: string;
};

/**
 * Undefined, 0 and NaN all give "-". The test runs before rounding, so 0.004 still goes to the
 * formatter.
 */
const formatAmount = (
  amount: number | undefined,
  { formatCurrency, accountCurrency }: TradeFormat,
): string =>
  amount
    ? formatCurrency({
        value: new Exact(amount).toFixed(2),
        currencyCode: accountCurrency,
        shouldShowPositiveSign: true,
      })
    : '-';

/**
 * A stop loss triggers at its `stopPrice` and a take profit at its `limitPrice`, so each reads a
 * different member. A missing protection stays undefined, and `amountAt` is not called for it.
 */
const formatProtections = (
  parentId: string,
  { stopLoss, takeProfit }: Pick<ProtoOrvoOrder, 'stopLoss' | 'takeProfit'>,
  amountAt: (type: 'risk' | 'reward', price: number) => string,
): Pick<ChartOrderLine, 'stopLoss' | 'takeProfit'> => ({
  stopLoss: stopLoss && {
    id: String(stopLoss.orderId),
    parentId,
    price: stopLoss.stopPrice,
    loss: amountAt('risk', stopLoss.stopPrice),
  },
  takeProfit: takeProfit && {
    id: String(takeProfit.orderId),
    parentId,
    price: takeProfit.limitPrice,
    profit: amountAt('reward', takeProfit.limitPrice),
  },
});

/**
 * When two lines share an id, the later one replaces the earlier.
 */
const byId = <Line extends { id: string }>(lines: Line[]): Record<string, Line> =>
  Object.fromEntries(lines.map((line) => [line.id, line]));

export const getFormattedPositionTrades = ({
  positions,
  getProfit,
  ...format
}: TradeFormat & {
  positions: readonly ProtoOrvoPosition[];
  getProfit: (positionId: string) => number | undefined;
}): Record<string, ChartPositionLine> => {
  // `getRiskReward` needs a number for the lot size, so an unknown one goes in as 0. The
  // conversion rate may stay undefined.
  const { lotSize = 0, conversionRate } = format;
  return byId(
    positions.map((position) => {
      const { positionId, side, openPrice, volume } = position;
      return {
        id: positionId,
        lots: format.formatTradeSize(volume),
        price: openPrice,
        pl: formatAmount(getProfit(positionId), format),
        side: getOrderSide(side),
        ...formatProtections(positionId, position, (type, price) =>
          formatAmount(
            getRiskReward({ type, lotSize, conversionRate, side, openPrice, volume, price }),
            format,
          ),
        ),
      };
    }),
  );
};

export const getFormattedOrderTrades = ({
  orders,
  ...format
}: TradeFormat & { orders: readonly ProtoOrvoOrder[] }): Record<string, ChartOrderLine> =>
  byId(
    orders.map((order) => {
      const { volume } = order;
      const id = String(order.orderId);
      // Whatever `getOrderType` does not call "Stop" is drawn as a limit order, and its entry is
      // then read from `limitPrice`. The type has to be settled before the price.
      const type = getOrderType(order.type) === 'Stop' ? 'Stop' : 'Limit';
      const entryPrice = type === 'Stop' ? order.stopPrice : order.limitPrice;
      return {
        id,
        lots: format.formatTradeSize(volume),
        price: entryPrice,
        type,
        side: getOrderSide(order.side),
        ...formatProtections(id, order, (protectionType, protectionPrice) =>
          formatAmount(
            getEstimatedRiskReward({ protectionType, protectionPrice, entryPrice, volume }, format),
            format,
          ),
        ),
      };
    }),
  );
