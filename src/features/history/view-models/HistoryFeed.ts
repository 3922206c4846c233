import { autorun, computed, makeObservable, observable, runInAction } from 'mobx';
import type { Disposer } from '#/state/InitializerStore';
import type { HistoryRecord } from '../logic/HistoryRecord';
import { HISTORY_PAGE_SIZE, type HistoryPager } from '../stores/HistoryPager';

export type HistoryFeedList = {
  readonly pager: HistoryPager;
  /** Those that the list shows. */
  readonly records: readonly HistoryRecord[];
  /** In seconds. The list shows nothing older. */
  readonly start: number;
};

/**
 * Loads further pages for a list that shows only some of the records: until they fill a screen, and whenever the user
 * comes near their end.
 */
export class HistoryFeed {
  private wanted = HISTORY_PAGE_SIZE;
  private readonly list: HistoryFeedList;

  constructor(list: HistoryFeedList) {
    this.list = list;
    makeObservable<this, 'wanted' | 'isShort'>(this, {
      wanted: observable,
      isShort: computed,
      isSearching: computed,
      hasFailed: computed,
    });
  }

  /** Pages that may bring more of the list are on their way. */
  get isSearching(): boolean {
    return this.isShort && !this.list.pager.hasNextPageFailed;
  }

  /** The list may go on, but its next page could not be read. */
  get hasFailed(): boolean {
    return this.isShort && this.list.pager.hasNextPageFailed;
  }

  /** For as long as the list is on screen. */
  readonly start = (): Disposer => {
    runInAction(() => {
      this.wanted = HISTORY_PAGE_SIZE;
    });
    return autorun(() => {
      if (this.isShort && this.list.pager.canLoadMore) void this.list.pager.loadNextPage();
    });
  };

  readonly onEndReached = (): void => {
    runInAction(() => {
      this.wanted = this.list.records.length + HISTORY_PAGE_SIZE;
    });
  };

  readonly onRetry = (): void => void this.list.pager.loadNextPage();

  private get isShort(): boolean {
    const { pager, records, start } = this.list;
    return pager.hasLoaded && !pager.isComplete && pager.heldSince >= start && records.length < this.wanted;
  }
}
