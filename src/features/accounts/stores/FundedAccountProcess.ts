/*
 * Watches for money on an account other than the active one and switches to it while the user is
 * on Home. Coming to Home or back to the app reloads the accounts; once that yields a funded
 * account, its id starts the switch. The switch renews the tokens first and then checks the
 * situation again, since the user may have moved on during the wait. A failed switch is tried
 * again until the process is cleared or the id changes.
 */
import { reaction } from 'mobx';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { NavigationStore } from '#/navigation/NavigationStore';
import { appState } from '#/platform/lifecycle/appState';
import { isScreenCovered } from '#/platform/modals/backHandlers';
import { InitializerStore } from '#/state/InitializerStore';
import { RequestStore } from '#/state/RequestStore';
import { retryWhileFailing } from '#/state/retryWhileFailing';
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
  /**
   * A request store, so that a failed switch can be seen and repeated by `retryWhileFailing`.
   */
  private readonly switchRequest = new RequestStore(() => this.switchToMoney());

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  /**
   * Field initialisers run before the constructor's body, so `dependencies` is not set yet here;
   * only the callbacks may read it.
   */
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
          // Also when the id becomes undefined, as on leaving Home. This cannot stop a
          // `switchToMoney` that is already waiting, which is why that method checks
          // `nextAccountId` itself.
          this.switchRequest.clear();
          if (accountId) this.switchRequest.fetch();
        },
        { name: '[FundedAccountProcess] switch', fireImmediately: true },
      ),
      retryWhileFailing(this.switchRequest, () => this.switchRequest.fetch()),
      this.switchRequest.clear,
    ],
    { name: 'FundedAccountProcess' },
  );

  private get isAtHome(): boolean {
    return this.dependencies.navigationStore.currentScreenName === 'HomeScreen';
  }

  /**
   * The id only while a switch would be welcome. Going from Home to a ticket turns 'default:7'
   * into undefined, and coming back turns it into 'default:7' again, which starts a new request.
   */
  private get nextAccountId(): string | undefined {
    return this.isAtHome && !isScreenCovered()
      ? this.dependencies.activeTradingAccountStore.fundedAccount?.accountId
      : undefined;
  }

  /** Nobody tells the app of a payment into an account that is not in use. */
  private look(): void {
    const { activeTradingAccountStore, tradingAccountsStore } = this.dependencies;
    // Callers do not filter: the reaction also fires on leaving Home, and the subscription on
    // going to the background.
    const isSeen = this.isAtHome && appState.current === 'active';
    if (activeTradingAccountStore.awaitsMoney && isSeen) tradingAccountsStore.reload();
  }

  /**
   * A rejected renewal is passed on, so that the request counts as failed and is tried again.
   * Returning early counts as success and is not repeated.
   */
  private async switchToMoney(): Promise<void> {
    const { activeTradingAccountStore, switchTradingAccountInteractor, tradingAccountsStore } =
      this.dependencies;
    // The present tokens may be older than the account.
    await tradingAccountsStore.refreshAfterAccountCreation();
    // Read only after the wait, as the renewal may have changed which account is funded.
    const { fundedAccount } = activeTradingAccountStore;
    // Home may have been left or covered meanwhile.
    if (!fundedAccount || !this.nextAccountId) return;
    // The user is told only if the account is really the active one now; an account that is not
    // found gives `false`.
    if (switchTradingAccountInteractor.ensureActiveAccount(fundedAccount.accountId)) {
      tellOfActiveAccount(this.dependencies, fundedAccount);
    }
  }
}
