import { APPSFLYER_TAG } from '#/platform/services/AttributionService';
import { AuthGateRoute, type AuthGateRouteStores } from '../logic/AuthGateRoute';
import { IgnoreRoute } from '../logic/IgnoreRoute';
import { InstrumentRoute, type InstrumentRouteStores } from '../logic/InstrumentRoute';
import { isOwnLink } from '../logic/isOwnLink';
import { PortfolioRoute, type PortfolioRouteStores } from '../logic/PortfolioRoute';
import { SignInRoute, type SignInRouteStores } from '../logic/SignInRoute';
import { WithdrawRoute, type WithdrawRouteStores } from '../logic/WithdrawRoute';
import { LinkRoutingStore } from './LinkRoutingStore';

type Stores = SignInRouteStores &
  AuthGateRouteStores &
  WithdrawRouteStores &
  PortfolioRouteStores &
  InstrumentRouteStores;

/**
 * The order decides: foreign links go no further than the first route, and what comes after the gate has a user
 * and an account.
 */
export const createLinkRoutingStore = (stores: Stores): LinkRoutingStore =>
  new LinkRoutingStore([
    new IgnoreRoute({ shouldIgnore: (url) => url.includes(APPSFLYER_TAG) || !isOwnLink(url) }),
    new SignInRoute(stores),
    new AuthGateRoute(stores),
    new WithdrawRoute(stores),
    new PortfolioRoute(stores),
    new InstrumentRoute(stores),
  ]);
