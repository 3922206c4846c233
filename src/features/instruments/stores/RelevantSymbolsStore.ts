/*
 * Fetches the ranking of the given instruments and keeps it in persistent storage, from which
 * relevantSymbols is derived. A call to fetch goes through the RequestStore to fetchRanking, which
 * checks the answer and saves it; the saved value, not the reply, is what observers see. A failed
 * request therefore leaves the previous ranking in place.
 */
import { compareShallow, computed, makeObservable, observableRef } from 'mobx';
import { logger } from '#/logging/logger';
import type { RelevantSymbols } from '#/network/bff/bffReplies';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';
import { RequestCancelledError, RequestStore } from '#/state/RequestStore';
import { retryWhileFailing } from '#/state/retryWhileFailing';
import { toSymbolNames } from '../logic/toSymbolNames';
import type { BffRelevantSymbolsService } from './BffRelevantSymbolsService';

type Parameters = {
  service: Pick<BffRelevantSymbolsService, 'fetchRelevantSymbols'>;
  storage: PersistStorage<string[]>;
};

/** The account's instruments in the order of their relevance to the user. Kept for the next start. */
export class RelevantSymbolsStore {
  private readonly service: Parameters['service'];
  private readonly ranking: PersistStore<string[]>;
  /**
   * The names of the latest request, for a retry to ask about again.
   */
  private askedSymbols: string[] = [];

  constructor({ service, storage }: Parameters) {
    this.service = service;
    this.ranking = new PersistStore({ storage, observability: 'ref' });
    makeObservable(this, {
      // An answer that confirms the stored ranking draws no list again.
      relevantSymbols: computed({ equals: compareShallow }),
      isLoading: computed,
    });
  }

  /**
   * Fields are initialized before the constructor's body, so the service is not set yet; the arrow
   * function reads it only when a request runs.
   */
  readonly request = new RequestStore((symbols: string[], { signal }) => this.fetchRanking(symbols, signal), {
    onError: (error) => {
      // Being replaced or cancelled is normal and not worth a warning.
      if (error instanceof RequestCancelledError) return;
      logger.warn('[RelevantSymbolsStore] error on fetchRelevantSymbols', error);
    },
    makeAutoObservable: { value: observableRef },
  });

  readonly initializer = new InitializerStore(
    async ({ onClear }) => {
      onClear(this.request.cancel);
      onClear(retryWhileFailing(this.request, () => this.fetch(this.askedSymbols)));
      // A failed read is only logged, so the start still completes, just without an old ranking.
      await this.ranking.retrieve().catch((error) => {
        logger.warn('[RelevantSymbolsStore] The stored ranking could not be read', error);
      });
    },
    { name: 'RelevantSymbolsStore' },
  );

  get relevantSymbols(): string[] {
    return toSymbolNames(this.ranking.value);
  }

  get isLoading(): boolean {
    return this.request.isLoading;
  }

  /** Replaces a request under way, which asked about other names. */
  readonly fetch = (symbols: string[]): Promise<RelevantSymbols> =>
    this.request.fetch(symbols, { isRefresh: true });

  private async fetchRanking(symbols: string[], signal: AbortSignal): Promise<RelevantSymbols> {
    // Set before the first await, so that a request that fails has already left its names for the
    // retry.
    this.askedSymbols = symbols;
    const answer = await this.service.fetchRelevantSymbols({ symbols, count: symbols.length });
    // Without this check, an answer that arrives after its replacement would overwrite the newer
    // ranking.
    if (signal.aborted) throw new RequestCancelledError();
    // One entry that is not a string refuses the whole answer. An empty list passes and replaces
    // the old ranking.
    if (!Array.isArray(answer.symbols) || answer.symbols.some((name) => typeof name !== 'string')) {
      throw new Error('The answer holds no list of names');
    }
    // Failing to store does not fail the request: the caller still gets the answer.
    await this.ranking.set(answer.symbols).catch((error) => {
      logger.warn('[RelevantSymbolsStore] The ranking could not be kept for the next start', error);
    });
    return answer;
  }
}
