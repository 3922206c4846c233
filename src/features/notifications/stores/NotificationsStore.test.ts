/*
 * Checks when the store registers this device, and for whom, by looking at the calls of
 * `subscribeToNotifications`. Each test gets a new store with a real provider; permission and user
 * are variables that the tests change on the way. A change of either, or a new token, sets off the
 * registration, which runs in promises, so `settle` comes before the checks. Clearing the
 * initializer after each test ends the subscriptions of its store.
 */
import { observable, runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { NotificationSubscription } from '#/network/bff/bffRequests';
import { changeAppState } from '#/platform/lifecycle/appState.node';
import { pushes, pushMessaging } from '#/platform/services/pushMessaging.node';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { MmkvStorage } from '#/state/MmkvStorage';
import { FcmNotificationsServiceProvider } from './FcmNotificationsServiceProvider';
import { NotificationsStore } from './NotificationsStore';

const ANN = { id: 7, firstName: 'Ann', email: 'ann@sandbox.test' };

const subscribeToNotifications = vi.fn(async (_subscription: NotificationSubscription) => ({
  deviceRegistered: true,
}));
const updateNotificationsSettings = vi.fn(async (_settings: object) => {});
let permission: 'denied' | 'granted' | 'unavailable';
let user: { hasScaUser: boolean; userProfile: typeof ANN | undefined };
let store: NotificationsStore;

/**
 * A timer fires after the promise callbacks that are already waiting, so the steps of a
 * registration with answers at hand have run by then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));
const receiveToken = (token: string) => {
  pushes.token(token);
  return settle();
};

beforeEach(async () => {
  permission = 'granted';
  // Observable, because the store follows the user through a reaction; changes to a plain object
  // would go unnoticed.
  user = observable({ hasScaUser: false, userProfile: undefined });
  // The variable is read at each call, so a test can change the permission and the store learns of
  // it at its next request.
  vi.spyOn(pushMessaging, 'getPermission').mockImplementation(async () => permission);
  store = new NotificationsStore(
    {
      userProfileStore: user as never,
      localeStore: { locale: 'de' },
      networkStore: { bffHttpClient: { subscribeToNotifications, updateNotificationsSettings } },
    },
    {
      notificationsServiceProvider: new FcmNotificationsServiceProvider(),
      isNativeDialogExhaustedStorage: new MmkvStorage({
        instance: openKeyValueStore('device'),
        key: 'is-native-dialog-exhausted',
      }),
    },
  );
});

afterEach(() => {
  store.initializer.clear();
  vi.restoreAllMocks();
  vi.clearAllMocks();
});

it('registers the device for a guest once, and for a user with the name', async () => {
  await store.initializer.start();
  await receiveToken('one');
  expect(subscribeToNotifications.mock.calls).toEqual([[{ push_token: 'one', locale: 'de' }]]);
  // A guest has no settings to update, so the call ends before a request is made.
  store.updateNotificationsSettingsOnLocaleChange('it');
  expect(updateNotificationsSettings).not.toHaveBeenCalled();

  // The user is known but the profile is not there yet. This does set off the reaction, but the
  // registration stops without a name, so the count stays at one.
  runInAction(() => Object.assign(user, { hasScaUser: true }));
  await settle();
  expect(subscribeToNotifications).toHaveBeenCalledOnce();
  // The token is the same as before. That holds back a second registration for a guest only, so
  // the user's goes out.
  runInAction(() => Object.assign(user, { userProfile: ANN }));
  await settle();
  expect(subscribeToNotifications).toHaveBeenLastCalledWith({
    push_token: 'one',
    locale: 'de',
    userId: 7,
    name: 'Ann',
    email: 'ann@sandbox.test',
  });
  store.updateNotificationsSettingsOnLocaleChange('it');
  expect(updateNotificationsSettings).toHaveBeenCalledWith({ locale: 'it' });
});

it('registers nothing before the user allows it, and tries a new address again that did not get through', async () => {
  permission = 'denied';
  await store.initializer.start();
  await receiveToken('one');
  expect(subscribeToNotifications).not.toHaveBeenCalled();
  // The user has been in the settings.
  permission = 'granted';
  // The store reads the permission again on the change to 'active', so the app has to leave that
  // state first. The new value then sets off the registration with the token 'one', which has been
  // there all along.
  changeAppState('background');
  changeAppState('active');
  await settle();
  expect(subscribeToNotifications).toHaveBeenCalledOnce();

  // The first attempt with 'two' fails and the second gets through, which makes the calls 'one',
  // 'two', 'two'. The repeat comes after a delay, hence the polling for up to three seconds.
  subscribeToNotifications.mockRejectedValueOnce(new Error('offline'));
  await receiveToken('two');
  await expect
    .poll(() => subscribeToNotifications.mock.calls.map(([{ push_token }]) => push_token), { timeout: 3000 })
    .toEqual(['one', 'two', 'two']);
});

it('registers a device that shows none once the user has asked for messages', async () => {
  permission = 'unavailable';
  await store.initializer.start();
  await receiveToken('one');
  expect(subscribeToNotifications).not.toHaveBeenCalled();
  // Neither the permission nor the user nor the token changes here, so the reaction stays quiet;
  // `receiveInApp` starts the registration itself.
  store.receiveInApp();
  await settle();
  expect(subscribeToNotifications).toHaveBeenCalledOnce();
});

it('has the last word on whose device it is, however slow the ones before it are', async () => {
  let answer = () => {};
  // The first request stays open until `answer` is called, so later registrations have to queue
  // behind it.
  subscribeToNotifications.mockReturnValueOnce(
    new Promise((resolve) => {
      answer = () => resolve({ deviceRegistered: true });
    }),
  );
  await store.initializer.start();
  await receiveToken('one');
  // Two separate actions set off the reaction twice, so two more registrations are waiting, while
  // the count below is still one.
  runInAction(() => Object.assign(user, { hasScaUser: true }));
  runInAction(() => Object.assign(user, { userProfile: ANN }));
  await settle();
  expect(subscribeToNotifications).toHaveBeenCalledOnce();
  answer();
  await settle();
  expect(subscribeToNotifications).toHaveBeenLastCalledWith(expect.objectContaining({ userId: 7 }));
});

it('never makes a guest of a user whose name is still on its way', async () => {
  // Set before the start, so there is no moment at which the store could take this user for a
  // guest.
  Object.assign(user, { hasScaUser: true });
  await store.initializer.start();
  await receiveToken('one');
  expect(subscribeToNotifications).not.toHaveBeenCalled();
});
