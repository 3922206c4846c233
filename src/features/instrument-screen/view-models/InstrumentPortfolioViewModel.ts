/*
 * Prepares the counts on a card of one instrument's positions and orders, and carries out its two
 * actions: showing the full list and closing or cancelling everything. The data stays with the
 * instrument's view model, and the tab selected in its trades view model decides which list or
 * which question an action leads to.
 */
import { actionBound, computed, makeObservable } from 'mobx';
import { formatPortfolioCount } from '#/features/portfolio/logic/formatPortfolioCount';
import { type Analytics, trackClick } from '#/features/portfolio/logic/trackQuietly';
import type { TradeConfirmation } from '#/features/portfolio/view-models/TradeConfirmation';
import type { TradesViewModel } from '#/features/portfolio/view-models/TradesViewModel';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { InstrumentScreenViewModel } from './InstrumentScreenViewModel';

/**
 * Narrow picks instead of whole stores, so a caller needs to supply only these members.
 */
type Dependencies = {
  instrumentViewModel: Pick<
    InstrumentScreenViewModel,
    'symbolName' | 'positions' | 'orders' | 'tradesViewModel'
  >;
  confirmation: Pick<TradeConfirmation, 'onConfirmationModalShow'>;
  appNavigationStore: Pick<
    AppNavigationStore,
    'navigateToPositionListForMarket' | 'navigateToOrderListForMarket'
  >;
  analyticsStore: Analytics;
  localeStore: { isRTL: boolean };
};

/** The card of the user's positions and pending orders in one instrument. */
export class InstrumentPortfolioViewModel {
  private readonly stores: Dependencies;

  constructor(stores: Dependencies) {
    this.stores = stores;
    // The counts are computed strings. A change to a position that leaves the count as it was
    // yields the same text, and observers are not disturbed.
    makeObservable(this, {
      positionsCount: computed,
      ordersCount: computed,
      showAllClick: actionBound,
      onCloseTrades: actionBound,
    });
  }

  get tradesViewModel(): TradesViewModel {
    return this.stores.instrumentViewModel.tradesViewModel;
  }

  get positionsCount(): string {
    return this.formatCount(this.stores.instrumentViewModel.positions.length);
  }

  get ordersCount(): string {
    return this.formatCount(this.stores.instrumentViewModel.orders.length);
  }

  async showAllClick(): Promise<void> {
    const { analyticsStore, appNavigationStore, instrumentViewModel } = this.stores;
    const tab = this.tradesViewModel.selectedTradeTab;
    // Whatever is not the positions tab leads to the orders.
    if (tab === 'Positions')
      appNavigationStore.navigateToPositionListForMarket(instrumentViewModel.symbolName);
    else appNavigationStore.navigateToOrderListForMarket(instrumentViewModel.symbolName);
    // Navigation comes first, so the user does not wait for tracking. The tab was read before it,
    // so the event names the tab on which the press was made. The returned promise settles only
    // after the tracking.
    await trackClick(analyticsStore, 'View all', `Instrument - ${tab}`);
  }

  /**
   * Closes nothing by itself; it only raises the question that fits the visible tab.
   */
  onCloseTrades(): void {
    const { confirmation, instrumentViewModel } = this.stores;
    const type = this.tradesViewModel.isPositionView ? 'closeGroupPosition' : 'cancelGroupOrder';
    // With the instrument's name the question ends when its trades do, whatever else the account holds.
    confirmation.onConfirmationModalShow(type, { symbol: instrumentViewModel.symbolName });
  }

  private formatCount(count: number): string {
    return formatPortfolioCount({ count, rtl: this.stores.localeStore.isRTL });
  }
}
