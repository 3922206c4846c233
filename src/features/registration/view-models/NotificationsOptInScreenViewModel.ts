import { actionBound, computed, makeObservable, observable, runInAction } from 'mobx';
import type { NotificationsStore } from '#/features/notifications/stores/NotificationsStore';
import { logger } from '#/logging/logger';
import { promiseWithTimeout } from '#/network/regions/promiseWithTimeout';
import { CommandStore } from '#/state/CommandStore';
import { InitializerStore } from '#/state/InitializerStore';
import type { RegisterFormStore } from '../stores/RegisterFormStore';

type Dependencies = {
  readonly notificationsStore: Pick<
    NotificationsStore,
    | 'getCurrentNotificationPermissionStatus'
    | 'hasNotificationPermission'
    | 'refreshPermissionStatus'
    | 'requestPermission'
  >;
  readonly registerFormStore: Pick<
    RegisterFormStore,
    'communicationConsent' | 'register' | 'setCommunicationConsent' | 'submitLoading'
  >;
};

/** Some browsers ask so quietly that nobody ever answers. */
const PERMISSION_TIMEOUT_MS = 10_000;

/** The last step: what the user wants to hear of. It sends the whole registration. */
export class NotificationsOptInScreenViewModel {
  isPushEnabled = false;

  private readonly dependencies: Dependencies;
  private readonly continueCommand: CommandStore<void>;
  private isOnScreen = false;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    this.continueCommand = new CommandStore(async () => {
      dependencies.registerFormStore.setCommunicationConsent(this.isEmailEnabled);
      if (this.isPushEnabled) await this.requestPermission();
      // Whoever has gone back meanwhile wants to change something first.
      if (this.isOnScreen) await dependencies.registerFormStore.register();
    });
    makeObservable(this, {
      isPushEnabled: observable,
      isPushBlocked: computed,
      onPushToggle: actionBound,
      onEmailToggle: actionBound,
      onContinuePress: actionBound,
    });
  }

  readonly initializer = new InitializerStore(
    async ({ onClear }) => {
      const { notificationsStore } = this.dependencies;
      this.isOnScreen = true;
      onClear(() => {
        this.isOnScreen = false;
      });
      // The store has logged a failure.
      await notificationsStore.refreshPermissionStatus().catch(() => {});
      if (!notificationsStore.hasNotificationPermission) return;
      runInAction(() => {
        this.isPushEnabled = true;
      });
    },
    { name: 'NotificationsOptInScreenViewModel' },
  );

  get isEmailEnabled(): boolean {
    return this.dependencies.registerFormStore.communicationConsent ?? false;
  }

  /** The user wants messages that only the browser's own settings can allow. */
  get isPushBlocked(): boolean {
    const { value } = this.dependencies.notificationsStore.getCurrentNotificationPermissionStatus;
    return this.isPushEnabled && value === 'unavailable';
  }

  get loading(): boolean {
    return this.continueCommand.isLoading || this.dependencies.registerFormStore.submitLoading;
  }

  onPushToggle(): void {
    this.isPushEnabled = !this.isPushEnabled;
  }

  onEmailToggle(): void {
    this.dependencies.registerFormStore.setCommunicationConsent(!this.isEmailEnabled);
  }

  /** Never fails. The form tells what went wrong. */
  async onContinuePress(): Promise<void> {
    if (!this.loading) await this.continueCommand.fetch();
  }

  /** Whatever the answer is, the registration goes on. */
  private async requestPermission(): Promise<void> {
    const { requestPermission } = this.dependencies.notificationsStore;
    try {
      await promiseWithTimeout(requestPermission.fetch({ fallbackToSettings: true }), PERMISSION_TIMEOUT_MS);
    } catch (error) {
      logger.warn('[NotificationsOptInScreenViewModel] requestPermission failed', error);
    }
  }
}
