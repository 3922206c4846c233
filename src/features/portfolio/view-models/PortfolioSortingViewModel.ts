/*
 * Sorts the position and order lists, by trade or by symbol, and controls the sheet where the
 * order is chosen. Each tab has its own sorting view model, whose selection gives field and
 * direction. For most fields the work has two steps: one computed list holds the keys in order,
 * and another arranges the rows by those keys. Sorting by profit skips the keys and sorts the rows
 * directly, since profits change with the pushes. While the feature flag is off, the rows come
 * back in the order in which they were built.
 */
import { actionBound, makeObservable, observable } from 'mobx';
import type { ConversionRateStore } from '#/features/instruments/stores/ConversionRateStore';
import { Exact } from '#/features/trading/logic/Exact';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import type { ProtoOrvoPosition } from '#/protocol/generated/orders';
import { computedByKey } from '#/state/computedByKey';
import { computedList } from '../logic/computedList';
import { getPositionExposureForSort } from '../logic/getPositionExposureForSort';
import { groupBySymbol } from '../logic/groupBySymbol';
import type { TradeListParams } from '../logic/PortfolioItem';
import {
  type PortfolioSortField,
  reorderItemsByKeys,
  type SortDirection,
  sortByPortfolioField,
} from '../logic/portfolioSort';
import { ORDERS_SORTING_CONFIG, POSITIONS_SORTING_CONFIG } from '../logic/SortingConfig';
import type { TradesTab } from '../logic/TradesTab';
import { type Analytics, trackClick, trackQuietly } from '../logic/trackQuietly';
import type { PortfolioViewModel } from './PortfolioViewModel';
import { SortingViewModel } from './SortingViewModel';

type Dependencies = {
  readonly tabSelectorViewModel: { readonly activeTab: TradesTab };
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly portfolio: PortfolioViewModel;
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
  readonly conversionRateStore: Pick<ConversionRateStore, 'get'>;
  readonly analyticsStore: Analytics;
};

type Filter = string | undefined;
/**
 * Passed as separate values, so a caller need not keep one parameter object for the same order.
 */
type OrderArguments = [filterSymbol: Filter, field: PortfolioSortField, direction: SortDirection];

/**
 * Serves for rows and for aggregated groups, so the keys of both sides match.
 */
const getSymbol = ({ symbol }: { symbol: string }) => symbol;

/** The order of the portfolio screen's lists, and the sheet in which the user chooses it. */
export class PortfolioSortingViewModel {
  isVisible = false;

  readonly positionsSortingViewModel: SortingViewModel;
  readonly ordersSortingViewModel: SortingViewModel;

  private readonly dependencies: Dependencies;

  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
    // Must come before the sorting view models are made. It binds closeModal to this instance, and
    // forList hands that function on. In the reverse order they would receive the unbound method,
    // and this would be lost when an option is pressed.
    makeObservable(this, {
      isVisible: observable,
      onSortButtonPress: actionBound,
      closeModal: actionBound,
    });
    const forList = (list: 'positions' | 'orders') => ({
      // A function and not the strings themselves, so a change of language is picked up at the
      // next read.
      getSortingStrings: () => dependencies.localeStore.strings.portfolioScreen.sorting[list],
      trackOptionPress: this.trackSortOptionPress,
      onAfterOptionPress: this.closeModal,
    });
    this.positionsSortingViewModel = new SortingViewModel(forList('positions'), POSITIONS_SORTING_CONFIG);
    this.ordersSortingViewModel = new SortingViewModel(forList('orders'), ORDERS_SORTING_CONFIG);
  }

  /**
   * Each of the four sorted lists asks this first.
   */
  get isSortingEnabled(): boolean {
    return this.dependencies.featureFlagsStore.get('POSITION_ORDER_SORTING_2026_06').payload;
  }

  get isVisibleModal(): boolean {
    return this.isVisible;
  }

  get activeTradeTab(): TradesTab {
    return this.dependencies.tabSelectorViewModel.activeTab;
  }

  get isPositionsTab(): boolean {
    return this.activeTradeTab === 'Positions';
  }

  /**
   * The button's labels and icon go through here, so they change with the tab. The sorted lists do
   * not: each names its own view model, so the list of a hidden tab keeps its order.
   */
  get activeSortingViewModel(): SortingViewModel {
    return this.isPositionsTab ? this.positionsSortingViewModel : this.ordersSortingViewModel;
  }

  get buttonFieldLabel(): string {
    return this.activeSortingViewModel.buttonFieldLabel;
  }

  get buttonDirectionLabel(): string {
    return this.activeSortingViewModel.buttonDirectionLabel;
  }

  get selectedIconName() {
    return this.activeSortingViewModel.selectedIconName;
  }

  onSortButtonPress(): void {
    trackClick(this.dependencies.analyticsStore, 'Sorting Modal', 'Portfolio', { screen_id: 'Portfolio' });
    this.isVisible = true;
  }

  closeModal(): void {
    this.isVisible = false;
  }

  /**
   * A plain function for the modal's close event. The change of state stays inside the closeModal
   * action.
   */
  readonly onModalClose = (): void => this.closeModal();

  /**
   * Both sorting view models share this, and the tab at the time of the press tells them apart.
   * The value reads like 'pnl:asc'.
   */
  readonly trackSortOptionPress = (field: PortfolioSortField, direction: SortDirection): void => {
    trackQuietly(this.dependencies.analyticsStore, 'Filter Clicked', {
      screen_id: 'Portfolio - Sorting Modal',
      location: 'Portfolio',
      filter_name: this.activeTradeTab,
      filter_value: `${field}:${direction}`,
    });
  };

  // The lists

  readonly sortedPositionDetailList = computedList((params: TradeListParams) => {
    const rows = this.rows.positionDetailList(params);
    if (!this.isSortingEnabled) return rows;
    const { field, direction } = this.positionsSortingViewModel.selection;
    if (field !== 'pnl') {
      // These keys do not depend on profit, so a push that changes profits alone gives no reason
      // to sort again.
      const keys = this.positionDetailSortOrder(params.filterSymbol, field, direction);
      return reorderItemsByKeys(rows, keys, ({ positionId }) => positionId);
    }
    const profits = this.positionProfitById(params.filterSymbol);
    // positionId decides between equal profits, so such rows do not swap places from one run to
    // the next.
    return sortByPortfolioField(rows, field, direction, ({ positionId }) => ({
      pnl: profits.get(positionId),
      tieBreaker: positionId,
    }));
  });

  readonly sortedPositionConsolidatedList = computedList(({ filterSymbol }: TradeListParams) => {
    const rows = this.rows.positionConsolidatedList({ filterSymbol });
    if (!this.isSortingEnabled) return rows;
    const { field, direction } = this.positionsSortingViewModel.selection;
    if (field !== 'pnl') {
      const keys = this.positionConsolidatedSortOrder(filterSymbol, field, direction);
      return reorderItemsByKeys(rows, keys, getSymbol);
    }
    // A symbol without a known profit is sorted as 0, the same as one that breaks even.
    return sortByPortfolioField(rows, field, direction, ({ symbol }) => ({
      pnl: this.figures.getSymbolProfitValue(symbol),
      tieBreaker: symbol,
    }));
  });

  readonly sortedOrderDetailList = computedList((params: TradeListParams) => {
    const rows = this.rows.orderDetailList(params);
    if (!this.isSortingEnabled) return rows;
    const { field, direction } = this.ordersSortingViewModel.selection;
    // Orders have no profit to sort by, so there is no branch for it and every field goes by the
    // keys.
    const keys = this.orderDetailSortOrder(params.filterSymbol, field, direction);
    // The id is a number on the row and a text among the keys. Both sides must convert it in the
    // same way, or no row finds its key.
    return reorderItemsByKeys(rows, keys, ({ orderId }) => String(orderId));
  });

  readonly sortedOrderConsolidatedList = computedList(({ filterSymbol }: TradeListParams) => {
    const rows = this.rows.orderConsolidatedList({ filterSymbol });
    if (!this.isSortingEnabled) return rows;
    const { field, direction } = this.ordersSortingViewModel.selection;
    return reorderItemsByKeys(
      rows,
      this.orderConsolidatedSortOrder(filterSymbol, field, direction),
      getSymbol,
    );
  });

  // Their keys in order. Exposures are read only to sort by them, because reading one has its rate polled.

  readonly positionDetailSortOrder = computedList((...[filterSymbol, field, direction]: OrderArguments) =>
    sortByPortfolioField(this.rows.filteredPositions({ filterSymbol }), field, direction, (position) => ({
      openDate: position.openTime,
      exposure: field === 'exposure' ? this.getPositionExposure(position) : 0,
      tieBreaker: position.positionId,
    })).map(({ positionId }) => positionId),
  );

  /**
   * A group is dated by the member that leads in the chosen direction. Let one symbol have
   * positions opened at 10 and 50, and another a single one at 30. Ascending compares 10 with 30
   * and descending 50 with 30, so the first symbol leads both ways.
   */
  readonly positionConsolidatedSortOrder = computedList(
    (...[filterSymbol, field, direction]: OrderArguments) =>
      sortByPortfolioField(
        this.getAggregatedPositionSymbols(filterSymbol, field),
        field,
        direction,
        (group) => ({
          openDate: direction === 'asc' ? group.earliestOpenTime : group.latestOpenTime,
          exposure: group.totalExposure,
          tieBreaker: group.symbol,
        }),
      ).map(getSymbol),
  );

  /**
   * An order counts from its last change: one placed at 100 and modified at 180 is sorted at 180,
   * one never modified at 100.
   */
  readonly orderDetailSortOrder = computedList((...[filterSymbol, field, direction]: OrderArguments) =>
    sortByPortfolioField(this.rows.filteredOrders({ filterSymbol }), field, direction, (order) => ({
      openDate: order.modifyTime ?? order.time,
      tieBreaker: String(order.orderId),
    })).map(({ orderId }) => String(orderId)),
  );

  /**
   * Unlike positions, a group of orders has one date for both directions, that of its latest
   * change.
   */
  readonly orderConsolidatedSortOrder = computedList((...[filterSymbol, field, direction]: OrderArguments) =>
    sortByPortfolioField(this.getAggregatedOrderSymbols(filterSymbol), field, direction, (group) => ({
      openDate: group.lastModifyTime,
      tieBreaker: group.symbol,
    })).map(getSymbol),
  );

  /**
   * Gathers the profits of the filtered positions once, so the sort looks them up by id. A
   * position whose profit is not known is entered as 0.
   */
  readonly positionProfitById = computedByKey((filterSymbol: Filter): ReadonlyMap<string, number> => {
    const positions = this.rows.filteredPositions({ filterSymbol });
    return new Map(positions.map(({ positionId: id }) => [id, this.figures.getPositionProfitValue(id) ?? 0]));
  });

  getAggregatedPositionSymbols(filterSymbol: Filter, field: PortfolioSortField) {
    return groupBySymbol(this.rows.filteredPositions({ filterSymbol })).map(([symbol, positions]) => {
      const times = positions.map(({ openTime }) => openTime);
      // For any field but exposure this stays empty, no rate is read, and the total below is the
      // sum of 0 alone.
      const exposures = field === 'exposure' ? positions.map((one) => this.getPositionExposure(one)) : [];
      return {
        symbol,
        totalExposure: Exact.sum(0, ...exposures).toNumber(),
        earliestOpenTime: Math.min(...times),
        latestOpenTime: Math.max(...times),
      };
    });
  }

  /**
   * Two orders, one placed at 100 and modified at 180 and one placed at 150, give their symbol the
   * time 180.
   */
  getAggregatedOrderSymbols(filterSymbol: Filter) {
    return groupBySymbol(this.rows.filteredOrders({ filterSymbol })).map(([symbol, orders]) => ({
      symbol,
      lastModifyTime: Math.max(...orders.map(({ modifyTime, time }) => modifyTime ?? time)),
    }));
  }

  /** At its open price, in the account's currency. */
  getPositionExposure(position: ProtoOrvoPosition): number {
    // The instrument may be missing. There is no quote currency then, the rate is 1, and the
    // missing instrument is passed on to the calculation.
    const instrument = this.dependencies.portfolio.getSymbolDetailStore(position.symbol);
    const conversionRate = this.getConversionRateForQuoteCurrency(
      instrument?.quoteCurrency ?? '',
      this.figures.accountCurrency,
    );
    return getPositionExposureForSort(position, instrument, { conversionRate });
  }

  /**
   * 1 leaves an amount unconverted. It is used when either currency is missing, in which case the
   * rate store is not asked at all, and also while the store has no rate for the pair. An order by
   * exposure can therefore change once a rate arrives.
   */
  getConversionRateForQuoteCurrency(fromCurrency: string, toCurrency: string): number {
    if (!fromCurrency || !toCurrency) return 1;
    return this.dependencies.conversionRateStore.get(fromCurrency, toCurrency) ?? 1;
  }

  /**
   * A getter and not a field: the lists above are set up before the constructor's body assigns
   * dependencies, and they reach the rows only when called.
   */
  private get rows() {
    return this.dependencies.portfolio.rows;
  }

  private get figures() {
    return this.dependencies.portfolio.figures;
  }
}
