/*
 * Opens account pages of the client area and brings the list of trading accounts up to date
 * afterwards. Both ways to a new account choose by feature flag between
 * `refreshAfterAccountCreation` and the plain `refreshAccounts`. `onOpenSCA` also takes the new
 * account's id from the page's result and makes that account active. `refreshAccounts` and
 * `onPromptCreateAccount` log their errors and swallow them, whereas `onOpenSCA` and
 * `onCompleteApplicationPress` let a failed launch reach the caller.
 */
import { toTradingAccountId } from '#/features/accounts/logic/TradingAccount';
import type { SwitchTradingAccountInteractor } from '#/features/accounts/stores/SwitchTradingAccountInteractor';
import type { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import {
  type AccountTypes,
  accountTypes,
  createSCALiveAccountPathname,
  menuURLTypes,
} from '#/features/client-area/logic/clientAreaPaths';
import { launchSca } from '#/features/client-area/logic/launchSca';
import { logger } from '#/logging/logger';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';

type Dependencies = {
  readonly tradingAccountsStore: Pick<TradingAccountsStore, 'onRefresh' | 'refreshAfterAccountCreation'>;
  readonly switchTradingAccountInteractor: Pick<SwitchTradingAccountInteractor, 'ensureActiveAccount'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
};

/** Opens the client area's account pages and follows what the user did there. */
export class SCAViewModel {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  /**
   * Read anew for each page, so a changed flag counts from the next one on.
   */
  get isForceAuthRefreshAfterAccountCreateEnabled(): boolean {
    return this.dependencies.featureFlagsStore.get('FORCE_AUTH_TOKEN_REFRESH_AFTER_ACCOUNT_CREATE_2026_08')
      .payload;
  }

  /** Never fails. */
  readonly refreshAccounts = async (detail: string): Promise<void> => {
    logger.info('[SCAViewModel] loading accounts...');
    try {
      await this.dependencies.tradingAccountsStore.onRefresh();
    } catch (error) {
      // `detail` tells which caller's refresh failed; it has no influence on the refresh.
      logger.warn('[SCAViewModel] failed to refresh accounts', { detail, error });
    }
  };

  /** Never fails. Whatever the page says, an account may have been made on it. */
  readonly onPromptCreateAccount = async (detail: string): Promise<void> => {
    try {
      await launchSca({ pathname: createSCALiveAccountPathname }, { inAppBrowserBehaviour: true });
      if (this.isForceAuthRefreshAfterAccountCreateEnabled) {
        await this.dependencies.tradingAccountsStore.refreshAfterAccountCreation();
      } else {
        await this.refreshAccounts(`[scaViewModel] refreshAccounts after onPromptCreateAccount ${detail}`);
      }
    } catch (error) {
      // A launch that throws also lands here, and then no refresh takes place.
      logger.error('[SCAViewModel] Unexpected error:', error);
    }
  };

  /** An account that was made on the page becomes the active one. */
  readonly onOpenSCA = async (type: `${AccountTypes}`): Promise<void> => {
    const { switchTradingAccountInteractor, tradingAccountsStore } = this.dependencies;
    const { type: outcome, searchParams } = await launchSca(
      { pathname: accountTypes[type] },
      { inAppBrowserBehaviour: true },
    );
    // Only a successful outcome that carries an `accountId` counts as a new account; a page that
    // ends otherwise leaves this undefined.
    const login = outcome === 'success' ? searchParams?.accountId : undefined;
    // With an id and the flag on, the refresh meant for new accounts runs; without an id the plain
    // one does, whatever the flag says.
    if (login && this.isForceAuthRefreshAfterAccountCreateEnabled) {
      await tradingAccountsStore.refreshAfterAccountCreation();
    } else {
      await this.refreshAccounts('[onOpenSCA] loadAccounts after SCA closed');
    }
    // Comes after the refresh, so the list has been asked for again before the account is made
    // active. Since `refreshAccounts` never rejects, this line is reached even when the plain
    // refresh failed.
    if (login) switchTradingAccountInteractor.ensureActiveAccount(toTradingAccountId(login));
  };

  readonly onOpenSCALive = (): Promise<void> => this.onOpenSCA('live');
  readonly onOpenSCADemo = (): Promise<void> => this.onOpenSCA('demo');

  readonly onCompleteApplicationPress = async (): Promise<void> => {
    await launchSca({ pathname: menuURLTypes.viewProfile });
  };
}
