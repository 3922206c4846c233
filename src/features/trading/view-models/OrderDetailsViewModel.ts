/*
 * Turns the state of an order ticket into the texts of a details modal. Figures start from the
 * ticket's lots and price: getExposure combines them with the symbol's lot size and a conversion
 * rate, and the trade value, exposure, leverage, commission and interest build on its result.
 * Margin, commission and interest are worked out by the view models in the host, which get their
 * inputs from here. A figure that lacks an input becomes DEFAULT_VALUE instead of a formatted
 * zero. Besides these derived values the class holds two pieces of state: whether the modal shows
 * and which row is unfolded.
 */
import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { CommissionInfoViewModel } from '#/features/fees/view-models/CommissionInfoViewModel';
import type { InterestInfoViewModel } from '#/features/fees/view-models/InterestInfoViewModel';
import type { ConversionRateStore } from '#/features/instruments/stores/ConversionRateStore';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { calculateExposureValue } from '../logic/calculateExposureValue';
import { calculateLeverage, formatLeverageRatio } from '../logic/ratios';
import { DEFAULT_VALUE, type MarginDetails, type MarginDetailsViewModel } from './MarginDetailsViewModel';

/**
 * Stands in for the number of units when the symbol is unknown or its lot size is 0; the other
 * texts use DEFAULT_VALUE.
 */
const NO_CONTRACT_SIZE = '-';

export type OrderDetailsDependencies = {
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly numericFormatterStore: Pick<
    NumericFormatterStore,
    'formatCurrency' | 'formatNumber' | 'formatTradeSize'
  >;
  readonly activeTradingAccountStore: {
    readonly activeAccount: { login: string } | undefined;
    readonly isSpreadBetAccount: boolean;
  };
  readonly conversionRateStore: Pick<ConversionRateStore, 'get'>;
};

type NumberInput = { readonly value: number | undefined };

/** The ticket whose order is explained. */
export type OrderDetailsParams = {
  /**
   * May be null or left out; lots is then undefined, and so is every figure that getExposure
   * derives from it.
   */
  readonly lotsInput?: NumberInput | null;
  /** Of a pending order. */
  readonly priceInput?: NumberInput | null;
  readonly isMarketOrderDisplayed: boolean;
  /** Of a market order. */
  readonly entryPrice: number | undefined;
  readonly side: ProtoOrvoTradeSide;
  readonly symbol: Pick<ProtoOrvoSymbol, 'digits' | 'lotSize' | 'quoteCurrency'> | undefined;
  readonly accountCurrency: string | undefined;
  /**
   * conversionRate leads from the quote currency to the account's. While it is undefined there is
   * no exposure, but totalTrade still works because it uses a rate of 1. isMasking is handed on to
   * the formatters of size and money and to the commission and interest calculations.
   */
  readonly marginDetails: Pick<MarginDetailsViewModel, 'conversionRate' | 'getMarginDetails' | 'isMasking'>;
  readonly commissionInfoViewModel: Pick<CommissionInfoViewModel, 'commissionCurrency' | 'totalCommission'>;
  readonly interestInfoViewModel: Pick<InterestInfoViewModel, 'getDailyInterestRate' | 'getInterest'>;
};

type Row = 'orderSize' | 'exposure' | 'overnightInterest';

/** What an order comes to: its size, exposure, leverage, margin and costs. */
export class OrderDetailsViewModel {
  orderDetailsModalVisible = false;

  /**
   * A single value rather than a flag per row, so at most one row is unfolded. Closing the modal
   * leaves it as it is, and the same row is still unfolded at the next opening.
   */
  private openRow: Row | undefined = undefined;
  private readonly stores: OrderDetailsDependencies;
  /**
   * Read afresh inside the getters and not itself made observable here. Computed values therefore
   * follow a change in the ticket only where the host's own members are observable.
   */
  private readonly host: OrderDetailsParams;

  constructor(stores: OrderDetailsDependencies, host: OrderDetailsParams) {
    this.stores = stores;
    this.host = host;
    // The type argument names the private members, which the typing of makeObservable would
    // otherwise reject as keys. Getters missing from the list, such as lots and price, run at
    // every read, yet the observables they touch are still tracked by a computed value that calls
    // them.
    makeObservable<this, 'openRow' | 'toggle'>(this, {
      orderDetailsModalVisible: observable,
      openRow: observable,
      totalTrade: computed,
      exposure: computed,
      margin: computed,
      totalTradeValue: computed,
      exposureValue: computed,
      leverageValue: computed,
      marginValue: computed,
      commissionsInfo: computed,
      interest: computed,
      onHandleOpenModal: actionBound,
      onHandleCloseModal: actionBound,
      toggle: actionBound,
    });
  }

  get lots(): number | undefined {
    return this.host.lotsInput?.value;
  }

  get price(): number | undefined {
    const { entryPrice, isMarketOrderDisplayed, priceInput } = this.host;
    // The two sources never stand in for each other: a market order without an entryPrice has no
    // price, even if the price field is filled.
    return isMarketOrderDisplayed ? entryPrice : priceInput?.value;
  }

  /** In the quote currency. */
  get totalTrade(): number | undefined {
    return this.getExposure(1);
  }

  /** In the account's currency. */
  get exposure(): number | undefined {
    return this.getExposure(this.host.marginDetails.conversionRate);
  }

  get orderSize(): string {
    const { host, lots, stores } = this;
    // Covers 0 as well as an empty field, so no size of zero is written.
    if (!lots) return DEFAULT_VALUE;
    const size = stores.numericFormatterStore.formatTradeSize(lots, undefined, host.marginDetails.isMasking);
    if (this.isSpreadBet) return this.texts.orderDetails.labels.stakes(size);
    return `${size} ${this.stores.localeStore.strings.tradingScreen.orderEntry.units.title.lots}`;
  }

  /** One lot in units. */
  get orderSizeInfo(): string {
    const { lots, stakes, units } = this.texts.orderDetails.labels;
    const lotSize = this.host.symbol?.lotSize;
    // The contract size goes to the formatter without isMasking, since it describes the instrument
    // and not the user's order. A lotSize of 100000 is passed as '100000' with no decimals.
    const contractSize = lotSize
      ? this.stores.numericFormatterStore.formatNumber({ value: String(lotSize), digits: 0 })
      : NO_CONTRACT_SIZE;
    return `${this.isSpreadBet ? stakes('1') : `1 ${lots}`} = ${contractSize} ${units}`;
  }

  get priceValue(): string {
    const { price } = this;
    // Uses ?? so that an instrument with 0 digits keeps them; 2 applies while the symbol is
    // unknown.
    const digits = this.host.symbol?.digits ?? 2;
    return price
      ? this.stores.numericFormatterStore.formatNumber({ value: String(price), digits })
      : DEFAULT_VALUE;
  }

  get totalTradeValue(): string {
    return this.formatMoney(this.totalTrade, this.host.symbol?.quoteCurrency);
  }

  get exposureValue(): string {
    return this.formatMoney(this.exposure, this.host.accountCurrency);
  }

  /** Its amounts are those in the quote currency. */
  get hideAccountCurrency(): boolean {
    // Compares two optional codes, so the result is also true while both are undefined.
    return this.host.accountCurrency === this.host.symbol?.quoteCurrency;
  }

  get leverageValue(): string {
    const { exposure } = this;
    // The default applies when fullMargin is undefined, not when it is 0. A fullMargin of 0
    // therefore stays 0 and ends in the placeholder below, which also keeps a zero margin out of
    // the leverage calculation.
    const { rawMargin, fullMargin: margin = rawMargin } = this.margin;
    if (!exposure || !margin) return DEFAULT_VALUE;
    const leverage = String(calculateLeverage({ exposure, margin }));
    return formatLeverageRatio(this.stores.numericFormatterStore.formatNumber({ value: leverage }));
  }

  get margin(): MarginDetails {
    // An empty size counts as 0 here, so margin details are requested even for an unfinished
    // ticket. The price may still be undefined.
    const { lots = 0, price } = this;
    return this.host.marginDetails.getMarginDetails({ side: this.host.side, price, lots });
  }

  get marginValue(): string {
    // Uses || so that an empty text gives way to the placeholder too.
    return this.margin.margin || DEFAULT_VALUE;
  }

  /** Nothing where the instrument has no commission. */
  get commissionsInfo(): string | undefined {
    // The defaults let totalCommission run before the ticket is complete, because its answer also
    // tells whether there is a commission to show at all.
    const { exposure, lots = 0, totalTrade = 0 } = this;
    const { accountCurrency, commissionInfoViewModel, marginDetails } = this.host;
    const { commissionCurrency, totalCommission } = commissionInfoViewModel;
    const commission = totalCommission({
      lots,
      tradeSizeValue: totalTrade,
      isMasking: marginDetails.isMasking,
      quoteConversionRate: marginDetails.conversionRate,
      commissionConversionRate:
        commissionCurrency && accountCurrency
          ? this.stores.conversionRateStore.get(commissionCurrency, accountCurrency)
          : undefined,
    });
    // Two cases stay apart: without a commission the empty result passes through unchanged, while
    // a commission that cannot be worked out yet, for want of an exposure, shows the placeholder.
    return commission && !exposure ? DEFAULT_VALUE : commission;
  }

  get interest(): string {
    const { lots, totalTrade } = this;
    const { interestInfoViewModel, marginDetails, side } = this.host;
    const { conversionRate, isMasking } = marginDetails;
    // A truthy totalTrade already implies that lots, price and lot size are present and not 0, so
    // the conversion rate is the one input left to check.
    return totalTrade && conversionRate
      ? interestInfoViewModel.getInterest({
          tradeSizeValue: totalTrade,
          side,
          conversionRate,
          lots,
          isMasking,
        })
      : DEFAULT_VALUE;
  }

  get dailyInterestRate(): string {
    return this.host.interestInfoViewModel.getDailyInterestRate(this.host.side);
  }

  get tradingAccountInfo(): string {
    return this.stores.activeTradingAccountStore.activeAccount?.login || DEFAULT_VALUE;
  }

  get isOrderSizeDetailsOpen(): boolean {
    return this.openRow === 'orderSize';
  }

  get isExposureDetailsOpen(): boolean {
    return this.openRow === 'exposure';
  }

  get isOvernightInterestDetailsOpen(): boolean {
    return this.openRow === 'overnightInterest';
  }

  onHandleOpenModal(): void {
    this.orderDetailsModalVisible = true;
  }

  onHandleCloseModal(): void {
    this.orderDetailsModalVisible = false;
  }

  /**
   * Arrow functions keep their receiver, so these handlers can be passed on without binding.
   */
  readonly onHandleOrderSizeDetails = (): void => this.toggle('orderSize');
  readonly onHandleExposureDetails = (): void => this.toggle('exposure');
  readonly onHandleOvernightInterestDetails = (): void => this.toggle('overnightInterest');

  private get texts() {
    return this.stores.localeStore.strings.orderEntryScreen;
  }

  private get isSpreadBet(): boolean {
    return this.stores.activeTradingAccountStore.isSpreadBetAccount;
  }

  private getExposure(conversionRate: number | undefined): number | undefined {
    const { lots: volume, price } = this;
    const lotSize = this.host.symbol?.lotSize;
    // Any factor that is undefined or 0 gives undefined, so callers need a single test for "no
    // figure". With 1 as the rate the amount stays in the quote currency.
    return volume && price && lotSize && conversionRate
      ? calculateExposureValue({ volume, lotSize, price, conversionRate })
      : undefined;
  }

  private toggle(row: Row): void {
    // With 'exposure' open, toggling 'exposure' closes it, while toggling 'orderSize' replaces it.
    this.openRow = this.openRow === row ? undefined : row;
  }

  private formatMoney(amount: number | undefined, currencyCode: string | undefined): string {
    // Masking is left to the formatter. An amount of 0 or undefined never reaches it and shows the
    // placeholder, masked or not.
    const { isMasking } = this.host.marginDetails;
    return amount
      ? this.stores.numericFormatterStore.formatCurrency({ value: String(amount), currencyCode, isMasking })
      : DEFAULT_VALUE;
  }
}
