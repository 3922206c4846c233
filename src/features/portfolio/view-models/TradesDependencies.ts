/*
 * Describes what the trade list models are given: the stores they read and the settings of the
 * screen they serve. It holds types alone and adds nothing at run time. Most stores are narrowed
 * to a few members, so a fake needs only those, and using another member means adding it here
 * first.
 */
import type { ActiveTradingAccountStore } from '#/features/accounts/stores/ActiveTradingAccountStore';
import type { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import type { AccountStatusViewModel } from '#/features/accounts/view-models/AccountStatusViewModel';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import type { TradeType } from '../logic/PortfolioItem';
import type { Analytics } from '../logic/trackQuietly';
import type { PortfolioScreenStore } from '../stores/PortfolioScreenStore';

export type TradesDependencies = {
  readonly portfolioScreenStore: PortfolioScreenStore;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get' | 'ready'>;
  readonly tradingAccountsStore: Pick<TradingAccountsStore, 'isLoading' | 'hasTempAccountOnly'>;
  readonly activeTradingAccountStore: Pick<ActiveTradingAccountStore, 'activeAccount'>;
  readonly accountStatusViewModel: Pick<
    AccountStatusViewModel,
    'portfolioState' | 'hasNoTradingAccount' | 'isTemporaryAccount'
  >;
  readonly priceAlertAvailabilityViewModel: {
    readonly isAccountReady: boolean;
    readonly isPriceAlertAvailable: boolean;
  };
  readonly analyticsStore: Analytics;
  readonly appNavigationStore: Pick<
    AppNavigationStore,
    | 'navigateToDiscoverScreen'
    | 'navigateToHistory'
    | 'navigateToManagePositionScreen'
    | 'navigateToPriceAlertCenterScreen'
  >;
};

/**
 * Fixed for the life of a model. A screen with other values needs a model of its own.
 */
export type TradesViewModelParams = {
  /** As analytics name it. "Portfolio" and "Instrument Screen" also choose the order of the rows. */
  readonly location: string;
  /**
   * Alone it only filters the rows by instrument, and the tab still chooses between positions and
   * orders.
   */
  readonly symbol?: string;
  /** Together with `symbol`: only this kind of trade is listed, whatever the tab. */
  readonly type?: TradeType;
  /**
   * Handed on with the list parameters as it is, undefined included.
   */
  readonly isMasking?: boolean;
  readonly hideCtaOnEmpty?: boolean;
};
