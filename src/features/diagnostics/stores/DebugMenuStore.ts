import { logger } from '#/logging/logger';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';

/** Keeps this switch, and beside it the record of the developers' tools. */
export const mockAPIStore = openKeyValueStore('mock-api-store');
export const MOCK_STATE_KEY = 'mock-state-key-v2';

type Dependencies = {
  storage: PersistStorage<boolean>;
  /** What older versions have left of it, in another record. */
  readLegacyEnabled: () => boolean | undefined;
  /** Whether the build has the menu. In others it counts for nothing what an earlier build has stored. */
  isAvailable: boolean;
};

/** Read as text, before `mockState` brings the record up to date and drops it. */
export const readLegacyDebugMenuEnabled = (): boolean | undefined => {
  try {
    const record = JSON.parse(mockAPIStore.get(MOCK_STATE_KEY) || 'null');
    return typeof record?.isDebugMenuEnabled === 'boolean' ? record.isDebugMenuEnabled : undefined;
  } catch {
    return undefined;
  }
};

/** Whether the developers' menu is switched on. That belongs to the installation, whoever is signed in. */
export class DebugMenuStore {
  private readonly dependencies: Dependencies;
  private readonly persistStore: PersistStore<boolean>;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    this.persistStore = new PersistStore({ storage: dependencies.storage });
  }

  readonly initializer = new InitializerStore(() => this.retrieve(), { name: 'DebugMenuStore' });

  get isEnabled(): boolean {
    return this.dependencies.isAvailable && this.persistStore.value === true;
  }

  readonly setEnabled = (isEnabled: boolean): void => {
    this.persistStore
      .set(isEnabled)
      .catch((error) => logger.warn('[DebugMenuStore] The switch cannot be kept', error));
  };

  private async retrieve(): Promise<void> {
    const { isAvailable, readLegacyEnabled } = this.dependencies;
    if (!isAvailable) return;
    try {
      if ((await this.persistStore.retrieve()) === undefined)
        await this.persistStore.set(readLegacyEnabled());
    } catch (error) {
      logger.warn('[DebugMenuStore] The switch cannot be read', error);
    }
  }
}
