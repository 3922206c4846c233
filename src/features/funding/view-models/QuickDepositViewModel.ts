import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { TradingAccount } from '#/features/accounts/logic/TradingAccount';
import type { SCAViewModel } from '#/features/accounts/view-models/SCAViewModel';
import { DEPOSIT_TOAST_ID, launchDeposit } from '#/features/client-area/logic/launchDeposit';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import { Exact } from '#/features/trading/logic/Exact';
import { NumberTextViewModel } from '#/features/trading/view-models/NumberTextViewModel';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import type { QuickDeposit } from '#/network/client-area/clientAreaReplies';
import type { ScaHttpClient } from '#/network/client-area/ScaHttpClient';
import { HttpError } from '#/network/http/HttpError';
import { CommandStore } from '#/state/CommandStore';
import { InitializerStore } from '#/state/InitializerStore';
import { RequestStore } from '#/state/RequestStore';
import { retryWhileFailing } from '#/state/retryWhileFailing';
import { ToastType } from '#/toasts/logic/toastOptions';
import type { ToastStore } from '#/toasts/stores/ToastStore';
import {
  type AccountFundingMethodNames,
  type FundingMethod,
  getFee,
  selectFundingMethods,
} from '../logic/fundingMethods';

type Dependencies = {
  /** Another account is in use by now. */
  readonly isRetired: boolean;
  readonly activeTradingAccountStore: { readonly activeAccount: TradingAccount | undefined };
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly networkStore: {
    readonly scaHttpClient: Pick<
      ScaHttpClient,
      'getAccountFundingMethods' | 'getFundingMethodsList' | 'initiateQuickDeposit'
    >;
  };
  readonly numericFormatterStore: Pick<
    NumericFormatterStore,
    'formatCurrency' | 'getCurrencySymbol' | 'separators'
  >;
  readonly scaViewModel: Pick<SCAViewModel, 'refreshAccounts'>;
  readonly toastStore: Pick<ToastStore, 'hide' | 'show'>;
};

type Offer = { methods: readonly FundingMethod[]; names: AccountFundingMethodNames };

const UNKNOWN = '--';
const UNAUTHORIZED = 401;
const FIRST_SERVER_FAILURE = 500;

/** Why the client area has refused a deposit or its methods, in its own words. Those about the session are for programs. */
const findReason = (error: unknown): string | undefined => {
  if (!(error instanceof HttpError)) return undefined;
  if (error.status === UNAUTHORIZED || error.status >= FIRST_SERVER_FAILURE) return undefined;
  const { message } = (error.body ?? {}) as { message?: unknown };
  return typeof message === 'string' && message ? message : undefined;
};

/** Pays money into the account in use: which way, how much, and on to the page on which the payment is made. */
export class QuickDepositViewModel {
  fundingModalVisible = false;
  readonly amountInputStore: NumberTextViewModel;

  private selectedKey: string | undefined = undefined;
  private readonly stores: Dependencies;
  private readonly offerRequest: RequestStore<Offer, number>;
  private readonly depositCommand: CommandStore<void, QuickDeposit>;

  constructor(stores: Dependencies) {
    this.stores = stores;
    this.amountInputStore = new NumberTextViewModel({
      localeStore: stores.localeStore,
      numericFormatterStore: stores.numericFormatterStore,
      getDecimalPlaces: () => 0,
    });
    this.offerRequest = new RequestStore((accountId) => this.loadOffer(accountId), {
      onError: (error) => logger.warn('[QuickDeposit] loading the funding methods failed', error),
    });
    this.depositCommand = new CommandStore((deposit) => this.deposit(deposit));
    makeObservable<this, 'selectedKey'>(this, {
      fundingModalVisible: observable,
      selectedKey: observable,
      fundingMethods: computed,
      onSelectFundingMethod: actionBound,
      onOpenFundingModal: actionBound,
      onCloseFundingModal: actionBound,
    });
  }

  readonly initializer = new InitializerStore(
    () => {
      this.loadData();
      return [retryWhileFailing(this.offerRequest, this.loadData), this.offerRequest.cancel];
    },
    { name: 'QuickDepositViewModel' },
  );

  get isInitialLoading(): boolean {
    return this.account !== undefined && !this.offerRequest.value && this.loadError === undefined;
  }

  /** Why there is no form. */
  get loadError(): string | undefined {
    const { stickyError, value } = this.offerRequest;
    return value || stickyError === undefined
      ? undefined
      : (findReason(stickyError) ?? this.strings.failedToLoad);
  }

  /** From the press until the page of the payment has closed. */
  get isConfirmLoading(): boolean {
    return this.depositCommand.isLoading;
  }

  get isConfirmDisabled(): boolean {
    return this.depositAmount === 0 || !this.selectedFundingMethod || this.isConfirmLoading;
  }

  get fundingMethods(): readonly FundingMethod[] {
    const { methods = [], names = {} } = this.offerRequest.value ?? {};
    return selectFundingMethods(methods, names, this.currency);
  }

  /** The first one, until the user chooses. */
  get selectedFundingMethod(): FundingMethod | undefined {
    return this.fundingMethods.find(({ key }) => key === this.selectedKey) ?? this.fundingMethods[0];
  }

  get currency(): string | undefined {
    return this.account?.currency;
  }

  get currencySymbol(): string {
    const { currency } = this;
    if (!currency) return '';
    return this.stores.numericFormatterStore.getCurrencySymbol(currency) || `${currency}\u00A0`;
  }

  /** 0 while the field says none that can be paid. */
  get depositAmount(): number {
    return this.amountError === undefined ? (this.amountInputStore.value ?? 0) : 0;
  }

  /** Only whole amounts are paid. An empty field has no message. */
  get amountError(): string | undefined {
    const { error, value = 0 } = this.amountInputStore;
    return (
      error ?? (Number.isInteger(value) ? undefined : this.stores.localeStore.strings.numberInput.wholeNumber)
    );
  }

  /** The amount as the field shows it. */
  get formattedAmount(): string {
    return this.amountInputStore.shown;
  }

  /** Unknown where the method does not tell it. */
  get fee(): number | undefined {
    return getFee(this.selectedFundingMethod, this.depositAmount);
  }

  /** Empty for a deposit that costs nothing. */
  get formattedFee(): string {
    return this.fee === 0 ? '' : this.formatMoney(this.fee);
  }

  /** Unknown until there is a method, which may have a fee. */
  get formattedTotalDeposit(): string | undefined {
    const { depositAmount, fee } = this;
    if (!this.selectedFundingMethod) return undefined;
    return this.formatMoney(fee === undefined ? undefined : Exact.add(depositAmount, fee).toNumber());
  }

  /** Unknown until there is a method. */
  get estimatedArrival(): string | undefined {
    return this.selectedFundingMethod && this.strings.instant;
  }

  getFundingMethodDisplayName({ key, title, name }: FundingMethod): string {
    return this.offerRequest.value?.names[key] || title || name;
  }

  readonly loadData = (): void => {
    if (this.account) this.offerRequest.fetch(this.account.id);
  };

  readonly onChangeAmount = (text: string): void => {
    this.amountInputStore.change(text);
  };

  onSelectFundingMethod({ key }: FundingMethod): void {
    this.selectedKey = key;
  }

  onOpenFundingModal(): void {
    this.fundingModalVisible = true;
  }

  onCloseFundingModal(): void {
    this.fundingModalVisible = false;
  }

  readonly onConfirm = async (): Promise<void> => {
    const { account, depositAmount: amount, selectedFundingMethod: method } = this;
    if (this.isConfirmDisabled || !account || !method || this.stores.isRetired) return;
    this.stores.toastStore.hide(DEPOSIT_TOAST_ID);
    try {
      await this.depositCommand.fetch({ account: account.id, amount, paymentMethod: method.key });
    } catch (error) {
      logger.error('[QuickDeposit] initiateQuickDeposit error:', error);
      this.stores.toastStore.show({
        id: DEPOSIT_TOAST_ID,
        type: ToastType.Error,
        title: findReason(error) ?? this.strings.depositFailed,
        numberOfLines: 2,
        // No other toast on screen keeps this one away.
        fromWs: true,
      });
    }
  };

  private get account(): TradingAccount | undefined {
    return this.stores.activeTradingAccountStore.activeAccount;
  }

  private get strings() {
    return this.stores.localeStore.strings.quickDeposit;
  }

  private async loadOffer(accountId: number): Promise<Offer> {
    const { scaHttpClient } = this.stores.networkStore;
    const replies = await Promise.all([
      scaHttpClient.getFundingMethodsList(),
      scaHttpClient.getAccountFundingMethods(accountId),
    ]);
    // Where there are none, a list may come as null.
    const [methods, names] = replies.map((reply) => (reply === null ? [] : reply));
    if (!Array.isArray(methods) || !names) throw new Error('[QuickDeposit] The reply has no methods');
    return { methods: methods as FundingMethod[], names: names as AccountFundingMethodNames };
  }

  private async deposit(deposit: QuickDeposit): Promise<void> {
    const { orderNumber } = await this.stores.networkStore.scaHttpClient.initiateQuickDeposit(deposit);
    if (!orderNumber) throw new Error('[QuickDeposit] The deposit has no number');
    // Nothing is paid before that page. Whoever has left the form or the account no longer wants it.
    if (this.stores.isRetired || !this.initializer.isInited) return;
    const { hasFailed } = await launchDeposit({
      account: this.account,
      pathname: `/wallet/deposit/confirm/${encodeURIComponent(orderNumber)}`,
      title: this.strings.title,
      screenHeader: 'quickDeposit',
    });
    // Or the same deposit would be one press away from being made again.
    if (!hasFailed) this.amountInputStore.write('');
    this.stores.scaViewModel.refreshAccounts('[QuickDeposit] after the page of a deposit');
  }

  private formatMoney(amount: number | undefined): string {
    return this.stores.numericFormatterStore.formatCurrency({
      value: amount === undefined ? UNKNOWN : String(amount),
      currencyCode: this.currency,
      // Of the deposit that is being made.
      isMasking: false,
    });
  }
}
