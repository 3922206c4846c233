/*
 * Drives a panel that lists recently viewed instruments and those with open positions, and
 * remembers which tab and which instrument are selected. Opening and closing take two steps: a
 * toggle flips the target state and marks the panel as moving, and the view has to report the end
 * of the movement through setLoading. Choosing an instrument updates the selection, then the
 * recently viewed list, then analytics. Prices and profits are read from the stores by symbol
 * name.
 */
import { actionBound, compareShallow, computed, makeObservable, observable, observableRef } from 'mobx';
import type { ForegroundStore } from '#/app/ForegroundStore';
import type { SymbolDailyChange } from '#/features/instruments/logic/dailyChange';
import { Exact } from '#/features/trading/logic/Exact';
import { getProfitLossState } from '#/features/trading/logic/getProfitLossState';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { computedByKey } from '#/state/computedByKey';
import type { TrendTextStatus } from '#/ui-kit/components/text/getTrendTextColor';

type Dependencies = Pick<
  ForegroundStore,
  | 'accountMetricsStore'
  | 'activeTradingAccountStore'
  | 'analyticsStore'
  | 'localeStore'
  | 'marketDataStore'
  | 'numericFormatterStore'
  | 'portfolioStore'
  | 'recentlyViewedSymbolsStore'
  | 'symbolListStore'
>;

/** The quick switch: a panel from which the user goes to another instrument without leaving the screen. */
export class InstrumentExpandableHeaderViewModel {
  /** 0 for the instruments viewed last, 1 for those with positions. */
  selectedTabIndex = 0;
  /** It is open or opening. */
  isExpanded = false;
  selectedSymbol: ProtoOrvoSymbol | undefined = undefined;
  /** Its height is on the move. */
  loading = false;

  private readonly stores: Dependencies;

  constructor(stores: Dependencies) {
    this.stores = stores;
    // The selected symbol is held by reference, so observers react when it is replaced, not when
    // something inside it changes. The shallow comparison keeps observers of positionSymbols quiet
    // when positions change but the resulting list holds the same symbols in the same order.
    makeObservable(this, {
      selectedTabIndex: observable,
      isExpanded: observable,
      selectedSymbol: observableRef,
      loading: observable,
      positionSymbols: computed({ equals: compareShallow }),
      onTogglePress: actionBound,
      setLoading: actionBound,
      onTabPressed: actionBound,
      setSelectedSymbol: actionBound,
      onSymbolPressed: actionBound,
    });
  }

  get tabs(): string[] {
    const { positions, recentlyViewed } = this.stores.localeStore.strings.instrumentScreen.topBar.tabs;
    return [recentlyViewed, positions];
  }

  get recentlyViewedSymbols(): ProtoOrvoSymbol[] {
    return this.stores.recentlyViewedSymbolsStore.recentlyViewedSymbols;
  }

  /** Each once, at the place of its position that was changed last. */
  get positionSymbols(): ProtoOrvoSymbol[] {
    const { portfolioStore, symbolListStore } = this.stores;
    // toSorted makes a copy, so the order of the store's own array is left alone.
    const latestFirst = portfolioStore.positions.toSorted((a, b) => b.modifyTime - a.modifyTime);
    // A Set keeps the first occurrence. With EURUSD changed at 10, GBPUSD at 30 and EURUSD again
    // at 20, the sorted names are GBPUSD, EURUSD, EURUSD, and GBPUSD, EURUSD remain.
    const names = new Set(latestFirst.map(({ symbol }) => symbol));
    // A name that the symbol list does not know becomes an empty array, which flatMap drops, so
    // the result has no gaps.
    return [...names].flatMap((name) => symbolListStore.get(name) ?? []);
  }

  get currency(): string | undefined {
    return this.stores.activeTradingAccountStore.activeAccount?.currency;
  }

  /**
   * On closing, isExpanded is false at once while loading is still true, so the header stays until
   * setLoading(false). On opening, isExpanded keeps it visible after the movement ends.
   */
  get isHeaderVisible(): boolean {
    return this.loading || this.isExpanded;
  }

  /**
   * Undefined as long as the symbol has no market data item.
   */
  readonly getBidForSymbol = computedByKey((name: string) => this.stores.marketDataStore.get(name).item?.bid);

  readonly getSymbolDailyChange = (name: string): SymbolDailyChange | null =>
    this.stores.marketDataStore.get(name).dailyChange;

  readonly getSymbolProfitLoss = computedByKey((name: string): number | undefined =>
    this.stores.accountMetricsStore.getSymbolProfit(name),
  );

  readonly getSymbolFormattedProfitLoss = (name: string): string | undefined => {
    const profit = this.getSymbolProfitLoss(name);
    // Compared with undefined on purpose: a profit of 0 is a real result and gets formatted.
    // Without an active account there is no currency, and so no text.
    if (profit === undefined || !this.currency) return undefined;
    return this.stores.numericFormatterStore.formatCurrency({
      value: new Exact(profit).toFixed(2),
      currencyCode: this.currency,
      shouldShowPositiveSign: true,
    });
  };

  readonly getSymbolProfitLossStatus = (name: string): TrendTextStatus => {
    const profit = this.getSymbolProfitLoss(name);
    // An unknown profit counts as neutral. The masking flag is passed along so that the status can
    // take hidden amounts into account.
    return profit === undefined
      ? 'neutral'
      : getProfitLossState(profit, this.stores.numericFormatterStore.isMasked);
  };

  /**
   * Leaves loading set. Nothing in this class resets it, so the view must call setLoading(false)
   * once the height has settled.
   */
  onTogglePress(): void {
    this.loading = true;
    this.isExpanded = !this.isExpanded;
  }

  setLoading(loading: boolean): void {
    this.loading = loading;
  }

  onTabPressed(index: number): void {
    this.selectedTabIndex = index;
  }

  /**
   * Sets the selection silently, without the analytics event and the recently viewed entry that
   * onSymbolPressed adds.
   */
  setSelectedSymbol(symbol: ProtoOrvoSymbol | undefined): void {
    this.selectedSymbol = symbol;
  }

  /** One that is in the list keeps its place, so no card moves away under the finger. */
  readonly onAddRecentlyViewedSymbol = (symbol: ProtoOrvoSymbol): void => {
    if (!this.recentlyViewedSymbols.some(({ name }) => name === symbol.name))
      this.stores.recentlyViewedSymbolsStore.addRecentlyViewedSymbol(symbol);
  };

  onSymbolPressed(symbol: ProtoOrvoSymbol): void {
    // A press on the instrument already shown changes nothing and is not tracked. Names are
    // compared, since the same instrument may arrive as another object.
    if (symbol.name === this.selectedSymbol?.name) return;
    this.selectedSymbol = symbol;
    this.onAddRecentlyViewedSymbol(symbol);
    const tab = this.selectedTabIndex === 0 ? 'Recently viewed' : 'Positions';
    this.stores.analyticsStore.track('Instrument Clicked', {
      instrument_name: symbol.name,
      type: 'Click',
      symbol_types: symbol.type,
      screen_id: 'Instrument Screen',
      location: `Instrument screen - Quick switch - ${tab}`,
      is_ai_powered: false,
    });
  }
}
