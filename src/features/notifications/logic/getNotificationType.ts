/*
 * Sorts a connector event into one type of notification by putting questions to an OrderEvent. The
 * first match wins, and what matches nothing ends as UNRECOGNIZED.
 */
import { type ConnectorEvent, OrderEvent } from '#/features/order-events/logic/OrderEvent';

export type NotificationType =
  | 'STOP_LOSS'
  | 'TAKE_PROFIT'
  | 'STOP_OUT'
  | 'ORDER_EXECUTION'
  | 'ORDER_REJECTION'
  | 'MARGIN_CALL'
  | 'UNRECOGNIZED';

/** What a market order does by itself is none of them: the user was there when it happened. */
export const getNotificationType = (event: ConnectorEvent): NotificationType => {
  const order = new OrderEvent(event);
  const isLimitOrStop = order.isLimit || order.isStop;
  if (order.isCompleted) {
    if (order.dueToStopLoss) return 'STOP_LOSS';
    if (order.dueToTakeProfit) return 'TAKE_PROFIT';
    if (order.dueToStopOut) return 'STOP_OUT';
    // A completed market order without a reason fails this test and goes on to the last line.
    if (!event.reason && isLimitOrStop) return 'ORDER_EXECUTION';
  }
  if (order.isRejected && isLimitOrStop && !order.dueToStopLoss && !order.dueToTakeProfit) {
    return 'ORDER_REJECTION';
  }
  // A risk level of 0 counts as none, just like a missing one.
  return event.actualRiskLevel ? 'MARGIN_CALL' : 'UNRECOGNIZED';
};

export const isTradingType = (type: NotificationType): boolean =>
  type === 'STOP_LOSS' || type === 'TAKE_PROFIT' || type === 'ORDER_EXECUTION';
