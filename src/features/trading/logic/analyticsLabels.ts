/*
 * Fixed English labels for trade sides and order types, independent of the app's language.
 */
import { ProtoOrvoOrderType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';

/**
 * The `Record` over the enum makes the compiler demand a label for each member. Unset and
 * unrecognised values share 'Unknown'.
 */
export const ANALYTICS_ORDER_SIDE_MAP: Record<ProtoOrvoTradeSide, string> = {
  [ProtoOrvoTradeSide.TRADE_SIDE_BUY]: 'Buy',
  [ProtoOrvoTradeSide.TRADE_SIDE_SELL]: 'Sell',
  [ProtoOrvoTradeSide.TRADE_SIDE_UNSPECIFIED]: 'Unknown',
  [ProtoOrvoTradeSide.UNRECOGNIZED]: 'Unknown',
};

export const ANALYTICS_ORDER_TYPE_MAP: Record<ProtoOrvoOrderType, string> = {
  [ProtoOrvoOrderType.ORDER_TYPE_LIMIT]: 'Limit',
  [ProtoOrvoOrderType.ORDER_TYPE_MARKET]: 'Market',
  [ProtoOrvoOrderType.ORDER_TYPE_STOP]: 'Stop',
  [ProtoOrvoOrderType.ORDER_TYPE_UNSPECIFIED]: 'Unknown',
  [ProtoOrvoOrderType.UNRECOGNIZED]: 'Unknown',
};

/**
 * Keyed by plain strings, not by the protocol's enum.
 */
export const ANALYTICS_PENDING_ORDER_ENTRY_TYPE_MAP = {
  market: 'Market',
  limit: 'Limit',
  stop: 'Stop',
} as const;
