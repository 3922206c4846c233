/*
 * Drives a search over the positions and orders of one account, narrowed in two stages. The
 * applied filters and the period first turn the history into sections by day, then the query picks
 * from those sections, so typing works on a list that is already filtered and grouped. Records
 * come from the pager of the period. The filter view model hands confirmed filters back through a
 * callback, which replaces the applied set and moves the period along with it. A press on a record
 * opens the detail modal for its kind.
 */
import { action, computed, makeObservable, observable, observableRef } from 'mobx';
import type { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { InitializerStore } from '#/state/InitializerStore';
import { groupByDay, type HistorySection } from '../logic/groupByDay';
import { getRecordId, type HistoryRecord, isHistoryPosition } from '../logic/HistoryRecord';
import {
  HISTORY_FILTER_ALL,
  matchesHistoryPositionStatus,
  matchesOrderFilters,
} from '../logic/historyFilters';
import { resolveHistoryOrderVolume } from '../logic/historyOrderFigures';
import type { History, HistoryPager } from '../stores/HistoryPager';
import type { TradeHistoryStore } from '../stores/TradeHistoryStore';
import { HistoryCards, type HistoryCardsDependencies } from './HistoryCards';
import { HistoryListViewModel } from './HistoryListViewModel';
import { HistoryPeriod } from './HistoryPeriod';
import {
  getFilterKey,
  getNoFilters,
  isFiltering,
  type SearchHistoryFilters,
  SearchHistoryFilterViewModel,
} from './SearchHistoryFilterViewModel';

type Dependencies = HistoryCardsDependencies & {
  readonly tradeHistoryStore: TradeHistoryStore;
  readonly tradingAccountsStore: Pick<TradingAccountsStore, 'hasTradingAccounts'>;
  readonly localeStore: Pick<LocaleStore, 'strings' | 'isRTL' | 'dateFnsLocale'>;
  readonly appNavigationStore: Pick<
    AppNavigationStore,
    'navigateBack' | 'navigateToHistoryPositionDetailModal' | 'navigateToHistoryOrderDetailModal'
  >;
};

/** Finds positions and orders of the account with each keystroke. */
export class SearchHistoryScreenViewModel extends HistoryListViewModel<HistoryRecord, Dependencies> {
  query = '';
  /**
   * MobX watches the reference alone, so new filters must replace this object. A change made
   * inside it would go unnoticed.
   */
  applied = getNoFilters();

  readonly filter: SearchHistoryFilterViewModel;
  readonly cards: HistoryCards;
  private readonly period: HistoryPeriod;

  constructor(stores: Dependencies) {
    super(stores);
    this.period = new HistoryPeriod(stores.tradeHistoryStore);
    this.filter = new SearchHistoryFilterViewModel(() => this.applied, this.apply);
    this.cards = new HistoryCards(stores);
    makeObservable<this, 'days'>(this, {
      query: observable,
      applied: observableRef,
      days: computed,
      records: computed,
      onQueryChange: action,
    });
  }

  /**
   * Class fields are set before the constructor's own lines run, so the period does not exist yet.
   * The arrow reads it only once it is called.
   */
  readonly initializer = new InitializerStore(() => this.period.refresh(), {
    name: 'SearchHistoryScreenViewModel',
  });

  get pager(): HistoryPager {
    return this.period.pager;
  }

  get history(): History {
    return this.period.history;
  }

  override get start(): number {
    return this.period.interval.start;
  }

  get hasTradingAccounts(): boolean {
    return this.stores.tradingAccountsStore.hasTradingAccounts;
  }

  /**
   * A record stays when its id or its symbol contains the trimmed term, in any case: " eur "
   * becomes "eur" and finds EURUSD. Days left without a record are dropped, so no title stands
   * alone. A query of spaces counts as empty and shows all days.
   */
  override get sections(): readonly HistorySection[] {
    const term = this.query.trim().toLowerCase();
    if (!term) return this.days;
    const isFound = (record: HistoryRecord) =>
      [getRecordId(record), record.symbol].some((name) => name.toLowerCase().includes(term));
    return this.days
      .map(({ title, data }) => ({ title, data: data.filter(isFound) }))
      .filter(({ data }) => data.length > 0);
  }

  get records(): readonly HistoryRecord[] {
    return this.sections.flatMap(({ data }) => data);
  }

  get filterEnabled(): boolean {
    return isFiltering(this.applied);
  }

  /**
   * The query has no part in the key, because onQueryChange starts the feed over itself.
   */
  get filterKey(): string {
    return `${this.period.key}:${getFilterKey(this.applied)}`;
  }

  readonly onQueryChange = (query: string): void => {
    this.query = query;
    this.feed.startOver();
  };

  readonly onBackPress = (): void => this.stores.appNavigationStore.navigateBack();

  readonly onItemPress = (record: HistoryRecord): void => {
    const { appNavigationStore } = this.stores;
    const { accountId } = this.pager;
    if (isHistoryPosition(record)) appNavigationStore.navigateToHistoryPositionDetailModal(record, accountId);
    else {
      // The store may lack the order that this one protects.
      const volume = resolveHistoryOrderVolume(record, this.history);
      // The volume goes into a copy, so the record held in the history stays as it was.
      appNavigationStore.navigateToHistoryOrderDetailModal({ ...record, volume }, accountId);
    }
  };

  /** All that the filters let through. It stays while the user types, so a keystroke sorts nothing. */
  private get days(): readonly HistorySection[] {
    const { order, position } = this.history;
    const { type, positionStatus } = this.applied;
    const records = [
      ...(type === 'Orders'
        ? []
        : position.filter((one) => matchesHistoryPositionStatus(one, positionStatus))),
      ...(type === 'Positions' ? [] : order.filter((one) => matchesOrderFilters(one, this.applied))),
    ];
    // Only a list that mixes both kinds goes through isWholeAt. Both period checks are handed over
    // as bare functions, so they must work without being called on the period.
    const shown = type === HISTORY_FILTER_ALL ? records.filter(this.period.isWholeAt) : records;
    const { dateFnsLocale: locale, isRTL } = this.stores.localeStore;
    return groupByDay(shown.filter(this.period.includes), { locale, isRTL });
  }

  /**
   * The type and the status act through the applied filters, the time span through the period.
   * Both must change together, or the list would mix a new choice with the old span.
   */
  private readonly apply = (filters: SearchHistoryFilters): void => {
    this.applied = filters;
    this.period.apply(filters.timePeriod, filters.dates);
  };
}
