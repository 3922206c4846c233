/*
 * Turns the events of stop loss and take profit orders into toasts. Placing, changing and
 * cancelling share showStatus, which names the parent by linkedOrderId and takes a price that the
 * handler has already formatted. Rejections and fills build their own toasts. Two handlers may
 * also return true without showing anything, which uses up the event so that no other handler
 * speaks of it.
 */
import type { ConnectorToastEventContext as Context } from './ConnectorToastEventRouter';
import { OrderEventHandler } from './OrderEventHandler';

// What becomes of a stop loss or a take profit.

abstract class ProtectionStatusHandler extends OrderEventHandler {
  protected showStatus(context: Context, status: 'placed' | 'modified' | 'cancelled', price: string): true {
    const { symbol, linkedOrderId = '' } = context.orderEvent;
    // Anything that is not a stop order counts as a take profit.
    const protectionType = context.order.isStop ? 'stopLoss' : 'takeProfit';
    return this.show({
      title: this.texts.title.protectionOrderStatus({ protectionType, orderId: linkedOrderId, status }),
      description: this.texts.description.orderSideAtPrice({
        sideWord: this.getSideWord(context),
        symbol,
        price,
      }),
    });
  }
}

export class ProtectionCreatedHandler extends ProtectionStatusHandler {
  onEvent(context: Context): boolean {
    const { order, orderEvent } = context;
    if (!order.isProtection || !order.isAccepted || order.isReplace) return false;
    const { portfolioData } = this.deps.portfolioStore;
    // The parent may be a position or an order that still waits, so both are searched. Before the
    // portfolio has loaded, nothing can be said of the parent, and the toast is shown.
    const isParentGone =
      portfolioData &&
      !this.findLinkedPosition(orderEvent) &&
      !portfolioData.orders.some(({ orderId }) => orderId === orderEvent.linkedOrderId);
    // True without a toast: protection for a parent that no longer exists is no news, and the
    // event must not go on to another handler.
    if (isParentGone) return true;
    const price = this.formatNumber(orderEvent.price, this.getDigits(orderEvent.symbol));
    return this.showStatus(context, 'placed', price);
  }
}

export class ProtectionModifiedHandler extends ProtectionStatusHandler {
  onEvent(context: Context): boolean {
    const { order, orderEvent } = context;
    if (!order.isProtection || !order.isAccepted || !order.isReplace) return false;
    const price = this.formatNumber(orderEvent.price, this.getDigits(orderEvent.symbol));
    return this.showStatus(context, 'modified', price);
  }
}

export class ProtectionCanceledHandler extends ProtectionStatusHandler {
  onEvent(context: Context): boolean {
    const { order, orderEvent } = context;
    if (!order.isProtection || !order.isCanceled) return false;
    // A cancelled protection is told with its stop loss or take profit price, not with the price
    // of the event. For closing orders, readPastEvents fills the matching field with the order's
    // own price. A missing one is formatted as 0.
    const price = (order.isStop ? orderEvent.stopLossPrice : orderEvent.takeProfitPrice) ?? 0;
    return this.showStatus(context, 'cancelled', this.formatNumber(price, this.getDigits(orderEvent.symbol)));
  }
}

export class ProtectionRejectedHandler extends OrderEventHandler {
  onEvent({ order, orderEvent }: Context): boolean {
    if (!order.isProtection || !order.isRejected) return false;
    // The parent has a toast of its own.
    if (orderEvent.reason === 'parent rejected') return true;
    const protectionType = order.isStop ? 'stopLoss' : 'takeProfit';
    // Names the parent where it is known. An id that is missing or 0 gives way to that of the
    // protection order itself.
    const orderId = orderEvent.linkedOrderId || orderEvent.orderId;
    const title = this.texts.title.failedProtection({ protectionType, orderId });
    return this.showRefusal(title, orderEvent);
  }
}

export class ProtectionFilledHandler extends OrderEventHandler {
  onEvent({ order, orderEvent }: Context): boolean {
    // Only a completed order is told as a close, with the profit of the event.
    if (!(order.dueToStopLoss || order.dueToTakeProfit) || !order.isCompleted) return false;
    return this.show({
      title: this.texts.title.positionClosedDueToProtection({
        orderId: orderEvent.linkedOrderId ?? '',
        protectionType: order.isLimit ? 'takeProfit' : 'stopLoss',
      }),
      description: this.describeProfit(orderEvent),
      onPress: this.navigation.openHistoryPositionsScreen,
    });
  }
}
