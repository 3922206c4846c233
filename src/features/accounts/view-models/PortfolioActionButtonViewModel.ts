/*
 * Turns button presses into a tracked click followed by a screen of the app or a page of the
 * client area. Withdrawals and transfers go straight to `onFundPress`, while `openDeposit` first
 * chooses between log-in, the native screen and a page. When a page has been launched without an
 * error, `onFundPress` has the accounts read again.
 */
import { isSignedIn } from '#/features/auth/logic/isSignedIn';
import { type FundTypes, resolveFundScaPathname } from '#/features/client-area/logic/clientAreaPaths';
import { launchDeposit } from '#/features/client-area/logic/launchDeposit';
import { launchSca } from '#/features/client-area/logic/launchSca';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { type LoginStores, triggerLogin } from '#/navigation/triggerLogin';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import type { ActiveTradingAccountStore } from '../stores/ActiveTradingAccountStore';
import type { SCAViewModel } from './SCAViewModel';

/**
 * `LoginStores` is part of the type because `openDeposit` hands the whole object to
 * `triggerLogin`.
 */
type Dependencies = LoginStores & {
  readonly activeTradingAccountStore: Pick<ActiveTradingAccountStore, 'activeAccount' | 'activeAccountId'>;
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToDeposit' | 'navigateToHistory'>;
  readonly authStore: { readonly isAuthorized: boolean; readonly hasPendingSessionRecovery: boolean };
  readonly scaViewModel: Pick<SCAViewModel, 'refreshAccounts'>;
};

/** What every button for a deposit, a withdrawal, a transfer or the history does. */
export class PortfolioActionButtonViewModel {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  get isDemoAccount(): boolean | undefined {
    // Undefined without an active account, which `openDeposit` treats like a live one.
    return this.dependencies.activeTradingAccountStore.activeAccount?.isDemo;
  }

  readonly onTrackClickEvent = (linkText: string, location = 'Portfolio'): void => {
    this.dependencies.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: linkText,
      location,
    });
  };

  /**
   * Launch errors end here and `refreshAccounts` catches its own, so the press handlers can start
   * this without awaiting it.
   */
  readonly onFundPress = async (fundType: `${FundTypes}`): Promise<void> => {
    const { activeTradingAccountStore, scaViewModel } = this.dependencies;
    try {
      // A live deposit has its own launcher; the other kinds get their path from the fund type and
      // the active account's id.
      if (fundType === 'depositLive') await launchDeposit();
      else {
        await launchSca({
          pathname: resolveFundScaPathname(fundType, activeTradingAccountStore.activeAccountId),
        });
      }
    } catch (error) {
      logger.error(`[PortfolioActionButtonViewModel] Error launching ${fundType} SCA:`, error);
      // Leaves before the refresh, since no page was opened on which anything could have changed.
      return;
    }
    await scaViewModel.refreshAccounts(`[PortfolioActionButtonViewModel] after ${fundType}`);
  };

  readonly onDepositPress = (linkText = 'Deposit', location?: string): void => {
    // An undefined `location` passes through and becomes 'Portfolio' by the default of
    // `onTrackClickEvent`.
    this.onTrackClickEvent(linkText, location);
    this.openDeposit();
  };

  /** Real money has a screen of the app, play money a page of the client area. */
  readonly openDeposit = (): void => {
    const { activeTradingAccountStore, appNavigationStore, authStore, featureFlagsStore } = this.dependencies;
    // Asked first, so a guest is sent to log in whatever the flag says.
    if (!isSignedIn(authStore)) {
      triggerLogin(this.dependencies);
      return;
    }
    // The flag alone does not open the native screen: without an active account the live page is
    // used.
    const isNative =
      activeTradingAccountStore.activeAccount &&
      featureFlagsStore.get('QUICK_DEPOSIT_SCREEN_2026_02').payload;
    // Comes before `isNative`, because a demo account with the flag on would otherwise land on the
    // screen for real money.
    if (this.isDemoAccount) this.onFundPress('depositDemo');
    else if (isNative) appNavigationStore.navigateToDeposit();
    else this.onFundPress('depositLive');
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
