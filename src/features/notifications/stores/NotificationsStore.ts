import { actionBound, compareShallow, computed, makeObservable, observable, reaction } from 'mobx';
import type { UserProfileStore } from '#/features/auth/stores/UserProfileStore';
import { logger } from '#/logging/logger';
import type { BffHttpClient } from '#/network/bff/BffHttpClient';
import type { NotificationSubscription } from '#/network/bff/bffRequests';
import { isIOS } from '#/platform/device/isIOS';
import { pushMessaging } from '#/platform/services/pushMessaging';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';
import { RequestCancelledError, RequestStore } from '#/state/RequestStore';

/** No person answers a question sooner. */
const SHORTEST_ANSWER_MS = 400;

type Dependencies = {
  readonly userProfileStore: Pick<UserProfileStore, 'hasScaUser' | 'userProfile'>;
  readonly localeStore: { readonly locale: string };
  readonly networkStore: {
    readonly bffHttpClient: Pick<BffHttpClient, 'subscribeToNotifications' | 'updateNotificationsSettings'>;
  };
};

type Parameters = {
  /** Whether Android has said that it will not show its own question again. */
  isNativeDialogExhaustedStorage: PersistStorage<boolean>;
};

const warn = (message: string) => ({
  onError: (error: unknown) => {
    if (!(error instanceof RequestCancelledError)) logger.warn(`[NotificationsStore] ${message}`, error);
  },
});

/** The permission for notifications, and the registration of this device for them. */
export class NotificationsStore {
  /** The address of this device, once there is one. */
  notificationToken: string | null = null;

  private readonly dependencies: Dependencies;
  private readonly isNativeDialogExhausted: PersistStore<boolean>;
  private registeredToken: string | undefined = undefined;

  constructor(dependencies: Dependencies, { isNativeDialogExhaustedStorage }: Parameters) {
    this.dependencies = dependencies;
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

  readonly initializer = new InitializerStore(
    async () => {
      // The store stays at work when this fails: the permission is read again later.
      await this.refreshPermissionStatus().catch(() => {});
      return [pushMessaging.onToken(this.setNotificationToken), this.keepRegistered()];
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

  readonly refreshPermissionStatus = async (): Promise<void> => {
    await this.getCurrentNotificationPermissionStatus.fetch();
  };

  setNotificationToken(token: string | null): void {
    this.notificationToken = token;
  }

  /** Lets the broker write in the user's new language. */
  readonly updateNotificationsSettingsOnLocaleChange = (locale: string): void => {
    const isRegistered = this.subscribeToNotifications.value?.deviceRegistered;
    if (!this.dependencies.userProfileStore.hasScaUser || !this.hasNotificationPermission || !isRegistered) {
      return;
    }
    this.updateNotificationsSettings.fetch({ locale }, { isRefresh: true });
  };

  private async askForPermission(fallbackToSettings: boolean): Promise<void> {
    const status = await this.getCurrentNotificationPermissionStatus.fetch();
    const isExhausted = await this.isNativeDialogExhausted.retrieve();
    if (fallbackToSettings && (status === 'blocked' || isExhausted)) await pushMessaging.openSettings();
    else await this.askSystem();
    await this.refreshPermissionStatus();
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
      () => this.registerDevice(),
      {
        name: '[NotificationStore] subscribe to notifications',
        equals: compareShallow,
        fireImmediately: true,
      },
    );
  }

  private async registerDevice(): Promise<void> {
    const { localeStore, userProfileStore } = this.dependencies;
    const { notificationToken: token } = this;
    if (!this.hasNotificationPermission) {
      logger.debug('[NotificationsStore] User denied push notification permission');
      return;
    }
    if (!token) {
      logger.warn('[NotificationsStore] No device token available');
      return;
    }
    const user = userProfileStore.hasScaUser ? userProfileStore.userProfile : undefined;
    if (!user && token === this.registeredToken) return;
    try {
      const { deviceRegistered } = await this.subscribeToNotifications.fetch(
        {
          push_token: token,
          locale: localeStore.locale,
          ...(user && { userId: user.id, name: user.firstName, email: user.email }),
        },
        { isRefresh: true },
      );
      this.registeredToken = deviceRegistered ? token : undefined;
    } catch {
      // It is logged, and the next change tries again.
    }
  }
}
