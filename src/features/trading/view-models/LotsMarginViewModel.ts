import { actionBound, computed, makeObservable, observable, observe } from 'mobx';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { StringTable } from '#/localisation/logic/messageTypes';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { InitializerStore } from '#/state/InitializerStore';
import { getDecimalPlacesFromIncrement } from '../logic/decimalPlaces';
import { Exact } from '../logic/Exact';
import { findMaxAllowedLots, getNearestTradeableLots } from '../logic/findMaxAllowedLots';
import { getLotsTexts } from '../logic/getLotsTexts';
import type { LotSizeStore } from '../stores/LotSizeStore';
import { DEFAULT_VALUE, type MarginDetails, type MarginDetailsViewModel } from './MarginDetailsViewModel';

type Dependencies = {
  readonly lotSizeStore: Pick<LotSizeStore, 'get' | 'set'>;
  readonly symbolListStore: { get: (name: string) => ProtoOrvoSymbol | undefined };
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly activeTradingAccountStore: { readonly isSpreadBetAccount: boolean };
  readonly numericFormatterStore: Pick<NumericFormatterStore, 'formatNumber'>;
};

type Parameters = {
  symbolName: string;
  /** Of the same instrument. The rest of the ticket uses it too. */
  marginDetailsViewModel: MarginDetailsViewModel;
  /** Without a field that says what is wrong with a size, only one that can be traded may show. */
  hasField?: boolean;
};

const SLIDER = {
  stepSize: 52,
  /** The slider ends a little beyond what the margin affords, where the size shows as too large. */
  maxStepPercent: 1.04,
} as const;

const HALF_A_CENT = 0.005;

/** The slider for the size of an order: how far it reaches, and what the chosen size takes of the free margin. */
export class LotsMarginViewModel {
  tradeSide: ProtoOrvoTradeSide = ProtoOrvoTradeSide.TRADE_SIDE_BUY;

  private readonly stores: Dependencies;
  private readonly parameters: Parameters;
  private lastAllowedMaxLots = 0;

  constructor(stores: Dependencies, parameters: Parameters) {
    this.stores = stores;
    this.parameters = parameters;
    makeObservable(this, {
      tradeSide: observable,
      maxSliderValue: computed,
      minRawMarginRequired: computed,
      allowedMaxLots: computed,
      isSliderThumbHidden: computed,
      isMinMarginRequiredAffordable: computed,
      lotsValue: computed,
      isInsufficientMargin: computed,
      marginRequiredValue: computed,
      onMarginRequiredLabelPress: actionBound,
      onTradeSideChange: actionBound,
      onSliderValueChange: actionBound,
      onAddFundsPress: actionBound,
    });
  }

  /** While it runs, the largest size is searched for once a price, also for those who ask outside of a view. */
  readonly initializer = new InitializerStore(() => observe(this, 'allowedMaxLots', () => {}), {
    name: 'LotsMarginViewModel',
  });

  get symbolInfo(): ProtoOrvoSymbol | undefined {
    return this.stores.symbolListStore.get(this.parameters.symbolName);
  }

  get strings(): StringTable {
    return this.stores.localeStore.strings;
  }

  get marginDetailsViewModel(): MarginDetailsViewModel {
    return this.parameters.marginDetailsViewModel;
  }

  get availableMargin(): string {
    return this.marginDetailsViewModel.availableMargin;
  }

  get minLotsValue(): number {
    return this.symbolInfo?.minOrderSize ?? 0;
  }

  get minLotsIncrement(): number {
    return this.symbolInfo?.minOrderSizeIncrement ?? 0;
  }

  get maxLotsValue(): number {
    return this.symbolInfo?.maxOrderSize ?? 0;
  }

  get minSliderValue(): number {
    return this.minLotsValue;
  }

  get maxSliderValue(): number {
    const { allowedMaxLots, maxLotsValue, minLotsIncrement } = this;
    const beyond = Exact.mul(allowedMaxLots, SLIDER.maxStepPercent).toNumber();
    return Math.min(maxLotsValue, getNearestTradeableLots({ minIncrement: minLotsIncrement, lots: beyond }));
  }

  get minRawMarginRequired(): number {
    return this.getMarginRequiredDetails(this.minLotsValue).rawMargin;
  }

  /** The largest size that the free margin affords. While no margin can be worked out, every size is. */
  get allowedMaxLots(): number {
    const { marginDetailsViewModel, maxLotsValue, minLotsIncrement, minLotsValue } = this;
    const { freeMargin = 0 } = marginDetailsViewModel;
    if (freeMargin <= 0 || !minLotsValue || !maxLotsValue) return 0;
    const calculateMarginRequired = (lots: number) => this.getMarginRequiredDetails(lots).rawMargin;
    const isAffordable = (lots: number) =>
      lots <= maxLotsValue && calculateMarginRequired(lots) <= freeMargin;

    // Hardly a price changes the answer, and to see that takes two sizes in place of a search through many.
    const last = this.lastAllowedMaxLots;
    if (isAffordable(last) && !isAffordable(Exact.add(last, minLotsIncrement).toNumber())) return last;

    const found = findMaxAllowedLots({
      availableMargin: freeMargin,
      // At least. It is known to the cent, which for a small size may be a good part of it.
      marginPerLot: Math.max(0, this.minRawMarginRequired - HALF_A_CENT) / minLotsValue,
      minLotsIncrement,
      // Halved so often, the range is narrower than half an increment.
      maxIterations: Math.min(SLIDER.stepSize, Math.ceil(Math.log2(maxLotsValue / minLotsIncrement)) + 2),
      minTradeableLots: minLotsValue,
      maxTradeableLots: maxLotsValue,
      calculateMarginRequired,
    });
    this.lastAllowedMaxLots = getNearestTradeableLots({ minIncrement: minLotsIncrement, lots: found });
    return this.lastAllowedMaxLots;
  }

  get sliderStepSize(): number {
    return SLIDER.stepSize;
  }

  get normalizerValue(): number {
    return this.minLotsIncrement ? 1 / this.minLotsIncrement : 1;
  }

  get isSliderThumbHidden(): boolean {
    return !this.symbolInfo || (this.marginDetailsViewModel.freeMargin ?? 0) <= 0;
  }

  /** Not before the margin is known: until then nobody can tell how far the slider reaches. */
  get isMinMarginRequiredAffordable(): boolean {
    const { freeMargin = 0 } = this.marginDetailsViewModel;
    const { margin, rawMargin } = this.getMarginRequiredDetails(this.minLotsValue);
    return margin !== DEFAULT_VALUE && rawMargin < freeMargin;
  }

  get isSliderDisabled(): boolean {
    return this.isSliderThumbHidden || !this.isMinMarginRequiredAffordable;
  }

  get lotsValue(): number {
    const { minLotsValue, parameters, stores } = this;
    const lots = stores.lotSizeStore.get(parameters.symbolName) ?? minLotsValue;
    return parameters.hasField === false ? this.makeTradeable(lots) : lots;
  }

  /** A size beyond the instrument's largest is wrong for another reason, and an unknown margin is not too small. */
  get isInsufficientMargin(): boolean {
    if (this.marginDetailsViewModel.freeMargin === undefined) return false;
    return Math.min(this.lotsValue, this.maxLotsValue) > this.allowedMaxLots;
  }

  get errorMessage(): string | undefined {
    return this.isInsufficientMargin ? this.strings.orderEntryScreen.lots.error.lowMargin : undefined;
  }

  get lotsLabel(): string {
    return getLotsTexts(this.strings, this.stores.activeTradingAccountStore).label;
  }

  get formattedLots(): string | undefined {
    const { lotsValue, minLotsIncrement } = this;
    if (!lotsValue) return undefined;
    return this.stores.numericFormatterStore.formatNumber({
      value: String(lotsValue),
      digits: getDecimalPlacesFromIncrement(minLotsIncrement),
    });
  }

  get marginRequiredValue(): string {
    return this.getMarginRequiredDetails(this.lotsValue).margin;
  }

  /** Of a market order on the chosen side. */
  readonly getMarginRequiredDetails = (lots: number): MarginDetails => {
    const { getMarketBuyMarginDetails, getMarketSellMarginDetails } = this.marginDetailsViewModel;
    return this.tradeSide === ProtoOrvoTradeSide.TRADE_SIDE_BUY
      ? getMarketBuyMarginDetails(lots)
      : getMarketSellMarginDetails(lots);
  };

  onMarginRequiredLabelPress(): void {
    this.marginDetailsViewModel.onTooltipPress();
  }

  onTradeSideChange(side: ProtoOrvoTradeSide): void {
    this.tradeSide = side;
  }

  onSliderValueChange(lots: number): void {
    this.stores.lotSizeStore.set(this.parameters.symbolName, lots);
  }

  onAddFundsPress(): void {
    if (this.isInsufficientMargin) this.marginDetailsViewModel.onAddFundsPress();
  }

  /** Never more than was typed, but for the smallest size. */
  private makeTradeable(lots: number): number {
    const { maxLotsValue, minLotsIncrement, minLotsValue } = this;
    const below = minLotsIncrement
      ? new Exact(lots).toNearest(minLotsIncrement, Exact.ROUND_FLOOR).toNumber()
      : lots;
    return Math.max(minLotsValue, Math.min(maxLotsValue, below));
  }
}
