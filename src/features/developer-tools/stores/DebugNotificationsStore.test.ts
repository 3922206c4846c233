/*
 * Checks how the store turns push notifications into lines of JSON text, using a fake
 * notifications store whose listeners the test calls directly. The order matters: the initializer
 * has to be started before anything is sent, and the function it returns ends the listening.
 */
import { observable, runInAction } from 'mobx';
import { expect, it } from 'vitest';
import type { PushNotification } from '#/features/notifications/logic/PushNotification';
import { DebugNotificationsStore } from './DebugNotificationsStore';

it('lists what arrives until it is cleared, each kind by itself', async () => {
  // Each slot holds the listener that the store subscribes. The empty functions keep a call
  // harmless before that.
  const listeners = { foreground: (_: PushNotification) => {}, background: (_: PushNotification) => {} };
  // With deep set to false, MobX tracks the replacement of a property but leaves the notification
  // objects themselves plain.
  const notificationsStore = observable(
    {
      notificationToken: null as string | null,
      initialNotification: undefined as PushNotification | null | undefined,
      subscribeForegroundNotifications: (listener: (_: PushNotification) => void) => {
        listeners.foreground = listener;
        // Unsubscribing puts an empty function back, so notification 5, sent after stop(), reaches
        // nobody and the list keeps its single entry.
        return () => {
          listeners.foreground = () => {};
        };
      },
      subscribeBackgroundNotifications: (listener: (_: PushNotification) => void) => {
        listeners.background = listener;
        return () => {};
      },
    },
    {},
    { deep: false },
  );
  const store = new DebugNotificationsStore({ notificationsStore });
  const stop = await store.initializer.start();

  // The body is given before the title here but expected last, so the text follows the store's own
  // field order. In the next notification the undefined title is left out altogether.
  listeners.foreground({ id: '1', body: 'is up', title: 'Gold', data: { alert_id: '7' } });
  listeners.foreground({ id: '2', title: undefined, data: {} });
  listeners.background({ id: '3' });
  expect(store.foregroundNotificationsList).toEqual([
    '{"id":"1","title":"Gold","data":{"alert_id":"7"},"body":"is up"}',
    '{"id":"2","data":{}}',
  ]);
  store.onClearForegroundNotificationsList();
  listeners.foreground({ id: '4' });
  expect([store.foregroundNotificationsList, store.backgroundNotificationsList]).toEqual([
    ['{"id":"4"}'],
    ['{"id":"3"}'],
  ]);
  stop();
  listeners.foreground({ id: '5' });
  expect(store.foregroundNotificationsList).toHaveLength(1);

  // Undefined stays undefined, while null becomes the text "null", so the two remain distinct on
  // screen. Reading after each change also shows that the value follows the notifications store.
  const initial = [undefined, null, { id: '6' }].map((notification) => {
    runInAction(() => {
      notificationsStore.initialNotification = notification;
    });
    return store.initialNotification;
  });
  expect(initial).toEqual([undefined, 'null', '{"id":"6"}']);
});
