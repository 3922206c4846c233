/*
 * Works out what a sheet shows about the margin of one order: side, price and size go to the
 * MarginDetailsViewModel, and its figures come back as finished strings. The side decides the
 * price, and both feed the margin and the notional value, so a move of the switch changes them
 * together. Observable here are the chosen side and whether the notional note is open; market
 * figures and localised texts are read through from the parameters and the stores. DEFAULT_VALUE
 * stands for a missing figure and is also compared against, so it is a marker as well as a text.
 */
import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import { getDecimalPlacesFromIncrement } from '#/features/trading/logic/decimalPlaces';
import {
  DEFAULT_VALUE,
  type MarginDetailsViewModel,
} from '#/features/trading/view-models/MarginDetailsViewModel';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { changeTextDirection } from '#/localisation/logic/changeTextDirection';
import type { StringTable } from '#/localisation/logic/messageTypes';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { areEqualShallow } from '#/state/equality';

const { TRADE_SIDE_BUY, TRADE_SIDE_SELL } = ProtoOrvoTradeSide;

/** Where the switch between the sides stands for a sale. */
export const SELL_SLIDER_POSITION = 0;

const CONVERSION_RATE_DIGITS = 4;
const MARGIN_RATE_DIGITS = 3;

/**
 * Each store is narrowed to the members read here, so plain objects with just these are enough to
 * build the view model.
 */
type Dependencies = {
  readonly localeStore: Pick<LocaleStore, 'strings' | 't'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly numericFormatterStore: Pick<
    NumericFormatterStore,
    'formatCurrency' | 'formatNumber' | 'formatTradeSize'
  >;
  readonly activeTradingAccountStore: { readonly isSpreadBetAccount: boolean };
};

export type MarginRequiredParameters = {
  marginDetailsViewModel: MarginDetailsViewModel;
  /** Without it, the figures are those of the smallest size. */
  lots?: number;
  /** Without it, the user chooses one in the sheet. */
  tradeSide?: ProtoOrvoTradeSide;
  /** Of a limit or stop order. Without it, the figures follow the market. */
  price?: number;
  /** Shows the price from which the margin is reckoned, which may be that of the market, in place of the order's. */
  isAtMarginPrice?: boolean;
};

/** How the margin of an order comes about. */
export class MarginRequiredModalViewModel {
  isNotionalInfoExpanded = false;

  /**
   * Stays undefined until the switch is moved, and counts for nothing while the parameters name a
   * side.
   */
  private _selectedTradeSide: ProtoOrvoTradeSide | undefined = undefined;
  private readonly stores: Dependencies;
  private readonly params: MarginRequiredParameters;

  constructor(stores: Dependencies, params: MarginRequiredParameters) {
    this.stores = stores;
    this.params = params;
    // The private field has to be named in the type argument, since TypeScript leaves it out of
    // the public keys. `marginDetails` builds a new object at each run; without the shallow
    // comparison its observers would run again even when none of its values has changed. Getters
    // that are not listed are worked out at each read, yet an observer still tracks the
    // observables they touch.
    makeObservable<this, '_selectedTradeSide'>(this, {
      _selectedTradeSide: observable,
      isNotionalInfoExpanded: observable,
      marginDetails: computed({ equals: areEqualShallow }),
      isErrorStateVisible: computed,
      notionalValueWithCurrency: computed,
      onTradeSelect: actionBound,
      onNotionalInfoPress: actionBound,
      onAddFundsPress: actionBound,
    });
  }

  get strings(): StringTable {
    return this.stores.localeStore.strings;
  }

  get isMarginRequiredModalUpliftEnabled(): boolean {
    return this.stores.featureFlagsStore.get('MARGIN_REQUIRED_MODAL_UPLIFT_2026_08').payload;
  }

  get symbolName(): string {
    return this.marginDetailsViewModel.symbolName;
  }

  /**
   * The caller's side wins over the user's, and a buy is the fallback. With SELL in the
   * parameters, `onTradeSelect(1)` leaves the result at SELL.
   */
  get selectedTradeSide(): ProtoOrvoTradeSide {
    return this.params.tradeSide ?? this._selectedTradeSide ?? TRADE_SIDE_BUY;
  }

  get isBuySide(): boolean {
    return this.selectedTradeSide === TRADE_SIDE_BUY;
  }

  get isSliderAvailable(): boolean {
    return this.params.tradeSide === undefined;
  }

  /**
   * `||` makes an order price of 0 count as none: for a buy with an ask of 1.1002, 0 gives 1.1002.
   * `getMarginPrice` is taken off its object and called bare, so it has to work without a
   * receiver, as do `formatTradeSize` and `getNotionalValue` below.
   */
  get price(): number | undefined {
    const { askPrice, bidPrice, getMarginPrice } = this.marginDetailsViewModel;
    const price = this.params.price || (this.isBuySide ? askPrice : bidPrice);
    return this.params.isAtMarginPrice ? getMarginPrice(price) : price;
  }

  get formattedPrice(): string {
    const { formattedAskPrice, formattedBidPrice, symbolDigits } = this.marginDetailsViewModel;
    const { isAtMarginPrice, price } = this.params;
    // The test looks at the price in the parameters, because `this.price` has the market price
    // filled in already and could not tell the two cases apart. Market prices come formatted; the
    // others are formatted here with the digits of the symbol.
    if (!price && !isAtMarginPrice)
      return (this.isBuySide ? formattedAskPrice : formattedBidPrice) ?? DEFAULT_VALUE;
    return this.formatNumber(this.price, symbolDigits);
  }

  get tradeSideString(): string {
    const { buy, sell } = this.strings.tradingScreen.orderEntry.instrumentInformation.buttons;
    return this.isBuySide ? buy : sell;
  }

  get lotsString(): string {
    const { orderDetails, units } = this.strings.tradingScreen.orderEntry;
    const { isMasking, minOrderSizeIncrement } = this.marginDetailsViewModel;
    const digits = getDecimalPlacesFromIncrement(minOrderSizeIncrement);
    const { formatTradeSize } = this.stores.numericFormatterStore;
    const unit = this.stores.activeTradingAccountStore.isSpreadBetAccount
      ? orderDetails.labels.stakes
      : units.title.lots;
    // A size that is absent or 0 goes to the formatter as DEFAULT_VALUE, while the margin and the
    // notional value receive the size as it was given.
    return `${formatTradeSize(this.params.lots || DEFAULT_VALUE, digits, isMasking)} ${unit}`;
  }

  /**
   * A margin that is known gets the sign for an approximate value; the marker for an unknown one
   * passes unchanged. The rate arrives as text with its unit, so '3.33%' goes to the formatter as
   * '3.33' and `shouldShowUnit` asks for the unit again. An empty or absent rate skips the
   * formatter.
   */
  get marginDetails(): { marginRequired: string; marginRate: string; isErrorStateVisible: boolean } {
    const { margin, avgMarginRate, isLowMargin } = this.marginDetailsViewModel.getMarginDetails({
      lots: this.params.lots,
      price: this.price,
      side: this.selectedTradeSide,
    });
    return {
      marginRequired: margin === DEFAULT_VALUE ? margin : changeTextDirection(`≈${margin}`, 'ltr'),
      marginRate: avgMarginRate
        ? this.stores.numericFormatterStore.formatNumber({
            value: avgMarginRate.replace('%', ''),
            digits: MARGIN_RATE_DIGITS,
            shouldShowUnit: true,
          })
        : DEFAULT_VALUE,
      isErrorStateVisible: isLowMargin,
    };
  }

  /** Apart from the figures, so that the sheet as a whole does not draw again with each price. */
  get isErrorStateVisible(): boolean {
    return this.marginDetails.isErrorStateVisible;
  }

  /**
   * Takes the same price as the margin does, hence the margin price when `isAtMarginPrice` is set,
   * and labels the result with the quote currency, not that of the account.
   */
  get notionalValueWithCurrency(): string {
    const { getNotionalValue, isMasking, symbolQuoteCurrency } = this.marginDetailsViewModel;
    return this.stores.numericFormatterStore.formatCurrency({
      value: getNotionalValue({ price: this.price, lots: this.params.lots }),
      currencyCode: symbolQuoteCurrency,
      shouldShowPositiveSign: false,
      formattedWithSymbolOnly: true,
      isMasking,
      defaultValue: DEFAULT_VALUE,
    });
  }

  get conversionRateString(): string {
    return this.formatNumber(this.marginDetailsViewModel.conversionRate, CONVERSION_RATE_DIGITS);
  }

  /**
   * Both currencies have to be known, the quote currency going first; otherwise DEFAULT_VALUE
   * tells `getLabelWithPair` to leave the pair out.
   */
  get conversionRateCurrency(): string {
    const { accountCurrency, symbolQuoteCurrency } = this.marginDetailsViewModel;
    return accountCurrency && symbolQuoteCurrency
      ? this.strings.instrumentScreen.margin.conversionRateCurrency(symbolQuoteCurrency, accountCurrency)
      : DEFAULT_VALUE;
  }

  get reservationDisclaimer(): string {
    return this.stores.localeStore.t(
      'tradingScreen.orderEntry.marginRequired.marginRequiredModal.reservationDisclaimer',
    );
  }

  get sideLabel(): string {
    return this.getLabel('side');
  }

  get sizeLabel(): string {
    return this.getLabel('size');
  }

  get atPriceLabel(): string {
    return this.getLabelWithPair('atPrice');
  }

  get conversionRateLabel(): string {
    return this.getLabelWithPair('conversionRate');
  }

  /**
   * Any position other than 0 means a buy.
   */
  onTradeSelect(position: number): void {
    this._selectedTradeSide = position === SELL_SLIDER_POSITION ? TRADE_SIDE_SELL : TRADE_SIDE_BUY;
  }

  onNotionalInfoPress(): void {
    this.isNotionalInfoExpanded = !this.isNotionalInfoExpanded;
  }

  onAddFundsPress(): void {
    this.marginDetailsViewModel.onModalDismiss();
    this.marginDetailsViewModel.onAddFundsPress('Add funds');
  }

  private get marginDetailsViewModel(): MarginDetailsViewModel {
    return this.params.marginDetailsViewModel;
  }

  /**
   * `??` keeps a value of 0 as '0', where `||` would turn it into the empty string meant for an
   * undefined one.
   */
  private formatNumber(value: number | undefined, digits: number | undefined): string {
    return this.stores.numericFormatterStore.formatNumber({
      value: String(value ?? ''),
      digits,
      defaultValue: DEFAULT_VALUE,
    });
  }

  private getLabel(name: 'atPrice' | 'conversionRate' | 'side' | 'size'): string {
    return this.stores.localeStore.t(
      `tradingScreen.orderEntry.marginRequired.marginRequiredModal.labels.${name}`,
    );
  }

  /**
   * A name accepted here needs two texts, one under the name itself and one with the suffix, since
   * the choice falls at run time.
   */
  private getLabelWithPair(name: 'atPrice' | 'conversionRate'): string {
    const pair = this.conversionRateCurrency;
    if (pair === DEFAULT_VALUE) return this.getLabel(name);
    return this.stores.localeStore.t(
      `tradingScreen.orderEntry.marginRequired.marginRequiredModal.labels.${name}WithPair`,
      { pair },
    );
  }
}
