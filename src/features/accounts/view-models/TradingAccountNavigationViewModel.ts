/*
 * Puts a row of checks between a tap and the action that it asks for. The tap passes them in a
 * fixed order: a trading account exists, the user profile is known, the account is not a temporary
 * one, a trade has a signed-in and unexpired account, and the instrument is in the list. The first
 * check that fails ends the tap, mostly with a sheet, a toast or another screen. While the list of
 * instruments is still loading, the tap is parked and later sent through the same checks from the
 * start. The controller of the parked tap is the one piece of state that changes here.
 */
import { compareShallow, reaction, when } from 'mobx';
import { openCompleteSocialRegistration } from '#/features/client-area/logic/socialRegistration';
import type { SymbolListStore } from '#/features/instruments/stores/SymbolListStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { NavigationStore } from '#/navigation/NavigationStore';
import type { RouteParams } from '#/navigation/routeParams';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import type {
  ActionSheetContent,
  ActionSheetController,
  ActionSheetOption,
} from '../logic/ActionSheetContent';
import { isSignedOut } from '../logic/isSignedOut';
import { mapSymbolToSB } from '../logic/spreadBetSymbols';
import type { ActiveTradingAccountStore } from '../stores/ActiveTradingAccountStore';
import type { AccountStatusViewModel } from './AccountStatusViewModel';
import type { SCAViewModel } from './SCAViewModel';

/**
 * The kind of action decides which checks apply. Only 'trade' needs a signed-in, unexpired
 * account, and only 'createWatchlist' does without an instrument. A new kind would be treated like
 * 'addToWatchlist' until `onNavigate` says otherwise.
 */
export type PendingActionType = 'trade' | 'addToWatchlist' | 'createWatchlist';

/**
 * The first part is whatever `openCompleteSocialRegistration` takes, because this same object is
 * handed on to it whole.
 */
type Dependencies = Parameters<typeof openCompleteSocialRegistration>[0] & {
  readonly accountStatusViewModel: Pick<AccountStatusViewModel, 'isTradingBlocked' | 'portfolioState'>;
  readonly activeTradingAccountStore: Pick<
    ActiveTradingAccountStore,
    'activeAccountId' | 'isSpreadBetAccount' | 'isTradingAccountExpired'
  >;
  readonly authStore: { readonly isLoading: boolean; readonly hasPendingSessionRecovery: boolean };
  readonly appNavigationStore: {
    navigateToLogin: (params: RouteParams['LoginInterceptModal']) => void;
    navigateToSwitchAccountModal: (location: string) => void;
    navigateToDiscoverScreen: () => void;
    navigateToPriceAlertScreen: (symbol: string) => void;
    resetToDiscoverTab: () => void;
  };
  readonly localeStore: Pick<LocaleStore, 'locale' | 'strings' | 't'>;
  readonly navigationStore: Pick<NavigationStore, 'currentVisit'>;
  readonly scaViewModel: Pick<SCAViewModel, 'onCompleteApplicationPress' | 'onOpenSCADemo'>;
  readonly symbolListStore: Pick<SymbolListStore, 'get' | 'isEmpty' | 'request'>;
  readonly toastStore: Pick<ToastStore, 'show'>;
  readonly userProfileStore: {
    readonly isLoading: boolean;
    readonly hasFailed: boolean;
    readonly hasScaUser: boolean;
    /**
     * Only its presence is looked at, so the type tells nothing about its fields.
     */
    readonly userProfile: object | undefined;
  };
};

export type GatedAction<Result> = {
  /** The name of an instrument. */
  symbol?: string;
  pendingActionType: PendingActionType;
  /**
   * Without a callback a tap that passes gives back undefined, just like one that was stopped, so
   * the result alone does not tell the two apart.
   */
  pendingActionCallback?: () => Result;
  /** Gets the instrument that a spread-bet account trades in place of a missing one. */
  symbolCallback?: (symbol: ProtoOrvoSymbol) => void;
};

/** A tap may be an order, which must not go out when the user has given up and the price is another. */
const LONGEST_WAIT_MS = 3000;

/**
 * The ids under which sheets are shown and hidden. The keys `pendingApplication` and
 * `pendingApproval` also index the texts in `createTemporaryAccountContent`, so they cannot be
 * renamed on their own.
 */
const SHEETS = {
  noTradingAccount: 'noTradingAccountModal',
  pendingApplication: 'pendingApplicationModal',
  pendingApproval: 'pendingApprovalModal',
  verificationInProgress: 'verificationInProgressModal',
  symbolUnavailable: 'symbolUnavailable',
  expiredAccount: 'expiredAccountModal',
} as const;

/** Lets an action through that needs a trading account, or says what stands in its way and how to go on. */
export class TradingAccountNavigationViewModel {
  private readonly dependencies: Dependencies;
  private readonly actionSheetController: ActionSheetController;
  /** Drops the tap that waits for the list of instruments. */
  private waitingTap: AbortController | undefined = undefined;

  constructor(
    dependencies: Dependencies,
    { actionSheetController }: { actionSheetController: ActionSheetController },
  ) {
    this.dependencies = dependencies;
    this.actionSheetController = actionSheetController;
  }

  get appNavigationStore() {
    return this.dependencies.appNavigationStore;
  }

  get shouldHandleSpreadBetAccount(): boolean {
    return this.dependencies.activeTradingAccountStore.isSpreadBetAccount;
  }

  get shouldShowNoTradingAccountModal(): boolean {
    return this.dependencies.accountStatusViewModel.portfolioState === 'noTradingAccount';
  }

  /** Gives back what the action does, or nothing when it may not run. A tap drops one that still waits. */
  readonly onNavigate = <Result>(
    action: GatedAction<Result>,
  ): Result | Promise<Awaited<Result> | undefined> | undefined => {
    // With the list at hand the answer comes back in the same turn, as the callback gave it. A
    // promise of this class's own making appears only when the tap has to wait for the list.
    const { pendingActionCallback, pendingActionType, symbol } = action;
    const { symbolListStore, userProfileStore } = this.dependencies;
    // This comes before the checks, so that a new tap replaces the parked one even if it is
    // stopped itself. When a parked tap comes back through here it aborts its own controller,
    // which no longer matters because its wait is over.
    this.waitingTap?.abort();
    if (this.shouldShowNoTradingAccountModal) {
      this.actionSheetController.show(this.noTradingAccountContent(pendingActionType));
      return undefined;
    }
    // A client area that is down is asked again and again, which must not keep the user from trading.
    const { hasFailed, isLoading, userProfile } = userProfileStore;
    // With `isLoading` true, no profile and no failure so far, the tap is dropped without a word.
    // Once a request has failed, `hasFailed` lets the tap go on although the next attempt is
    // loading again.
    const awaitsProfile = isLoading && !userProfile && !hasFailed;
    // The order matters, because the gate shows a sheet as it answers. While the profile is
    // awaited the gate is not asked, so no sheet appears.
    if (awaitsProfile || this.onTemporaryAccountGate()) return undefined;
    // Adding to or creating a watchlist skips this gate and so goes on for a signed-out user or an
    // expired account.
    if (pendingActionType === 'trade' && this.onMissingAccountGate()) return undefined;
    const needsInstrument = pendingActionType !== 'createWatchlist';
    if (needsInstrument && !(symbol && symbolListStore.get(symbol))) {
      // Nobody knows yet whether the account can trade it.
      if (symbol && symbolListStore.request.isLoading) return this.tryAgainWithList(action);
      // An empty list without a successful request says nothing about the instrument, so the
      // failure of the list is reported. A list with entries, or one that was successfully loaded
      // and is empty, does prove that the instrument is missing.
      if (symbolListStore.isEmpty && !symbolListStore.request.isSuccess) this.reportMissingList();
      else this.onMissingInstrument(action);
      return undefined;
    }
    return pendingActionCallback?.();
  };

  /** Whether the account is a temporary one. Then a sheet says what it waits for. */
  readonly onTemporaryAccountGate = (): boolean => {
    // True means that a sheet is already on show, so a caller has nothing more to do than stop.
    // The last branch takes in whatever other state blocks trading, so a blocked account cannot
    // pass without a sheet.
    const { isTradingBlocked, portfolioState } = this.dependencies.accountStatusViewModel;
    if (!isTradingBlocked) return false;
    if (portfolioState === 'pendingApplication')
      this.actionSheetController.show(this.pendingApplicationContent);
    else if (portfolioState === 'pendingApproval')
      this.actionSheetController.show(this.pendingApprovalContent);
    else this.actionSheetController.show(this.verificationInProgressContent);
    return true;
  };

  /** Whether nobody is logged in, or the account has expired. Then the user is led to one that can trade. */
  private readonly onMissingAccountGate = (): boolean => {
    const { activeTradingAccountStore, appNavigationStore } = this.dependencies;
    // Being signed out is looked at before the expiry, so such a user is sent to the login and
    // does not see the sheet about an expired account.
    if (isSignedOut(this.dependencies)) {
      appNavigationStore.navigateToLogin({ title: this.strings.loginModal.title.trade });
      return true;
    }
    if (!activeTradingAccountStore.isTradingAccountExpired) return false;
    this.actionSheetController.show(this.expiredAccountContent);
    return true;
  };

  readonly promptSymbolUnavailable = (): void =>
    this.actionSheetController.show(this.symbolUnavailableContent);

  readonly navigateToPriceAlert = (symbol: string): void =>
    this.appNavigationStore.navigateToPriceAlertScreen(symbol);

  readonly onAddTradingAccountPress = (): Promise<void> =>
    openCompleteSocialRegistration(this.dependencies, this.dependencies.scaViewModel.onOpenSCADemo);

  // The sheets. Their texts are read when they are shown, in the language of that moment.

  noTradingAccountContent(pendingActionType: PendingActionType): ActionSheetContent {
    // Only the title depends on the action, while both buttons are the same. `default` is a
    // reserved word and needs another name here.
    const { default: forTrade, primaryButton, secondaryButton, watchlist } = this.strings.createAccountSheet;
    return {
      id: SHEETS.noTradingAccount,
      title: pendingActionType === 'trade' ? forTrade.title : watchlist.title,
      options: [
        { id: 1, title: primaryButton, buttonType: 'Primary', onPress: this.onAddTradingAccountPress },
        this.createCancel(secondaryButton, 'noTradingAccount'),
      ],
    };
  }

  get pendingApplicationContent(): ActionSheetContent {
    // The handler is taken off its view model and later called as a property of the option, so it
    // has to work without its own `this`.
    const { onCompleteApplicationPress } = this.dependencies.scaViewModel;
    return this.createTemporaryAccountContent('pendingApplication', onCompleteApplicationPress);
  }

  get pendingApprovalContent(): ActionSheetContent {
    const { onOpenSCADemo } = this.dependencies.scaViewModel;
    return this.createTemporaryAccountContent('pendingApproval', onOpenSCADemo);
  }

  get verificationInProgressContent(): ActionSheetContent {
    const { t } = this.dependencies.localeStore;
    return {
      id: SHEETS.verificationInProgress,
      title: this.strings.temporaryAccountView.title,
      subtitle: t('temporaryAccountView.messages.verificationInProgress'),
      options: [
        {
          id: 1,
          title: t('temporaryAccountView.buttons.verificationInProgress'),
          buttonType: 'Primary',
          // There is nothing to complete at this stage, so the one button merely hides the sheet,
          // and no cancel button is added.
          onPress: () => this.actionSheetController.hide(SHEETS.verificationInProgress),
        },
      ],
    };
  }

  get expiredAccountContent(): ActionSheetContent {
    const { subtitle, switchAccountButton, title } = this.strings.hooks.useExpiredAccount;
    return {
      id: SHEETS.expiredAccount,
      title,
      subtitle,
      options: [
        {
          id: 1,
          title: switchAccountButton,
          buttonType: 'Primary',
          onPress: () => this.appNavigationStore.navigateToSwitchAccountModal('Expired account'),
        },
        this.createCancel(this.strings.temporaryAccountView.buttons.cancel, 'expiredAccount'),
      ],
    };
  }

  get symbolUnavailableContent(): ActionSheetContent {
    const { default: texts, primaryButton } = this.strings.symbolUnavailableAccountSheet;
    // Both functions are called without the store in front of them, so they must not depend on
    // `this`.
    const { navigateToDiscoverScreen, resetToDiscoverTab } = this.appNavigationStore;
    return {
      id: SHEETS.symbolUnavailable,
      title: texts.title,
      options: [
        {
          id: 1,
          title: primaryButton,
          buttonType: 'Primary',
          testID: 'symbolUnavailable.primary.btn',
          onPress: navigateToDiscoverScreen,
        },
      ],
      // `onMissingInstrument` has already reset the tab when it shows this sheet. A sheet opened
      // through `promptSymbolUnavailable` alone has not, and there this is the first reset. The
      // reset goes before the navigation.
      onCloseSheet: () => {
        resetToDiscoverTab();
        navigateToDiscoverScreen();
      },
    };
  }

  private get strings() {
    return this.dependencies.localeStore.strings;
  }

  /** The tap was meant for one account, one screen and one moment, and ends with any of them. */
  private async tryAgainWithList<Result>(action: GatedAction<Result>): Promise<Awaited<Result> | undefined> {
    // Everything up to the `await` runs within the call from `onNavigate`, so `waitingTap` is set
    // before another tap can come in.
    const { activeTradingAccountStore, navigationStore, symbolListStore } = this.dependencies;
    const tap = new AbortController();
    this.waitingTap = tap;
    // The watched expression builds a new array at each run. Compared by identity it would differ
    // every time, so the entries are compared instead, and only another account or another visit
    // aborts the tap.
    const stopWatching = reaction(
      () => [activeTradingAccountStore.activeAccountId, navigationStore.currentVisit],
      () => tap.abort(),
      { name: '[TradingAccountNavigationViewModel] drop a waiting tap', equals: compareShallow },
    );
    const tappedAt = Date.now();
    // An abort and a timeout both reject `when`, and both become false here, so the code below
    // runs in either case. True says only that loading has ended, be it with a list or with a
    // failure.
    const hasListSettled = await when(() => !symbolListStore.request.isLoading, {
      signal: tap.signal,
      timeout: LONGEST_WAIT_MS,
    }).then(
      () => true,
      () => false,
    );
    // Without this the reaction would go on observing both stores after the tap is done.
    stopWatching();
    // A request without an outcome was cancelled: these stores have been replaced, as for another connector.
    const { isLoading, isSuccess } = symbolListStore.request;
    // Both cases end silently. A timeout is not among them: there the request is still loading, so
    // it goes on to the toast.
    if (tap.signal.aborted || (!isLoading && isSuccess === null)) return undefined;
    // Timers stand still while the phone sleeps.
    if (!hasListSettled || Date.now() - tappedAt > LONGEST_WAIT_MS) {
      // If the list arrives after the phone has slept for 10 seconds, `hasListSettled` is true,
      // but 10000 is more than 3000, so the action is dropped and the user has to tap again.
      this.reportMissingList();
      return undefined;
    }
    // All checks run again, since the account may have been blocked or have expired during the
    // wait. If the list has failed to load, that run reports it.
    return (await this.onNavigate(action)) as Awaited<Result> | undefined;
  }

  private reportMissingList(): void {
    this.dependencies.toastStore.show({
      title: this.strings.tradingSDKErrors.accountSymbolsError,
      type: ToastType.Error,
    });
  }

  private onMissingInstrument({ symbol, symbolCallback }: GatedAction<unknown>): void {
    if (this.shouldHandleSpreadBetAccount) {
      // For a spread-bet account the symbol is mapped and looked up once more. A twin goes to
      // `symbolCallback`, and `pendingActionCallback` does not run, so the caller decides what to
      // do with the other instrument.
      const twin = symbol && this.dependencies.symbolListStore.get(mapSymbolToSB(symbol));
      if (twin) symbolCallback?.(twin);
      return;
    }
    this.appNavigationStore.resetToDiscoverTab();
    this.promptSymbolUnavailable();
  }

  private createTemporaryAccountContent(
    kind: 'pendingApplication' | 'pendingApproval',
    onPress: () => unknown,
  ): ActionSheetContent {
    // `kind` picks the sheet id, the subtitle and the label of the first button, so a further kind
    // needs an entry in all three places.
    const { buttons, messages, title } = this.strings.temporaryAccountView;
    return {
      id: SHEETS[kind],
      title,
      subtitle: messages[kind],
      options: [
        { id: 1, title: buttons[kind], buttonType: 'Primary', onPress },
        this.createCancel(buttons.cancel, kind),
      ],
    };
  }

  /**
   * The sheet is given by its key and not by its id, so the compiler rejects a cancel button for a
   * sheet that `SHEETS` does not list. The id 2 follows the 1 of the primary button beside it.
   */
  private createCancel(title: string, sheet: keyof typeof SHEETS): ActionSheetOption {
    return {
      id: 2,
      title,
      buttonType: 'Link',
      onPress: () => this.actionSheetController.hide(SHEETS[sheet]),
    };
  }
}
