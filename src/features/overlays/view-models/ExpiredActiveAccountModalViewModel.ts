/*
 * Decides whether the modal for an expired account is visible and carries out what its buttons ask
 * for. Visibility is computed from a feature flag, the current screen and the state of the
 * account, so it follows the stores without being set. The handlers hand over to navigation,
 * analytics or a page outside; the two that wait for a page log its failure instead of passing it
 * on.
 */
import { computed, makeObservable } from 'mobx';
import type { ActiveTradingAccountStore } from '#/features/accounts/stores/ActiveTradingAccountStore';
import type { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import type { SCAViewModel } from '#/features/accounts/view-models/SCAViewModel';
import { locatePage } from '#/features/client-area/logic/locatePage';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { urls } from '#/features/registration/logic/urls';
import { logger } from '#/logging/logger';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { openLink } from '#/platform/web-pages/openLink';

/**
 * Tells both navigation and analytics where the press came from.
 */
const LOCATION = 'Account Expired Modal';

/** Where the sheet's own buttons lead. It must not lie over these. */
const DESTINATIONS: readonly (string | undefined)[] = ['TradingAccountsModal', 'UnsupportedBrowserModal'];

type Dependencies = {
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly activeTradingAccountStore: Pick<
    ActiveTradingAccountStore,
    'activeAccountId' | 'isTradingAccountExpired'
  >;
  readonly tradingAccountsStore: Pick<TradingAccountsStore, 'tradingAccounts'>;
  readonly navigationStore: { readonly currentScreenName: string | undefined };
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToSwitchAccountModal'>;
  readonly scaViewModel: Pick<SCAViewModel, 'onOpenSCALive'>;
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
};

/** Stops people from working with an account that has expired, and shows the ways out. */
export class ExpiredActiveAccountModalViewModel {
  private readonly stores: Dependencies;

  constructor(stores: Dependencies) {
    this.stores = stores;
    // Just the getters are listed: the handlers change no state of this class.
    makeObservable(this, {
      isExpiredActiveAccountModalFlagEnabled: computed,
      isModalVisible: computed,
      isSwitchAccountVisible: computed,
      displayAccountId: computed,
    });
  }

  get isExpiredActiveAccountModalFlagEnabled(): boolean {
    return this.stores.featureFlagsStore.get('EXPIRED_ACCOUNT_2025_09').payload;
  }

  /**
   * On TradingAccountsModal this is false even for an expired account. Back on HomeScreen it turns
   * true again if the account is still expired, so leaving a destination without a remedy brings
   * the modal back.
   */
  get isModalVisible(): boolean {
    const { activeTradingAccountStore, navigationStore } = this.stores;
    return (
      this.isExpiredActiveAccountModalFlagEnabled &&
      !DESTINATIONS.includes(navigationStore.currentScreenName) &&
      activeTradingAccountStore.isTradingAccountExpired
    );
  }

  /**
   * One account that is not temporary is enough. An empty list gives false.
   */
  get isSwitchAccountVisible(): boolean {
    return this.stores.tradingAccountsStore.tradingAccounts.some(({ isTemporary }) => !isTemporary);
  }

  /**
   * default:8300123 becomes 8300123, an id without the prefix stays as it is, and a missing id
   * gives an empty string.
   */
  get displayAccountId(): string {
    return this.stores.activeTradingAccountStore.activeAccountId?.replace('default:', '') ?? '';
  }

  readonly onSwitchAccountPress = (): void =>
    this.stores.appNavigationStore.navigateToSwitchAccountModal(LOCATION);

  readonly onCreateAccountPress = (): void => {
    // Tracked first, so the press is recorded even if the page then fails to open. onOpenSCA is
    // not awaited, which is fine since it catches its own failures.
    this.onTrackEvent('Create account', LOCATION);
    this.onOpenSCA();
  };

  readonly onContactSupport = async (): Promise<void> => {
    try {
      // The address is worked out inside the try as well, so a failure there is also logged and
      // not thrown at the button.
      await openLink(locatePage(urls.tempAccountErrorUrl));
    } catch (error) {
      logger.warn('[ExpiredActiveAccountModalViewModel] Nothing opens the contact page', error);
    }
  };

  readonly onOpenSCA = async (): Promise<void> => {
    try {
      await this.stores.scaViewModel.onOpenSCALive();
    } catch (error) {
      logger.error('[ExpiredActiveAccountModalViewModel] The page for new accounts failed', error);
    }
  };

  /**
   * The parameter's name becomes the key in the event, so renaming link_text would change what is
   * sent. The result of track is not waited for.
   */
  onTrackEvent(link_text: string, location: string): void {
    this.stores.analyticsStore.track('Button Clicked', { type: 'Click', link_text, location });
  }
}
