import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { darkTheme } from '#/ui-kit/theme/UIKitTheme';
import type { RouteName, RouteParams } from './routeParams';
import { ScreenHeader } from './ScreenHeader';

type Props = { route: { params?: object } };
export type RouteOptions = NativeStackNavigationOptions | ((props: Props) => NativeStackNavigationOptions);

/** How every stack moves sideways. */
export const getHorizontalStackAnimation = () => 'slide_from_right' as const;

const frozen: RouteOptions = { freezeOnBlur: true };
const fromBottom: RouteOptions = { animation: 'slide_from_bottom' };
const transparentModal: RouteOptions = { presentation: 'transparentModal', animation: 'default' };
const plainCard: RouteOptions = { animation: 'default' };
const sheet: RouteOptions = { presentation: 'containedTransparentModal', animation: 'none' };

/** A page in the app's own web view. Whoever opens it may bring a header. */
const webPage = ({ route }: Props): NativeStackNavigationOptions => {
  const { title, screenHeader } = route.params as RouteParams['WebView'];
  return {
    title,
    animation: 'fade_from_bottom',
    headerShown: screenHeader !== undefined,
    header: screenHeader && (() => <ScreenHeader name={screenHeader} />),
  };
};

export type RouteTable = { readonly [Name in RouteName]?: RouteOptions };

/** What lies on top of the tabs, beginning with the tabs themselves. */
export const MAIN_ROUTES: RouteTable = {
  MainStackTabs: {},
  ProfileMenu: {},
  AboutUs: {},
  ProfileMenuSettings: {},
  WebView: webPage,
  ScaWebView: webPage,
  NotificationScreen: {},
  NotificationSettings: {},
  NewsArticle: {},
  Deposit: fromBottom,
  History: {},
  HistoryScreenRedesign: {},
  SearchHistoryScreenRedesign: {},
  SearchHistory: {},
  Search: {},
  PriceAlertScreen: fromBottom,
  InstrumentStack: frozen,
  SymbolPriceAlertsScreen: {},
  TradingSettings: {},
  ChartIndicatorSettingsScreen: {},
  ChartIndicatorSettingsScreenComponent: {},
  TestScreen: {},
  SymbolTradesScreen: {},
  ModalStack: fromBottom,
  UnsupportedBrowserModal: transparentModal,
  GlobalModal: transparentModal,
  EditWatchlist: plainCard,
  ManagePositionScreen: plainCard,
  ManagePendingOrderScreen: plainCard,
  CreateWatchlist: sheet,
  AddToWatchlist: sheet,
  DuplicateWatchlist: sheet,
};

/** What fills the screen over everything else. */
export const MODAL_ROUTES: RouteTable = {
  LoginInterceptModal: {},
  LocalisationModal: {},
  OrderEntryScreen: {},
  ModifyPendingOrderModal: {},
  FeesAndChargesModal: {},
  TaxAndFeesModal: {},
  ArticleDisclaimerModal: {},
  TradingAccountsModal: {},
  TooltipsModal: {},
  HistoryOrderDetailsModal: {},
  HistoryPositionDetailsModal: {},
  HistoryPositionDetailModal: {},
  HistoryOrderDetailModal: {},
  InstrumentStackModal: frozen,
  ChartFullScreen: frozen,
  ScaWebView: webPage,
};

/** What can open within any tab, with the bar still there. */
export const COMMON_TAB_ROUTES: RouteTable = {
  InstrumentStack: {},
  ModifyPendingOrderModal: {},
  SymbolTradesScreen: {},
  PriceAlertCenterScreen: {},
  SymbolPriceAlertsScreen: {},
  EconomicCalendarScreen: {},
  EconomicCalendarEventDetailsScreen: {},
  Search: {},
};

export const ONBOARDING_ROUTES: RouteTable = {
  Onboarding: { animation: 'default' },
  WebView: (props) => ({ ...webPage(props), gestureEnabled: true }),
  UnsupportedBrowserModal: transparentModal,
};

export const unsupportedBrowserOptions = transparentModal;

/** Dark in both themes, like the splash before it, also while the screen is still on its way. */
export const landingOptions: RouteOptions = {
  contentStyle: { backgroundColor: darkTheme.colors.surface.secondary },
};
