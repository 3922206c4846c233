/*
 * Holds the view model for the market lists and a single request that loads the symbol tree and
 * the symbol list together. A refresh by hand and the automatic one both go through onRefresh. The
 * initializer starts the automatic one when the connector becomes reachable while the gate reports
 * an error.
 */
import { reaction } from 'mobx';
import { logger } from '#/logging/logger';
import { groupSettled } from '#/state/groupSettled';
import { InitializerStore } from '#/state/InitializerStore';
import { RequestCancelledError, RequestStore } from '#/state/RequestStore';
import { MobileSymbolCategory } from '../logic/MobileSymbolCategory';
import {
  MarketDataViewModel,
  type MarketDataViewModelDependencies,
} from '../view-models/MarketDataViewModel';

type Catalogue = { request: { fetch: () => Promise<unknown> } };

type Dependencies = MarketDataViewModelDependencies & {
  symbolTreeStore: Catalogue;
  symbolListStore: Catalogue;
  marketDataGateViewModel: { error: string | undefined };
  networkStore: {
    connectorWebSocketClient: { state: string };
    rateLimitInterceptor: { lockExpiresAt: number | undefined };
  };
};

const SYMBOLS_COUNT = 10;

/** The markets at a glance: the first instruments of each category, and one refresh for the whole catalogue. */
export class MarketsStore {
  readonly marketMarketDataViewModel: MarketDataViewModel;
  private readonly dependencies: Dependencies;

  /**
   * The fields request and initializer are set up before this body runs. They may name
   * dependencies only inside functions that are called later.
   */
  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    this.marketMarketDataViewModel = new MarketDataViewModel(dependencies, {
      symbolsCount: SYMBOLS_COUNT,
      categoriesToOmit: [MobileSymbolCategory.All, MobileSymbolCategory.Watchlist],
      enrichAnalyticsData: (type) => ({ screenId: `Markets - ${type}`, location: 'Market' }),
    });
  }

  readonly request = new RequestStore(() => this.fetchCatalogue(), {
    // A cancelled request is no failure, so it is kept out of the log.
    onError: (error) => {
      if (!(error instanceof RequestCancelledError)) logger.warn('[MarketsStore] error on request', error);
    },
  });

  /** A catalogue that is missing is asked for again as soon as the connector is back. */
  readonly initializer = new InitializerStore(
    () => {
      const { marketDataGateViewModel, networkStore } = this.dependencies;
      // Acts on a change, not on the state at the start. Being connected is not enough while a
      // rate limit lock is set: the reload then waits until the lock is gone.
      return reaction(
        () =>
          networkStore.connectorWebSocketClient.state === 'connected' &&
          networkStore.rateLimitInterceptor.lockExpiresAt === undefined,
        (isReachable) => {
          // The error is read here and not tracked, so one that turns up while the connector stays
          // reachable starts no reload.
          if (isReachable && marketDataGateViewModel.error) this.onRefresh();
        },
        { name: '[MarketsStore] load a missing catalogue again' },
      );
    },
    { name: 'MarketsStore' },
  );

  readonly onRefresh = (): void => {
    this.request.fetch(undefined, { isRefresh: true });
  };

  readonly onPressCategory = ({ type }: { type: MobileSymbolCategory }): void =>
    this.marketMarketDataViewModel.onPressCategory(type);

  private async fetchCatalogue(): Promise<void> {
    const { symbolTreeStore, symbolListStore } = this.dependencies;
    // Waits for both, so that one failure does not end the request while the other half is still
    // loading. If both fail, one error is passed on.
    const { errors } = groupSettled(
      await Promise.allSettled([symbolTreeStore.request.fetch(), symbolListStore.request.fetch()]),
    );
    if (errors.length > 0) throw errors[0];
  }
}
