import { actionBound, computed, makeObservable, observable, when } from 'mobx';
import type { NotificationsStore } from '#/features/notifications/stores/NotificationsStore';
import { logger } from '#/logging/logger';
import type { NavigationStore } from '#/navigation/NavigationStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { type Disposer, InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';
import { isRestingPlace, isUserFree } from '../logic/isUserFree';

const MOST_PROMPTS = 3;

type Dependencies = {
  readonly notificationsStore: Pick<
    NotificationsStore,
    'isPermissionMissing' | 'mayAsk' | 'refreshPermissionStatus' | 'requestPermission'
  >;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get' | 'ready'>;
  readonly authStore: { readonly isAuthorized: boolean };
  readonly navigationStore: Pick<NavigationStore, 'currentScreenName'>;
};

type Parameters = {
  /** How many starts of the app have found the permission missing. */
  storage: PersistStorage<number>;
  getIsOTAUpdateModalVisible: () => boolean;
};

/** Asks in the app's own words for notifications, before the system does: the first starts, and after a price alert. */
export class NotificationPermissionRequestViewModel {
  shouldDisplay = false;

  private readonly dependencies: Dependencies;
  private readonly parameters: Parameters;
  private readonly promptSeenCount: PersistStore<number>;

  constructor(dependencies: Dependencies, parameters: Parameters) {
    this.dependencies = dependencies;
    this.parameters = parameters;
    this.promptSeenCount = new PersistStore({ storage: parameters.storage, initial: 0, defaultValue: 0 });
    makeObservable(this, {
      shouldDisplay: observable,
      shouldShowPrompt: computed,
      setShouldDisplay: actionBound,
      onEnablePermission: actionBound,
      onNotNow: actionBound,
    });
  }

  readonly initializer = new InitializerStore(({ signal }) => this.decideAtStart(signal), {
    name: 'NotificationPermissionRequestViewModel',
  });

  get shouldShowPrompt(): boolean {
    const { authStore, featureFlagsStore, navigationStore, notificationsStore } = this.dependencies;
    return (
      featureFlagsStore.ready &&
      this.isPromptEnabled &&
      authStore.isAuthorized &&
      notificationsStore.isPermissionMissing &&
      this.shouldDisplay &&
      // A link may have led the user on since.
      isRestingPlace(navigationStore)
    );
  }

  setShouldDisplay(shouldDisplay: boolean): void {
    this.shouldDisplay = shouldDisplay;
  }

  onEnablePermission(): void {
    this.endQuestion();
    setTimeout(() => this.requestPermission({ fallbackToSettings: true }));
  }

  onNotNow(): void {
    this.endQuestion();
  }

  /** Shows the prompt however often it has been seen. Fails when the system does not tell the permission. */
  readonly onRequestShowDialog = async (): Promise<void> => {
    await this.dependencies.notificationsStore.refreshPermissionStatus();
    await when(() => this.canAsk);
    setTimeout(() => this.setShouldDisplay(true));
  };

  private endQuestion(): void {
    this.dependencies.notificationsStore.mayAsk = false;
    this.setShouldDisplay(false);
  }

  private get isPromptEnabled(): boolean {
    return this.dependencies.featureFlagsStore.get('PUSH_NOTIFICATIONS_PERMISSION_2025_11').payload;
  }

  private get canAsk(): boolean {
    return isUserFree(this.dependencies.navigationStore) && !this.parameters.getIsOTAUpdateModalVisible();
  }

  private async decideAtStart(signal: AbortSignal): Promise<Disposer | undefined> {
    const { authStore, featureFlagsStore, notificationsStore } = this.dependencies;
    if (!authStore.isAuthorized) return undefined;
    if (featureFlagsStore.ready && !this.isPromptEnabled) {
      return this.askOnceFree(() => this.requestPermission({ fallbackToSettings: false }));
    }
    try {
      await notificationsStore.refreshPermissionStatus();
    } catch {
      return undefined; // The store has logged it.
    }
    // A prompt that nobody sees any more must not count as one of the few.
    if (signal.aborted || !notificationsStore.isPermissionMissing || notificationsStore.mayAsk === false)
      return undefined;
    return this.askOnceFree(() => this.showFirstTimes());
  }

  /** A question must not come over what the user is in the middle of. */
  private askOnceFree(ask: () => void): Disposer {
    return when(() => this.canAsk, ask);
  }

  private async showFirstTimes(): Promise<void> {
    const { authStore, notificationsStore } = this.dependencies;
    try {
      const count = (await this.promptSeenCount.retrieve()) ?? 0;
      if (!authStore.isAuthorized) return;
      // The account that comes after a log-in goes on with the same question.
      const isFirst = notificationsStore.mayAsk === undefined;
      notificationsStore.mayAsk ??= count < MOST_PROMPTS;
      this.setShouldDisplay(notificationsStore.mayAsk);
      if (isFirst) await this.promptSeenCount.set(count + 1);
    } catch (error) {
      this.setShouldDisplay(false);
      logger.warn('[NotificationPermissionRequestViewModel] Failed to retrieve prompt seen count', error);
    }
  }

  private requestPermission(options: { fallbackToSettings: boolean }): void {
    this.dependencies.notificationsStore.requestPermission.fetch(options);
  }
}
