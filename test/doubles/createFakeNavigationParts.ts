/*
 * Builds navigation parts in which each listed route leads to a screen made by the caller's
 * createScreen. Layouts pass their children through, and the parts beside them draw nothing.
 */
import type { ComponentType, PropsWithChildren } from 'react';
import { COMMON_TAB_ROUTES, MAIN_ROUTES, MODAL_ROUTES, ONBOARDING_ROUTES } from '#/navigation/routeOptions';
import type { RouteName } from '#/navigation/routeParams';
import type { NavigationParts, Screens } from '#/navigation/screens';

/**
 * The keys of the four route tables are taken as route names and join those written out here. A
 * name that comes twice does no harm: Object.fromEntries keeps the last, though createScreen runs
 * for both.
 */
const ROUTES = [
  ...['Landing', 'Login', 'MfaPinEntry', 'Register'],
  ...['HomeScreen', 'WatchlistScreen', 'DiscoveryScreenRefactored', 'ConsolidatedPortfolioScreen'],
  ...['ManageWatchlistsScreen', 'CategorySymbolsListScreen'],
  ...[MAIN_ROUTES, MODAL_ROUTES, COMMON_TAB_ROUTES, ONBOARDING_ROUTES].flatMap(Object.keys),
] as RouteName[];

const Children = ({ children }: PropsWithChildren) => children;
const Nothing = () => null;

/** The navigation alone: a screen for every route, and nothing around them but the frame. */
export const createFakeNavigationParts = (
  Frame: ComponentType<PropsWithChildren>,
  createScreen: (name: RouteName) => ComponentType,
): NavigationParts => ({
  screens: Object.fromEntries(ROUTES.map((name) => [name, createScreen(name)])) as Screens,
  screenHeaders: { quickDeposit: createScreen('Deposit') },
  Frame,
  RouteLayout: Children,
  TabLayout: Children,
  BesideTabs: Nothing,
  ProfileMenuDrawer: Nothing,
});
