/*
 * Rebuilds order events from the order history, in the form that the toast handlers know from
 * pushes. Each order yields one event, in the order of the list, and the positions supply what the
 * order lacks: profit, reason for closing, volume and the link to the parent. Signs, status and
 * details are adapted to what the handlers compare. Times are given both by the connector's clock
 * and by the device's.
 */
import { cleanLots } from '#/features/instruments/logic/cleanNumber';
import type { ProtoOrvoOrderEvent } from '#/protocol/generated/account-events';
import {
  ProtoOrvoOrderStatus,
  ProtoOrvoOrderType,
  ProtoOrvoPositionCloseReason,
  ProtoOrvoTradeSide,
} from '#/protocol/generated/enums';
import type { ProtoOrvoHistoryOrder, ProtoOrvoOrderHistoryRes } from '#/protocol/generated/history';
import type { ConnectorEvent } from './OrderEvent';

/** The connector's clocks may differ by so much among themselves. */
export const CLOCK_TOLERANCE_MS = 3000;

/** An order event that was never pushed to this device, made from the order history. */
export type PastEvent = ConnectorEvent &
  Pick<ProtoOrvoOrderEvent, 'orderId' | 'orderStatus' | 'symbol' | 'type' | 'side' | 'units'> &
  Pick<ProtoOrvoHistoryOrder, 'tif' | 'expiryDate'> & {
    /** By the device's clock. */
    happenedAt: number;
  };

const CLOSE_REASONS: Partial<Record<ProtoOrvoPositionCloseReason, string>> = {
  [ProtoOrvoPositionCloseReason.POSITION_CLOSE_REASON_BY_STOP_LOSS]: 'By Stop Loss',
  [ProtoOrvoPositionCloseReason.POSITION_CLOSE_REASON_BY_TAKE_PROFIT]: 'By Take Profit',
  [ProtoOrvoPositionCloseReason.POSITION_CLOSE_REASON_BY_STOP_OUT]: 'By Stop Out',
};

/**
 * MarketOrderFilledHandler compares the completed text literally, so both must change together. A
 * status without an entry gives an empty detail.
 */
const STATUS_DETAILS: Partial<Record<ProtoOrvoOrderStatus, string>> = {
  [ProtoOrvoOrderStatus.ORDER_STATUS_COMPLETED]: 'TRADE/COMPLETED',
  [ProtoOrvoOrderStatus.ORDER_STATUS_CANCELED]: 'CANCEL',
};

type Protected = { stopLoss?: ProtoOrvoHistoryOrder; takeProfit?: ProtoOrvoHistoryOrder };

/** The last event of each order, as a push would have told it. The device's clock is so many milliseconds ahead. */
export const readPastEvents = (
  account: string,
  { orders, positions }: Pick<ProtoOrvoOrderHistoryRes, 'orders' | 'positions'>,
  lead: number,
): PastEvent[] =>
  orders.map((order): PastEvent => {
    const { expiryDate, orderId, price, side, symbol, tif, type } = order;
    // Serves positions and orders alike, as both can carry a stop loss and a take profit. For a
    // closing order without a position, it finds the parent among the orders.
    const isProtected = ({ stopLoss, takeProfit }: Protected) =>
      stopLoss?.orderId === orderId || takeProfit?.orderId === orderId;
    // The closing order's id is a text in the position, hence the conversion. Profit, reason and
    // message come only from a position that this order closed, whereas volume and link may also
    // come from one that it merely protects.
    const closed = positions.find(({ closingOrderId }) => closingOrderId === String(orderId));
    const position = closed ?? positions.find(isProtected);
    const isClosing = order.positionEffect === 'CLOSE';
    const isWorking = order.status === ProtoOrvoOrderStatus.ORDER_STATUS_WORKING;
    const orderStatus = isWorking ? ProtoOrvoOrderStatus.ORDER_STATUS_ACCEPTED : order.status;
    // History times are in seconds. A time of 1700000000 with a lead of 2000 gives a happenedAt of
    // 1700000002000, while the timestamp stays on the connector's clock.
    const time = (order.modifyTime ?? order.time) * 1000;
    // A volume of 0 also falls back to that of the position. The sign is added below: a sale of
    // 0.5 becomes -0.5 units.
    const volume = cleanLots(order.volume || (position?.volume ?? 0));
    return {
      account,
      orderId,
      orderStatus,
      symbol,
      type,
      side,
      tif,
      expiryDate,
      id: `history ${orderId} ${orderStatus}`,
      timestamp: new Date(time).toISOString(),
      happenedAt: time + lead,
      price: order.fillPrice || price,
      units: side === ProtoOrvoTradeSide.TRADE_SIDE_SELL ? -volume : volume,
      profit: closed?.profit ?? 0,
      reason: closed && CLOSE_REASONS[closed.closeReason],
      message: closed && `#${orderId}:${symbol} to ${closed.positionId}`,
      rejectReason: order.rejectReason,
      statusDetail: STATUS_DETAILS[orderStatus] ?? '',
      stopLossPrice: order.stopLoss?.price,
      takeProfitPrice: order.takeProfit?.price,
      ...(isClosing && {
        effect: 'CLOSING',
        linkedOrderId: position ? Number(position.positionId) : orders.find(isProtected)?.orderId,
        [type === ProtoOrvoOrderType.ORDER_TYPE_STOP ? 'stopLossPrice' : 'takeProfitPrice']: price,
      }),
      isPast: true,
    };
  });
