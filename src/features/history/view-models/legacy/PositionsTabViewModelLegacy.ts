/*
 * Supplies the positions tab with the closed positions from the base class's pager; it adds no
 * filter and only makes the list a computed value.
 */
import { computed, makeObservable } from 'mobx';
import type { ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import { getClosedPositions } from '../../logic/legacy/endedRecords';
import { type HistoryListDependencies, HistoryListViewModelLegacy } from './HistoryListViewModelLegacy';

export class PositionsTabViewModelLegacy extends HistoryListViewModelLegacy<ProtoOrvoHistoryPosition> {
  constructor(stores: HistoryListDependencies) {
    super(stores);
    makeObservable(this, { records: computed });
  }

  get records(): readonly ProtoOrvoHistoryPosition[] {
    return getClosedPositions(this.pager.history);
  }
}
