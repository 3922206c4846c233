/*
 * Lists the accounts that the user could switch to, by Live and Demo, and carries out the switch.
 * The cards are derived from the accounts in the store and from a map of balances, which one
 * request per account fills while the list is open. A press on a card stores its id and opens a
 * question, and the answer starts the request that does the switch. On success the accounts are
 * refreshed and the list closes, on failure a toast says so. The initializer starts the loading of
 * balances and cancels it when it is cleared.
 */
import { actionBound, computed, makeObservable, observable, observableRef } from 'mobx';
import { openCompleteSocialRegistration } from '#/features/client-area/logic/socialRegistration';
import type { AccountMetricsStore } from '#/features/trading/stores/AccountMetricsStore';
import { logger } from '#/logging/logger';
import type { HttpAPIClient } from '#/network/connector/HttpAPIClient';
import { InitializerStore } from '#/state/InitializerStore';
import { RequestStore } from '#/state/RequestStore';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import { type AccountCardData, toAccountCardData } from '../logic/AccountCardData';
import { getSwitchAccountLocation } from '../logic/getSwitchAccountLocation';
import { type SwitchAccountStores, switchAccount } from '../logic/switchAccount';
import type { TabListItem } from '../logic/TabListItem';
import type { TradingAccount } from '../logic/TradingAccount';
import type { TradingAccountsStore } from '../stores/TradingAccountsStore';
import type { SCAViewModel } from './SCAViewModel';

type Dependencies = Parameters<typeof openCompleteSocialRegistration>[0] &
  SwitchAccountStores & {
    readonly accountMetricsStore: Pick<AccountMetricsStore, 'activeBalance'>;
    readonly tradingAccountsStore: Pick<
      TradingAccountsStore,
      'error' | 'hasBeenTold' | 'isLoading' | 'tradingAccounts'
    >;
    readonly networkStore: { readonly connectorHttpClient: Pick<HttpAPIClient, 'getAccountPortfolio'> };
    readonly scaViewModel: Pick<SCAViewModel, 'onOpenSCADemo' | 'onOpenSCALive' | 'refreshAccounts'>;
    readonly appNavigationStore: { navigateToMainStackTabs: () => void };
    readonly navigationStore: { goBack: () => void };
    readonly toastStore: Pick<ToastStore, 'hide'>;
  };

type Tab = 'Live' | 'Demo';

/**
 * A fixed id lets a refused switch hide this toast again.
 */
const BALANCE_TOAST_ID = 'trading-account-balances';

/** The user's accounts with their balances, and the way from one to another. */
export class TradingAccountsViewModel {
  /** Until the user chooses one, that of the active account shows, or "Live" if all others are there. */
  tab: Tab | undefined = undefined;
  isConfirmationModalShowing = false;
  /** What the connectors have reported, by `accountId`. Undefined where no report is to be expected any more. */
  accountBalances: ReadonlyMap<string, number | undefined> = new Map();
  /** The list has done its work and is closing. */
  hasSwitched = false;

  readonly params: { readonly location: string | undefined };
  readonly balancesRequest = new RequestStore<void>((_, { signal }) => this.loadBalances(signal), {
    // Or the first drawing would show the older figures of the client area.
    initial: { isLoading: true },
  });
  /**
   * The async wrapper turns an error thrown by `switchAccount` into a rejection, so it ends up in
   * the request and not in the press handler.
   */
  readonly switchAccountRequest = new RequestStore<void>(async () => this.switchAccount());
  readonly initializer = new InitializerStore(
    () => {
      // The function given back is the cleanup. It aborts the signal, after which late replies
      // neither write a balance nor show a toast.
      this.balancesRequest.fetch();
      return this.balancesRequest.cancel;
    },
    { name: 'TradingAccountsViewModel' },
  );

  private readonly stores: Dependencies;
  /** The one whose button was pressed last. */
  private accountId: string | undefined = undefined;

  constructor(stores: Dependencies, params: { location: string | undefined }) {
    this.stores = stores;
    this.params = params;
    // `accountBalances` is observed by reference, so only a new map is noticed, not a change
    // within one. `accountId` is private and has to be named in the type argument. `hasSwitched`
    // is left out, so nothing redraws when it changes.
    makeObservable<this, 'accountId'>(this, {
      tab: observable,
      accountId: observable,
      isConfirmationModalShowing: observable,
      accountBalances: observableRef,
      sortedAccounts: computed,
      onTabPress: actionBound,
      onSwitchPress: actionBound,
      setAccountBalance: actionBound,
      setIsConfirmationModalShowing: actionBound,
      setIsSwitchingAccount: actionBound,
    });
  }

  get strings() {
    return this.stores.localeStore.strings.portfolioScreen;
  }

  get getLocation(): string {
    return getSwitchAccountLocation(this.params.location);
  }

  get sortedAccounts() {
    const { activeAccountId } = this.stores.activeTradingAccountStore;
    // `map` makes a new array, so sorting leaves the store's own order alone. The sort is stable:
    // 1, temporary 2, 3 becomes 1, 3, 2, with the full accounts still in the order of the store.
    const cards = this.stores.tradingAccountsStore.tradingAccounts
      .map((account) => toAccountCardData(account, this.accountBalances.get(account.accountId)))
      .sort((one, other) => Number(!!one.isTemporary) - Number(!!other.isTemporary));
    // The active account is on neither tab, so it cannot be chosen as the target of a switch.
    const others = cards.filter(({ accountId }) => accountId !== activeAccountId);
    return {
      activeAccount: cards.find(({ accountId }) => accountId === activeAccountId),
      liveAccounts: others.filter(({ isDemo }) => !isDemo),
      demoAccounts: others.filter(({ isDemo }) => isDemo),
    };
  }

  get activeAccount(): AccountCardData | undefined {
    return this.sortedAccounts.activeAccount;
  }

  get activeAccountBalance(): number | undefined {
    // A pushed 0 is a real balance and must not give way to the older figure, hence `??`.
    return this.stores.accountMetricsStore.activeBalance ?? this.activeAccount?.balance;
  }

  get accounts(): AccountCardData[] {
    return this.activeTab === 'Live' ? this.sortedAccounts.liveAccounts : this.sortedAccounts.demoAccounts;
  }

  get activeTab(): Tab {
    const { activeAccount, demoAccounts, liveAccounts } = this.sortedAccounts;
    // Demo opens by itself only for an active demo account, and then only if another demo account
    // exists or there is no live one either. With demo account 4 active and live accounts 1, 2 and
    // 3 beside it, both conditions fail and Live opens.
    const isAmongDemos = demoAccounts.length > 0 || liveAccounts.length === 0;
    return this.tab ?? (activeAccount?.isDemo && isAmongDemos ? 'Demo' : 'Live');
  }

  get tabs(): TabListItem[] {
    const { demo, live } = this.strings.overview.account.types;
    return [
      {
        id: 'live',
        label: live,
        selected: this.activeTab === 'Live',
        onPress: () => this.onTabPress('Live'),
      },
      {
        id: 'demo',
        label: demo,
        selected: this.activeTab === 'Demo',
        onPress: () => this.onTabPress('Demo'),
      },
    ];
  }

  get selectedAccount(): TradingAccount | undefined {
    // Looked up anew by id at each read, so an account that has left the store since the press
    // gives undefined and not an outdated object.
    const { tradingAccounts } = this.stores.tradingAccountsStore;
    return tradingAccounts.find(({ accountId }) => accountId === this.accountId);
  }

  get accountNumber(): string | undefined {
    return this.selectedAccount?.login;
  }

  get isLoading(): boolean {
    return this.stores.tradingAccountsStore.isLoading;
  }

  /** What an empty list means. Nothing yet, while the accounts are on their way. */
  get emptyList(): 'none' | 'failed' | undefined {
    // The order counts. Once the accounts have been told, a later error does not turn a known
    // empty list into a failure, and an error is reported even while the next attempt is loading.
    const { error, hasBeenTold, isLoading, tradingAccounts } = this.stores.tradingAccountsStore;
    if (hasBeenTold || tradingAccounts.length > 0) return 'none';
    if (error) return 'failed';
    return isLoading ? undefined : 'none';
  }

  get isLoadingBalances(): boolean {
    return this.balancesRequest.isLoading;
  }

  get isSwitchingAccount(): boolean {
    return this.switchAccountRequest.isLoading;
  }

  getSwitchButtonText(isTemporary: boolean): string {
    const { buttons } = this.strings.overview.account.card;
    return isTemporary ? buttons.pending : buttons.switch;
  }

  isLoadingBalance(accountId: string): boolean {
    // An entry that holds undefined counts as finished, so `has` is asked and not `get`. A failed
    // account would otherwise keep its spinner until the slowest connector is done.
    return this.isLoadingBalances && !this.accountBalances.has(accountId);
  }

  setAccountBalance(accountId: string, balance: number | undefined): void {
    // The map is copied because only a new reference reaches the observers.
    this.accountBalances = new Map(this.accountBalances).set(accountId, balance);
  }

  setIsConfirmationModalShowing(isShowing: boolean): void {
    this.isConfirmationModalShowing = isShowing;
  }

  /** Ahead of the request, so that the spinner is drawn before the work begins. */
  setIsSwitchingAccount(isSwitching: boolean): void {
    // Written straight into the request. Whoever sets it to true must see to it that a fetch
    // follows or that it is set back.
    this.switchAccountRequest.isLoading = isSwitching;
  }

  onTabPress(tab: Tab): void {
    this.onTrackEvent(tab);
    this.tab = tab;
  }

  onSwitchPress(account: AccountCardData): void {
    // A temporary account cannot be switched to, and after a successful switch the list may still
    // take presses while it closes.
    if (account.isTemporary || this.hasSwitched) return;
    this.onTrackEvent('Switch');
    this.accountId = account.accountId;
    this.isConfirmationModalShowing = true;
  }

  readonly onBackPress = (): void => this.stores.navigationStore.goBack();

  readonly onReloadPress = (): Promise<void> =>
    this.stores.scaViewModel.refreshAccounts('[TradingAccountsViewModel] refreshAccounts after a failure');

  readonly onConfirmationModalClose = (): void => this.setIsConfirmationModalShowing(false);

  readonly onConfirmationModalButtonPress = (): void => {
    // It comes a frame after the press. The question may have been answered or withdrawn since.
    if (!this.isConfirmationModalShowing) {
      // The spinner was turned on ahead of this call. No request follows that would end it, so it
      // has to be turned off here.
      this.setIsSwitchingAccount(false);
      return;
    }
    this.onTrackEvent('Confirm');
    // Looks up the stored id when it runs, so the account is checked against the accounts of that
    // moment.
    this.switchAccountRequest.fetch();
  };

  readonly onManageTradingAccountsPress = (): Promise<void> => {
    this.onTrackEvent('Manage trading accounts');
    return this.onOpenSCAOrCompleteRegistration();
  };

  readonly onCreateTradingAccountsPress = (): Promise<void> => {
    this.onTrackEvent('Add trading account (+)');
    return this.onOpenSCAOrCompleteRegistration();
  };

  readonly onOpenSCA = (): Promise<void> => {
    const { scaViewModel } = this.stores;
    // The tab is read when this is called, which may be later than the press, since it is handed
    // on as a callback.
    return this.activeTab === 'Live' ? scaViewModel.onOpenSCALive() : scaViewModel.onOpenSCADemo();
  };

  private onOpenSCAOrCompleteRegistration(): Promise<void> {
    const { appNavigationStore, registrationStatusStore } = this.stores;
    // Takes the user to the main tabs before the registration goes on, so that it does not
    // continue on top of this list.
    if (registrationStatusStore.isPending) appNavigationStore.navigateToMainStackTabs();
    return openCompleteSocialRegistration(this.stores, this.onOpenSCA);
  }

  private onTrackEvent(link_text: string): void {
    this.stores.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text,
      location: this.getLocation,
    });
  }

  private get toastTexts() {
    return this.strings.overview.account.switchAccounts.toasts;
  }

  private async loadBalances(signal: AbortSignal): Promise<void> {
    const { activeTradingAccountStore, networkStore, toastStore, tradingAccountsStore } = this.stores;
    // The balance of the active account is pushed.
    const accounts = tradingAccountsStore.tradingAccounts.filter(
      ({ accountId, connectorUrl }) =>
        accountId && connectorUrl && accountId !== activeTradingAccountStore.activeAccountId,
    );
    // Shared by all the loads of one run, so several failing connectors lead to a single toast.
    let hasFailed = false;
    // Each shows when it is known: a silent connector takes a minute to fail.
    const load = async ({ accountId, connectorUrl }: TradingAccount) => {
      // Failures are caught for each account, so `Promise.all` does not reject at the first one,
      // and the request stays loading until the last account has settled.
      try {
        const { account } = await networkStore.connectorHttpClient.getAccountPortfolio(
          { accountId },
          connectorUrl,
        );
        // Treated like a failed call, so the card falls back on the client area's figure and the
        // user is told.
        if (!account) throw new Error(`The reply for ${accountId} has no account`);
        if (!signal.aborted) this.setAccountBalance(accountId, account.balance);
      } catch (error) {
        // After a cancel an error is expected and of no interest, so it is not even logged.
        if (signal.aborted) return;
        logger.error('[TradingAccountsViewModel] Error on getting account portfolio', error);
        // The undefined entry ends the spinner of this account and leaves the card with the client
        // area's balance, if there is one. With 100 known there and a failing connector the card
        // shows 100.
        this.setAccountBalance(accountId, undefined);
        if (hasFailed) return;
        hasFailed = true;
        const title = this.toastTexts.balanceError;
        toastStore.show({ id: BALANCE_TOAST_ID, title });
      }
    };
    // The accounts that are not asked get their entry before the calls go out, so they do not show
    // a spinner meanwhile. This also replaces a balance left from an earlier run.
    for (const account of tradingAccountsStore.tradingAccounts) {
      if (!accounts.includes(account)) this.setAccountBalance(account.accountId, undefined);
    }
    await Promise.all(accounts.map(load));
  }

  private switchAccount(): void {
    const { scaViewModel, toastStore } = this.stores;
    const account = this.selectedAccount;
    // Happens when the account left the store while the question was open. The question then stays
    // open, since it is closed further down.
    if (!account) throw new Error('No account selected');
    // Set before anything else, so that presses on the list are ignored from here on after a
    // success.
    this.hasSwitched = switchAccount(this.stores, account.accountId);
    // Closed after either outcome, and this also stops a second confirmation, as the press handler
    // checks it first.
    this.setIsConfirmationModalShowing(false);
    if (!this.hasSwitched) {
      // There is room for one toast, and the outcome of the switch matters more.
      toastStore.hide(BALANCE_TOAST_ID);
      const title = `${account.login} ${this.toastTexts.activateError}`;
      toastStore.show({ title, type: ToastType.Error });
      // The toast has already told the user. The throw makes the request end as a failure.
      throw new Error('Account switch failed');
    }
    // Not awaited, so the list closes at once while the accounts are refreshed in the background.
    scaViewModel.refreshAccounts('[TradingAccountsViewModel] refreshAccounts after switching account error');
    this.onBackPress();
  }
}
