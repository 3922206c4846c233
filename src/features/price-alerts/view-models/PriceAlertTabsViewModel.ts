import { action, computedStruct, makeObservable, observable } from 'mobx';
import { SingleSelectionStore } from '#/state/SingleSelectionStore';
import { PriceAlertTab } from '../logic/PriceAlertTab';
import { type PriceAlertListItem, toPendingItems, toTriggeredItems } from '../logic/priceAlertItems';
import type { PriceAlertsDependencies } from './PriceAlertsDependencies';
import { showPriceAlertToast } from './showPriceAlertToast';

type Parameters = {
  initialTab?: PriceAlertTab;
  /** For analytics. */
  location: string;
  isListed: (item: PriceAlertListItem) => boolean;
};

/** The alerts that wait and those that have fired, and which of them are shown. The store loads what is looked at. */
export class PriceAlertTabsViewModel {
  readonly selectedTabStore: SingleSelectionStore<PriceAlertTab>;
  /** The user has pulled the list. */
  isRefreshing = false;

  protected readonly stores: PriceAlertsDependencies;
  protected readonly location: string;
  private readonly isListed: Parameters['isListed'];

  constructor(stores: PriceAlertsDependencies, { initialTab, location, isListed }: Parameters) {
    this.stores = stores;
    this.location = location;
    this.isListed = isListed;
    this.selectedTabStore = new SingleSelectionStore<PriceAlertTab>(initialTab ?? PriceAlertTab.Pending);
    makeObservable<this, 'setRefreshing'>(this, {
      isRefreshing: observable,
      // They are read again every few seconds, and hundreds of rows need not be drawn for the same again.
      pendingAlerts: computedStruct,
      triggeredAlerts: computedStruct,
      setRefreshing: action,
    });
  }

  get selectedTab(): PriceAlertTab {
    return this.selectedTabStore.selected;
  }

  get showTriggeredAlerts(): boolean {
    return !!this.stores.featureFlagsStore.get('TRIGGERED_PRICE_ALERTS_2025_11').payload;
  }

  /** Those that the user can come to. */
  get tabs(): readonly PriceAlertTab[] {
    return this.showTriggeredAlerts ? [PriceAlertTab.Pending, PriceAlertTab.Triggered] : [this.selectedTab];
  }

  get pendingAlerts(): readonly PriceAlertListItem[] {
    return toPendingItems(this.stores.priceAlertStore.alerts, this.formatPrice).filter(this.isListed);
  }

  get triggeredAlerts(): readonly PriceAlertListItem[] {
    return toTriggeredItems(this.stores.priceAlertStore.triggeredAlerts, this.formatPrice).filter(
      this.isListed,
    );
  }

  get currentTabAlerts(): readonly PriceAlertListItem[] {
    return this.getAlerts(this.selectedTab);
  }

  /** Nobody knows yet what the list holds. */
  get isInitialLoading(): boolean {
    return this.getRequest(this.selectedTab).value === undefined && !this.hasError;
  }

  /** The list has never come. One that is known stays when a later load fails. */
  get hasError(): boolean {
    const { error, value } = this.getRequest(this.selectedTab);
    return value === undefined && error !== undefined;
  }

  /** With the number of alerts, once it is known. */
  readonly getTabTitle = (tab: PriceAlertTab): string => {
    const texts = this.stores.localeStore.strings.priceAlerts.priceAlertWidget;
    const isKnown = this.getRequest(tab).value !== undefined;
    const count = this.getAlerts(tab).length;
    if (tab === PriceAlertTab.Pending) return isKnown ? texts.pending(count) : texts.pendingTabTitle;
    return isKnown ? texts.triggered(count) : texts.triggeredTabTitle;
  };

  readonly onTabChange = (index: number): void => {
    const tab = index === 0 ? PriceAlertTab.Pending : PriceAlertTab.Triggered;
    this.track('Click', `${tab} Tab`);
    this.selectedTabStore.setSelected(tab);
    // Of an alert that has fired nobody tells the app while notifications are off.
    this.onRetry();
  };

  readonly onRetry = (): void => {
    this.reload().catch(() => {});
  };

  readonly onRefresh = async (): Promise<void> => {
    if (this.isRefreshing) return;
    this.setRefreshing(true);
    try {
      await this.reload();
    } catch {
      const { title } = this.stores.localeStore.strings.priceAlerts.failedToLoad;
      if (!this.hasError) showPriceAlertToast(this.stores, title, { isError: true });
    } finally {
      this.setRefreshing(false);
    }
  };

  protected track(type: string, link_text: string): void {
    void this.stores.analyticsStore.track('Button Clicked', { type, link_text, location: this.location });
  }

  private async reload(): Promise<void> {
    const { reloadPending, reloadTriggered } = this.stores.priceAlertStore;
    await Promise.all(
      this.tabs.map((tab) => (tab === PriceAlertTab.Pending ? reloadPending() : reloadTriggered())),
    );
  }

  private getRequest(tab: PriceAlertTab) {
    const { getAlertsRequest, getTriggeredAlertsRequest } = this.stores.priceAlertStore;
    return tab === PriceAlertTab.Pending ? getAlertsRequest : getTriggeredAlertsRequest;
  }

  private getAlerts(tab: PriceAlertTab): readonly PriceAlertListItem[] {
    return tab === PriceAlertTab.Pending ? this.pendingAlerts : this.triggeredAlerts;
  }

  private readonly formatPrice = (symbol: string, price: number): string => {
    const { marketDataStore, numericFormatterStore } = this.stores;
    return numericFormatterStore.formatNumber({
      value: String(price),
      digits: marketDataStore.get(symbol).digits,
    });
  };

  private setRefreshing(isRefreshing: boolean): void {
    this.isRefreshing = isRefreshing;
  }
}
