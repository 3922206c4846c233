import { AccountFeed, type AccountFeedDependencies } from '#/features/trading/stores/AccountFeed';
import { logger } from '#/logging/logger';
import { InitializerStore } from '#/state/InitializerStore';
import type { ConnectorToastEventRouter } from '../logic/ConnectorToastEventRouter';
import { NotificationsEventType } from '../logic/NotificationsEventType';
import type { ConnectorEvent } from '../logic/OrderEvent';

const REMEMBERED_EVENTS = 1000;

type Dependencies = AccountFeedDependencies & {
  readonly notificationActions: {
    addNotificationToList: (event: ConnectorEvent, eventType: NotificationsEventType) => void;
  };
};

type Options = { router: Pick<ConnectorToastEventRouter, 'dispatch'> };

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

  constructor(dependencies: Dependencies, options: Options) {
    this.dependencies = dependencies;
    this.options = options;
    this.feed = new AccountFeed(dependencies, { stream: 'OrderEvents' });
  }

  readonly initializer = new InitializerStore(
    () => {
      const client = this.dependencies.networkStore.connectorWebSocketClient;
      return [
        client.onOrderEvent((event) => this.take(event, NotificationsEventType.Order)),
        client.onMargincall((event) => this.take(event, NotificationsEventType.MarginCall)),
        this.feed.start(),
      ];
    },
    { name: 'OrderEventsStore' },
  );

  private take(event: ConnectorEvent, eventType: NotificationsEventType): void {
    if (!this.noteIfNew(event)) return;
    try {
      // One that was on its way during a switch would read as news of the account now in use.
      if (this.feed.isCurrent(event.account)) this.options.router.dispatch(event);
    } catch (error) {
      logger.error('[OrderEventsStore] An event could not be shown', error);
    }
    this.dependencies.notificationActions.addNotificationToList(event, eventType);
  }

  private noteIfNew(event: ConnectorEvent): boolean {
    const text = JSON.stringify(event);
    if (this.seen.has(text)) return false;
    this.seen.add(text);
    if (this.seen.size > REMEMBERED_EVENTS) this.seen.delete(this.seen.values().next().value!);
    return true;
  }
}
