import { navigateToPortfolio, type PortfolioNavigationStores } from '#/navigation/navigateToPortfolio';
import type { LinkContext, LinkRoute } from './LinkRoute';
import { extractSegmentsFromUrl } from './parseLink';

export type PortfolioRouteStores = {
  readonly switchTradingAccountInteractor: { ensureActiveAccount: (accountId: string) => boolean };
  readonly foregroundStore: PortfolioNavigationStores;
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
    navigateToPortfolio(this.stores.foregroundStore, destination);
    return true;
  }
}
