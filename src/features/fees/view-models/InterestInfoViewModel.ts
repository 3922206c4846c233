/*
 * Loads an instrument's overnight rates and turns them into the rows, the daily rate and the fee
 * of a trade. While the initializer runs, it requests the rates for the present UTC date, retries
 * failures and loads again when the date changes. The quoting then decides whether interest rates
 * or swap points feed the two sides' values, which are tripled on the triple charge day. Undefined
 * means not known all the way through, and is kept apart from zero until the text is made.
 */
import type Decimal from 'decimal.js';
import { computed, makeObservable, observableRef, reaction } from 'mobx';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import { divide, Exact } from '#/features/trading/logic/Exact';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import { connectorNow } from '#/network/connector/connectorTime';
import type { HttpAPIClient } from '#/network/connector/HttpAPIClient';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import type { SwapQuoting } from '#/network/feature-flags/flagPayloads';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import type { ProtoOrvoSwapRate, ProtoOrvoSwapRatesRes } from '#/protocol/generated/market-data';
import { InitializerStore } from '#/state/InitializerStore';
import { RequestCancelledError, RequestStore } from '#/state/RequestStore';
import { retryWhileFailing } from '#/state/retryWhileFailing';
import { formatCost, UNKNOWN_COST } from '../logic/formatCost';
import { getSwapQuoting } from '../logic/getSwapQuoting';
import { getTodayName } from '../logic/getTodayName';

/**
 * Rates are in per cent per year, so one night is the rate ÷ (100 × 360), or ÷ 36,000.
 */
const PERCENTAGE_MULTIPLIER = 100;
/** The year of interest, not that of the calendar. */
const ANNUAL_DAYS = 360;
const TRIPLE_SWAP_MULTIPLIER = 3;
/**
 * Zeros, so that adding it leaves a rate unchanged.
 */
const NO_MARK_UP = { askMarkUp: 0, bidMarkUp: 0 };

/** The rates of a date are not known before it begins. */
const getUtcDate = (): string => new Date(connectorNow()).toISOString().slice(0, 10);

type Dependencies = {
  networkStore: { connectorHttpClient: Pick<HttpAPIClient, 'getSwapRates'> };
  connectorUrlManagerStore: { connectorDetails: { token?: string } | undefined };
  featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  localeStore: Pick<LocaleStore, 'strings'>;
  symbolListStore: { get: (name: string) => ProtoOrvoSymbol | undefined };
  mobileSymbolTreeStore: { findCategoryBySymbol: (name: string) => string | undefined };
  activeTradingAccountStore: { activeAccount: { currency?: string } | undefined };
  numericFormatterStore: Pick<NumericFormatterStore, 'formatNumber' | 'formatCurrency'>;
};

export type OvernightTrade = {
  /** Lots × lot size × price, in the quote currency. */
  tradeSizeValue: number;
  /**
   * Counts as 0 when undefined, which makes a fee in points zero; a fee in per cent does not use
   * it.
   */
  lots: number | undefined;
  /** From the quote currency to that of the account. */
  conversionRate: number | undefined;
  side: ProtoOrvoTradeSide;
  isMasking?: boolean;
};

/** What holding an instrument over tonight costs or earns. Costs are negative. */
export class InterestInfoViewModel {
  readonly symbolName: string;
  private readonly stores: Dependencies;

  constructor(stores: Dependencies, { symbolName }: { symbolName: string }) {
    this.stores = stores;
    this.symbolName = symbolName;
    makeObservable(this, {
      showSwapRates: computed,
      swapRates: computed,
      swapInPercentageOrPoints: computed,
      askPoint: computed,
      bidPoint: computed,
      swapInfo: computed,
    });
  }

  /**
   * Field initialisers run before the constructor's body sets `stores`, so the stores are read
   * inside the function. The date is read there too, which lets a retry after midnight ask for the
   * new day.
   */
  readonly requestSwapRates = new RequestStore<ProtoOrvoSwapRatesRes>(
    () => {
      const { connectorHttpClient } = this.stores.networkStore;
      const today = getUtcDate();
      return connectorHttpClient.getSwapRates({ symbols: [this.symbolName], from: today, to: today });
    },
    {
      makeAutoObservable: { value: observableRef },
      onError: (error) => {
        // Stopping the initializer cancels the request, which is no error to log.
        if (error instanceof RequestCancelledError) return;
        logger.error('[InterestInfoViewModel] Error fetching swap rates:', error);
      },
    },
  );

  readonly initializer = new InitializerStore(
    () => {
      const load = () => {
        // One that is under way may ask for the rates of yesterday.
        if (this.showSwapRates) this.requestSwapRates.fetch(undefined, { isRefresh: true });
      };
      // What this list holds is undone on stopping. The reaction compares its result, `false` or a
      // date such as `2026-03-11`, so it loads when the feature comes on or the date changes, and
      // not with each tick of the clock.
      return [
        reaction(() => this.showSwapRates && getUtcDate(), load, { fireImmediately: true }),
        retryWhileFailing(this.requestSwapRates, load),
        this.requestSwapRates.cancel,
      ];
    },
    { name: 'InterestInfoViewModel' },
  );

  get strings() {
    return this.stores.localeStore.strings.instrumentScreen.infoSheet;
  }

  get symbol(): ProtoOrvoSymbol | undefined {
    return this.stores.symbolListStore.get(this.symbolName);
  }

  get currency(): string {
    return this.stores.activeTradingAccountStore.activeAccount?.currency ?? 'AUD';
  }

  get swapConfig() {
    return this.stores.featureFlagsStore.get('SWAP_RATES_2025_06');
  }

  /**
   * Needs both a connector token and the flag; while either is missing, nothing is requested.
   */
  get showSwapRates(): boolean {
    const hasToken = !!this.stores.connectorUrlManagerStore.connectorDetails?.token;
    return hasToken && this.swapConfig?.payload?.enabled === true;
  }

  get swapRates(): ProtoOrvoSwapRate | undefined {
    // Matched by name, as the answer may carry other symbols. A symbol that is not in it counts as
    // not known.
    return this.requestSwapRates.value?.rates.find(({ symbol }) => symbol === this.symbolName);
  }

  get swapPercentageMarkUp(): typeof NO_MARK_UP {
    const { enabled, askMarkUp, bidMarkUp } =
      this.stores.featureFlagsStore.get('SWAP_MARKUP_2026_04')?.payload ?? {};
    // Both sides or neither: a configuration with one number missing is ignored as a whole.
    const isComplete = typeof askMarkUp === 'number' && typeof bidMarkUp === 'number';
    return enabled && isComplete ? { askMarkUp, bidMarkUp } : NO_MARK_UP;
  }

  get swapInPercentageOrPoints(): SwapQuoting {
    const category = this.stores.mobileSymbolTreeStore.findCategoryBySymbol(this.symbolName);
    return getSwapQuoting(this.symbolName, category, this.swapConfig?.payload);
  }

  get isPercentageSwap(): boolean {
    return this.swapInPercentageOrPoints === 'percentage';
  }

  get askInterestRateWithMarkUp(): number | undefined {
    return this.getInterestRateWithMarkUp('ask');
  }

  get bidInterestRateWithMarkUp(): number | undefined {
    return this.getInterestRateWithMarkUp('bid');
  }

  get multiplierForTripleSwap(): number {
    // Compares with the day whose night comes next, not the calendar's. Without rates the factor
    // is 1, which has no effect as the values are undefined then.
    return this.swapRates?.tripleChargeDay === getTodayName() ? TRIPLE_SWAP_MULTIPLIER : 1;
  }

  /**
   * Already tripled where that applies, so the rows and the fee must not multiply again. In per
   * cent this is a yearly rate, despite the name.
   */
  get askPoint(): number | undefined {
    return this.forTonight(this.isPercentageSwap ? this.askInterestRateWithMarkUp : this.swapRates?.askPoint);
  }

  get bidPoint(): number | undefined {
    return this.forTonight(this.isPercentageSwap ? this.bidInterestRateWithMarkUp : this.swapRates?.bidPoint);
  }

  get swapInfo() {
    const { swapRates, swapLong, swapShort } = this.strings.labels;
    return {
      title: swapRates,
      infoRows: [
        { id: 1, type: 'ask', label: swapLong, value: this.getSwapPointsFormattedValue(this.askPoint) },
        { id: 2, type: 'bid', label: swapShort, value: this.getSwapPointsFormattedValue(this.bidPoint) },
      ],
    };
  }

  /** Nothing while the rates are not known. */
  getSwapPoint(side: ProtoOrvoTradeSide): number | undefined {
    // Every side other than buy gets the bid value.
    return side === ProtoOrvoTradeSide.TRADE_SIDE_BUY ? this.askPoint : this.bidPoint;
  }

  getInterest(trade: OvernightTrade): string {
    return formatCost(
      this.stores.numericFormatterStore.formatCurrency,
      this.getExactFee(trade),
      this.currency,
      trade.isMasking,
    );
  }

  getDailyInterestRate(side: ProtoOrvoTradeSide): string {
    const point = this.getSwapPoint(side);
    // Unknown and zero are handled here because the formatter below gives the same dash for both.
    if (point === undefined) return `(${UNKNOWN_COST})`;
    if (point === 0) return `(${this.stores.numericFormatterStore.formatNumber({ value: '0', digits: 2 })})`;
    return `(${this.getSwapPointsFormattedValue(point)})`;
  }

  getSwapPointsFormattedValue(value: number | undefined): string {
    if (!value) return '-';
    const { closePrice, priceIncrement } = this.symbol ?? {};
    // Without a closing price or a price increment there is nothing to convert with, and the
    // percentage itself is shown.
    const points =
      this.isPercentageSwap && closePrice && priceIncrement
        ? this.convertSwapPercentageToPoints(value, closePrice, priceIncrement)
        : value;
    return this.stores.numericFormatterStore.formatNumber({
      value: String(points),
      digits: 2,
      shouldShowPositiveSign: true,
      defaultValue: '-',
    });
  }

  /**
   * With a rate of −3.1, a close of 1.1 and an increment of 0.00001: −3.41 ÷ (0.00001 × 36,000) =
   * −3.41 ÷ 0.36 ≈ −9.47 points. The increment must not be zero, which the caller checks.
   */
  convertSwapPercentageToPoints(rate: number, closePrice: number, priceIncrement: number): number {
    const divisor = new Exact(priceIncrement).times(PERCENTAGE_MULTIPLIER * ANNUAL_DAYS);
    return divide(new Exact(rate).times(closePrice), divisor).toNumber();
  }

  private getInterestRateWithMarkUp(side: 'ask' | 'bid'): number | undefined {
    if (!this.swapRates) return undefined;
    const rate = this.swapRates[`${side}InterestRate`];
    // A mark-up that the connector names is in its rate already.
    if (this.swapRates[`${side}MarkUp`] > 0) return rate;
    // Added exactly, so −3.1 with a mark-up of −0.5 is −3.6 without a binary remainder.
    return new Exact(rate).plus(this.swapPercentageMarkUp[`${side}MarkUp`]).toNumber();
  }

  private forTonight(value: number | undefined): number | undefined {
    // Zero and undefined pass through as they are, which keeps no interest distinct from not
    // known.
    return value ? new Exact(value).times(this.multiplierForTripleSwap).toNumber() : value;
  }

  private getExactFee({
    tradeSizeValue,
    lots = 0,
    conversionRate,
    side,
  }: OvernightTrade): Decimal | undefined {
    const point = this.getSwapPoint(side);
    // A point of 0 goes on and gives a fee of zero, but a conversion rate of 0 counts as not
    // known.
    if (point === undefined || !conversionRate) return undefined;
    const converted = new Exact(point).times(conversionRate);
    if (this.isPercentageSwap) {
      // The trade's value already contains lots and lot size, so they are not applied again: −3.1
      // × 0.9 × 110,000 ÷ 36,000 = −8.525.
      return divide(converted.times(tradeSizeValue), PERCENTAGE_MULTIPLIER * ANNUAL_DAYS);
    }
    const { symbol } = this;
    // Points become money through lots, lot size and pip size. Without the symbol the fee is
    // undefined and shows as dashes.
    return symbol && converted.times(lots).times(symbol.lotSize).times(symbol.pipSize);
  }
}
