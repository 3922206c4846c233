/*
 * Runs the process against a real provider and real toast stores, and looks at the toasts that the
 * controller holds. Messages go in through `pushes.foreground`, and a tap is played by
 * `onToastPress`. The single test goes through the life of the process in order: before the start,
 * with the flag off and on, with in-app messages only, and after the end.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { pushes } from '#/platform/services/pushMessaging.node';
import { ToastControllerStore } from '#/toasts/stores/ToastControllerStore';
import { ToastStore } from '#/toasts/stores/ToastStore';
import { FcmNotificationsServiceProvider } from './FcmNotificationsServiceProvider';
import { InAppNotificationsProcess } from './InAppNotificationsProcess';

/**
 * The process gets this same object at each message, so setting `payload` switches the flag in the
 * middle of the test.
 */
const flag = { payload: true };
const onLink = vi.fn(async () => {});
const controller = new ToastControllerStore();
const toastStore = new ToastStore();
toastStore.onMounted(controller);
const notificationsStore = Object.assign(new FcmNotificationsServiceProvider(), { isInAppOnly: false });
const process = new InAppNotificationsProcess({
  notificationsStore,
  featureFlagsStore: { get: () => flag as never },
  toastStore,
  linkRoutingStore: { onLink },
});

afterEach(() => process.initializer.clear());

it('shows each message until it is tapped or closed, while the flag is on', async () => {
  pushes.foreground({ title: 'Too early' });
  await process.initializer.start();
  flag.payload = false;
  pushes.foreground({ title: 'Off' });
  flag.payload = true;
  pushes.foreground({
    title: 'EURUSD',
    body: '1.1',
    data: { alert_id: '7', deeplink: 'zelvarin://Portfolio' },
  });
  // An empty `alert_id` counts as none, so there is no icon, and a blank link leads nowhere: the
  // tap below adds no call of `onLink`.
  pushes.foreground({ body: 'News', data: { alert_id: '', deeplink: '  ' } });
  expect(controller.toasts).toMatchObject([
    {
      title: 'EURUSD',
      description: '1.1',
      icon: 'PriceAlerts',
      closable: true,
    },
    { title: '', description: 'News', autoHide: false },
  ]);
  expect(controller.toasts[1]).not.toHaveProperty('icon');

  for (const { id } of controller.toasts) controller.onToastPress(id);
  expect(onLink.mock.calls).toEqual([['zelvarin://Portfolio']]);
  expect(controller.toasts).toEqual([]);

  // From here a message needs an `alert_id` to be shown, so 'News' is dropped and 'EURUSD' stays.
  notificationsStore.isInAppOnly = true;
  pushes.foreground({ title: 'News' });
  pushes.foreground({ title: 'EURUSD', data: { alert_id: '7' } });
  expect(controller.toasts.map(({ title }) => title)).toEqual(['EURUSD']);
  controller.onToastPress(controller.toasts[0]!.id);

  process.initializer.clear();
  pushes.foreground({ title: 'Too late' });
  expect(controller.toasts).toEqual([]);
});
