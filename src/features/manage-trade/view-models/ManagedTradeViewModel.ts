import { when } from 'mobx';
import type { MarketStatus } from '#/features/instruments/stores/MarketDataStore';
import type { SymbolStore } from '#/features/instruments/stores/SymbolStore';
import { TradeHost } from '#/features/trading/view-models/TradeHost';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import type { Disposer } from '#/state/InitializerStore';

/** The screen of a trade that exists: its instrument, and the ways out. */
export abstract class ManagedTradeViewModel extends TradeHost {
  /** The screen is there, and nothing has closed it yet. */
  protected isOpen = false;

  protected abstract readonly params: { readonly routeKey: string };

  get symbol(): ProtoOrvoSymbol | undefined {
    return this.stores.symbolListStore.get(this.symbolName);
  }

  get digits(): number {
    return this.symbol?.digits ?? 2;
  }

  get symbolStore(): SymbolStore {
    return this.stores.marketDataStore.get(this.symbolName);
  }

  get dailyChange() {
    return this.symbol && this.symbolStore.dailyChange;
  }

  get marketStatus(): MarketStatus {
    return this.stores.marketDataStore.getMarketStatus(this.symbolName);
  }

  readonly onBackPress = (): void => this.stores.appNavigationStore.navigateBack();

  /** The push that takes the trade away may come before the reply to the last request, and the screen leaves once. */
  readonly leave = (): void => {
    if (!this.isOpen) return;
    this.isOpen = false;
    this.stores.navigationStore.closeRoute(this.params.routeKey);
  };

  protected viewInstrument(location: string): void {
    this.stores.appNavigationStore.navigateToInstrumentScreen(
      'portfolio',
      location,
      this.symbolName,
      undefined,
      false,
    );
  }

  /** For the set-up: the screen stays for as long as there is something to manage. */
  protected stayWith(getTrade: () => object | undefined): Disposer[] {
    const { portfolioStore } = this.stores;
    this.isOpen = true;
    return [
      () => {
        this.isOpen = false;
      },
      // After a switch of account the lists are another's, and the next view model judges them.
      when(() => !this.stores.isRetired && !!portfolioStore.portfolioData && !getTrade(), this.leave),
    ];
  }
}
