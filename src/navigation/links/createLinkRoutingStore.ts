import { AuthGateRoute, type AuthGateRouteStores } from './AuthGateRoute';
import { APPSFLYER_TAG } from './appLinks';
import { IgnoreRoute } from './IgnoreRoute';
import { InstrumentRoute, type InstrumentRouteStores } from './InstrumentRoute';
import { isOwnLink } from './isOwnLink';
import { LinkRoutingStore } from './LinkRoutingStore';
import { PortfolioRoute, type PortfolioRouteStores } from './PortfolioRoute';
import { SignInRoute, type SignInRouteStores } from './SignInRoute';
import { WithdrawRoute } from './WithdrawRoute';

type Stores = SignInRouteStores & AuthGateRouteStores & PortfolioRouteStores & InstrumentRouteStores;

/**
 * The order decides: foreign links go no further than the first route, and what comes after the gate has a user
 * and an account.
 */
export const createLinkRoutingStore = (stores: Stores): LinkRoutingStore =>
  new LinkRoutingStore([
    new IgnoreRoute({ shouldIgnore: (url) => url.includes(APPSFLYER_TAG) || !isOwnLink(url) }),
    new SignInRoute(stores),
    new AuthGateRoute(stores),
    new WithdrawRoute(),
    new PortfolioRoute(stores),
    new InstrumentRoute(stores),
  ]);
