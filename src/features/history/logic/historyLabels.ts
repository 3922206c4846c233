/*
 * Finds the text for an order's type or status, or for the reason a position was closed. Tables
 * turn the protocol's enums into label names, and the caller passes in the labels of the current
 * language. What a table lacks falls back to a default reason, to market, or to an empty text.
 */
import {
  ProtoOrvoOrderStatus,
  ProtoOrvoOrderType,
  ProtoOrvoPositionCloseReason,
} from '#/protocol/generated/enums';

type CloseReasonLabels = Record<'default' | 'byStopLoss' | 'byTakeProfit', string>;
type OrderStatusLabels = Record<'filled' | 'pending' | 'cancelled' | 'rejected' | 'expired', string>;
type OrderTypeLabels = Record<'market' | 'limit' | 'stop', string>;
/**
 * Spells out six keys, from marketOpen to stopClose, so a missing translation is a type error.
 */
type TypeEffectLabels = Record<`${keyof OrderTypeLabels}${'Open' | 'Close'}`, string>;

const CLOSE_REASONS: Partial<Record<ProtoOrvoPositionCloseReason, keyof CloseReasonLabels>> = {
  [ProtoOrvoPositionCloseReason.POSITION_CLOSE_REASON_BY_STOP_LOSS]: 'byStopLoss',
  [ProtoOrvoPositionCloseReason.POSITION_CLOSE_REASON_BY_TAKE_PROFIT]: 'byTakeProfit',
};

/**
 * Accepted and working share one label, as they share one filter in historyFilters.
 */
const ORDER_STATUSES: Partial<Record<ProtoOrvoOrderStatus, keyof OrderStatusLabels>> = {
  [ProtoOrvoOrderStatus.ORDER_STATUS_COMPLETED]: 'filled',
  [ProtoOrvoOrderStatus.ORDER_STATUS_ACCEPTED]: 'pending',
  [ProtoOrvoOrderStatus.ORDER_STATUS_WORKING]: 'pending',
  [ProtoOrvoOrderStatus.ORDER_STATUS_CANCELED]: 'cancelled',
  [ProtoOrvoOrderStatus.ORDER_STATUS_REJECTED]: 'rejected',
  [ProtoOrvoOrderStatus.ORDER_STATUS_EXPIRED]: 'expired',
};

const ORDER_TYPES: Partial<Record<ProtoOrvoOrderType, keyof OrderTypeLabels>> = {
  [ProtoOrvoOrderType.ORDER_TYPE_LIMIT]: 'limit',
  [ProtoOrvoOrderType.ORDER_TYPE_STOP]: 'stop',
};

/**
 * Market is not in the table, so it and an unspecified type both end up here as 'market'.
 */
const getTypeName = (type: ProtoOrvoOrderType): keyof OrderTypeLabels => ORDER_TYPES[type] ?? 'market';

export const getPositionCloseReasonLabel = (
  reason: ProtoOrvoPositionCloseReason,
  labels: CloseReasonLabels,
): string => labels[CLOSE_REASONS[reason] ?? 'default'];

/** Empty for a status without a name. */
export const getOrderStatusLabel = (
  status: ProtoOrvoOrderStatus,
  labels: Partial<OrderStatusLabels>,
): string => {
  // Two things can be absent: the name of the status, and its label, since the caller may pass
  // only some of them.
  const name = ORDER_STATUSES[status];
  return (name && labels[name]) ?? '';
};

export const getOrderTypeLabel = (type: ProtoOrvoOrderType, labels: OrderTypeLabels): string =>
  labels[getTypeName(type)];

/** Says also whether the order opens or closes a position, if the connector has told. */
export const getOrderTypeEffectLabel = (
  type: ProtoOrvoOrderType,
  effect: string | undefined,
  effectLabels: TypeEffectLabels,
  typeLabels: OrderTypeLabels,
): string => {
  // A limit order with effect 'CLOSE' reads limitClose. With no effect, or an unknown one, it gets
  // the plain limit label.
  const name = getTypeName(type);
  if (effect === 'OPEN') return effectLabels[`${name}Open`];
  if (effect === 'CLOSE') return effectLabels[`${name}Close`];
  return typeLabels[name];
};
