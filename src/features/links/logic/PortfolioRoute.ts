import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { getPortfolioNavigationParams } from './getPortfolioNavigationParams';
import type { LinkContext, LinkRoute } from './LinkRoute';
import { extractSegmentsFromUrl } from './parseLink';

type PortfolioTab = 'Positions' | 'Orders';

export type PortfolioRouteStores = {
  readonly switchTradingAccountInteractor: { ensureActiveAccount: (accountId: string) => boolean };
  readonly foregroundStore: {
    readonly appNavigationStore: Pick<AppNavigationStore, 'navigateToPortfolioScreen'>;
    readonly tradesTabSelectorStore?: {
      readonly portfolioTabSelectorViewModel: { onTabInteraction: (tab: PortfolioTab) => void };
    };
  };
};

const DESTINATIONS = ['Positions', 'Orders', 'Overview'] as const;

/** Opens the portfolio, of another account if the link names one. */
export class PortfolioRoute implements LinkRoute {
  private readonly stores: PortfolioRouteStores;

  constructor(stores: PortfolioRouteStores) {
    this.stores = stores;
  }

  handle({ url, queryParams: { accountId, tab } }: LinkContext): boolean {
    if (extractSegmentsFromUrl(url)[0] !== 'Portfolio') return false;
    if (accountId && !this.stores.switchTradingAccountInteractor.ensureActiveAccount(accountId)) return true;
    const destination = DESTINATIONS.find((name) => name === tab) ?? 'Positions';
    // Read only now: another account has other stores.
    const { appNavigationStore, tradesTabSelectorStore } = this.stores.foregroundStore;
    if (destination !== 'Overview') {
      tradesTabSelectorStore?.portfolioTabSelectorViewModel.onTabInteraction(destination);
    }
    appNavigationStore.navigateToPortfolioScreen(getPortfolioNavigationParams({ destination }));
    return true;
  }
}
