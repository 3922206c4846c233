/*
 * Holds the id of the active trading account, keeps it on disk and looks the account itself up in
 * the provider's list. The constructor restores the id; the initializer's reactions then follow a
 * temporary account to its full successor, pick a default when none is active, renew credentials
 * after a promotion and clear the choice at sign-out. After the restore, the class changes the id
 * through `setActiveAccountId`, which stores it as well. A promotion leaves `tokenRefreshPending`
 * set, on disk too, until the callback reports success.
 */
import {
  actionBound,
  compareShallow,
  computed,
  makeObservable,
  observable,
  reaction,
  runInAction,
} from 'mobx';
import { logger } from '#/logging/logger';
import { Backoff } from '#/state/Backoff';
import { InitializerStore } from '#/state/InitializerStore';
import type { PersistStorage } from '#/state/MmkvStorage';
import { isSignedOut } from '../logic/isSignedOut';
import { isSpreadBetGroupCode } from '../logic/spreadBetGroup';
import { AccountStatus, type TradingAccount } from '../logic/TradingAccount';
import type { TradingAccountsStore } from './TradingAccountsStore';

type PersistedActiveAccount = {
  accountId?: string;
  temporaryAccountId?: number;
  tokenRefreshPending?: true;
  /** In place of the others: where the last session has ended. */
  formerAccountId?: string;
};

type Dependencies = {
  readonly tradingAccountsProvider: Pick<
    TradingAccountsStore,
    'tradingAccounts' | 'findTradingAccount' | 'isLoading' | 'hasInitialized'
  >;
  readonly authStore: {
    readonly isAuthorized: boolean;
    readonly isLoading: boolean;
    readonly hasPendingSessionRecovery: boolean;
  };
  readonly userProfileStore: { readonly hasScaUser: boolean };
};

type Parameters = {
  activeAccountSyncStorage: PersistStorage<PersistedActiveAccount | null>;
  /** Renews the credentials after a promotion. Resolves to whether that is done. */
  onTemporaryAccountPromoted?: () => Promise<boolean>;
  isTokenRefreshEnabled?: () => boolean;
};

/** The one trading account whose connector the app talks to and in whose name it trades. */
export class ActiveTradingAccountStore {
  activeAccountId: string | undefined = undefined;
  /** A temporary account has become a full one, and the credentials do not know it yet. */
  tokenRefreshPending = false;

  private readonly dependencies: Dependencies;
  private readonly parameters: Parameters;
  /** The client area's number of the active account while that is temporary. It survives the promotion. */
  private activeTemporaryAccountId: number | undefined = undefined;
  /**
   * Keeps renewals from overlapping, since both a reaction and a change of accounts can ask for
   * one.
   */
  private isRefreshingTokens = false;
  /**
   * Goes up by one with each promotion, so a renewal can tell whether another came while it ran.
   */
  private promotionGeneration = 0;
  private readonly tokenRefreshBackoff = new Backoff();

  constructor(dependencies: Dependencies, parameters: Parameters) {
    this.dependencies = dependencies;
    this.parameters = parameters;
    // Runs before the fields become observable, so the restored values are their starting values
    // and no reaction sees a change.
    this.restore();
    makeObservable(this, {
      activeAccountId: observable,
      tokenRefreshPending: observable,
      activeAccount: computed,
      isTradingAccountExpired: computed,
      setActiveAccountId: actionBound,
    });
  }

  readonly initializer = new InitializerStore(
    () => {
      const { tradingAccountsProvider } = this.dependencies;
      const { activeAccountSyncStorage } = this.parameters;
      return [
        reaction(
          () => [this.activeAccountId, this.activeAccount?.id, this.activeAccount?.isTemporary] as const,
          ([, id, isTemporary]) => {
            // An account missing from the list has no `id`, and then the known number must stay:
            // `followPromotion` needs it at just that moment. The active id is compared as well,
            // so this runs again after the setter has cleared the number.
            if (id !== undefined) this.trackTemporaryAccount(isTemporary ? id : undefined);
          },
          {
            name: '[ActiveTradingAccountStore] temporary tracking',
            equals: compareShallow,
            fireImmediately: true,
          },
        ),
        reaction(
          () => tradingAccountsProvider.tradingAccounts,
          (accounts) => this.onAccountsChanged(accounts),
          { name: '[ActiveTradingAccountStore] selection', fireImmediately: true },
        ),
        reaction(
          () => this.canRefreshPendingTokens,
          (canRefresh) => {
            if (canRefresh) this.refreshPendingTokens();
          },
          { name: '[ActiveTradingAccountStore] pending token refresh', fireImmediately: true },
        ),
        reaction(
          () => isSignedOut(this.dependencies),
          (isGone) => {
            // Taken before the reset, which writes null to the storage. The former id must be
            // written after that, or the null would replace it.
            const formerAccountId = this.activeAccountId;
            if (!isGone || !formerAccountId) return;
            this.setActiveAccountId(undefined);
            // The same user may come back, and not be led from a demo account to real money.
            activeAccountSyncStorage.setSync({ formerAccountId });
          },
          { name: '[ActiveTradingAccountStore] reset on logout', fireImmediately: true },
        ),
        this.tokenRefreshBackoff.reset,
      ];
    },
    { name: 'ActiveTradingAccountStore' },
  );

  /** Only an account that the app can trade is ever active. */
  get activeAccount(): TradingAccount | undefined {
    return this.activeAccountId
      ? this.dependencies.tradingAccountsProvider.findTradingAccount(this.activeAccountId)
      : undefined;
  }

  /** The account that requests name; empty for public data, which is all that a temporary account sees. */
  get requestAccountId(): string {
    // While the active id is known but its account is not loaded, the id is still given.
    return this.activeAccount?.isTemporary ? '' : (this.activeAccountId ?? '');
  }

  get isSpreadBetAccount(): boolean {
    return isSpreadBetGroupCode(this.activeAccount?.groupCode);
  }

  /** The account has expired, or the user does not have it any more. */
  get isTradingAccountExpired(): boolean {
    const { authStore, tradingAccountsProvider } = this.dependencies;
    if (!authStore.isAuthorized || !this.activeAccountId) return false;
    // Until the accounts have been read, a missing account proves nothing.
    if (tradingAccountsProvider.isLoading || !tradingAccountsProvider.hasInitialized) return false;
    return !this.activeAccount || this.activeAccount.status === AccountStatus.EXPIRED;
  }

  get isTokenRefreshEnabled(): boolean {
    // Counts as enabled if no such parameter was given.
    return this.parameters.isTokenRefreshEnabled?.() ?? true;
  }

  get canRefreshPendingTokens(): boolean {
    const { authStore } = this.dependencies;
    return (
      this.tokenRefreshPending && this.isTokenRefreshEnabled && authStore.isAuthorized && !authStore.isLoading
    );
  }

  /**
   * Setting the same id again changes and writes nothing. The temporary number belongs to the
   * previous account and is dropped; the tracking reaction fills it in again if the new account is
   * temporary. A pending renewal outlives a switch to another account, but not the loss of the
   * active one.
   */
  setActiveAccountId(accountId: string | undefined): void {
    if (accountId === this.activeAccountId) return;
    this.activeAccountId = accountId;
    this.activeTemporaryAccountId = undefined;
    if (!accountId) this.tokenRefreshPending = false;
    this.persist();
  }

  /**
   * Promotion comes first: it needs the old id, and the default is chosen only if no id is set.
   * The shared action lets observers see the outcome of both steps at once.
   */
  private onAccountsChanged(accounts: readonly TradingAccount[]): void {
    runInAction(() => {
      this.followPromotion(accounts);
      this.selectDefault(accounts);
    });
    // After a failed renewal the condition may still be true, so its reaction does not fire again.
    // Each new list of accounts therefore gives another try.
    this.refreshPendingTokens();
  }

  /** A promoted account comes back under a new `accountId` with the same number. */
  private followPromotion(accounts: readonly TradingAccount[]): void {
    const { activeTemporaryAccountId, activeAccountId } = this;
    // Applies once the active account has left the list and its temporary number is known. Say 'A'
    // was temporary with number 7: if the new list has number 7 as a full account 'B', then 'B'
    // becomes active.
    if (activeTemporaryAccountId === undefined || !activeAccountId || this.activeAccount) return;
    const promoted = accounts.find(({ id, isTemporary }) => id === activeTemporaryAccountId && !isTemporary);
    if (!promoted) return;
    logger.info('[ActiveTradingAccountStore] temporary account was promoted, reselecting', {
      from: activeAccountId,
      to: promoted.accountId,
    });
    this.setActiveAccountId(promoted.accountId);
    if (!this.parameters.onTemporaryAccountPromoted) return;
    this.promotionGeneration += 1;
    this.tokenRefreshPending = true;
    // The setter has already stored the new id, but before the flag was set. This second write
    // lets the pending renewal survive a restart.
    this.persist();
  }

  private selectDefault(accounts: readonly TradingAccount[]): void {
    if (this.activeAccountId || !this.dependencies.authStore.isAuthorized) return;
    // The account of the last session comes first, then the first one that is not temporary, then
    // whatever leads the list. With a temporary 'T' before a full 'F' and no former id, 'F' is
    // chosen.
    const formerAccountId = this.parameters.activeAccountSyncStorage.getSync()?.formerAccountId;
    const account =
      accounts.find(({ accountId }) => accountId === formerAccountId) ??
      accounts.find(({ isTemporary }) => !isTemporary) ??
      accounts[0];
    if (!account) return;
    logger.info('[ActiveTradingAccountStore] selecting default account', account.accountId);
    // This write replaces the stored `formerAccountId`, which has now served its purpose.
    this.setActiveAccountId(account.accountId);
  }

  /**
   * Calls the callback until no renewal is pending. A result of false or an error leaves the flag
   * set and ends the loop, and a later try is scheduled below.
   */
  private async refreshPendingTokens(): Promise<void> {
    const { onTemporaryAccountPromoted } = this.parameters;
    if (!onTemporaryAccountPromoted || !this.canRefreshPendingTokens || this.isRefreshingTokens) return;
    this.isRefreshingTokens = true;
    try {
      while (this.canRefreshPendingTokens) {
        // If this is 1 before the call and 2 after it, the flag stays set and the loop asks once
        // more.
        const generation = this.promotionGeneration;
        if (!(await onTemporaryAccountPromoted())) break;
        // Otherwise another account was promoted meanwhile, which these credentials may not know.
        if (generation === this.promotionGeneration) this.confirmTokenRefresh();
      }
    } catch (error) {
      logger.error('[ActiveTradingAccountStore] token refresh after promotion failed, will retry', error);
    } finally {
      this.isRefreshingTokens = false;
    }
    // Plans a retry only while the initializer is running, so that no timer outlives it. In the
    // other case the backoff starts afresh.
    if (this.canRefreshPendingTokens && this.initializer.isInited) {
      this.tokenRefreshBackoff.schedule(() => this.refreshPendingTokens());
    } else this.tokenRefreshBackoff.reset();
  }

  /**
   * Stored as well, or the next start would renew the credentials again.
   */
  private confirmTokenRefresh(): void {
    runInAction(() => {
      this.tokenRefreshPending = false;
    });
    this.persist();
  }

  private trackTemporaryAccount(id: number | undefined): void {
    if (id === this.activeTemporaryAccountId) return;
    this.activeTemporaryAccountId = id;
    this.persist();
  }

  /**
   * A record that holds just `formerAccountId` restores nothing; `selectDefault` reads it later. A
   * failed read is logged, and the store starts without an active account.
   */
  private restore(): void {
    try {
      const stored = this.parameters.activeAccountSyncStorage.getSync();
      if (typeof stored?.accountId !== 'string') return;
      this.activeAccountId = stored.accountId;
      this.tokenRefreshPending = stored.tokenRefreshPending === true;
      if (typeof stored.temporaryAccountId === 'number') {
        this.activeTemporaryAccountId = stored.temporaryAccountId;
      }
    } catch (error) {
      logger.error('[ActiveTradingAccountStore] failed to read persisted active account id', error);
    }
  }

  /**
   * Writes the whole record each time and leaves out what is not set, for example `accountId` 'A'
   * with `temporaryAccountId` 7 and no flag. A failed write is logged, and the choice still holds
   * in memory.
   */
  private persist(): void {
    const { activeAccountId: accountId, activeTemporaryAccountId: temporaryAccountId } = this;
    try {
      this.parameters.activeAccountSyncStorage.setSync(
        accountId
          ? {
              accountId,
              ...(temporaryAccountId !== undefined && { temporaryAccountId }),
              ...(this.tokenRefreshPending && { tokenRefreshPending: true }),
            }
          : null,
      );
    } catch (error) {
      logger.error('[ActiveTradingAccountStore] failed to persist active account id', error);
    }
  }
}
