import { action, makeObservable, observable, observableRef } from 'mobx';
import { PriceAlertTab } from '../logic/PriceAlertTab';
import type { PriceAlertListItem } from '../logic/priceAlertItems';
import type { PriceAlertsDependencies } from './PriceAlertsDependencies';
import { showPriceAlertToast } from './showPriceAlertToast';

type Dependencies = Pick<
  PriceAlertsDependencies,
  'analyticsStore' | 'isRetired' | 'localeStore' | 'priceAlertStore' | 'toastStore'
>;

/** One alert, or without it all that an instrument has in the list. */
export type PriceAlertRemoval = {
  readonly symbol: string;
  readonly tab: PriceAlertTab;
  readonly alert?: PriceAlertListItem;
};

type RemovalLocations = { locationRemove: string; locationRemoveAll: string };

/** The sheet that asks before alerts are removed. It names them itself, whatever the list under it has become. */
export class PriceAlertsDialogViewModel {
  isVisible = false;
  isRemoving = false;
  /** Outlives the sheet, which still shows it while it slides out. */
  removal: PriceAlertRemoval | undefined = undefined;

  private readonly stores: Dependencies;
  private readonly locations: RemovalLocations;

  constructor(stores: Dependencies, locations: RemovalLocations) {
    this.stores = stores;
    this.locations = locations;
    makeObservable<this, 'setRemoving'>(this, {
      isVisible: observable,
      isRemoving: observable,
      removal: observableRef,
      onShow: action,
      onHide: action,
      setRemoving: action,
    });
  }

  readonly onShow = (removal: PriceAlertRemoval): void => {
    if (this.isRemoving) return;
    this.removal = removal;
    this.isVisible = true;
  };

  readonly onHide = (): void => {
    if (!this.isRemoving) this.isVisible = false;
  };

  readonly onConfirm = async (): Promise<void> => {
    const { removal } = this;
    if (!this.isVisible || this.isRemoving || !removal) return;
    const { analyticsStore, localeStore, priceAlertStore } = this.stores;
    this.setRemoving(true);
    void analyticsStore.track('Button Clicked', {
      type: 'Confirmed',
      link_text: removal.alert ? 'Remove' : 'Remove all',
      location: removal.alert ? this.locations.locationRemove : this.locations.locationRemoveAll,
    });
    const removedCount = await this.remove(removal).catch(() => undefined);
    // After a failure too: some of several may have gone.
    if (removal.tab === PriceAlertTab.Pending) void priceAlertStore.reloadPending();
    else void priceAlertStore.reloadTriggered();
    this.setRemoving(false);
    this.onHide();
    // All of them have fired meanwhile, as the list shows.
    if (removedCount === 0) return;
    const { priceAlertRemovedError, priceAlertRemovedSuccess } = localeStore.strings.priceAlerts.dialogs;
    const isError = removedCount === undefined;
    showPriceAlertToast(this.stores, isError ? priceAlertRemovedError : priceAlertRemovedSuccess, {
      isError,
    });
  };

  private async remove({ alert, symbol, tab }: PriceAlertRemoval): Promise<number> {
    const { priceAlertStore } = this.stores;
    if (!alert) return priceAlertStore.deleteAllAlertsRequest.fetch({ symbol, type: tab });
    if (tab === PriceAlertTab.Pending) await priceAlertStore.deleteAlertRequest.fetch(alert.id);
    else await priceAlertStore.deleteTriggeredAlertRequest.fetch(alert.id);
    return 1;
  }

  private setRemoving(isRemoving: boolean): void {
    this.isRemoving = isRemoving;
  }
}
