/*
 * Lists the ended orders of the older history, narrowed by one status button. A press changes the
 * observable status, from which both the computed records and the filter key follow, so the press
 * itself has nothing to refresh.
 */
import { action, computed, makeObservable, observable } from 'mobx';
import type { ProtoOrvoHistoryOrder } from '#/protocol/generated/history';
import { HISTORY_FILTER_ALL } from '../../logic/historyFilters';
import { getEndedOrders, type OlderOrderStatus } from '../../logic/legacy/olderRecords';
import { type OlderListDependencies, OlderListViewModel } from './OlderListViewModel';

export class OlderOrdersViewModel extends OlderListViewModel<ProtoOrvoHistoryOrder> {
  activeStatusButton: OlderOrderStatus = HISTORY_FILTER_ALL;

  constructor(stores: OlderListDependencies) {
    super(stores);
    // This runs after the base constructor, when the status and the handler have been set as
    // fields and can be annotated.
    makeObservable(this, {
      activeStatusButton: observable,
      records: computed,
      handleActiveStatusButton: action,
    });
  }

  get records(): readonly ProtoOrvoHistoryOrder[] {
    return getEndedOrders(this.pager.history, this.activeStatusButton);
  }

  /** The list of another status begins at its top. */
  get filterKey(): string {
    return this.activeStatusButton;
  }

  readonly handleActiveStatusButton = (status: OlderOrderStatus): void => {
    this.activeStatusButton = status;
  };
}
