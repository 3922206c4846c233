import { action, computed, makeObservable, observable } from 'mobx';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { ProtoOrvoHistoryOrder } from '#/protocol/generated/history';
import {
  getFiltersData,
  HISTORY_FILTER_ALL,
  HISTORY_ORDER_TYPES,
  HISTORY_SEARCH_ORDER_STATUSES,
  type HistoryOrderStatus,
  type HistoryOrderType,
  matchesHistoryOrderStatus,
  matchesHistoryOrderType,
} from '../logic/historyFilters';
import type { HistoryPager } from '../stores/HistoryPager';
import type { AppTradeHistoryViewModel } from './AppTradeHistoryViewModel';
import { HistoryCards, type HistoryCardsDependencies } from './HistoryCards';
import { HistoryListViewModel } from './HistoryListViewModel';

type Dependencies = HistoryCardsDependencies & {
  readonly localeStore: Pick<LocaleStore, 'strings' | 't' | 'isRTL' | 'dateFnsLocale'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToHistoryOrderDetailModal'>;
};

/** The orders of the account, whatever became of them. The filter's sheet edits a draft of both filters. */
export class OrdersTabViewModel extends HistoryListViewModel<ProtoOrvoHistoryOrder, Dependencies> {
  isFilterVisible = false;
  appliedOrderStatus: HistoryOrderStatus = HISTORY_FILTER_ALL;
  appliedOrderType: HistoryOrderType = HISTORY_FILTER_ALL;
  draftOrderStatus: HistoryOrderStatus = HISTORY_FILTER_ALL;
  draftOrderType: HistoryOrderType = HISTORY_FILTER_ALL;

  readonly cards: HistoryCards;
  readonly model: AppTradeHistoryViewModel;

  constructor(stores: Dependencies, model: AppTradeHistoryViewModel) {
    super(stores);
    this.model = model;
    this.cards = new HistoryCards(stores);
    makeObservable(this, {
      isFilterVisible: observable,
      appliedOrderStatus: observable,
      appliedOrderType: observable,
      draftOrderStatus: observable,
      draftOrderType: observable,
      records: computed,
      onFilterOpen: action,
      onFilterClose: action,
      onDraftOrderStatusChange: action,
      onDraftOrderTypeChange: action,
      onFilterConfirm: action,
      onFilterReset: action,
    });
  }

  get pager(): HistoryPager {
    return this.model.pager;
  }

  get hasTradingAccounts(): boolean {
    return this.model.hasTradingAccounts;
  }

  get records(): readonly ProtoOrvoHistoryOrder[] {
    return this.pager.history.order.filter(
      (order) =>
        matchesHistoryOrderStatus(order, this.appliedOrderStatus) &&
        matchesHistoryOrderType(order.type, this.appliedOrderType),
    );
  }

  get filterEnabled(): boolean {
    return this.appliedOrderStatus !== HISTORY_FILTER_ALL || this.appliedOrderType !== HISTORY_FILTER_ALL;
  }

  get filterKey(): string {
    return `${this.appliedOrderStatus}:${this.appliedOrderType}`;
  }

  get filterTexts() {
    const { t } = this.stores.localeStore;
    return {
      name: t('historyScreenRedesign.orders.filter.name'),
      orderStatus: t('historyScreenRedesign.orders.filter.orderStatus.name'),
      orderType: t('historyScreenRedesign.orders.filter.orderType.name'),
      confirm: t('historyScreenRedesign.orders.filter.confirm'),
      reset: t('historyScreenRedesign.orders.filter.reset'),
    };
  }

  get orderStatusFilterItems() {
    const names = ['all', 'filled', 'pending', 'cancelled', 'rejected', 'expired'] as const;
    return getFiltersData(
      HISTORY_SEARCH_ORDER_STATUSES,
      names.map((name) =>
        this.stores.localeStore.t(`historyScreenRedesign.orders.filter.orderStatus.values.${name}`),
      ),
    );
  }

  get orderTypeFilterItems() {
    const names = ['all', 'market', 'limit', 'stop'] as const;
    return getFiltersData(
      HISTORY_ORDER_TYPES,
      names.map((name) =>
        this.stores.localeStore.t(`historyScreenRedesign.orders.filter.orderType.values.${name}`),
      ),
    );
  }

  readonly onFilterOpen = (): void => {
    this.draftOrderStatus = this.appliedOrderStatus;
    this.draftOrderType = this.appliedOrderType;
    this.isFilterVisible = true;
  };

  readonly onFilterClose = (): void => {
    this.isFilterVisible = false;
  };

  readonly onDraftOrderStatusChange = (status: HistoryOrderStatus): void => {
    this.draftOrderStatus = status;
  };

  readonly onDraftOrderTypeChange = (type: HistoryOrderType): void => {
    this.draftOrderType = type;
  };

  readonly onFilterConfirm = (): void => {
    this.appliedOrderStatus = this.draftOrderStatus;
    this.appliedOrderType = this.draftOrderType;
    this.isFilterVisible = false;
  };

  readonly onFilterReset = (): void => {
    this.draftOrderStatus = HISTORY_FILTER_ALL;
    this.draftOrderType = HISTORY_FILTER_ALL;
  };

  readonly onOrderPress = (order: ProtoOrvoHistoryOrder): void =>
    this.stores.appNavigationStore.navigateToHistoryOrderDetailModal(order, this.pager.accountId);
}
