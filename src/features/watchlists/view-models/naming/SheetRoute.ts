import { actionBound, makeObservable, observable } from 'mobx';
import type { NavigationStore } from '#/navigation/NavigationStore';

type Dependencies = { readonly navigationStore: Pick<NavigationStore, 'closeRoute' | 'currentVisit'> };

type Parameters = {
  routeKey: string;
  /** Leads from the route to the new list. */
  openWatchlist: (watchlistId: number) => void;
};

/** A screen that is only a sheet. The sheet slides out first, then its route goes. */
export class SheetRoute {
  isVisible = true;

  private pendingWatchlistId: number | undefined = undefined;
  private readonly stores: Dependencies;
  private readonly parameters: Parameters;

  constructor(stores: Dependencies, parameters: Parameters) {
    this.stores = stores;
    this.parameters = parameters;
    makeObservable(this, { isVisible: observable, onClose: actionBound, closeFor: actionBound });
  }

  onClose(): void {
    this.isVisible = false;
    // Under another screen the sheet is out of sight already, and nobody will tell that it has gone.
    if (!this.isInFront) this.onDismiss();
  }

  /** To the new list, unless the user has closed the sheet or gone elsewhere meanwhile. */
  closeFor(watchlistId: number): void {
    if (!this.isVisible) return;
    if (this.isInFront) this.pendingWatchlistId = watchlistId;
    this.onClose();
  }

  /** The sheet has slid out. It also does when it only makes room for another screen. */
  readonly onDismiss = (): void => {
    if (this.isVisible) return;
    const { openWatchlist, routeKey } = this.parameters;
    if (this.pendingWatchlistId !== undefined && this.isInFront) openWatchlist(this.pendingWatchlistId);
    else this.stores.navigationStore.closeRoute(routeKey);
  };

  private get isInFront(): boolean {
    return this.stores.navigationStore.currentVisit?.key === this.parameters.routeKey;
  }
}
