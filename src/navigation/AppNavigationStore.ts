/*
 * Turns a wish for a destination into nested route parameters and hands them to the navigation
 * store. Operations that open a screen or a modal mostly end in `toMain`, which navigates from
 * `Root` through `Main` along a path of one `screen` inside another; `inTab` builds the paths that
 * lead into a tab. Others dispatch `push` or `popTo` themselves, where a second copy or a step
 * back is wanted. Feature flags are read at each call, so the same operation can lead elsewhere
 * once a flag changes.
 */
import type { ChartIndicatorType } from '#/chart-page/messages/ChartIndicatorSetting';
import { logger } from '#/logging/logger';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { openSystemSettings } from '#/platform/device/openSystemSettings';
import { openLink } from '#/platform/web-pages/openLink';
import type { ProtoOrvoHistoryOrder, ProtoOrvoHistoryPosition } from '#/protocol/generated/history';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import { isNonRenderableDocumentUrl } from './isNonRenderableDocumentUrl';
import type { NavigationStore } from './NavigationStore';
import { popTo, push } from './navigationActions';
import type { InstrumentParams, MainTab, RouteName, RouteParams } from './routeParams';
import { SINGLE_ROUTES } from './singleRoutes';

/**
 * Each store is narrowed to what is used here. `setRef` and `onReady` are left out, so no
 * destination can attach the navigation anew.
 */
type Dependencies = {
  readonly navigationStore: Omit<NavigationStore, 'setRef' | 'onReady'>;
  readonly chartSessionStore: { markNeedsRepaintOnReturn: () => void };
  readonly symbolListStore: { get: (name: string) => ProtoOrvoSymbol | undefined };
  readonly recentlyViewedSymbolsStore: {
    addRecentlyViewedSymbol: (symbol: ProtoOrvoSymbol) => Promise<unknown>;
  };
  readonly featureFlagsStore: Pick<FeatureFlagsStore, 'get'>;
};

/**
 * `isOn` returns a flag's payload as it is, so only flags with a boolean payload belong here.
 */
type BooleanFlag =
  | 'WATCHLISTS_PHASE_2_2026_02'
  | 'CHART_INDICATORS_MODAL_MVVM_2026_08'
  | 'HISTORY_SCREEN_UPLIFT_2026_07'
  | 'ECONOMIC_CALENDAR_2026_07'
  | 'APP_LOCALISATION_2025_02'
  | 'LOCALISATION_2024_04';

/** A route inside another one's stack, as its parameters name it. */
type Nested = { screen: string; params?: object; initial?: boolean; pop?: boolean };

/**
 * Builds one step of a path: `nest('Chart', p)` gives `{ screen: 'Chart', params: p }`, and
 * without parameters the key `params` is left out altogether. For a name in `SINGLE_ROUTES`, `pop`
 * asks the navigator to go back to such a screen if its stack holds one, instead of adding
 * another.
 */
const nest = (screen: string, params?: object): Nested => ({
  screen,
  ...(params !== undefined && { params }),
  ...(SINGLE_ROUTES.has(screen) && { pop: true }),
});

/**
 * `inTab('Discover', 'EconomicCalendarScreen')` gives the path MainStackTabs, Discover,
 * EconomicCalendarScreen. Without a screen the parameters go to the tab itself, and these may in
 * turn be a ready-made path, as `navigateToInstrumentScreen` passes one.
 */
const inTab = (tab: MainTab, screen?: string, params?: object): Nested =>
  nest('MainStackTabs', nest(tab, screen === undefined ? params : nest(screen, params)));

/** The instrument's chart, as the parameters of the stack that holds it. */
export const getNewInstrumentNavParams = (params: InstrumentParams): Nested =>
  nest('InstrumentStack', nest('InstrumentTabs', nest('Chart', params)));

/**
 * Every way through the app, one operation a destination: features call these and know no route. All of them
 * stand here together, because a list of sixty destinations is read and searched as one. Each can be handed to
 * a control as it is.
 */
export class AppNavigationStore {
  private readonly dependencies: Dependencies;

  /**
   * The operations below are arrow fields, which keep their `this` when passed on as callbacks.
   * They are created before this body runs, so they may read `dependencies` only when called, not
   * while they are being set up.
   */
  constructor(dependencies: Dependencies) {
    this.dependencies = dependencies;
  }

  get navigationStore() {
    return this.dependencies.navigationStore;
  }

  /**
   * Set by `navigateToHome` and taken by `consumePendingMainTab`. The navigation store owns the
   * value, and nothing is copied here.
   */
  get pendingMainTabRoute(): MainTab | undefined {
    return this.navigationStore.pendingMainTabRoute;
  }

  get currentScreenName(): string | undefined {
    return this.navigationStore.currentScreenName;
  }

  // Over everything

  readonly navigateToModal = <Name extends RouteName>({
    screen,
    params,
  }: {
    /**
     * Ties the parameters to the named route, so that the compiler refuses those of another modal.
     */
    screen: Name;
    params?: RouteParams[Name];
  }) => this.toMain(nest('ModalStack', nest(screen, params)));

  readonly navigateToLogin = (params: RouteParams['LoginInterceptModal']) =>
    this.navigateToModal({ screen: 'LoginInterceptModal', params });

  readonly navigateToOrderEntryScreen = (params: RouteParams['OrderEntryScreen']) =>
    this.navigateToModal({ screen: 'OrderEntryScreen', params });

  readonly navigateToSwitchAccountModal = (location: string) =>
    this.navigateToModal({ screen: 'TradingAccountsModal', params: { location } });

  readonly navigateToChartFullScreen = (
    symbolName: string,
    journey: string | undefined,
    mlInstanceId: string | undefined,
    lots?: number,
  ) => {
    // Comes before the navigation, so the mark is already set when the full-screen chart opens.
    this.dependencies.chartSessionStore.markNeedsRepaintOnReturn();
    this.navigateToModal({ screen: 'ChartFullScreen', params: { symbolName, lots, journey, mlInstanceId } });
  };

  readonly navigateToHistoryPositionDetailModal = (item: ProtoOrvoHistoryPosition, accountId: string) =>
    this.navigateToModal({ screen: 'HistoryPositionDetailModal', params: { item, accountId } });

  readonly navigateToHistoryOrderDetailModal = (item: ProtoOrvoHistoryOrder, accountId: string) =>
    this.navigateToModal({ screen: 'HistoryOrderDetailModal', params: { item, accountId } });

  readonly navigateToFeesModal = () => this.navigateToModal({ screen: 'FeesAndChargesModal' });

  readonly navigateToTaxAndFeesModal = (url: string, closeAnalyticsLocation?: string) =>
    this.navigateToModal({ screen: 'TaxAndFeesModal', params: { url, closeAnalyticsLocation } });

  /** In a second copy of the whole stack, so that it lies over the modal screen that asks for it. */
  readonly pushTaxAndFeesModal = (url: string, closeAnalyticsLocation?: string) =>
    this.navigationStore.dispatch(
      push('Main', nest('ModalStack', nest('TaxAndFeesModal', { url, closeAnalyticsLocation }))),
    );

  readonly navigateToLocalisationModal = () =>
    this.navigateToModal({ screen: 'LocalisationModal', params: { id: 'LocalisationModal' } });

  /** Above the modal screen that asks for it, if one does. */
  readonly navigateToScaWebView = (params: RouteParams['ScaWebView']) => {
    // The focus at the time of the call decides: with the modal stack in front the path is
    // ModalStack, ScaWebView; otherwise the screen goes straight into the stack of `Main`.
    if (this.navigationStore.isModalStackFocused()) this.navigateToModal({ screen: 'ScaWebView', params });
    else this.toScreen('ScaWebView', params);
  };

  // On top of the tabs

  readonly navigateToEditWatchlist = (params: RouteParams['EditWatchlist']) =>
    this.toScreen('EditWatchlist', params);

  readonly navigateToDuplicateWatchlist = (params: RouteParams['DuplicateWatchlist']) =>
    this.toScreen('DuplicateWatchlist', params);

  readonly navigateToCreateWatchlist = (params?: RouteParams['CreateWatchlist']) =>
    this.toScreen('CreateWatchlist', params);

  readonly navigateToAddToWatchlist = (params: RouteParams['AddToWatchlist']) =>
    this.toScreen('AddToWatchlist', params);

  /**
   * `editSource` is left out unless it has a value, whereas the key `alertId` is there even when
   * it is undefined.
   */
  readonly navigateToPriceAlertScreen = (symbol: string, alertId?: number, editSource?: string) =>
    this.toScreen('PriceAlertScreen', { symbol, alertId, ...(editSource && { editSource }) });

  readonly navigateToSymbolTradesScreen = (params: RouteParams['SymbolTradesScreen']) =>
    this.toScreen('SymbolTradesScreen', params);

  /**
   * Navigates within the present `Main`, unlike `navigateToPositionListForMarket`, which opens the
   * same screen in a copy of its own.
   */
  readonly navigateToOrderListForMarket = (symbol: string) =>
    this.navigateToSymbolTradesScreen({ symbol, type: 'Order', location: 'Portfolio' });

  /**
   * The flag chooses only the route. Both take the same parameters, so a change to these has to
   * suit both screens.
   */
  readonly navigateToChartIndicatorSettingsScreen = (indicatorType: ChartIndicatorType, location?: string) =>
    this.toScreen(
      this.isOn('CHART_INDICATORS_MODAL_MVVM_2026_08')
        ? 'ChartIndicatorSettingsScreenComponent'
        : 'ChartIndicatorSettingsScreen',
      { indicatorType, location },
    );

  /**
   * The `false` marks a search that lies over the tabs. The two operations that open it inside a
   * tab do not send this parameter.
   */
  readonly navigateToSymbolSearchMainStack = ({
    screen = 'Discover',
    watchlistId,
  }: Partial<RouteParams['Search']>) =>
    this.toScreen('Search', { screen, watchlistId, isWithinMainStackTab: false });

  readonly navigateToWebView = (params: RouteParams['WebView']) => this.toScreen('WebView', params);

  readonly onContactSupport = (title: string) => this.toScreen('WebView', { title });

  readonly navigateToSignUpScreen = () => this.toScreen('Register', {});

  readonly navigateToLoginScreen = () => this.toScreen('Login');

  readonly navigateToMfaPinEntryScreen = (params: RouteParams['MfaPinEntry']) =>
    this.toScreen('MfaPinEntry', params);

  readonly navigateToProfileMenu = () => this.toScreen('ProfileMenu');

  readonly navigateToNotificationScreen = () => this.toScreen('NotificationScreen');

  readonly navigateToAboutUs = () => this.toScreen('AboutUs');

  readonly navigateToTradingSettings = () => this.toScreen('TradingSettings');

  readonly navigateToProfileMenuSettings = () => this.toScreen('ProfileMenuSettings');

  /**
   * `openDrawerOnBack` concerns the older screen only, where it travels one level deeper, as a
   * parameter of the nested `Positions` screen.
   */
  readonly navigateToHistory = ({ openDrawerOnBack }: { openDrawerOnBack?: boolean }) => {
    if (this.isOn('HISTORY_SCREEN_UPLIFT_2026_07')) this.navigateToHistoryRedesign();
    else {
      this.toScreen('History', {
        screen: 'Positions',
        params: { shouldOpenProfileDrawerOnGoBack: openDrawerOnBack },
      });
    }
  };

  /**
   * The older history has a nested screen for each tab and takes the name as it is. The newer one
   * is a single screen with a lower-case parameter: `Orders` becomes `{ initialTab: 'orders' }`.
   */
  readonly navigateToHistoryTab = (tab: 'Positions' | 'Orders') => {
    if (this.isOn('HISTORY_SCREEN_UPLIFT_2026_07')) this.navigateToHistoryRedesign(tab.toLowerCase());
    else this.toScreen('History', { screen: tab });
  };

  readonly navigateToHistoryRedesign = (initialTab?: string) =>
    this.toScreen('HistoryScreenRedesign', initialTab === undefined ? undefined : { initialTab });

  readonly navigateToSearchHistoryRedesign = () => this.toScreen('SearchHistoryScreenRedesign');

  readonly navigateToManagePositionScreen = (positionId: string) =>
    this.toScreen('ManagePositionScreen', { positionId });

  readonly navigateToManagePendingOrderScreen = (orderId: number, symbol: string) =>
    this.toScreen('ManagePendingOrderScreen', { orderId, symbol });

  readonly navigateToDeposit = () => this.toScreen('Deposit');

  // In the tabs

  readonly navigateToDiscoverScreen = () => this.toMain(inTab('Discover', 'DiscoveryScreenRefactored'));

  /**
   * Without a target the path ends at the tab, and no screen of its stack is named.
   */
  readonly navigateToPortfolioScreen = (target?: Pick<Nested, 'screen' | 'params'>) =>
    this.toMain(inTab('Portfolio', target?.screen, target?.params));

  readonly navigateToManageWatchlistsScreen = () => this.toMain(inTab('Watchlist', 'ManageWatchlistsScreen'));

  readonly navigateToWatchlistScreen = (selectedWatchlistId?: string) =>
    this.toMain(
      inTab('Watchlist', 'WatchlistScreen', { ...(selectedWatchlistId && { selectedWatchlistId }) }),
    );

  readonly navigateToCategorySymbolsListScreen = (
    params: RouteParams['CategorySymbolsListScreen'],
    tab: 'Home' | 'Discover' = 'Discover',
  ) => this.toMain(inTab(tab, 'CategorySymbolsListScreen', params));

  readonly navigateToEconomicCalendarScreen = () => {
    // With the flag off the call does nothing, and the caller gets no sign of it.
    if (this.isOn('ECONOMIC_CALENDAR_2026_07')) this.toMain(inTab('Discover', 'EconomicCalendarScreen'));
  };

  readonly navigateToEconomicCalendarEventDetailsScreen = (
    initialEvent: RouteParams['EconomicCalendarEventDetailsScreen']['initialEvent'],
  ) => this.toMain(inTab('Discover', 'EconomicCalendarEventDetailsScreen', { initialEvent }));

  /**
   * `screen` serves twice here: as the tab whose stack takes the search, and as a parameter of the
   * search itself.
   */
  readonly navigateToSymbolSearchScreen = (screen: MainTab = 'Discover', watchlistId?: number) =>
    this.toMain(inTab(screen, 'Search', { screen, watchlistId }));

  /**
   * Here `screen` is only a parameter, and the search opens where the user is. From Portfolio,
   * with the defaults, the path is MainStackTabs, Portfolio, Search, with `screen` set to
   * `Discover`.
   */
  readonly navigateToSymbolSearchWithinActiveTab = (screen: MainTab = 'Discover', watchlistId?: number) =>
    this.toMain(inTab(this.getActiveTab(), 'Search', { screen, watchlistId }));

  readonly navigateToPriceAlertCenterScreen = (initialTab?: string) =>
    this.toMain(
      inTab(
        this.getActiveTab(),
        'PriceAlertCenterScreen',
        initialTab === undefined ? undefined : { initialTab },
      ),
    );

  readonly navigateToViewAllPriceAlertsScreen = (symbol: string, initialTab?: string) => {
    const params = { symbol, ...(initialTab && { initialTab }) };
    // From a tab, the screen joins the stack of that tab. From anywhere else a path into the tabs
    // would bring them forward and lead away from the present screen, so it opens on top instead
    // and learns of that through `isModal`.
    if (this.navigationStore.isFocusedWithinMainStackTab()) {
      this.toMain(inTab(this.getActiveTab(), 'SymbolPriceAlertsScreen', params));
    } else this.toScreen('SymbolPriceAlertsScreen', { ...params, isModal: true });
  };

  readonly navigateToInstrumentScreen = (
    entryType: string,
    location: string,
    symbolId: string,
    symbolCategory?: string,
    withinTabs = true,
  ) => {
    this.rememberSymbol(symbolId);
    const instrument = getNewInstrumentNavParams({ symbolId, symbolCategory, entryType, location });
    // Outside the tabs the instrument's stack is opened directly in `Main`, so the active tab
    // plays no part.
    if (!withinTabs) this.toMain(instrument);
    else {
      // Counts only while the store knows of no active tab. With the flag off the path is then
      // MainStackTabs, Discover, InstrumentStack, InstrumentTabs, Chart. This fallback differs
      // from the `Home` of `getActiveTab`.
      const firstTab = this.isOn('WATCHLISTS_PHASE_2_2026_02') ? 'Watchlist' : 'Discover';
      const tab = this.navigationStore.getActiveMainTab() ?? firstTab;
      // A tab that appears only now gets its first screen too, for the way back.
      this.toMain(inTab(tab, undefined, { ...instrument, initial: false }));
    }
  };

  /** Puts an instrument among those viewed last, if the account knows it. Nobody waits for that. */
  readonly rememberSymbol = (symbolId: string) => {
    const { recentlyViewedSymbolsStore, symbolListStore } = this.dependencies;
    // A symbol that the list does not hold is passed over in silence, and the navigation goes on
    // without it.
    const symbol = symbolListStore.get(symbolId);
    if (symbol) recentlyViewedSymbolsStore.addRecentlyViewedSymbol(symbol);
  };

  // Steps through a stack

  readonly navigateToMainStackTabs = () => {
    // The copies go first. In the other order `popTo` could act within a copy, whose stack may
    // hold no tabs, such as the one that `navigateToPositionListForMarket` opens.
    this.navigationStore.closeCopiesOfMain();
    this.navigationStore.dispatch(popTo('MainStackTabs'));
  };

  /**
   * Goes back to an `EditWatchlist` that is already in the stack and gives it the new parameters,
   * whereas `pushEditWatchlist` puts another one on top and keeps the former for the way back.
   */
  readonly replaceWithEditWatchlist = (params: RouteParams['EditWatchlist']) =>
    this.navigationStore.dispatch(popTo('EditWatchlist', params));

  readonly pushEditWatchlist = (params: RouteParams['EditWatchlist']) =>
    this.navigationStore.dispatch(push('EditWatchlist', params));

  /**
   * Pushed rather than navigated to, so an article opened from another article lies above it. Only
   * the four named fields are passed on, and a new parameter of the route has to be added here
   * too.
   */
  readonly navigateToNewsArticle = ({
    article,
    mlInstanceId,
    symbolName,
    from,
  }: RouteParams['NewsArticle']) =>
    this.navigationStore.dispatch(push('NewsArticle', { article, mlInstanceId, symbolName, from }));

  /** In a second copy of the whole stack, so that the way back leads to the screen the user came from. */
  readonly navigateToPositionListForMarket = (symbol: string) =>
    this.navigationStore.dispatch(
      push('Main', nest('SymbolTradesScreen', { symbol, type: 'Position', location: 'Portfolio' })),
    );

  readonly navigateFromProfileMenuToEconomicCalendarScreen = () => {
    // Checked before the first step as well: otherwise the user would be taken to Discover, and
    // the second step would then do nothing.
    if (!this.isOn('ECONOMIC_CALENDAR_2026_07')) return;
    this.navigateToDiscoverScreen();
    // In a step of its own, or the calendar would take the place of that screen in the browser's history.
    setTimeout(this.navigateToEconomicCalendarScreen);
  };

  readonly navigateBack = () => this.navigationStore.goBack();

  readonly resetToDiscoverTab = () => this.navigationStore.reset({ initialRouteName: 'Discover' });

  /** Once the tabs appear: the account for which they do is still being set up. */
  readonly navigateToHome = () => this.navigationStore.setPendingMainTab('Home');

  readonly consumePendingMainTab = () => this.navigationStore.consumePendingMainTab();

  // Out of the app

  readonly onEmailPress = (address: string) => {
    // A failure ends in the log and is not passed on, so a control can call this without handling
    // a promise.
    openLink(`mailto:${address}`).catch((error) =>
      logger.error('[AppNavigationStore] Error opening mail client:', error),
    );
  };

  readonly onDocumentPress = (title: string, link: string) => {
    // The title is used only by the web view inside the app. A link that goes to `openLink` is
    // opened without it.
    if (!isNonRenderableDocumentUrl(link)) this.navigateToWebView({ title, link });
    else {
      openLink(link).catch((error) =>
        logger.error('[AppNavigationStore] A document could not be opened:', error),
      );
    }
  };

  /**
   * The order of the flags matters: with both on, the app's own modal wins, and with neither
   * nothing happens. The system settings are awaited, so a failure there reaches the caller as a
   * rejected promise, unlike that of a link.
   */
  readonly openLanguageSettings = async () => {
    if (this.isOn('APP_LOCALISATION_2025_02')) this.navigateToLocalisationModal();
    else if (this.isOn('LOCALISATION_2024_04')) await openSystemSettings('Language');
  };

  private isOn(flag: BooleanFlag): boolean {
    return this.dependencies.featureFlagsStore.get(flag).payload;
  }

  /**
   * Before any tab is active, `Home` stands in, so a path built with this has a tab in any case.
   */
  private getActiveTab(): MainTab {
    return this.navigationStore.getActiveMainTab() ?? 'Home';
  }

  private toMain(params: Nested): void {
    // Copies of `Main` lie over the one with the tabs, so they are closed before a path leads
    // there. Other paths leave them open, and the way back through them remains.
    if (params.screen === 'MainStackTabs') this.navigationStore.closeCopiesOfMain();
    this.navigationStore.navigate('Root', nest('Main', params));
  }

  /**
   * The screen becomes a direct child of `Main`: `toScreen('Deposit')` navigates to `Root` with
   * Main and then Deposit as its path, plus `pop` wherever `SINGLE_ROUTES` holds the name.
   */
  private toScreen<Name extends RouteName>(screen: Name, params?: RouteParams[Name]): void {
    this.toMain(nest(screen, params));
  }
}
