import { action, computed, makeObservable, observable, observableRef, reaction } from 'mobx';
import type { Disposer } from '#/state/InitializerStore';
import { getModifyTime, type HistoryRecord } from '../logic/HistoryRecord';
import { HISTORY_FILTER_ALL, type HistoryTimePeriod } from '../logic/historyFilters';
import {
  getDefaultDates,
  getHistoryInterval,
  type HistoryDates,
  type HistoryInterval,
} from '../logic/historyPeriods';
import type { HistoryPager } from '../stores/HistoryPager';
import type { TradeHistoryStore } from '../stores/TradeHistoryStore';

/** The period in which a search looks, and the pages that it looks through. */
export class HistoryPeriod {
  /** The one that is applied. */
  timePeriod: HistoryTimePeriod;
  dates: HistoryDates;
  interval: HistoryInterval;

  private window: HistoryPager | undefined;
  private readonly store: TradeHistoryStore;

  constructor(
    store: TradeHistoryStore,
    timePeriod: HistoryTimePeriod = HISTORY_FILTER_ALL,
    dates = getDefaultDates(),
  ) {
    this.store = store;
    this.timePeriod = timePeriod;
    this.dates = dates;
    this.interval = getHistoryInterval(timePeriod, dates);
    this.window = this.openWindow();
    makeObservable<this, 'window'>(this, {
      timePeriod: observable,
      dates: observableRef,
      interval: observableRef,
      window: observableRef,
      pager: computed,
      apply: action,
    });
  }

  /** Days that were chosen have pages of their own. Every other period begins with those that are held already. */
  get pager(): HistoryPager {
    return this.window ?? this.store;
  }

  /** For as long as the search is open. */
  readonly start = (): Disposer => {
    void this.pager.refresh();
    // The store hears of the account's orders, and the window does not.
    return reaction(
      () => this.store.history,
      () => void this.window?.refresh(),
    );
  };

  readonly apply = (timePeriod: HistoryTimePeriod, dates: HistoryDates): void => {
    this.timePeriod = timePeriod;
    this.dates = dates;
    this.interval = getHistoryInterval(timePeriod, dates);
    this.window = this.openWindow();
    void this.window?.startOver();
  };

  readonly includes = (record: HistoryRecord): boolean => {
    const time = getModifyTime(record);
    return time >= this.interval.start && time <= this.interval.end;
  };

  private openWindow(): HistoryPager | undefined {
    const { start: from, end: to } = this.interval;
    return this.timePeriod === 'Custom' ? this.store.openWindow({ from, to }) : undefined;
  }
}
