import { actionBound, makeObservable, observable, reaction, when } from 'mobx';
import { logger } from '#/logging/logger';
import type { NavigationStore } from '#/navigation/NavigationStore';
import { lostPart } from '#/platform/loading/loadPersistently';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';
import { isUserFree } from '../logic/isUserFree';
import type { OTAUpdatesStore } from '../stores/OTAUpdatesStore';

type Dependencies = {
  readonly otaUpdatesStore: Pick<OTAUpdatesStore, 'hasUpdateInstalled' | 'initiateReload'>;
  readonly authStore: { readonly isAuthorized: boolean };
  readonly navigationStore: Pick<NavigationStore, 'currentScreenName'>;
};

type Parameters = {
  storage: PersistStorage<boolean>;
  getIsNotificationPermissionRequestModalVisible: () => boolean;
};

/** Offers once to restart the app into an update, and again after a log-in or when a part is gone that somebody wants. */
export class OTAUpdateViewModel {
  shouldShowModal = false;

  private readonly dependencies: Dependencies;
  private readonly parameters: Parameters;
  private readonly showedModalBefore: PersistStore<boolean>;

  constructor(dependencies: Dependencies, parameters: Parameters) {
    this.dependencies = dependencies;
    this.parameters = parameters;
    this.showedModalBefore = new PersistStore({ storage: parameters.storage, initial: false });
    makeObservable<this, 'showModal'>(this, {
      shouldShowModal: observable,
      showModal: actionBound,
      hideModal: actionBound,
      onUpdatePress: actionBound,
      onSkipPress: actionBound,
    });
  }

  readonly initializer = new InitializerStore(
    () => [
      reaction(
        () => this.dependencies.otaUpdatesStore.hasUpdateInstalled,
        (isInstalled) => {
          if (isInstalled) this.requestModalDisplay();
        },
        {
          name: '[OTAUpdateViewModel] request modal display when update is installed',
          fireImmediately: true,
        },
      ),
      reaction(
        () => this.dependencies.authStore.isAuthorized,
        (isAuthorized) => {
          if (isAuthorized) this.resetPersistedState();
        },
        { name: '[OTAUpdateViewModel] reset persisted state when user is authorized' },
      ),
      lostPart.subscribe(() => this.showWhenFree()),
    ],
    { name: 'OTAUpdateViewModel' },
  );

  /** Does nothing when the prompt has been shown before. It waits until the user is free, and that for notifications has gone. */
  readonly requestModalDisplay = async (): Promise<void> => {
    try {
      if (await this.showedModalBefore.retrieve()) return;
    } catch (error) {
      logger.warn('[OTAUpdateViewModel] Failed to retrieve showedModalBefore state', error);
      return;
    }
    await this.showWhenFree();
  };

  private async showWhenFree(): Promise<void> {
    // Whatever else is lost while the prompt is open would bring it back as soon as it is closed.
    if (this.shouldShowModal) return;
    await when(
      () =>
        isUserFree(this.dependencies.navigationStore) &&
        !this.parameters.getIsNotificationPermissionRequestModalVisible(),
    );
    setTimeout(this.showModal);
  }

  /** Closes the prompt for good: it counts as shown. */
  hideModal(): void {
    this.shouldShowModal = false;
  }

  onUpdatePress(): void {
    this.resetPersistedState();
    this.dependencies.otaUpdatesStore.initiateReload();
  }

  onSkipPress(): void {
    this.hideModal();
    this.setShowedModalBefore(true);
  }

  readonly resetPersistedState = (): void => this.setShowedModalBefore(false);

  private showModal(): void {
    // Another account is active by now. Its own prompt must not find this one counted as shown.
    if (!this.initializer.isInited) return;
    this.shouldShowModal = true;
    this.setShowedModalBefore(true);
  }

  private setShowedModalBefore(value: boolean): void {
    this.showedModalBefore.set(value).catch((error) => {
      logger.warn('[OTAUpdateViewModel] Failed to store showedModalBefore state', error);
    });
  }
}
