/*
 * Collects links from outside the app and from pressed notifications, and passes them to
 * LinkRoutingStore. The initializer subscribes to the sources and picks up what was there before
 * it; everything then runs through follow, which waits for screens before it calls onLink.
 */
import { when } from 'mobx';
import { getNotificationLink } from '#/features/notifications/logic/getNotificationLink';
import type { PushNotification } from '#/features/notifications/logic/PushNotification';
import type { NotificationsStore } from '#/features/notifications/stores/NotificationsStore';
import { incomingLinks } from '#/platform/web-pages/incomingLinks';
import { InitializerStore } from '#/state/InitializerStore';
import type { LinkRoutingStore } from './LinkRoutingStore';

type Dependencies = {
  readonly linkRoutingStore: Pick<LinkRoutingStore, 'onLink'>;
  readonly navigationStore: { readonly hasScreens: boolean };
  readonly notificationsStore: Pick<
    NotificationsStore,
    'initialNotification' | 'subscribeNotificationPressed'
  >;
};

/** Hands on every link that opens the app, and those of tapped notifications, beginning with what has started it. */
export class LinkRoutingProcess {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  /**
   * The function reads follow and followNotification only once it is started, so it does not
   * matter that these fields are assigned further down.
   */
  readonly initializer = new InitializerStore(
    () => {
      const { notificationsStore } = this.dependencies;
      const stop = incomingLinks.subscribe(this.follow);
      // Taken rather than just read: a second start after clear() does not follow the same link
      // again.
      const initial = incomingLinks.takeInitial();
      if (initial) this.follow(initial);
      // These end the subscriptions on clear(). The notification may turn up after the start, so
      // when waits for it and fires at most once.
      return [
        stop,
        notificationsStore.subscribeNotificationPressed(this.followNotification),
        when(
          () => Boolean(notificationsStore.initialNotification),
          () => this.followNotification(notificationsStore.initialNotification!),
        ),
      ];
    },
    { name: 'LinkRoutingProcess' },
  );

  private readonly followNotification = (notification: PushNotification): void => {
    const link = getNotificationLink(notification);
    if (link) this.follow(link);
  };

  private readonly follow = async (link: string): Promise<void> => {
    // Not while the app starts, is locked or may no longer be used.
    await when(() => this.dependencies.navigationStore.hasScreens);
    await this.dependencies.linkRoutingStore.onLink(link);
  };
}
