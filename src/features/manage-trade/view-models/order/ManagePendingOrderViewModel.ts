// Longer than most files: it is the one list of all that the parts of both screens read.

import {
  action,
  actionBound,
  computed,
  makeObservable,
  observable,
  observableRef,
  reaction,
  when,
} from 'mobx';
import type { ForegroundStore } from '#/app/ForegroundStore';
import { CommissionInfoViewModel } from '#/features/fees/view-models/CommissionInfoViewModel';
import { InterestInfoViewModel } from '#/features/fees/view-models/InterestInfoViewModel';
import { getOrderTif } from '#/features/portfolio/logic/getOrderTif';
import { trackQuietly } from '#/features/portfolio/logic/trackQuietly';
import { getDecimalPlacesFromIncrement } from '#/features/trading/logic/decimalPlaces';
import { divide, Exact } from '#/features/trading/logic/Exact';
import { findGridFault } from '#/features/trading/logic/findGridFault';
import { getOrderTypePrice, getPendingOrderPrice } from '#/features/trading/logic/orderType';
import { getSide } from '#/features/trading/logic/tradeSide';
import { settleTradeCalls, type TradeOutcome } from '#/features/trading/stores/settleTradeCalls';
import { createLotsInputViewModel } from '#/features/trading/view-models/createLotsInputViewModel';
import { createPriceInputForSymbol } from '#/features/trading/view-models/createPriceInputForSymbol';
import {
  type MarginDetails,
  MarginDetailsViewModel,
} from '#/features/trading/view-models/MarginDetailsViewModel';
import type { NumericStepperViewModel } from '#/features/trading/view-models/NumericStepperViewModel';
import { OrderDetailsViewModel } from '#/features/trading/view-models/OrderDetailsViewModel';
import { OrderLifetimeViewModel } from '#/features/trading/view-models/OrderLifetimeViewModel';
import { getRiskRewardRatio } from '#/features/trading/view-models/protection/getRiskRewardRatio';
import {
  type PendingOrderEntryType,
  SLTPSection,
  SLTPViewModel,
} from '#/features/trading/view-models/protection/SLTPViewModel';
import { ProtoOrvoOrderType, ProtoOrvoTimeInForce, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoModifyOrder, ProtoOrvoOrder } from '#/protocol/generated/orders';
import { InitializerStore } from '#/state/InitializerStore';
import { RequestStore } from '#/state/RequestStore';
import { isProtectionFaulty } from '../isProtectionFaulty';
import { ManagedTradeViewModel } from '../ManagedTradeViewModel';

const { ORDER_TYPE_LIMIT, ORDER_TYPE_STOP } = ProtoOrvoOrderType;
const { TIME_IN_FORCE_GTD } = ProtoOrvoTimeInForce;

export type ManagePendingOrderParams = {
  orderId: number;
  /** Of the instrument. */
  symbol: string;
  /** The key of the screen's route. */
  routeKey: string;
  /** How the screen is reported. */
  analytics: { screenId: string; linkText: string; switchLocation?: string };
};

/** The protection's price, or 0 for none, as the request says it. */
type Protections = { stopLoss: number; takeProfit: number };

/**
 * Everything about one save, fixed at the moment of the press. Whether protections are there
 * decides which request is sent, and the attributes go to analytics alone.
 */
type Change = {
  order: ProtoOrvoModifyOrder;
  /** Missing where none is involved. */
  protections: Protections | undefined;
  attributes: string[];
};

/**
 * The order counts in seconds and Date in milliseconds, hence the factor of 1000. An order with
 * another time in force, or with a date of 0, has no expiry. differsInLifetime compares this text
 * with that of the lifetime fields, so both need the same format.
 */
const getExpiry = ({ expiryDate, tif }: ProtoOrvoOrder): string | undefined =>
  tif === TIME_IN_FORCE_GTD && expiryDate ? new Date(expiryDate * 1000).toISOString() : undefined;

/**
 * A protection that is absent becomes 0, the same value that describeChange gives an editor
 * without a price. None before and none after are therefore equal and not reported as a change.
 */
const getProtections = ({ stopLoss, takeProfit }: ProtoOrvoOrder): Protections => ({
  stopLoss: stopLoss?.stopPrice ?? 0,
  takeProfit: takeProfit?.limitPrice ?? 0,
});

/** How analytics call the change of a protection. */
const nameProtectionChange = (name: string, before: number, after: number): string[] => {
  // From 0 to 1.2 is an 'Add', from 1.2 to 1.3 a 'Modified', from 1.2 to 0 a 'Remove', and equal
  // prices give an empty list, which disappears when it is spread into the attributes.
  if (before === after) return [];
  if (!before) return [`Add ${name}`];
  return [after ? `Modified ${name}` : `Remove ${name}`];
};

/** One limit or stop order that is being changed: what the user has entered, and whether it can be sent. */
export class ManagePendingOrderViewModel extends ManagedTradeViewModel {
  /** Missing until the order and its instrument are known, as are the next five. They are made once. */
  priceInput: NumericStepperViewModel | undefined = undefined;
  lotsInput: NumericStepperViewModel | undefined = undefined;
  /**
   * Unlike its neighbours it can be replaced later: follow puts a new one here when the broker's
   * lifetime changes. Read it from this property each time and do not hold on to the object.
   */
  orderLifetimeViewModel: OrderLifetimeViewModel | undefined = undefined;
  stopLoss: SLTPViewModel | undefined = undefined;
  takeProfit: SLTPViewModel | undefined = undefined;
  orderDetails: OrderDetailsViewModel | undefined = undefined;
  riskRewardModalVisible = false;

  /**
   * These three need just the instrument's name, so they exist from the start and do not wait for
   * the order.
   */
  readonly marginDetails: MarginDetailsViewModel;
  readonly interestInfoViewModel: InterestInfoViewModel;
  readonly commissionInfoViewModel: CommissionInfoViewModel;
  readonly saveRequest = new RequestStore((change: Change) => this.send(change));
  readonly cancelOrderRequest = new RequestStore((order: ProtoOrvoOrder) => this.sendCancel(order));
  readonly initializer = new InitializerStore(() => this.setUp(), { name: 'ManagePendingOrderViewModel' });

  /**
   * Written while shownOrder is being computed, and for that reason not observable: MobX does not
   * allow a computed value to change observable state. It holds the order as it was when
   * shownOrder was last evaluated.
   */
  private lastOrder: ProtoOrvoOrder | undefined = undefined;

  protected readonly params: ManagePendingOrderParams;

  constructor(stores: ForegroundStore, params: ManagePendingOrderParams) {
    super(stores);
    // The getters for the order and the symbol name read the params, so they must be set before
    // isKnown is asked at the end of this constructor.
    this.params = params;
    const { symbol: symbolName } = params;
    this.marginDetails = new MarginDetailsViewModel(stores, { symbolName });
    this.interestInfoViewModel = new InterestInfoViewModel(stores, { symbolName });
    this.commissionInfoViewModel = new CommissionInfoViewModel(stores, { symbolName });
    // The nested view models are observed by reference: putting one in place is noticed, while its
    // contents are left to its own observables. build is bound because setUp hands it to when
    // without its object.
    makeObservable<this, 'build' | 'follow'>(this, {
      priceInput: observableRef,
      lotsInput: observableRef,
      orderLifetimeViewModel: observableRef,
      stopLoss: observableRef,
      takeProfit: observableRef,
      orderDetails: observableRef,
      riskRewardModalVisible: observable,
      order: computed,
      shownOrder: computed,
      marketPrice: computed,
      volume: computed,
      margin: computed,
      priceValidationError: computed,
      hasOrderChanges: computed,
      hasProtectionChanges: computed,
      saveChangesButtonDisabled: computed,
      riskRewardRatio: computed,
      build: actionBound,
      follow: action,
      onPressRiskRewardTooltip: actionBound,
      onDismissRiskRewardModal: actionBound,
    });
    // A screen that opens with its fields is drawn once.
    if (this.isKnown) this.build();
  }

  // The order as the broker has it

  get order(): ProtoOrvoOrder | undefined {
    // Looked up by id in the live list, so it becomes undefined as soon as the broker no longer
    // lists the order. Saving, cancelling and leaving the screen depend on this one, while the
    // texts use shownOrder.
    return this.stores.portfolioStore.orders.find(({ orderId }) => orderId === this.params.orderId);
  }

  /** Outlives the order, so that a screen which leaves says nothing else meanwhile. */
  get shownOrder(): ProtoOrvoOrder | undefined {
    this.lastOrder = this.order ?? this.lastOrder;
    return this.lastOrder;
  }

  get side(): ProtoOrvoTradeSide {
    // Buy is a placeholder until the order is known. A price or title read before then follows the
    // buy side.
    return this.shownOrder?.side ?? ProtoOrvoTradeSide.TRADE_SIDE_BUY;
  }

  get isBuy(): boolean {
    return getSide(this.side).isBuy;
  }

  get isLimitOrder(): boolean {
    return this.shownOrder?.type === ORDER_TYPE_LIMIT;
  }

  get isStopOrder(): boolean {
    return this.shownOrder?.type === ORDER_TYPE_STOP;
  }

  // Its instrument and the market

  get symbolName(): string {
    return this.params.symbol;
  }

  /** At which the side deals. The connector says 0 while it has no price. */
  get marketPrice(): number | undefined {
    const { item } = this.symbolStore;
    return (this.isBuy ? item?.ask : item?.bid) || undefined;
  }

  get formattedMarketPrice(): string | undefined {
    return this.isBuy ? this.symbolStore.formattedAsk : this.symbolStore.formattedBid;
  }

  // The order as it is being edited

  get entryPrice(): number | undefined {
    return this.priceInput?.value;
  }

  /**
   * This basis and the next are the entered price and not the market's, because a pending order
   * would open at its own price. Moving the entry price therefore moves what the protections are
   * measured from.
   */
  get validationPriceBasis(): number | undefined {
    return this.entryPrice;
  }

  get initialPriceBasis(): number | undefined {
    return this.entryPrice;
  }

  get lotsValue(): number | undefined {
    return this.lotsInput?.value;
  }

  /** In units. */
  get volume(): number | undefined {
    const { lotsValue, symbol } = this;
    // 0.5 lots of an instrument with a lot size of 100000 make 50000 units. An empty field and 0
    // lots both give undefined.
    return lotsValue && symbol ? Exact.mul(lotsValue, symbol.lotSize).toNumber() : undefined;
  }

  get margin(): MarginDetails {
    const { entryPrice: price, lotsValue: lots, side } = this;
    return this.marginDetails.getMarginDetails({ side, price, lots });
  }

  get isLowMargin(): boolean {
    return this.margin.isLowMargin;
  }

  get marginRequiredValue(): string {
    return this.margin.margin;
  }

  get isMarketOrderDisplayed(): boolean {
    return false;
  }

  get pendingOrderEntryType(): PendingOrderEntryType {
    return this.isLimitOrder ? 'limit' : 'stop';
  }

  get riskRewardRatio(): string | undefined {
    const { stopLoss, takeProfit } = this;
    return stopLoss && takeProfit && getRiskRewardRatio(stopLoss, takeProfit, this);
  }

  /** As its chart draws it. */
  get chartOrder() {
    // A new object on each read. The chart's view model compares its order by structure, so an
    // equal one does not make the chart draw again.
    const { lotsInput, priceInput, shownOrder: order } = this;
    if (!order) return undefined;
    const { side, type } = order;
    return {
      side,
      type,
      price: priceInput?.value,
      lots: this.numericFormatterStore.formatTradeSize(lotsInput?.value ?? ''),
      priceErrors: priceInput?.errorMessage ?? '',
    };
  }

  // The account

  get conversionRate(): number | undefined {
    return this.marginDetails.conversionRate;
  }

  // Whether it can be saved

  /** A limit must lie on the one side of the market and a stop on the other, by more than a tenth of a pip. */
  get priceValidationError(): string | undefined {
    const { entryPrice, isBuy, isLimitOrder, isStopOrder, marketPrice, symbol } = this;
    const messages = this.strings.tradingScreen.orderEntry.validationErrorMessages;
    if (!entryPrice) return messages.missingPrice;
    if (!marketPrice) return messages.noMarketPrice;
    if (!symbol || !(isLimitOrder || isStopOrder)) return undefined;
    // With a pip size of 0.0001 the point is 0.00001. For a buy limit and a market at 1.1 the
    // bound is 1.09999: an entry of 1.0998 passes on to the check of the price steps, while
    // 1.09999 itself is refused, since the comparison is strict.
    const point = divide(symbol.pipSize, 10);
    // True for a buy limit and a sell stop, which wait below the market, and false for a sell
    // limit and a buy stop, which wait above it.
    const isBelow = isBuy === isLimitOrder;
    const bound = isBelow ? Exact.sub(marketPrice, point) : Exact.add(marketPrice, point);
    if (isBelow ? bound.gt(entryPrice) : bound.lt(entryPrice))
      return findGridFault(entryPrice, symbol.priceIncrement, this);
    const value = this.numericFormatterStore.formatNumber({ value: bound.toFixed(), digits: this.digits });
    return `${isBelow ? messages.priceLower : messages.priceHigher} ${value}`;
  }

  get hasOrderChanges(): boolean {
    const { lotsValue, order, orderLifetimeViewModel: lifetime } = this;
    // The three comparisons mean nothing before the fields are built. The lifetime is made in the
    // same action as the price and lots fields, so checking it covers them all.
    if (!order || !lifetime) return false;
    return this.hasNewPrice || lotsValue !== order.volume || this.differsInLifetime(order);
  }

  get hasProtectionChanges(): boolean {
    return !!this.stopLoss?.isDirty || !!this.takeProfit?.isDirty;
  }

  get hasPendingOrderChanges(): boolean {
    return this.hasOrderChanges || this.hasProtectionChanges;
  }

  get saveChangesButtonDisabled(): boolean {
    const { entryPrice, lotsInput, lotsValue, priceInput, stopLoss, takeProfit } = this;
    // Asks for the live order and not the shown one, so an order that has just gone cannot be
    // saved. A price or size of 0 counts as missing, and a field that has not been built counts as
    // faulty.
    return (
      !this.order ||
      this.isLocked ||
      !this.hasPendingOrderChanges ||
      !entryPrice ||
      !lotsValue ||
      [priceInput, lotsInput].some((input) => !input || input.hasError) ||
      [stopLoss, takeProfit].some(isProtectionFaulty) ||
      !!this.orderLifetimeViewModel?.hasLapsed
    );
  }

  // Saving and cancelling

  get isModifyingOrder(): boolean {
    return this.saveRequest.isLoading;
  }

  get isCancelingOrder(): boolean {
    return this.cancelOrderRequest.isLoading;
  }

  /** Meanwhile the fields show what was sent. */
  get isLocked(): boolean {
    return this.isModifyingOrder || this.isCancelingOrder;
  }

  /** Never rejects. */
  readonly onSaveChangesPress = async (): Promise<TradeOutcome | undefined> => {
    const { order } = this;
    if (!this.canSend || !order || this.saveChangesButtonDisabled) return undefined;
    // The button follows the clock only once a second.
    if (this.orderLifetimeViewModel?.hasLapsed) return undefined;
    // Described before anything is sent. By the time the reply comes, the broker's update may
    // already have made the order equal to the fields, and a comparison made then would find no
    // attributes to report.
    const change = this.describeChange(order);
    if (!change) return undefined;
    this.stopLoss?.holdPrice();
    this.takeProfit?.holdPrice();
    const { analytics } = this.params;
    const outcome = await this.saveRequest.fetch(change);
    // A save that was not accepted is handed back to the caller without an event. settle has
    // already been given the texts for a failure.
    if (outcome !== 'accepted') return outcome;
    trackQuietly(this.analyticsStore, 'Order Modified', {
      link_text: analytics.linkText,
      modifiedAttributes: change.attributes.join(','),
      instrument_name: this.symbolName,
      screen_id: analytics.screenId,
    });
    return outcome;
  };

  /** Never rejects. */
  readonly onCancelOrderPress = async (): Promise<TradeOutcome | undefined> => {
    const { order } = this;
    // Undefined means that nothing was sent, so a caller has to compare with 'accepted' and not
    // just look for a failure.
    return order && this.canSend ? this.cancelOrderRequest.fetch(order) : undefined;
  };

  /** What is asked before the order is cancelled. */
  get confirmationModalDescription(): string | undefined {
    if (!this.shownOrder) return undefined;
    const { body, orderType } = this.strings.portfolioScreen.orders.cancelOrderModal;
    const type = this.isLimitOrder ? orderType.limit : orderType.stop;
    return body({ symbol: this.symbolName, orderType: type.toLowerCase() });
  }

  onPressRiskRewardTooltip(): void {
    this.riskRewardModalVisible = true;
  }

  onDismissRiskRewardModal(): void {
    this.riskRewardModalVisible = false;
  }

  private get hasNewPrice(): boolean {
    // Compares with the order's own price, so typing the old price back in removes the change and,
    // with it, the validation message that the price field shows.
    return !!this.shownOrder && this.entryPrice !== getPendingOrderPrice(this.shownOrder);
  }

  private get isKnown(): boolean {
    return !!this.symbol && !!this.order;
  }

  /** A tap may arrive when its screen has just been closed, the account been switched or another tap been sent. */
  private get canSend(): boolean {
    return this.isOpen && !this.stores.isRetired && !this.isModifyingOrder && !this.isCancelingOrder;
  }

  private get client() {
    return this.stores.networkStore.connectorHttpClient;
  }

  private setUp() {
    this.interestInfoViewModel.initializer.start();
    // All that is returned is undone when the screen goes. The protections are looked up at that
    // moment, since they may not exist yet while this list is made. stayWith also marks the screen
    // as open, and until then canSend refuses every request. The reaction skips an order that
    // appears or disappears, because follow needs both versions.
    return [
      this.interestInfoViewModel.initializer.clear,
      when(() => this.isKnown, this.build),
      () => this.stopLoss?.initializer.clear(),
      () => this.takeProfit?.initializer.clear(),
      when(
        () => this.stopLoss !== undefined,
        () => {
          // build sets both protections within one action, so this effect cannot run between the
          // two and the take profit is there as well.
          this.stopLoss?.initializer.start();
          this.takeProfit?.initializer.start();
        },
      ),
      ...this.stayWith(() => this.order),
      reaction(
        () => this.order,
        (now, before) => now && before && this.follow(now, before),
        {
          name: '[ManagePendingOrderViewModel] follow what another device makes of the order',
        },
      ),
    ];
  }

  private build(): void {
    const { order, symbol } = this;
    // Both the constructor and setUp may call this. The price field marks the work as done, so a
    // second call does not throw away what the user has entered.
    if (this.priceInput || !order || !symbol) return;
    const { localeStore, numericFormatterStore } = this.stores;
    const location = this.params.analytics.switchLocation;
    const { maxOrderSize, minOrderSize, minOrderSizeIncrement } = symbol;
    this.orderLifetimeViewModel = this.createLifetime(order);
    // The callbacks read the state when they are called, so the error follows the market. While
    // the price is the order's own, the field shows no error, even if the market has moved past
    // it.
    this.priceInput = createPriceInputForSymbol(
      symbol,
      localeStore,
      // The broker has taken the order's own price, and that of the market may still be on its way.
      () => (this.hasNewPrice ? this.priceValidationError : undefined),
      getPendingOrderPrice(order),
      { numericFormatterStore, getMarketPrice: () => this.marketPrice },
    );
    // For an order of 1 lot, 0.5 or 1 lot raises no margin warning here, however little is free.
    // From above 1 lot the margin decides.
    this.lotsInput = createLotsInputViewModel({
      defaultValue: order.volume,
      min: minOrderSize,
      max: maxOrderSize,
      step: minOrderSizeIncrement,
      decimalPlaces: getDecimalPlacesFromIncrement(minOrderSizeIncrement),
      unit: this.isSpreadBetAccount ? 'stake' : 'lots',
      // The broker has taken the order's own size, and a smaller one needs less.
      isLowMargin: () => this.isLowMargin && (this.lotsValue ?? 0) > (this.shownOrder?.volume ?? 0),
      localeStore,
      numericFormatterStore,
    });
    // The view model passes itself as the host, from which the editor can read the price basis,
    // side and volume. The saved price is a callback, so a change made by the broker is seen
    // without building the editor again.
    this.stopLoss = new SLTPViewModel(this, {
      location,
      section: SLTPSection.StopLoss,
      getSavedPrice: () => this.shownOrder?.stopLoss?.stopPrice,
    });
    // A take profit is saved as a limit price, whereas a stop loss is saved as a stop price.
    this.takeProfit = new SLTPViewModel(this, {
      location,
      section: SLTPSection.TakeProfit,
      getSavedPrice: () => this.shownOrder?.takeProfit?.limitPrice,
    });
    this.orderDetails = new OrderDetailsViewModel(this.stores, this);
  }

  private createLifetime(order: ProtoOrvoOrder): OrderLifetimeViewModel {
    return new OrderLifetimeViewModel(this.stores, {
      initialTif: order.tif,
      initialExpireDate: getExpiry(order),
    });
  }

  private differsInLifetime(order: ProtoOrvoOrder): boolean {
    // Without lifetime fields both values are undefined and the answer says nothing about the
    // user's changes, which is why hasOrderChanges checks for them first.
    const { expireDateString, orderLifetimeType } = this.orderLifetimeViewModel ?? {};
    return orderLifetimeType !== getOrderTif(order.tif) || expireDateString !== getExpiry(order);
  }

  /** Whoever has not changed a field sees what the order has become. The protections do the same by themselves. */
  private follow(now: ProtoOrvoOrder, before: ProtoOrvoOrder): void {
    const { lotsInput, priceInput, stopLoss, takeProfit } = this;
    // Determined before the entry price is moved below. That price is the basis of the
    // protections, so afterwards an editor that nobody has touched could count as changed.
    const untouched = [stopLoss, takeProfit].filter((editor) => !editor?.isDirty);
    // The field still shows the old price, so the user has left it alone. If the order goes from
    // 1.1 to 1.2, a field at 1.1 becomes 1.2, while one at 1.15 keeps what was typed.
    if (priceInput?.value === getPendingOrderPrice(before))
      priceInput.onValueChange(getPendingOrderPrice(now));
    // One that is shown in pips would move along.
    for (const editor of untouched) if (editor?.price) editor.onSyncValues(editor.price);
    if (lotsInput?.value === before.volume) lotsInput.onValueChange(now.volume);
    // Two conditions: the user has not changed the lifetime, and the broker's really is another.
    // The second avoids replacing the fields after an update that concerned something else, such
    // as the price.
    if (!this.differsInLifetime(before) && this.differsInLifetime(now))
      this.orderLifetimeViewModel = this.createLifetime(now);
  }

  private describeChange(order: ProtoOrvoOrder): Change | undefined {
    const { entryPrice, lotsValue, orderLifetimeViewModel: lifetime, stopLoss, takeProfit } = this;
    // Narrows the types and refuses a price or size of 0, so no request can be described from
    // half-built or empty fields.
    if (!entryPrice || !lotsValue || !lifetime) return undefined;
    const { orderCode, positionEffect, side, symbol, type } = order;
    const before = getProtections(order);
    // Prices before and after both count for what follows. A stop loss of 1.05 that is removed
    // gives 0 here, yet the order is still treated as protected, so the 0 is sent and the removal
    // reaches the broker.
    const after = { stopLoss: stopLoss?.price ?? 0, takeProfit: takeProfit?.price ?? 0 };
    // An order with a protection is only ever changed together with it.
    const isProtected = [...Object.values(before), ...Object.values(after)].some(Boolean);
    // Code, side, symbol, type and position effect are copied from the broker's order, and the
    // rest comes from the fields. Moving the price and removing the stop loss gives the attributes
    // 'Remove Stop Loss' and 'Modified Price', in that order.
    return {
      order: {
        orderCode,
        side,
        symbol,
        type,
        volume: lotsValue,
        tif: lifetime.orderLifetimeType,
        ...getOrderTypePrice(entryPrice, type),
        positionEffect,
        expireDate: lifetime.expireDateString,
        positionId: undefined,
      },
      protections: isProtected ? after : undefined,
      attributes: [
        ...nameProtectionChange('Stop Loss', before.stopLoss, after.stopLoss),
        ...nameProtectionChange('Take Profit', before.takeProfit, after.takeProfit),
        ...(lifetime.orderLifetimeType === getOrderTif(order.tif) ? [] : ['Modified Order Lifetime']),
        ...(entryPrice === getPendingOrderPrice(order) ? [] : ['Modified Price']),
        ...(lotsValue === order.volume ? [] : ['Modified Volume']),
      ],
    };
  }

  private send({ order, protections }: Change): Promise<TradeOutcome> {
    const title = this.strings.portfolioScreen.orders.modifyOrderModal.toast.errorModifyingOrder;
    // With protections both prices go out together, 0 standing for none, so changing one of them
    // sends the other as well.
    return this.settle(title, {
      send: (accountId) =>
        protections
          ? this.client.protectOrder({ accountId, order, ...protections })
          : this.client.modifyOrder({ accountId, order }),
      // Answered from the state at the time of asking. The fields keep what was sent while the
      // request runs, so once the broker's order equals them the change has arrived, and an order
      // that has gone leaves nothing to change.
      isOutstanding: () => !!this.order && this.hasPendingOrderChanges,
    });
  }

  private async sendCancel({ orderCode }: ProtoOrvoOrder): Promise<TradeOutcome> {
    const title = this.strings.portfolioScreen.orders.toast.cancelPendingOrderFailed;
    return this.settle(title, {
      send: (accountId) => this.client.cancelOrder({ accountId, orderCode }),
      // The cancellation is outstanding for as long as the broker still lists the order.
      isOutstanding: () => !!this.order,
    });
  }

  /**
   * Saving and cancelling share this path and differ in title and call. A failure carries the
   * order's id, so both kinds of failure for one order have the same id. The type of the call is
   * taken from settleTradeCalls itself and follows any change there.
   */
  private settle(title: string, call: Parameters<typeof settleTradeCalls>[1][number]): Promise<TradeOutcome> {
    const description = this.strings.common.toast.description.contactSupport;
    const id = String(this.params.orderId);
    return settleTradeCalls(this.stores, [call], { failure: { id, title, description } });
  }
}
