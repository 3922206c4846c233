import type { RouteName } from './routeParams';

/**
 * A stack holds each of these once: going there leads back to the one that is open, and closes what lies over
 * it. The others show one thing of many (an instrument, an order, a page) or serve the screen that opens them (a
 * search), so they go on top, and the way back leads to where the user came from.
 */
export const SINGLE_ROUTES: ReadonlySet<string> = new Set<RouteName>([
  'MainStackTabs',
  // In the tabs
  'HomeScreen',
  'WatchlistScreen',
  'DiscoveryScreenRefactored',
  'ConsolidatedPortfolioScreen',
  'ManageWatchlistsScreen',
  'EconomicCalendarScreen',
  'PriceAlertCenterScreen',
  // On top of the tabs
  'Login',
  'Register',
  'MfaPinEntry',
  'ProfileMenu',
  'ProfileMenuSettings',
  'AboutUs',
  'TradingSettings',
  'Deposit',
  'History',
  'HistoryScreenRedesign',
  'SearchHistoryScreenRedesign',
  // Over everything
  'LoginInterceptModal',
  'LocalisationModal',
  'TradingAccountsModal',
]);
