/*
 * Gathers what a chart of one instrument needs: the symbol, the positions and orders to draw on
 * it, and the prices behind its order sheet. Trades are read through the current portfolio's rows
 * and filtered by symbolName, and one chart setting switches them all on or off. A press on the
 * crosshair's plus records the prices first and then goes through the account navigation, which
 * receives the opening of the sheet as its callback. The sheet's view model reads chartPrices and
 * calls back to close.
 */
import { actionBound, computed, makeObservable, observable, observableRef } from 'mobx';
import type { ForegroundStore } from '#/app/ForegroundStore';
import { isAccountAwaited } from '#/features/accounts/logic/isAccountAwaited';
import type { ChartParentComponent } from '#/features/charts/logic/ChartParentComponent';
import type { ChartTrades } from '#/features/charts/logic/ChartTrades';
import type { ChartPrices } from '#/features/charts/view-models/TradingFromChartViewModel';
import { isPrice } from '#/features/instruments/logic/isPrice';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';

type Dependencies = Pick<
  ForegroundStore,
  | 'activeTradingAccountStore'
  | 'chartSettingsStore'
  | 'lotSizeStore'
  | 'marketDataStore'
  | 'portfolioScreenStore'
  | 'symbolListStore'
  | 'tradingAccountNavigationViewModel'
  | 'tradingAccountsStore'
>;

export type OverviewChartParams = { symbolName: string; parentName: ChartParentComponent };

/** An instrument's chart with the user's trades on it. */
export class OverviewChartViewModel {
  /** Without them no order at a price may be offered. */
  chartPrices: ChartPrices | undefined = undefined;
  /**
   * Changed only by the two bound actions below, so pressing the plus does not show the sheet by
   * itself.
   */
  isShowingOrderOptions = false;

  readonly symbolName: string;

  private readonly stores: Dependencies;

  constructor(stores: Dependencies, { symbolName }: OverviewChartParams) {
    this.stores = stores;
    this.symbolName = symbolName;
    makeObservable(this, {
      chartPrices: observableRef,
      isShowingOrderOptions: observable,
      isOrdersEnabled: computed,
      trades: computed,
      onCrosshairPlusButtonPress: actionBound,
      onOrderOptionsModalOpen: actionBound,
      onOrderOptionsModalClose: actionBound,
    });
  }

  get symbol(): ProtoOrvoSymbol | undefined {
    return this.stores.symbolListStore.get(this.symbolName);
  }

  get lotSize() {
    return this.stores.lotSizeStore.get(this.symbolName);
  }

  get isFetchingAccount(): boolean {
    return isAccountAwaited(this.stores);
  }

  get positions() {
    return this.rows.filteredPositions({ filterSymbol: this.symbolName });
  }

  get orders() {
    return this.rows.filteredOrders({ filterSymbol: this.symbolName });
  }

  get isOrdersEnabled(): boolean {
    return this.stores.chartSettingsStore.showPositionsAndLiveOrders;
  }

  get positionToggleStates(): Record<string, boolean> {
    // Each position gets the same flag from the setting. With positions 7 and 8 and the setting
    // on, the result is { 7: true, 8: true }; with no positions it is empty.
    return Object.fromEntries(this.positions.map(({ positionId }) => [positionId, this.isOrdersEnabled]));
  }

  get orderToggleStates(): Record<string, boolean> {
    return Object.fromEntries(this.orders.map(({ orderId }) => [String(orderId), this.isOrdersEnabled]));
  }

  get trades(): ChartTrades | undefined {
    const { symbol } = this;
    const { activeAccount } = this.stores.activeTradingAccountStore;
    // Both the symbol and the account's currency are needed to draw trades, so there are none
    // until both are known. An account without trades still gives an object, with empty data.
    if (!symbol || !activeAccount) return undefined;
    return {
      accountCurrency: activeAccount.currency,
      symbol,
      position: { data: this.positions, toggleStates: this.positionToggleStates },
      order: { data: this.orders, toggleStates: this.orderToggleStates },
    };
  }

  /** An earlier press's price would be out of date, and without the market's an order could get the wrong side. */
  onCrosshairPlusButtonPress({ crosshairPrice, currentPrice }: Partial<ChartPrices>): void {
    const { marketDataStore, tradingAccountNavigationViewModel } = this.stores;
    // The chart may not pass a usable current price. The bid from the market store then stands in,
    // and it may be missing too.
    const marketPrice = isPrice(currentPrice) ? currentPrice : marketDataStore.get(this.symbolName).item?.bid;
    // Both prices are kept or neither. An invalid press also wipes the pair of the press before,
    // and the sheet then offers only the blank new order.
    this.chartPrices =
      isPrice(crosshairPrice) && isPrice(marketPrice)
        ? { crosshairPrice, currentPrice: marketPrice }
        : undefined;
    // Comes after chartPrices is set, so that the sheet finds the new prices even if the callback
    // runs at once. The method can be handed over bare because actionBound ties it to this
    // instance.
    tradingAccountNavigationViewModel.onNavigate({
      symbol: this.symbolName,
      pendingActionType: 'trade',
      pendingActionCallback: this.onOrderOptionsModalOpen,
    });
  }

  onOrderOptionsModalOpen(): void {
    this.isShowingOrderOptions = true;
  }

  /**
   * Leaves chartPrices in place: they stay valid for the sheet until the next press on the plus
   * replaces them.
   */
  onOrderOptionsModalClose(): void {
    this.isShowingOrderOptions = false;
  }

  /**
   * Looked up on each read and never stored, so the chart follows when the store's portfolio is
   * replaced.
   */
  private get rows() {
    return this.stores.portfolioScreenStore.portfolio.rows;
  }
}
