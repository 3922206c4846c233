/*
 * Searches closed positions and ended orders by the start of their id or symbol, within filters
 * that outlast the screen. The applied choice is kept in the trade history store, so a new view
 * model begins with the period and filters of the last visit. Confirming the filter sheet writes
 * the choice there and then moves the period, from which the pager, the history and the start are
 * read. Typed and submitted text are held apart, and only the submitted one reaches the records.
 */
import { action, computed, makeObservable, observable } from 'mobx';
import { InitializerStore } from '#/state/InitializerStore';
import { getRecordId, type HistoryRecord } from '../../logic/HistoryRecord';
import { HISTORY_FILTER_ALL } from '../../logic/historyFilters';
import { getClosedPositions, getEndedOrders } from '../../logic/legacy/endedRecords';
import type { HistoryPager } from '../../stores/HistoryPager';
import type { SearchChoice } from '../../stores/legacy/SearchFiltersLegacy';
import { HistoryPeriod } from '../HistoryPeriod';
import { type HistoryListDependencies, HistoryListViewModelLegacy } from './HistoryListViewModelLegacy';
import { SearchHistoryFilterViewModelLegacy } from './SearchHistoryFilterViewModelLegacy';

/** The older search of the history. It looks for a term only once that has been submitted. */
export class SearchHistoryScreenViewModelLegacy extends HistoryListViewModelLegacy<HistoryRecord> {
  searchText = '';
  private submittedText = '';

  readonly filter: SearchHistoryFilterViewModelLegacy;
  private readonly period: HistoryPeriod;

  constructor(stores: HistoryListDependencies) {
    super(stores);
    // The applied choice can be read here because the base constructor has already set the stores.
    const { timePeriod, dates } = this.applied;
    this.period = new HistoryPeriod(stores.tradeHistoryStore, timePeriod, dates);
    this.filter = new SearchHistoryFilterViewModelLegacy(() => this.applied, this.apply);
    makeObservable<this, 'submittedText'>(this, {
      searchText: observable,
      submittedText: observable,
      records: computed,
      onChangeText: action,
      onSubmitEditing: action,
    });
  }

  readonly initializer = new InitializerStore(() => this.period.refresh(), {
    name: 'SearchHistoryScreenViewModelLegacy',
  });

  override get pager(): HistoryPager {
    return this.period.pager;
  }

  override get start(): number {
    return this.period.interval.start;
  }

  get records(): readonly HistoryRecord[] {
    const { history } = this.period;
    const { type, orderStatus } = this.applied;
    // Positions come first, then orders. The order status counts only when orders are shown alone;
    // in a mixed list a stored "Cancelled" is passed over and orders of every status appear.
    const records = [
      ...(type === 'Orders' ? [] : getClosedPositions(history)),
      ...(type === 'Positions'
        ? []
        : getEndedOrders(history, type === 'Orders' ? orderStatus : HISTORY_FILTER_ALL)),
    ];
    const shown = type === HISTORY_FILTER_ALL ? records.filter(this.period.isWholeAt) : records;
    return shown.filter((record) => this.isFound(record) && this.period.includes(record));
  }

  /**
   * The order status needs no check: it narrows the list only under the type "Orders", which
   * already counts as a filter.
   */
  get filterEnabled(): boolean {
    const { timePeriod, type } = this.applied;
    return timePeriod !== HISTORY_FILTER_ALL || type !== HISTORY_FILTER_ALL;
  }

  /**
   * The submitted text is part of the key, so a new search changes it while mere typing does not.
   */
  get filterKey(): string {
    const { type, orderStatus } = this.applied;
    return [this.period.key, type, orderStatus, this.submittedText].join(':');
  }

  readonly onChangeText = (text: string): void => {
    this.searchText = text;
    // Nobody could see any more for what the list was searched.
    if (!text) this.submittedText = '';
  };

  readonly onClearInput = (): void => this.onChangeText('');

  readonly onSubmitEditing = (): void => {
    this.submittedText = this.searchText;
  };

  private get applied(): SearchChoice {
    return this.stores.tradeHistoryStore.searchFiltersLegacy.choice;
  }

  /**
   * The filter calls this inside its confirm action, so MobX shows observers the new choice and
   * the new period together.
   */
  private readonly apply = (choice: SearchChoice): void => {
    this.stores.tradeHistoryStore.searchFiltersLegacy.apply(choice);
    this.period.apply(choice.timePeriod, choice.dates);
  };

  /**
   * Before anything is submitted the text is empty, and every name starts with an empty text, so
   * all records pass.
   */
  private isFound(record: HistoryRecord): boolean {
    const text = this.submittedText.toLowerCase();
    return [getRecordId(record), record.symbol].some((name) => name.toLowerCase().startsWith(text));
  }
}
