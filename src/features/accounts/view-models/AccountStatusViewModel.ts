/*
 * Folds the state of the session, the account list, the active account and the user profile into
 * one optional status. `portfolioState` asks `gateErrorType` first and `accountStatus` second, so
 * a problem with loading or expiry hides what the account itself lacks. The class keeps no state
 * besides the injected stores, and its getters work the answer out from them on each read.
 * `isTemporaryAccount` and `hasNoTradingAccount` compare the combined status, while
 * `isTradingBlocked` and the pending getters read the stores directly and can be true although
 * another status wins.
 */
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import {
  ACCOUNT_STATUS_TYPE,
  GateErrorType,
  type PortfolioBlockedStatus,
} from '../logic/portfolioBlockedStatus';
import type { ActiveTradingAccountStore } from '../stores/ActiveTradingAccountStore';
import type { TradingAccountsStore } from '../stores/TradingAccountsStore';

type Dependencies = {
  readonly authStore: { readonly isAuthorized: boolean; readonly hasPendingSessionRecovery: boolean };
  readonly tradingAccountsStore: Pick<
    TradingAccountsStore,
    | 'error'
    | 'hasBeenTold'
    | 'hasNoTradingAccounts'
    | 'hasSingleTemporaryLiveAccount'
    | 'hasOnlyTemporaryLiveAccount'
  >;
  readonly activeTradingAccountStore: Pick<
    ActiveTradingAccountStore,
    'activeAccount' | 'isTradingAccountExpired'
  >;
  readonly userProfileStore: {
    readonly isPendingApplicationStatus: boolean;
    readonly isPendingApprovalStatus: boolean;
  };
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
};

/** The one answer to the question whether the user's account can be used, and if not, why. */
export class AccountStatusViewModel {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  get gateErrorType(): GateErrorType | undefined {
    const { activeTradingAccountStore, authStore, featureFlagsStore, tradingAccountsStore } =
      this.dependencies;
    // Comes before the other checks, so neither a load error nor an expired account is reported
    // while a session is still being recovered.
    if (authStore.hasPendingSessionRecovery) return GateErrorType.RESTORING_SESSION;
    // What is known of the accounts stays good while the client area cannot be reached.
    const isKnown = activeTradingAccountStore.activeAccount !== undefined || tradingAccountsStore.hasBeenTold;
    // An error alone is not enough: with an active account, or a list that has been told, the
    // getter goes on to the expiry check.
    if (authStore.isAuthorized && tradingAccountsStore.error !== undefined && !isKnown)
      return GateErrorType.UNABLE_TO_LOAD;
    // With the flag a sheet over the whole app takes care of it.
    const isHandledElsewhere = featureFlagsStore.get('EXPIRED_ACCOUNT_2025_09').payload;
    // An expired account with the flag on gives undefined here, and `portfolioState` then falls
    // through to `accountStatus`.
    return activeTradingAccountStore.isTradingAccountExpired && !isHandledElsewhere
      ? GateErrorType.UNABLE_TO_FIND_ACTIVE_ACCOUNT
      : undefined;
  }

  get accountStatus(): ACCOUNT_STATUS_TYPE | undefined {
    const { authStore, tradingAccountsStore } = this.dependencies;
    if (!authStore.isAuthorized) return ACCOUNT_STATUS_TYPE.UNAUTHORIZED;
    if (tradingAccountsStore.hasNoTradingAccounts) return ACCOUNT_STATUS_TYPE.NO_TRADING_ACCOUNT;
    // Both pending states need the single temporary live account; if the profile reports both, the
    // application wins over the approval.
    if (this.pendingApplication) return ACCOUNT_STATUS_TYPE.PENDING_APPLICATION;
    if (this.pendingApproval) return ACCOUNT_STATUS_TYPE.PENDING_APPROVAL;
    return undefined;
  }

  /** Nothing when the account can be used. */
  get portfolioState(): PortfolioBlockedStatus | undefined {
    // A signed-out user whose session is being recovered gets RESTORING_SESSION and not
    // UNAUTHORIZED, because the left side is already defined.
    return this.gateErrorType ?? this.accountStatus;
  }

  get isTemporaryAccount(): boolean {
    const { portfolioState } = this;
    return (
      portfolioState === ACCOUNT_STATUS_TYPE.PENDING_APPLICATION ||
      portfolioState === ACCOUNT_STATUS_TYPE.PENDING_APPROVAL
    );
  }

  get hasNoTradingAccount(): boolean {
    return this.portfolioState === ACCOUNT_STATUS_TYPE.NO_TRADING_ACCOUNT;
  }

  get isTradingBlocked(): boolean {
    // The strict comparison turns a missing active account into false.
    return this.dependencies.activeTradingAccountStore.activeAccount?.isTemporary === true;
  }

  /** Unlike `pendingApplication`, demo accounts may stand beside the temporary one. */
  get hasPendingTemporaryLiveApplication(): boolean {
    const { tradingAccountsStore, userProfileStore } = this.dependencies;
    return tradingAccountsStore.hasOnlyTemporaryLiveAccount && userProfileStore.isPendingApplicationStatus;
  }

  get pendingApplication(): boolean {
    const { tradingAccountsStore, userProfileStore } = this.dependencies;
    return tradingAccountsStore.hasSingleTemporaryLiveAccount && userProfileStore.isPendingApplicationStatus;
  }

  get pendingApproval(): boolean {
    const { tradingAccountsStore, userProfileStore } = this.dependencies;
    return tradingAccountsStore.hasSingleTemporaryLiveAccount && userProfileStore.isPendingApprovalStatus;
  }
}
