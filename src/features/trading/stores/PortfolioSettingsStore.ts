import { computed, makeObservable, reaction } from 'mobx';
import { logger } from '#/logging/logger';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';

type PortfolioSettings = { isMasked: boolean };

type Options = {
  /** Of the user. In a browser it goes with the tab. */
  storage: PersistStorage<PortfolioSettings>;
  /** On this device, by whomever. Who has no record begins with it. */
  lastChoice: PersistStorage<PortfolioSettings>;
};

const warn = (error: unknown) => logger.warn('[PortfolioSettingsStore] The storage failed', error);

/** The user's private mode, which hides amounts of money. */
export class PortfolioSettingsStore {
  readonly initializer: InitializerStore;

  private readonly settings: PersistStore<PortfolioSettings>;
  private readonly lastChoice: PersistStorage<PortfolioSettings>;

  constructor({ storage, lastChoice }: Options) {
    this.settings = new PersistStore({ storage });
    this.lastChoice = lastChoice;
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
    return (this.settings.value ?? this.lastChoice.getSync())?.isMasked ?? false;
  }

  readonly setMasking = async (isMasked: boolean): Promise<void> => {
    await this.settings.set({ isMasked });
    this.lastChoice.setSync({ isMasked });
  };

  readonly toggleMasking = (): void => {
    this.setMasking(!this.isMasked).catch(warn);
  };
}
