import type { NotificationsEventType } from '#/features/order-events/logic/NotificationsEventType';
import type { ConnectorEvent } from '#/features/order-events/logic/OrderEvent';
import type { Example } from '#/state/fitTo';
import { proxyWithStorage } from '#/state/persisted/proxyWithStorage';
import { NOTIFICATION_KEY, notificationStore } from '#/state/persisted/storageRegistry';

export type NotificationListItem = {
  id: string;
  isRead: boolean;
  event: ConnectorEvent;
  eventType: NotificationsEventType;
};

const EVENT: Example<ConnectorEvent> = {
  account: '',
  timestamp: '',
  symbol: '',
  orderId: 0,
  price: 0,
  size: 0,
  units: 0,
  profit: 0,
  riskLevelThreshold: 0,
  actualRiskLevel: 0,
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
  example: {
    notifications: [{ id: '', isRead: false, event: EVENT, eventType: '' }, 'event'],
    missedSince: {},
  },
});
