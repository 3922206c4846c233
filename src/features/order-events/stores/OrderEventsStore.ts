import { cleanLots } from '#/features/instruments/logic/cleanNumber';
import { toUtcTime } from '#/features/instruments/logic/toUtcTime';
import { AccountFeed, type AccountFeedDependencies } from '#/features/trading/stores/AccountFeed';
import { logger } from '#/logging/logger';
import { InitializerStore } from '#/state/InitializerStore';
import type { ConnectorToastEventRouter } from '../logic/ConnectorToastEventRouter';
import { NotificationsEventType } from '../logic/NotificationsEventType';
import { type ConnectorEvent, nameOrder, OrderEvent } from '../logic/OrderEvent';
import { CLOCK_TOLERANCE_MS, type PastEvent } from '../logic/readPastEvents';
import { TradeOutcomes, type TradeOutcomesDependencies, type TradeOutcomesOptions } from './TradeOutcomes';

const REMEMBERED_EVENTS = 1000;

type Dependencies = AccountFeedDependencies &
  TradeOutcomesDependencies & {
    readonly notificationActions: {
      addNotificationToList: (event: ConnectorEvent, eventType: NotificationsEventType) => void;
    };
  };

type Options = Pick<TradeOutcomesOptions, 'lostTrades'> & {
  router: Pick<ConnectorToastEventRouter, 'dispatch'>;
  /** For what became of the user's own call after a switch. */
  leftAccountRouter: Pick<ConnectorToastEventRouter, 'dispatch'>;
};

/**
 * The one way of order events and margin calls to their toasts and to the list of notifications. A stop out is
 * told by the order events of its positions.
 */
export class OrderEventsStore {
  /** The last events as texts, oldest first. */
  private readonly seen = new Set<string>();
  private readonly dependencies: Dependencies;
  private readonly options: Options;
  private readonly feed: AccountFeed;
  private readonly outcomes: TradeOutcomes;
  /** The last event of each order. */
  private readonly lastEvents = new Map<string, ConnectorEvent>();

  constructor(dependencies: Dependencies, options: Options) {
    this.dependencies = dependencies;
    this.options = options;
    this.feed = new AccountFeed(dependencies, { stream: 'OrderEvents' });
    this.outcomes = new TradeOutcomes(dependencies, {
      lostTrades: options.lostTrades,
      tell: (event) => this.takePast(event),
    });
  }

  readonly initializer = new InitializerStore(
    () => {
      const client = this.dependencies.networkStore.connectorWebSocketClient;
      return [
        client.onOrderEvent((event) => this.take(event, NotificationsEventType.Order)),
        client.onMargincall((event) => this.take(event, NotificationsEventType.MarginCall)),
        this.outcomes.start(),
        this.feed.start(),
      ];
    },
    { name: 'OrderEventsStore' },
  );

  readonly isClosing: TradeOutcomes['isClosing'] = (...of) => this.outcomes.isClosing(...of);

  private take(told: ConnectorEvent, eventType: NotificationsEventType): void {
    const event = {
      ...told,
      timestamp: told.timestamp && toUtcTime(told.timestamp),
      units: told.units && cleanLots(told.units),
    };
    if (!this.noteIfNew(event) || this.wasTold(event)) return;
    const awaited = this.outcomes.hear(event);
    this.remember(event);
    // One that was on its way during a switch would read as news of the account now in use.
    if (this.feed.isCurrent(event.account)) this.show(awaited ?? event, this.options.router);
    else if (awaited) this.show(awaited, this.options.leftAccountRouter);
    this.dependencies.notificationActions.addNotificationToList(event, eventType);
  }

  private takePast(event: PastEvent): void {
    if (this.wasTold(event)) return;
    this.remember(event);
    const { leftAccountRouter, router } = this.options;
    this.show(event, this.feed.isCurrent(event.account) ? router : leftAccountRouter);
    this.dependencies.notificationActions.addNotificationToList(event, NotificationsEventType.Order);
  }

  private show(event: ConnectorEvent, router: Pick<ConnectorToastEventRouter, 'dispatch'>): void {
    try {
      router.dispatch(event);
    } catch (error) {
      logger.error('[OrderEventsStore] An event could not be shown', error);
    }
  }

  /** The history tells the same as a push. */
  private wasTold(event: ConnectorEvent): boolean {
    const last = this.lastEvents.get(nameOrder(event));
    if (!last || !(event.isPast || last.isPast)) return false;
    const { isAccepted, isReplace } = new OrderEvent(event);
    // Whatever else was told, the order was placed before.
    if (!isReplace) return isAccepted || event.orderStatus === last.orderStatus;
    // It can be changed again and again.
    const isLater = Date.parse(event.timestamp ?? '') > Date.parse(last.timestamp ?? '') + CLOCK_TOLERANCE_MS;
    return event.price === last.price && !isLater;
  }

  private remember(event: ConnectorEvent): void {
    const { lastEvents } = this;
    if (event.orderId) lastEvents.set(nameOrder(event), event);
    if (lastEvents.size > REMEMBERED_EVENTS) lastEvents.delete(lastEvents.keys().next().value!);
  }

  private noteIfNew(event: ConnectorEvent): boolean {
    const text = JSON.stringify(event);
    if (this.seen.has(text)) return false;
    this.seen.add(text);
    if (this.seen.size > REMEMBERED_EVENTS) this.seen.delete(this.seen.values().next().value!);
    return true;
  }
}
