import { makeObservable, observableRef, runInAction } from 'mobx';
import { logger } from '#/logging/logger';
import type { NetworkStore } from '#/network/NetworkStore';
import type { ProtoOrvoMarketDataEvents } from '#/protocol/generated/market-data';
import { type Disposer, InitializerStore } from '#/state/InitializerStore';
import { DeltaBag } from './DeltaBag';
import { RefCounter } from './RefCounter';

type Dependencies = {
  activeTradingAccountStore: { requestAccountId: string };
  networkStore: Pick<NetworkStore, 'connectorWebSocketClient'>;
};

type MarketDataCallback = (events: ProtoOrvoMarketDataEvents) => void;

/** The price subscriptions of one account. Bound to it for life, so a change of account mixes nothing up. */
export class WebSocketSymbolDataProvider {
  watchedSymbols: string[] = [];

  private readonly client: NetworkStore['connectorWebSocketClient'];
  private readonly boundAccountId: string;
  private callback: MarketDataCallback | undefined = undefined;
  private isRunning = false;

  private readonly bag = new DeltaBag<string>({
    subscribeDebounceMs: 10,
    unsubscribeDebounceMs: 200,
    onSubscribe: (symbol) => this.client.subscribeMarketData({ accountId: this.boundAccountId, symbol }),
    onUnsubscribe: (symbol) => this.client.unsubscribeMarketData({ accountId: this.boundAccountId, symbol }),
    onWatchedItemsChange: (items) => this.setWatchedSymbols(items),
  });

  private readonly refCounter = new RefCounter<string>({
    onCountChange: (symbol, count) => {
      // Rows outlive their account by a moment. The next provider may have the same, empty account id, and an
      // unsubscription from here would stop its prices.
      if (!this.isRunning) return;
      if (count > 0) this.bag.add(symbol);
      else this.bag.delete(symbol);
    },
  });

  constructor({ activeTradingAccountStore, networkStore }: Dependencies) {
    this.client = networkStore.connectorWebSocketClient;
    this.boundAccountId = activeTradingAccountStore.requestAccountId;
    makeObservable(this, { watchedSymbols: observableRef });
  }

  readonly initializer = new InitializerStore(
    () => {
      logger.info(
        `[WebSocketSymbolDataProvider] binding market data to account ${this.boundAccountId || '(public)'}`,
      );
      this.isRunning = true;
      // Rows may be on screen before the start.
      for (const symbol of this.refCounter.keys()) this.bag.add(symbol);
      // The connector forgets all subscriptions with the connection.
      const stopFollowing = this.client.onConnect(() => this.bag.resubscribe());
      return () => {
        stopFollowing();
        if (this.watchedSymbols.length > 0) {
          this.client.unsubscribeMarketData({ accountId: this.boundAccountId, symbol: this.watchedSymbols });
        }
        this.isRunning = false;
        this.bag.cleanup();
        this.setWatchedSymbols([]);
        this.setSubscription(undefined);
      };
    },
    { name: 'WebSocketSymbolDataProvider' },
  );

  /** Has the connector send the present prices. A subscription that stands may not be answered again. */
  readonly resubscribe = (): void => {
    this.client.unsubscribeMarketData({ accountId: this.boundAccountId, symbol: this.watchedSymbols });
    this.bag.resubscribe();
  };

  add(symbol: string): void {
    this.refCounter.add(symbol);
  }

  delete(symbol: string): void {
    this.refCounter.delete(symbol);
  }

  /** For what will be on screen in a moment: the prices are on their way while it is drawn. */
  addAhead(symbols: readonly string[]): Disposer {
    for (const symbol of symbols) this.add(symbol);
    if (this.isRunning) this.bag.subscribe();
    return () => {
      for (const symbol of symbols) this.delete(symbol);
    };
  }

  /** Makes this the one receiver of pushed prices. */
  setSubscription(callback: MarketDataCallback | undefined): void {
    if (this.callback) this.client.offMarketData(this.callback);
    this.callback = callback;
    if (callback) this.client.onMarketData(callback);
  }

  private setWatchedSymbols(symbols: string[]): void {
    runInAction(() => {
      this.watchedSymbols = symbols;
    });
  }
}
