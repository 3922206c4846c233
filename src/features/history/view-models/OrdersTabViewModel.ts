/*
 * Gives a history tab its orders, narrowed by the applied filters, the two rows from which those
 * filters are chosen, and the press that opens one order's details.
 */
import type { ProtoOrvoHistoryOrder } from '#/protocol/generated/history';
import {
  HISTORY_ORDER_TYPES,
  HISTORY_SEARCH_ORDER_STATUSES,
  matchesOrderFilters,
} from '../logic/historyFilters';
import { HistoryTabViewModel } from './HistoryTabViewModel';

/** The orders of the account, whatever became of them. */
export class OrdersTabViewModel extends HistoryTabViewModel<ProtoOrvoHistoryOrder> {
  readonly tab = 'orders';

  get records(): readonly ProtoOrvoHistoryOrder[] {
    // Each read filters the loaded orders into a new array and leaves the history itself as it is.
    return this.history.order.filter((order) => matchesOrderFilters(order, this.applied));
  }

  get filterRows() {
    const { t } = this.stores.localeStore;
    // These names end the translation keys below, and "as const" keeps them literal for the types.
    const statuses = ['all', 'filled', 'pending', 'cancelled', 'rejected', 'expired'] as const;
    const types = ['all', 'market', 'limit', 'stop'] as const;
    return [
      this.describeFilter(
        'orderStatus',
        t('historyScreenRedesign.orders.filter.orderStatus.name'),
        HISTORY_SEARCH_ORDER_STATUSES,
        statuses.map((name) => t(`historyScreenRedesign.orders.filter.orderStatus.values.${name}`)),
      ),
      this.describeFilter(
        'orderType',
        t('historyScreenRedesign.orders.filter.orderType.name'),
        HISTORY_ORDER_TYPES,
        types.map((name) => t(`historyScreenRedesign.orders.filter.orderType.values.${name}`)),
      ),
    ];
  }

  /**
   * The account goes along, so that the details can tell when another one has come into use.
   */
  readonly onItemPress = (order: ProtoOrvoHistoryOrder): void =>
    this.stores.appNavigationStore.navigateToHistoryOrderDetailModal(order, this.pager.accountId);
}
