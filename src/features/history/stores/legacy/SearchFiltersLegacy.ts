import { action, makeObservable, observableRef } from 'mobx';
import type { HistoryTimePeriod, HistoryType } from '../../logic/historyFilters';
import type { ChosenDates } from '../../logic/historyPeriods';
import type { HistoryOrderStatusLegacy } from '../../logic/legacy/endedRecords';

export type SearchChoice = {
  readonly timePeriod: HistoryTimePeriod;
  readonly dates: ChosenDates;
  readonly type: HistoryType;
  /** Counts for a search that shows orders alone. */
  readonly orderStatus: HistoryOrderStatusLegacy;
};

export const getWidestChoice = (): SearchChoice => ({
  timePeriod: 'All',
  dates: {},
  type: 'All',
  orderStatus: 'All',
});

/** What the user has last applied in the older search. It holds for the next visit, too. */
export class SearchFiltersLegacy {
  choice = getWidestChoice();

  constructor() {
    makeObservable(this, { choice: observableRef, apply: action });
  }

  apply(choice: SearchChoice): void {
    this.choice = choice;
  }
}
