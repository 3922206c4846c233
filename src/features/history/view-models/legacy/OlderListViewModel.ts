/*
 * Turns the records a subclass supplies into sections by day, and joins them to a feed, a reload
 * and the opening of details. Subclasses only say which records they show, and mark that getter as
 * computed themselves. Everything is read from the trade history store, without a narrower period.
 */
import { computed, makeObservable } from 'mobx';
import type { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { groupByDay, type HistorySection } from '../../logic/groupByDay';
import type { HistoryRecord } from '../../logic/HistoryRecord';
import type { TradeHistoryStore } from '../../stores/TradeHistoryStore';
import { HistoryFeed } from '../HistoryFeed';
import { openOlderDetail } from './openOlderDetail';

export type OlderListDependencies = {
  readonly tradeHistoryStore: TradeHistoryStore;
  readonly tradingAccountsStore: Pick<TradingAccountsStore, 'hasTradingAccounts'>;
  readonly localeStore: Pick<LocaleStore, 'isRTL' | 'dateFnsLocale'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToModal'>;
};

/** One tab of the older history. It shows the whole period. */
export abstract class OlderListViewModel<Entry extends HistoryRecord> {
  readonly start = 0;
  readonly feed: HistoryFeed;
  protected readonly stores: OlderListDependencies;

  constructor(stores: OlderListDependencies) {
    this.stores = stores;
    makeObservable(this, { sections: computed });
    // The feed receives this model before the subclass has set its own fields. Reading the records
    // at this point would meet a status that is still undefined.
    this.feed = new HistoryFeed(this);
  }

  abstract get records(): readonly Entry[];

  get pager(): TradeHistoryStore {
    return this.stores.tradeHistoryStore;
  }

  get sections(): readonly HistorySection<Entry>[] {
    const { dateFnsLocale: locale, isRTL } = this.stores.localeStore;
    return groupByDay(this.records, { locale, isRTL });
  }

  get hasTradingAccounts(): boolean {
    return this.stores.tradingAccountsStore.hasTradingAccounts;
  }

  readonly onRecordPress = (record: Entry): void =>
    openOlderDetail(this.stores.appNavigationStore, record, this.pager.accountId);

  /**
   * The result of starting over is dropped, so a caller cannot wait for the reload.
   */
  readonly onReload = (): void => void this.pager.startOver();
}
