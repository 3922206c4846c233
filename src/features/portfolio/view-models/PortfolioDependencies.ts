/*
 * Declares one type that narrows each store of the account's container to the members named here.
 * The portfolio classes take it as their constructor argument and read the stores through it, so
 * using a further member of a store means adding it to the list first. The imports are types only
 * and vanish at run time, so nothing here creates or orders the stores.
 */
import type { AccountSummaryViewModel } from '#/features/account-summary/view-models/AccountSummaryViewModel';
import type { ActiveTradingAccountStore } from '#/features/accounts/stores/ActiveTradingAccountStore';
import type { MarketDataStore } from '#/features/instruments/stores/MarketDataStore';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import type { SymbolListStore } from '#/features/instruments/stores/SymbolListStore';
import type { AccountMetricsStore } from '#/features/trading/stores/AccountMetricsStore';
import type { PortfolioStore } from '#/features/trading/stores/PortfolioStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { NavigationStore } from '#/navigation/NavigationStore';
import type { HttpAPIClient } from '#/network/connector/HttpAPIClient';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import type { Analytics } from '../logic/trackQuietly';

/** What the portfolio's view model and its parts use of the account's container. */
export type PortfolioDependencies = {
  readonly isRetired: boolean;
  readonly portfolioStore: Pick<
    PortfolioStore,
    'positions' | 'orders' | 'isLoading' | 'hasError' | 'isStale' | 'readBack' | 'refresh'
  >;
  /**
   * The profit may be undefined, which PortfolioFigures keeps apart from a known 0.
   */
  readonly accountMetricsStore: Pick<AccountMetricsStore, 'getSymbolProfit'>;
  /**
   * unrealizedPl and the values per position may be undefined too, while their positions are
   * already in the lists.
   */
  readonly accountSummaryViewModel: Pick<
    AccountSummaryViewModel,
    | 'filteredOrders'
    | 'filteredPositions'
    | 'getPositionMarginValue'
    | 'getPositionProfitValue'
    | 'getSymbolLongShortMargin'
    | 'shouldDashMissingMetrics'
    | 'unrealizedPl'
  >;
  /**
   * A symbol may have no entry: digits then fall back to a default, and the margin to 0.
   */
  readonly symbolListStore: Pick<SymbolListStore, 'get' | 'isMarketClosed'>;
  readonly marketDataStore: Pick<MarketDataStore, 'get' | 'getMarketStatus'>;
  readonly numericFormatterStore: Pick<NumericFormatterStore, 'formatNumber' | 'formatCurrency'>;
  readonly portfolioSettingsStore: { readonly isMasked: boolean };
  readonly activeTradingAccountStore: Pick<ActiveTradingAccountStore, 'activeAccount' | 'requestAccountId'>;
  readonly authStore: { readonly isAuthorized: boolean };
  readonly localeStore: Pick<LocaleStore, 'strings' | 'isRTL'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly networkStore: {
    /**
     * Only these two requests can be sent through this type.
     */
    readonly connectorHttpClient: Pick<HttpAPIClient, 'cancelOrder' | 'closePosition'>;
  };
  readonly navigationStore: Pick<NavigationStore, 'currentVisit'>;
  readonly toastStore: Pick<ToastStore, 'show' | 'hide'>;
  readonly analyticsStore: Analytics;
};
