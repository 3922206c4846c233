/*
 * Collects incoming push messages and turns them into JSON text for display. Once the
 * initializer's callback runs, two subscriptions append each message to its own list, foreground
 * or background, and the computed lists turn those into one string per message. The message that
 * opened the app and the token are not copied here but read through from the notifications store
 * on each access. Clearing a list empties only this store's copy.
 */
import { actionBound, computed, makeObservable, observableRef, runInAction } from 'mobx';
import type { PushNotification } from '#/features/notifications/logic/PushNotification';
import type { NotificationsStore } from '#/features/notifications/stores/NotificationsStore';
import { InitializerStore } from '#/state/InitializerStore';

type Dependencies = {
  readonly notificationsStore: Pick<
    NotificationsStore,
    | 'initialNotification'
    | 'notificationToken'
    | 'subscribeBackgroundNotifications'
    | 'subscribeForegroundNotifications'
  >;
};

/**
 * Picks four fields, so anything else in a message stays out of the text. JSON.stringify also
 * drops undefined ones: an id of "1" with only the title "Hi" gives {"id":"1","title":"Hi"}.
 */
const write = ({ id, title, data, body }: PushNotification): string =>
  JSON.stringify({ id, title, data, body });

/** The push messages since the start, for developers to read. */
export class DebugNotificationsStore {
  foregroundNotifications: readonly PushNotification[] = [];
  backgroundNotifications: readonly PushNotification[] = [];

  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    makeObservable(this, {
      foregroundNotifications: observableRef,
      backgroundNotifications: observableRef,
      foregroundNotificationsList: computed,
      backgroundNotificationsList: computed,
      onClearForegroundNotificationsList: actionBound,
      onClearBackgroundNotificationsList: actionBound,
    });
  }

  /**
   * Field initialisers run before the constructor body, when `dependencies` is still undefined, so
   * the callback must read it when it runs and not earlier.
   */
  readonly initializer = new InitializerStore(
    () => {
      const { notificationsStore } = this.dependencies;
      return [
        notificationsStore.subscribeForegroundNotifications((notification) =>
          runInAction(() => {
            // The list is observed by reference, so a new array is needed: pushing into the old
            // one would leave `foregroundNotificationsList` stale.
            this.foregroundNotifications = [...this.foregroundNotifications, notification];
          }),
        ),
        notificationsStore.subscribeBackgroundNotifications((notification) =>
          runInAction(() => {
            this.backgroundNotifications = [...this.backgroundNotifications, notification];
          }),
        ),
      ];
    },
    { name: 'DebugNotificationsStore' },
  );

  get foregroundNotificationsList(): string[] {
    return this.foregroundNotifications.map(write);
  }

  get backgroundNotificationsList(): string[] {
    return this.backgroundNotifications.map(write);
  }

  /** What has opened the app: "null" for nothing, and no text before that is known. */
  get initialNotification(): string | undefined {
    const { initialNotification } = this.dependencies.notificationsStore;
    // JSON.stringify turns null into the text "null" but leaves undefined as undefined, which
    // keeps the two cases apart.
    return initialNotification ? write(initialNotification) : JSON.stringify(initialNotification);
  }

  get notificationsToken(): string | undefined {
    return this.dependencies.notificationsStore.notificationToken ?? undefined;
  }

  onClearForegroundNotificationsList(): void {
    this.foregroundNotifications = [];
  }

  onClearBackgroundNotificationsList(): void {
    this.backgroundNotifications = [];
  }
}
