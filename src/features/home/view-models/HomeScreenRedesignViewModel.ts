/*
 * Decides from sign-in, profile, account and feature flags which widgets the home screen has, and
 * reads their data again on a pull. The widget getters are computed from the given stores, and
 * several of them share the gate in `shouldGateOnboardingWidgets`. `onRefresh` runs
 * `refreshRequest`, which asks two of those same getters what to fetch, so a hidden watchlist or
 * alerts widget costs no request. Failures are gathered by `settleOrThrow` on the way up and end
 * in `onRefresh`.
 */
import { actionBound, computed, makeObservable } from 'mobx';
import type { AccountStatusViewModel } from '#/features/accounts/view-models/AccountStatusViewModel';
import type { PriceAlertStore } from '#/features/price-alerts/stores/PriceAlertStore';
import type { WatchlistStore } from '#/features/watchlists/stores/WatchlistStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { RequestStore } from '#/state/RequestStore';
import { getShouldGateHomeWidgets } from '../logic/getShouldGateHomeWidgets';
import type { HomeFlag } from '../logic/HomeFlag';
import type { HomeStore } from '../stores/HomeStore';

/**
 * Names just the members that are read here, so that a caller may pass anything of that shape.
 */
type Dependencies = {
  readonly activeTradingAccountStore: { readonly activeAccount: { readonly isDemo: boolean } | undefined };
  readonly authStore: { readonly isAuthorized: boolean };
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly homeStore: Pick<HomeStore, 'onRefresh'>;
  readonly priceAlertStore: Pick<PriceAlertStore, 'getAlertsRequest' | 'getTriggeredAlertsRequest'>;
  readonly priceAlertAvailabilityViewModel: { readonly isPriceAlertAvailable: boolean };
  readonly accountStatusViewModel: Pick<AccountStatusViewModel, 'hasNoTradingAccount' | 'isTemporaryAccount'>;
  readonly userProfileStore: { readonly userProfile: { readonly status: string } | undefined };
  readonly watchlistStore: Pick<
    WatchlistStore,
    | 'getForYouWatchlistRequest'
    | 'getPrivateWatchlistsRequest'
    | 'getPublicWatchlistsRequest'
    | 'getTrendingWatchlistRequest'
  >;
};

/** Fails with the first failure, but only once all have ended. */
const settleOrThrow = async (tasks: Promise<unknown>[]): Promise<void> => {
  const results = await Promise.allSettled(tasks);
  // First by place in the list, not by time: if the second task fails late and the third early,
  // the error of the second is thrown.
  const failed = results.find((result) => result.status === 'rejected');
  if (failed) throw failed.reason;
};

/** Which widgets the home screen has for whom, and what a pull reads again. */
export class HomeScreenRedesignViewModel {
  private readonly stores: Dependencies;

  constructor(stores: Dependencies) {
    this.stores = stores;
    // The screen is drawn again only when it gets or loses a widget, however often profile, account and flags come anew.
    makeObservable(this, {
      shouldGateOnboardingWidgets: computed,
      isAccountStatusWidgetEnabled: computed,
      isAccountSummaryWidgetEnabled: computed,
      isPaymentsWidgetEnabled: computed,
      isPortfolioWidgetEnabled: computed,
      isWatchlistWidgetEnabled: computed,
      isPriceAlertsWidgetEnabled: computed,
      isNewsWidgetEnabled: computed,
      onRefresh: actionBound,
    });
  }

  /**
   * The function reads `stores` when it is run, not when it is made. This field is set up before
   * the constructor's body has assigned `stores`, so nothing here may be read from it earlier.
   */
  readonly refreshRequest = new RequestStore<void>(() => {
    // The tasks start as they are put in the list and run side by side. The home store is
    // refreshed whatever widgets there are.
    const tasks = [this.stores.homeStore.onRefresh()];
    if (this.isWatchlistWidgetEnabled) tasks.push(this.refreshWatchlists());
    if (this.isPriceAlertsWidgetEnabled) tasks.push(this.refreshPriceAlerts());
    return settleOrThrow(tasks);
  });

  get isRefreshing(): boolean {
    return this.refreshRequest.isRefreshing;
  }

  get isAuthenticated(): boolean {
    return this.stores.authStore.isAuthorized;
  }

  /**
   * The status is undefined as long as there is no profile, and goes to the rule like that. The
   * getter is computed, so the widgets that ask for it share one answer while the screen observes
   * them.
   */
  get shouldGateOnboardingWidgets(): boolean {
    const { accountStatusViewModel, userProfileStore } = this.stores;
    return getShouldGateHomeWidgets({
      isAuthorized: this.isAuthenticated,
      status: userProfileStore.userProfile?.status,
      hasAnyTradingAccount: !accountStatusViewModel.hasNoTradingAccount,
    });
  }

  get isAccountStatusWidgetEnabled(): boolean {
    return this.isOn('HOME_ACCOUNT_STATUS_WIDGET_2026_03');
  }

  get isAccountSummaryWidgetEnabled(): boolean {
    return (
      this.isOn('HOME_ACCOUNT_SUMMARY_WIDGET_2026_03') &&
      this.isAuthenticated &&
      !this.shouldGateOnboardingWidgets
    );
  }

  /**
   * Compared with `false` on purpose: without an active account the value is undefined, and a
   * plain negation would then show payments to someone who has no account to pay into.
   */
  get isPaymentsWidgetEnabled(): boolean {
    return (
      this.isOn('HOME_PAYMENTS_WIDGET_2026_04') &&
      this.isAuthenticated &&
      this.stores.activeTradingAccountStore.activeAccount?.isDemo === false
    );
  }

  /**
   * Does not ask for sign-in, unlike the summary, so guests have it too unless the gate holds it
   * back.
   */
  get isPortfolioWidgetEnabled(): boolean {
    return this.isOn('HOME_PORTFOLIO_WIDGET_2026_03') && !this.shouldGateOnboardingWidgets;
  }

  get isWatchlistWidgetEnabled(): boolean {
    return this.isOn('HOME_SCREEN_WATCHLIST_WIDGET_2026_04');
  }

  /**
   * Every condition has to hold. The account is asked about on its own besides the gate: an
   * applicant without an account passes the gate, but still gets no alerts.
   */
  get isPriceAlertsWidgetEnabled(): boolean {
    const { accountStatusViewModel, priceAlertAvailabilityViewModel } = this.stores;
    return (
      this.isOn('HOME_SCREEN_PRICE_ALERT_WIDGET_2026_04') &&
      this.isAuthenticated &&
      priceAlertAvailabilityViewModel.isPriceAlertAvailable &&
      !accountStatusViewModel.hasNoTradingAccount &&
      !accountStatusViewModel.isTemporaryAccount &&
      !this.shouldGateOnboardingWidgets
    );
  }

  get isNewsWidgetEnabled(): boolean {
    return this.isOn('HOME_NEWS_WIDGET_2026_03');
  }

  /** Never fails: each widget tells of what befell its own data. */
  async onRefresh(): Promise<void> {
    // A second pull during the first returns at once and does not wait for it.
    if (this.isRefreshing) return;
    // The request rejects when one of its tasks did, and without this catch the pull would reject
    // with it.
    await this.refreshRequest.fetch(undefined, { isRefresh: true }).catch(() => {});
  }

  /**
   * Only a payload of exactly `true` turns a flag on. A missing payload or a text such as "true"
   * leaves it off.
   */
  private isOn(flag: HomeFlag | 'TRIGGERED_PRICE_ALERTS_2025_11'): boolean {
    return this.stores.featureFlagsStore.get(flag).payload === true;
  }

  private refreshWatchlists(): Promise<void> {
    const { watchlistStore } = this.stores;
    // One failing list does not cut the others short: the refresh goes on until all four have
    // ended, and only then passes the failure on.
    return settleOrThrow(
      [
        watchlistStore.getPrivateWatchlistsRequest,
        watchlistStore.getPublicWatchlistsRequest,
        watchlistStore.getForYouWatchlistRequest,
        watchlistStore.getTrendingWatchlistRequest,
      ].map((request) => request.fetch()),
    );
  }

  private refreshPriceAlerts(): Promise<void> {
    const { priceAlertStore } = this.stores;
    const tasks: Promise<unknown>[] = [priceAlertStore.getAlertsRequest.fetch()];
    // The triggered alerts have a flag of their own, so with that one off a pull reads the pending
    // list alone.
    if (this.isOn('TRIGGERED_PRICE_ALERTS_2025_11')) {
      tasks.push(priceAlertStore.getTriggeredAlertsRequest.fetch());
    }
    return settleOrThrow(tasks);
  }
}
