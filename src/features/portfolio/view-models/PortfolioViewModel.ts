/*
 * Joins the parts that list, count, close and confirm the account's trades into one model over
 * shared stores. Getters read those stores at each access and keep no copy, so a change in a store
 * reaches whoever observes the model. Counts lead to the presence flags, and the open-market
 * filter leads to the market flags. Batches and confirmation refer to each other: the sheet asks
 * whether a batch runs, and the end of a batch closes the sheet.
 */
import { computed, makeObservable } from 'mobx';
import { computedByKey } from '#/state/computedByKey';
import { formatPortfolioCount } from '../logic/formatPortfolioCount';
import { PortfolioActions } from './PortfolioActions';
import type { PortfolioDependencies } from './PortfolioDependencies';
import { PortfolioFigures } from './PortfolioFigures';
import { type PortfolioRowHandlers, PortfolioRows } from './PortfolioRows';
import { PortfolioSheets } from './PortfolioSheets';
import { TradeBatches } from './TradeBatches';
import { TradeConfirmation } from './TradeConfirmation';

type Params = { rowHandlers: PortfolioRowHandlers };

/**
 * The one model behind every list of the account's trades, and behind the sheets that close and cancel them. It knows
 * what the account holds and how the markets of it stand. The rest is its parts'.
 */
export class PortfolioViewModel {
  readonly rows: PortfolioRows;
  readonly figures: PortfolioFigures;
  readonly batches: TradeBatches;
  readonly confirmation: TradeConfirmation;
  readonly actions: PortfolioActions;
  readonly sheets: PortfolioSheets;

  private readonly stores: PortfolioDependencies;

  constructor(stores: PortfolioDependencies, { rowHandlers }: Params) {
    this.stores = stores;
    this.rows = new PortfolioRows(stores, rowHandlers);
    this.figures = new PortfolioFigures(stores);
    // The arrow looks up `confirmation` when a batch ends, not now, when it is still undefined.
    // Handing over the method itself here would throw, and the two lines can't simply be swapped,
    // because the confirmation takes the batches.
    this.batches = new TradeBatches(stores, { onEnd: () => this.confirmation.onConfirmationModalClose() });
    this.confirmation = new TradeConfirmation(stores, this.batches);
    // Gets the model before `sheets` is assigned, so its constructor may keep the reference but
    // must not read that field yet.
    this.actions = new PortfolioActions(stores, this);
    this.sheets = new PortfolioSheets(this);
    // Whoever shows one of these is not drawn again for a push that leaves it as it was.
    makeObservable(this, {
      positionsCount: computed,
      ordersCount: computed,
      hasPositions: computed,
      hasOrders: computed,
      positionCount: computed,
      orderCount: computed,
      openMarketPositions: computed,
      hasOpenMarketPositions: computed,
      hasClosedMarketPositions: computed,
    });
  }

  get positions() {
    return this.stores.portfolioStore.positions;
  }

  get orders() {
    return this.stores.portfolioStore.orders;
  }

  get isLoading(): boolean {
    return this.stores.portfolioStore.isLoading;
  }

  get hasError(): boolean {
    return this.stores.portfolioStore.hasError;
  }

  get isStale(): boolean {
    return this.stores.portfolioStore.isStale;
  }

  get isMasked(): boolean {
    return this.stores.portfolioSettingsStore.isMasked;
  }

  get requestAccountId(): string {
    return this.stores.activeTradingAccountStore.requestAccountId;
  }

  get isAuthorized(): boolean {
    return this.stores.authStore.isAuthorized;
  }

  get strings() {
    return this.stores.localeStore.strings;
  }

  get positionsCount(): number {
    return this.positions.length;
  }

  get ordersCount(): number {
    return this.orders.length;
  }

  get hasPositions(): boolean {
    return this.positionsCount > 0;
  }

  get hasOrders(): boolean {
    return this.ordersCount > 0;
  }

  /**
   * Needs both a signed-in user and a trade, so trades still in the store after a sign-out don't
   * show.
   */
  get isVisible(): boolean {
    return this.isAuthorized && (this.hasPositions || this.hasOrders);
  }

  /** As the tab shows it. */
  get positionCount(): string {
    return formatPortfolioCount({ count: this.positionsCount, rtl: this.stores.localeStore.isRTL });
  }

  get orderCount(): string {
    return formatPortfolioCount({ count: this.ordersCount, rtl: this.stores.localeStore.isRTL });
  }

  /**
   * Asks about the market once for each position: two in EURUSD, open, and one in XAUUSD, closed,
   * give two entries in the store's order.
   */
  get openMarketPositions() {
    return this.positions.filter(({ symbol }) => !this.isMarketClosed(symbol));
  }

  get hasOpenMarketPositions(): boolean {
    return this.openMarketPositions.length > 0;
  }

  get hasClosedMarketPositions(): boolean {
    // Compares lengths instead of filtering again: 2 open of 3 gives true, 3 of 3 gives false, and
    // so does 0 of 0.
    return this.openMarketPositions.length < this.positionsCount;
  }

  get areAllPositionMarketsClosed(): boolean {
    // Without the first condition an account with no positions would count as one whose markets
    // are all closed.
    return this.hasPositions && !this.hasOpenMarketPositions;
  }

  get shouldDisableCloseAllForClosedMarkets(): boolean {
    return this.areAllPositionMarketsClosed;
  }

  get hasPartialOpenMarkets(): boolean {
    return this.hasOpenMarketPositions && this.hasClosedMarketPositions;
  }

  readonly getSymbolDetailStore = (symbol: string) => this.stores.symbolListStore.get(symbol);

  readonly getSymbolStore = (symbol: string) => this.stores.marketDataStore.get(symbol);

  /**
   * An arrow, like its neighbours, so it can be handed on without binding. It reads `stores` when
   * called, which is after the constructor has set it.
   */
  readonly isMarketClosed = (symbol: string): boolean => this.stores.symbolListStore.isMarketClosed(symbol);

  readonly getMarketStatus = computedByKey((symbol: string) => {
    // The status follows the prices only of an instrument that has its store.
    this.getSymbolStore(symbol);
    // The lookup above has to come first. Its result is dropped because only the asking matters.
    return this.stores.marketDataStore.getMarketStatus(symbol);
  });
}
