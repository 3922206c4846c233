/*
 * Turns the presses on a list of positions or orders into tracking events, confirmation questions
 * and navigation, and derives what the screen shows around that list. A press on a close or cancel
 * button stores a question with its row in the portfolio's `confirmation`; `selectedRow` reads
 * that row back and `TradesSheets` makes the sheet's props from it. Row and group presses leave
 * the list, for orders and groups through a navigation handler that the screen sets. The list's
 * filters, tabs and parameters come from `TradesList`.
 */
import { actionBound, makeObservable } from 'mobx';
import { logger } from '#/logging/logger';
import type { ProtoOrvoOrder } from '#/protocol/generated/orders';
import type { SelectedTradeRow } from '../logic/ConfirmationSheetProps';
import type { TradesIconTab, TradesTab } from '../logic/TradesTab';
import { trackClick } from '../logic/trackQuietly';
import type { TradesDependencies, TradesViewModelParams } from './TradesDependencies';
import { TradesList } from './TradesList';
import { TradesSheets } from './TradesSheets';

/** The ways that lead through the stack of the screen that shows the list. */
export type TradesNavigationHandler = {
  /**
   * Takes the order itself, not its id, and has no substitute: without a handler an order press
   * goes nowhere. The two ways below can fall back on `portfolioScreenStore`.
   */
  openOrderDetail: (order: ProtoOrvoOrder, accountCurrency: string) => void;
  openConsolidatedPositions: (symbol: string, location: string) => void;
  openConsolidatedOrders: (symbol: string, location: string) => void;
};

/**
 * Button text and press handler are given together or left out together.
 */
type EmptyViewProps = { title: string; buttonText?: string; onPress?: () => void };

type Group = { symbol: string };
type OrderPress = Group & { orderId: number; type?: string };
type PositionPress = Group & { positionId: string; lots: string; rawLots?: string };

/** One screen's list of positions or orders, and what its presses do. */
export class TradesViewModel extends TradesList {
  /**
   * Read at the moment of a press, so a handler set or cleared later takes effect without
   * rebuilding the model.
   */
  navigationHandler: TradesNavigationHandler | undefined = undefined;

  private readonly sheets: TradesSheets;

  constructor(stores: TradesDependencies, params: TradesViewModelParams) {
    super(stores, params);
    // The sheets get this model before its constructor has ended. That works because
    // `TradesSheets` merely keeps the reference there and reads from it later.
    this.sheets = new TradesSheets(this, stores.analyticsStore);
    // `onIconTabPress` is a prototype method, so it needs binding to be passed as a callback; the
    // other handlers are arrow fields and keep `this` by themselves.
    makeObservable(this, { onIconTabPress: actionBound });
  }

  get isVisiblePriceAlert(): boolean {
    return this.stores.priceAlertAvailabilityViewModel.isPriceAlertAvailable;
  }

  get isVisibleHistory(): boolean {
    const { accountStatusViewModel, priceAlertAvailabilityViewModel } = this.stores;
    return (
      priceAlertAvailabilityViewModel.isAccountReady &&
      !accountStatusViewModel.hasNoTradingAccount &&
      !accountStatusViewModel.isTemporaryAccount
    );
  }

  get isButtonVisible(): boolean {
    return !this.isSymbolTradesView && !this.isEmptyTradeView;
  }

  get buttonTitle(): string {
    // Without a symbol the list covers the whole portfolio and the screen's store words the
    // button. With one, the wording depends on whether positions or orders are shown.
    if (!this.params.symbol) return this.stores.portfolioScreenStore.portfolioFooterButtonTitle;
    const { positions, symbolTradesView } = this.portfolio.strings.portfolioScreen;
    return this.isPositionView ? positions.closePositions.title : symbolTradesView.cancelAllOrders;
  }

  /**
   * A closed market does not hold back the button under a list of orders.
   */
  get shouldDisableCloseAllForClosedMarkets(): boolean {
    return this.isPositionView && this.portfolio.shouldDisableCloseAllForClosedMarkets;
  }

  get isPortfolioWidgetEnabled(): boolean {
    return this.stores.featureFlagsStore.get('HOME_PORTFOLIO_WIDGET_2026_03').payload;
  }

  get emptyViewProps(): EmptyViewProps {
    const { orders, positions } = this.portfolio.strings.portfolioScreen;
    const title = this.isOrderView ? orders.emptyOrdersView.content : positions.emptyPositionsView.title;
    if (this.params.hideCtaOnEmpty) return { title };
    return {
      title,
      buttonText: orders.emptyOrdersView.buttons.goToMarketsButton,
      // The tab's name is read at the press, not when these props were built.
      onPress: () =>
        this.stores.portfolioScreenStore.onStartTradingPress(`Portfolio - ${this.selectedTradeTab}`),
    };
  }

  readonly getMarketStatus = (symbol: string) => this.portfolio.getMarketStatus(symbol);

  readonly isMarketClosed = (symbol: string): boolean => this.portfolio.isMarketClosed(symbol);

  // The confirmation sheet

  get selectedRow(): SelectedTradeRow | undefined {
    return this.portfolio.confirmation.selectedRow;
  }

  /**
   * The pressed row goes before the list's own symbol. In a list without a symbol and with nothing
   * pressed, the result is an empty string.
   */
  get selectedSymbol(): string {
    return this.selectedRow?.symbol ?? this.params.symbol ?? '';
  }

  /** Then it was the button at the foot of the list that asked. */
  get isWholeListSelected(): boolean {
    // In a list for EURUSD a row of just that symbol gives true, while the same row with a
    // position id gives false. An order id of 0 counts as none. Where the list has no symbol, no
    // selected row also gives true, since both sides are then undefined.
    const { orderId, positionId, symbol } = this.selectedRow ?? {};
    return !orderId && !positionId && symbol === this.params.symbol;
  }

  /** Of whichever sheet is open. */
  get closeSymbolModalProps() {
    return this.sheets.current;
  }

  /**
   * This getter and the two below read their sheet directly, whatever question is open.
   */
  get closeGroupPositionModalProps() {
    return this.sheets.closeGroupPosition;
  }

  get closeAllPositionsModalProps() {
    return this.sheets.closeAllPositions;
  }

  get cancelGroupOrdersModalProps() {
    return this.sheets.cancelGroupOrder;
  }

  readonly onCloseAllPress = (): void => this.stores.portfolioScreenStore.onCloseAllPress();

  /**
   * The lots go along as they were shown at the press; the sheet falls back on them once the
   * position can't be found in the list.
   */
  readonly onClosePositionPress = ({ positionId, lots, symbol, rawLots }: PositionPress): void => {
    this.onTrackClickEvent('Close');
    const row = { symbol, positionId, lots, rawLots };
    this.portfolio.confirmation.onConfirmationModalShow('closePosition', row);
  };

  /**
   * `type` is stored as `orderType`, and the sheet depends on it: without one it offers nothing
   * but the way out.
   */
  readonly onCancelOrderPress = ({ symbol, orderId, type }: OrderPress): void => {
    this.onTrackClickEvent('Cancel');
    this.portfolio.confirmation.onConfirmationModalShow('cancelOrder', { symbol, orderId, orderType: type });
  };

  /**
   * The row carries a symbol and no ids, which is how a group differs from a single position.
   */
  readonly onCloseGroupPositionPress = ({ symbol }: Group): void => {
    this.onTrackClickEvent('Close collection');
    this.portfolio.confirmation.onConfirmationModalShow('closeGroupPosition', { symbol });
  };

  readonly onCancelGroupOrderPress = ({ symbol }: Group): void => {
    this.onTrackClickEvent('Cancel collection');
    this.portfolio.confirmation.onConfirmationModalShow('cancelGroupOrder', { symbol });
  };

  // The header

  readonly onTabPress = (tab: TradesTab): void => {
    this.onTrackClickEvent(tab);
    this.tabSelectorViewModel.onTabInteraction(tab);
  };

  onIconTabPress(tab: TradesIconTab): void {
    this.onTrackClickEvent(`${tab} View`);
    this.iconTab = tab;
  }

  /**
   * Waits for the tracking promise before it leaves the screen; the price alert press below does
   * not wait.
   */
  readonly onHistoryPress = async (): Promise<void> => {
    await this.onTrackClickEvent('History');
    this.stores.appNavigationStore.navigateToHistory({ openDrawerOnBack: false });
  };

  readonly onPriceAlertCenterPress = (): void => {
    this.onTrackClickEvent('Price Alert Center');
    this.stores.appNavigationStore.navigateToPriceAlertCenterScreen();
  };

  // The ways out of the list

  readonly setNavigationHandler = (handler: TradesNavigationHandler | undefined): void => {
    this.navigationHandler = handler;
  };

  /**
   * Without a handler the press still arrives, by way of the store, though a warning is logged.
   * The tab changes before either way is taken.
   */
  readonly onConsolidatedPositionPress = ({ symbol }: Group): void => {
    const { location } = this.params;
    this.onTrackClickEvent('Position collection');
    this.tabSelectorViewModel.onTabInteraction('Positions');
    const handler = this.getHandler(`symbol ${symbol}`);
    if (handler) handler.openConsolidatedPositions(symbol, location);
    else this.stores.portfolioScreenStore.navigateToConsolidatedPositions({ symbol, location });
  };

  readonly onConsolidatedOrderPress = (symbol: string): void => {
    const { location } = this.params;
    this.onTrackClickEvent('Order collection');
    this.tabSelectorViewModel.onTabInteraction('Orders');
    const handler = this.getHandler(`symbol ${symbol}`);
    if (handler) handler.openConsolidatedOrders(symbol, location);
    else this.stores.portfolioScreenStore.navigateToConsolidatedOrders({ symbol, location });
  };

  /**
   * Searches the list as it is filtered now, so a position that has left it since ends in a
   * warning instead of a navigation. The handler serves here just as a condition: the screen
   * itself is opened by `appNavigationStore`.
   */
  readonly handlePositionRowPress = (positionId: string): void => {
    const position = this.portfolio.rows
      .filteredPositions(this.tradeListParams)
      .find((held) => held.positionId === positionId);
    if (!position) logger.warn(`[TradesViewModel] Position not found ${positionId}`);
    if (!position || !this.getHandler(`position ${positionId}`)) return;
    this.track(position.symbol, { screen_id: 'Positions - Collection' });
    this.stores.appNavigationStore.navigateToManagePositionScreen(positionId);
  };

  readonly handleOrderRowPress = (orderId: number): void => {
    const order = this.portfolio.rows
      .filteredOrders(this.tradeListParams)
      .find((held) => held.orderId === orderId);
    if (!order) logger.warn(`[TradesViewModel] Order not found ${orderId}`);
    // `order &&` keeps a missing order from logging a second warning about the handler.
    const handler = order && this.getHandler(`order ${orderId}`);
    if (!order || !handler) return;
    this.track(order.symbol, { screen_id: 'Orders - Collection' });
    handler.openOrderDetail(order, this.portfolio.figures.accountCurrency);
  };

  /**
   * Reports the fixed location 'Portfolio', not the one from the parameters.
   */
  readonly onExplorePress = (): void => {
    const more = { screen_id: 'Portfolio', is_ai_powered: false, selected_name: this.selectedTradeTab };
    trackClick(this.stores.analyticsStore, 'Explore markets', 'Portfolio', more);
    this.stores.appNavigationStore.navigateToDiscoverScreen();
  };

  /**
   * The default location is looked up at each call. `TradesSheets` passes its own, made of this
   * location and the sheet's name.
   */
  readonly onTrackClickEvent = (linkText: string, location = this.params.location): Promise<void> =>
    trackClick(this.stores.analyticsStore, linkText, location);

  private track(linkText: string, more: { screen_id: string }): void {
    trackClick(this.stores.analyticsStore, linkText, this.params.location, more);
  }

  /**
   * Warns but does not throw; the caller decides whether there is another way or the press ends
   * here. `subject` serves only the log.
   */
  private getHandler(subject: string): TradesNavigationHandler | undefined {
    if (!this.navigationHandler)
      logger.warn(`[TradesViewModel] Navigation handler is not set for ${subject}`);
    return this.navigationHandler;
  }
}
