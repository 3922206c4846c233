import { computed, makeObservable, observable, observableRef } from 'mobx';
import { getDecimalPlacesFromIncrement } from '../../logic/decimalPlaces';
import { Exact } from '../../logic/Exact';
import type { PriceSyncStore } from '../../stores/PriceSyncStore';
import { DEFAULT_VALUE } from '../MarginDetailsViewModel';
import { type InputStepperEvent, NumericStepperViewModel } from '../NumericStepperViewModel';
import type { ProtectionSymbol, SLTPSection, SLTPViewModelDeps } from './SLTPViewModel';

/** Of amounts of money. */
export const AMOUNT_DECIMALS_PLACES = 2;

export type ProtectionInputParams = {
  section: SLTPSection;
  /** Shared by the three inputs of one protection. */
  priceSyncStore: PriceSyncStore;
  onEvent: (event: InputStepperEvent) => void;
  /** The trade has the protection as it stands, so nothing needs to be worked out to keep it. */
  isSaved?: () => boolean;
};

/** How an input writes its numbers. */
export type NumberScale = {
  decimalPlaces: number;
  step: number;
  stepsToMultiples?: boolean;
  allowNegativeValue?: boolean;
  shouldShowPositiveSign?: boolean;
  /** Of prices. */
  getMarketPrice?: () => number | undefined;
};

/** A stop loss or take profit in one unit: the field for it, and the protection in every unit. */
export abstract class ProtectionInputViewModel {
  /** Missing until the instrument and a price are known. */
  input: NumericStepperViewModel | undefined = undefined;
  /** The field has been changed, and nobody can say yet which price that means: it may be empty. */
  isUnread = false;

  protected readonly host: SLTPViewModelDeps;
  protected readonly params: ProtectionInputParams;

  constructor(host: SLTPViewModelDeps, params: ProtectionInputParams) {
    this.host = host;
    this.params = params;
    makeObservable<this, 'bounds'>(this, { input: observableRef, isUnread: observable, bounds: computed });
  }

  /** The price that a number in the field means; nothing while something is missing to tell. */
  abstract getPrice(value: number): number | undefined;

  protected abstract getValue(price: number | undefined): number | undefined;

  protected abstract getScale(symbol: ProtectionSymbol): NumberScale;

  protected abstract getMinMessage(bound: string): string;

  protected abstract getMaxMessage(bound: string): string;

  get isStopLoss(): boolean {
    return this.params.section === 'SL';
  }

  /** Nothing while the field says another one. */
  get price(): number | undefined {
    return this.isUnread ? undefined : this.params.priceSyncStore.price;
  }

  /** What the trade gains, or loses, at the price. */
  get amount(): number | undefined {
    return this.params.priceSyncStore.getAmountFromPrice({ ...this.trade, price: this.price });
  }

  get pips(): number | undefined {
    return this.params.priceSyncStore.getPipsFromPrice({ ...this.trade, price: this.price });
  }

  get displayPrice(): string {
    return this.write(this.price, this.host.symbol?.digits);
  }

  get displayPips(): string {
    return this.write(this.pips, 1);
  }

  get displayAmount(): string {
    return this.writeAmount(this.amount);
  }

  /** What the trade gains, or loses, at another price. */
  getDisplayAmountAt(price: number | undefined): string {
    return this.writeAmount(this.params.priceSyncStore.getAmountFromPrice({ ...this.trade, price }));
  }

  get min(): number | undefined {
    return this.bounds?.min;
  }

  get max(): number | undefined {
    return this.bounds?.max;
  }

  /** Brings the field in step with the shared price. */
  showPrice(): void {
    const { price } = this.params.priceSyncStore;
    const value = this.getValue(price);
    if (!this.input) this.input = price === undefined ? undefined : this.createInput(value);
    else if (value !== undefined) this.input.onValueChange(value);
    if (value !== undefined) this.isUnread = false;
  }

  /** Forgets what was typed. */
  reset(): void {
    this.input = undefined;
    this.isUnread = false;
  }

  /** What is wrong with the text of the field. An empty one has no message. */
  readonly validate = (text: string): string | undefined => {
    const { conversionRate, numericFormatterStore, strings, symbol, takesNoAmounts } = this.host;
    if (!text.trim() || !symbol) return undefined;
    const plain = numericFormatterStore.normalizeNumericInput(text);
    if (!/\d/.test(plain)) {
      const { slMissing, tpMissing } = strings.tradingScreen.orderEntry.validationErrorMessages;
      return this.isStopLoss ? slMissing : tpMissing;
    }
    const value = Number(plain);
    const { min = Number.NaN, max = Number.NaN } = this.bounds ?? {};
    // The stop loss of a position in profit may lie where the position was opened.
    if (value === 0 && !(min <= 0 && max >= 0)) return this.messages.cannotBeZero;

    const { decimalPlaces: digits, shouldShowPositiveSign } = this.getScale(symbol);
    const write = (bound: number) =>
      numericFormatterStore.formatNumber({ value: String(bound), digits, shouldShowPositiveSign });
    // As exact as the field can be.
    const round = (bound: number) => new Exact(bound).toDecimalPlaces(digits).toNumber();
    if (value < round(min)) return this.getMinMessage(write(min));
    if (value > round(max)) return this.getMaxMessage(write(max));
    if (this.params.isSaved?.()) return undefined;
    const unit = this.findUnitFault(value, digits);
    if (unit || conversionRate || takesNoAmounts) return unit;
    return strings.sltpToggleComponent.validation.conversionRate;
  };

  /** What is wrong with a number within its bounds, that a finer or a coarser one would not have. */
  protected findUnitFault(value: number, decimalPlaces: number): string | undefined {
    if (getDecimalPlacesFromIncrement(value) <= decimalPlaces) return undefined;
    const { maxDecimals, wholeNumber } = this.host.strings.numberInput;
    return decimalPlaces ? maxDecimals(decimalPlaces) : wholeNumber;
  }

  protected get messages() {
    const { stopLoss, takeProfit } = this.host.strings.sltpToggleComponent;
    return (this.isStopLoss ? stopLoss : takeProfit).validation;
  }

  /** A zero means that the figure is not known yet. */
  protected get trade() {
    const { conversionRate, entryPrice, side, symbol, volume } = this.host;
    return {
      isStopLoss: this.isStopLoss,
      side: side || undefined,
      entryPrice: entryPrice || undefined,
      pipSize: symbol?.pipSize || undefined,
      priceIncrement: symbol?.priceIncrement || undefined,
      volume: volume || undefined,
      conversionRate: conversionRate || undefined,
    };
  }

  /** The least and the most that the field may hold. */
  private get bounds(): { min: number; max: number } | undefined {
    const { priceSyncStore } = this.params;
    const { closingPrice, protectionDistances, validationPriceBasis } = this.host;
    const basis = (this.isStopLoss && closingPrice) || validationPriceBasis;
    const { pipSize = 0, priceIncrement } = this.trade;
    const distance = Exact.mul(protectionDistances?.least ?? 0, pipSize).toNumber();
    const range = {
      ...this.trade,
      entryPrice: basis || undefined,
      priceIncrement: priceIncrement && Math.max(priceIncrement, distance),
    };
    const oneEnd = this.getValue(priceSyncStore.getMinimumPrice(range));
    const otherEnd = this.getValue(priceSyncStore.getMaximumPrice(range));
    if (oneEnd === undefined || otherEnd === undefined) return undefined;
    return { min: Math.min(oneEnd, otherEnd), max: Math.max(oneEnd, otherEnd) };
  }

  private createInput(defaultValue: number | undefined): NumericStepperViewModel | undefined {
    const { numericFormatterStore, symbol } = this.host;
    if (!symbol) return undefined;
    const { allowNegativeValue, decimalPlaces, getMarketPrice, step, stepsToMultiples } =
      this.getScale(symbol);
    return new NumericStepperViewModel({
      defaultValue,
      min: () => this.min,
      max: () => this.max,
      decimalPlaces,
      increaseBy: step,
      decreaseBy: step,
      stepsToMultiples,
      allowNegativeValue,
      getMarketPrice,
      validate: this.validate,
      onEvent: this.params.onEvent,
      localeStore: this.host,
      numericFormatterStore,
    });
  }

  private writeAmount(amount: number | undefined): string {
    const { accountCurrency: currencyCode, isMasking, numericFormatterStore } = this.host;
    if (amount === undefined || !currencyCode) return DEFAULT_VALUE;
    return numericFormatterStore.formatCurrency({
      value: String(amount),
      currencyCode,
      numberOfDigits: AMOUNT_DECIMALS_PLACES,
      shouldShowPositiveSign: true,
      isMasking,
    });
  }

  private write(value: number | undefined, digits: number | undefined): string {
    if (value === undefined) return DEFAULT_VALUE;
    return this.host.numericFormatterStore.formatNumber({ value: String(value), digits });
  }
}
