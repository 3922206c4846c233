import { computed, makeObservable, observable, runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import { connectorLead, connectorNow } from '#/network/connector/connectorTime';
import { onReturn } from '#/network/connector/onReturn';
import type { NetworkStore } from '#/network/NetworkStore';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { computedByKey } from '#/state/computedByKey';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';
import { RequestStore } from '#/state/RequestStore';
import { retryWhileFailing } from '#/state/retryWhileFailing';
import { readTerms } from '../logic/readTerms';
import {
  getUpcomingTradingSession,
  isMarketOpen,
  type UpcomingTradingSession,
} from '../logic/tradingSessions';

export type SymbolRegistry = Record<string, ProtoOrvoSymbol>;

/** `readAt` is when the connector was asked for them, by the device's clock. */
export type KeptSymbols = { readAt: number; symbols: SymbolRegistry };

type Dependencies = {
  activeTradingAccountStore: { requestAccountId: string };
  networkStore: Pick<NetworkStore, 'connectorHttpClient'>;
};

const LOOK_MS = 60_000;
/** While the app runs, an hour is over for no longer than this before the list is read again. */
const LATE_MS = 2 * LOOK_MS;
const HOUR_MS = 3_600_000;

/**
 * The connector's hour at a time of the device. Noted times are the device's, for how far its clock is off is only found
 * out later.
 */
const toHour = (time: number): number => Math.floor((time + connectorLead.get()) / HOUR_MS);

/**
 * Every instrument of the account, by name. Kept for the next start and fetched again at each one, and after each full
 * hour: then a trading day may end, and the daily changes are counted from another close. That is within a minute, or
 * at once when the app or its line comes back later.
 */
export class SymbolListStore {
  private readonly dependencies: Dependencies;
  private readonly cache: PersistStore<KeptSymbols>;
  private askedAt = 0;
  /** Those of an earlier hour's start, or from before a break, may be of an earlier day. */
  private hasLastCloses = false;

  constructor(
    dependencies: Dependencies,
    { symbolsStorage }: { symbolsStorage: PersistStorage<KeptSymbols> },
  ) {
    this.dependencies = dependencies;
    this.cache = new PersistStore({ storage: symbolsStorage, observability: 'ref' });
    makeObservable<this, 'hasLastCloses'>(this, {
      hasLastCloses: observable,
      registry: computed,
      symbolsRecord: computed,
      symbolsNames: computed,
      isEmpty: computed,
    });
  }

  readonly request = new RequestStore<void>((_, { signal }) => this.fetchSymbols(signal));

  readonly initializer = new InitializerStore(
    async ({ onClear }) => {
      onClear(this.request.cancel);
      onClear(retryWhileFailing(this.request, () => this.request.fetch()));
      const looking = setInterval(this.look, LOOK_MS);
      onClear(() => clearInterval(looking));
      onClear(onReturn(this.look));
      await Promise.allSettled([this.readKept(), this.request.fetch()]);
    },
    { name: 'SymbolListStore' },
  );

  get registry(): SymbolRegistry | undefined {
    return this.cache.value?.symbols;
  }

  get symbolsRecord(): SymbolRegistry {
    return this.registry ?? {};
  }

  get symbolsNames(): string[] {
    return Object.keys(this.symbolsRecord);
  }

  get isEmpty(): boolean {
    return this.symbolsNames.length === 0;
  }

  readonly get = computedByKey((name: string): ProtoOrvoSymbol | undefined => {
    const { registry } = this;
    // Names also come from links, and every object has a "constructor".
    return registry && Object.hasOwn(registry, name) ? registry[name] : undefined;
  });

  /** From which the change of the present day is counted. Nothing while that is not known. */
  getLastClose(name: string): number | undefined {
    return this.hasLastCloses ? this.get(name)?.closePrice : undefined;
  }

  /** Follows the clock while observed. */
  readonly isMarketClosed = computedByKey((name: string): boolean => {
    const sessions = this.get(name)?.tradingSessions;
    return !!sessions?.length && !isMarketOpen(sessions, new Date(connectorNow()));
  });

  getNextTradingSession(name: string): UpcomingTradingSession | undefined {
    return getUpcomingTradingSession(this.get(name)?.tradingSessions ?? [], new Date(connectorNow()));
  }

  private async readKept(): Promise<void> {
    const kept = await this.cache.retrieve();
    if (kept && toHour(kept.readAt) === toHour(Date.now())) {
      runInAction(() => {
        this.hasLastCloses = true;
      });
    }
  }

  private readonly look = (): void => {
    const readAt = this.cache.value?.readAt ?? 0;
    if (connectorNow() - (toHour(readAt) + 1) * HOUR_MS > LATE_MS) {
      runInAction(() => {
        this.hasLastCloses = false;
      });
    }
    // One that is under way since the hour before may bring the closes of the day before.
    if (toHour(Date.now()) !== toHour(this.askedAt)) this.request.fetch(undefined, { isRefresh: true });
    else if (this.request.isSuccess === false) this.request.fetch();
  };

  private async fetchSymbols(signal: AbortSignal): Promise<void> {
    const { activeTradingAccountStore, networkStore } = this.dependencies;
    const readAt = Date.now();
    this.askedAt = readAt;
    const { symbols } = await networkStore.connectorHttpClient.getSymbolsList({
      accountId: activeTradingAccountStore.requestAccountId,
      symbols: [],
      types: [],
      version: 1,
    });
    if (signal.aborted) return;
    const registry: SymbolRegistry = Object.fromEntries(
      symbols.map((symbol) => [symbol.name, readTerms(symbol)]),
    );
    const keeping = runInAction(() => {
      this.hasLastCloses = true;
      return this.cache.set({ readAt, symbols: registry });
    });
    // A list that is too large for the storage is still a good list.
    await keeping.catch((error) => {
      logger.warn('[SymbolListStore] The symbol list could not be kept for the next start', error);
    });
  }
}
