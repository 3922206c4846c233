/*
 * Groups the records of a subclass into days and connects them to a HistoryFeed, which asks the
 * pager for more while the list is short. Subclasses supply the pager and the records; sections
 * follow from these and from the locale.
 */
import { computed, makeObservable } from 'mobx';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { groupByDay, type HistorySection } from '../logic/groupByDay';
import type { HistoryRecord } from '../logic/HistoryRecord';
import type { HistoryPager } from '../stores/HistoryPager';
import { HistoryFeed } from './HistoryFeed';

type Dependencies = { readonly localeStore: Pick<LocaleStore, 'isRTL' | 'dateFnsLocale'> };

/** A list of the history by days, which pages on by itself. */
export abstract class HistoryListViewModel<Entry extends HistoryRecord, Stores extends Dependencies> {
  readonly feed: HistoryFeed;
  protected readonly stores: Stores;

  constructor(stores: Stores) {
    this.stores = stores;
    makeObservable(this, { sections: computed });
    // The feed only keeps the reference for now. It must not read the pager or records yet,
    // because a subclass sets what these need after super.
    this.feed = new HistoryFeed(this);
  }

  abstract get pager(): HistoryPager;
  abstract get records(): readonly Entry[];
  abstract get hasTradingAccounts(): boolean;

  /** Unless it says otherwise, it shows the whole period. */
  get start(): number {
    // In seconds, and earlier than any page reaches, so the feed stops only when the pager is
    // complete.
    return 0;
  }

  get sections(): readonly HistorySection<Entry>[] {
    const { dateFnsLocale: locale, isRTL } = this.stores.localeStore;
    return groupByDay(this.records, { locale, isRTL });
  }

  readonly onReload = (): void => void this.pager.startOver();
}
