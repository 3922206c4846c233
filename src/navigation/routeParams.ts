/*
 * Ties the name of each route to the parameters it takes, so that a wrong name or a missing
 * parameter fails when the app is built and not when a screen opens. `RouteName` comes from the
 * keys of `RouteParams`, and the route tables, the set of single routes and the `Screens` type are
 * checked against it. A key added here therefore needs a component in `Screens` too, unless it is
 * one of the two routes left out there. `MAIN_TABS` is the one value that exists at run time; the
 * rest is types.
 */
import type { ChartIndicatorType } from '#/chart-page/messages/ChartIndicatorSetting';
import type { CategorySymbolsListParams } from '#/features/discovery/logic/CategorySymbolsSource';
import type { NewsItem, RankedEvent } from '#/network/bff/bffReplies';
import type { ProtoOrvoOrderType, ProtoOrvoTradeSide } from '#/protocol/generated/enums';
import type { ProtoOrvoHistoryOrder, ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import type { ProtoOrvoOrder } from '#/protocol/generated/orders';

/** The tabs at the bottom, in their order. */
export const MAIN_TABS = ['Home', 'Watchlist', 'Discover', 'Portfolio'] as const;
/**
 * Derived from the list, so a fifth tab added there makes the compiler ask for its button in
 * `TAB_BUTTONS` and for its entries in `TAB_ROUTES` and `TAB_STACKS`.
 */
export type MainTab = (typeof MAIN_TABS)[number];

export type TradeListType = 'Position' | 'Order';

export type InstrumentParams = {
  symbolId: string;
  /**
   * `viewInstrument` overwrites this with the category it looks up, so a value passed there has no
   * effect.
   */
  symbolCategory?: string;
  /** How the user came to the instrument. */
  entryType: string;
  location: string;
  journey?: string;
  mlInstanceId?: string;
  isModal?: boolean;
};

/** The headers that a page can be opened with. A function has no place in the navigation state. */
export type ScreenHeaderName = 'quickDeposit';

export type OrderEntryParams = {
  symbol: string;
  side: ProtoOrvoTradeSide;
  /**
   * Null has to be passed explicitly, here and for the price: neither key may be left out.
   */
  type: ProtoOrvoOrderType | null;
  price: number | null;
  journey?: string;
  mlInstanceId?: string;
};

type SymbolTradesParams = { symbol: string; type: TradeListType; location: string };
type SymbolAlertsParams = { symbol: string; initialTab?: string; isModal?: boolean };
type IndicatorParams = { indicatorType: ChartIndicatorType; location?: string };

/** What each route takes. A route that holds others takes the name and the parameters of one of them. */
export type RouteParams = {
  // What holds others
  MainStackTabs: undefined;
  ModalStack: undefined;
  InstrumentStack: undefined;
  InstrumentStackModal: undefined;
  // Before anybody is signed in
  Landing: undefined;
  Login: undefined;
  /**
   * `trackView` keeps the parameters of this route out of monitoring because of the token. A new
   * route that carries such a value belongs in its list as well.
   */
  MfaPinEntry: { mfaToken: string; socialProvider?: string };
  Register: { acquisitionSource?: string } | undefined;
  // On top of the tabs
  ProfileMenu: undefined;
  AboutUs: undefined;
  ProfileMenuSettings: undefined;
  /**
   * `webPage` builds the options of this route and of `ScaWebView` and reads both through this
   * type, so `title` and `screenHeader` must stay alike in the two. Without a `screenHeader` the
   * page shows no header.
   */
  WebView: { title: string; link?: string; screenHeader?: ScreenHeaderName };
  ScaWebView: { title: string; link: string; screenHeader?: ScreenHeaderName };
  NotificationScreen: undefined;
  NotificationSettings: undefined;
  NewsArticle: { article: NewsItem; mlInstanceId?: string; symbolName?: string; from: string };
  Deposit: undefined;
  History:
    | { screen?: 'Positions' | 'Orders'; params?: { shouldOpenProfileDrawerOnGoBack?: boolean } }
    | undefined;
  HistoryScreenRedesign: { initialTab: string } | undefined;
  SearchHistoryScreenRedesign: undefined;
  SearchHistory: undefined;
  Search: { screen: MainTab; watchlistId?: number; isWithinMainStackTab?: boolean };
  PriceAlertScreen: { symbol: string; alertId?: number; editSource?: string };
  SymbolPriceAlertsScreen: SymbolAlertsParams;
  TradingSettings: undefined;
  ChartIndicatorSettingsScreen: IndicatorParams;
  ChartIndicatorSettingsScreenComponent: IndicatorParams;
  TestScreen: { option?: string } | undefined;
  SymbolTradesScreen: SymbolTradesParams;
  UnsupportedBrowserModal: { testID: string };
  GlobalModal: { key: string; isFullscreen?: boolean; label?: string };
  EditWatchlist: { watchlistId: number };
  ManagePositionScreen: { positionId: string };
  ManagePendingOrderScreen: { orderId: number; symbol: string };
  CreateWatchlist: { symbols?: string[]; isAddToWatchlistFlow?: boolean } | undefined;
  AddToWatchlist: { symbol: string; symbolType: string; location: string; journey?: string };
  /**
   * The id may be a string here, while `EditWatchlist` takes a number, so the screen has to cope
   * with both.
   */
  DuplicateWatchlist: { watchlistId: number | string };
  // Over everything
  LoginInterceptModal: {
    title: string;
    subtitle?: string;
    eventName?: string;
    acquisitionSource?: string;
    successCallback?: () => void;
  };
  LocalisationModal: { id: 'LocalisationModal' };
  OrderEntryScreen: OrderEntryParams;
  /**
   * Two fields are enough, so a caller need not hold the complete order.
   */
  ModifyPendingOrderModal: { order: Pick<ProtoOrvoOrder, 'orderId' | 'symbol'>; isModal?: boolean };
  FeesAndChargesModal: undefined;
  TaxAndFeesModal: { url: string; closeAnalyticsLocation?: string };
  ArticleDisclaimerModal: undefined;
  TradingAccountsModal: { location: string };
  TooltipsModal: { screen: string; from: string };
  HistoryOrderDetailsModal: { item: ProtoOrvoHistoryOrder; accountId: string };
  HistoryPositionDetailsModal: { item: ProtoOrvoHistoryPosition; accountId: string };
  HistoryPositionDetailModal: { item: ProtoOrvoHistoryPosition; accountId: string };
  HistoryOrderDetailModal: { item: ProtoOrvoHistoryOrder; accountId: string };
  ChartFullScreen: { symbolName: string; lots?: number; journey?: string; mlInstanceId?: string };
  // In the tabs
  HomeScreen: undefined;
  WatchlistScreen: { selectedWatchlistId?: string };
  ManageWatchlistsScreen: undefined;
  DiscoveryScreenRefactored: undefined;
  CategorySymbolsListScreen: CategorySymbolsListParams;
  /**
   * The Portfolio tab opens on this screen without parameters, so it must manage without a type.
   */
  ConsolidatedPortfolioScreen: { type: TradeListType } | undefined;
  PriceAlertCenterScreen: { initialTab: string } | undefined;
  EconomicCalendarScreen: undefined;
  EconomicCalendarEventDetailsScreen: { initialEvent: RankedEvent };
  // During the onboarding
  Onboarding: undefined;
};

/**
 * A route table or `SINGLE_ROUTES` that names something else does not compile.
 */
export type RouteName = keyof RouteParams;
