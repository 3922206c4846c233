/*
 * Translates the name of a route into the name of a screen for analytics. The readable table is
 * turned into a map once, when the module loads, and most names are a single lookup in it. Search
 * is the exception: its answer depends on the tab in the params, which come from the current route
 * unless the caller passes them.
 */
import { navigationRef } from './navigationRef';

/**
 * Stands in only where there is no route name; an unknown name gets undefined instead.
 */
const DEFAULT_LOCATION = 'Portfolio';

/** The names of screens as analytics knows them, each with its routes. */
const LOCATIONS: readonly (readonly [location: string, ...routes: string[]])[] = [
  [
    'Portfolio',
    'ConsolidatedPortfolioScreen',
    'Deposit',
    'FullScreenModal',
    'GlobalModal',
    'Main',
    'MainStackTabs',
    'ModalStack',
    'Root',
    'ScaWebView',
    'Storybook',
    'SymbolTradesScreen',
    'TestScreen',
    'UnsupportedBrowserModal',
    'WebView',
    'Portfolio',
  ],
  [
    'Discover',
    'CategorySymbolsListScreen',
    'Discover',
    'DiscoveryScreenRefactored',
    'Forex',
    'MarketsContent',
  ],
  [
    'Order Entry',
    'FeesAndChargesModal',
    'Lots',
    'OrderEntry',
    'OrderEntryScreen',
    'OrderLifetime',
    'OrderType',
    'Stakes',
    'StopLoss',
    'TakeProfit',
    'TaxAndFeesModal',
    'TooltipsModal',
    'TradingTabs',
  ],
  ['Instrument - Charts', 'Chart', 'ChartIndicatorSettingsScreen', 'ChartIndicatorSettingsScreenComponent'],
  ['Home', 'AuthenticationPlaygroundScreen', 'Home', 'HomeScreen'],
  ['Landing Screen', 'Landing', 'Login', 'MfaPinEntry', 'LoginInterceptModal', 'Register'],
  ['Instrument Screen', 'InstrumentScreen', 'InstrumentStack', 'InstrumentTabs'],
  ['Instrument Modal', 'InstrumentScreenModal', 'InstrumentStackModal', 'SymbolModal'],
  ['Add To Watchlist', 'AddToWatchlist'],
  ['All Symbol News', 'AllSymbolNews'],
  ['News Article Modal', 'ArticleDisclaimerModal', 'NewsArticle'],
  ['Chart Full Screen', 'ChartFullScreen'],
  ['Watchlist - Create New Watchlist', 'CreateWatchlist'],
  ['Watchlist - Duplicate Watchlist', 'DuplicateWatchlist'],
  ['Watchlist - Rename Watchlist', 'EditWatchlist'],
  ['Portfolio - History - Positions', 'History', 'HistoryPositionDetailsModal', 'Positions'],
  ['Portfolio - History - Orders', 'HistoryOrderDetailsModal', 'Orders'],
  ['Portfolio - History Redesign - Positions', 'HistoryPositionDetailModal'],
  ['Portfolio - History Redesign - Orders', 'HistoryOrderDetailModal'],
  ['Instrument - Info', 'Info'],
  ['Profile Drawer', 'LeftDrawer', 'RightDrawer'],
  ['Settings - Language', 'LocalisationModal'],
  ['Manage Position', 'ManagePositionScreen'],
  ['Manage Pending Order', 'ManagePendingOrderScreen'],
  ['Manage Watchlist', 'ManageWatchlist'],
  ['Watchlist - My Watchlists', 'ManageWatchlistsScreen'],
  ['Portfolio - Modify Order', 'ModifyPendingOrderModal'],
  ['Instrument - News', 'News'],
  ['Notifications - Main', 'NotificationScreen'],
  ['Notification Settings', 'NotificationSettings'],
  ['Onboarding - Language', 'Onboarding'],
  ['Price Alert Center', 'PriceAlertCenterScreen', 'SymbolPriceAlertsScreen'],
  ['Create price alert modal', 'PriceAlertScreen'],
  ["User's menu", 'ProfileMenu'],
  ["User's Menu - About Us", 'AboutUs'],
  ['Profile Menu - Settings Screen', 'ProfileMenuSettings'],
  ['Search History', 'SearchHistory'],
  ['Switch Trading Account', 'TradingAccountsModal'],
  ['Profile Drawer - Trading Settings Screen', 'TradingSettings'],
  ['Discover - Feed tab - Trending', 'Trending'],
  ['Watchlist', 'Watchlist', 'WatchlistScreen'],
  ['User Watchlists - Details', 'WatchlistDetailScreen'],
  ['History Screen Redesign', 'HistoryScreenRedesign'],
  ['Search History Redesign', 'SearchHistoryScreenRedesign'],
  ['Economic Calendar', 'EconomicCalendarScreen'],
  ['Economic Calendar Event Details', 'EconomicCalendarEventDetailsScreen'],
];

/**
 * The table is turned round, from route to location. A route listed twice would keep its last
 * location. A Map has no inherited keys, so "constructor" finds nothing.
 */
const LOCATION_OF_ROUTE = new Map(
  LOCATIONS.flatMap(([location, ...routes]) => routes.map((route) => [route, location] as const)),
);

/**
 * Typed as unknown so that includes accepts whatever the params hold. It compares strictly:
 * ['Home'] is no match, though as text it would read "Home".
 */
const TABS_WITH_SEARCH: readonly unknown[] = ['Home', 'Discover', 'Watchlist', 'Portfolio'];

/** Where the user is, in the words of analytics. Nothing for a route that has none. */
export const resolveSegmentLocation = (
  routeName: string | undefined,
  params: object | undefined = navigationRef.current?.getCurrentRoute()?.params,
): string | undefined => {
  // Catches the empty string as well as undefined.
  if (!routeName) return DEFAULT_LOCATION;
  // Names are matched by exact case: "Portfolio" is found, "portfolio" is not.
  if (routeName !== 'Search') return LOCATION_OF_ROUTE.get(routeName);
  // The params may be missing or of any shape, so nothing is assumed about the value here.
  const tab = (params as { screen?: unknown } | undefined)?.screen;
  // { screen: 'Watchlist' } gives "Watchlist - Search". A tab outside the list, or none, gives
  // "Explore", so no unchecked text from the params reaches the result.
  return TABS_WITH_SEARCH.includes(tab) ? `${tab} - Search` : 'Explore';
};
