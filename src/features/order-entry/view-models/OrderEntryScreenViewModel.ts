// Longer than most files: it is the one list of all that the ticket's parts read.

import { actionBound, computed, makeObservable, observable, observableRef, reaction } from 'mobx';
import type { ForegroundStore } from '#/app/ForegroundStore';
import { CommissionInfoViewModel } from '#/features/fees/view-models/CommissionInfoViewModel';
import { InterestInfoViewModel } from '#/features/fees/view-models/InterestInfoViewModel';
import { isPrice } from '#/features/instruments/logic/isPrice';
import { Exact } from '#/features/trading/logic/Exact';
import { findGridFault } from '#/features/trading/logic/findGridFault';
import { getLotsTexts } from '#/features/trading/logic/getLotsTexts';
import { snapPriceToIncrement } from '#/features/trading/logic/protectionPrices';
import { canOpenTrades } from '#/features/trading/stores/NewOrderSender';
import { createPriceInputForSymbol } from '#/features/trading/view-models/createPriceInputForSymbol';
import { LotsMarginViewModel } from '#/features/trading/view-models/LotsMarginViewModel';
import { MarginDetailsViewModel } from '#/features/trading/view-models/MarginDetailsViewModel';
import {
  InputStepperAction,
  type NumericStepperViewModel,
} from '#/features/trading/view-models/NumericStepperViewModel';
import { OrderDetailsViewModel } from '#/features/trading/view-models/OrderDetailsViewModel';
import { OrderLifetimeViewModel } from '#/features/trading/view-models/OrderLifetimeViewModel';
import { getRiskRewardRatio } from '#/features/trading/view-models/protection/getRiskRewardRatio';
import {
  type PendingOrderEntryType,
  SLTPSection,
  SLTPUnit,
  SLTPViewModel,
} from '#/features/trading/view-models/protection/SLTPViewModel';
import { TradeHost } from '#/features/trading/view-models/TradeHost';
import { logger } from '#/logging/logger';
import type { OrderEntryParams } from '#/navigation/routeParams';
import { ProtoOrvoOrderType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { InitializerStore } from '#/state/InitializerStore';
import { buySellTestIds } from '../components/buttons/buySellTestIds';
import { OrderMeaningWatch } from './OrderMeaningWatch';
import { OrderSizeField } from './OrderSizeField';
import { OrderTicketSender } from './OrderTicketSender';

const { ORDER_TYPE_LIMIT, ORDER_TYPE_MARKET, ORDER_TYPE_STOP } = ProtoOrvoOrderType;
const { TRADE_SIDE_BUY } = ProtoOrvoTradeSide;

const LOCATION = 'Order Entry Screen';
const PLACE_ORDER_BUTTON = 'orderEntryScreen.placeOrderButton';
const NO_PRICE = '-';

export type OrderDisplayType = 'market' | 'limitStop';

export type OrderTypeTabOption = { value: OrderDisplayType; label: string; disabled?: boolean };

export type OrderEntryScreenParams = Pick<OrderEntryParams, 'symbol' | 'side' | 'journey' | 'mlInstanceId'> &
  Partial<Pick<OrderEntryParams, 'type' | 'price'>> & {
    /** The broker has taken the order, and the ticket is still open. */
    onSuccessOrderPlacement?: () => void;
  };

/** One ticket for one new order: what is to be traded, and whether it can be. */
export class OrderEntryScreenViewModel extends TradeHost {
  /** Of a pending order. Each choice of that tab makes a new one. */
  priceInput: NumericStepperViewModel | null = null;
  /** What the user has asked for. A ticket for a market order shows a pending one while the market is closed. */
  chosenOrderType: OrderDisplayType = 'market';

  /** What an order would take, cost and bring is what its sender decides on. */
  readonly isMasking = false;
  readonly stopLoss: SLTPViewModel;
  readonly takeProfit: SLTPViewModel;
  readonly orderDetails: OrderDetailsViewModel;
  readonly marginDetails: MarginDetailsViewModel;
  readonly interestInfoViewModel: InterestInfoViewModel;
  readonly commissionInfoViewModel: CommissionInfoViewModel;
  readonly lotsMarginViewModel: LotsMarginViewModel;
  readonly orderLifetimeViewModel: OrderLifetimeViewModel;
  readonly initializer: InitializerStore;

  private _side: ProtoOrvoTradeSide;
  private _displayOrderType: OrderDisplayType = 'market';
  private _riskRewardModalVisible = false;
  /** The price field still holds what it began with, or waits for the first price of the market. */
  private isPriceUntouched = true;

  private readonly params: OrderEntryScreenParams;
  private readonly sender: OrderTicketSender;
  private readonly size: OrderSizeField;
  private readonly meaning = new OrderMeaningWatch(this);

  constructor(stores: ForegroundStore, params: OrderEntryScreenParams) {
    super(stores);
    this.params = params;
    this._side = params.side;
    this.sender = new OrderTicketSender(stores, this, params);
    this.size = new OrderSizeField(stores, this, { location: LOCATION });
    makeObservable<this, '_side' | '_displayOrderType' | '_riskRewardModalVisible' | 'isPriceUntouched'>(
      this,
      {
        _side: observable,
        _displayOrderType: observable,
        _riskRewardModalVisible: observable,
        isPriceUntouched: observable,
        priceInput: observableRef,
        chosenOrderType: observable,
        isMarketClosed: computed,
        isMarketOrderDisplayed: computed,
        marketPrice: computed,
        entryPrice: computed,
        orderType: computed,
        pendingOrderEntryType: computed,
        priceValidationError: computed,
        volume: computed,
        riskRewardRatio: computed,
        isLowMargin: computed,
        placeOrderButtonDisabled: computed,
        orderButtonText: computed,
        showKeyboardToolbarLeftIcon: computed,
        initializeOrderType: actionBound,
        onSelectOrderType: actionBound,
        onOrderTypeTabValueChange: actionBound,
        onChangeSide: actionBound,
        createPriceInput: actionBound,
        takePrice: actionBound,
        onPressKeyboardToolbarLeftIcon: actionBound,
        onDisabledPress: actionBound,
        onPressRiskRewardTooltip: actionBound,
        onDismissRiskRewardModal: actionBound,
      },
    );

    const { symbol: symbolName } = params;
    this.marginDetails = new MarginDetailsViewModel(stores, { symbolName, isMasking: this.isMasking });
    this.interestInfoViewModel = new InterestInfoViewModel(stores, { symbolName });
    this.commissionInfoViewModel = new CommissionInfoViewModel(stores, { symbolName });
    this.initializeOrderType();
    // A ticket that opens with its fields is drawn once.
    this.size.create();
    // They read the ticket as their host, so it must have its side and its price by now.
    this.stopLoss = new SLTPViewModel(this, { location: LOCATION, section: SLTPSection.StopLoss });
    this.takeProfit = new SLTPViewModel(this, { location: LOCATION, section: SLTPSection.TakeProfit });
    this.orderDetails = new OrderDetailsViewModel(stores, this);
    this.lotsMarginViewModel = new LotsMarginViewModel(stores, {
      symbolName,
      marginDetailsViewModel: this.marginDetails,
    });
    this.lotsMarginViewModel.onTradeSideChange(params.side);
    this.orderLifetimeViewModel = new OrderLifetimeViewModel(stores);
    this.initializer = new InitializerStore(({ onClear }) => this.setUp(onClear), {
      name: 'OrderEntryScreenViewModel',
    });
  }

  // The instrument and its market

  get symbolName(): string {
    return this.params.symbol;
  }

  get symbol(): ProtoOrvoSymbol | undefined {
    return this.stores.symbolListStore.get(this.symbolName);
  }

  get bid(): number | undefined {
    return this.prices.item?.bid;
  }

  get ask(): number | undefined {
    return this.prices.item?.ask;
  }

  get bidPrice(): string {
    return this.prices.formattedBid ?? NO_PRICE;
  }

  get askPrice(): string {
    return this.prices.formattedAsk ?? NO_PRICE;
  }

  get spread(): string {
    return this.prices.formattedSpread ?? NO_PRICE;
  }

  get isMarketClosed(): boolean {
    return this.stores.symbolListStore.isMarketClosed(this.symbolName);
  }

  /** At which the side deals. The connector says 0 while it has no price. */
  get marketPrice(): number | undefined {
    return (this.isBuySide ? this.ask : this.bid) || undefined;
  }

  /** At which the position could be closed at once. The broker measures a market order's protections from it. */
  get closingPrice(): number | undefined {
    if (!this.isMarketOrderDisplayed) return undefined;
    return this.isBuySide ? this.bid : this.ask;
  }

  /** At which the order is meant to deal. */
  get entryPrice(): number | undefined {
    return this.isMarketOrderDisplayed ? this.marketPrice : this.priceInput?.value;
  }

  get validationPriceBasis(): number | undefined {
    return this.entryPrice;
  }

  get initialPriceBasis(): number | undefined {
    return this.entryPrice;
  }

  // Side

  get side(): ProtoOrvoTradeSide {
    return this._side;
  }

  get isBuySide(): boolean {
    return this._side === TRADE_SIDE_BUY;
  }

  onChangeSide(side: ProtoOrvoTradeSide): void {
    if (side === this._side) return;
    this._side = side;
    this.stopLoss.onTradeSideChange();
    this.takeProfit.onTradeSideChange();
    this.lotsMarginViewModel.onTradeSideChange(side);
  }

  readonly onDisabledBuyPress = (): void => this.trackDisabledTap(buySellTestIds.buy);

  readonly onDisabledSellPress = (): void => this.trackDisabledTap(buySellTestIds.sell);

  // Kind of order

  /** A closed market takes only pending orders. */
  get isMarketOrderDisplayed(): boolean {
    return !this.isMarketClosed && this._displayOrderType === 'market';
  }

  get displayOrderType(): OrderDisplayType {
    return this._displayOrderType;
  }

  get orderTypeTabOptions(): OrderTypeTabOption[] {
    const { limitStopOrder, marketOrder } = this.strings.orderEntryScreen.orderType;
    return [
      { value: 'market', label: marketOrder, disabled: this.isMarketClosed },
      { value: 'limitStop', label: limitStopOrder },
    ];
  }

  /**
   * A price equal to the market's counts as a limit. So does the one that the ticket itself has offered: it lies so
   * close to the market that every other tick would make another order of it.
   */
  get isLimitOrder(): boolean {
    const { isBuySide, marketPrice, priceInput } = this;
    const price = priceInput?.value;
    if (price === undefined || !marketPrice) return false;
    return !this.isPriceChosen || (isBuySide ? price <= marketPrice : price >= marketPrice);
  }

  get orderType(): ProtoOrvoOrderType {
    if (this.isMarketOrderDisplayed) return ORDER_TYPE_MARKET;
    return this.isLimitOrder ? ORDER_TYPE_LIMIT : ORDER_TYPE_STOP;
  }

  get pendingOrderEntryType(): PendingOrderEntryType {
    if (this.isMarketOrderDisplayed) return 'market';
    return this.isLimitOrder ? 'limit' : 'stop';
  }

  initializeOrderType(): void {
    const { type } = this.params;
    this.chosenOrderType = type === ORDER_TYPE_LIMIT || type === ORDER_TYPE_STOP ? 'limitStop' : 'market';
    this.showOrderType(this.isMarketClosed ? 'limitStop' : this.chosenOrderType);
  }

  onSelectOrderType(type: OrderDisplayType): void {
    if (type === 'market' && this.isMarketClosed) return;
    this.chosenOrderType = type;
    this.showOrderType(type);
  }

  onOrderTypeTabValueChange(value: string): void {
    if (value !== 'market' && value !== 'limitStop') return;
    // A second tap on the same tab must not put the market's price in place of one that was typed.
    if (value === this._displayOrderType) this.chosenOrderType = value;
    else this.onSelectOrderType(value);
  }

  // Size

  get lotsLabel(): string {
    return getLotsTexts(this.strings, this).label;
  }

  get lotsPlaceholder(): string {
    return getLotsTexts(this.strings, this).placeholder;
  }

  /** In units. */
  get volume(): number {
    const lots = this.lotsInput?.value;
    return lots && this.symbol ? Exact.mul(lots, this.symbol.lotSize).toNumber() : 0;
  }

  get isLowMargin(): boolean {
    const { entryPrice: price, lotsInput, side } = this;
    return this.marginDetails.getMarginDetails({ side, price, lots: lotsInput?.value }).isLowMargin;
  }

  get lotsInput(): NumericStepperViewModel | null {
    return this.size.input;
  }

  readonly onSliderChange = (value: number): void => this.size.slideTo(value);

  // Price of a pending order

  createPriceInput(): void {
    const { marketPrice, symbol } = this;
    const { localeStore, numericFormatterStore } = this.stores;
    if (!symbol) return;
    const wanted = this.params.price ?? undefined;
    const price = this.findNearestPrice(isPrice(wanted) ? wanted : marketPrice);
    this.isPriceUntouched = true;
    this.priceInput = createPriceInputForSymbol(
      symbol,
      localeStore,
      // It begins at the market's price. Nobody wants to be told off for that, tick by tick.
      () => (this.isPriceUntouched ? undefined : this.priceValidationError),
      price,
      { numericFormatterStore, getMarketPrice: () => this.marketPrice },
      ({ action }) => {
        // Whoever only passes through the field leaves it as it was.
        if (action !== InputStepperAction.Focus && action !== InputStepperAction.Blur)
          this.isPriceUntouched = false;
      },
    );
  }

  /** The user has set it, here or on the chart, or has pressed for an order at the one that was offered. */
  get isPriceChosen(): boolean {
    return !this.isPriceUntouched || isPrice(this.params.price ?? undefined);
  }

  /** From now on it is judged by the market, whoever has set it. */
  takePrice(): void {
    if (this.priceInput?.value !== undefined) this.isPriceUntouched = false;
  }

  /** Holds the button, and shows under the price field where there is one. */
  get priceValidationError(): string | undefined {
    const { entryPrice, isMarketOrderDisplayed, marketPrice } = this;
    const messages = this.strings.tradingScreen.orderEntry.validationErrorMessages;
    // Without the market's price nobody can say whether a pending order is a limit or a stop.
    if (!entryPrice || !marketPrice) return messages.noMarketPrice;
    if (isMarketOrderDisplayed) return undefined;
    if (this.isPriceChosen && entryPrice === marketPrice) return messages.priceEqualToMarket;
    return findGridFault(entryPrice, this.symbol?.priceIncrement, this);
  }

  // Protections

  get riskRewardRatio(): string | undefined {
    return getRiskRewardRatio(this.stopLoss, this.takeProfit, this);
  }

  get riskRewardModalVisible(): boolean {
    return this._riskRewardModalVisible;
  }

  onPressRiskRewardTooltip(): void {
    this._riskRewardModalVisible = true;
  }

  onDismissRiskRewardModal(): void {
    this._riskRewardModalVisible = false;
  }

  get showKeyboardToolbarLeftIcon(): boolean {
    return this.protections.some(
      ({ isInputFocused, selectedTab }) => isInputFocused && selectedTab !== SLTPUnit.Price,
    );
  }

  onPressKeyboardToolbarLeftIcon(): void {
    for (const editor of this.protections) if (editor.isInputFocused) editor.onPositiveNegativeSignPress();
  }

  // Placing

  get isPlacingOrder(): boolean {
    return this.sender.isPlacing;
  }

  get placeOrderButtonDisabled(): boolean {
    const { lotsInput, sender } = this;
    return (
      sender.isPlacing ||
      // The ticket is on its way out, and a second tap must not send its order again.
      sender.hasPlaced ||
      !canOpenTrades(this.stores) ||
      !lotsInput?.value ||
      lotsInput.hasError ||
      !this.isPriceLive ||
      this.priceValidationError !== undefined ||
      this.meaning.hasChanged ||
      // An amount that cannot be worked out yet leaves its field empty, which is no error of the field.
      this.protections.some(
        ({ enabled, hasError, isInputHasValue }) => enabled && (hasError || !isInputHasValue),
      ) ||
      this.hasLapsed
    );
  }

  /** Until then nobody knows whether the order deals at once, and how far its protections are away. */
  private get isPriceLive(): boolean {
    return this.stores.marketDataStore.isPriceLive(this.symbolName);
  }

  get orderButtonText(): string {
    if (!this.isPriceLive) return this.strings.marketsScreen.reconnecting;
    const { limit, market, stop } = this.strings.orderEntryScreen.orderButton;
    const isPriced = !this.isMarketOrderDisplayed && this.entryPrice && this.marketPrice;
    const texts = isPriced ? (this.isLimitOrder ? limit : stop) : market;
    return this.isBuySide ? texts.buy : texts.sell;
  }

  /** The expiry of a pending order has passed. */
  get hasLapsed(): boolean {
    return !this.isMarketOrderDisplayed && this.orderLifetimeViewModel.hasLapsed;
  }

  readonly onPlaceOrder = (): Promise<void> => this.sender.onPlaceOrder();

  /** Whoever presses all the same wants to know what holds the order. */
  onDisabledPress(): void {
    if (this.priceValidationError) this.takePrice();
    this.trackDisabledTap(PLACE_ORDER_BUTTON);
  }

  // What the parts read through the ticket

  get conversionRate(): number | undefined {
    return this.marginDetails.conversionRate;
  }

  private get prices() {
    return this.stores.marketDataStore.get(this.symbolName);
  }

  private get protections(): SLTPViewModel[] {
    return [this.stopLoss, this.takeProfit];
  }

  private async setUp(onClear: (disposer: () => void) => void): Promise<void> {
    onClear(this.size.onTicketClosed);
    onClear(this.sender.openTicket());
    onClear(
      reaction(() => this.symbol, this.onSymbol, {
        name: '[OrderEntryScreenViewModel] make the fields of the instrument',
        fireImmediately: true,
      }),
    );
    onClear(
      reaction(() => this.marketPrice, this.fillPrice, {
        name: '[OrderEntryScreenViewModel] begin with the price of the market',
        fireImmediately: true,
      }),
    );
    onClear(
      reaction(() => this.isMarketClosed, this.onMarketHours, {
        name: '[OrderEntryScreenViewModel] go on with a pending order while the market is closed',
      }),
    );
    onClear(this.meaning.start());
    const members = [this.interestInfoViewModel, this.lotsMarginViewModel, this.stopLoss, this.takeProfit];
    for (const { initializer } of members) onClear(initializer.clear);
    for (const { initializer } of members) {
      initializer.start().catch((error) => {
        logger.warn(`[OrderEntryScreenViewModel] Failed to initialize ${initializer.name}`, error);
      });
    }
  }

  private readonly onSymbol = (symbol: ProtoOrvoSymbol | undefined): void => {
    if (!symbol || this.lotsInput) return;
    this.size.create();
    // Before the instrument was known, so were neither its hours nor its prices.
    if (!this.priceInput) this.showOrderType(this.isMarketClosed ? 'limitStop' : this.chosenOrderType);
  };

  private readonly fillPrice = (price: number | undefined): void => {
    const { isPriceUntouched, priceInput } = this;
    if (isPriceUntouched && priceInput?.value === undefined && !priceInput?.isFocused)
      priceInput?.onValueChange(this.findNearestPrice(price));
  };

  /** A market may move in smaller steps than its orders. */
  private findNearestPrice(price: number | undefined): number | undefined {
    const { priceIncrement = 0 } = this.symbol ?? {};
    return price && snapPriceToIncrement({ price, priceIncrement });
  }

  private readonly onMarketHours = (isClosed: boolean): void => {
    if (isClosed && this._displayOrderType === 'market') this.showOrderType('limitStop');
    if (!isClosed && this.chosenOrderType === 'market' && !this.hasPendingTerms) this.showOrderType('market');
  };

  /** The user has begun to make a pending order of it. */
  private get hasPendingTerms(): boolean {
    const { isPriceChosen, orderLifetimeViewModel, priceInput } = this;
    return isPriceChosen || !!priceInput?.isFocused || !!orderLifetimeViewModel.expireDateString;
  }

  private showOrderType(type: OrderDisplayType): void {
    this._displayOrderType = type;
    if (type === 'limitStop') this.createPriceInput();
    else this.priceInput = null;
  }

  private trackDisabledTap(testId: string): void {
    this.stores.datadogStore.trackDisabledTapAction(testId);
  }
}
