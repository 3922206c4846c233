/*
 * Turns the closing of positions, margin calls and stop outs into toasts. Handlers return false
 * for events that are not theirs and otherwise show one toast, with the profit where a position
 * was closed and with the refusal where closing failed. PositionClosedHandler has the hardest
 * choice, since it must tell a partial close from a full one, from the event or from the
 * portfolio. The margin call is the only one that reads a margin call event instead of an order
 * event.
 */
import type { ConnectorToastEventContext as Context } from './ConnectorToastEventRouter';
import { describeMarginCall } from './describeMarginCall';
import { OrderEventHandler } from './OrderEventHandler';

// What becomes of a position: the user closes it, or the broker warns and does.

/** Far below any size that is traded, and above the noise of binary fractions. */
const SIZE_TOLERANCE = 1e-9;

export class PositionClosedHandler extends OrderEventHandler {
  onEvent({ order, orderEvent }: Context): boolean {
    if (!order.isMarket || !order.isCompleted || !order.isClosing) return false;
    const { symbol, units, linkedOrderId = '', orderId } = orderEvent;
    // TradeOutcomes sets this to true when the event belongs to a partial close that it followed.
    // Undefined means that the event itself does not say.
    const { isPartialClose } = order.event;
    const description = this.describeProfit(orderEvent);
    // Just after a switch of account, nobody knows yet whether anything is left of the position.
    if (isPartialClose === undefined && !this.deps.portfolioStore.portfolioData) {
      // With neither a flag nor a portfolio, the toast says only that the market order was filled,
      // and claims neither a partial nor a full close.
      const title = this.texts.title.orderIdStatus({ orderType: 'market', orderId, status: 'filled' });
      return this.show({ title, description });
    }
    // Closed elsewhere. The event mostly comes ahead of the portfolio, which then still has the old volume.
    const volume = this.findLinkedPosition(orderEvent)?.volume ?? 0;
    // With a volume of 1 and units of -0.4, 0.6 is left and the close is partial. With units of -1
    // nothing is left and it is full. A position that is no longer found counts as 0, which also
    // gives a full close.
    const isPartial = isPartialClose ?? volume - Math.abs(units) > SIZE_TOLERANCE;
    const closeType = isPartial ? 'partial' : 'full';
    return this.show({
      title: this.texts.title.positionClosed({ closeType, symbol, orderId: linkedOrderId }),
      description,
      onPress: isPartial ? undefined : this.navigation.openHistoryPositionsScreen,
    });
  }
}

export class PositionCloseFailedHandler extends OrderEventHandler {
  onEvent({ order, orderEvent }: Context): boolean {
    if (!order.isMarket || !order.isRejected || !order.isClosing) return false;
    const { symbol, linkedOrderId = '' } = orderEvent;
    const title = this.texts.title.positionFailedToClose({ symbol, orderId: linkedOrderId });
    return this.showRefusal(title, orderEvent);
  }
}

export class MarginCallHandler extends OrderEventHandler {
  onEvent({ marginCall, marginCallEvent }: Context): boolean {
    if (!marginCall.isMarginCall) return false;
    const { accountMetricsStore, foregroundStore } = this.deps;
    // The two figures differ in scale: a risk level of 90 is already in percent, while a
    // liquidation level of 0.5 is multiplied to 50. An unknown level is shown as a dash.
    const figures = describeMarginCall(
      {
        riskLevel: marginCallEvent.actualRiskLevel,
        liquidation: accountMetricsStore.marginLevels?.liquidation,
      },
      foregroundStore.numericFormatterStore,
    );
    return this.show({
      title: this.texts.title.marginLevelIs(figures.riskLevel),
      description: this.texts.title.marginCallDescription(figures.liquidation),
      onPress: this.navigation.openPortfolioPositionsScreen,
      mustBeSeen: true,
    });
  }
}

export class StopOutCompletedHandler extends OrderEventHandler {
  onEvent({ order, orderEvent }: Context): boolean {
    if (!order.dueToStopOut || !order.isCompleted) return false;
    const positionId = order.stoppedOutPositionId;
    // Without the id of the position there is nothing to name in the title, so the event is left
    // to another handler.
    if (!positionId) return false;
    return this.show({
      title: this.texts.title.positionClosedDueToStopOut(positionId),
      description: this.describeProfit(orderEvent),
      onPress: this.navigation.openHistoryPositionsScreen,
    });
  }
}

export class StopOutRejectedHandler extends OrderEventHandler {
  onEvent({ order, orderEvent }: Context): boolean {
    if (!order.dueToStopOut || !order.isRejected) return false;
    const title = this.texts.title.positionFailedToCloseDueToStopOut(orderEvent.orderId);
    return this.showRefusal(title, orderEvent);
  }
}
