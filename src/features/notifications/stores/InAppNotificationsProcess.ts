/*
 * Turns messages that arrive in the foreground into toasts and follows the link of one that is
 * tapped. The initializer subscribes to the notifications store; each message then has to pass the
 * feature flag and, where only in-app messages are possible, the test for a price alert. The toast
 * keeps the whole notification in its press handler, and the link is worked out when the tap
 * comes.
 */
import type { LinkRoutingStore } from '#/features/links/stores/LinkRoutingStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { InitializerStore } from '#/state/InitializerStore';
import { IconType, ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import { getNotificationLink } from '../logic/getNotificationLink';
import type { PushNotification } from '../logic/PushNotification';
import type { NotificationsStore } from './NotificationsStore';

type Dependencies = {
  readonly notificationsStore: Pick<NotificationsStore, 'isInAppOnly' | 'subscribeForegroundNotifications'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly toastStore: Pick<ToastStore, 'show'>;
  readonly linkRoutingStore: Pick<LinkRoutingStore, 'onLink'>;
};

/** Shows the messages that arrive while the app is in use. The system shows all others. */
export class InAppNotificationsProcess {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  /**
   * The handler is a field declared further down; it is read when the initializer starts, not
   * while the object is built. The function that ends the subscription is returned to the
   * initializer.
   */
  readonly initializer = new InitializerStore(
    () =>
      this.dependencies.notificationsStore.subscribeForegroundNotifications(this.onForegroundNotification),
    { name: 'InAppNotificationsProcess' },
  );

  readonly getLinkFromNotification = getNotificationLink;

  readonly onForegroundNotification = (notification: PushNotification): void => {
    const { featureFlagsStore, notificationsStore, toastStore } = this.dependencies;
    // Read again for each message, so a change of the flag counts from the next message on,
    // without a new subscription.
    if (!featureFlagsStore.get('IN_APP_NOTIFICATIONS_2025_12').payload) return;
    // Whoever blocks notifications has still asked for their price alerts, but for nothing else.
    if (notificationsStore.isInAppOnly && !notification.data?.alert_id) return;
    toastStore.show({
      title: notification.title ?? '',
      description: notification.body ?? '',
      type: ToastType.Notification,
      autoHide: false,
      closable: true,
      fromWs: true,
      icon: this.getNotificationIcon(notification),
      onToastPress: () => this.onPressNotification(notification),
    });
  };

  readonly onPressNotification = (notification: PushNotification): void => {
    const link = this.getLinkFromNotification(notification);
    // A notification without a link can still be tapped; the tap then opens nothing.
    if (link) this.dependencies.linkRoutingStore.onLink(link);
  };

  /**
   * An empty `alert_id` is no alert here, just as in the test for in-app messages above.
   */
  readonly getNotificationIcon = ({ data }: PushNotification): IconType | undefined =>
    data?.alert_id ? IconType.PriceAlerts : undefined;
}
