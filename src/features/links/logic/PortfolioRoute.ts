/*
 * Answers links whose first segment is exactly Portfolio: it switches the account if one is named,
 * then navigates to the chosen tab.
 */
import { type SwitchAccountStores, switchAccount } from '#/features/accounts/logic/switchAccount';
import { navigateToPortfolio, type PortfolioNavigationStores } from '#/navigation/navigateToPortfolio';
import type { LinkContext, LinkRoute } from './LinkRoute';
import { extractSegmentsFromUrl } from './parseLink';

export type PortfolioRouteStores = SwitchAccountStores & {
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
    // A refused switch still counts as handled, so the portfolio of the account in use does not
    // open in place of the one asked for.
    if (accountId && !switchAccount(this.stores, accountId)) return true;
    // Matched exactly: Orders gives Orders, while a missing or unknown tab gives Positions.
    const destination = DESTINATIONS.find((name) => name === tab) ?? 'Positions';
    // Read only now: another account has other stores.
    navigateToPortfolio(this.stores.foregroundStore, destination);
    return true;
  }
}
