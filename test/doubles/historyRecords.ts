/*
 * Builds lists of history positions and orders as protocol messages. Shared fragments are spread
 * first and a record's own fields after them, so the record wins, and fromPartial fills in what is
 * left out. The times are reckoned from the clock once, when the module is loaded, so the records
 * have an age and not a fixed date.
 */
import type { Duration } from 'date-fns';
import { sub } from 'date-fns/sub';
import { ProtoOrvoOrderStatus, ProtoOrvoOrderType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { ProtoOrvoHistoryOrder, ProtoOrvoHistoryPosition } from '#/protocol/generated/history';

const { TRADE_SIDE_BUY: BUY, TRADE_SIDE_SELL: SELL } = ProtoOrvoTradeSide;
const { ORDER_TYPE_MARKET, ORDER_TYPE_LIMIT, ORDER_TYPE_STOP } = ProtoOrvoOrderType;

/**
 * Gives whole seconds, not the milliseconds of Date. Months are counted by the calendar, so two of
 * them are no fixed number of seconds.
 */
const getUnixDateBefore = (duration: Duration): number =>
  Math.floor(sub(Date.now(), duration).getTime() / 1000);

/**
 * The market order spreads this too, and sets its own volume of 1.5 over the 1.
 */
const traded = { symbol: 'EURUSD', volume: 1 };
/**
 * Has no side, so each order that spreads it names one: 232003 buys and 239192 sells.
 */
const stopped = { symbol: 'EURUSD', volume: 2.36, type: ORDER_TYPE_STOP, stopPrice: 1.63 };
const limited = { symbol: 'EURUSD', volume: 1, type: ORDER_TYPE_LIMIT, limitPrice: 1.200001, side: BUY };

/** Positions of an account as the connector tells them: two closed, three open. */
export const historyPositionsData = [
  {
    positionId: '161412',
    side: BUY,
    openTime: getUnixDateBefore({ days: 1 }),
    closeTime: getUnixDateBefore({ hours: 2 }),
    modifyTime: getUnixDateBefore({ hours: 2 }),
    profit: -26.03,
    commission: -24.18,
  },
  ...(
    [
      ['161480', SELL, { hours: 3 }, -19.03],
      ['161321', BUY, { days: 2 }, 20.03],
      ['161451', SELL, { months: 2, days: 10 }, 29.03],
    ] as const
  ).map(([positionId, side, before, profit]) => {
    // Read once, so that both times are the same second; two readings could fall on either side of
    // a full one.
    const openTime = getUnixDateBefore(before);
    // The missing closeTime is what makes these positions open.
    return { positionId, side, openTime, modifyTime: openTime, profit };
  }),
  {
    positionId: '161314',
    side: SELL,
    openTime: getUnixDateBefore({ weeks: 2 }),
    closeTime: getUnixDateBefore({ weeks: 2 }),
    modifyTime: getUnixDateBefore({ weeks: 2 }),
    profit: 45.03,
  },
].map((position) => ProtoOrvoHistoryPosition.fromPartial({ ...traded, openPrice: 1.1, ...position }));

/**
 * The side is the opposite of the buy that is protected, since a protection closes it.
 */
const protection = { symbol: 'EURUSD', side: SELL, status: ProtoOrvoOrderStatus.ORDER_STATUS_WORKING };
/**
 * Used twice, inside the first order and as a record of its own, so both must keep the same
 * orderId.
 */
const stopLoss = { ...protection, orderId: 233145, type: ORDER_TYPE_STOP, stopPrice: 0.5 };
/**
 * For a buy at 0.98574 the profit is taken above, at 1.5, and the loss stopped below, at 0.5.
 */
const takeProfit = { ...protection, orderId: 233144, type: ORDER_TYPE_LIMIT, limitPrice: 1.5 };

/** Its orders: one for each thing that may become of one, and the protections of the first, without a volume. */
export const historyOrdersData = [
  {
    ...traded,
    orderId: 233143,
    type: ORDER_TYPE_MARKET,
    side: BUY,
    volume: 1.5,
    status: ProtoOrvoOrderStatus.ORDER_STATUS_COMPLETED,
    price: 0.98574,
    positionEffect: 'OPEN',
    modifyTime: getUnixDateBefore({ hours: 2 }),
    stopLoss,
    takeProfit,
  },
  { ...stopLoss, positionEffect: 'CLOSE', modifyTime: getUnixDateBefore({ hours: 2 }) },
  { ...takeProfit, positionEffect: 'CLOSE', modifyTime: getUnixDateBefore({ hours: 2 }) },
  {
    ...stopped,
    orderId: 232003,
    side: BUY,
    status: ProtoOrvoOrderStatus.ORDER_STATUS_CANCELED,
    positionEffect: 'OPEN',
    modifyTime: getUnixDateBefore({ days: 3 }),
  },
  {
    ...limited,
    orderId: 229801,
    status: ProtoOrvoOrderStatus.ORDER_STATUS_REJECTED,
    positionEffect: 'OPEN',
    modifyTime: getUnixDateBefore({ weeks: 2 }),
    rejectReason: 'Not enough margin',
  },
  {
    ...limited,
    orderId: 229832,
    status: ProtoOrvoOrderStatus.ORDER_STATUS_EXPIRED,
    positionEffect: 'OPEN',
    modifyTime: getUnixDateBefore({ months: 2 }),
  },
  {
    ...stopped,
    orderId: 239192,
    side: SELL,
    status: ProtoOrvoOrderStatus.ORDER_STATUS_CANCELED,
    positionEffect: 'CLOSE',
    modifyTime: getUnixDateBefore({ days: 3 }),
  },
].map((order) => ProtoOrvoHistoryOrder.fromPartial(order));
