/*
 * Runs the notification prompt and the update prompt side by side, each told whether the other is
 * visible, and checks when they appear and what they store. The notifications store and the
 * key-value storage are real, while the phone's push service is spied on and answers from `phone`.
 * Sign-in, flag, update and screen live in the observable `world`, so changing it wakes the
 * waiting prompts. Each call of `start` builds new view models over the same storage, which makes
 * it a new start of the app or, with a store passed in, a new account in the same run.
 */
import { observable, runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { NotificationsStore } from '#/features/notifications/stores/NotificationsStore';
import { lostPart } from '#/platform/loading/loadPersistently';
import { addBackHandler } from '#/platform/modals/backHandlers';
import { ModalLevel } from '#/platform/modals/ModalLevel';
import { type PushPermission, pushMessaging } from '#/platform/services/pushMessaging';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { MmkvStorage } from '#/state/MmkvStorage';
import { NotificationPermissionRequestViewModel } from './NotificationPermissionRequestViewModel';
import { OTAUpdateViewModel } from './OTAUpdateViewModel';

const initiateReload = vi.fn(async () => {});
const instance = openKeyValueStore('device');
const stops: (() => void)[] = [];
let phone: { permission: PushPermission; answer: PushPermission };
let world: {
  isAuthorized: boolean;
  hasUpdateInstalled: boolean;
  ready: boolean;
  payload: boolean;
  currentScreenName: string | undefined;
};

/**
 * Whether the prompt may still ask is kept in this object, while the count of starts is in the
 * storage. A new store therefore forgets a "Not now" but not the count.
 */
const createNotificationsStore = () =>
  new NotificationsStore({} as never, {
    notificationsServiceProvider: {} as never,
    isNativeDialogExhaustedStorage: new MmkvStorage({ instance, key: 'is-native-dialog-exhausted' }),
  });

/** Both prompts of one account, wired as in the app. The store lives from one start of the app to the next. */
const start = async (notificationsStore = createNotificationsStore()) => {
  const featureFlagsStore = {
    get ready() {
      return world.ready;
    },
    // The view model reads `payload` from the result, so the world itself can serve as the flag.
    get: () => world,
  };
  const permission = new NotificationPermissionRequestViewModel(
    {
      authStore: world,
      featureFlagsStore: featureFlagsStore as never,
      navigationStore: world,
      notificationsStore,
    },
    {
      storage: new MmkvStorage({ instance, key: 'prompt-seen-count' }),
      // `update` is declared further down. That works because this is first called after both
      // exist, when the initializers run.
      getIsOTAUpdateModalVisible: () => update.shouldShowModal,
    },
  );
  const update: OTAUpdateViewModel = new OTAUpdateViewModel(
    {
      authStore: world,
      navigationStore: world,
      otaUpdatesStore: {
        get hasUpdateInstalled() {
          return world.hasUpdateInstalled;
        },
        initiateReload,
      },
    },
    {
      storage: new MmkvStorage({ instance, key: 'ota-update-viewed-modal' }),
      getIsNotificationPermissionRequestModalVisible: () => permission.shouldShowPrompt,
    },
  );
  stops.push(permission.initializer.clear, update.initializer.clear);
  await permission.initializer.start();
  await update.initializer.start();
  // Both prompts open from a timer without delay, so one millisecond is enough to let them
  // through.
  await vi.advanceTimersByTimeAsync(1);
  return { permission, update };
};

/**
 * All changes land in one action, so no reaction sees the new screen together with an old flag.
 */
const change = async (changes: Partial<typeof world>) => {
  runInAction(() => Object.assign(world, changes));
  await vi.advanceTimersByTimeAsync(1);
};

beforeEach(() => {
  vi.useFakeTimers();
  // By default the permission is missing and the system would grant it when asked.
  phone = { permission: 'denied', answer: 'granted' };
  world = observable({
    isAuthorized: true,
    hasUpdateInstalled: false,
    ready: true,
    payload: true,
    currentScreenName: 'HomeScreen',
  });
  vi.spyOn(pushMessaging, 'getPermission').mockImplementation(async () => phone.permission);
  // The answer also becomes the phone's state, so a later look at the permission agrees with it.
  vi.spyOn(pushMessaging, 'requestPermission').mockImplementation(async () => {
    phone.permission = phone.answer;
    return phone.answer;
  });
  vi.spyOn(pushMessaging, 'openSettings').mockImplementation(async () => {});
});

afterEach(() => {
  // Taking the functions out empties the list, so the next test does not stop these again.
  for (const stop of stops.splice(0)) stop();
  // The storage outlives a test. A count left behind would use up the prompts of the next one.
  for (const key of ['is-native-dialog-exhausted', 'prompt-seen-count', 'ota-update-viewed-modal']) {
    instance.delete(key);
  }
  vi.restoreAllMocks();
  vi.useRealTimers();
});

it('asks for notifications at the first three starts, and after a price alert at any time', async () => {
  const shown: boolean[] = [];
  for (let count = 0; count < 4; count += 1) {
    const { permission } = await start();
    shown.push(permission.shouldShowPrompt);
    permission.onNotNow();
    expect(permission.shouldShowPrompt).toBe(false);
  }
  // The counts found are 0, 1, 2 and 3, and only those below 3 show the prompt.
  expect(shown).toEqual([true, true, true, false]);

  const { permission } = await start();
  // This path does not look at the count, which is used up by now.
  await permission.onRequestShowDialog();
  await vi.advanceTimersByTimeAsync(1);
  expect(permission.shouldShowPrompt).toBe(true);
  // The wish to show is still set here. The getter hides the prompt because nobody is signed in.
  await change({ isAuthorized: false });
  expect(permission.shouldShowPrompt).toBe(false);
});

it('asks on when the account comes after the log-in, counted once, and not for the next one after "Not now"', async () => {
  const notificationsStore = createNotificationsStore();
  await start(notificationsStore);
  // The store already holds the answer that it may ask, so this start shows the prompt again
  // without adding to the count.
  const { permission } = await start(notificationsStore);
  expect(permission.shouldShowPrompt).toBe(true);
  permission.onNotNow();
  // "Not now" has set the store's answer to false, and a start with the same store gives up before
  // it reads the count.
  expect((await start(notificationsStore)).permission.shouldShowPrompt).toBe(false);
  expect(instance.get('prompt-seen-count')).toBe('1');
});

// The last column is how often the system's own question is expected. With the flag off it comes
// straight away, without the app's prompt before it.
it.each([
  ['a guest', { isAuthorized: false }, 'denied', 0],
  ['somebody who has allowed them', {}, 'granted', 0],
  ['somebody with a device that has none', {}, 'unavailable', 0],
  ['nobody while the flag is off, when the system asks at once', { payload: false }, 'denied', 1],
] as const)('does not bother %s', async (_, changes, permission, requests) => {
  await change(changes);
  phone.permission = permission;
  expect((await start()).permission.shouldShowPrompt).toBe(false);
  expect(pushMessaging.requestPermission).toHaveBeenCalledTimes(requests);
  // None of these cases gets as far as reading the count, so nothing has been written.
  expect(instance.get('prompt-seen-count')).toBeUndefined();
});

it('waits until the user is in the middle of nothing, and counts only what was asked', async () => {
  await change({ currentScreenName: 'Onboarding' });
  const { permission } = await start();
  expect([permission.shouldShowPrompt, instance.get('prompt-seen-count')]).toEqual([false, undefined]);
  // An open sheet keeps the user busy even on a screen where the prompt may appear.
  const closeSheet = addBackHandler(() => true, ModalLevel.Sheet);
  await change({ currentScreenName: 'HomeScreen' });
  expect(permission.shouldShowPrompt).toBe(false);
  closeSheet();
  await vi.advanceTimersByTimeAsync(1);
  // The count is written when the prompt comes up, not when the start begins to wait.
  expect([permission.shouldShowPrompt, instance.get('prompt-seen-count')]).toEqual([true, '1']);
  // A link leads away from it, and the way back to it.
  await change({ currentScreenName: 'Deposit' });
  expect(permission.shouldShowPrompt).toBe(false);
  // Leaving the screen only hid the prompt. Nobody answered it, so it returns with the screen.
  await change({ currentScreenName: 'HomeScreen' });
  expect(permission.shouldShowPrompt).toBe(true);
  permission.onNotNow();

  await change({ currentScreenName: 'PriceAlertScreen' });
  // Not awaited, because the promise stays open until the user is free, and that takes the screen
  // change below.
  permission.onRequestShowDialog();
  await vi.advanceTimersByTimeAsync(1);
  expect(permission.shouldShowPrompt).toBe(false);
  await change({ currentScreenName: 'InstrumentTabs' });
  expect(permission.shouldShowPrompt).toBe(true);

  await change({ currentScreenName: 'Onboarding', payload: false });
  // With the flag off the system's question waits for a free moment just the same.
  await start();
  expect(pushMessaging.requestPermission).not.toHaveBeenCalled();
  await change({ currentScreenName: 'HomeScreen' });
  expect(pushMessaging.requestPermission).toHaveBeenCalledOnce();
});

it('goes before the system asks, and leads to the settings when the system has stopped asking', async () => {
  phone.answer = 'blocked';
  const { permission } = await start();
  permission.onEnablePermission();
  expect(permission.shouldShowPrompt).toBe(false);
  // The request is put off by a timer, so the app's prompt is gone before the system's question
  // can appear.
  expect(pushMessaging.requestPermission).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  expect(pushMessaging.requestPermission).toHaveBeenCalledOnce();
  // An answer within the same moment means that nobody saw a question.
  expect(pushMessaging.openSettings).toHaveBeenCalledOnce();

  phone.permission = 'denied';
  (await start()).permission.onEnablePermission();
  await vi.advanceTimersByTimeAsync(1);
  // The count stays at one although the phone says "denied" again. What the first store wrote to
  // the storage tells the new one that the system no longer asks, so it goes to the settings
  // directly.
  expect(pushMessaging.requestPermission).toHaveBeenCalledOnce();
  expect(pushMessaging.openSettings).toHaveBeenCalledTimes(2);
});

it('offers an update once, and again after a log-in or a restart into it', async () => {
  // With the permission granted, the notification prompt stays out of the way of the update.
  phone.permission = 'granted';
  const { update } = await start();
  await change({ hasUpdateInstalled: true });
  expect(update.shouldShowModal).toBe(true);
  update.onSkipPress();
  // The update is still installed, but the stored mark says that it has been offered.
  expect((await start()).update.shouldShowModal).toBe(false);

  await change({ isAuthorized: false });
  // The view models of the earlier starts are still running, and the step from signed out to
  // signed in makes them clear the mark.
  await change({ isAuthorized: true });
  const next = await start();
  expect(next.update.shouldShowModal).toBe(true);
  next.update.onUpdatePress();
  expect(initiateReload).toHaveBeenCalledOnce();
  // Pressing update clears the mark before the reload, so a start that still finds an update
  // installed offers it again.
  expect((await start()).update.shouldShowModal).toBe(true);
});

it('an update is offered once the user has finished, too', async () => {
  phone.permission = 'granted';
  // The update is there before the start, so this also covers the reaction that fires at once.
  await change({ currentScreenName: 'Deposit', hasUpdateInstalled: true });
  const { update } = await start();
  expect(update.shouldShowModal).toBe(false);
  await change({ currentScreenName: 'HomeScreen' });
  expect(update.shouldShowModal).toBe(true);
});

it('offers it anew for a part that is gone, once for all presses, and not in the middle of an order', async () => {
  phone.permission = 'granted';
  const { update } = await start();
  await change({ hasUpdateInstalled: true });
  update.onSkipPress();
  await change({ currentScreenName: 'OrderEntryScreen' });
  const press = async () => {
    lostPart.report();
    await vi.advanceTimersByTimeAsync(1);
    return update.shouldShowModal;
  };
  // Each press leaves its own wait behind. Both end on the home screen, where showing the prompt
  // twice is the same as once.
  expect([await press(), await press()]).toEqual([false, false]);
  await change({ currentScreenName: 'HomeScreen' });
  expect(update.shouldShowModal).toBe(true);
  const uncover = addBackHandler(() => true, ModalLevel.Dialog);
  // The prompt is open, so this press is dropped. Otherwise it would wait behind the dialog and
  // bring the prompt back after the skip.
  await press();
  update.onSkipPress();
  uncover();
  await change({ currentScreenName: 'WatchlistScreen' });
  // The order matters: the first value proves that nothing was left waiting, and only then does a
  // new press open the prompt, although it is marked as shown.
  expect([update.shouldShowModal, await press()]).toEqual([false, true]);
});

it('the two prompts wait for each other', async () => {
  const { permission, update } = await start();
  await change({ hasUpdateInstalled: true });
  expect([permission.shouldShowPrompt, update.shouldShowModal]).toEqual([true, false]);
  permission.onNotNow();
  await vi.advanceTimersByTimeAsync(1);
  expect(update.shouldShowModal).toBe(true);

  // Left unawaited, since it can only finish once the update prompt is closed.
  permission.onRequestShowDialog();
  await vi.advanceTimersByTimeAsync(1);
  expect(permission.shouldShowPrompt).toBe(false);
  update.hideModal();
  await vi.advanceTimersByTimeAsync(1);
  expect(permission.shouldShowPrompt).toBe(true);
});

it('an update that waited while the account was switched is offered with the new account', async () => {
  const previous = await start();
  await change({ hasUpdateInstalled: true });
  previous.permission.initializer.clear();
  previous.update.initializer.clear();
  // This ends the wait of the old update prompt, which clearing its initializer did not cancel.
  // Its view model is no longer running, so it neither shows nor marks the update as offered.
  previous.permission.onNotNow();
  await vi.advanceTimersByTimeAsync(1);
  phone.permission = 'granted';
  expect((await start()).update.shouldShowModal).toBe(true);
});
