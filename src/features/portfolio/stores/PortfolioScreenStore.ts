/*
 * Builds the portfolio's models and answers presses on its rows and buttons. A press is tracked,
 * then it switches a tab, navigates or opens a confirmation; no trade is closed or cancelled here.
 * The store hands itself to PortfolioViewModel as its row handlers, so the two refer to each
 * other. The footer's title and its press both follow the tab of the portfolio's selector, and
 * have to agree on it.
 */
import { EquityCardViewModel } from '#/features/account-summary/view-models/EquityCardViewModel';
import type { ConversionRateStore } from '#/features/instruments/stores/ConversionRateStore';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import type { NavigationStore } from '#/navigation/NavigationStore';
import { getOrderTif } from '../logic/getOrderTif';
import type { TradesTab } from '../logic/TradesTab';
import { trackClick } from '../logic/trackQuietly';
import type { PortfolioDependencies } from '../view-models/PortfolioDependencies';
import { PortfolioSortingViewModel } from '../view-models/PortfolioSortingViewModel';
import { PortfolioViewModel } from '../view-models/PortfolioViewModel';
import type { TabSelectorViewModel } from '../view-models/TabSelectorViewModel';
import type { TradesTabSelectorStore } from './TradesTabSelectorStore';

/**
 * Joins what the models need with what this store calls itself. The equity card's part is taken
 * from its constructor, so a new need there becomes a type error where this store is built.
 */
type Dependencies = PortfolioDependencies &
  ConstructorParameters<typeof EquityCardViewModel>[0] & {
    readonly conversionRateStore: Pick<ConversionRateStore, 'get'>;
    readonly tradesTabSelectorStore: TradesTabSelectorStore;
    readonly navigationStore: Pick<NavigationStore, 'currentScreenName' | 'goBack'>;
    readonly appNavigationStore: Pick<
      AppNavigationStore,
      | 'navigateToDiscoverScreen'
      | 'navigateToManagePendingOrderScreen'
      | 'navigateToManagePositionScreen'
      | 'navigateToModal'
      | 'navigateToSymbolTradesScreen'
    >;
  };

type SymbolTrades = { location: string; symbol: string };

/** Owns the portfolio's models, which all screens of the account share. */
export class PortfolioScreenStore {
  readonly portfolio: PortfolioViewModel;
  readonly equityCardViewModel: EquityCardViewModel;
  readonly sortingViewModel: PortfolioSortingViewModel;
  readonly portfolioTabSelectorViewModel: TabSelectorViewModel;

  private readonly stores: Dependencies;

  constructor(stores: Dependencies, params: { portfolioTabSelectorViewModel: TabSelectorViewModel }) {
    // The stores and the tab selector are set before the store passes itself on, because its
    // getters read them. The handlers are field initialisers and exist by then, but
    // equityCardViewModel and sortingViewModel do not, so the constructor of PortfolioViewModel
    // must not read those two.
    this.stores = stores;
    this.portfolioTabSelectorViewModel = params.portfolioTabSelectorViewModel;
    this.portfolio = new PortfolioViewModel(stores, {
      rowHandlers: this,
    });
    this.equityCardViewModel = new EquityCardViewModel(stores);
    // Comes after the portfolio, which it takes as an argument.
    this.sortingViewModel = new PortfolioSortingViewModel({
      tabSelectorViewModel: params.portfolioTabSelectorViewModel,
      localeStore: stores.localeStore,
      portfolio: this.portfolio,
      featureFlagsStore: stores.featureFlagsStore,
      conversionRateStore: stores.conversionRateStore,
      analyticsStore: stores.analyticsStore,
    });
  }

  get navigation() {
    return this.stores.navigationStore;
  }

  get analytics() {
    return this.stores.analyticsStore;
  }

  get activeTab(): TradesTab {
    return this.portfolioTabSelectorViewModel.activeTab;
  }

  /**
   * Any tab but Positions gives the text for cancelling orders. On Positions,
   * hasPartialOpenMarkets picks the wording, as it does for the tracked text in onCloseAllPress.
   */
  get portfolioFooterButtonTitle(): string {
    const { closeModals, positions, symbolTradesView } = this.portfolio.strings.portfolioScreen;
    if (this.activeTab !== 'Positions') return symbolTradesView.cancelAllOrders;
    return this.portfolio.hasPartialOpenMarkets
      ? closeModals.labels.closePositions
      : positions.closePositions.title;
  }

  /**
   * Only opens the confirmation. Orders can be cancelled at any time as far as this method goes;
   * for positions a press does nothing, not even tracking, while closed markets disable it.
   */
  readonly onCloseAllPress = (): void => {
    const { analytics, portfolio } = this;
    if (this.activeTab === 'Orders') {
      trackClick(analytics, 'Cancel all orders', 'Portfolio');
      portfolio.confirmation.onConfirmationModalShow('cancelAllOrders');
    } else if (!portfolio.shouldDisableCloseAllForClosedMarkets) {
      // The tracked text is fixed English and not the translated title, so one press has one name
      // in all languages. PortfolioActions picks between the same two texts.
      trackClick(
        analytics,
        portfolio.hasPartialOpenMarkets ? 'Close positions' : 'Close all positions',
        'Portfolio',
      );
      portfolio.confirmation.onConfirmationModalShow('closeAllPositions');
    }
  };

  /**
   * The exact source 'Home' switches Home's own selector. Any other source, such as 'Portfolio',
   * switches the one given to this store.
   */
  readonly onTabInteraction = (tab: TradesTab, source: string): void => {
    const { homeTabSelectorViewModel } = this.stores.tradesTabSelectorStore;
    (source === 'Home' ? homeTabSelectorViewModel : this.portfolioTabSelectorViewModel).onTabInteraction(tab);
  };

  /**
   * The source also decides which tab selector switches, while the location serves only tracking
   * and falls back to the source.
   */
  readonly onOrderRowPress = (orderId: number, source: string, location = source): void => {
    const { appNavigationStore, featureFlagsStore } = this.stores;
    trackClick(this.analytics, 'Order row', location);
    // The order can be gone by the time of the press. The click is then tracked, but neither the
    // tab nor the screen changes.
    const order = this.portfolio.orders.find((held) => held.orderId === orderId);
    if (!order) return;
    this.onTabInteraction('Orders', source);
    // The flag chooses the destination. The screen gets just the id and the symbol, whereas the
    // modal gets a copy of the order as it is now, with its tif converted; the held order is not
    // altered.
    if (featureFlagsStore.get('MANAGE_PENDING_ORDER_MVVM_2026_06').payload) {
      appNavigationStore.navigateToManagePendingOrderScreen(orderId, order.symbol);
    } else {
      const params = { order: { ...order, tif: getOrderTif(order.tif) } };
      appNavigationStore.navigateToModal({ screen: 'ModifyPendingOrderModal', params });
    }
  };

  /**
   * Unlike an order, the position is not looked up first: the destination gets the id alone.
   */
  readonly onPositionRowPress = (positionId: string, source: string, location = source): void => {
    trackClick(this.analytics, 'Position row', location);
    this.onTabInteraction('Positions', source);
    this.stores.appNavigationStore.navigateToManagePositionScreen(positionId);
  };

  readonly onStartTradingPress = (location: string): void => {
    trackClick(this.analytics, 'Start trading now', location);
    this.stores.appNavigationStore.navigateToDiscoverScreen();
  };

  /**
   * Positions and orders open the same screen, and the type tells it which to show.
   */
  readonly navigateToConsolidatedPositions = ({ location, symbol }: SymbolTrades): void =>
    this.stores.appNavigationStore.navigateToSymbolTradesScreen({ symbol, location, type: 'Position' });

  readonly navigateToConsolidatedOrders = ({ location, symbol }: SymbolTrades): void =>
    this.stores.appNavigationStore.navigateToSymbolTradesScreen({ symbol, location, type: 'Order' });
}
