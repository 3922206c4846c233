import type { NotificationsEventType } from '#/features/order-events/logic/NotificationsEventType';
import type { ConnectorEvent } from '#/features/order-events/logic/OrderEvent';
import { proxyWithStorage } from '#/state/persisted/proxyWithStorage';
import { NOTIFICATION_KEY, notificationStore } from '#/state/persisted/storageRegistry';

export type NotificationListItem = {
  id: string;
  isRead: boolean;
  event: ConnectorEvent;
  eventType: NotificationsEventType;
};

/** Past events of trading, newest first. On a phone it also holds those of others who have logged in there. */
export const notificationState = proxyWithStorage<{
  notifications: NotificationListItem[];
  /** By account, since when its events may not have arrived. */
  missedSince?: Readonly<Record<string, number | undefined>>;
}>({
  instance: notificationStore,
  key: NOTIFICATION_KEY,
  defaultState: { notifications: [] },
});
