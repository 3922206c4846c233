/*
 * Adds order events to the list and checks which are kept, in what order, and which count as the
 * user's. Before each test the settings are switched on and the shared list is emptied, since
 * `notificationState` outlives a single test. The account ids carry the cases: 'main' is active,
 * 'demo' is known but not active, and 'foreign' is not known at all.
 */
import { runInAction } from 'mobx';
import { beforeEach, expect, it, onTestFinished } from 'vitest';
import { NotificationsEventType } from '#/features/order-events/logic/NotificationsEventType';
import type { ConnectorEvent } from '#/features/order-events/logic/OrderEvent';
import { changeAppState } from '#/platform/lifecycle/appState.node';
import { openSessionStore } from '#/platform/storage/openSessionStore';
import { ProtoOrvoOrderStatus, ProtoOrvoOrderType } from '#/protocol/generated/enums';
import { getNotificationType } from '../logic/getNotificationType';
import { NotificationActions } from './NotificationActions';
import { notificationSettingsActions as settings } from './notificationSettingsState';
import { notificationState } from './notificationState';

const { ORDER_STATUS_COMPLETED: COMPLETED, ORDER_STATUS_REJECTED: REJECTED } = ProtoOrvoOrderStatus;
const { ORDER_TYPE_MARKET: MARKET, ORDER_TYPE_STOP: STOP } = ProtoOrvoOrderType;

const fill = { orderStatus: COMPLETED, type: STOP };
const stopOut = { orderStatus: COMPLETED, type: MARKET, reason: 'By Stop Out' };

const actions = new NotificationActions({
  tradingAccountsStore: { findTradingAccount: (id) => (id === 'foreign' ? undefined : {}) },
  activeTradingAccountStore: { activeAccountId: 'main' },
});

/**
 * The account is 'main' unless `fields` names another, as the spread comes second.
 */
const add = (fields: Partial<ConnectorEvent>) =>
  actions.addNotificationToList({ account: 'main', ...fields }, NotificationsEventType.Order);

beforeEach(() => {
  for (const set of Object.values(settings)) set(true);
  runInAction(() => {
    notificationState.notifications = [];
  });
});

it.each([
  ['setIsTradingEnabled', ['MARGIN_CALL', 'STOP_OUT']],
  ['setIsStopOutEnabled', ['MARGIN_CALL', 'ORDER_REJECTION', 'STOP_LOSS', 'ORDER_EXECUTION']],
  ['setIsMarginCallEnabled', ['STOP_OUT', 'ORDER_REJECTION', 'STOP_LOSS', 'ORDER_EXECUTION']],
] as const)('keeps what is wanted after %s(false), newest first', (setter, types) => {
  // One setting is off in each row and the others stay on. Of the seven events below, the market
  // fill is never listed, and the two rejections give one entry.
  settings[setter](false);
  add(fill);
  add({ ...fill, type: MARKET });
  add({ ...fill, reason: 'By Stop Loss' });
  add({ orderStatus: REJECTED, type: STOP });
  add({ orderStatus: REJECTED, type: STOP, reason: 'By Stop Loss' });
  add(stopOut);
  add({ actualRiskLevel: 90 });
  expect(notificationState.notifications.map(({ event }) => getNotificationType(event))).toEqual(types);
});

it('stores an event that comes while nobody looks', () => {
  changeAppState('background');
  onTestFinished(() => changeAppState('active'));
  add(fill);
  // The entry is read from the session store and not from memory, which shows that it was written
  // while the app was in the background.
  expect(JSON.parse(openSessionStore('notification-store').get('notification-key') ?? '')).toEqual({
    notifications: [
      {
        id: expect.any(String),
        isRead: false,
        event: { account: 'main', orderStatus: 4, type: 3 },
        eventType: 'ProtoOrvoOrderEvent',
      },
    ],
  });
});

it("keeps the user's last hundred, and leaves those of others alone", () => {
  add({ ...fill, account: 'foreign', orderId: 0 });
  // With order 0 of 'foreign' that makes 102 events. The limit counts the 101 of 'main' and drops
  // the oldest, order 1; the foreign one does not count and stays. So 101 remain, from order 101
  // down to 2 and then 0.
  for (let orderId = 1; orderId <= 101; orderId++) add({ ...fill, orderId });
  const ids = notificationState.notifications.map(({ event }) => event.orderId);
  expect([ids.length, ids[0], ...ids.slice(-2)]).toEqual([101, 101, 2, 0]);
});

it("shows and marks a stop out of the user's other account, but not its fills", () => {
  add({ ...stopOut, account: 'foreign' });
  add({ ...fill, account: 'demo' });
  add({ ...stopOut, account: 'demo' });
  add(fill);
  const { notifications } = notificationState;
  expect(actions.hasUnreadNotification(notifications)).toBe(true);
  actions.setAllNotificationsToRead();
  // Newest first: the fill on 'main' and the stop out on 'demo' are marked. The fill on 'demo' is
  // not, since it belongs to an account that is not active, nor is the stop out on 'foreign'.
  expect(notifications.map(({ isRead }) => isRead)).toEqual([true, true, false, false]);
  // Two entries are still unread, but neither is the user's, so they do not count.
  expect(actions.hasUnreadNotification(notifications)).toBe(false);
});
