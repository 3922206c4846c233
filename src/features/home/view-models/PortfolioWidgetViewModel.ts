/*
 * Shows the account's trades on the home screen by instrument and passes presses on to the
 * portfolio. Rows, loading and errors are read from the shared portfolio, while the selected tab
 * and the navigation handler are the widget's own. A press on a row opens the single trade or the
 * list of its instrument. Closing or cancelling only puts a question to the shared confirmation,
 * which `activeModalProps` turns into a sheet if it was asked on this route. The actions behind
 * that sheet come from `trades`.
 */
import { actionBound, computed, makeObservable, observable } from 'mobx';
import type { ConfirmationSheetProps } from '#/features/portfolio/logic/ConfirmationSheetProps';
import type { ConsolidatedItem } from '#/features/portfolio/logic/PortfolioItem';
import type { TradesTab } from '#/features/portfolio/logic/TradesTab';
import { trackClick } from '#/features/portfolio/logic/trackQuietly';
import type { PortfolioViewModel } from '#/features/portfolio/view-models/PortfolioViewModel';
import type { TradesNavigationHandler } from '#/features/portfolio/view-models/TradesViewModel';
import { logger } from '#/logging/logger';
import { navigateToPortfolio } from '#/navigation/navigateToPortfolio';
import type { ContentState } from '#/ui-kit/components/layout/ContentStateView';
import { type HomeTradesDependencies, HomeTradesViewModel } from './HomeTradesViewModel';

const SCREEN = 'Home';
const LOCATION = 'Home - Portfolio Widget';
/**
 * Counts instruments, not trades: one row may stand for many positions.
 */
const MOST_GROUPS = 5;

/** The account's trades on the home screen, a row for each instrument. All that is known of them is the portfolio's. */
export class PortfolioWidgetViewModel {
  /**
   * The widget's own choice. Changing it does not touch the tab selector that `trades` uses.
   */
  selectedTab: TradesTab = 'Positions';

  /**
   * Not observable, as it is only looked up at a press. Until one is set, presses go through the
   * portfolio screen store.
   */
  private navigationHandler: TradesNavigationHandler | undefined = undefined;
  private readonly stores: HomeTradesDependencies;
  /**
   * Has to equal the `screenKey` of a question for the widget to show it.
   */
  private readonly routeKey: string;
  private readonly trades: HomeTradesViewModel;

  constructor(stores: HomeTradesDependencies, { routeKey }: { routeKey: string }) {
    this.stores = stores;
    this.routeKey = routeKey;
    this.trades = new HomeTradesViewModel(stores, LOCATION);
    makeObservable(this, {
      selectedTab: observable,
      shouldHide: computed,
      contentState: computed,
      isEmpty: computed,
      visiblePositions: computed,
      visibleOrders: computed,
      onTabChange: actionBound,
    });
  }

  /**
   * Looked up at each use and not kept, so the widget follows the store if that comes to hold
   * another portfolio.
   */
  get portfolio(): PortfolioViewModel {
    return this.stores.portfolioScreenStore.portfolio;
  }

  /** Guests, and accounts that cannot have trades. */
  get shouldHide(): boolean {
    return this.stores.accountStatusViewModel.portfolioState !== undefined;
  }

  /**
   * Trades that are known stay on screen while the connection is down, but nobody can say then that there are none.
   * It also loads while it is not known yet which account is in use.
   */
  get contentState(): ContentState {
    const { hasError, isStale } = this.portfolio;
    // The order matters. With two positions on a stale connection this is passed over and they
    // stay in view, but with none it says "error" before "empty" can be reached. `hasError` wins
    // even over known trades.
    if (hasError || (isStale && this.isEmpty)) return 'error';
    if (this.portfolio.isLoading || !this.stores.activeTradingAccountStore.activeAccount) return 'loading';
    return this.isEmpty ? 'empty' : 'success';
  }

  /**
   * Looks at both lists, whatever tab is selected: an account with orders alone is not empty on
   * the Positions tab.
   */
  get isEmpty(): boolean {
    return !this.portfolio.hasPositions && !this.portfolio.hasOrders;
  }

  /**
   * The empty filter asks for the rows of all instruments. Of seven, the first five are shown and
   * `hasMorePositions` is true. With exactly five it is false.
   */
  get visiblePositions(): readonly ConsolidatedItem[] {
    return this.portfolio.rows.positionConsolidatedList({}).slice(0, MOST_GROUPS);
  }

  get visibleOrders(): readonly ConsolidatedItem[] {
    return this.portfolio.rows.orderConsolidatedList({}).slice(0, MOST_GROUPS);
  }

  get hasMorePositions(): boolean {
    return this.portfolio.rows.positionConsolidatedList({}).length > MOST_GROUPS;
  }

  get hasMoreOrders(): boolean {
    return this.portfolio.rows.orderConsolidatedList({}).length > MOST_GROUPS;
  }

  /**
   * What the sheet says while it is open. All screens share one question, which may be another screen's. Home asks
   * about the trades of one instrument, and never about all.
   */
  get activeModalProps(): ConfirmationSheetProps | undefined {
    const { question } = this.portfolio.confirmation;
    // Also covers the case of no question at all, since an undefined key does not equal the
    // route's.
    if (question?.screenKey !== this.routeKey || !question.row?.symbol) return undefined;
    // `screenId` stands after the spread, so it replaces one that the shared props may bring
    // along.
    if (question.type === 'closeGroupPosition')
      return { ...this.trades.closeGroupPositionModalProps, screenId: 'Home - Close Positions Sheet' };
    if (question.type === 'cancelGroupOrder')
      return { ...this.trades.cancelGroupOrdersModalProps, screenId: 'Home - Cancel Orders Sheet' };
    return undefined;
  }

  get selectedSymbol(): string {
    return this.trades.selectedSymbol;
  }

  readonly setNavigationHandler = (handler: TradesNavigationHandler | undefined): void => {
    this.navigationHandler = handler;
  };

  onTabChange(tab: TradesTab): void {
    this.selectedTab = tab;
    this.track(tab);
  }

  /**
   * Without trades there is no tab worth opening, so the portfolio opens on its overview.
   */
  readonly onTitlePress = (linkText = 'Portfolio'): void => {
    this.trackWithTab(linkText);
    navigateToPortfolio(this.stores, this.isEmpty ? 'Overview' : this.selectedTab);
  };

  readonly onViewMorePress = (): void => this.onTitlePress('View more');

  readonly onExplorePress = (): void => {
    this.trackWithTab('Explore markets');
    this.stores.appNavigationStore.navigateToDiscoverScreen();
  };

  readonly onPositionPress = ({ count, symbol }: ConsolidatedItem): void => {
    const { portfolioScreenStore } = this.stores;
    // Looked up at the press, since the row carries just a count and a symbol, and opening a
    // position takes its id.
    const [position] = this.portfolio.rows.filteredPositions({ filterSymbol: symbol });
    // A row of one opens that position. If the position has gone since the row was drawn, the
    // press falls through to the instrument's list.
    if (count === 1 && position) {
      portfolioScreenStore.onPositionRowPress(position.positionId, SCREEN, LOCATION);
      return;
    }
    // Tracked here only for the list. The single position above is opened with the screen and
    // location handed to the store instead.
    this.trackWithTab(`Positions - ${symbol}`);
    const handler = this.getHandler(symbol);
    if (handler) handler.openConsolidatedPositions(symbol, SCREEN);
    else portfolioScreenStore.navigateToConsolidatedPositions({ symbol, location: SCREEN });
  };

  /**
   * Works as `onPositionPress` does, with the order's `orderId`: a count of 1 opens the order, a
   * count of 3 the list of that instrument.
   */
  readonly onOrderPress = ({ count, symbol }: ConsolidatedItem): void => {
    const { portfolioScreenStore } = this.stores;
    const [order] = this.portfolio.rows.filteredOrders({ filterSymbol: symbol });
    if (count === 1 && order) {
      portfolioScreenStore.onOrderRowPress(order.orderId, SCREEN, LOCATION);
      return;
    }
    this.trackWithTab(`Orders - ${symbol}`);
    const handler = this.getHandler(symbol);
    if (handler) handler.openConsolidatedOrders(symbol, SCREEN);
    else portfolioScreenStore.navigateToConsolidatedOrders({ symbol, location: SCREEN });
  };

  /**
   * Closes nothing yet. It asks the question with the symbol alone, and the trades are ended from
   * the button of the sheet that follows.
   */
  readonly onClosePositionPress = ({ symbol }: ConsolidatedItem): void => {
    trackClick(this.stores.analyticsStore, 'Close collection', LOCATION, { screen_id: SCREEN });
    this.portfolio.confirmation.onConfirmationModalShow('closeGroupPosition', { symbol });
  };

  readonly onCancelOrderPress = ({ symbol }: ConsolidatedItem): void => {
    trackClick(this.stores.analyticsStore, 'Cancel collection', LOCATION, { screen_id: SCREEN });
    this.portfolio.confirmation.onConfirmationModalShow('cancelGroupOrder', { symbol });
  };

  /**
   * May return undefined after the warning, so the callers must keep their other way through the
   * portfolio screen store.
   */
  private getHandler(symbol: string): TradesNavigationHandler | undefined {
    if (!this.navigationHandler)
      logger.warn(`[PortfolioWidgetViewModel] Navigation handler is not set for symbol ${symbol}`);
    return this.navigationHandler;
  }

  private trackWithTab(linkText: string): void {
    // An empty widget has no tab to speak of, so none is named.
    this.track(linkText, { selected_name: this.isEmpty ? undefined : this.selectedTab });
  }

  private track(linkText: string, more?: { selected_name: TradesTab | undefined }): void {
    const details = { screen_id: SCREEN, is_ai_powered: false, ...more };
    trackClick(this.stores.analyticsStore, linkText, LOCATION, details);
  }
}
