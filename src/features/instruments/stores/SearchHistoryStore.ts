/*
 * Keeps a short list of picked instrument names in a persistent store and offers it as a MobX
 * computed value. Reads derive the names from what the persistent store holds at the moment, while
 * adding and clearing build a whole new array and write it back. A failed read or write ends as a
 * logged warning, so callers see no rejection from it.
 */
import { computed, makeObservable } from 'mobx';
import { logger } from '#/logging/logger';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStore } from '#/state/PersistStore';
import { toSymbolNames } from '../logic/toSymbolNames';

const MAX_SEARCH_HISTORY_SYMBOLS = 20;

/** The instruments that the user has picked on the search screen, newest first. */
export class SearchHistoryStore {
  private readonly persistStore: PersistStore<string[]>;

  constructor({ persistStore }: { persistStore: PersistStore<string[]> }) {
    this.persistStore = persistStore;
    makeObservable(this, { symbols: computed });
  }

  readonly initializer = new InitializerStore(() => this.load(), { name: 'SearchHistoryStore' });

  get symbols(): string[] {
    return toSymbolNames(this.persistStore.value);
  }

  readonly addSymbol = (symbolName: string): Promise<void> => {
    // A name that is added before the start must not replace the stored ones.
    if (!this.persistStore.value) this.load();
    // Taking the name out first moves a repeated pick to the front instead of listing it twice: B
    // added to [A, B, C] gives [B, A, C].
    const others = this.symbols.filter((name) => name !== symbolName);
    return this.save([symbolName, ...others].slice(0, MAX_SEARCH_HISTORY_SYMBOLS));
  };

  readonly clearHistory = (): void => {
    this.save([]);
  };

  private async load(): Promise<void> {
    await this.persistStore.retrieve().catch((error) => {
      logger.warn('[SearchHistoryStore] The history could not be read', error);
    });
  }

  private save(symbols: string[]): Promise<void> {
    return this.persistStore.set(symbols).catch((error) => {
      logger.warn('[SearchHistoryStore] The history could not be kept', error);
    });
  }
}
