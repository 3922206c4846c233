/*
 * Decides which order events enter the notification list, and which entries count for the user who
 * is logged in. A new event has to be wanted by the settings and not be filed yet; it then goes on
 * top, and the oldest beyond the limit fall out. Entries of unknown accounts stay in the shared
 * list, but they are neither counted towards the limit nor marked as read. Reading and marking
 * both go through `getUserNotifications`, so they agree on what is the user's.
 */
import { actionBound, makeObservable } from 'mobx';
import type { NotificationsEventType } from '#/features/order-events/logic/NotificationsEventType';
import type { ConnectorEvent } from '#/features/order-events/logic/OrderEvent';
import { randomUuid } from '#/platform/security/randomUuid';
import { getNotificationType, isTradingType, type NotificationType } from '../logic/getNotificationType';
import { notificationSettingsState } from './notificationSettingsState';
import { type NotificationListItem, notificationState } from './notificationState';

const MAX_NOTIFICATIONS = 100;

type Dependencies = {
  readonly tradingAccountsStore: { findTradingAccount: (accountId: string) => object | undefined };
  readonly activeTradingAccountStore: { readonly activeAccountId: string | undefined };
};

/**
 * Rejections go with the trades here: they follow the trading setting and are shown for the active
 * account alone.
 */
const isAboutAnOrder = (type: NotificationType): boolean => isTradingType(type) || type === 'ORDER_REJECTION';

const isWanted = (type: NotificationType): boolean | undefined => {
  if (type === 'STOP_OUT') return notificationSettingsState.isStopOutEnabled;
  if (type === 'MARGIN_CALL') return notificationSettingsState.isMarginCallEnabled;
  // A type that is neither about an order nor handled above gives false, so such an event is never
  // listed.
  return isAboutAnOrder(type) && notificationSettingsState.isTradingEnabled;
};

/** The history and a push may tell the same. */
const isFiled = ({ account, isPast, orderId, orderStatus }: ConnectorEvent): boolean =>
  notificationState.notifications.some(
    ({ event }) =>
      (isPast || event.isPast) &&
      event.orderId === orderId &&
      event.orderStatus === orderStatus &&
      event.account === account,
  );

/** Keeps `notificationState`, and knows what of it belongs to the user. */
export class NotificationActions {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    makeObservable(this, { addNotificationToList: actionBound, setAllNotificationsToRead: actionBound });
  }

  /** Also while nobody looks at the app: those are the events that the list is for. */
  addNotificationToList(event: ConnectorEvent, eventType: NotificationsEventType): void {
    if (!isWanted(getNotificationType(event)) || isFiled(event)) return;
    const list = [{ id: randomUuid(), isRead: false, event, eventType }, ...notificationState.notifications];
    // The list is newest first, so what lies beyond the first 100 entries of known accounts is the
    // oldest. With 101 such entries this set holds one, the last of them.
    const tooOld = new Set(list.filter((entry) => this.isOfKnownAccount(entry)).slice(MAX_NOTIFICATIONS));
    // Filtering the whole list by that set keeps the entries of unknown accounts in their places.
    notificationState.notifications = list.filter((entry) => !tooOld.has(entry));
  }

  setAllNotificationsToRead(): void {
    // The filter hands back the entries themselves, not copies, so setting `isRead` changes them
    // in the shared list.
    for (const entry of this.getUserNotifications(notificationState.notifications)) entry.isRead = true;
  }

  readonly hasUnreadNotification = (list: readonly NotificationListItem[]): boolean =>
    this.getUserNotifications(list).some(({ isRead }) => isRead === false);

  /** Margin calls and stop outs of all the user's accounts, the rest of the active one only. */
  readonly getUserNotifications = (list: readonly NotificationListItem[]): NotificationListItem[] => {
    // Read at each call, so the same list gives another result once the user has changed the
    // account.
    const { activeAccountId } = this.dependencies.activeTradingAccountStore;
    return list.filter(
      (entry) =>
        this.isOfKnownAccount(entry) &&
        (entry.event.account === activeAccountId || !isAboutAnOrder(getNotificationType(entry.event))),
    );
  };

  private isOfKnownAccount({ event }: NotificationListItem): boolean {
    return this.dependencies.tradingAccountsStore.findTradingAccount(event.account) !== undefined;
  }
}
