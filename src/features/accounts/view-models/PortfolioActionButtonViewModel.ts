import { type FundTypes, resolveFundScaPathname } from '#/features/client-area/logic/clientAreaPaths';
import { launchSca } from '#/features/client-area/logic/launchSca';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { NavigationStore } from '#/navigation/NavigationStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import type { ActiveTradingAccountStore } from '../stores/ActiveTradingAccountStore';

type Dependencies = {
  readonly activeTradingAccountStore: Pick<ActiveTradingAccountStore, 'activeAccount' | 'activeAccountId'>;
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToDeposit' | 'navigateToHistory'>;
  readonly navigationStore: Pick<NavigationStore, 'hasScreen'>;
};

/** What every button for a deposit, a withdrawal, a transfer or the history does. */
export class PortfolioActionButtonViewModel {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  get isDemoAccount(): boolean | undefined {
    return this.dependencies.activeTradingAccountStore.activeAccount?.isDemo;
  }

  readonly onTrackClickEvent = (linkText: string, location = 'Portfolio'): void => {
    this.dependencies.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: linkText,
      location,
    });
  };

  readonly onFundPress = (fundType: `${FundTypes}`): void => {
    const { activeAccountId } = this.dependencies.activeTradingAccountStore;
    launchSca({ pathname: resolveFundScaPathname(fundType, activeAccountId) }).catch((error) =>
      logger.error(`[PortfolioActionButtonViewModel] Error launching ${fundType} SCA:`, error),
    );
  };

  readonly onDepositPress = (linkText = 'Deposit', location?: string): void => {
    const { appNavigationStore, featureFlagsStore, navigationStore } = this.dependencies;
    this.onTrackClickEvent(linkText, location);
    const isNative =
      featureFlagsStore.get('QUICK_DEPOSIT_SCREEN_2026_02').payload && navigationStore.hasScreen('Deposit');
    if (isNative) appNavigationStore.navigateToDeposit();
    else this.onFundPress(this.isDemoAccount ? 'depositDemo' : 'depositLive');
  };

  readonly onWithdrawPress = (location?: string): void => {
    this.onTrackClickEvent('Withdraw', location);
    this.onFundPress('withdraw');
  };

  readonly onTransferPress = (location?: string): void => {
    this.onTrackClickEvent('Transfer', location);
    this.onFundPress('transfer');
  };

  readonly onHistoryPress = (location?: string): void => {
    this.onTrackClickEvent('History', location);
    this.dependencies.appNavigationStore.navigateToHistory({ openDrawerOnBack: false });
  };
}
