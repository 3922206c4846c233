/*
 * Turns the events of orders that open positions into toasts. Each handler checks the flags of the
 * order first and returns false where the event is not its own, which leaves it to another
 * handler. What is told of market orders, and of pending ones when placed or filled, mostly goes
 * through showWord, which ties the toast to the order so that later news replaces earlier. Expiry,
 * changes and cancellations of pending orders are shown without that tie.
 */
import type { ToastOptions } from '#/toasts/logic/toastOptions';
import type { ConnectorToastEventContext as Context } from './ConnectorToastEventRouter';
import { OrderEventHandler } from './OrderEventHandler';

// What becomes of an order that opens a position.

abstract class OrderStatusHandler extends OrderEventHandler {
  /** There is one word of how an order stands. That it is filled takes the place of that it was accepted. */
  protected showWord({ orderEvent }: Context, toast: ToastOptions): true {
    // The id is worked out first, so the old toast is hidden before the new one is shown. It
    // stands after the spread and therefore wins over an id in the given toast.
    return this.show({ ...toast, id: this.hideWord(orderEvent) });
  }

  /**
   * The id depends on the order alone: order 7 has 'order-status 7' both when accepted and when
   * filled. A status in it would leave both toasts standing.
   */
  protected hideWord({ orderId }: Context['orderEvent']): string {
    const id = `order-status ${orderId}`;
    this.deps.toastStore.hide(id);
    return id;
  }

  protected showStatus(context: Context, status: 'placed' | 'filled', onPress?: () => void): true {
    const { order, orderEvent } = context;
    // The market flag is tested before the stop flag, and whatever is neither counts as a limit
    // order.
    const orderType = order.isMarket ? 'market' : order.isStop ? 'stop' : 'limit';
    return this.showWord(context, {
      title: this.texts.title.orderIdStatus({ orderType, orderId: orderEvent.orderId, status }),
      description: this.describeOrder(context),
      onPress,
    });
  }

  /**
   * Nothing is opened or cleared here. The returned function does both, once the toast is pressed.
   */
  protected thenClearToasts(open: () => void): () => void {
    return () => {
      open();
      this.deps.toastStore.clearAll();
    };
  }
}

export class ExpiredOrderHandler extends OrderEventHandler {
  onEvent({ order, orderEvent }: Context): boolean {
    if (!order.isExpired) return false;
    return this.show({
      title: this.texts.title.orderExpired(orderEvent.orderId),
      onPress: this.navigation.openHistoryOrdersScreen,
      // The screen that modifies the order closes with it, and would take the toast along.
      clearOnNavigation: !this.navigation.isModifyPendingOrderScreenOpen(),
    });
  }
}

export class MarketOrderAcceptedHandler extends OrderStatusHandler {
  onEvent(context: Context): boolean {
    const { order, orderEvent } = context;
    // The acceptance of an order that closes a position gets no toast here. PositionClosedHandler
    // speaks when it is completed.
    if (!order.isMarket || !order.isAccepted || order.isCancel || order.isClosing) return false;
    return this.showWord(context, { title: this.texts.title.marketOrderAccepted(orderEvent.orderId) });
  }
}

export class MarketOrderFilledHandler extends OrderStatusHandler {
  onEvent(context: Context): boolean {
    const { order, orderEvent } = context;
    if (!order.isMarket || !order.isCompleted) return false;
    // An effect marks an order that closes something, as in the events made by readPastEvents. The
    // status detail must match to the letter, and readPastEvents writes the same text for
    // completed orders.
    if (orderEvent.effect || orderEvent.statusDetail !== 'TRADE/COMPLETED') return false;
    const onPress = this.thenClearToasts(this.navigation.openPortfolioPositionsScreen);
    return this.showStatus(context, 'filled', onPress);
  }
}

export class PendingOrderCreatedHandler extends OrderStatusHandler {
  onEvent(context: Context): boolean {
    const { order } = context;
    // A replaced order is accepted too, and belongs to PendingOrderModifiedHandler.
    if (!order.isPending || !order.isAccepted || order.isReplace) return false;
    return this.showStatus(
      context,
      'placed',
      this.thenClearToasts(this.navigation.openPortfolioOrdersScreen),
    );
  }
}

export class PendingOrderModifiedHandler extends OrderEventHandler {
  onEvent(context: Context): boolean {
    const { order, orderEvent } = context;
    if (!order.isPending || !order.isAccepted || !order.isReplace) return false;
    return this.show({
      title: this.texts.title.modifiedPendingOrder(orderEvent.orderId),
      description: this.describeOrder(context),
    });
  }
}

export class PendingOrderFilledHandler extends OrderStatusHandler {
  onEvent(context: Context): boolean {
    const { order, orderEvent } = context;
    // A reason, such as 'By Stop Loss', means that the fill closed a position, so it is no news of
    // an opening.
    if (!order.isPending || !order.isCompleted || orderEvent.reason) return false;
    return this.showStatus(context, 'filled', this.navigation.openPortfolioPositionsScreen);
  }
}

export class PendingOrderCanceledHandler extends OrderEventHandler {
  onEvent({ order, orderEvent: { symbol, orderId } }: Context): boolean {
    if (!order.isPending || !order.isCanceled) return false;
    return this.show({
      title: this.texts.title.orderCanceled({ symbol, orderId }),
      onPress: this.navigation.openHistoryOrdersScreen,
    });
  }
}

/** Takes every rejection, so it is asked last. An order that stands may have been changed or cancelled in vain. */
export class RejectedOrderHandler extends OrderStatusHandler {
  onEvent({ order, orderEvent }: Context): boolean {
    if (!order.isRejected) return false;
    // It may have been accepted a moment before.
    if (order.isMarket) this.hideWord(orderEvent);
    const { symbol, orderId } = orderEvent;
    return this.showRefusal(this.texts.title.failedOrder({ symbol, orderId }), orderEvent);
  }
}
