import { computed, makeObservable } from 'mobx';

type Catalogue = { isEmpty: boolean; request: { stickyError: unknown } };

/** Whether the catalogue failed to load. One that was kept from an earlier start hides a failed refresh. */
export class MarketDataErrorGateViewModel {
  private readonly stores: { symbolTreeStore: Catalogue; symbolListStore: Catalogue };

  constructor(stores: { symbolTreeStore: Catalogue; symbolListStore: Catalogue }) {
    this.stores = stores;
    makeObservable(this, { error: computed });
  }

  get error(): 'error-loading-categories' | 'error-loading-symbols' | undefined {
    const { symbolTreeStore, symbolListStore } = this.stores;
    if (symbolTreeStore.request.stickyError && symbolTreeStore.isEmpty) return 'error-loading-categories';
    if (symbolListStore.request.stickyError && symbolListStore.isEmpty) return 'error-loading-symbols';
    return undefined;
  }
}
