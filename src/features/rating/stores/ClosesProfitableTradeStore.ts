/*
 * Listens to order events and remembers the latest position closed at a profit, which makes its
 * state ask for a rating. Until there is one, or after the rating was dismissed, the state is
 * pending and leaves the decision to other stores.
 */
import { actionBound, makeObservable, observable } from 'mobx';
import { type ConnectorEvent, OrderEvent } from '#/features/order-events/logic/OrderEvent';
import type { WebsocketClient } from '#/network/connector/WebsocketClient';
import { InitializerStore } from '#/state/InitializerStore';
import { type RatingEventState, RatingEventType } from '../logic/RatingEvent';

type Dependencies = {
  readonly networkStore: { readonly connectorWebSocketClient: Pick<WebsocketClient, 'onOrderEvent'> };
};

/** A good moment to ask: a position was closed at a profit. */
export class ClosesProfitableTradeStore {
  lastPositionCloseId: string | undefined = undefined;

  private readonly stores: Dependencies;

  constructor(stores: Dependencies) {
    this.stores = stores;
    makeObservable(this, {
      lastPositionCloseId: observable,
      onOrderEvent: actionBound,
      onRatingDismissed: actionBound,
    });
  }

  /**
   * The handler is looked up when the initializer runs, after the constructor has bound it. The
   * returned list holds what ends the subscription.
   */
  readonly initializer = new InitializerStore(
    () => [this.stores.networkStore.connectorWebSocketClient.onOrderEvent(this.onOrderEvent)],
    { name: 'ClosesProfitableTradeStore' },
  );

  get state(): RatingEventState {
    return { type: this.lastPositionCloseId ? RatingEventType.SHOW : RatingEventType.PENDING };
  }

  onOrderEvent(event: ConnectorEvent): void {
    const { isClosing, isCompleted } = new OrderEvent(event);
    // A missing or unreadable profit becomes NaN, which is not above 0, so it counts as no profit,
    // just as 0 does.
    if (!isClosing || !isCompleted || !(Number(event.profit) > 0)) return;
    this.lastPositionCloseId = event.linkedOrderId ? String(event.linkedOrderId) : undefined;
  }

  onRatingDismissed(): void {
    // Spends the trade, so that it cannot lead to a second question.
    this.lastPositionCloseId = undefined;
  }
}
