import { computed, makeObservable, reaction } from 'mobx';
import { logger } from '#/logging/logger';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';

type PortfolioSettings = { isMasked: boolean };

const warn = (error: unknown) => logger.warn('[PortfolioSettingsStore] The storage failed', error);

/** The user's private mode, which hides amounts of money. */
export class PortfolioSettingsStore {
  readonly initializer: InitializerStore;

  private readonly settings: PersistStore<PortfolioSettings>;

  constructor({ storage }: { storage: PersistStorage<PortfolioSettings> }) {
    this.settings = new PersistStore({ storage });
    this.initializer = new InitializerStore(
      () =>
        // After a restart the account is known before the user is, whose storage this is.
        reaction(
          () => storage.tag,
          () => this.settings.retrieve().catch(warn),
          { name: '[PortfolioSettingsStore] user', fireImmediately: true },
        ),
      { name: 'PortfolioSettingsStore' },
    );
    makeObservable(this, { isMasked: computed });
  }

  get isMasked(): boolean {
    return this.settings.value?.isMasked ?? false;
  }

  readonly setMasking = (isMasked: boolean): Promise<void> => this.settings.set({ isMasked });

  readonly toggleMasking = (): void => {
    this.setMasking(!this.isMasked).catch(warn);
  };
}
