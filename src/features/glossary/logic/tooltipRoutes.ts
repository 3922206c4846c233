import { TooltipRoute } from './TooltipRoute';

const { Lots, OrderLifetime, OrderType, Stakes, StopLoss, TakeProfit, Trending } = TooltipRoute;

// The terms that belong to each place from which the user asks.
const ORDER_ENTRY_ROUTES: readonly TooltipRoute[] = [OrderType, Lots, StopLoss, TakeProfit, OrderLifetime];
const MODIFY_ORDER_ROUTES: readonly TooltipRoute[] = [Lots, StopLoss, TakeProfit, OrderLifetime];
const MODIFY_POSITION_ROUTES: readonly TooltipRoute[] = [StopLoss, TakeProfit];
const FEED_TAB_ROUTES: readonly TooltipRoute[] = [Trending];

const PLACES: ReadonlyMap<string, readonly TooltipRoute[]> = new Map([
  ['OrderEntry', ORDER_ENTRY_ROUTES],
  ['ModifyOrder', MODIFY_ORDER_ROUTES],
  ['ModifyPosition', MODIFY_POSITION_ROUTES],
  ['FeedTab', FEED_TAB_ROUTES],
]);

/** Spread bets are made in stakes, not in lots. */
const getTooltipRoutes = (
  isSpreadBetAccount: boolean,
  routes: readonly TooltipRoute[],
): readonly TooltipRoute[] =>
  isSpreadBetAccount ? routes.map((route) => (route === Lots ? Stakes : route)) : routes;

/** What to explain to somebody who comes from a place of the app. */
export const getTooltipRoutesOf = (place: string, isSpreadBetAccount: boolean): readonly TooltipRoute[] =>
  getTooltipRoutes(isSpreadBetAccount, PLACES.get(place) ?? []);

/** The term that was asked for, or else the first. */
export const getInitialSelectedIndex = (
  routes: readonly TooltipRoute[],
  screen: string | undefined,
): number => Math.max(0, routes.indexOf(screen as TooltipRoute));
