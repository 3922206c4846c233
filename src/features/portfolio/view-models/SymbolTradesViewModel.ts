/*
 * Drives the screen that lists one instrument's positions or pending orders, depending on the type
 * in its params. Rows, figures and the confirmation sheet come from the shared portfolio model,
 * which is looked up at each access, so a replaced portfolio is followed. Once the initializer
 * starts, a watcher waits for the list to run empty and then goes the same way as the back button.
 * A flag lets only the first of the two navigate.
 */
import { actionBound, computed, makeObservable, observable, when } from 'mobx';
import type { SymbolListStore } from '#/features/instruments/stores/SymbolListStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { NavigationStore } from '#/navigation/NavigationStore';
import type { RouteParams } from '#/navigation/routeParams';
import { InitializerStore } from '#/state/InitializerStore';
import { type Analytics, trackClick } from '../logic/trackQuietly';
import type { PortfolioViewModel } from './PortfolioViewModel';

type Dependencies = {
  readonly analyticsStore: Analytics;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly navigationStore: Pick<NavigationStore, 'currentVisit' | 'goBack'>;
  readonly portfolioScreenStore: { portfolio: PortfolioViewModel };
  readonly symbolListStore: Pick<SymbolListStore, 'isMarketClosed' | 'getNextTradingSession'>;
};

export type SymbolTradesParams = RouteParams['SymbolTradesScreen'] & {
  /** Tells this screen from another one of its kind, which may lie over it. */
  routeKey: string;
};

/** All positions, or all pending orders, of one instrument. Its screen leaves with the last of them. */
export class SymbolTradesViewModel {
  isTaxSheetModalShowing = false;

  /**
   * Not observable, as nothing derived reads it. It never goes back to false, so one model can
   * leave once.
   */
  private hasLeft = false;
  private readonly stores: Dependencies;
  private readonly params: SymbolTradesParams;

  constructor(stores: Dependencies, params: SymbolTradesParams) {
    this.stores = stores;
    this.params = params;
    makeObservable(this, {
      isTaxSheetModalShowing: observable,
      isCloseDisabled: computed,
      tradingOpeningTime: computed,
      hasTrades: computed,
      profitLossLabel: computed,
      onInfoIconPress: actionBound,
      onTaxAndSheetModalClose: actionBound,
      onCloseTrades: actionBound,
      onNavigateBack: actionBound,
    });
  }

  /**
   * Nothing is watched until the initializer starts. `when` fires at once if the condition already
   * holds, and otherwise once later. Its disposer goes to `onClear`, so clearing stops the wait.
   * `onNavigateBack` is read inside the callback, by which time the constructor has bound it; read
   * any earlier it would lose `this`.
   */
  readonly initializer = new InitializerStore(
    ({ onClear }) => onClear(when(() => this.shouldLeave, this.onNavigateBack)),
    { name: 'SymbolTradesViewModel' },
  );

  get portfolio(): PortfolioViewModel {
    return this.stores.portfolioScreenStore.portfolio;
  }

  get symbol(): string {
    return this.params.symbol;
  }

  get isConsolidatedPositionView(): boolean {
    return this.params.type === 'Position';
  }

  get isConsolidatedOrderView(): boolean {
    return this.params.type === 'Order';
  }

  get collectionLocation(): string {
    return this.isConsolidatedPositionView ? 'Positions - Collection' : 'Orders - Collection';
  }

  get isClosed(): boolean {
    return this.stores.symbolListStore.isMarketClosed(this.symbol);
  }

  /**
   * Holds back positions only: pending orders of a closed market can still be cancelled.
   */
  get isCloseDisabled(): boolean {
    return this.isConsolidatedPositionView && this.isClosed;
  }

  /**
   * Undefined when the store names no next session, so callers need a case without a time.
   */
  get tradingOpeningTime(): Date | undefined {
    return this.stores.symbolListStore.getNextTradingSession(this.symbol)?.upcomingDate;
  }

  /**
   * The type picks the source and the symbol narrows it: with EURUSD and XAUUSD held, a EURUSD
   * screen gets one entry.
   */
  get list() {
    const filter = { filterSymbol: this.symbol };
    const { rows } = this.portfolio;
    return this.isConsolidatedOrderView ? rows.filteredOrders(filter) : rows.filteredPositions(filter);
  }

  get hasTrades(): boolean {
    return this.list.length > 0;
  }

  get profitLoss() {
    return this.portfolio.figures.getProfitLoss({ symbol: this.symbol });
  }

  get isMasked(): boolean {
    return this.portfolio.isMasked;
  }

  get accountCurrency(): string {
    return this.portfolio.figures.accountCurrency;
  }

  /** A figure that is hidden or not known is called neither a profit nor a loss. */
  get profitLossLabel(): string {
    const { labels } = this.stores.localeStore.strings.portfolioScreen.positions.positionsSummary;
    return { neutral: labels.profitAndLoss, positive: labels.profit, negative: labels.loss }[
      this.profitLoss.status
    ];
  }

  get margin(): string {
    return this.portfolio.figures.getMargin(this.symbol);
  }

  get buttonTitle(): string {
    const { positions, symbolTradesView } = this.stores.localeStore.strings.portfolioScreen;
    return this.isConsolidatedPositionView
      ? positions.closePositions.title
      : symbolTradesView.cancelAllOrders;
  }

  onInfoIconPress(): void {
    this.track('Profit/Loss Tooltip');
    this.isTaxSheetModalShowing = true;
  }

  onTaxAndSheetModalClose(): void {
    this.isTaxSheetModalShowing = false;
  }

  onCloseTrades(): void {
    // Checked here too, not only where the button is drawn, so a press that gets through neither
    // tracks a click nor opens a sheet.
    if (this.isCloseDisabled) return;
    const { symbol, type, location } = this.params;
    // Reports where the user came from, not this screen. Opened from Home for positions, it sends
    // "Home" and "Position - Collection", while the back button sends "Positions - Collection" for
    // both.
    this.track(this.buttonTitle, location, `${type} - Collection`);
    const question = type === 'Position' ? 'closeGroupPosition' : 'cancelGroupOrder';
    this.portfolio.confirmation.onConfirmationModalShow(question, { symbol });
  }

  onNavigateBack(): void {
    if (this.hasLeft) return;
    // Set before navigating: leaving may change what the watcher reads, and a second call must
    // find the flag up.
    this.hasLeft = true;
    this.track('Back');
    this.stores.navigationStore.goBack();
  }

  /**
   * All conditions must hold together. With an empty list but a batch still running, the answer is
   * false, and the watcher looks again when `isBusy` changes. Loading and errors hold it back too,
   * since an empty list then doesn't prove that the trades are gone. The key comparison keeps a
   * screen that is covered by another from popping the one above it.
   */
  private get shouldLeave(): boolean {
    const { portfolio } = this;
    const isInFront = this.stores.navigationStore.currentVisit?.key === this.params.routeKey;
    // A push may overtake the replies. The sheet stays until they are in, and so does its screen.
    return (
      isInFront && !portfolio.batches.isBusy && !portfolio.isLoading && !portfolio.hasError && !this.hasTrades
    );
  }

  /**
   * Both defaults name this collection, so a caller passes them only to report something else. The
   * result is dropped, and no press waits for analytics.
   */
  private track(text: string, location = this.collectionLocation, screenId = this.collectionLocation): void {
    void trackClick(this.stores.analyticsStore, text, location, { screen_id: screenId });
  }
}
