import { autorun, computed, makeObservable, observable, runInAction } from 'mobx';
import type { Disposer } from '#/state/InitializerStore';
import type { HistoryRecord } from '../logic/HistoryRecord';
import { HISTORY_PAGE_SIZE, type HistoryPager, MOST_PAGES_AT_ONCE } from '../stores/HistoryPager';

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
    this.startOver();
    let pages = 1;
    return autorun(() => {
      const { pager } = this.list;
      if (!this.isShort) pages = 1;
      else if (pager.canLoadMore) {
        void pager.loadNextPages(pages);
        // The last ones have not brought enough.
        pages = Math.min(2 * pages, MOST_PAGES_AT_ONCE);
      }
    });
  };

  /** Another list begins at its top, whatever the user has seen of the last one. */
  readonly startOver = (): void => {
    runInAction(() => {
      this.wanted = HISTORY_PAGE_SIZE;
    });
  };

  readonly onEndReached = (): void => {
    runInAction(() => {
      this.wanted = this.list.records.length + HISTORY_PAGE_SIZE;
    });
  };

  readonly onRetry = (): void => void this.list.pager.loadNextPages();

  private get isShort(): boolean {
    const { pager, records, start } = this.list;
    return pager.hasLoaded && !pager.isComplete && pager.heldSince >= start && records.length < this.wanted;
  }
}
