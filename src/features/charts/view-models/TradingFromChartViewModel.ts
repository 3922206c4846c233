/*
 * Keeps the trading lines and the crosshair of a chart page in step with the app, and hands what
 * the user does on the page back to the screen or the stores. `onOrderChange` sends the order's
 * lines directly, whereas strings, flags and the lines of trades go out through MobX reactions,
 * which exist once `initializer` has been started. A dragged or switched line ends in a callback
 * and leaves the stored order as it was; the new lines follow when the screen passes its changed
 * order to `onOrderChange`. Crosshair data goes to the chart settings store instead.
 */
import {
  action,
  compareStructural,
  computed,
  makeObservable,
  observable,
  observableRef,
  reaction,
} from 'mobx';
import type { ChartCrosshairData } from '#/chart-page/messages/MessageFromPage';
import type { MessageToPage } from '#/chart-page/messages/MessageToPage';
import type { TradingFromChartFlags } from '#/chart-page/messages/priceLines';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import type { ConversionRateStore } from '#/features/instruments/stores/ConversionRateStore';
import type { MarketDataStore } from '#/features/instruments/stores/MarketDataStore';
import type { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import { getOrderType, getOrderTypePrice } from '#/features/trading/logic/orderType';
import { getOrderSide } from '#/features/trading/logic/tradeSide';
import type { AccountMetricsStore } from '#/features/trading/stores/AccountMetricsStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { ProtoOrvoOrderType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import { InitializerStore } from '#/state/InitializerStore';
import type { UIKitTheme } from '#/ui-kit/theme/UIKitTheme';
import type { ChartOrder } from '../logic/ChartOrder';
import type { ChartParentComponent } from '../logic/ChartParentComponent';
import type { ChartTrades } from '../logic/ChartTrades';
import { getChartLocation } from '../logic/getChartLocation';
import { getParentComponentFlags } from '../logic/getParentComponentFlags';
import { getPriceString } from '../logic/getPriceString';
import {
  describeMainLine,
  describeStopLossLine,
  describeTakeProfitLine,
} from '../logic/lines/describeOrderLines';
import {
  getFormattedOrderTrades,
  getFormattedPositionTrades,
  type TradeFormat,
} from '../logic/lines/formatTrades';
import type { ChartSettingsStore } from '../stores/ChartSettingsStore';

/**
 * The stores are narrowed to the members used here, so a caller may pass any object that has them.
 */
export type TradingFromChartDependencies = {
  readonly accountMetricsStore: Pick<AccountMetricsStore, 'getPositionProfit'>;
  readonly analyticsStore: Pick<AnalyticsStore, 'track'>;
  readonly chartSettingsStore: Pick<
    ChartSettingsStore,
    'enableCrosshair' | 'disableCrosshair' | 'setCrosshairData'
  >;
  readonly conversionRateStore: Pick<ConversionRateStore, 'get'>;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly marketDataStore: Pick<MarketDataStore, 'hasMarketData'>;
  readonly numericFormatterStore: Pick<
    NumericFormatterStore,
    'formatCurrency' | 'formatNumber' | 'formatTradeSize' | 'normalizeNumericInput'
  >;
};

export type ChartPrices = { crosshairPrice: number; currentPrice: number };

/** What the user does to the lines. The screen changes its order and hands the chart the new one. */
export type TradingFromChartCallbacks = {
  /**
   * Gets undefined when the type of the order has neither a limit nor a stop price, as with a
   * market order.
   */
  onPriceChange?: (price: number | undefined) => void;
  /** The price as the user's language writes it. */
  onStopLossChange?: (price: string) => void;
  onTakeProfitChange?: (price: string) => void;
  onToggleOnProtection?: (kind: 'sl' | 'tp', isOn: boolean) => void;
  /** Without it the crosshair has no plus. */
  onCrosshairPlusClick?: (prices: ChartPrices) => void;
};

type Parameters = TradingFromChartCallbacks & {
  webViewBridge: { send: (message: MessageToPage) => void };
  symbol?: string;
  parentComponent: ChartParentComponent;
};

/**
 * 'Buy' and 'Sell' stand for the main line of an order, 'SL' and 'TP' for its protections.
 */
export type PriceLineType = 'Buy' | 'Sell' | 'SL' | 'TP';

/** The trading half of a chart: the lines of an order and of the user's trades, and the crosshair. */
export class TradingFromChartViewModel {
  crosshairBtnDisabled = false;
  isWebViewReady = false;
  /**
   * Observed by reference, like `trades`: a change inside the object goes unnoticed, so callers
   * must hand over a new one.
   */
  chartOrder: ChartOrder | undefined = undefined;
  trades: ChartTrades | undefined = undefined;

  private readonly stores: TradingFromChartDependencies;
  private readonly parameters: Parameters;

  constructor(stores: TradingFromChartDependencies, parameters: Parameters) {
    this.stores = stores;
    this.parameters = parameters;
    // `flags` is built anew on each computation, so it is compared by content; otherwise equal
    // flags would be sent to the page again. The getters left out here, such as `strings`, are
    // still tracked through the observables they read.
    makeObservable(this, {
      crosshairBtnDisabled: observable,
      isWebViewReady: observable,
      chartOrder: observableRef,
      trades: observableRef,
      flags: computed({ equals: compareStructural }),
      symbolTradesCommonParams: computed,
      symbolPositions: computed,
      symbolPendingOrders: computed,
      onWebViewReady: action,
      onOrderChange: action,
      onTradesChange: action,
      onReceiveCrosshairData: action,
      onCrosshairBtnDisabledChange: action,
    });
  }

  readonly initializer = new InitializerStore(
    () => {
      // State may be set before the start. Running each reaction at once catches up with it, for
      // example with trades that were handed over early.
      const now = { fireImmediately: true };
      return [
        reaction(
          () => this.isWebViewReady && { strings: this.pageStrings, flags: this.flags },
          (current) => {
            // The expression is false until the page has reported itself ready, so nothing goes
            // out too soon. Afterwards a change in the strings or in the flags sends both messages
            // again, strings first.
            if (!current) return;
            this.send({ strings: current.strings });
            this.send({ tradingFromChartFlags: current.flags });
          },
          now,
        ),
        reaction(
          () => this.chartOrder?.type === ProtoOrvoOrderType.ORDER_TYPE_MARKET,
          (isMarket) => isMarket && this.onCrosshairBtnDisabledChange(false),
          now,
        ),
        // A profit is pushed apart from the price, so it is the lines that are watched.
        reaction(
          () => [this.trades, this.symbolPositions, this.symbolPendingOrders],
          () => this.onTradeLinesUpdate(),
          now,
        ),
      ];
    },
    { name: 'TradingFromChartViewModel' },
  );

  get isCrosshairButtonDisabled(): boolean {
    return this.crosshairBtnDisabled;
  }

  get parentFlags() {
    return getParentComponentFlags(this.parameters.parentComponent);
  }

  /**
   * The modify screens work on something that exists already, so their lines are enabled without
   * waiting for market data, and they get no plus. Elsewhere trading starts once the symbol has
   * data, and the plus also needs a callback to answer it.
   */
  get flags(): TradingFromChartFlags {
    const { isModifyOrder, isModifyPosition } = this.parentFlags;
    if (isModifyOrder || isModifyPosition) {
      return { enabled: true, showCrosshairPlus: false, confirmMainPriceLineBinClick: true };
    }
    const hasData = this.stores.marketDataStore.hasMarketData(this.symbol);
    return { enabled: hasData, showCrosshairPlus: hasData && !!this.parameters.onCrosshairPlusClick };
  }

  get strings() {
    return this.stores.localeStore.strings.chart.tradingFromChart;
  }

  get segmentLocation() {
    return getChartLocation(this.parameters.parentComponent);
  }

  /**
   * For example 'Instrument Screen - EURUSD'.
   */
  get segmentScreenId(): string {
    return `${this.segmentLocation} - ${this.symbol}`;
  }

  /**
   * What positions and orders need alike for their texts. The rate is read inside this computed
   * value, so when it arrives or changes, both sets of lines are formatted again and the reaction
   * on them sends the result.
   */
  get symbolTradesCommonParams(): TradeFormat | undefined {
    if (!this.trades) return undefined;
    const { symbol, accountCurrency, position, order } = this.trades;
    const { conversionRateStore, numericFormatterStore } = this.stores;
    // A rate is polled for as long as it is read, and only protections need one.
    const needsRate = [...position.data, ...order.data].some((trade) => trade.stopLoss ?? trade.takeProfit);
    // The store is asked for a rate only when both currencies are known; until then the formatters
    // get undefined.
    const hasCurrencies = !!symbol.quoteCurrency && !!accountCurrency;
    return {
      lotSize: symbol.lotSize,
      conversionRate:
        needsRate && hasCurrencies
          ? conversionRateStore.get(symbol.quoteCurrency, accountCurrency)
          : undefined,
      accountCurrency,
      formatCurrency: numericFormatterStore.formatCurrency,
      formatTradeSize: numericFormatterStore.formatTradeSize,
    };
  }

  get symbolPositions() {
    const format = this.symbolTradesCommonParams;
    if (!this.trades || !format) return {};
    // The function is passed on without its store, so it has to work without `this`. The same goes
    // for the two formatters in `symbolTradesCommonParams`. Profits read through it while the
    // lines are being formatted are tracked, which is how a pushed profit reaches the page.
    const getProfit = this.stores.accountMetricsStore.getPositionProfit;
    return getFormattedPositionTrades({ ...format, positions: this.trades.position.data, getProfit });
  }

  /**
   * Pending orders have no running profit, so unlike the positions they need no `getProfit`.
   * Without trades the result is an empty object.
   */
  get symbolPendingOrders() {
    const format = this.symbolTradesCommonParams;
    return this.trades && format
      ? getFormattedOrderTrades({ ...format, orders: this.trades.order.data })
      : {};
  }

  /**
   * Releases the strings and flags that the first reaction holds back. The lines of an order don't
   * wait for this; `onOrderChange` sends them whenever it is called.
   */
  onWebViewReady(): void {
    this.isWebViewReady = true;
  }

  /**
   * The order is kept even when there is no theme to draw it with, because `onPriceChange` and the
   * reaction on market orders need its type. Passing undefined forgets the order but sends nothing
   * to the page.
   */
  onOrderChange(order: ChartOrder | undefined, theme: UIKitTheme | undefined): void {
    this.chartOrder = order;
    if (!order || !theme) return;
    this.onMainPriceLineUpdate(order, theme);
    this.onStopLossLineUpdate(order, theme);
    this.onTakeProfitLineUpdate(order, theme);
  }

  onTradesChange(trades: ChartTrades | undefined): void {
    this.trades = trades;
  }

  onMainPriceLineUpdate(order: ChartOrder, theme: UIKitTheme): void {
    const hasFixedPosition = this.parentFlags.isModifyPosition;
    // Only a payload of exactly true turns the newer look on for a pending order. A missing flag
    // means the older one.
    const hasNewLook =
      hasFixedPosition ||
      this.stores.featureFlagsStore.get('MANAGE_PENDING_ORDER_MVVM_2026_06')?.payload === true;
    // `describeMainLine` returns a whole message, which also tells whether the price is valid and
    // whether the line is hidden. The two protections below return just their line and are wrapped
    // here.
    this.send(describeMainLine(order, { theme, tags: this.strings.tags, hasFixedPosition, hasNewLook }));
  }

  onStopLossLineUpdate(order: ChartOrder, theme: UIKitTheme): void {
    const stopLossPriceLine = describeStopLossLine(order, { theme, tags: this.strings.tags });
    // An order without a stop loss gives no line, and then the page isn't told anything about it.
    if (stopLossPriceLine) this.send({ stopLossPriceLine });
  }

  onTakeProfitLineUpdate(order: ChartOrder, theme: UIKitTheme): void {
    const takeProfitPriceLine = describeTakeProfitLine(order, { theme, tags: this.strings.tags });
    if (takeProfitPriceLine) this.send({ takeProfitPriceLine });
  }

  /**
   * Both groups go out together, each with its toggle states, whichever of them has changed.
   * Undefined trades send nothing, so clearing the lines takes a trades object with empty lists.
   */
  onTradeLinesUpdate(): void {
    if (!this.trades) return;
    const { position, order } = this.trades;
    this.send({
      trades: {
        position: { data: this.symbolPositions, toggleStates: position.toggleStates },
        order: { data: this.symbolPendingOrders, toggleStates: order.toggleStates },
      },
    });
  }

  /**
   * The text is in the user's language and has to be normalised before `Number` can read it:
   * German '2.345,60' becomes 2345.6. The order type then decides whether this is a limit or a
   * stop price, and the callback runs even if it is neither.
   */
  onPriceChange(priceText: string): void {
    const price = Number(this.stores.numericFormatterStore.normalizeNumericInput(priceText));
    const { limitPrice, stopPrice } = getOrderTypePrice(price, this.chartOrder?.type);
    this.parameters.onPriceChange?.(limitPrice ?? stopPrice);
  }

  /**
   * Unlike the main price, a protection is passed on as text, so the receiver has to parse it.
   */
  onStopLossChange(priceText: string): void {
    this.parameters.onStopLossChange?.(priceText);
  }

  onTakeProfitChange(priceText: string): void {
    this.parameters.onTakeProfitChange?.(priceText);
  }

  onToggleStopLoss(isOn: boolean): void {
    this.parameters.onToggleOnProtection?.('sl', isOn);
  }

  onToggleTakeProfit(isOn: boolean): void {
    this.parameters.onToggleOnProtection?.('tp', isOn);
  }

  /**
   * `isOn` has three states: true, false, and undefined for a message that says nothing about the
   * switch. A bare `{ price: 1.2 }` therefore stores an enabled crosshair at 1.2, while `{ isOn:
   * false, price: 1.2 }` stores the price with the crosshair off.
   */
  onReceiveCrosshairData({ isOn, isCrosshairBtnDisabled, price }: ChartCrosshairData): void {
    const { chartSettingsStore } = this.stores;
    const { symbol } = this;
    if (isOn) {
      chartSettingsStore.enableCrosshair();
      this.logCrosshairEnabledEvent();
    }
    // Compared with false explicitly, because a message with just a price leaves `isOn` undefined
    // and must not switch the crosshair off.
    if (isOn === false) chartSettingsStore.disableCrosshair();
    if (isCrosshairBtnDisabled !== undefined) this.onCrosshairBtnDisabledChange(isCrosshairBtnDisabled);
    // A price that comes with the end of the crosshair must not bring it back.
    if (price && symbol) chartSettingsStore.setCrosshairData({ enabled: isOn ?? true, price, symbol });
  }

  onCrosshairBtnDisabledChange(isDisabled: boolean): void {
    this.crosshairBtnDisabled = isDisabled;
  }

  /**
   * The callback is limited to the instrument and order entry screens, but the click is tracked
   * wherever it comes from.
   */
  onCrosshairPlusIconPress(prices: ChartPrices): void {
    const { isInstrument, isOrderEntry } = this.parentFlags;
    if (isInstrument || isOrderEntry) this.parameters.onCrosshairPlusClick?.(prices);
    this.logCrosshairPlusClickEvent();
  }

  /**
   * Gives undefined for 'Buy' and 'Sell', since the main line isn't a protection.
   */
  getPriceLineProtectionPrice(kind: PriceLineType, order: ChartOrder | undefined): string | undefined {
    if (kind === 'SL') return getPriceString(order?.stopLoss?.price);
    return kind === 'TP' ? getPriceString(order?.takeProfit?.price) : undefined;
  }

  /**
   * With the label 'Bin' the price is that of the line being removed, so binning an 'SL' line
   * reports the stop loss. With 'SL' or 'TP' it is the main price of the order. An order without a
   * side is reported as a buy.
   */
  logOrderPriceLineCTAClickEvent(
    type: PriceLineType,
    order: ChartOrder | undefined,
    label: 'SL' | 'TP' | 'Bin',
  ): void {
    this.track('Order Priceline CTA Click', {
      location: this.segmentLocation,
      label,
      order_side: getOrderSide(order?.side ?? ProtoOrvoTradeSide.TRADE_SIDE_BUY),
      price: getPriceString(label === 'Bin' ? this.getPriceLineProtectionPrice(type, order) : order?.price),
      order_priceline_type: type,
      order_type: getOrderType(order?.type),
    });
  }

  logCrosshairEnabledEvent(): void {
    this.track('Chart Crosshair Enabled', { location: `${this.segmentLocation} - Chart - Long Press` });
  }

  logCrosshairPlusClickEvent(): void {
    this.track('Crosshair Plus Icon Clicked', { location: `${this.segmentLocation} Click` });
  }

  private get symbol(): string {
    return this.parameters.symbol ?? '';
  }

  /**
   * The shared tags come first, so one of the names listed after them would win over a tag of the
   * same name. Reading the strings inside the first reaction is what gets them sent again when
   * they change.
   */
  private get pageStrings(): MessageToPage['strings'] {
    const { chart, kit, priceAlerts } = this.stores.localeStore.strings;
    return {
      ...this.strings.tags,
      crosshair: chart.more.crosshair,
      close: kit.close,
      newOrder: chart.quickOrderOptions.labels.createNewOrder,
      remove: priceAlerts.dialogs.removeButton,
    };
  }

  private send(message: MessageToPage): void {
    this.parameters.webViewBridge.send(message);
  }

  /**
   * The event's own properties are spread last and so can replace the symbol or the screen id. The
   * result isn't awaited, so a gesture doesn't wait for its tracking.
   */
  private track(event: string, properties: Record<string, string | undefined>): void {
    void this.stores.analyticsStore.track(event, {
      symbol: this.symbol,
      screen_id: this.segmentScreenId,
      ...properties,
    });
  }
}
