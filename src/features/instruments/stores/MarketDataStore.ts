import { actionBound, compareShallow, makeObservable, observable, reaction, runInAction, when } from 'mobx';
import { connectorNow } from '#/network/connector/connectorTime';
import { wsState } from '#/network/connector/wsState';
import { networkActions } from '#/network/status/networkState';
import { appState } from '#/platform/lifecycle/appState';
import { isSuspendedInBackground } from '#/platform/lifecycle/isSuspendedInBackground';
import type { ProtoOrvoMarketDataEvent, ProtoOrvoMarketDataEvents } from '#/protocol/generated/market-data';
import { Backoff, doublingDelay } from '#/state/Backoff';
import { computedByKey } from '#/state/computedByKey';
import { type Disposer, InitializerStore } from '#/state/InitializerStore';
import { isListened, onBecomeListened } from '#/state/onBecomeListened';
import type { FormatNumber } from '../logic/numericalFormatter';
import { withUtcTime } from '../logic/toUtcTime';
import type { ConnectorClock } from './ConnectorClock';
import type { SymbolListStore } from './SymbolListStore';
import { SymbolStore } from './SymbolStore';
import type { WebSocketSymbolDataProvider } from './WebSocketSymbolDataProvider';

/** How long a price counts as live. */
const STALE_TIME_MS = 5000;

export type MarketStatus = 'market-closed' | 'market-fresh' | 'market-stale';

/** Nobody reads a new price sooner. A press until then was meant for the one before. */
const REACTION_MS = 500;
const ASK_AGAIN_MS = 3000;
const LONGEST_WAIT_MS = 3000;
const LONGEST_WAIT_FOR_DATA_MS = 250;

type Dependencies = {
  symbolDataProvider: Pick<
    WebSocketSymbolDataProvider,
    'add' | 'addAhead' | 'delete' | 'resubscribe' | 'setSubscription' | 'watchedSymbols'
  >;
  symbolListStore: Pick<SymbolListStore, 'get' | 'getLastClose' | 'isMarketClosed'>;
  featureFlagsStore: { get: (key: 'HOME_SYMBOLS_DELAY_2025_06') => { payload: unknown } | undefined };
  numericFormatterStore: { formatNumber: FormatNumber };
  connectorClock?: Pick<ConnectorClock, 'compare'>;
};

/** One live price store an instrument. An instrument is subscribed for as long as somebody observes its price. */
export class MarketDataStore {
  readonly registry = observable.map<string, SymbolStore>({}, { deep: false });
  /** Prices have come, be it that nobody sees them yet. */
  hasData = false;
  /** Somebody sees a price. */
  hasPrices = false;

  // The registry once more: to look a store up in an observable map takes longer than to give it its new price.
  private readonly stores = new Map<string, SymbolStore>();
  /** Those whose price is from before the line was lost. The market may be far from it by now. */
  private readonly lost = observable.set<string>();
  private losses = 0;
  private heardAt = 0;
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    makeObservable(this, { hasData: observable, hasPrices: observable, onSymbolData: actionBound });
  }

  readonly initializer = new InitializerStore(
    () => {
      const { symbolDataProvider } = this.dependencies;
      symbolDataProvider.setSubscription(this.onSymbolData);
      const asking = new Backoff(doublingDelay(ASK_AGAIN_MS, 10_000));
      const ask = () => {
        symbolDataProvider.resubscribe();
        asking.schedule(ask);
      };
      return [
        reaction(
          () => wsState.isConnected && networkActions.getNetworkStatus(),
          (isUp) => {
            if (!isUp) this.losePrices();
          },
          { name: '[MarketDataStore] notice a lost line' },
        ),
        reaction(
          () => this.watchedSymbols.some((name) => this.lost.has(name)),
          (isWaiting) => {
            asking.reset();
            // A line may outlive its network. Then a price that does not move, as in a closed market, never comes.
            if (isWaiting) ask();
          },
          { name: '[MarketDataStore] ask for lost prices' },
        ),
        asking.cancel,
        appState.subscribe((status) => {
          // The line is closed there on purpose, which may only be heard of after the return.
          const isClosing = status === 'background' && isSuspendedInBackground();
          // A browser stops a page that nobody sees, and then the line may have died without a word.
          const isInDoubt = status === 'active' && Date.now() - this.heardAt > STALE_TIME_MS;
          if (isClosing || isInDoubt) this.losePrices();
        }),
      ];
    },
    { name: 'MarketDataStore' },
  );

  get watchedSymbols(): string[] {
    return this.dependencies.symbolDataProvider.watchedSymbols;
  }

  get(name: string): SymbolStore {
    return this.stores.get(name) ?? this.create(name);
  }

  readonly hasMarketData = computedByKey((name: string): boolean => !!this.registry.get(name)?.item);

  /**
   * Whether an order may go out on what the price says. One that has merely not moved for long is live: the line
   * counts, not the age. One that has yet to come is only late, unless the line is down.
   */
  readonly isPriceLive = computedByKey((name: string): boolean => {
    const isLineDown = wsState.hasConnectionError || !networkActions.getNetworkStatus();
    return !this.lost.has(name) && (!isLineDown || this.hasMarketData(name));
  });

  readonly isMarketDataFresh = computedByKey(
    (name: string): boolean => this.registry.get(name)?.isDataFresh ?? false,
  );

  readonly getMarketStatus = computedByKey((name: string): MarketStatus => {
    if (this.dependencies.symbolListStore.isMarketClosed(name)) return 'market-closed';
    return this.isMarketDataFresh(name) ? 'market-fresh' : 'market-stale';
  });

  /** For what a start can do without. Ends with the first price, or when that has had its time. */
  readonly awaitFirstPrice = (signal: AbortSignal): Promise<void> =>
    when(() => this.hasPrices, { timeout: LONGEST_WAIT_MS, signal }).catch(() => {});

  /** For rows that are drawn once if their prices are there. Ends soon, whatever comes. */
  readonly awaitData = (signal: AbortSignal): Promise<void> =>
    when(() => this.hasData, { timeout: LONGEST_WAIT_FOR_DATA_MS, signal }).catch(() => {});

  /** One action a batch, however many prices are in it. */
  onSymbolData({ event: told }: ProtoOrvoMarketDataEvents): void {
    this.heardAt = Date.now();
    const event = told.map(withUtcTime);
    const [first] = event;
    const before = first && this.stores.get(first.symbol)?.latest.get();
    // The first price of an instrument may be of any age, as may one that a closed market repeats.
    if (before && first.time !== before.time) this.dependencies.connectorClock?.compare(first.time);
    for (const tick of event) this.get(tick.symbol).latest.set(tick);
    if (this.lost.size > 0) this.revive(event.filter(({ symbol }) => this.lost.has(symbol)));
    this.hasData = true;
    this.hasPrices ||= event.some(({ symbol }) => isListened(this.get(symbol), 'rawItem'));
  }

  /** Has the first prices travel while the screen that will show them is still being drawn. */
  subscribeAhead(getNames: () => readonly string[]): Disposer {
    if (this.hasPrices) return () => {};
    const controller = new AbortController();
    let release: Disposer = () => {};
    let isWaiting = false;
    const end = () => {
      controller.abort();
      stop();
      release();
      release = () => {};
    };
    const stop = reaction(
      getNames,
      (names) => {
        const releaseLast = release;
        release = this.dependencies.symbolDataProvider.addAhead(names);
        releaseLast();
        if (names.length === 0 || isWaiting) return;
        isWaiting = true;
        this.awaitFirstPrice(controller.signal).then(end);
      },
      { name: '[MarketDataStore] subscribe ahead', equals: compareShallow, fireImmediately: true },
    );
    return end;
  }

  private losePrices(): void {
    this.losses += 1;
    const priced = [...this.stores.keys()].filter((name) => this.stores.get(name)?.latest.get());
    runInAction(() => this.lost.replace(priced));
  }

  private revive(ticks: readonly ProtoOrvoMarketDataEvent[]): void {
    if (ticks.length === 0) return;
    const { losses } = this;
    setTimeout(() => {
      if (losses !== this.losses) return;
      runInAction(() => {
        for (const { symbol } of ticks) this.lost.delete(symbol);
      });
    }, REACTION_MS);
  }

  private async noteShownPrice(): Promise<void> {
    // Whoever observes it is being drawn, and nothing may change meanwhile.
    await undefined;
    runInAction(() => {
      this.hasPrices = true;
    });
  }

  private create(name: string): SymbolStore {
    const { featureFlagsStore, numericFormatterStore, symbolDataProvider, symbolListStore } =
      this.dependencies;
    const delay = featureFlagsStore.get('HOME_SYMBOLS_DELAY_2025_06')?.payload;
    const store = new SymbolStore({
      name,
      symbolListStore,
      delay: typeof delay === 'number' ? delay : 0,
      staleTimeMs: STALE_TIME_MS,
      now: connectorNow,
      formatNumber: numericFormatterStore.formatNumber,
    });
    onBecomeListened(store, {
      fieldName: 'rawItem',
      onStartListening: () => {
        symbolDataProvider.add(name);
        if (!this.hasPrices && store.latest.get()) this.noteShownPrice();
      },
      onStopListening: () => symbolDataProvider.delete(name),
    });
    this.stores.set(name, store);
    runInAction(() => this.registry.set(name, store));
    return store;
  }
}
