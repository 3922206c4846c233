import { AccountSummaryBarWrapper } from '#/features/account-summary/components/bar/AccountSummaryBarWrapper';
import { MarginLevelModalHostComponent } from '#/features/account-summary/components/margin-level/MarginLevelModalHostComponent';
import { DiscoveryScreenRefactored } from '#/features/discovery/screens/discover/DiscoveryScreenRefactored';
import { HomeScreen } from '#/features/home/screens/home/HomeScreen';
import { Instrument } from '#/features/instrument-screen/screens/instrument/Instrument';
import { ModalRouteLayout } from '#/features/overlays/components/ModalRouteLayout';
import { ProfileMenuDrawer } from '#/features/profile/screens/profile-menu/legacy/ProfileMenuDrawer';
import { MainNavigationLoadingView } from '#/navigation/MainNavigationLoadingView';
import type { NavigationParts } from '#/navigation/screens';
import { loadLater } from '#/platform/loading/loadLater';
import { AppFrame } from './AppFrame';
import { developerTools, TestScreen } from './developerTools';

/** What lies a tap or two from the first screen. */
const LIKELY_SCREENS = {
  HomeScreen,
  InstrumentStack: Instrument,
  OrderEntryScreen: loadLater(
    async () =>
      (await import('#/features/order-entry/screens/order-entry/OrderEntryScreen')).OrderEntryScreen,
  ),
  Search: loadLater(
    async () => (await import('#/features/instruments/screens/search/SearchScreen')).SearchScreen,
  ),
  ConsolidatedPortfolioScreen: loadLater(
    async () =>
      (await import('#/features/portfolio/screens/portfolio/ConsolidatedPortfolioScreen'))
        .ConsolidatedPortfolioScreen,
  ),
  ManagePositionScreen: loadLater(
    async () =>
      (await import('#/features/manage-trade/screens/position/ManagePositionScreen')).ManagePositionScreen,
  ),
  ManagePendingOrderScreen: loadLater(
    async () =>
      (await import('#/features/manage-trade/screens/pending-order/ManagePendingOrderScreen'))
        .ManagePendingOrderScreen,
  ),
  Landing: loadLater(
    async () => (await import('#/features/auth/screens/landing/LandingScreenRedesign')).LandingScreenRedesign,
  ),
  Login: loadLater(async () => (await import('#/features/auth/screens/login/LoginScreen')).LoginScreen),
  MfaPinEntry: loadLater(
    async () => (await import('#/features/auth/screens/mfa-pin/MfaPinEntryScreen')).MfaPinEntryScreen,
  ),
  TradingAccountsModal: loadLater(
    async () =>
      (await import('#/features/accounts/screens/trading-accounts/TradingAccountsModal'))
        .TradingAccountsModal,
  ),
  ProfileMenu: loadLater(
    async () => (await import('#/features/profile/screens/profile-menu/ProfileMenuScreen')).ProfileMenuScreen,
  ),
  WatchlistScreen: loadLater(
    async () => (await import('#/features/watchlists/screens/watchlist/WatchlistScreen')).WatchlistScreen,
  ),
  PriceAlertScreen: loadLater(
    async () => (await import('#/features/price-alerts/screens/editor/PriceAlertScreen')).PriceAlertScreen,
  ),
  ProfileMenuSettings: loadLater(
    async () =>
      (await import('#/features/profile/screens/settings/ProfileMenuSettingsScreen'))
        .ProfileMenuSettingsScreen,
  ),
  Deposit: loadLater(
    async () => (await import('#/features/funding/screens/deposit/QuickDepositScreen')).QuickDepositScreen,
  ),
  HistoryScreenRedesign: loadLater(
    async () =>
      (await import('#/features/history/screens/history/HistoryScreenRedesign')).HistoryScreenRedesign,
  ),
  NotificationScreen: loadLater(
    async () =>
      (await import('#/features/notifications/screens/notifications/NotificationScreen')).NotificationScreen,
  ),
  Register: loadLater(
    async () => (await import('./registrationParts')).prepareRegistration(),
    MainNavigationLoadingView,
  ),
};

/** Fetches them one by one, the likeliest first, so that they open at once. */
export const preloadScreens = async (): Promise<void> => {
  for (const screen of Object.values(LIKELY_SCREENS)) await screen.preload();
};

/** The screen of every route there is. What the first page does not need is loaded when it opens. */
export const navigationParts: NavigationParts = {
  Frame: AppFrame,
  RouteLayout: ModalRouteLayout,
  TabLayout: AccountSummaryBarWrapper,
  BesideTabs: MarginLevelModalHostComponent,
  ProfileMenuDrawer,
  ...developerTools,
  screenHeaders: {
    quickDeposit: loadLater(
      async () =>
        (await import('#/features/funding/screens/deposit/parts/QuickDepositScaHeaderView'))
          .QuickDepositScaHeaderView,
    ),
  },
  screens: {
    DiscoveryScreenRefactored,
    ...LIKELY_SCREENS,
    InstrumentStackModal: Instrument,
    ChartFullScreen: loadLater(
      async () =>
        (await import('#/features/instrument-screen/screens/chart-full-screen/ChartFullScreen'))
          .ChartFullScreen,
    ),
    GlobalModal: loadLater(
      async () => (await import('#/modal-host/screens/global-modal/GlobalModal')).GlobalModal,
    ),
    UnsupportedBrowserModal: loadLater(
      async () =>
        (await import('#/features/overlays/screens/unsupported-browser/UnsupportedBrowserModal'))
          .UnsupportedBrowserModal,
    ),
    WebView: loadLater(
      async () => (await import('#/features/client-area/screens/web-view/WebViewScreen')).WebViewScreen,
    ),
    ScaWebView: loadLater(
      async () =>
        (await import('#/features/client-area/screens/sca-web-view/ScaWebViewScreen')).ScaWebViewScreen,
    ),
    LoginInterceptModal: loadLater(
      async () =>
        (await import('#/features/auth/screens/login-intercept/LoginInterceptModal')).LoginInterceptModal,
    ),
    Onboarding: loadLater(
      async () =>
        (await import('#/features/onboarding/screens/onboarding/OnboardingScreen')).OnboardingScreen,
      MainNavigationLoadingView,
    ),
    TradingSettings: loadLater(
      async () =>
        (await import('#/features/profile/screens/settings/legacy/TradingSettings')).TradingSettings,
    ),
    AboutUs: loadLater(
      async () => (await import('#/features/profile/screens/about-us/AboutUsScreen')).AboutUsScreen,
    ),
    LocalisationModal: loadLater(
      async () =>
        (await import('#/features/language/screens/localisation/LocalisationModal')).LocalisationModal,
    ),
    PriceAlertCenterScreen: loadLater(
      async () =>
        (await import('#/features/price-alerts/screens/center/PriceAlertCenterScreen'))
          .PriceAlertCenterScreen,
    ),
    SymbolPriceAlertsScreen: loadLater(
      async () =>
        (await import('#/features/price-alerts/screens/symbol/SymbolPriceAlertsScreen'))
          .SymbolPriceAlertsScreen,
    ),
    ManageWatchlistsScreen: loadLater(
      async () =>
        (await import('#/features/watchlists/screens/manage/ManageWatchlistsScreen')).ManageWatchlistsScreen,
    ),
    AddToWatchlist: loadLater(
      async () =>
        (await import('#/features/watchlists/screens/add-to/AddToWatchlistScreen')).AddToWatchlistScreen,
    ),
    EditWatchlist: loadLater(
      async () =>
        (await import('#/features/watchlists/screens/edit/EditWatchlistScreen')).EditWatchlistScreen,
    ),
    CreateWatchlist: loadLater(
      async () =>
        (await import('#/features/watchlists/screens/create/CreateWatchlistScreen')).CreateWatchlistScreen,
    ),
    DuplicateWatchlist: loadLater(
      async () =>
        (await import('#/features/watchlists/screens/duplicate/DuplicateWatchlistScreen'))
          .DuplicateWatchlistScreen,
    ),
    CategorySymbolsListScreen: loadLater(
      async () =>
        (await import('#/features/discovery/screens/category-symbols/CategorySymbolsListScreen'))
          .CategorySymbolsListScreen,
    ),
    NotificationSettings: loadLater(
      async () =>
        (await import('#/features/notifications/screens/settings/NotificationSettings')).NotificationSettings,
    ),
    EconomicCalendarScreen: loadLater(
      async () =>
        (await import('#/features/economic-calendar/screens/calendar/EconomicCalendarScreen'))
          .EconomicCalendarScreen,
    ),
    EconomicCalendarEventDetailsScreen: loadLater(
      async () =>
        (
          await import(
            '#/features/economic-calendar/screens/event-details/EconomicCalendarEventDetailsScreen'
          )
        ).EconomicCalendarEventDetailsScreen,
    ),
    SymbolTradesScreen: loadLater(
      async () =>
        (await import('#/features/portfolio/screens/symbol-trades/SymbolTradesScreen')).SymbolTradesScreen,
    ),
    SearchHistoryScreenRedesign: loadLater(
      async () =>
        (await import('#/features/history/screens/search/SearchHistoryScreenRedesign'))
          .SearchHistoryScreenRedesign,
    ),
    HistoryPositionDetailModal: loadLater(
      async () =>
        (await import('#/features/history/screens/position-detail/HistoryPositionDetailModal'))
          .HistoryPositionDetailModal,
    ),
    HistoryOrderDetailModal: loadLater(
      async () =>
        (await import('#/features/history/screens/order-detail/HistoryOrderDetailModal'))
          .HistoryOrderDetailModal,
    ),
    History: loadLater(
      async () => (await import('#/features/history/screens/history/legacy/History')).History,
    ),
    SearchHistory: loadLater(
      async () => (await import('#/features/history/screens/search/legacy/SearchHistory')).SearchHistory,
    ),
    HistoryPositionDetailsModal: loadLater(
      async () =>
        (await import('#/features/history/screens/position-detail/legacy/HistoryPositionDetailsModal'))
          .HistoryPositionDetailsModal,
    ),
    HistoryOrderDetailsModal: loadLater(
      async () =>
        (await import('#/features/history/screens/order-detail/legacy/HistoryOrderDetailsModal'))
          .HistoryOrderDetailsModal,
    ),
    ModifyPendingOrderModal: loadLater(
      async () =>
        (await import('#/features/manage-trade/screens/pending-order/legacy/ModifyPendingOrderModal'))
          .ModifyPendingOrderModal,
    ),
    ChartIndicatorSettingsScreen: loadLater(
      async () =>
        (await import('#/features/charts/screens/indicator-settings/legacy/ChartIndicatorSettingsScreen'))
          .ChartIndicatorSettingsScreen,
    ),
    ChartIndicatorSettingsScreenComponent: loadLater(
      async () =>
        (await import('#/features/charts/screens/indicator-settings/ChartIndicatorSettingsScreenComponent'))
          .ChartIndicatorSettingsScreenComponent,
    ),
    FeesAndChargesModal: loadLater(
      async () => (await import('#/features/fees/screens/FeesAndChargesModal')).FeesAndChargesModal,
    ),
    TaxAndFeesModal: loadLater(
      async () => (await import('#/features/fees/screens/TaxAndFeesModal')).TaxAndFeesModal,
    ),
    NewsArticle: loadLater(
      async () => (await import('#/features/news-article/screens/article/NewsArticle')).NewsArticle,
    ),
    ArticleDisclaimerModal: loadLater(
      async () => (await import('#/features/content/screens/ArticleDisclaimerModal')).ArticleDisclaimerModal,
    ),
    TestScreen,
    TooltipsModal: loadLater(
      async () => (await import('#/features/glossary/screens/tooltips/TooltipsModal')).TooltipsModal,
    ),
  },
};
