import { action, makeObservable, observableRef } from 'mobx';
import { HISTORY_FILTER_ALL, type HistoryTimePeriod, type HistoryType } from '../../logic/historyFilters';
import { getDefaultDates, type HistoryDates } from '../../logic/historyPeriods';
import type { OlderOrderStatus } from '../../logic/legacy/olderRecords';

export type OlderSearchChoice = {
  readonly timePeriod: HistoryTimePeriod;
  readonly dates: HistoryDates;
  readonly type: HistoryType;
  /** Counts for a search that shows orders alone. */
  readonly orderStatus: OlderOrderStatus;
};

export const getWidestChoice = (): OlderSearchChoice => ({
  timePeriod: HISTORY_FILTER_ALL,
  dates: getDefaultDates(),
  type: HISTORY_FILTER_ALL,
  orderStatus: HISTORY_FILTER_ALL,
});

/** What the user has last applied in the older search. It holds for the next visit, too. */
export class OlderSearchFilters {
  choice = getWidestChoice();

  constructor() {
    makeObservable(this, { choice: observableRef, apply: action });
  }

  apply(choice: OlderSearchChoice): void {
    this.choice = choice;
  }
}
