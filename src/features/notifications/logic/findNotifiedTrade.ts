import { type HistoryRecord, isOpenPosition } from '#/features/history/logic/HistoryRecord';
import type { History } from '#/features/history/stores/HistoryPager';
import { type ConnectorEvent, OrderEvent } from '#/features/order-events/logic/OrderEvent';
import type { PortfolioData } from '#/features/trading/stores/PortfolioStore';
import { ProtoOrvoOrderStatus } from '#/protocol/generated/enums';
import type { ProtoOrvoHistoryOrder } from '#/protocol/generated/history';
import { getNotificationType } from './getNotificationType';

/** The record that tells what the event told: a closed position, a rejected order, or what came of a fill. */
export const findNotifiedRecord = (
  event: ConnectorEvent,
  { order, position }: History,
): HistoryRecord | undefined => {
  const { orderId = 0 } = event;
  const id = String(orderId);
  const type = getNotificationType(event);
  if (type === 'ORDER_REJECTION') {
    const { ORDER_STATUS_REJECTED } = ProtoOrvoOrderStatus;
    return order.find((one) => one.orderId === orderId && one.status === ORDER_STATUS_REJECTED);
  }
  if (type === 'ORDER_EXECUTION') {
    const filled = position.filter((one) => one.parentOrderId === id || one.closingOrderId === id);
    // Parts of it may have been closed since.
    return filled.find(isOpenPosition) ?? filled[0];
  }
  const closed = position.filter((one) => !isOpenPosition(one));
  const stoppedOutId = type === 'STOP_OUT' ? new OrderEvent(event).stoppedOutPositionId : undefined;
  return (
    closed.find((one) => one.positionId === stoppedOutId || one.closingOrderId === id) ??
    closed.find((one) => one.stopLoss?.orderId === orderId || one.takeProfit?.orderId === orderId)
  );
};

export const findNotifiedOrder = (
  { orderId }: ConnectorEvent,
  { order }: History,
): ProtoOrvoHistoryOrder | undefined => order.find((one) => one.orderId === orderId);

/** What a rejected change has left as it was: an order, or the trade whose protection was to change. */
export const findLivingTrade = (
  { orderId, linkedOrderId }: ConnectorEvent,
  { orders, positions }: PortfolioData,
): { orderId: number } | { positionId: string } | undefined =>
  orders.find((one) => one.orderId === orderId || one.orderId === linkedOrderId) ??
  positions.find((one) => one.positionId === String(linkedOrderId));
