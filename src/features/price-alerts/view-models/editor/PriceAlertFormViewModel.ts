import { actionBound, computed, makeObservable, observable, observableRef, untracked } from 'mobx';
import { DEFAULT_DECIMAL_PLACES } from '#/features/instruments/logic/dailyChange';
import { isPrice } from '#/features/instruments/logic/isPrice';
import { isUsableDigits } from '#/features/instruments/logic/numericalFormatter';
import { applyLocaleSeparators } from '#/features/instruments/logic/separators';
import type { MarketDataStore } from '#/features/instruments/stores/MarketDataStore';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import type { SymbolListStore } from '#/features/instruments/stores/SymbolListStore';
import type { SymbolStore } from '#/features/instruments/stores/SymbolStore';
import { Exact } from '#/features/trading/logic/Exact';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { SingleSelectionStore } from '#/state/SingleSelectionStore';
import { ValueStore } from '#/state/ValueStore';
import { calculateDistance, type PriceDistance } from '../../logic/calculateDistance';
import type { PriceAlertTab } from '../../logic/PriceAlertTab';
import { fitPriceText, getPriceStep, MAXIMUM_PRICE_DIGITS, writePrice } from '../../logic/priceText';
import { CounterByIntervalStore } from './CounterByIntervalStore';
import { InitialStore } from './InitialStore';

export type PriceAlertFormDependencies = {
  readonly marketDataStore: Pick<MarketDataStore, 'get'>;
  readonly symbolListStore: Pick<SymbolListStore, 'get' | 'isMarketClosed'>;
  readonly numericFormatterStore: Pick<
    NumericFormatterStore,
    'canonicalizeKeyboardInput' | 'formatCurrency' | 'formatNumber' | 'separators'
  >;
  readonly localeStore: Pick<LocaleStore, 'isRTL' | 'strings'>;
};

export type PriceAlertParameters = {
  symbol: string;
  /** Of the alert to change. */
  alertId?: number;
  /** The list that it was opened from. */
  editSource?: PriceAlertTab;
};

type FormState = {
  isRepeatable: boolean;
  note: string;
  price: string;
  tradeSide: ProtoOrvoTradeSide;
  distance: string;
};

const { TRADE_SIDE_BUY, TRADE_SIDE_SELL } = ProtoOrvoTradeSide;
const PERCENTAGE_DIGITS = 2;

/** What the user enters for a price alert. The price follows the market until somebody sets it. */
export class PriceAlertFormViewModel<Dependencies extends PriceAlertFormDependencies> {
  readonly maximumNoteCharacters = 50;
  readonly maximumPriceDigits = MAXIMUM_PRICE_DIGITS;
  readonly delayBetweenStepsForLongPress = 50;

  isRepeatable = false;
  hasUserModifiedPrice = false;
  selectedPercentage: number | undefined = undefined;
  initState: InitialStore<FormState>;

  protected readonly stores: Dependencies;
  protected readonly params: PriceAlertParameters;

  readonly tradeSideSelection = new SingleSelectionStore<ProtoOrvoTradeSide>(TRADE_SIDE_SELL);

  /** Digits with an optional ".", whatever the language. */
  readonly priceInputStore = new ValueStore<string>('', {
    name: 'price',
    mapSet: (next, previous) => fitPriceText(next, previous, this.numberOfDigits),
  });

  readonly noteInputStore = new ValueStore<string>('', {
    name: 'note',
    validate: (note) =>
      note.length > this.maximumNoteCharacters
        ? this.stores.localeStore.strings.priceAlerts.note.errorMore50
        : undefined,
  });

  readonly counterLongPlus = this.createCounter(1);
  readonly counterLongMinus = this.createCounter(-1);

  constructor(stores: Dependencies, params: PriceAlertParameters) {
    this.stores = stores;
    this.params = params;
    this.initState = untracked(() => {
      this.followMarket();
      return this.track({ followsDistance: true });
    });
    makeObservable<this, 'edit' | 'followMarket'>(this, {
      isRepeatable: observable,
      hasUserModifiedPrice: observable,
      selectedPercentage: observable,
      initState: observableRef,
      distance: computed,
      edit: actionBound,
      followMarket: actionBound,
      normalizePriceInput: actionBound,
      onSelectTradeSide: actionBound,
      onSelectOneTimeAlertMode: actionBound,
      onSelectRecurringAlertMode: actionBound,
    });
  }

  get symbolName(): string {
    return this.params.symbol;
  }

  get title(): string {
    return this.symbolName;
  }

  get marketData(): SymbolStore {
    return this.stores.marketDataStore.get(this.symbolName);
  }

  get isMarketDataLoading(): boolean {
    return this.marketData.isLoading;
  }

  get isMarketOpen(): boolean {
    return !this.stores.symbolListStore.isMarketClosed(this.symbolName);
  }

  get isBuy(): boolean {
    return this.tradeSideSelection.selected === TRADE_SIDE_BUY;
  }

  /** The price that the alert watches, as far as the market has one. */
  get marketPrice(): number | undefined {
    const { item } = this.marketData;
    const price = this.isBuy ? item?.ask : item?.bid;
    return isPrice(price) ? price : undefined;
  }

  get formattedMarketPrice(): string {
    return this.marketPrice === undefined
      ? '-'
      : this.stores.numericFormatterStore.formatNumber({
          value: String(this.marketPrice),
          digits: this.numberOfDigits,
        });
  }

  get numberOfDigits(): number {
    const digits = this.stores.symbolListStore.get(this.symbolName)?.digits;
    return isUsableDigits(digits) ? digits : DEFAULT_DECIMAL_PLACES;
  }

  /** The price that the field says, and no number while it says none. */
  get targetPrice(): number {
    return this.priceInputStore.value ? Number(this.priceInputStore.value) : Number.NaN;
  }

  /** The price as shown. */
  get value(): string {
    return applyLocaleSeparators(this.priceInputStore.value, this.stores.numericFormatterStore.separators);
  }

  get pricePlaceholder(): string {
    return applyLocaleSeparators(
      writePrice(0, this.numberOfDigits),
      this.stores.numericFormatterStore.separators,
    );
  }

  get distance(): PriceDistance {
    const { formatCurrency, formatNumber } = this.stores.numericFormatterStore;
    return calculateDistance({
      inputPrice: Number(this.priceInputStore.value),
      marketPrice: this.marketPrice ?? Number.NaN,
      numberOfDigits: this.numberOfDigits,
      percentageNumberOfDigits: PERCENTAGE_DIGITS,
      isRTL: this.stores.localeStore.isRTL,
      formatNumber,
      formatCurrency,
    });
  }

  get isPricesAvailable(): boolean {
    return this.marketPrice !== undefined && Number.isFinite(this.targetPrice);
  }

  get initialPositionForSlider(): number {
    return this.initState.initialState.tradeSide === TRADE_SIDE_BUY ? 1 : 0;
  }

  readonly onChangePrice = (text: string): void => {
    const plain = this.stores.numericFormatterStore.canonicalizeKeyboardInput(text, this.value);
    this.edit(plain);
  };

  /** Gives the price the instrument's decimals. */
  normalizePriceInput(): void {
    if (Number.isFinite(this.targetPrice)) this.setPrice(this.priceInputStore.value);
  }

  readonly onPressPlus = (): void => this.changePriceByAddition(1);
  readonly onPressMinus = (): void => this.changePriceByAddition(-1);

  readonly onPressInLongPlus = (): void => this.hold(this.counterLongPlus);
  readonly onPressInLongMinus = (): void => this.hold(this.counterLongMinus);
  readonly onPressOutLongPlus = (): void => this.counterLongPlus.stop();
  readonly onPressOutLongMinus = (): void => this.counterLongMinus.stop();

  readonly onPressPercentageButton = (percentage: number): void => {
    const { marketPrice, numberOfDigits } = this;
    if (marketPrice === undefined) return;
    const factor = new Exact(percentage).div(100).plus(1);
    this.edit(writePrice(factor.times(marketPrice).toFixed(), numberOfDigits), percentage);
  };

  onSelectTradeSide(index: number): void {
    this.tradeSideSelection.setSelected(index === 0 ? TRADE_SIDE_SELL : TRADE_SIDE_BUY);
    this.followMarket();
  }

  onSelectOneTimeAlertMode(): void {
    this.isRepeatable = false;
  }

  onSelectRecurringAlertMode(): void {
    this.isRepeatable = true;
  }

  /** Sets the price to the market's, unless somebody has set it. */
  protected followMarket(): void {
    if (!this.hasUserModifiedPrice && this.marketPrice !== undefined) this.setPrice(this.marketPrice);
  }

  protected setPrice(price: number | string): void {
    this.priceInputStore.setValue(writePrice(price, this.numberOfDigits));
  }

  /** Of an alert that exists, a move of the market is no change. */
  protected track({ followsDistance }: { followsDistance: boolean }): InitialStore<FormState> {
    const computeNextState = () => ({
      isRepeatable: this.isRepeatable,
      note: this.noteInputStore.value,
      price: this.priceInputStore.value,
      tradeSide: this.tradeSideSelection.selected,
      distance: followsDistance ? this.distance.value : '',
    });
    return new InitialStore({ initialState: computeNextState(), computeNextState });
  }

  private edit(price: string, percentage?: number): void {
    this.hasUserModifiedPrice = true;
    this.selectedPercentage = percentage;
    this.priceInputStore.setValue(price);
  }

  private changePriceByAddition(steps: number): void {
    const { numberOfDigits } = this;
    const step = getPriceStep(numberOfDigits);
    const sum = new Exact(this.targetPrice || 0).plus(step * steps);
    const text = writePrice(Exact.max(sum, step).toFixed(), numberOfDigits);
    const isTooLong = text.replace('.', '').length > this.maximumPriceDigits;
    this.edit(isTooLong ? this.priceInputStore.value : text);
  }

  private hold(counter: CounterByIntervalStore): void {
    this.edit(this.priceInputStore.value);
    counter.start(this.targetPrice || 0);
  }

  private createCounter(steps: number): CounterByIntervalStore {
    return new CounterByIntervalStore({
      step: () => steps * getPriceStep(this.numberOfDigits),
      delay: this.delayBetweenStepsForLongPress,
      onChange: (count) => this.setPrice(Math.max(count, getPriceStep(this.numberOfDigits))),
    });
  }
}
