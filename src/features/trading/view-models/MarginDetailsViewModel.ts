/*
 * Works out what an order in one instrument would take of the account's free margin, and formats
 * it for display. Instrument, quote, conversion rate and free margin are read from the stores on
 * demand, so nothing is copied and the figures follow the stores. `getMarginDetails` is the
 * centre: it settles the size and the price basis, gives up with a placeholder if an input is
 * missing, and otherwise hands over to `getEstMarginCalculations`. The market buy and sell
 * variants feed it the ask and the bid, and the balance check combines those two. The only state
 * of its own that changes is whether the details modal is open.
 */
import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { AccountSummaryViewModel } from '#/features/account-summary/view-models/AccountSummaryViewModel';
import type { PortfolioActionButtonViewModel } from '#/features/accounts/view-models/PortfolioActionButtonViewModel';
import type { ConversionRateStore } from '#/features/instruments/stores/ConversionRateStore';
import type { MarketDataStore } from '#/features/instruments/stores/MarketDataStore';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import type { SymbolStore } from '#/features/instruments/stores/SymbolStore';
import { ProtoOrvoMarginPriceType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { computedByKey } from '#/state/computedByKey';
import { calculateExposureValue } from '../logic/calculateExposureValue';
import { Exact } from '../logic/Exact';
import { type EstMarginCalculations, getEstMarginCalculations } from '../logic/getEstMarginCalculations';

/** Stands for a figure that cannot be worked out. */
export const DEFAULT_VALUE = '--';

/** What an order would take of the free margin. */
export type MarginDetails = Partial<
  Pick<EstMarginCalculations, 'avgMarginRate' | 'fullMargin' | 'marginInPercentage'>
> & {
  /** As money in the account's currency. */
  margin: string;
  /** 0 while it cannot be worked out. */
  rawMargin: number;
  /** False while it cannot be worked out. */
  isLowMargin: boolean;
};

/**
 * Without a price there is no margin, unless the instrument is margined at market and both sides
 * are quoted: the middle then stands in for it.
 */
export type MarginedOrder = {
  side: ProtoOrvoTradeSide;
  price: number | undefined;
  /** Without it, the smallest size that can be traded. */
  lots: number | undefined;
};

/**
 * Each store is narrowed to the members that are read here, so plain objects can take their place
 * in a test.
 */
export type MarginDetailsDependencies = {
  readonly accountSummaryViewModel: Pick<
    AccountSummaryViewModel,
    'getSymbolLongShortMargin' | 'rawFreeMargin'
  >;
  readonly activeTradingAccountStore: { readonly activeAccount: { currency?: string } | undefined };
  readonly numericFormatterStore: Pick<NumericFormatterStore, 'formatCurrency'>;
  readonly symbolListStore: { get: (name: string) => ProtoOrvoSymbol | undefined };
  readonly marketDataStore: Pick<MarketDataStore, 'get'>;
  readonly conversionRateStore: Pick<ConversionRateStore, 'get'>;
  readonly portfolioActionButtonViewModel: Pick<PortfolioActionButtonViewModel, 'onDepositPress'>;
};

/**
 * Within this module the name hides TypeScript's built-in `Parameters<T>`.
 */
type Parameters = {
  symbolName: string;
  /** False for an order to come: whoever decides on it sees what it takes and costs, also in private mode. */
  isMasking?: boolean;
};

/** The margin that orders in one instrument would take on the account in use. */
export class MarginDetailsViewModel {
  marginDetailsModalVisible = false;

  readonly symbolName: string;
  readonly isMasking?: boolean;
  private readonly stores: MarginDetailsDependencies;

  constructor(stores: MarginDetailsDependencies, { symbolName, isMasking }: Parameters) {
    this.stores = stores;
    this.symbolName = symbolName;
    this.isMasking = isMasking;
    // As computed values, the two prices and the rate wake their readers only when they change
    // themselves, not with each change in the stores behind them. The other getters are plain and
    // read through to the stores on each access.
    makeObservable(this, {
      marginDetailsModalVisible: observable,
      bidPrice: computed,
      askPrice: computed,
      conversionRate: computed,
      onTooltipPress: actionBound,
      onModalDismiss: actionBound,
    });
  }

  get symbol(): ProtoOrvoSymbol | undefined {
    return this.stores.symbolListStore.get(this.symbolName);
  }

  /**
   * The entry is there even before a price is: only its `item` may be missing, which the price
   * getters turn into `undefined`.
   */
  get symbolMarketData(): SymbolStore {
    return this.stores.marketDataStore.get(this.symbolName);
  }

  get bidPrice(): number | undefined {
    return this.symbolMarketData.item?.bid;
  }

  get askPrice(): number | undefined {
    return this.symbolMarketData.item?.ask;
  }

  get formattedBidPrice(): string | undefined {
    return this.symbolMarketData.formattedBid;
  }

  get formattedAskPrice(): string | undefined {
    return this.symbolMarketData.formattedAsk;
  }

  /** Below zero on an account that is short of margin. */
  get freeMargin(): number | undefined {
    return this.stores.accountSummaryViewModel.rawFreeMargin;
  }

  get accountCurrency(): string | undefined {
    return this.stores.activeTradingAccountStore.activeAccount?.currency;
  }

  get availableMargin(): string {
    const { accountCurrency, freeMargin } = this;
    // Only a missing amount or currency gives the placeholder. Zero and negative amounts are real
    // and are shown, such as "$0.00" or "-$20.00".
    return freeMargin === undefined || !accountCurrency ? DEFAULT_VALUE : this.formatMoney(freeMargin);
  }

  get symbolQuoteCurrency(): string | undefined {
    return this.symbol?.quoteCurrency;
  }

  /** From the quote currency to that of the account. */
  get conversionRate(): number | undefined {
    const { accountCurrency, symbolQuoteCurrency } = this;
    return accountCurrency && symbolQuoteCurrency
      ? this.stores.conversionRateStore.get(symbolQuoteCurrency, accountCurrency)
      : undefined;
  }

  get lotSize(): number | undefined {
    return this.symbol?.lotSize;
  }

  get symbolDigits(): number | undefined {
    return this.symbol?.digits;
  }

  get minOrderSizeIncrement(): number | undefined {
    return this.symbol?.minOrderSizeIncrement;
  }

  get defaultLots(): number | undefined {
    return this.symbol?.minOrderSize;
  }

  /**
   * Only a missing size is replaced. A size of 0 stays 0, which the callers then treat as unknown.
   * The result is `undefined` while the instrument is not known.
   */
  readonly getLotsValue = (lots: number | undefined): number | undefined => lots ?? this.defaultLots;

  /** From which the margin of an order at this price is reckoned. */
  readonly getMarginPrice = (price: number | undefined): number | undefined => {
    const { askPrice, bidPrice, symbol } = this;
    // Both sides must be quoted, or the middle would be wrong; with one side the order's own price
    // is used. Testing the prices in this constant also lets TypeScript take them for numbers
    // below.
    const isMarginedAtMarket =
      symbol?.marginPriceType === ProtoOrvoMarginPriceType.MARGIN_PRICE_TYPE_MARKET && bidPrice && askPrice;
    return isMarginedAtMarket ? Exact.add(bidPrice, askPrice).div(2).toNumber() : price;
  };

  readonly getMarginDetails = ({ side, price, lots }: MarginedOrder): MarginDetails => {
    const { conversionRate, freeMargin, symbol } = this;
    const size = this.getLotsValue(lots);
    const basis = this.getMarginPrice(price);
    // A rate, price or size of 0 counts as missing, for it would give a margin of 0 that looks
    // real. The free margin is compared with `undefined` instead, since an account with 0 or less
    // must still get its low-margin warning.
    if (!symbol?.marginRate?.tiers.length || freeMargin === undefined || !conversionRate || !basis || !size)
      return { margin: DEFAULT_VALUE, rawMargin: 0, isLowMargin: false };

    // The last argument is the margin already taken by this instrument's long and short positions,
    // so that an order against them is not reckoned as if it stood alone. Arguments go by position
    // and several are plain numbers, so a swapped pair can still compile.
    const { marginRequired, ...estimate } = getEstMarginCalculations(
      freeMargin,
      symbol.lotSize,
      conversionRate,
      symbol.hedgedMarginMultiplier,
      symbol.marginRate.tiers,
      basis,
      size,
      side,
      symbol.name,
      undefined,
      this.stores.accountSummaryViewModel.getSymbolLongShortMargin(symbol.name),
    );
    // Masking touches the text only; `rawMargin` stays the plain number.
    return {
      ...estimate,
      rawMargin: marginRequired,
      margin: this.formatMoney(marginRequired, this.isMasking),
    };
  };

  /**
   * The ask is read inside the function, not passed in, so a new ask reaches the result although
   * callers give only the size.
   */
  readonly getMarketBuyMarginDetails = computedByKey((lots: number | undefined) =>
    this.getMarginDetails({ side: ProtoOrvoTradeSide.TRADE_SIDE_BUY, price: this.askPrice, lots }),
  );

  readonly getMarketSellMarginDetails = computedByKey((lots: number | undefined) =>
    this.getMarginDetails({ side: ProtoOrvoTradeSide.TRADE_SIDE_SELL, price: this.bidPrice, lots }),
  );

  /** The free margin covers neither a buy nor a sell of this size. */
  readonly isBalanceError = (lots: number | undefined): boolean =>
    this.getMarketBuyMarginDetails(lots).isLowMargin && this.getMarketSellMarginDetails(lots).isLowMargin;

  /** In the quote currency, with the instrument's decimals. */
  readonly getNotionalValue = ({ price, lots }: Pick<MarginedOrder, 'price' | 'lots'>): string => {
    // An unknown instrument has no lot size either, so it ends in the placeholder and the default
    // of 0 decimals is not used for it. For example, 2 lots of 1,000 at 1.5 with 3 digits give
    // "3000.000".
    const { lotSize, symbolDigits = 0 } = this;
    const volume = this.getLotsValue(lots);
    if (!price || !volume || !lotSize) return DEFAULT_VALUE;
    return new Exact(calculateExposureValue({ volume, lotSize, price })).toFixed(symbolDigits);
  };

  onTooltipPress(): void {
    this.marginDetailsModalVisible = true;
  }

  onModalDismiss(): void {
    this.marginDetailsModalVisible = false;
  }

  readonly onAddFundsPress = (linkText?: string, location?: string): void => {
    this.stores.portfolioActionButtonViewModel.onDepositPress(linkText, location);
  };

  /**
   * Both callers get here only with an account currency: `availableMargin` tests it, and
   * `getMarginDetails` needs a conversion rate, which does not exist without one.
   */
  private formatMoney(amount: number, isMasking?: boolean): string {
    return this.stores.numericFormatterStore.formatCurrency({
      value: String(amount),
      currencyCode: this.accountCurrency,
      isMasking,
    });
  }
}
