import type { ForegroundStore } from '#/app/ForegroundStore';
import type { SymbolDailyChange } from '#/features/instruments/logic/dailyChange';
import type { MarketStatus } from '#/features/instruments/stores/MarketDataStore';

type Dependencies = Pick<ForegroundStore, 'analyticsStore' | 'marketDataStore' | 'navigationStore'>;

/** The bar of a screen that trades one instrument and lies over everything else. */
export class OrderEntryAppBarViewModel {
  private hasClosed = false;
  private readonly stores: Dependencies;
  private readonly symbol: string;

  constructor(stores: Dependencies, { symbol }: { symbol: string }) {
    this.stores = stores;
    this.symbol = symbol;
  }

  get marketStatus(): MarketStatus {
    return this.stores.marketDataStore.getMarketStatus(this.symbol);
  }

  get dailyChange(): SymbolDailyChange | null {
    return this.stores.marketDataStore.get(this.symbol).dailyChange;
  }

  readonly onCloseOrderEntry = (): void => {
    // The button is still there while the screen slides away, and a second tap would close the one below.
    if (this.hasClosed) return;
    this.hasClosed = true;
    this.stores.analyticsStore.track('Button Clicked', {
      type: 'Click',
      link_text: 'Close',
      location: 'Order Entry Screen',
    });
    this.stores.navigationStore.goBack();
  };
}
