/*
 * Sets the list inside the portfolio first and opens the screen second, through the two stores it
 * is given.
 */
import type { AppNavigationStore } from './AppNavigationStore';
import { getPortfolioNavigationParams } from './getPortfolioNavigationParams';

type PortfolioTab = 'Positions' | 'Orders';
export type PortfolioDestination = PortfolioTab | 'Overview';

export type PortfolioNavigationStores = {
  readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToPortfolioScreen'>;
  readonly tradesTabSelectorStore: {
    readonly portfolioTabSelectorViewModel: { onTabInteraction: (tab: PortfolioTab) => void };
  };
};

/** Opens the portfolio on one of its lists. "Overview" leaves it on the list that it has. */
export const navigateToPortfolio = (
  { appNavigationStore, tradesTabSelectorStore }: PortfolioNavigationStores,
  destination: PortfolioDestination,
): void => {
  // The check also narrows the type: the tab selector takes "Positions" or "Orders" and has no
  // word for "Overview", which goes only into the params below.
  if (destination !== 'Overview') {
    tradesTabSelectorStore.portfolioTabSelectorViewModel.onTabInteraction(destination);
  }
  appNavigationStore.navigateToPortfolioScreen(getPortfolioNavigationParams({ destination }));
};
