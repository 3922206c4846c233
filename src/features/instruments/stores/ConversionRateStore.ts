/*
 * Gives out conversion rates and polls only the pairs whose rate is being observed. `get` creates
 * a pair's store on first demand, and its polling then starts and stops as the rate gains and
 * loses observers. The observed set and the background flag steer the rest: the background stops
 * the observed pairs, and the foreground or a new socket connection starts them again. The
 * initializer ties this to the app and the socket, and clearing it drops all pairs.
 */
import { createAtom } from 'mobx';
import { logger } from '#/logging/logger';
import type { NetworkStore } from '#/network/NetworkStore';
import { appState } from '#/platform/lifecycle/appState';
import { type Disposer, InitializerStore } from '#/state/InitializerStore';
import { onBecomeListened } from '#/state/onBecomeListened';
import { ConversionPairRateStore } from './ConversionPairRateStore';

const CONVERSION_POLLING_INTERVAL = 2000;
/**
 * Pairs at positions 0, 1 and 2 start after 0, 250 and 500 ms, so they do not all ask at once.
 */
const CONVERSION_RATE_RESUME_STAGGER_MS = 250;

type Dependencies = {
  networkStore: {
    connectorHttpClient: Pick<NetworkStore['connectorHttpClient'], 'getConversionRate'>;
    connectorWebSocketClient: Pick<NetworkStore['connectorWebSocketClient'], 'onConnect' | 'offConnect'>;
  };
};

/** Rates between currencies. A pair is polled while somebody observes its rate and the app is in the foreground. */
export class ConversionRateStore {
  private readonly dependencies: Dependencies;
  private readonly ratesStores = new Map<string, ConversionPairRateStore>();
  /** In the order in which they gained an observer. */
  private readonly observedStores = new Set<ConversionPairRateStore>();
  private readonly stopListening: Disposer[] = [];
  /** Has those who still observe a pair from before a clear ask for a new one. */
  private readonly started = createAtom('ConversionRateStore.started');
  private isBackground = false;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  readonly initializer = new InitializerStore(
    () => {
      // Other statuses, such as `inactive`, leave the polling as it is.
      const followAppState = (status: string) => {
        if (status === 'background') this.onAppBackground();
        if (status === 'active') this.onAppForeground();
      };
      // Comes before `started` is reported, so that the observers it wakes find the right
      // background flag.
      followAppState(appState.current);
      this.started.reportChanged();
      // A socket that connects shows that the connector can be reached again.
      const resume = () => this.resume();
      const client = this.dependencies.networkStore.connectorWebSocketClient;
      client.onConnect(resume);
      return [appState.subscribe(followAppState), () => client.offConnect(resume), () => this.clean()];
    },
    { name: 'ConversionRateStore' },
  );

  /** How many units of `to` make one of `from`; nothing until the first rate has arrived. */
  get(from: string | undefined, to: string | undefined): number | undefined {
    if (!from || !to) {
      logger.warn('[ConversionRateStore] get called with invalid parameters', { from, to });
      return undefined;
    }
    if (from === to) return 1;
    // Outside a reaction this has no effect, and the pair is not polled.
    this.started.reportObserved();
    // `usd` and `USD` share one store, whose requests keep the spelling of the first call.
    const key = `${from}-${to}`.toUpperCase();
    return (this.ratesStores.get(key) ?? this.create(key, from, to)).rate;
  }

  onAppBackground(): void {
    this.isBackground = true;
    // The pairs stay in the set, since `resume` works from it.
    for (const store of this.observedStores) store.stopPolling();
  }

  onAppForeground(): void {
    this.isBackground = false;
    this.resume();
  }

  clean(): void {
    // `splice(0)` empties the list as it hands it over, so a second call stops nothing twice.
    for (const stop of this.stopListening.splice(0)) stop();
    for (const store of this.ratesStores.values()) store.dispose();
    this.ratesStores.clear();
    this.observedStores.clear();
  }

  private resume(): void {
    if (this.isBackground) return;
    // The array supplies positions, which a Set's own entries lack. A pair that already polls
    // without a halt ignores the call.
    for (const [position, store] of [...this.observedStores].entries()) {
      store.startPolling(position * CONVERSION_RATE_RESUME_STAGGER_MS);
    }
  }

  private create(key: string, from: string, to: string): ConversionPairRateStore {
    const { networkStore } = this.dependencies;
    const store = new ConversionPairRateStore({
      from,
      to,
      pollingIntervalMs: CONVERSION_POLLING_INTERVAL,
      fetchRate: async () => (await networkStore.connectorHttpClient.getConversionRate({ from, to })).rate,
    });
    this.ratesStores.set(key, store);
    // Set up before `get` reads the rate, so that the first observer is noticed.
    this.stopListening.push(
      onBecomeListened(store, {
        fieldName: 'rate',
        onStartListening: () => {
          this.observedStores.add(store);
          if (!this.isBackground) store.startPolling();
        },
        onStopListening: () => {
          this.observedStores.delete(store);
          store.stopPolling();
        },
      }),
    );
    return store;
  }
}
