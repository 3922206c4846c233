/*
 * Picks the one card to show above the home screen's content and carries out its step when
 * pressed. The type comes from the registration, the accounts, the verification and the figures,
 * in that order. The card adds what depends on the sign-in, on the dismissal and on a running
 * review. A press goes through a command store, which keeps a second one out until the step has
 * ended.
 */
import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { ActiveTradingAccountStore } from '#/features/accounts/stores/ActiveTradingAccountStore';
import type { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import type { AccountStatusViewModel } from '#/features/accounts/view-models/AccountStatusViewModel';
import type { AccountMetricsStore } from '#/features/trading/stores/AccountMetricsStore';
import type { PortfolioStore } from '#/features/trading/stores/PortfolioStore';
import { logger } from '#/logging/logger';
import { CommandStore } from '#/state/CommandStore';
import { createNextSteps, type NextStep, type NextStepStores } from '../logic/createNextSteps';
import { findOpenStep } from '../logic/findOpenStep';
import { findStepToLive } from '../logic/findStepToLive';

export type ContextualBannerType =
  | 'completeRegistration'
  | 'noTradingAccount'
  | 'pendingApplication'
  | 'demoToLive'
  | 'firstTimeDeposit'
  | 'pushToTrade';

/**
 * A review is a card but not a type, so code that reads the type sees undefined while the broker
 * is at work.
 */
export type ContextualBannerCard = ContextualBannerType | 'pendingApproval';

export type ContextualBannerStores = NextStepStores & {
  readonly accountMetricsStore: Pick<AccountMetricsStore, 'accountMetrics'>;
  readonly accountStatusViewModel: Pick<
    AccountStatusViewModel,
    'hasNoTradingAccount' | 'hasPendingTemporaryLiveApplication' | 'isTemporaryAccount' | 'portfolioState'
  >;
  readonly activeTradingAccountStore: Pick<ActiveTradingAccountStore, 'activeAccount'>;
  readonly portfolioStore: Pick<PortfolioStore, 'portfolioData'>;
  readonly tradingAccountsStore: Pick<
    TradingAccountsStore,
    'hasSingleTemporaryLiveAccount' | 'hasTradingAccounts' | 'liveTradingAccounts'
  >;
  readonly userProfileStore: Parameters<typeof findOpenStep>[0];
};

/**
 * Two cards lead to "createAccount". During a review there is nothing to hand in, so that card
 * offers a demo account instead.
 */
const STEPS: Record<ContextualBannerCard, NextStep> = {
  completeRegistration: 'createAccount',
  noTradingAccount: 'createAccount',
  pendingApplication: 'completeApplication',
  pendingApproval: 'openDemoAccount',
  demoToLive: 'verify',
  firstTimeDeposit: 'deposit',
  pushToTrade: 'exploreMarkets',
};

const PLACE = 'Home - Banner';

/** What most keeps the user from trading with real money, and the step that mends it. */
export class ContextualBannerViewModel {
  isCardHidden = false;

  private readonly stores: ContextualBannerStores;
  private readonly steps: ReturnType<typeof createNextSteps>;
  private readonly press: CommandStore<void, string>;

  constructor(stores: ContextualBannerStores) {
    this.stores = stores;
    this.steps = createNextSteps(stores);
    this.press = new CommandStore((linkText) => this.follow(linkText), {
      onError: (error) => logger.error('[ContextualBannerViewModel] The next step failed', error),
    });
    // The type is computed, so MobX can keep its value while it is observed and work it out again
    // when a store it read has changed.
    makeObservable(this, { isCardHidden: observable, type: computed, onPressHideCard: actionBound });
  }

  get type(): ContextualBannerType | undefined {
    const { accountStatusViewModel, registrationStatusStore, tradingAccountsStore, userProfileStore } =
      this.stores;
    // The first match wins, from the earliest obstacle to the latest. An unfinished registration
    // therefore hides whatever the accounts would say.
    if (registrationStatusStore.isPending) return 'completeRegistration';
    if (accountStatusViewModel.hasNoTradingAccount) return 'noTradingAccount';
    if (accountStatusViewModel.hasPendingTemporaryLiveApplication) return 'pendingApplication';
    // Documents under review are nothing the user can press on with, so they are left to the card.
    if (this.openStep && this.openStep !== 'documentsPending') return 'pendingApplication';
    // Reached when there are no accounts and their absence is not established either, as while
    // they load.
    if (!tradingAccountsStore.hasTradingAccounts) return undefined;
    if (tradingAccountsStore.liveTradingAccounts.length > 0) return this.unusedAccountType;
    // Once everything is handed in, there is nothing to press for.
    const isUnderReview = findStepToLive(userProfileStore) === 'documentsPending';
    // Without a profile it is not known how far the user has got, so nothing is offered.
    return userProfileStore.userProfile && !isUnderReview ? 'demoToLive' : undefined;
  }

  get card(): ContextualBannerCard | undefined {
    if (!this.stores.authStore.isAuthorized || this.isCardHidden) return undefined;
    const { accountStatusViewModel, tradingAccountsStore } = this.stores;
    const isWaiting =
      this.openStep === 'documentsPending' && tradingAccountsStore.hasSingleTemporaryLiveAccount;
    const isUnderReview = isWaiting || accountStatusViewModel.portfolioState === 'pendingApproval';
    // The type goes first, and the review fills in only where there is none. A temporary account
    // with status "lead_5" has no type and so gets "pendingApproval".
    return this.type ?? (isUnderReview ? 'pendingApproval' : undefined);
  }

  /** Somebody who has no account to use is told until that has changed. */
  get isDismissible(): boolean {
    return this.card !== 'noTradingAccount' && !this.stores.accountStatusViewModel.isTemporaryAccount;
  }

  onPressHideCard(): void {
    this.isCardHidden = true;
  }

  readonly onButtonPress = async (linkText: string): Promise<void> => {
    if (!this.press.isLoading) await this.press.fetch(linkText).catch(() => {});
  };

  private async follow(linkText: string): Promise<void> {
    // Both are read before the step, which may change the accounts and with them the card. What is
    // tracked belongs to the card that was pressed.
    const { card, isDismissible } = this;
    if (!card) return;
    if (card === 'completeRegistration') this.track(linkText);
    await this.steps[STEPS[card]]();
    // Runs only if the step did not throw, so a failed one is not counted. A registration was
    // counted before its step, and a card that cannot be dismissed is not counted at all.
    if (card !== 'completeRegistration' && isDismissible) this.track(linkText);
  }

  private track(linkText: string): void {
    this.stores.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: linkText,
      location: PLACE,
      screen_id: PLACE,
    });
  }

  /** Of somebody whose live account is still to be opened, and whose status says nothing of that. */
  private get openStep(): ReturnType<typeof findOpenStep> {
    const { tradingAccountsStore, userProfileStore } = this.stores;
    return tradingAccountsStore.hasOnlyTemporaryLiveAccount ? findOpenStep(userProfileStore) : undefined;
  }

  /** Of a live account that has never traded. */
  private get unusedAccountType(): 'firstTimeDeposit' | 'pushToTrade' | undefined {
    const { accountMetricsStore, activeTradingAccountStore, portfolioStore } = this.stores;
    const { activeAccount } = activeTradingAccountStore;
    const { portfolioData } = portfolioStore;
    // The advice is about the active account, so a live one that lies beside an active demo
    // account brings up nothing. An unread portfolio is not taken for an empty one.
    if (!activeAccount || activeAccount.isDemo || !portfolioData) return undefined;
    if (portfolioData.positions.length > 0 || portfolioData.orders.length > 0) return undefined;
    const metrics = accountMetricsStore.accountMetrics?.metrics;
    // Missing figures end here too, as undefined is not 0. A balance of 0 with a result of -9
    // means past trades, so no first deposit is suggested.
    if (metrics?.totalPl !== 0) return undefined;
    // Checked before isFundable: an account that takes no deposits but holds 5 can still trade.
    if (metrics.balance !== 0) return 'pushToTrade';
    return activeAccount.isFundable ? 'firstTimeDeposit' : undefined;
  }
}
