/*
 * Turns one instrument's record into display texts: rows for sizes, margin and price step, a
 * commission with its tooltip, and trading sessions. The symbol is looked up by name, and the
 * getters derive from it in layers, down to a few private formatters, so a change in the symbol
 * list, the account, the locale or the rate reaches the texts through MobX. Figures that are zero,
 * absent or not finite are sorted out before any arithmetic and mostly end as a dash. The only
 * state of its own is whether the margin tiers are unfolded.
 */
import Decimal from 'decimal.js';
import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { logger } from '#/logging/logger';
import { ProtoOrvoCommissionType } from '#/protocol/generated/enums';
import type { ProtoOrvoMarginRateTier, ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { getFormattedTradingSessions } from '../logic/getFormattedTradingSessions';
import { getInstrumentMarginRate } from '../logic/getInstrumentMarginRate';
import { UNLIMITED_LOTS } from '../logic/readTerms';
import type { ConversionRateStore } from '../stores/ConversionRateStore';
import type { NumericFormatterStore } from '../stores/NumericFormatterStore';

const MISSING = '-';
const PERCENTAGE_MULTIPLIER = 100;
const COMMISSION_DECIMALS = 2;
/**
 * Stands in when the symbol states no step between order sizes.
 */
const DEFAULT_SIZE_INCREMENT = 0.1;

type Dependencies = {
  symbolListStore: { get: (name: string) => ProtoOrvoSymbol | undefined };
  activeTradingAccountStore: {
    activeAccount: { currency?: string } | undefined;
    isSpreadBetAccount: boolean;
  };
  conversionRateStore: Pick<ConversionRateStore, 'get'>;
  numericFormatterStore: Pick<NumericFormatterStore, 'formatNumber' | 'formatCurrency' | 'formatLotSize'>;
  localeStore: Pick<LocaleStore, 'strings' | 'dateFnsLocale'>;
  analyticsStore: { track: (event: 'Button Clicked', properties: Record<string, string>) => unknown };
};

/**
 * An undefined value differs from the dash: the margin row has it when there are no tiers.
 */
export type InfoRow = { id: number; label: string; value: string | undefined };

/**
 * Only a notional commission fills in the subtitle and the tooltip.
 */
export type CommissionRow = InfoRow & {
  subTitle?: string;
  tooltip?: InfoTabScreenViewModel['commissionTooltip'];
};

/**
 * Both volumes are in lots already, and tierNumber counts from 1.
 */
type TierVolumes = { tierNumber: number; previousStartVolume: number; currentVolume: number; units: string };

/** The connector sends 0 for a figure that it doesn't have. */
const isGiven = (figure: number | undefined): figure is number => figure !== 0 && Number.isFinite(figure);

/**
 * Gives a string so that trailing zeros survive: 4.6 becomes "4.60", and 0.005 rounds up to
 * "0.01".
 */
const toCommissionDecimals = (value: Decimal): string =>
  value.toFixed(COMMISSION_DECIMALS, Decimal.ROUND_HALF_UP);

/** The facts of one instrument, as the texts of its information tab. */
export class InfoTabScreenViewModel {
  readonly symbolName: string;
  private readonly stores: Dependencies;
  private _isMarginRateExpanded = false;

  constructor(stores: Dependencies, { symbol }: { symbol: string }) {
    this.stores = stores;
    this.symbolName = symbol;
    // The type argument names the private field, which TypeScript would otherwise reject as a key.
    // Getters left out of the list are not cached, but what they read is still tracked by the
    // computed value or reaction that calls them.
    makeObservable<this, '_isMarginRateExpanded'>(this, {
      _isMarginRateExpanded: observable,
      symbol: computed,
      contractSizeRow: computed,
      tradeSizeRow: computed,
      marginRateRow: computed,
      marginTierData: computed,
      minimumChangeRow: computed,
      commissionInfo: computed,
      commissionTooltip: computed,
      sessions: computed,
      onPressMarginRateToggle: actionBound,
      onLearnMorePress: actionBound,
    });
  }

  get symbol(): ProtoOrvoSymbol | undefined {
    return this.stores.symbolListStore.get(this.symbolName);
  }

  get symbolDescription(): string | undefined {
    return this.symbol?.description;
  }

  get strings() {
    return this.stores.localeStore.strings.instrumentScreen.infoSheet;
  }

  /**
   * An unknown symbol gives 0, which isGiven rejects, so callers must check before they divide by
   * it.
   */
  get lotSize(): number {
    return this.symbol?.lotSize ?? 0;
  }

  get isSpreadBetAccount(): boolean {
    return this.stores.activeTradingAccountStore.isSpreadBetAccount;
  }

  get accountCurrency(): string | undefined {
    return this.stores.activeTradingAccountStore.activeAccount?.currency;
  }

  get contractSizeRow(): InfoRow {
    // Taken off its store and called alone, so formatLotSize has to work without `this`.
    const { formatLotSize } = this.stores.numericFormatterStore;
    const value = isGiven(this.lotSize) ? formatLotSize(this.lotSize) : MISSING;
    return { id: 1, label: this.strings.labels.contractSize, value };
  }

  /**
   * Needs both bounds, and a largest size below UNLIMITED_LOTS; otherwise the whole range is a
   * dash, even if the smallest size is known. Sizes of 0.01 and 100 give "0.01–100".
   */
  get tradeSizeRow(): InfoRow {
    const { tradeLotSize, tradeStakeSize } = this.strings.labels;
    const { minOrderSize, maxOrderSize } = this.symbol ?? {};
    const value =
      isGiven(minOrderSize) && isGiven(maxOrderSize) && maxOrderSize < UNLIMITED_LOTS
        ? `${this.formatVolume(minOrderSize)}–${this.stores.numericFormatterStore.formatLotSize(maxOrderSize)}`
        : MISSING;
    return { id: 2, label: this.isSpreadBetAccount ? tradeStakeSize : tradeLotSize, value };
  }

  get marginRateTiers(): ProtoOrvoMarginRateTier[] {
    return this.symbol?.marginRate?.tiers ?? [];
  }

  /**
   * Joins the first and last tier's rates, so it relies on the order of the tiers. Rates of
   * 0.0333, 0.05 and 0.2 show as "3.330% - 20.000%", one tier shows its rate alone, and no tiers
   * leave the value undefined.
   */
  get marginRateRow(): InfoRow {
    const rates = this.marginTierData.map(({ marginRate }) => marginRate);
    const value = rates.length > 1 ? `${rates[0]} - ${rates.at(-1)}` : rates[0];
    return { id: 3, label: this.strings.labels.marginRate, value };
  }

  /**
   * Tier ends come in units and are shown in lots: with a lot of 100,000, an end of 5,000,000 is
   * 50 lots. The margin rate doesn't depend on the lot size, so it is still shown when the volumes
   * are dashes.
   */
  get marginTierData() {
    const { lotSize, marginRateTiers: tiers } = this;
    const units = this.isSpreadBetAccount ? this.strings.labels.stakes : this.strings.labels.lots;
    // The default of 0 serves the first tier, which has no predecessor. It is called only after
    // the lot size has been checked, as dividing by 0 would give Infinity or NaN.
    const toLots = (volume = 0) => new Decimal(Number(volume)).div(lotSize).toNumber();
    return tiers.map((tier, index) => ({
      tier,
      index,
      tierNumber: index + 1,
      tierVolumeRange: isGiven(lotSize)
        ? this.formatTierVolumeRange({
            tierNumber: index + 1,
            previousStartVolume: toLots(tiers[index - 1]?.endVolume),
            currentVolume: toLots(tier.endVolume),
            units,
          })
        : MISSING,
      marginRate: this.stores.numericFormatterStore.formatNumber({
        value: getInstrumentMarginRate(tier.value),
        digits: 3,
        shouldShowUnit: true,
        defaultValue: MISSING,
      }),
    }));
  }

  get isMarginRateExpandable(): boolean {
    return this.marginRateTiers.length > 1;
  }

  get isMarginRateExpanded(): boolean {
    return this._isMarginRateExpanded;
  }

  /**
   * Borrows the volume formatter, which sets no number of digits, so a step as small as 0.00000001
   * can be shown in full.
   */
  get minimumChangeRow(): InfoRow {
    const increment = this.symbol?.priceIncrement;
    const value = isGiven(increment) ? this.formatVolume(increment) : MISSING;
    return { id: 4, label: this.strings.labels.minimumChange, value };
  }

  /** Only the first commission counts, and only if it costs something. */
  get commission() {
    const first = this.symbol?.commissions[0];
    // A type of 0 counts as absent too. Both checks also narrow the types for the callers.
    return isGiven(first?.type) && isGiven(first.value) ? first : undefined;
  }

  /**
   * Follows the row itself, so it stays false for the types that carry no tooltip.
   */
  get showCommissionsTooltip(): boolean {
    return this.commissionInfo?.tooltip !== undefined;
  }

  /**
   * Undefined means that there is no row at all, whereas a dash means a commission whose amount
   * can't be shown. Only the notional case reads the conversion rate, so the other types never ask
   * the store for one.
   */
  get commissionInfo(): CommissionRow | undefined {
    if (!this.commission) return undefined;
    const { labels } = this.strings;
    const { type } = this.commission;
    const value = new Decimal(this.commission.value);
    switch (type) {
      case ProtoOrvoCommissionType.COMMISSION_TYPE_CPS_TRADE: {
        // A fraction becomes a percentage: 0.0005 × 100 gives "0.05 %".
        const percent = toCommissionDecimals(value.times(PERCENTAGE_MULTIPLIER));
        return { id: 5, label: labels.commissionPerSide, value: `${percent} %` };
      }
      case ProtoOrvoCommissionType.COMMISSION_TYPE_CPS_CONTRACT:
        return {
          id: 5,
          label: labels.commissionPerSide,
          value: `${value.toFixed()} ${labels.commissionPerShare}`,
        };
      case ProtoOrvoCommissionType.COMMISSION_TYPE_CPS_NOTIONAL:
        return {
          id: 5,
          label: labels.commission,
          value: this.commissionNotionalValue,
          subTitle: labels.commissionNotionalSubLabel,
          tooltip: this.commissionTooltip,
        };
      default:
        // Runs inside a computed value, so the warning can repeat whenever the row is worked out
        // again.
        logger.warn(
          `[InfoTabScreenViewModel] Unhandled commission type: ${type} for symbol: ${this.symbolName}`,
        );
        return { id: 5, label: labels.commission, value: MISSING };
    }
  }

  /** Polled for as long as it is observed. */
  get conversionRate(): number | undefined {
    const from = this.commission?.currency;
    const to = this.accountCurrency;
    // Both currencies must be known before the store is asked.
    return from && to ? this.stores.conversionRateStore.get(from, to) : undefined;
  }

  /**
   * A rate of 1 leaves the amount as it was, so it counts as no conversion, just like a missing
   * rate.
   */
  get hasAccountCurrencyConversion(): boolean {
    return isGiven(this.conversionRate) && this.conversionRate !== 1;
  }

  /**
   * A value of 0.00005 on a lot of 100,000 at a rate of 0.92 gives 4.60 in the account's currency.
   * Until the rate arrives it is a dash.
   */
  get commissionNotionalValue(): string {
    return this.formatCommissionOfOneLot(this.conversionRate, this.accountCurrency) ?? MISSING;
  }

  /**
   * The fixed rate of 1 keeps the amount in the commission's own currency, so it is there before
   * any conversion rate is.
   */
  get formattedValueBeforeConversion(): string | undefined {
    return this.formatCommissionOfOneLot(1, this.commission?.currency);
  }

  /**
   * The wording depends on the conversion: without one, the sentence goes on after the linked
   * word; with one, that part is undefined. The note on the converted amount is left undefined
   * when the lot size is missing.
   */
  get commissionTooltip() {
    const { labels, tooltip } = this.strings;
    const { hasAccountCurrencyConversion, formattedValueBeforeConversion: valueBeforeConversion } = this;
    return {
      hasAccountCurrencyConversion,
      title: labels.commission,
      lowerThanLot: hasAccountCurrencyConversion ? tooltip.lowerThanLot : tooltip.lowerThanLotBeforeLink,
      linkedWord: tooltip.linkedWord,
      lowerThanLotAfterLink: hasAccountCurrencyConversion ? undefined : tooltip.lowerThanLotAfterLink,
      convertedInfo: valueBeforeConversion && tooltip.convertedInfo(valueBeforeConversion),
      valueBeforeConversion,
    };
  }

  get sessions(): string {
    return getFormattedTradingSessions(this.symbol?.tradingSessions ?? [], this.stores.localeStore);
  }

  onPressMarginRateToggle(): void {
    this._isMarginRateExpanded = !this._isMarginRateExpanded;
  }

  onLearnMorePress(): void {
    this.stores.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: 'Learn more',
      location: 'Instrument - Info',
    });
  }

  /**
   * The last tier is open-ended and prints the previous end unchanged, as in "100 + lots". Every
   * other tier starts one order step after the previous end, so that neighbours don't share a
   * volume: 50 and a step of 0.01 give 50.01.
   */
  formatTierVolumeRange({ tierNumber, previousStartVolume, currentVolume, units }: TierVolumes): string {
    if (tierNumber === this.marginRateTiers.length)
      return `${this.formatVolume(previousStartVolume)} + ${units}`;
    const increment = this.symbol?.minOrderSizeIncrement ?? DEFAULT_SIZE_INCREMENT;
    // Decimal keeps the sum exact, as 0.2 + 0.1 in doubles would show as 0.30000000000000004.
    const start = new Decimal(previousStartVolume).plus(increment).toNumber();
    return `${this.formatVolume(start)} - ${this.formatVolume(currentVolume)} ${units}`;
  }

  private formatVolume(volume: number): string {
    return this.stores.numericFormatterStore.formatNumber({ value: String(volume), defaultValue: MISSING });
  }

  /**
   * Multiplies value, lot size and rate exactly and rounds once at the end, so no rounding error
   * is scaled up. Undefined means that one of the factors is missing, and the caller chooses what
   * to show instead.
   */
  private formatCommissionOfOneLot(rate: number | undefined, currencyCode?: string): string | undefined {
    if (!this.commission || !isGiven(this.lotSize) || !isGiven(rate)) return undefined;
    const value = toCommissionDecimals(new Decimal(this.commission.value).times(this.lotSize).times(rate));
    return this.stores.numericFormatterStore.formatCurrency({ value, currencyCode, isMasking: false });
  }
}
