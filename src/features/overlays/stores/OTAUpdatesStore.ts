/*
 * Listens for installed updates once its initializer runs, keeps the news in an observable flag,
 * and can restart the app.
 */
import { makeObservable, observable, runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import { onUpdateInstalled } from '#/platform/lifecycle/otaUpdates';
import { reloadApp } from '#/platform/lifecycle/reloadApp';
import { InitializerStore } from '#/state/InitializerStore';

type Options = { isEnabled: boolean };

/** Knows whether newer code of the app waits for a restart, and restarts into it. */
export class OTAUpdatesStore {
  hasUpdateInstalled = false;
  readonly initializer: InitializerStore;

  constructor({ isEnabled }: Options) {
    // When disabled, the initializer gets undefined and nothing is listened to, so no update
    // raises the flag.
    this.initializer = new InitializerStore(() => (isEnabled ? this.followUpdates() : undefined), {
      name: 'OTAUpdatesStore',
    });
    makeObservable(this, { hasUpdateInstalled: observable });
  }

  /** Never fails. */
  readonly initiateReload = async (): Promise<void> => {
    try {
      await reloadApp();
    } catch (error) {
      // The failure ends here, so callers may leave the promise unawaited.
      logger.error('[OTAUpdatesStore] Failed to restart into the update', error);
    }
  };

  private followUpdates() {
    return onUpdateInstalled(() =>
      runInAction(() => {
        // Nothing in this class lowers it again.
        this.hasUpdateInstalled = true;
      }),
    );
  }
}
