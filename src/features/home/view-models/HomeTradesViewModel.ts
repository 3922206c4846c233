/*
 * Fits the shared trades view model to Home. It gives the base class Home's own tab selector,
 * sends tab presses there, and opens the portfolio on the trade tab that is selected here.
 */
import type { TradesTab } from '#/features/portfolio/logic/TradesTab';
import type { TradesTabSelectorStore } from '#/features/portfolio/stores/TradesTabSelectorStore';
import type { TradesDependencies } from '#/features/portfolio/view-models/TradesDependencies';
import { TradesViewModel } from '#/features/portfolio/view-models/TradesViewModel';
import { navigateToPortfolio, type PortfolioNavigationStores } from '#/navigation/navigateToPortfolio';

export type HomeTradesDependencies = TradesDependencies &
  PortfolioNavigationStores & { readonly tradesTabSelectorStore: TradesTabSelectorStore };

/** The account's trades as Home lists them. What is chosen or closed here leaves the Portfolio on its own tab. */
export class HomeTradesViewModel extends TradesViewModel {
  private readonly home: HomeTradesDependencies;

  constructor(stores: HomeTradesDependencies, location = 'Home') {
    super(stores, { location });
    this.home = stores;
  }

  /**
   * Reads `home`, which is assigned only after the base constructor has returned, so the base must
   * not ask for the selector while it is being built.
   */
  override get tabSelectorViewModel() {
    return this.home.tradesTabSelectorStore.homeTabSelectorViewModel;
  }

  readonly onPressTab = (tab: TradesTab): void => this.tabSelectorViewModel.onTabInteraction(tab);

  readonly onTradeNavigation = (): void => navigateToPortfolio(this.home, this.selectedTradeTab);
}
