import { computed, makeObservable } from 'mobx';
import { logger } from '#/logging/logger';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';

/** Whether anybody has opened the economic calendar on this device. */
export class EconomicCalendarVisitStore {
  private readonly persistStore: PersistStore<boolean>;

  constructor({ storage }: { storage: PersistStorage<boolean> }) {
    this.persistStore = new PersistStore({ storage, defaultValue: false });
    makeObservable(this, { isNewBadgeVisible: computed });
  }

  readonly initializer = new InitializerStore(
    async () => {
      await this.persistStore.retrieve().catch((error) => {
        logger.warn('[EconomicCalendarVisitStore] The record is not readable', error);
      });
    },
    { name: 'EconomicCalendarVisitStore' },
  );

  /** Not before the record has been read, or the badge would flash at each start. */
  get isNewBadgeVisible(): boolean {
    return this.persistStore.value === false;
  }

  /** Rejects when it cannot be kept. */
  readonly markOpened = (): Promise<void> => this.persistStore.set(true);
}
