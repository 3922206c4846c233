import { computed, makeObservable } from 'mobx';
import { PriceAlertTab } from '#/features/price-alerts/logic/PriceAlertTab';
import type { PriceAlertsDependencies } from '#/features/price-alerts/view-models/PriceAlertsDependencies';
import { PriceAlertTabsViewModel } from '#/features/price-alerts/view-models/PriceAlertTabsViewModel';
import type { Disposer } from '#/state/InitializerStore';
import { retryWhileFailing } from '#/state/retryWhileFailing';

/** What the card shows: the instruments of a tab, or what there is to say in their place. */
type HomePriceAlertsContent = 'loading' | 'error' | 'noAlerts' | 'emptyTab' | 'symbols';

const MOST_SYMBOLS = 3;

/** The price alerts of the account by instrument, on the home screen: the first few, and the ways to all. */
export class HomePriceAlertsViewModel extends PriceAlertTabsViewModel {
  constructor(stores: PriceAlertsDependencies) {
    super(stores, { location: 'Home', isListed: ({ enabled }) => enabled });
    makeObservable<this, 'symbols'>(this, { symbols: computed, content: computed });
  }

  get activeSymbols(): string[] {
    return this.symbols.slice(0, MOST_SYMBOLS);
  }

  get hasMoreItems(): boolean {
    return this.symbols.length > MOST_SYMBOLS;
  }

  get hasAnyAlerts(): boolean {
    return this.tabs.some((tab) => !!this.getCount(tab));
  }

  get content(): HomePriceAlertsContent {
    if (this.isInitialLoading) return 'loading';
    if (this.hasError) return 'error';
    if (this.symbols.length > 0) return 'symbols';
    if (this.hasAnyAlerts) return 'emptyTab';
    // The other tab may still have some.
    const unknown = this.tabs.map(this.getList).filter(({ value }) => value === undefined);
    if (unknown.some(({ stickyError }) => stickyError === undefined)) return 'loading';
    return unknown.length > 0 ? 'emptyTab' : 'noAlerts';
  }

  /** Said until the list comes, however often it is asked for meanwhile. */
  override get hasError(): boolean {
    const { stickyError, value } = this.getList(this.selectedTab);
    return value === undefined && stickyError !== undefined;
  }

  get isRetrying(): boolean {
    return this.getList(this.selectedTab).isLoading;
  }

  /** Of alerts, once they are known. An instrument may have several. */
  readonly getCount = (tab: PriceAlertTab): number | undefined => {
    if (this.getList(tab).value === undefined) return undefined;
    return (tab === PriceAlertTab.Pending ? this.pendingAlerts : this.triggeredAlerts).length;
  };

  /** As many as the instrument's own screen lists in this tab. */
  readonly getSymbolCount = (symbol: string): number =>
    this.selectedTab === PriceAlertTab.Pending
      ? this.stores.priceAlertStore.getSymbolAlertsCount(symbol)
      : this.triggeredAlerts.filter((alert) => alert.symbol === symbol).length;

  readonly retryFailedLists = (): Disposer => {
    const { getAlertsRequest, getTriggeredAlertsRequest, reloadPending, reloadTriggered } =
      this.stores.priceAlertStore;
    const stopPending = retryWhileFailing(getAlertsRequest, reloadPending);
    const stopTriggered = retryWhileFailing(getTriggeredAlertsRequest, reloadTriggered);
    return () => {
      stopPending();
      stopTriggered();
    };
  };

  readonly onSymbolPress = (symbol: string): void =>
    this.stores.appNavigationStore.navigateToViewAllPriceAlertsScreen(symbol, this.selectedTab);

  readonly onViewMorePress = (): void =>
    this.stores.appNavigationStore.navigateToPriceAlertCenterScreen(this.selectedTab);

  readonly onAddAlertPress = (): void =>
    this.stores.appNavigationStore.navigateToSymbolSearchMainStack({ screen: 'Home' });

  readonly onAddSymbolAlertPress = (symbol: string): void =>
    this.stores.appNavigationStore.navigateToPriceAlertScreen(symbol);

  /** The card is not followed. */
  protected override track(): void {}

  /** In the order of their letters' codes, each once. */
  private get symbols(): string[] {
    return [...new Set(this.currentTabAlerts.map(({ symbol }) => symbol))].sort();
  }

  private readonly getList = (tab: PriceAlertTab) => {
    const { getAlertsRequest, getTriggeredAlertsRequest } = this.stores.priceAlertStore;
    return tab === PriceAlertTab.Pending ? getAlertsRequest : getTriggeredAlertsRequest;
  };
}
