import { computed, makeObservable, reaction, when } from 'mobx';
import { isSignedIn } from '#/features/auth/logic/isSignedIn';
import { logger } from '#/logging/logger';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { type Disposer, InitializerStore, type SetUpContext } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';

const MAX_RECENTLY_VIEWED_SYMBOLS = 10;

type Stored = { recentlyViewedSymbols: ProtoOrvoSymbol[]; isOfUser?: boolean };

type Dependencies = {
  authStore: { isLoading: boolean; isAuthorized: boolean; hasPendingSessionRecovery: boolean };
};

type Parameters = {
  storage: PersistStorage<Stored>;
  onLogoutSuccess: (listener: () => Promise<void>) => Disposer;
};

/**
 * The instruments that the user has opened last, newest first. All users and accounts share its storage, so
 * it is emptied whenever one takes the place of another.
 */
export class RecentlyViewedSymbolsStore {
  private readonly persistStore: PersistStore<Stored>;
  private readonly authStore: Dependencies['authStore'];
  readonly initializer: InitializerStore;

  constructor({ authStore }: Dependencies, { storage, onLogoutSuccess }: Parameters) {
    this.authStore = authStore;
    this.persistStore = new PersistStore({ storage, observability: 'ref' });
    makeObservable(this, { recentlyViewedSymbols: computed });
    // A log-out replaces the container, and may be over before the new one has started.
    let stopListening: Disposer | undefined = onLogoutSuccess(this.clearRecentlyViewedSymbols);

    const setUp = async ({ onClear, signal }: SetUpContext) => {
      stopListening ??= onLogoutSuccess(this.clearRecentlyViewedSymbols);
      onClear(() => {
        stopListening?.();
        stopListening = undefined;
      });
      await this.load();
      await when(() => !authStore.isLoading, { signal });
      // A user has left it whose log-out was cut short.
      if (this.persistStore.value?.isOfUser && !isSignedIn(authStore)) this.clearRecentlyViewedSymbols();
      return reaction(
        () => isSignedIn(authStore),
        (isUser) => {
          if (isUser) this.clearRecentlyViewedSymbols();
        },
        { name: '[RecentlyViewedSymbolsStore] forget what the guest has viewed' },
      );
    };
    this.initializer = new InitializerStore(setUp, { name: 'RecentlyViewedSymbolsStore' });
  }

  get recentlyViewedSymbols(): ProtoOrvoSymbol[] {
    const stored = this.persistStore.value?.recentlyViewedSymbols;
    return Array.isArray(stored) ? stored.filter((symbol) => typeof symbol?.name === 'string') : [];
  }

  readonly addRecentlyViewedSymbol = (symbol: ProtoOrvoSymbol): Promise<void> => {
    // An instrument that is added before the start must not replace the stored ones.
    if (!this.persistStore.value) this.load();
    const others = this.recentlyViewedSymbols.filter(({ name }) => name !== symbol.name);
    return this.save([symbol, ...others].slice(0, MAX_RECENTLY_VIEWED_SYMBOLS));
  };

  readonly clearRecentlyViewedSymbols = (): Promise<void> => this.save([]);

  private async load(): Promise<void> {
    await this.persistStore.retrieve().catch((error) => {
      logger.warn('[RecentlyViewedSymbolsStore] The list could not be read', error);
    });
  }

  private save(recentlyViewedSymbols: ProtoOrvoSymbol[]): Promise<void> {
    const isOfUser = isSignedIn(this.authStore);
    return this.persistStore.set({ recentlyViewedSymbols, isOfUser }).catch((error) => {
      logger.warn('[RecentlyViewedSymbolsStore] The list could not be kept', error);
    });
  }
}
