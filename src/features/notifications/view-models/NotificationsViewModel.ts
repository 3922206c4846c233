/*
 * Turns a pressed notification into an open screen or an error toast. An errand whose account is
 * in use runs at once, while another is held as a question until the user confirms or dismisses
 * the switch. Confirming moves it into a waiting box that outlives this object, and the model
 * built for the new account takes it out on start and runs it. Running tries the trades already
 * held first and then a search in the history, one at a time, whose result counts only while the
 * user is still on the same visit.
 */
import { action, computed, makeObservable, observable, observableRef, runInAction } from 'mobx';
import { type SwitchAccountStores, switchAccount } from '#/features/accounts/logic/switchAccount';
import { toLogin } from '#/features/accounts/logic/TradingAccount';
import type { PortfolioActionButtonViewModel } from '#/features/accounts/view-models/PortfolioActionButtonViewModel';
import { isSignedIn } from '#/features/auth/logic/isSignedIn';
import type { TradeHistoryStore } from '#/features/history/stores/TradeHistoryStore';
import type { ConnectorEvent } from '#/features/order-events/logic/OrderEvent';
import { logger } from '#/logging/logger';
import type { NavigationStore } from '#/navigation/NavigationStore';
import { navigateToPortfolio, type PortfolioNavigationStores } from '#/navigation/navigateToPortfolio';
import { InitializerStore } from '#/state/InitializerStore';
import { RequestCancelledError, RequestStore } from '#/state/RequestStore';
import { ToastType } from '#/toasts/logic/toastOptions';
import { getNotificationType } from '../logic/getNotificationType';
import { NOTIFICATIONS_LOCATION } from '../logic/notificationsLocation';
import type { NotificationActions } from '../stores/NotificationActions';
import { type NotificationListItem, notificationState } from '../stores/notificationState';
import { NotifiedTrades, type NotifiedTradesDependencies, type Way } from './NotifiedTrades';

/** What the user wants of a notification. */
export type Errand = { notification: NotificationListItem; aim: 'trade' | 'deposit' };

/** Holds an errand while the account is switched, which replaces the view model. */
export type WaitingErrand = { current: Errand | undefined };

type Dependencies = NotifiedTradesDependencies &
  PortfolioNavigationStores &
  SwitchAccountStores & {
    readonly isRetired: boolean;
    readonly authStore: { readonly isAuthorized: boolean; readonly hasPendingSessionRecovery: boolean };
    readonly navigationStore: Pick<NavigationStore, 'currentVisit'>;
    readonly notificationActions: Pick<
      NotificationActions,
      'getUserNotifications' | 'setAllNotificationsToRead'
    >;
    readonly portfolioActionButtonViewModel: Pick<PortfolioActionButtonViewModel, 'onDepositPress'>;
    readonly tradeHistoryStore: Pick<TradeHistoryStore, 'refresh'>;
  };

/** The user's notifications, and where each of them leads. */
export class NotificationsViewModel {
  /** It needs another account than the one in use, and the user is asked for the switch. */
  errandInQuestion: Errand | undefined = undefined;

  private readonly stores: Dependencies;
  private readonly waiting: WaitingErrand;
  private readonly trades: NotifiedTrades;
  /**
   * Not cleared when a search ends, so it says nothing by itself and has to be read together with
   * the loading state.
   */
  private searchedId: string | undefined = undefined;
  /**
   * The arrow reads the trades when it is called, as they are assigned in the constructor body,
   * after this field. The result is itself a function and is kept by reference, so MobX stores it
   * as it is and does not convert it.
   */
  private readonly search = new RequestStore<Way | undefined, ConnectorEvent>(
    (event) => this.trades.search(event),
    { makeAutoObservable: { value: observableRef } },
  );

  constructor(stores: Dependencies, waiting: WaitingErrand) {
    this.stores = stores;
    this.waiting = waiting;
    this.trades = new NotifiedTrades(stores);
    // The type argument admits the private field by name. Methods not listed here are no actions,
    // so they wrap their own writes in runInAction.
    makeObservable<this, 'searchedId'>(this, {
      errandInQuestion: observableRef,
      searchedId: observable,
      notifications: computed,
      onSwitchDismiss: action,
    });
  }

  readonly initializer = new InitializerStore(
    () => {
      // So that the latest trades open at once.
      void this.stores.tradeHistoryStore.refresh();
      const errand = this.waiting.current;
      // Taken out before it is run, so an errand runs at most once. If its account is not the one
      // in use by now, it is dropped without a word.
      this.waiting.current = undefined;
      if (errand && this.isOfAccountInUse(errand)) this.run(errand);
      // Given back as the clean-up, so that a search does not outlive the model.
      return this.search.cancel;
    },
    { name: 'NotificationsViewModel' },
  );

  get isGuest(): boolean {
    return !isSignedIn(this.stores.authStore);
  }

  get notifications(): readonly NotificationListItem[] {
    return this.stores.notificationActions.getUserNotifications(notificationState.notifications);
  }

  /** Its trade is being looked for. */
  readonly isOpening = ({ id }: NotificationListItem): boolean =>
    id === this.searchedId && this.search.isLoading;

  readonly getLogin = ({ event }: NotificationListItem): string => toLogin(event.account);

  readonly begin = (errand: Errand): void => {
    if (this.isOfAccountInUse(errand)) this.run(errand);
    else {
      // Overwrites an earlier question, so the last card pressed is the one that a confirmation
      // acts on.
      runInAction(() => {
        this.errandInQuestion = errand;
      });
    }
  };

  readonly onSwitchDismiss = (): void => {
    this.errandInQuestion = undefined;
  };

  readonly onSwitchConfirm = (): void => {
    // Read before the dismissal below clears it. A second confirmation finds nothing and returns.
    const errand = this.errandInQuestion;
    if (!errand) return;
    this.onSwitchDismiss();
    const { localeStore, notificationActions } = this.stores;
    // Most of what the user has just seen goes with the account.
    notificationActions.setAllNotificationsToRead();
    // Must be in the box before the switch, since the switch replaces this model and the next one
    // looks there when it starts.
    this.waiting.current = errand;
    if (switchAccount(this.stores, errand.notification.event.account)) return;
    // The switch has failed. Left in the box, the errand would run whenever that account came into
    // use later.
    this.waiting.current = undefined;
    const { activateError } = localeStore.strings.portfolioScreen.overview.account.switchAccounts.toasts;
    this.showError(`${this.getLogin(errand.notification)} ${activateError}`);
  };

  private isOfAccountInUse({ notification }: Errand): boolean {
    return notification.event.account === this.stores.activeTradingAccountStore.activeAccountId;
  }

  /**
   * Any new errand ends the search of the one before, a deposit too, so that no late result opens
   * a screen over it. A margin call concerns the account as a whole, so it leads to the list of
   * positions and not to one trade.
   */
  private run({ aim, notification }: Errand): void {
    const { event } = notification;
    this.search.cancel();
    if (aim === 'deposit') {
      this.stores.portfolioActionButtonViewModel.onDepositPress(undefined, NOTIFICATIONS_LOCATION);
    } else if (getNotificationType(event) === 'MARGIN_CALL') navigateToPortfolio(this.stores, 'Positions');
    else {
      const open = this.trades.findHeld(event);
      if (open) open();
      else this.searchAndOpen(notification);
    }
  }

  /**
   * The caller does not wait for this, so a failed search has to be dealt with here.
   */
  private async searchAndOpen({ event, id }: NotificationListItem): Promise<void> {
    const { localeStore, navigationStore } = this.stores;
    const { historyScreenRedesign, notificationScreen } = localeStore.strings;
    // Keeps the visit at the time of the press. The check below reads the store again, so going
    // elsewhere during the search makes the two differ.
    const { currentVisit } = navigationStore;
    // The user or the account may have gone on.
    const isAwaited = () => !this.stores.isRetired && navigationStore.currentVisit === currentVisit;
    // Set before the fetch starts, or the card searched before would briefly count as the one
    // being opened.
    runInAction(() => {
      this.searchedId = id;
    });
    try {
      const open = await this.search.fetch(event);
      if (!isAwaited()) return;
      if (open) open();
      else this.showError(notificationScreen.errors.tradeNotFound);
    } catch (error) {
      // Cancelled by a newer errand or by the clean-up, which is no failure: nothing is logged or
      // shown.
      if (error instanceof RequestCancelledError) return;
      // Logged even when the user has gone on, while the toast is held back in that case.
      logger.error('[NotificationsViewModel] The trade of a notification could not be read', error);
      if (isAwaited()) this.showError(historyScreenRedesign.emptyState.connectionFailure.title);
    }
  }

  /** As a pushed event is told: beside other toasts, and longer than the sheet that may still be sliding out. */
  private showError(title: string): void {
    this.stores.toastStore.show({ type: ToastType.Error, title, fromWs: true });
  }
}
