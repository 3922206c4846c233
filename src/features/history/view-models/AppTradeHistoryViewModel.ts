/*
 * Connects the history screen to the shared store. Starting the initializer merges the latest
 * records into those that are held, while a refresh by the user begins again with the first page.
 * The records and their loading state stay in the pager, so this class holds just the selected tab
 * and the flag of a running refresh. Labels come from the current strings, and the two press
 * handlers hand over to navigation.
 */
import { action, computed, makeObservable, observable } from 'mobx';
import type { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { InitializerStore } from '#/state/InitializerStore';
import type { TradeHistoryStore } from '../stores/TradeHistoryStore';

/**
 * The order here is the order of the tabs, and each value is also the key of its label in the
 * strings.
 */
const HISTORY_TABS = ['positions', 'orders'] as const;

export type HistoryTab = (typeof HISTORY_TABS)[number];

export type TradeHistoryDependencies = {
  readonly tradeHistoryStore: TradeHistoryStore;
  readonly tradingAccountsStore: Pick<TradingAccountsStore, 'hasTradingAccounts'>;
  readonly localeStore: Pick<LocaleStore, 'strings'>;
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateBack' | 'navigateToSearchHistoryRedesign'>;
};

/** The history's screen: which tab it shows, and how its records stay up to date. */
export class AppTradeHistoryViewModel {
  selectedTab: HistoryTab = 'positions';
  isRefreshing = false;

  private readonly stores: TradeHistoryDependencies;

  constructor(stores: TradeHistoryDependencies) {
    this.stores = stores;
    makeObservable<this, 'setIsRefreshing'>(this, {
      selectedTab: observable,
      isRefreshing: observable,
      tabOptions: computed,
      onTabValueChange: action,
      setIsRefreshing: action,
    });
  }

  /** What is held stays in sight while the latest is fetched. */
  readonly initializer = new InitializerStore(() => void this.pager.refresh(), {
    name: 'TradeHistoryViewModel',
  });

  get pager(): TradeHistoryStore {
    return this.stores.tradeHistoryStore;
  }

  get hasTradingAccounts(): boolean {
    return this.stores.tradingAccountsStore.hasTradingAccounts;
  }

  get tabOptions() {
    const texts = this.stores.localeStore.strings.historyScreenRedesign.tabBar;
    return HISTORY_TABS.map((value) => ({ value, label: texts[value] }));
  }

  readonly onTabValueChange = (tab: string): void => {
    // The tab arrives as a plain string. The lookup narrows it to a `HistoryTab`, and an unknown
    // value leaves the selection as it was.
    const known = HISTORY_TABS.find((value) => value === tab);
    if (known) this.selectedTab = known;
  };

  readonly onRefresh = async (): Promise<void> => {
    if (this.isRefreshing) return;
    this.setIsRefreshing(true);
    // Further pages are dropped once the first has come; if it cannot be read, they stay. A failed
    // request resolves instead of rejecting, so the flag below is lowered then, too.
    await this.pager.startOver();
    this.setIsRefreshing(false);
  };

  readonly onBackPress = (): void => this.stores.appNavigationStore.navigateBack();

  readonly onSearchPress = (): void => this.stores.appNavigationStore.navigateToSearchHistoryRedesign();

  /**
   * An action of its own, because what follows an `await` no longer runs inside the action that
   * began before it.
   */
  private setIsRefreshing(isRefreshing: boolean): void {
    this.isRefreshing = isRefreshing;
  }
}
