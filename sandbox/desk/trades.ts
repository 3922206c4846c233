import {
  ProtoOrvoOrderStatus,
  ProtoOrvoOrderType,
  ProtoOrvoTimeInForce,
  ProtoOrvoTradeSide,
} from '../../src/protocol/generated/enums.ts';
import type { ProtoOrvoHistoryOrder } from '../../src/protocol/generated/history.ts';
import type { Quote } from '../world/Instrument.ts';
import type { Cents } from './money.ts';

export const { TRADE_SIDE_BUY: BUY, TRADE_SIDE_SELL: SELL } = ProtoOrvoTradeSide;
export const {
  ORDER_TYPE_MARKET: MARKET,
  ORDER_TYPE_LIMIT: LIMIT,
  ORDER_TYPE_STOP: STOP,
} = ProtoOrvoOrderType;
export const {
  TIME_IN_FORCE_DAY: DAY,
  TIME_IN_FORCE_GTC: GTC,
  TIME_IN_FORCE_GTD: GTD,
} = ProtoOrvoTimeInForce;
export const {
  ORDER_STATUS_ACCEPTED: ACCEPTED,
  ORDER_STATUS_WORKING: WORKING,
  ORDER_STATUS_CANCELED: CANCELED,
  ORDER_STATUS_COMPLETED: COMPLETED,
  ORDER_STATUS_EXPIRED: EXPIRED,
  ORDER_STATUS_REJECTED: REJECTED,
} = ProtoOrvoOrderStatus;

export type Side = ProtoOrvoTradeSide;

/** Kept as the history tells it, which is a working order with some fields more. `price` is always set. */
export type Order = ProtoOrvoHistoryOrder;

export type Position = {
  id: number;
  symbol: string;
  side: Side;
  volume: number;
  openPrice: number;
  /** Unix seconds, like the times of orders. */
  openTime: number;
  modifyTime: number;
  commission: Cents;
  swap: Cents;
  /** The order that opened it. It goes on holding the stop loss and the take profit. */
  order: Order;
};

export const PROTECTIONS = ['stopLoss', 'takeProfit'] as const;

export type Protection = (typeof PROTECTIONS)[number];

/** What a protection belongs to: a position with its opening order, or a pending order alone. */
export type Parent = { order: Order; position?: Position };

export const opposite = (side: Side): Side => (side === BUY ? SELL : BUY);

export const direction = (side: Side): number => (side === BUY ? 1 : -1);

export const dealingPrice = (side: Side, { bid, ask }: Quote): number => (side === BUY ? ask : bid);

export const toSeconds = (time: number): number => Math.floor(time / 1000);

export const priceFields = (type: Order['type'], price: number) => ({
  price,
  limitPrice: type === LIMIT ? price : 0,
  stopPrice: type === STOP ? price : 0,
});

export const listProtections = (order: Order): Order[] => PROTECTIONS.flatMap((kind) => order[kind] ?? []);

/** Whether the market has come to the price of a limit or a stop order. */
export const isReached = ({ side, type, price }: Order, quote: Quote): boolean => {
  const rise = direction(side) * (dealingPrice(side, quote) - price);
  return type === LIMIT ? rise <= 0 : rise >= 0;
};
