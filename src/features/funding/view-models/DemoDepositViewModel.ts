/*
 * Runs the top-up of a demo account, from choosing the account and amount to the toast that tells
 * the outcome. The target account doubles as the open state of the sheet, so setting it opens the
 * sheet and clearing it closes it. A confirm takes a copy of the choice, sends it through a
 * command, and then refreshes the accounts and shows a toast whether it succeeded or failed. The
 * sheet may be closed or moved to another account while the request runs, so the result is matched
 * by login before anything is closed.
 */
import { actionBound, makeObservable, observable, observableRef } from 'mobx';
import type { SCAViewModel } from '#/features/accounts/view-models/SCAViewModel';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import { HttpError } from '#/network/http/HttpError';
import { CommandStore } from '#/state/CommandStore';
import { type ToastOptions, ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';

type DemoAccount = { readonly login: string; readonly currency: string };

type Dependencies = {
  readonly networkStore: { readonly scaHttpClient: Pick<ScaHttpClient, 'depositDemoAccount'> };
  readonly toastStore: Pick<ToastStore, 'hide' | 'show'>;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly numericFormatterStore: Pick<NumericFormatterStore, 'formatCurrency'>;
  readonly scaViewModel: Pick<SCAViewModel, 'refreshAccounts'>;
};

type ToppedUpAccount = { login: string; balance: string; currency: string };

export const DEMO_DEPOSIT_AMOUNTS: readonly number[] = [200, 500, 1000, 5000, 10_000, 25_000, 50_000];

/**
 * The preselected amount. It has to stay one of DEMO_DEPOSIT_AMOUNTS to match an offered choice.
 */
const FIRST_AMOUNT = 10_000;
const TOAST_ID = 'demo-deposit';
/**
 * Splits certain failures from uncertain ones: 422 is a refusal, while 500, 503 and an error that
 * is no HttpError leave the outcome open.
 */
const FIRST_SERVER_FAILURE = 500;

/** Any other failure may have come after the money. */
const isRefusal = (error: unknown): boolean =>
  error instanceof HttpError && error.status < FIRST_SERVER_FAILURE;

/** Tops up a demo account with play money. Its sheet is open while there is an account. */
export class DemoDepositViewModel {
  targetAccount: DemoAccount | undefined = undefined;
  selectedAmount = FIRST_AMOUNT;

  private readonly dependencies: Dependencies;
  private readonly analyticsLocation: string;
  private readonly depositCommand: CommandStore<ToppedUpAccount, { login: string; amount: number }>;

  constructor(dependencies: Dependencies, { analyticsLocation }: { analyticsLocation: string }) {
    this.dependencies = dependencies;
    this.analyticsLocation = analyticsLocation;
    this.depositCommand = new CommandStore(
      async (deposit) =>
        (await dependencies.networkStore.scaHttpClient.depositDemoAccount(deposit)) as ToppedUpAccount,
      { onError: (error) => logger.error('[DemoDeposit] depositDemoAccount error:', error) },
    );
    // The bound actions can be handed over as plain callbacks. The account is observed by
    // reference, so replacing it is noticed but a change inside it is not.
    makeObservable(this, {
      targetAccount: observableRef,
      selectedAmount: observable,
      onTradingAccountSelected: actionBound,
      onSelectAmount: actionBound,
      onClose: actionBound,
    });
  }

  get isOpen(): boolean {
    return this.targetAccount !== undefined;
  }

  /** Also in a sheet that was closed meanwhile and opened again. */
  get isLoading(): boolean {
    return this.depositCommand.isLoading;
  }

  /**
   * One command serves all accounts, so a running top-up blocks a confirm for another account too.
   * An empty login blocks it as well.
   */
  get isConfirmDisabled(): boolean {
    return this.isLoading || !this.targetAccount?.login;
  }

  /**
   * Each opening starts from the default amount, whatever was chosen before.
   */
  onTradingAccountSelected(account: DemoAccount): void {
    this.targetAccount = account;
    this.selectedAmount = FIRST_AMOUNT;
    this.trackPress('Top up demo', account);
  }

  onSelectAmount(amount: number): void {
    this.selectedAmount = amount;
  }

  /**
   * Leaves a running request alone; its toast still comes.
   */
  onClose(): void {
    this.targetAccount = undefined;
    this.selectedAmount = FIRST_AMOUNT;
  }

  readonly onConfirm = async (): Promise<void> => {
    // Both are read before the first await, as onClose resets them and the request must go on with
    // what was confirmed.
    const { selectedAmount: amount, targetAccount: account } = this;
    if (this.isConfirmDisabled || !account) return;
    const { login, currency } = account;
    this.trackPress('Fund now', account, { amount, currency });
    this.dependencies.toastStore.hide(TOAST_ID);
    // Either way this resolves to toast options, so the steps below run after a failure too. An
    // error thrown while describing the reply also lands in the catch and is shown as an unknown
    // outcome.
    const outcome = await this.depositCommand
      .fetch({ login, amount })
      .then((reply) => this.describeSuccess(reply))
      .catch((error) => this.describeFailure(error));
    // Also after a failure, since the money may have arrived all the same.
    this.dependencies.scaViewModel.refreshAccounts('[DemoDeposit] after a top-up');
    // A sheet that now shows another account stays open.
    if (this.targetAccount?.login === login) this.onClose();
    this.dependencies.toastStore.show({
      id: TOAST_ID,
      // No other toast on screen keeps this one away.
      fromWs: true,
      ...outcome,
    });
  };

  /**
   * Uses the login, balance and currency of the reply, not those held when the button was pressed.
   */
  private describeSuccess({ login, balance, currency }: ToppedUpAccount): ToastOptions {
    const { successToastTitle, successToastDescription } = this.texts;
    const newBalance = this.dependencies.numericFormatterStore.formatCurrency({
      value: balance,
      currencyCode: currency,
    });
    return { title: successToastTitle, description: successToastDescription(login, newBalance) };
  }

  /**
   * A refusal gets the plain error title; anything else says that the outcome is unknown.
   */
  private describeFailure(error: unknown): ToastOptions {
    const { outcomeUnknown } = this.dependencies.localeStore.strings.common.toast.title;
    const title = isRefusal(error) ? this.texts.errorToastTitle : outcomeUnknown;
    return { type: ToastType.Error, title, numberOfLines: 2 };
  }

  /**
   * The details are spread last, so a key given there replaces a common one.
   */
  private trackPress(linkText: string, { login }: DemoAccount, details: object = {}): void {
    this.dependencies.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: linkText,
      location: this.analyticsLocation,
      account_type: 'demo',
      account_login: login,
      ...details,
    });
  }

  private get texts() {
    return this.dependencies.localeStore.strings.portfolioScreen.tradingAccounts.demoDeposit;
  }
}
