import { actionBound, makeObservable } from 'mobx';
import type { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import type { UserProfileStore } from '#/features/auth/stores/UserProfileStore';
import type { PreviewSymbolsCache } from '#/features/discovery/view-models/ChartsPreviewViewModel';
import {
  type TrendingDependencies,
  TrendingViewModel,
} from '#/features/discovery/view-models/TrendingViewModel';
import { MobileSymbolCategory } from '#/features/instruments/logic/MobileSymbolCategory';
import type { SymbolListStore } from '#/features/instruments/stores/SymbolListStore';
import type { SymbolTreeStore } from '#/features/instruments/stores/SymbolTreeStore';
import {
  MarketDataViewModel,
  type MarketDataViewModelDependencies,
} from '#/features/instruments/view-models/MarketDataViewModel';
import type { CacheNewsStore } from '#/features/news/stores/CacheNewsStore';
import { NewsViewModel } from '#/features/news/view-models/NewsViewModel';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { groupSettled } from '#/state/groupSettled';
import { InitializerStore } from '#/state/InitializerStore';
import { RequestStore } from '#/state/RequestStore';
import { refreshAfterBreak } from '#/state/refreshAfterBreak';
import { warnOfFailure } from '#/state/warnOfFailure';

type Dependencies = Omit<TrendingDependencies, 'symbolTreeStore'> &
  Omit<MarketDataViewModelDependencies, 'symbolTreeStore' | 'appNavigationStore'> & {
    readonly appNavigationStore: Pick<
      AppNavigationStore,
      'navigateToCategorySymbolsListScreen' | 'navigateToNewsArticle'
    >;
    readonly cacheNewsStore: Pick<CacheNewsStore, 'data' | 'items' | 'request'>;
    readonly symbolListStore: Pick<SymbolListStore, 'request'>;
    readonly symbolTreeStore: SymbolTreeStore;
    readonly tradingAccountsStore: Pick<
      TradingAccountsStore,
      'hasTradingAccounts' | 'refresh' | 'refreshAfterAccountCreation'
    >;
    readonly trendingPersistStore: PreviewSymbolsCache;
    readonly userProfileStore: Pick<UserProfileStore, 'hasScaUser' | 'refresh'>;
  };

/** What several widgets of the home screens share. Each of them loads once a screen shows it. */
export class HomeStore {
  readonly newsViewModel: NewsViewModel;
  readonly trendingViewModel: TrendingViewModel;
  readonly homeMarketDataViewModel: MarketDataViewModel;

  private readonly stores: Dependencies;

  constructor(stores: Dependencies) {
    this.stores = stores;
    this.newsViewModel = new NewsViewModel(stores);
    this.trendingViewModel = new TrendingViewModel(stores, { persistStore: stores.trendingPersistStore });
    this.homeMarketDataViewModel = new MarketDataViewModel(stores, {
      symbolsCount: 5,
      categoriesToOmit: [MobileSymbolCategory.All],
      enrichAnalyticsData: () => ({ screenId: 'Home', location: 'Home - Watchlists & Markets' }),
    });
    makeObservable(this, { onRefresh: actionBound });
  }

  /** Reads everything again that the screen shows. A failure is the affair of the widget that it befalls. */
  readonly request = new RequestStore<void>(
    async () => {
      const { cacheNewsStore, symbolListStore, symbolTreeStore, userProfileStore } = this.stores;
      const options = { isRefresh: true };
      const { errors } = groupSettled(
        await Promise.allSettled([
          symbolListStore.request.fetch(undefined, options),
          symbolTreeStore.request.fetch(undefined, options),
          cacheNewsStore.request.fetch(undefined, options),
          this.trendingViewModel.initializer.isInited && this.trendingViewModel.onRefresh(),
          userProfileStore.refresh(),
          this.refreshAccounts(),
        ]),
      );
      errors.forEach(warnOfFailure('[HomeStore] [HomeStore:RequestStore]:'));
    },
    { onError: warnOfFailure('[HomeStore] error on request') },
  );

  /** For each screen that shows the widgets: what has been read is read again when people come back after a break. */
  readonly onView = refreshAfterBreak(() => {
    const { cacheNewsStore, trendingPersistStore } = this.stores;
    if (cacheNewsStore.request.isSuccess !== null) cacheNewsStore.request.fetch();
    if (!this.trendingViewModel.initializer.isInited) return;
    // A list that the next start would not show any more is not shown till the answer comes, either.
    trendingPersistStore.retrieve().catch(warnOfFailure('[HomeStore] A stored list could not be read'));
    this.trendingViewModel.onRefresh();
  });

  readonly initializer = new InitializerStore(
    () => [this.request.cancel, this.trendingViewModel.initializer.clear],
    { name: 'HomeStore' },
  );

  /** Never fails, also when the account is switched meanwhile. */
  async onRefresh(): Promise<void> {
    if (!this.request.isRefreshing) await this.request.fetch(undefined, { isRefresh: true }).catch(() => {});
  }

  /** The user may have opened one elsewhere. A first one is used at once, and the present tokens do not know it. */
  private refreshAccounts(): Promise<unknown> {
    const { tradingAccountsStore, userProfileStore } = this.stores;
    return userProfileStore.hasScaUser && !tradingAccountsStore.hasTradingAccounts
      ? tradingAccountsStore.refreshAfterAccountCreation()
      : tradingAccountsStore.refresh();
  }
}
