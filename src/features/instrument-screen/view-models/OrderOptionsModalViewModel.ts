/*
 * Turns the chart's crosshair price into a limit, a stop and a blank new order, and hands the
 * chosen one on after the sheet has gone. A press stores the order in pendingOrder and asks the
 * chart to close the sheet; onDismiss later takes it out, compares it with the market again and
 * calls onSelectOption. The chart owns the prices and the flag that shows the sheet, while this
 * class owns only the pending choice. Closing without a choice clears it, so the dismissal stays
 * silent.
 */
import { actionBound, computed, makeObservable, observableRef } from 'mobx';
import type { ForegroundStore } from '#/app/ForegroundStore';
import { isPrice } from '#/features/instruments/logic/isPrice';
import { Exact } from '#/features/trading/logic/Exact';
import { ProtoOrvoOrderType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { OverviewChartViewModel } from './OverviewChartViewModel';

const { ORDER_TYPE_LIMIT, ORDER_TYPE_STOP } = ProtoOrvoOrderType;
const { TRADE_SIDE_BUY, TRADE_SIDE_SELL } = ProtoOrvoTradeSide;

type Dependencies = Pick<
  ForegroundStore,
  'isRetired' | 'localeStore' | 'marketDataStore' | 'numericFormatterStore'
>;

export type OrderOptionTone = 'buy' | 'sell' | 'neutral';

export type OrderOption = {
  key: 'buyOrSellLimit' | 'buyOrSellStop' | 'createNewOrder';
  description: string;
  tone: OrderOptionTone;
  orderSide?: ProtoOrvoTradeSide;
  orderType?: ProtoOrvoOrderType;
  isCreateNewOrder: boolean;
};

/** What the user chose. A new order of their own making has the instrument alone. */
export type QuickOrderSelection = {
  symbol: string;
  lots?: number;
  price?: number;
  side?: ProtoOrvoTradeSide;
  type?: ProtoOrvoOrderType;
};

type Parameters = {
  chart: Pick<
    OverviewChartViewModel,
    'chartPrices' | 'lotSize' | 'onOrderOptionsModalClose' | 'symbol' | 'symbolName'
  >;
  onSelectOption?: (selection: QuickOrderSelection) => void;
};

/** The orders that can begin at the price under the chart's crosshair. */
export class OrderOptionsModalViewModel {
  /** Waits until the sheet has gone. */
  pendingOrder: QuickOrderSelection | undefined = undefined;

  /**
   * The account's stores this sheet was made with. Their isRetired is asked at dismissal, not at
   * the press.
   */
  private readonly stores: Dependencies;
  private readonly parameters: Parameters;

  constructor(stores: Dependencies, parameters: Parameters) {
    this.stores = stores;
    this.parameters = parameters;
    makeObservable(this, {
      pendingOrder: observableRef,
      options: computed,
      onItemPress: actionBound,
      onClose: actionBound,
      onDismiss: actionBound,
    });
  }

  get labels() {
    return this.stores.localeStore.strings.chart.quickOrderOptions.labels;
  }

  /** On the instrument's grid. Missing unless the market's price was known as well. */
  get price(): number | undefined {
    const { chartPrices, symbolName } = this.parameters.chart;
    if (!chartPrices) return undefined;
    const { digits } = this.stores.marketDataStore.get(symbolName);
    // Rounded in decimal arithmetic to the instrument's digits: 1.1087349 with 5 digits becomes
    // 1.10873. The same number is shown in the row and put into the order, so the two cannot
    // differ.
    return new Exact(chartPrices.crosshairPrice).toDecimalPlaces(digits).toNumber();
  }

  get isAboveCurrentPrice(): boolean {
    const { chartPrices } = this.parameters.chart;
    // Compares the crosshair before rounding, and equality counts as not above. The false for
    // missing prices decides nothing, since options then offers no limit or stop.
    return !!chartPrices && chartPrices.crosshairPrice > chartPrices.currentPrice;
  }

  get selectedLotSize(): number | undefined {
    const { lotSize, symbol } = this.parameters.chart;
    // A lot size of 0 falls through to the instrument's minimum just as a missing one does. The
    // result is undefined while neither is known.
    return lotSize || symbol?.minOrderSize;
  }

  get options(): OrderOption[] {
    const { isAboveCurrentPrice: isAbove, labels } = this;
    const createNewOrder: OrderOption = {
      key: 'createNewOrder',
      description: labels.createNewOrder,
      tone: 'neutral',
      isCreateNewOrder: true,
    };
    // Checked after rounding, so a crosshair price that rounds down to 0 offers no order at a
    // price either.
    if (!isPrice(this.price)) return [createNewOrder];
    // A limit waits for a better price than the market's and a stop for a worse one, so the two
    // rows take opposite sides. With the market at 1.1, 1.105 gives a sell limit and a buy stop,
    // while 1.05 gives a buy limit and a sell stop. The row order matters, as onItemPress goes by
    // index.
    return [
      this.describe('buyOrSellLimit', isAbove ? TRADE_SIDE_SELL : TRADE_SIDE_BUY, ORDER_TYPE_LIMIT),
      this.describe('buyOrSellStop', isAbove ? TRADE_SIDE_BUY : TRADE_SIDE_SELL, ORDER_TYPE_STOP),
      createNewOrder,
    ];
  }

  /**
   * Side and type come from the row, but lots and price are read from the chart at the moment of
   * the press. The selection is a plain copy, which later changes to the chart do not touch.
   */
  buildOrder({ isCreateNewOrder, orderSide: side, orderType: type }: OrderOption): QuickOrderSelection {
    const { symbolName: symbol } = this.parameters.chart;
    return isCreateNewOrder
      ? { symbol }
      : { symbol, lots: this.selectedLotSize, price: this.price, side, type };
  }

  onItemPress(index: number): void {
    const option = this.options[index];
    // An index beyond the list is ignored and leaves the sheet open. With no valid price, for
    // instance, only index 0 exists.
    if (!option) return;
    // Only stored here: onSelectOption is called from onDismiss, when the sheet no longer covers
    // what the selection opens.
    this.pendingOrder = this.buildOrder(option);
    this.parameters.chart.onOrderOptionsModalClose();
  }

  onClose(): void {
    // Must be cleared, since a dismissal follows a close as well and would otherwise hand on an
    // earlier press.
    this.pendingOrder = undefined;
    this.parameters.chart.onOrderOptionsModalClose();
  }

  /** The sheet has gone. Another account may have come in the meantime, for which nothing was chosen. */
  onDismiss(): void {
    const { pendingOrder } = this;
    // Cleared before the callback and also for retired stores, so a second dismissal finds
    // nothing.
    this.pendingOrder = undefined;
    if (pendingOrder && !this.stores.isRetired)
      this.parameters.onSelectOption?.(this.judgeAnew(pendingOrder));
  }

  /** While the sheet stood open, the market may have crossed the price and made a stop of a limit. */
  private judgeAnew(order: QuickOrderSelection): QuickOrderSelection {
    const { price, side, symbol } = order;
    // A buy is filled at the ask and a sell at the bid, so each side is measured against its own
    // price.
    const { ask, bid } = this.stores.marketDataStore.get(symbol).item ?? {};
    const isBuy = side === TRADE_SIDE_BUY;
    const marketPrice = isBuy ? ask : bid;
    // A blank new order has no price and passes through unchanged, which also keeps its missing
    // side from being taken for a sell. Without a valid market price the type from the press
    // stands.
    if (price === undefined || !isPrice(marketPrice)) return order;
    // A sell limit at 1.105 with the bid risen to 1.11 fails 1.105 >= 1.11 and becomes a stop.
    // Equality makes a limit on both sides. Side, lots and price are never altered.
    const isLimit = isBuy ? price <= marketPrice : price >= marketPrice;
    return { ...order, type: isLimit ? ORDER_TYPE_LIMIT : ORDER_TYPE_STOP };
  }

  private describe(
    key: OrderOption['key'],
    orderSide: ProtoOrvoTradeSide,
    orderType: ProtoOrvoOrderType,
  ): OrderOption {
    const { formatNumber } = this.stores.numericFormatterStore;
    const { labels, price, selectedLotSize } = this;
    const { symbolName } = this.parameters.chart;
    const { digits } = this.stores.marketDataStore.get(symbolName);
    const tone = orderSide === TRADE_SIDE_BUY ? 'buy' : 'sell';
    // Builds texts such as "Sell 0.01 EURUSD @ 1.10873 Limit". Passing the digits keeps trailing
    // zeros, so 1.1 reads 1.10000.
    const description = [
      labels[tone],
      formatNumber({ value: String(selectedLotSize ?? '') }),
      symbolName,
      '@',
      formatNumber({ value: String(price), digits }),
      orderType === ORDER_TYPE_LIMIT ? labels.limit : labels.stop,
    ].join(' ');
    return { key, description, tone, orderSide, orderType, isCreateNewOrder: false };
  }
}
