import { logger } from '#/logging/logger';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';

/** Whether the developers' menu is switched on. That belongs to the installation, whoever is signed in. */
export class DebugMenuStore {
  private readonly persistStore: PersistStore<boolean>;

  constructor({ storage }: { storage: PersistStorage<boolean> }) {
    this.persistStore = new PersistStore({ storage });
  }

  readonly initializer = new InitializerStore(
    async () => {
      await this.persistStore
        .retrieve()
        .catch((error) => logger.warn('[DebugMenuStore] The switch cannot be read', error));
    },
    { name: 'DebugMenuStore' },
  );

  get isEnabled(): boolean {
    return this.persistStore.value === true;
  }

  readonly setEnabled = (isEnabled: boolean): void => {
    this.persistStore
      .set(isEnabled)
      .catch((error) => logger.warn('[DebugMenuStore] The switch cannot be kept', error));
  };
}
