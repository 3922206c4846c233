import { action, computed, computedStruct, makeObservable, observable, observableRef } from 'mobx';
import { getModifyTime, getRecordId, type HistoryRecord } from '../logic/HistoryRecord';
import { HISTORY_FILTER_ALL, type HistoryTimePeriod } from '../logic/historyFilters';
import { type ChosenDates, getHistoryInterval, type HistoryInterval } from '../logic/historyPeriods';
import type { History, HistoryPager } from '../stores/HistoryPager';
import type { TradeHistoryStore } from '../stores/TradeHistoryStore';

const renewEach = <Entry extends HistoryRecord>(
  held: readonly Entry[],
  known: readonly Entry[],
): readonly Entry[] => {
  const latest = new Map(known.map((entry) => [getRecordId(entry), entry]));
  return held.map((entry) => {
    const other = latest.get(getRecordId(entry));
    return other && getModifyTime(other) > getModifyTime(entry) ? other : entry;
  });
};

const renew = (held: History, known: History): History => ({
  order: renewEach(held.order, known.order),
  position: renewEach(held.position, known.position),
});

/** The period in which a search looks, and the pages that it looks through. */
export class HistoryPeriod {
  /** The one that is applied. */
  timePeriod: HistoryTimePeriod;
  dates: ChosenDates;

  private window: HistoryPager | undefined;
  private readonly store: TradeHistoryStore;

  constructor(
    store: TradeHistoryStore,
    timePeriod: HistoryTimePeriod = HISTORY_FILTER_ALL,
    dates: ChosenDates = {},
  ) {
    this.store = store;
    this.timePeriod = timePeriod;
    this.dates = dates;
    this.window = this.openWindow();
    makeObservable<this, 'window'>(this, {
      timePeriod: observable,
      dates: observableRef,
      interval: computedStruct,
      window: observableRef,
      pager: computed,
      history: computed,
      apply: action,
    });
  }

  get interval(): HistoryInterval {
    return getHistoryInterval(this.timePeriod, this.dates);
  }

  /** Another one for each other choice of the user. */
  get key(): string {
    const { start, end } = this.dates;
    return [this.timePeriod, start?.getTime(), end?.getTime()].join(':');
  }

  /** Days that are over have pages of their own. Every other period begins with those that are held already. */
  get pager(): HistoryPager {
    return this.window ?? this.store;
  }

  /** A trade of the chosen days may have changed since, and then it is no trade of theirs any more. */
  get history(): History {
    const { history } = this.store;
    return this.window ? renew(this.window.history, history) : history;
  }

  readonly refresh = (): void => {
    void this.store.refresh();
    void this.window?.refresh();
  };

  readonly apply = (timePeriod: HistoryTimePeriod, dates: ChosenDates): void => {
    // The pages of custom days are kept for as long as these are the same.
    if (timePeriod === this.timePeriod && dates === this.dates) return;
    this.timePeriod = timePeriod;
    this.dates = dates;
    this.window = this.openWindow();
    void this.window?.startOver();
  };

  readonly includes = (record: HistoryRecord): boolean => {
    const time = getModifyTime(record);
    return time >= this.interval.start && time <= this.interval.end;
  };

  /**
   * For a list of orders and positions. The pages of the ones reach further back than those of the others, which would
   * later come in above the place that the user has passed.
   */
  readonly isWholeAt = (record: HistoryRecord): boolean =>
    this.pager.isComplete || getModifyTime(record) >= this.pager.heldSince;

  private openWindow(): HistoryPager | undefined {
    const { start: from, end: to } = this.interval;
    return Number.isFinite(to) ? this.store.openWindow({ from, to }) : undefined;
  }
}
