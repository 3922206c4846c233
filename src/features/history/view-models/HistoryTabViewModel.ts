/*
 * Adds filters, cards and the shared pager to the list of a history tab. The pages belong to the
 * screen's model, while the applied filters belong to the tab. A press on a filter button changes
 * only the draft; confirming it replaces the applied filters, from which a subclass works out its
 * records, and the sections of the base class follow.
 */
import { computed, makeObservable, observableRef } from 'mobx';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { HistoryRecord } from '../logic/HistoryRecord';
import { getFiltersData, type HistoryFilterItem } from '../logic/historyFilters';
import type { History, HistoryPager } from '../stores/HistoryPager';
import type { AppTradeHistoryViewModel, HistoryTab } from './AppTradeHistoryViewModel';
import { HistoryCards, type HistoryCardsDependencies } from './HistoryCards';
import { HistoryListViewModel } from './HistoryListViewModel';
import {
  getFilterKey,
  getNoFilters,
  isFiltering,
  type SearchHistoryFilters,
  SearchHistoryFilterViewModel,
} from './SearchHistoryFilterViewModel';

export type HistoryTabDependencies = HistoryCardsDependencies & {
  readonly localeStore: Pick<LocaleStore, 'strings' | 't' | 'isRTL' | 'dateFnsLocale'>;
  readonly appNavigationStore: Pick<
    AppNavigationStore,
    'navigateToHistoryPositionDetailModal' | 'navigateToHistoryOrderDetailModal'
  >;
};

/** One filter of the sheet, with its buttons. */
type FilterRow = {
  readonly rowKey: string;
  readonly title: string;
  readonly data: readonly HistoryFilterItem[];
  /**
   * The choice in the draft, which may differ from the one that is applied.
   */
  readonly activeValue: string;
  /**
   * Written as a method on purpose of typing: TypeScript checks the parameters of methods less
   * strictly, so describeFilter can pass a handler that takes only the values of its own filter.
   */
  onSelect(value: string): void;
};

/** One tab of the history, with filters of its own. */
export abstract class HistoryTabViewModel<
  Entry extends HistoryRecord,
  Stores extends HistoryTabDependencies = HistoryTabDependencies,
> extends HistoryListViewModel<Entry, Stores> {
  /**
   * Has to be replaced as a whole. Only the reference is observed, so a change inside the object
   * would not renew the records.
   */
  applied = getNoFilters();

  readonly filter: SearchHistoryFilterViewModel;
  readonly cards: HistoryCards;
  readonly model: AppTradeHistoryViewModel;

  constructor(stores: Stores, model: AppTradeHistoryViewModel) {
    super(stores);
    this.model = model;
    this.cards = new HistoryCards(stores);
    // Gets a way to read the applied filters and a way to replace them, so that the draft can
    // start from them and leave them alone until it is confirmed.
    this.filter = new SearchHistoryFilterViewModel(
      () => this.applied,
      (filters) => {
        this.applied = filters;
      },
    );
    // Runs before the fields of a subclass exist, so a subclass has to define records as a getter
    // and not as a field.
    makeObservable(this, { applied: observableRef, records: computed });
  }

  /**
   * Also a part of the keys under which filterTexts looks up its texts.
   */
  abstract readonly tab: HistoryTab;
  abstract get filterRows(): readonly FilterRow[];
  abstract readonly onItemPress: (record: Entry) => void;

  get pager(): HistoryPager {
    return this.model.pager;
  }

  get history(): History {
    return this.pager.history;
  }

  get hasTradingAccounts(): boolean {
    return this.model.hasTradingAccounts;
  }

  get filterEnabled(): boolean {
    return isFiltering(this.applied);
  }

  get filterKey(): string {
    return getFilterKey(this.applied);
  }

  /**
   * Goes through t by key, so that texts delivered over the air reach the sheet.
   */
  get filterTexts() {
    const { t } = this.stores.localeStore;
    return {
      name: t(`historyScreenRedesign.${this.tab}.filter.name`),
      confirm: t(`historyScreenRedesign.${this.tab}.filter.confirm`),
      reset: t(`historyScreenRedesign.${this.tab}.filter.reset`),
    };
  }

  /**
   * Key ties the row, its values and its handler to one filter, so a status cannot end up in the
   * filter for types. Values and labels are passed in the same order.
   */
  protected describeFilter<Key extends 'orderStatus' | 'orderType' | 'positionStatus'>(
    rowKey: Key,
    title: string,
    values: readonly SearchHistoryFilters[Key][],
    labels: readonly string[],
  ): FilterRow {
    return {
      rowKey,
      title,
      data: getFiltersData(values, labels),
      activeValue: this.filter.draft[rowKey],
      onSelect: (value: SearchHistoryFilters[Key]) => this.filter.onDraftChange({ [rowKey]: value }),
    };
  }
}
