import { reaction } from 'mobx';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { NavigationStore } from '#/navigation/NavigationStore';
import { appState } from '#/platform/lifecycle/appState';
import { isScreenCovered } from '#/platform/modals/backHandlers';
import { InitializerStore } from '#/state/InitializerStore';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import { tellOfActiveAccount } from '../logic/tellOfActiveAccount';
import type { ActiveTradingAccountStore } from './ActiveTradingAccountStore';
import type { SwitchTradingAccountInteractor } from './SwitchTradingAccountInteractor';
import type { TradingAccountsStore } from './TradingAccountsStore';

type Dependencies = {
  readonly activeTradingAccountStore: Pick<ActiveTradingAccountStore, 'awaitsMoney' | 'fundedAccount'>;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly navigationStore: Pick<NavigationStore, 'currentScreenName'>;
  readonly switchTradingAccountInteractor: Pick<SwitchTradingAccountInteractor, 'ensureActiveAccount'>;
  readonly toastStore: Pick<ToastStore, 'controllers' | 'show'>;
  readonly tradingAccountsStore: Pick<TradingAccountsStore, 'refreshAfterAccountCreation' | 'reload'>;
};

/**
 * Leads from the demo account with which somebody has begun to the live one, once there is money in that. Only on
 * Home: on any other screen the next press would trade with it unawares.
 */
export class FundedAccountProcess {
  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  readonly initializer = new InitializerStore(
    () => [
      reaction(
        () => this.isAtHome,
        () => this.look(),
        { name: '[FundedAccountProcess] look for money' },
      ),
      appState.subscribe(() => this.look()),
      reaction(
        () => this.nextAccountId,
        (accountId) => {
          if (accountId) this.switchTo(accountId);
        },
        { name: '[FundedAccountProcess] switch', fireImmediately: true },
      ),
    ],
    { name: 'FundedAccountProcess' },
  );

  private get isAtHome(): boolean {
    return this.dependencies.navigationStore.currentScreenName === 'HomeScreen';
  }

  private get nextAccountId(): string | undefined {
    return this.isAtHome && !isScreenCovered()
      ? this.dependencies.activeTradingAccountStore.fundedAccount?.accountId
      : undefined;
  }

  /** Nobody tells the app of a payment into an account that is not in use. */
  private look(): void {
    const { activeTradingAccountStore, tradingAccountsStore } = this.dependencies;
    const isSeen = this.isAtHome && appState.current === 'active';
    if (activeTradingAccountStore.awaitsMoney && isSeen) tradingAccountsStore.reload();
  }

  private async switchTo(accountId: string): Promise<void> {
    const { activeTradingAccountStore, switchTradingAccountInteractor, tradingAccountsStore } =
      this.dependencies;
    try {
      // The present tokens may be older than the account.
      await tradingAccountsStore.refreshAfterAccountCreation();
    } catch {
      return; // The next visit to Home tries again.
    }
    const { fundedAccount } = activeTradingAccountStore;
    if (!fundedAccount || this.nextAccountId !== accountId) return;
    if (switchTradingAccountInteractor.ensureActiveAccount(accountId)) {
      tellOfActiveAccount(this.dependencies, fundedAccount);
    }
  }
}
