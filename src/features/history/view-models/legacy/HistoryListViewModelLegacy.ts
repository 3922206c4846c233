/*
 * Base for the tabs and the search of the older history, binding the shared list view model to one
 * set of stores. Its pager is the trade history store itself, and a subclass with a period of its
 * own overrides that getter. Presses go through the same getter, so the modal gets the account of
 * the pager in use.
 */
import type { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { type HistoryRecord, isHistoryPosition } from '../../logic/HistoryRecord';
import type { HistoryPager } from '../../stores/HistoryPager';
import type { TradeHistoryStore } from '../../stores/TradeHistoryStore';
import { HistoryListViewModel } from '../HistoryListViewModel';

export type HistoryListDependencies = {
  readonly tradeHistoryStore: TradeHistoryStore;
  readonly tradingAccountsStore: Pick<TradingAccountsStore, 'hasTradingAccounts'>;
  readonly localeStore: Pick<LocaleStore, 'isRTL' | 'dateFnsLocale'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToModal'>;
};

/** A list of the older history. */
export abstract class HistoryListViewModelLegacy<Entry extends HistoryRecord> extends HistoryListViewModel<
  Entry,
  HistoryListDependencies
> {
  get pager(): HistoryPager {
    return this.stores.tradeHistoryStore;
  }

  get hasTradingAccounts(): boolean {
    return this.stores.tradingAccountsStore.hasTradingAccounts;
  }

  readonly onRecordPress = (item: HistoryRecord): void => {
    const { navigateToModal } = this.stores.appNavigationStore;
    const { accountId } = this.pager;
    // The function was taken off its store, so it is called without a receiver and must not depend
    // on one.
    if (isHistoryPosition(item))
      navigateToModal({ screen: 'HistoryPositionDetailsModal', params: { item, accountId } });
    else navigateToModal({ screen: 'HistoryOrderDetailsModal', params: { item, accountId } });
  };
}
