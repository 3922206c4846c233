/*
 * Holds the state of a price alert form: side, price, note and whether the alert repeats. Typed
 * text enters the price field through onChangePrice, while prices that are computed from the
 * market, a percentage, a step or a long press enter through setPrice. The getters derive the
 * error, the target price and the distance from that field and the market data. Once edit has
 * marked the price as the user's, followMarket leaves it alone. initState compares the form with a
 * snapshot that is taken after the first market price, if there is one, has been filled in.
 */
import { actionBound, computed, makeObservable, observable, observableRef, untracked } from 'mobx';
import { DEFAULT_DECIMAL_PLACES } from '#/features/instruments/logic/dailyChange';
import { isPrice } from '#/features/instruments/logic/isPrice';
import { isUsableDigits } from '#/features/instruments/logic/numericalFormatter';
import { applyLocaleSeparators } from '#/features/instruments/logic/separators';
import type { MarketDataStore } from '#/features/instruments/stores/MarketDataStore';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import type { SymbolListStore } from '#/features/instruments/stores/SymbolListStore';
import type { SymbolStore } from '#/features/instruments/stores/SymbolStore';
import { getDecimalPlacesFromIncrement } from '#/features/trading/logic/decimalPlaces';
import { Exact } from '#/features/trading/logic/Exact';
import { NumberTextViewModel } from '#/features/trading/view-models/NumberTextViewModel';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { SingleSelectionStore } from '#/state/SingleSelectionStore';
import { ValueStore } from '#/state/ValueStore';
import { calculateDistance, type PriceDistance } from '../../logic/calculateDistance';
import type { PriceAlertTab } from '../../logic/PriceAlertTab';
import { getPriceStep, MAXIMUM_PRICE_DIGITS, writePrice } from '../../logic/priceText';
import { CounterByIntervalStore } from './CounterByIntervalStore';
import { InitialStore } from './InitialStore';

export type PriceAlertFormDependencies = {
  readonly marketDataStore: Pick<MarketDataStore, 'get'>;
  readonly symbolListStore: Pick<SymbolListStore, 'get' | 'isMarketClosed'>;
  readonly numericFormatterStore: Pick<
    NumericFormatterStore,
    'formatCurrency' | 'formatNumber' | 'separators'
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

/**
 * Must stay flat. InitialStore compares shallowly and each state is a new object, so a nested
 * object built anew would always count as a change.
 */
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
  /**
   * Must be declared above the two counters, because createCounter reads it while the fields are
   * still being initialised.
   */
  readonly delayBetweenStepsForLongPress = 50;

  isRepeatable = false;
  /**
   * Set by edit and never reset here. While it is false, followMarket may overwrite the price.
   */
  hasUserModifiedPrice = false;
  selectedPercentage: number | undefined = undefined;
  initState: InitialStore<FormState>;

  protected readonly stores: Dependencies;
  protected readonly params: PriceAlertParameters;

  /**
   * Starts at sell, so the first market price that is filled in is the bid.
   */
  readonly tradeSideSelection = new SingleSelectionStore<ProtoOrvoTradeSide>(TRADE_SIDE_SELL);

  readonly priceInputStore: NumberTextViewModel;

  readonly noteInputStore = new ValueStore<string>('', {
    name: 'note',
    // Exactly 50 characters pass and 51 fail. The length counts UTF-16 units, so one emoji may use
    // up two or more. The stores are assigned after this field is initialised, hence they are read
    // only inside the function.
    validate: (note) =>
      note.length > this.maximumNoteCharacters
        ? this.stores.localeStore.strings.priceAlerts.note.errorMore50
        : undefined,
  });

  /**
   * These initialisers run before the constructor assigns the stores, so createCounter may use the
   * stores only inside the callbacks that it hands over.
   */
  readonly counterLongPlus = this.createCounter(1);
  readonly counterLongMinus = this.createCounter(-1);

  constructor(stores: Dependencies, params: PriceAlertParameters) {
    this.stores = stores;
    this.params = params;
    this.priceInputStore = new NumberTextViewModel({
      localeStore: stores.localeStore,
      numericFormatterStore: stores.numericFormatterStore,
      // Passed as functions, so that the digits and the market price are read when they are needed
      // and not fixed at construction.
      getDecimalPlaces: () => this.numberOfDigits,
      getMarketPrice: () => this.marketPrice,
    });
    // The order matters: the market price goes in before the snapshot, or filling it in would
    // itself count as a change. A subclass that overrides track or followMarket is called here
    // before its own fields exist.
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
      onChangePrice: actionBound,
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
    // A buy alert is measured against the ask and a sell alert against the bid.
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
    // A symbol that is not listed, or that has unusable digits, gets the default number of
    // decimals.
    const digits = this.stores.symbolListStore.get(this.symbolName)?.digits;
    return isUsableDigits(digits) ? digits : DEFAULT_DECIMAL_PLACES;
  }

  /** The price that the field says, and no number while it says none. */
  get targetPrice(): number {
    // NaN stands for both an empty field and a price with an error, so callers test it with
    // Number.isFinite or replace it by 0.
    return this.priceError === undefined ? (this.priceInputStore.value ?? Number.NaN) : Number.NaN;
  }

  /** Why the price cannot be watched. An empty field has no message. */
  get priceError(): string | undefined {
    const { numberOfDigits, priceInputStore } = this;
    const { numberInput, tradingScreen } = this.stores.localeStore.strings;
    if (priceInputStore.error) return priceInputStore.error;
    // The field's own error comes first. After it, with 2 digits a price of 1.234 has three
    // decimals and is refused. With 0 digits, 1.5 gets the message about whole numbers instead.
    if (getDecimalPlacesFromIncrement(priceInputStore.value) <= numberOfDigits) return undefined;
    const { priceMaxDecimals } = tradingScreen.orderEntry.validationErrorMessages;
    return numberOfDigits ? priceMaxDecimals(numberOfDigits) : numberInput.wholeNumber;
  }

  /** The price as shown. */
  get value(): string {
    return this.priceInputStore.shown;
  }

  get pricePlaceholder(): string {
    return applyLocaleSeparators(
      writePrice(0, this.numberOfDigits),
      this.stores.numericFormatterStore.separators,
    );
  }

  get distance(): PriceDistance {
    const { formatCurrency, formatNumber } = this.stores.numericFormatterStore;
    // Uses the field's raw value and not targetPrice, so a price with too many decimals still has
    // a distance. An empty field counts as 0, and a missing market price as NaN.
    return calculateDistance({
      inputPrice: this.priceInputStore.value ?? 0,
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
    // Comes from the snapshot, so it does not move when the user picks another side. The positions
    // match the indexes of onSelectTradeSide: 0 is sell and 1 is buy.
    return this.initState.initialState.tradeSide === TRADE_SIDE_BUY ? 1 : 0;
  }

  onChangePrice(text: string): void {
    this.edit();
    this.priceInputStore.change(text);
  }

  /** Gives the price the instrument's decimals, once nobody types any more. */
  normalizePriceInput(): void {
    // Text that gives no valid price is left as typed, so that its error stays visible. edit is
    // not called, because leaving the field does not make a market price the user's own.
    if (Number.isFinite(this.targetPrice)) this.setPrice(this.targetPrice);
    this.priceInputStore.blur();
  }

  readonly onPressPlus = (): void => this.changePriceByAddition(1);
  readonly onPressMinus = (): void => this.changePriceByAddition(-1);

  readonly onPressInLongPlus = (): void => this.hold(this.counterLongPlus);
  readonly onPressInLongMinus = (): void => this.hold(this.counterLongMinus);
  readonly onPressOutLongPlus = (): void => this.counterLongPlus.stop();
  readonly onPressOutLongMinus = (): void => this.counterLongMinus.stop();

  readonly onPressPercentageButton = (percentage: number): void => {
    const { marketPrice } = this;
    // Without a market price the press does nothing, and the price is not marked as the user's
    // either.
    if (marketPrice === undefined) return;
    // For 5 the factor is 5 / 100 + 1 = 1.05, which turns a market price of 1.2 into 1.26. For -10
    // it is 0.9.
    const factor = new Exact(percentage).div(100).plus(1);
    // The one caller that passes a percentage. Every other edit clears it, so a button stays
    // selected only until the price is changed in another way.
    this.edit(percentage);
    this.setPrice(factor.times(marketPrice).toFixed());
  };

  onSelectTradeSide(index: number): void {
    // The side is set first, because followMarket reads the bid or the ask according to it.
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
    // Copies the price as it is at the time of the call. A missing market price leaves the field
    // as it was.
    if (!this.hasUserModifiedPrice && this.marketPrice !== undefined) this.setPrice(this.marketPrice);
  }

  protected setPrice(price: number | string): void {
    // Does not mark the price as the user's. Callers that act for the user must call edit
    // themselves.
    this.priceInputStore.write(writePrice(price, this.numberOfDigits));
  }

  /** Of an alert that exists, a move of the market is no change. */
  protected track({ followsDistance }: { followsDistance: boolean }): InitialStore<FormState> {
    // Runs once for the snapshot and again for each comparison. Without followsDistance the
    // distance is '' on both sides and can never differ; with it, a moving market changes the
    // distance and thereby the form.
    const computeNextState = () => ({
      isRepeatable: this.isRepeatable,
      note: this.noteInputStore.value,
      price: this.priceInputStore.held,
      tradeSide: this.tradeSideSelection.selected,
      distance: followsDistance ? this.distance.value : '',
    });
    return new InitialStore({ initialState: computeNextState(), computeNextState });
  }

  private edit(percentage?: number): void {
    this.hasUserModifiedPrice = true;
    this.selectedPercentage = percentage;
  }

  private changePriceByAddition(steps: number): void {
    // A press must not put a step in the place of what was typed.
    if (this.priceError) return;
    const { numberOfDigits } = this;
    const step = getPriceStep(numberOfDigits);
    // An empty field gives NaN, which becomes 0, so a first press on plus yields one step.
    const sum = new Exact(this.targetPrice || 0).plus(step * steps);
    // The price never falls below one step. With a step of 0.01, minus takes 1.25 to 1.24 but
    // leaves 0.01 as it is.
    const text = writePrice(Exact.max(sum, step).toFixed(), numberOfDigits);
    this.edit();
    // The point is not counted, so 1234.56 has six digits. A longer result is dropped and the old
    // price stays, though it now counts as set by the user.
    if (text.replace('.', '').length <= this.maximumPriceDigits) this.setPrice(text);
  }

  private hold(counter: CounterByIntervalStore): void {
    if (this.priceError) return;
    // Must be called here, because the counter's onChange only sets the price.
    this.edit();
    counter.start(this.targetPrice || 0);
  }

  private createCounter(steps: number): CounterByIntervalStore {
    return new CounterByIntervalStore({
      // Asks for the step anew at each call, since the digits may be loaded after the counter was
      // made.
      step: () => steps * getPriceStep(this.numberOfDigits),
      delay: this.delayBetweenStepsForLongPress,
      // Holds the price at one step or more, as changePriceByAddition does for single presses.
      onChange: (count) => this.setPrice(Math.max(count, getPriceStep(this.numberOfDigits))),
    });
  }
}
