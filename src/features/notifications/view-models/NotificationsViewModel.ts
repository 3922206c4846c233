import { action, computed, makeObservable, observable, observableRef, runInAction } from 'mobx';
import type { ActiveTradingAccountStore } from '#/features/accounts/stores/ActiveTradingAccountStore';
import type { SwitchTradingAccountInteractor } from '#/features/accounts/stores/SwitchTradingAccountInteractor';
import type { PortfolioActionButtonViewModel } from '#/features/accounts/view-models/PortfolioActionButtonViewModel';
import { isSignedIn } from '#/features/auth/logic/isSignedIn';
import type { TradeHistoryStore } from '#/features/history/stores/TradeHistoryStore';
import type { ConnectorEvent } from '#/features/order-events/logic/OrderEvent';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { NavigationStore } from '#/navigation/NavigationStore';
import { navigateToPortfolio, type PortfolioNavigationStores } from '#/navigation/navigateToPortfolio';
import { InitializerStore } from '#/state/InitializerStore';
import { RequestCancelledError, RequestStore } from '#/state/RequestStore';
import { type ToastOptions, ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';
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
  PortfolioNavigationStores & {
    readonly isRetired: boolean;
    readonly activeTradingAccountStore: Pick<ActiveTradingAccountStore, 'activeAccountId'>;
    readonly authStore: { readonly isAuthorized: boolean; readonly hasPendingSessionRecovery: boolean };
    readonly localeStore: Pick<LocaleStore, 'strings'>;
    readonly navigationStore: Pick<NavigationStore, 'currentVisit'>;
    readonly notificationActions: Pick<
      NotificationActions,
      'getUserNotifications' | 'setAllNotificationsToRead'
    >;
    readonly portfolioActionButtonViewModel: Pick<PortfolioActionButtonViewModel, 'onDepositPress'>;
    readonly switchTradingAccountInteractor: Pick<SwitchTradingAccountInteractor, 'ensureActiveAccount'>;
    readonly toastStore: Pick<ToastStore, 'show'>;
    readonly tradeHistoryStore: Pick<TradeHistoryStore, 'refresh'>;
  };

/** The user's notifications, and where each of them leads. */
export class NotificationsViewModel {
  /** It needs another account than the one in use, and the user is asked for the switch. */
  errandInQuestion: Errand | undefined = undefined;

  private readonly stores: Dependencies;
  private readonly waiting: WaitingErrand;
  private readonly trades: NotifiedTrades;
  private searchedId: string | undefined = undefined;
  private readonly search = new RequestStore<Way | undefined, ConnectorEvent>(
    (event) => this.trades.search(event),
    { makeAutoObservable: { value: observableRef } },
  );

  constructor(stores: Dependencies, waiting: WaitingErrand) {
    this.stores = stores;
    this.waiting = waiting;
    this.trades = new NotifiedTrades(stores);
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
      this.waiting.current = undefined;
      if (errand && this.isOfAccountInUse(errand)) this.run(errand);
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

  /** The number by which users know the account. */
  readonly getLogin = ({ event }: NotificationListItem): string => event.account.split(':')[1] ?? '';

  readonly begin = (errand: Errand): void => {
    if (this.isOfAccountInUse(errand)) this.run(errand);
    else {
      runInAction(() => {
        this.errandInQuestion = errand;
      });
    }
  };

  readonly onSwitchDismiss = (): void => {
    this.errandInQuestion = undefined;
  };

  readonly onSwitchConfirm = (): void => {
    const errand = this.errandInQuestion;
    if (!errand) return;
    this.onSwitchDismiss();
    const { localeStore, notificationActions, switchTradingAccountInteractor } = this.stores;
    const texts = localeStore.strings.portfolioScreen.overview.account.switchAccounts.toasts;
    const login = this.getLogin(errand.notification);
    // Most of what the user has just seen goes with the account.
    notificationActions.setAllNotificationsToRead();
    this.waiting.current = errand;
    // Not within an action: the switch clears all toasts once the outermost one ends.
    if (switchTradingAccountInteractor.ensureActiveAccount(errand.notification.event.account)) {
      const title = `${texts.account} ${login} ${texts.activateSuccess}`;
      this.tell({ title });
    } else {
      this.waiting.current = undefined;
      this.showError(`${login} ${texts.activateError}`);
    }
  };

  private isOfAccountInUse({ notification }: Errand): boolean {
    return notification.event.account === this.stores.activeTradingAccountStore.activeAccountId;
  }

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

  private async searchAndOpen({ event, id }: NotificationListItem): Promise<void> {
    const { localeStore, navigationStore } = this.stores;
    const { historyScreenRedesign, notificationScreen } = localeStore.strings;
    const { currentVisit } = navigationStore;
    // The user or the account may have gone on.
    const isAwaited = () => !this.stores.isRetired && navigationStore.currentVisit === currentVisit;
    runInAction(() => {
      this.searchedId = id;
    });
    try {
      const open = await this.search.fetch(event);
      if (!isAwaited()) return;
      if (open) open();
      else this.showError(notificationScreen.errors.tradeNotFound);
    } catch (error) {
      if (error instanceof RequestCancelledError) return;
      logger.error('[NotificationsViewModel] The trade of a notification could not be read', error);
      if (isAwaited()) this.showError(historyScreenRedesign.emptyState.connectionFailure.title);
    }
  }

  private showError(title: string): void {
    this.tell({ type: ToastType.Error, title });
  }

  /** As a pushed event is told: beside other toasts, and longer than the sheet that may still be sliding out. */
  private tell(toast: ToastOptions): void {
    this.stores.toastStore.show({ ...toast, fromWs: true });
  }
}
