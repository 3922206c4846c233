/*
 * Watches the network and the session through two reactions that run from the initializer's start
 * until its disposers are called. The first remembers a lost connection and, once the network is
 * back and the session is not loading, renews the tokens if needed and reloads configuration,
 * accounts and profile. The second covers a renewal that is still owed, repeating it through a
 * backoff until it is no longer owed or the network goes. Both renew through the same helper,
 * which turns failures into false.
 */
import { compareShallow, reaction } from 'mobx';
import { logger } from '#/logging/logger';
import { promiseWithTimeout } from '#/network/regions/promiseWithTimeout';
import { Backoff } from '#/state/Backoff';
import { InitializerStore } from '#/state/InitializerStore';
import type { RefreshOptions } from '../logic/AuthService';

/** The user waits for fresh accounts more than for a better domain. */
const CONFIGURATION_TIMEOUT_MS = 10_000;

type Refreshable = { refresh: () => Promise<unknown> };

type Dependencies = {
  readonly mobileAuthStore: {
    readonly hasPendingSessionRecovery: boolean;
    readonly isAuthorized: boolean;
    readonly isLoading: boolean;
    readonly isRenewalOwed: boolean;
    tryToRefreshTokens: (options: RefreshOptions) => Promise<unknown>;
  };
  readonly networkInfoStore: { readonly isNetworkReachable: boolean | undefined };
  reloadNetworkConfiguration: () => Promise<void>;
  readonly tradingAccountsStore: Refreshable;
  readonly userProfileStore: Refreshable;
};

type Snapshot = Pick<
  Dependencies['mobileAuthStore'],
  'hasPendingSessionRecovery' | 'isAuthorized' | 'isLoading'
> &
  Dependencies['networkInfoStore'];

/** Brings the session up to date when the network is back after a loss, and makes up for a renewal that has failed. */
export class AuthSessionRecoveryProcess {
  private readonly dependencies: Dependencies;
  private readonly backoff = new Backoff();
  private wasDisconnected = false;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  readonly initializer = new InitializerStore(
    () => [
      reaction(
        () => this.takeSnapshot(),
        (snapshot) => {
          this.recoverSession(snapshot);
        },
        {
          name: '[AuthSessionRecoveryProcess] connectivity',
          equals: compareShallow,
          fireImmediately: true,
        },
      ),
      reaction(
        () => this.shouldRetry,
        (shouldRetry) => (shouldRetry ? this.retryLater() : this.backoff.reset()),
        { name: '[AuthSessionRecoveryProcess] retry a failed renewal', fireImmediately: true },
      ),
      this.backoff.reset,
    ],
    { name: 'AuthSessionRecoveryProcess' },
  );

  /**
   * The loss is remembered across snapshots. Reachability going false, undefined, true sets the
   * flag at false, keeps it through undefined and acts at true. While the session loads the flag
   * stays set, so the snapshot that follows the loading still triggers the recovery.
   */
  async recoverSession(snapshot: Snapshot): Promise<void> {
    const { hasPendingSessionRecovery, isAuthorized, isLoading, isNetworkReachable } = snapshot;
    if (isNetworkReachable === false) this.wasDisconnected = true;
    if (!this.wasDisconnected || !isNetworkReachable || isLoading) return;
    // Cleared before the first await, so that a snapshot arriving during the renewal does not
    // start a second recovery for the same loss.
    this.wasDisconnected = false;
    const needsRenewal = hasPendingSessionRecovery || this.dependencies.mobileAuthStore.isRenewalOwed;
    const isRenewed = needsRenewal && (await this.renewTokens('Failed to recover session after reconnect'));
    // isAuthorized dates from before the renewal, so isRenewed lets in a session that only the
    // renewal has brought back.
    if (isAuthorized || isRenewed) await this.refreshSessionData();
  }

  async refreshSessionData(): Promise<void> {
    const { reloadNetworkConfiguration, tradingAccountsStore, userProfileStore } = this.dependencies;
    try {
      await promiseWithTimeout(reloadNetworkConfiguration(), CONFIGURATION_TIMEOUT_MS);
    } catch (error) {
      logger.warn('[AuthSessionRecoveryProcess] Failed to refresh network configuration', error);
    }
    // allSettled lets one refresh fail without rejecting or hiding the other.
    await Promise.allSettled([tradingAccountsStore.refresh(), userProfileStore.refresh()]);
  }

  /** Without a network there is no use in trying, and its return brings an attempt at once. */
  private get shouldRetry(): boolean {
    const { mobileAuthStore, networkInfoStore } = this.dependencies;
    // Unknown reachability (undefined) still permits a retry here, whereas recoverSession waits
    // for a definite true.
    return (
      this.initializer.isInited &&
      mobileAuthStore.isRenewalOwed &&
      networkInfoStore.isNetworkReachable !== false
    );
  }

  private retryLater(): void {
    this.backoff.schedule(async () => {
      await this.renewTokens('Failed to renew the session');
      // The reaction fires only when shouldRetry changes. After a failed attempt it is still true,
      // so the next attempt has to be scheduled from here.
      if (this.shouldRetry) this.retryLater();
    });
  }

  private takeSnapshot(): Snapshot {
    const { mobileAuthStore, networkInfoStore } = this.dependencies;
    // Each call builds a new object, so the reaction needs its shallow comparison to tell a real
    // change from an equal snapshot.
    return {
      hasPendingSessionRecovery: mobileAuthStore.hasPendingSessionRecovery,
      isAuthorized: mobileAuthStore.isAuthorized,
      isLoading: mobileAuthStore.isLoading,
      isNetworkReachable: networkInfoStore.isNetworkReachable,
    };
  }

  private async renewTokens(failure: string): Promise<boolean> {
    try {
      return !!(await this.dependencies.mobileAuthStore.tryToRefreshTokens({ forceRefresh: true }));
    } catch (error) {
      logger.warn(`[AuthSessionRecoveryProcess] ${failure}`, error);
      return false;
    }
  }
}
