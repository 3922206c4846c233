/*
 * Chooses the rows of a trades screen from the tab, the icon tab and the params, and derives the
 * states of the controls around them. The view flags pick one branch of `selectedList`. The
 * portfolio screen takes its rows from the shared sorting model, the instrument screen puts the
 * latest first, and the others sort by id. Detail rows then get this model's own press handler.
 * Emptiness, loading and errors of that list decide what the controls show.
 */
import { computed, makeObservable, observable } from 'mobx';
import { isAccountAwaited } from '#/features/accounts/logic/isAccountAwaited';
import { isPortfolioBlockedStatus } from '#/features/accounts/logic/portfolioBlockedStatus';
import { arrayElementComparator } from '#/state/equality';
import type { ContentState } from '#/ui-kit/components/layout/ContentStateView';
import type { OrderItem, PortfolioItem, PositionItem, TradeListParams } from '../logic/PortfolioItem';
import { reorderItemsByKeys, sortById, sortByRecency } from '../logic/portfolioSort';
import type { TradesIconTab, TradesTab } from '../logic/TradesTab';
import type { TradesDependencies, TradesViewModelParams } from './TradesDependencies';

const getPositionId = ({ positionId }: { positionId: string }) => positionId;
/**
 * Turned into a string, so orders and positions share the same helpers for sorting and reordering
 * by key.
 */
const getOrderId = ({ orderId }: { orderId: number }) => String(orderId);

/** Which trades a screen lists, in what order, and what stands around them. The base of `TradesViewModel`. */
export abstract class TradesList {
  iconTab: TradesIconTab = 'List';

  readonly params: TradesViewModelParams;
  readonly tradeListParams: TradeListParams;

  protected readonly stores: TradesDependencies;

  /** The portfolio's rows with this model's press, kept so that a row stays the same object. */
  private readonly ownRows = new WeakMap<PortfolioItem, PortfolioItem>();

  /**
   * Subclass fields are assigned after this constructor has run, so nothing in it may read the two
   * handlers. `selectedList` reads them later, when it is first asked for.
   */
  abstract readonly handlePositionRowPress: (positionId: string) => void;
  abstract readonly handleOrderRowPress: (orderId: number) => void;

  constructor(stores: TradesDependencies, params: TradesViewModelParams) {
    this.stores = stores;
    this.params = params;
    this.tradeListParams = {
      location: params.location,
      isMasking: params.isMasking,
      filterSymbol: params.symbol,
    };
    // `selectedList` builds a new array at each run. Comparing its elements keeps observers quiet
    // when the rows are the same, which works only as long as `withPress` returns the same row
    // objects.
    makeObservable(this, {
      iconTab: observable,
      selectedList: computed({ equals: arrayElementComparator }),
      isEmptyTradeView: computed,
      hasError: computed,
      shouldHideControls: computed,
      headerActionsState: computed,
      sortingControlsState: computed,
    });
  }

  get portfolio() {
    return this.stores.portfolioScreenStore.portfolio;
  }

  get sortingViewModel() {
    return this.stores.portfolioScreenStore.sortingViewModel;
  }

  get tabSelectorViewModel() {
    return this.stores.portfolioScreenStore.portfolioTabSelectorViewModel;
  }

  get selectedTradeTab(): TradesTab {
    return this.tabSelectorViewModel.activeTab;
  }

  get selectedIconTab(): TradesIconTab {
    return this.iconTab;
  }

  /**
   * Takes both params. With a symbol but no type this is an ordinary list that happens to be
   * filtered.
   */
  get isSymbolTradesView(): boolean {
    return !!this.params.symbol && !!this.params.type;
  }

  get isPortfolioScreen(): boolean {
    return this.params.location === 'Portfolio' && !this.isSymbolTradesView;
  }

  get isInstrumentScreen(): boolean {
    return this.params.location === 'Instrument Screen';
  }

  get isPositionView(): boolean {
    return this.selectedTradeTab === 'Positions';
  }

  get isOrderView(): boolean {
    return this.selectedTradeTab === 'Orders';
  }

  get isConsolidatedView(): boolean {
    return this.iconTab === 'Consolidated';
  }

  /**
   * The screen of one instrument is left out, because its rows follow `params.type` and not the
   * tab.
   */
  get isListView(): boolean {
    return this.iconTab === 'List' && !this.isSymbolTradesView;
  }

  get isPositionListView(): boolean {
    // `hasPositions` speaks of the whole account, so with a symbol filter this can be true while
    // the list is empty.
    return this.isPositionView && this.isListView && this.portfolio.hasPositions;
  }

  get isOrderListView(): boolean {
    return this.isOrderView && this.isListView && this.portfolio.hasOrders;
  }

  get isPositionConsolidatedView(): boolean {
    return this.isPositionView && this.isConsolidatedView && this.portfolio.hasPositions;
  }

  get isOrderConsolidatedView(): boolean {
    return this.isOrderView && this.isConsolidatedView && this.portfolio.hasOrders;
  }

  get isSymbolPositionListView(): boolean {
    return this.isSymbolTradesView && this.params.type === 'Position';
  }

  get isSymbolOrderListView(): boolean {
    return this.isSymbolTradesView && this.params.type === 'Order';
  }

  get selectedList(): readonly PortfolioItem[] {
    const { isPortfolioScreen, sortingViewModel, tradeListParams: params } = this;
    const { rows } = this.portfolio;
    // The grouped views come first and keep the rows' own press handler; only the detail rows
    // below get this model's.
    if (this.isPositionConsolidatedView) {
      return isPortfolioScreen
        ? sortingViewModel.sortedPositionConsolidatedList(params)
        : rows.positionConsolidatedList(params);
    }
    if (this.isOrderConsolidatedView) {
      return isPortfolioScreen
        ? sortingViewModel.sortedOrderConsolidatedList(params)
        : rows.orderConsolidatedList(params);
    }
    if (this.isPositionListView || this.isSymbolPositionListView) {
      return this.withPress(this.getPositionDetailList(), this.handlePositionRowPress);
    }
    if (this.isOrderListView || this.isSymbolOrderListView) {
      return this.withPress(this.getOrderDetailList(), this.handleOrderRowPress);
    }
    // Reached when no view applies, for example on the Positions tab of an account without
    // positions.
    return [];
  }

  get isEmptyTradeView(): boolean {
    return this.selectedList.length === 0;
  }

  /** Before the account is known, nobody can say that it holds nothing. */
  get isLoading(): boolean {
    return this.portfolio.isLoading || isAccountAwaited(this.stores);
  }

  get hasError(): boolean {
    // Stale data counts as an error here, even if the last request didn't fail.
    return this.portfolio.hasError || this.portfolio.isStale;
  }

  get shouldHideControls(): boolean {
    // An error alone doesn't hide the controls: with 3 rows still listed they stay. A blocked
    // account hides them whatever the list holds.
    return (this.portfolio.hasError && !this.isLoading && this.isEmptyTradeView) || this.isBlocked;
  }

  /**
   * The flags come first, since without them the actions aren't known. After that an account is
   * enough. Without one, a blocked status counts as an answer only when the accounts have finished
   * loading.
   */
  get headerActionsState(): ContentState {
    const { activeTradingAccountStore, featureFlagsStore, tradingAccountsStore } = this.stores;
    if (!featureFlagsStore.ready) return 'loading';
    if (activeTradingAccountStore.activeAccount) return 'success';
    return this.isBlocked && !tradingAccountsStore.isLoading ? 'success' : 'loading';
  }

  get sortingControlsState(): ContentState {
    const { activeTradingAccountStore, tradingAccountsStore } = this.stores;
    if (!activeTradingAccountStore.activeAccount || tradingAccountsStore.hasTempAccountOnly) return 'empty';
    // Rows outrank loading and errors: 2 trades with a refresh still running give "success". The
    // states below matter only for an empty list.
    if (!this.isEmptyTradeView) return 'success';
    if (this.isLoading) return 'loading';
    return this.hasError ? 'error' : 'empty';
  }

  /**
   * The user's chosen sort applies on the portfolio screen alone. The order of the checks matters,
   * as sorting by id is what remains for every other place.
   */
  getPositionDetailList(): readonly PositionItem[] {
    if (this.isPortfolioScreen && this.isPositionListView)
      return this.sortingViewModel.sortedPositionDetailList(this.tradeListParams);
    if (this.isInstrumentScreen) return this.latestFirstPositionDetailList();
    return sortById(this.portfolio.rows.positionDetailList(this.tradeListParams), getPositionId);
  }

  getOrderDetailList(): readonly OrderItem[] {
    if (this.isPortfolioScreen && this.isOrderListView)
      return this.sortingViewModel.sortedOrderDetailList(this.tradeListParams);
    if (this.isInstrumentScreen) return this.latestFirstOrderDetailList();
    return sortById(this.portfolio.rows.orderDetailList(this.tradeListParams), getOrderId);
  }

  /**
   * The times are read from the trades and the order is then carried over to the rows by id. If
   * position 1 was opened at 9:00 and position 2 at 10:00, the keys are 2, 1 and the rows follow
   * them.
   */
  latestFirstPositionDetailList(): PositionItem[] {
    const { tradeListParams: params } = this;
    const { rows } = this.portfolio;
    const latest = sortByRecency(rows.filteredPositions(params), ({ openTime }) => openTime, getPositionId);
    return reorderItemsByKeys(rows.positionDetailList(params), latest.map(getPositionId), getPositionId);
  }

  latestFirstOrderDetailList(): OrderItem[] {
    const { tradeListParams: params } = this;
    const { rows } = this.portfolio;
    const latest = sortByRecency(
      rows.filteredOrders(params),
      ({ modifyTime, time }) => modifyTime ?? time,
      getOrderId,
    );
    return reorderItemsByKeys(rows.orderDetailList(params), latest.map(getOrderId), getOrderId);
  }

  /**
   * Comes from the account's status, not from the trades, so it can be true while rows are listed.
   */
  private get isBlocked(): boolean {
    return isPortfolioBlockedStatus(this.stores.accountStatusViewModel.portfolioState);
  }

  /**
   * Copies each row with the given handler and leaves the portfolio's own row untouched, as other
   * screens may show it with theirs.
   */
  private withPress<Item extends PositionItem | OrderItem>(
    items: readonly Item[],
    onRowPress: Item['onRowPress'],
  ): PortfolioItem[] {
    return items.map((item) => {
      // The copy is made once for each source row and reused. A field set later on the same source
      // row wouldn't reach it, so a changed trade has to arrive as a new object. The map is weak,
      // so copies of rows that are gone can be collected.
      const row = this.ownRows.get(item) ?? ({ ...item, onRowPress } as Item);
      this.ownRows.set(item, row);
      return row;
    });
  }
}
