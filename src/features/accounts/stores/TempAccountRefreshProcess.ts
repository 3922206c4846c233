/*
 * Reloads the accounts when the app returns from the background with a temporary live account in
 * use, so that its change into a full one shows. Separately, it offers a forced renewal of the
 * credentials, followed by a new connection. Both depend on the same feature flag, and neither
 * calls the other.
 */
import type { AuthCredentials, RefreshOptions } from '#/features/auth/logic/AuthService';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { appState } from '#/platform/lifecycle/appState';
import { InitializerStore } from '#/state/InitializerStore';
import type { ActiveTradingAccountStore } from './ActiveTradingAccountStore';
import type { TradingAccountsStore } from './TradingAccountsStore';

type Dependencies = {
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly authStore: {
    readonly isAuthorized: boolean;
    refreshTokensWithoutLogout: (options: RefreshOptions) => Promise<AuthCredentials | undefined>;
  };
  readonly activeTradingAccountStore: Pick<ActiveTradingAccountStore, 'activeAccount'>;
  readonly tradingAccountsStore: Pick<TradingAccountsStore, 'reload'>;
  readonly networkStore: { reopenWebsocket: () => void };
};

/** Notices soon when a temporary account has become a full one, and has everybody use the new credentials. */
export class TempAccountRefreshProcess {
  private readonly dependencies: Dependencies;
  /**
   * Subscribers are given only the new status, so the one before it is kept here.
   */
  private previousAppState = appState.current;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  readonly initializer = new InitializerStore(
    () => {
      // Read again, as the app may have changed state between construction and start. A stale
      // 'background' would make the next 'active' look like a return.
      this.previousAppState = appState.current;
      return appState.subscribe((status) => {
        // Compared before the field is overwritten; the other way round, the two could never
        // differ and no return would be noticed.
        if (this.previousAppState === 'background' && status === 'active') this.onAppForeground();
        this.previousAppState = status;
      });
    },
    { name: 'TempAccountRefreshProcess' },
  );

  get isEnabled(): boolean {
    // Read at each use, so a flag that changes while the app runs counts from then on.
    return this.dependencies.featureFlagsStore.get('TEMP_ACCOUNT_REFRESH_2026_09').payload;
  }

  onAppForeground(): void {
    const { activeTradingAccountStore, authStore, tradingAccountsStore } = this.dependencies;
    const { activeAccount } = activeTradingAccountStore;
    // Falsy without an active account as well, so a guest causes no reload.
    const isTemporaryLive = activeAccount?.isTemporary && !activeAccount.isDemo;
    if (this.isEnabled && authStore.isAuthorized && isTemporaryLive) tradingAccountsStore.reload();
  }

  /** Whether fresh credentials are in use now. */
  readonly remintCredentials = async (): Promise<boolean> => {
    const { authStore, networkStore } = this.dependencies;
    // The flag comes first, so that nothing is renewed while it is off. Without new credentials
    // the present connection is left alone.
    if (!this.isEnabled || !(await authStore.refreshTokensWithoutLogout({ forceRefresh: true })))
      return false;
    // Only after the renewal, so that the new connection can use the new credentials.
    networkStore.reopenWebsocket();
    return true;
  };
}
