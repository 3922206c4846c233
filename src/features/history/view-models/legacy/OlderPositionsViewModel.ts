/*
 * Lists the closed positions of the older history, with no filter of its own; the records are
 * computed again when the history in the store changes.
 */
import { computed, makeObservable } from 'mobx';
import type { ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import { getClosedPositions } from '../../logic/legacy/olderRecords';
import { type OlderListDependencies, OlderListViewModel } from './OlderListViewModel';

export class OlderPositionsViewModel extends OlderListViewModel<ProtoOrvoHistoryPosition> {
  constructor(stores: OlderListDependencies) {
    super(stores);
    makeObservable(this, { records: computed });
  }

  get records(): readonly ProtoOrvoHistoryPosition[] {
    return getClosedPositions(this.pager.history);
  }
}
