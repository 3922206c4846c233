import { actionBound, compareShallow, computed, makeObservable, observable, reaction } from 'mobx';
import type { UserProfileStore } from '#/features/auth/stores/UserProfileStore';
import { logger } from '#/logging/logger';
import type { BffHttpClient } from '#/network/bff/BffHttpClient';
import type { NotificationSubscription } from '#/network/bff/bffRequests';
import { isIOS } from '#/platform/device/isIOS';
import { appState } from '#/platform/lifecycle/appState';
import { pushMessaging } from '#/platform/services/pushMessaging';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';
import { RequestStore } from '#/state/RequestStore';
import { retryWhileFailing } from '#/state/retryWhileFailing';
import { warnOfFailure } from '#/state/warnOfFailure';
import type { PushNotification } from '../logic/PushNotification';
import type { FcmNotificationsServiceProvider } from './FcmNotificationsServiceProvider';

/** No person answers a question sooner. */
const SHORTEST_ANSWER_MS = 400;

type Subscriber = (notification: PushNotification) => void;

type Dependencies = {
  readonly userProfileStore: Pick<UserProfileStore, 'hasScaUser' | 'userProfile'>;
  readonly localeStore: { readonly locale: string };
  readonly networkStore: {
    readonly bffHttpClient: Pick<BffHttpClient, 'subscribeToNotifications' | 'updateNotificationsSettings'>;
  };
};

type Parameters = {
  notificationsServiceProvider: Pick<
    FcmNotificationsServiceProvider,
    | 'getInitialNotification'
    | 'subscribeForTokenChanges'
    | 'subscribeForegroundNotifications'
    | 'subscribeBackgroundNotifications'
    | 'subscribeNotificationPressed'
  >;
  /** Whether Android has said that it will not show its own question again. */
  isNativeDialogExhaustedStorage: PersistStorage<boolean>;
};

const warn = (message: string) => ({ onError: warnOfFailure(`[NotificationsStore] ${message}`) });

/** The permission for notifications, the registration of this device for them, and what arrives. */
export class NotificationsStore {
  /** The address of this device, once there is one. */
  notificationToken: string | null = null;
  /**
   * Whether the app's own question may be shown. That is decided once for each start of the app, and an answer holds
   * for the next account too.
   */
  mayAsk: boolean | undefined = undefined;

  private readonly dependencies: Dependencies;
  private readonly provider: Parameters['notificationsServiceProvider'];
  private readonly isNativeDialogExhausted: PersistStore<boolean>;
  private isReceivingInApp = false;
  private registeredToken: string | undefined = undefined;
  private registration = Promise.resolve();

  constructor(dependencies: Dependencies, parameters: Parameters) {
    const { isNativeDialogExhaustedStorage, notificationsServiceProvider } = parameters;
    this.dependencies = dependencies;
    this.provider = notificationsServiceProvider;
    this.isNativeDialogExhausted = new PersistStore({ storage: isNativeDialogExhaustedStorage });
    makeObservable(this, {
      notificationToken: observable,
      hasNotificationPermission: computed,
      isPermissionMissing: computed,
      setNotificationToken: actionBound,
    });
  }

  readonly getCurrentNotificationPermissionStatus = new RequestStore(
    () => pushMessaging.getPermission(),
    warn('Error checking notification permissions'),
  );

  /** With `fallbackToSettings` a system that does not ask any more opens its settings instead. */
  readonly requestPermission = new RequestStore(
    ({ fallbackToSettings }: { fallbackToSettings: boolean }) => this.askForPermission(fallbackToSettings),
    warn('Error requesting notification permission:'),
  );

  readonly subscribeToNotifications = new RequestStore(
    (subscription: NotificationSubscription) =>
      this.dependencies.networkStore.bffHttpClient.subscribeToNotifications(subscription),
    warn('Error subscribing to notifications:'),
  );

  readonly updateNotificationsSettings = new RequestStore(
    (settings: { locale: string }) =>
      this.dependencies.networkStore.bffHttpClient.updateNotificationsSettings(settings),
    warn('Error updating notifications settings:'),
  );

  /** The message whose tap has started the app, or null. */
  readonly requestInitialNotification = new RequestStore(
    () => this.provider.getInitialNotification(),
    warn('Error getting initial notification:'),
  );

  readonly initializer = new InitializerStore(
    async () => {
      this.requestInitialNotification.fetch();
      // The store stays at work when this fails: the permission is read again later.
      await this.refreshPermissionStatus().catch(() => {});
      return [
        this.provider.subscribeForTokenChanges(this.setNotificationToken),
        this.keepRegistered(),
        // To register the same device twice changes nothing.
        retryWhileFailing(this.subscribeToNotifications, this.register),
        // The user may come back from the settings.
        appState.subscribe((status) => {
          if (status === 'active') this.getCurrentNotificationPermissionStatus.fetch();
        }),
      ];
    },
    { name: 'NotificationStore' },
  );

  get hasNotificationPermission(): boolean {
    const { value } = this.getCurrentNotificationPermissionStatus;
    return value === 'granted' || value === 'limited';
  }

  /** Whether the user could still give it. */
  get isPermissionMissing(): boolean {
    const { value } = this.getCurrentNotificationPermissionStatus;
    return value === 'denied' || value === 'blocked';
  }

  /** Whether messages can only be seen in the open app, as where a browser blocks notifications. */
  get isInAppOnly(): boolean {
    return this.getCurrentNotificationPermissionStatus.value === 'unavailable';
  }

  get initialNotification(): PushNotification | null | undefined {
    return this.requestInitialNotification.value;
  }

  readonly subscribeForegroundNotifications = (callback: Subscriber) =>
    this.provider.subscribeForegroundNotifications(callback);

  readonly subscribeBackgroundNotifications = (callback: Subscriber) =>
    this.provider.subscribeBackgroundNotifications(callback);

  /** Tells of taps on the messages that the system shows. */
  readonly subscribeNotificationPressed = (callback: Subscriber) =>
    this.provider.subscribeNotificationPressed(callback);

  readonly refreshPermissionStatus = async (): Promise<void> => {
    await this.getCurrentNotificationPermissionStatus.fetch();
  };

  /** For messages that the user has asked for, where the system shows none. */
  readonly receiveInApp = (): void => {
    if (!this.isInAppOnly || this.isReceivingInApp) return;
    this.isReceivingInApp = true;
    pushMessaging.receiveInApp();
    this.register();
  };

  setNotificationToken(token: string | null): void {
    this.notificationToken = token;
  }

  /** Lets the broker write in the user's new language. */
  readonly updateNotificationsSettingsOnLocaleChange = (locale: string): void => {
    const isRegistered = this.subscribeToNotifications.value?.deviceRegistered;
    if (!this.dependencies.userProfileStore.hasScaUser || !this.isReceiving || !isRegistered) return;
    this.updateNotificationsSettings.fetch({ locale }, { isRefresh: true });
  };

  private get isReceiving(): boolean {
    return this.hasNotificationPermission || this.isReceivingInApp;
  }

  private async askForPermission(fallbackToSettings: boolean): Promise<void> {
    const status = await this.getCurrentNotificationPermissionStatus.fetch();
    const isExhausted = await this.isNativeDialogExhausted.retrieve();
    if (fallbackToSettings && (status === 'blocked' || isExhausted)) await pushMessaging.openSettings();
    else await this.askSystem();
    await this.getCurrentNotificationPermissionStatus.fetch(undefined, { isRefresh: true });
  }

  private async askSystem(): Promise<void> {
    const askedAt = Date.now();
    const answer = await pushMessaging.requestPermission();
    if (isIOS() || answer !== 'blocked') return;
    this.isNativeDialogExhausted.set(true).catch(warn('Error storing the end of the dialog').onError);
    if (Date.now() - askedAt < SHORTEST_ANSWER_MS) await pushMessaging.openSettings();
  }

  private keepRegistered() {
    const { userProfileStore } = this.dependencies;
    return reaction(
      () => [
        this.getCurrentNotificationPermissionStatus.value,
        userProfileStore.hasScaUser,
        userProfileStore.userProfile?.id,
        this.notificationToken,
      ],
      this.register,
      {
        name: '[NotificationStore] subscribe to notifications',
        equals: compareShallow,
        fireImmediately: true,
      },
    );
  }

  /** One at a time: the last one to arrive says whose messages reach this device. */
  private readonly register = (): void => {
    this.registration = this.registration.then(() => this.registerDevice());
  };

  private async registerDevice(): Promise<void> {
    const { localeStore, userProfileStore } = this.dependencies;
    const { notificationToken: token } = this;
    if (!this.isReceiving) {
      logger.debug('[NotificationsStore] User denied push notification permission');
      return;
    }
    if (!token) {
      logger.warn('[NotificationsStore] No device token available');
      return;
    }
    const user = userProfileStore.hasScaUser ? userProfileStore.userProfile : undefined;
    // Without the name the device would be a guest's, and get none of the user's messages.
    if (userProfileStore.hasScaUser ? !user : token === this.registeredToken) return;
    try {
      const { deviceRegistered } = await this.subscribeToNotifications.fetch({
        push_token: token,
        locale: localeStore.locale,
        ...(user && { userId: user.id, name: user.firstName, email: user.email }),
      });
      this.registeredToken = deviceRegistered ? token : undefined;
    } catch {
      // It is logged, and tried again.
    }
  }
}
