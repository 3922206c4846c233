/*
 * Supplies the orders tab with ended orders of the chosen status, taken from the pager that the
 * base class provides. The status is the only state kept here. It starts at the value for all
 * orders and lives no longer than this view model.
 */
import { action, computed, makeObservable, observable } from 'mobx';
import type { ProtoOrvoHistoryOrder } from '#/protocol/generated/history';
import { HISTORY_FILTER_ALL } from '../../logic/historyFilters';
import { getEndedOrders, type HistoryOrderStatusLegacy } from '../../logic/legacy/endedRecords';
import { type HistoryListDependencies, HistoryListViewModelLegacy } from './HistoryListViewModelLegacy';

export class OrdersTabViewModelLegacy extends HistoryListViewModelLegacy<ProtoOrvoHistoryOrder> {
  activeStatusButton: HistoryOrderStatusLegacy = HISTORY_FILTER_ALL;

  constructor(stores: HistoryListDependencies) {
    super(stores);
    makeObservable(this, {
      activeStatusButton: observable,
      records: computed,
      handleActiveStatusButton: action,
    });
  }

  /**
   * Both the history and the status are read inside the computed getter, so a change to either one
   * renews the list.
   */
  get records(): readonly ProtoOrvoHistoryOrder[] {
    return getEndedOrders(this.pager.history, this.activeStatusButton);
  }

  /** The list of another status begins at its top. */
  get filterKey(): string {
    return this.activeStatusButton;
  }

  readonly handleActiveStatusButton = (status: HistoryOrderStatusLegacy): void => {
    this.activeStatusButton = status;
  };
}
