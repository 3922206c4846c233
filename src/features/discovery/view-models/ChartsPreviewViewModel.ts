import { compareShallow, computed, makeObservable, reaction } from 'mobx';
import { toSymbolNames } from '#/features/instruments/logic/toSymbolNames';
import { isMaintenanceError } from '#/network/bff/isMaintenanceError';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistTTLStore } from '#/state/PersistTTLStore';
import {
  type FetchOptions,
  RequestCancelledError,
  type RequestContext,
  RequestStore,
} from '#/state/RequestStore';
import { retryWhileFailing } from '#/state/retryWhileFailing';
import { warnOfFailure } from '#/state/warnOfFailure';

/** The last known instruments of each list, under the key of its filters. */
export type PreviewSymbolsCache = PersistTTLStore<Record<string, { symbols: string[] }>>;

export type ChartsPreviewDependencies = {
  readonly chartsPreviewStore: {
    readonly onNewSymbolsRequest: (symbols: string[], options?: FetchOptions) => Promise<void>;
  };
};

type Parameters = ChartsPreviewDependencies & {
  cache: PreviewSymbolsCache;
  /** Names the list that is wanted. Without a name nothing is fetched. */
  getKey: () => string | undefined;
  symbolsFetch: (key: string, context: RequestContext) => Promise<string[]>;
};

/** So many cards stand in a row. The rest is behind the last one. */
const MOST_CARDS = 10;

/**
 * One row of instrument cards. It loads by itself when its key changes and after a failure, for as long as its
 * initializer runs. Each answer is kept under the key that it was asked for.
 */
export class ChartsPreviewViewModel {
  private readonly parameters: Parameters;

  constructor(parameters: Parameters) {
    this.parameters = parameters;
    makeObservable(this, {
      key: computed,
      symbols: computed({ equals: compareShallow }),
      visibleSymbols: computed({ equals: compareShallow }),
    });
  }

  private readonly symbolsRequest = new RequestStore<void, string>(
    (key, context) => this.fetchSymbols(key, context),
    { onError: warnOfFailure('[ChartsPreviewViewModel] A list could not be loaded') },
  );

  readonly initializer = new InitializerStore(
    () => [
      this.symbolsRequest.cancel,
      reaction(
        () => this.key,
        () => this.onKeyChange(),
        { fireImmediately: true },
      ),
      retryWhileFailing(this.symbolsRequest, () => this.onReloadSymbolsAndCharts()),
    ],
    { name: 'ChartsPreviewViewModel' },
  );

  get key(): string | undefined {
    return this.parameters.getKey();
  }

  get symbols(): string[] {
    return this.key === undefined ? [] : this.getSymbols(this.key);
  }

  get hasMore(): boolean {
    return this.symbols.length > MOST_CARDS;
  }

  get visibleSymbols(): string[] {
    return this.symbols.slice(0, MOST_CARDS);
  }

  /** Nothing is known yet. */
  get isInitialLoading(): boolean {
    return this.symbols.length === 0 && this.error === undefined && !this.symbolsRequest.isSuccess;
  }

  /** Why there is nothing to show. It stays while the list is tried again, unless the user has asked for that. */
  get error(): unknown {
    const { isRefreshing, stickyError } = this.symbolsRequest;
    // What the list waits for was asked for anew, and so will the list be.
    const isOvertaken = stickyError instanceof RequestCancelledError;
    return this.symbols.length > 0 || isRefreshing || isOvertaken ? undefined : stickyError;
  }

  get getRequestState(): 'loading' | 'api-error' | 'error' | 'empty' | 'success' {
    if (this.isInitialLoading) return 'loading';
    if (this.error !== undefined) return isMaintenanceError(this.error) ? 'api-error' : 'error';
    return this.symbols.length === 0 ? 'empty' : 'success';
  }

  readonly getSymbols = (key: string): string[] => toSymbolNames(this.parameters.cache.value?.[key]?.symbols);

  /** Never fails: what went wrong is logged, and is `error` while there is nothing to show. */
  readonly onReloadSymbolsAndCharts = async (options?: FetchOptions): Promise<void> => {
    if (this.key !== undefined) await this.symbolsRequest.fetch(this.key, options).catch(() => {});
  };

  readonly onRefresh = (): Promise<void> => this.onReloadSymbolsAndCharts({ isRefresh: true });

  private onKeyChange(): void {
    this.symbolsRequest.clear();
    this.onReloadSymbolsAndCharts();
  }

  private async fetchSymbols(key: string, context: RequestContext): Promise<void> {
    const { signal, isRefreshing } = context;
    const { cache, chartsPreviewStore, symbolsFetch } = this.parameters;
    try {
      const symbols = await symbolsFetch(key, context);
      // A newer request for the same list has taken over. A late answer for another list is still good for that one.
      if (signal.aborted && key === this.key) throw new RequestCancelledError();
      await cache
        .set({ ...cache.value, [key]: { symbols } })
        .catch(warnOfFailure('[ChartsPreviewViewModel] A list could not be kept for the next start'));
    } finally {
      // After a failure too: what is shown from earlier has no charts yet. The list does not wait for them, or whoever
      // asks for it meanwhile would get what has been read already.
      if (!signal.aborted) {
        chartsPreviewStore.onNewSymbolsRequest(this.visibleSymbols, { isRefresh: isRefreshing });
      }
    }
  }
}
