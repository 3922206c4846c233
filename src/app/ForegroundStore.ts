import { AccountSummaryViewModel } from '#/features/account-summary/view-models/AccountSummaryViewModel';
import { AccountStatusViewModel } from '#/features/accounts/view-models/AccountStatusViewModel';
import { PortfolioActionButtonViewModel } from '#/features/accounts/view-models/PortfolioActionButtonViewModel';
import { PortfolioGateViewModel } from '#/features/accounts/view-models/PortfolioGateViewModel';
import { SCAViewModel } from '#/features/accounts/view-models/SCAViewModel';
import { TradingAccountNavigationViewModel } from '#/features/accounts/view-models/TradingAccountNavigationViewModel';
import { ChartSessionStore } from '#/features/charts/stores/ChartSessionStore';
import { ChartSettingsStore } from '#/features/charts/stores/ChartSettingsStore';
import { BffAiWatchlistService } from '#/features/discovery/stores/BffAiWatchlistService';
import { ChartsPreviewStore } from '#/features/discovery/stores/ChartsPreviewStore';
import { DiscoveryStore } from '#/features/discovery/stores/DiscoveryStore';
import type { PreviewSymbolsCache } from '#/features/discovery/view-models/ChartsPreviewViewModel';
import { EconomicCalendarStore } from '#/features/economic-calendar/stores/EconomicCalendarStore';
import { EconomicCalendarVisitStore } from '#/features/economic-calendar/stores/EconomicCalendarVisitStore';
import type { EconomicCalendarScreenViewModel } from '#/features/economic-calendar/view-models/EconomicCalendarScreenViewModel';
import { EDUCATION_KEY, EducationStore } from '#/features/education/stores/EducationStore';
import { EducationViewModel } from '#/features/education/view-models/EducationViewModel';
import { ZelvarinAppDataProvider } from '#/features/forced-update/logic/ZelvarinAppDataProvider';
import { TradeHistoryStore } from '#/features/history/stores/TradeHistoryStore';
import { HomeStore } from '#/features/home/stores/HomeStore';
import { BffRelevantSymbolsService } from '#/features/instruments/stores/BffRelevantSymbolsService';
import { ConnectorClock } from '#/features/instruments/stores/ConnectorClock';
import { ConversionRateStore } from '#/features/instruments/stores/ConversionRateStore';
import { MarketDataStore } from '#/features/instruments/stores/MarketDataStore';
import { MarketsStore } from '#/features/instruments/stores/MarketsStore';
import { MobileSymbolTreeStore } from '#/features/instruments/stores/MobileSymbolTreeStore';
import { NumericFormatterStore } from '#/features/instruments/stores/NumericFormatterStore';
import { RecentlyViewedSymbolsStore } from '#/features/instruments/stores/RecentlyViewedSymbolsStore';
import { RelevantSymbolsStore } from '#/features/instruments/stores/RelevantSymbolsStore';
import { SearchHistoryStore } from '#/features/instruments/stores/SearchHistoryStore';
import { SymbolListStore } from '#/features/instruments/stores/SymbolListStore';
import { SYMBOL_TREE, SymbolTreeStore } from '#/features/instruments/stores/SymbolTreeStore';
import { WebSocketSymbolDataProvider } from '#/features/instruments/stores/WebSocketSymbolDataProvider';
import { MarketDataErrorGateViewModel } from '#/features/instruments/view-models/MarketDataErrorGateViewModel';
import { BffNewsService } from '#/features/news/stores/BffNewsService';
import { CacheNewsStore } from '#/features/news/stores/CacheNewsStore';
import { InAppNotificationsProcess } from '#/features/notifications/stores/InAppNotificationsProcess';
import type { NotificationsStore } from '#/features/notifications/stores/NotificationsStore';
import { NotificationPermissionRequestViewModel } from '#/features/overlays/view-models/NotificationPermissionRequestViewModel';
import { OTAUpdateViewModel } from '#/features/overlays/view-models/OTAUpdateViewModel';
import { PortfolioScreenStore } from '#/features/portfolio/stores/PortfolioScreenStore';
import { TradesTabSelectorStore } from '#/features/portfolio/stores/TradesTabSelectorStore';
import { PriceAlertStore } from '#/features/price-alerts/stores/PriceAlertStore';
import { PriceAlertAvailabilityViewModel } from '#/features/price-alerts/view-models/PriceAlertAvailabilityViewModel';
import { OrderPlacementStore } from '#/features/quick-trade/stores/OrderPlacementStore';
import { ClosesProfitableTradeStore } from '#/features/rating/stores/ClosesProfitableTradeStore';
import { MarginCallForcedLiquidationBlockStore } from '#/features/rating/stores/MarginCallForcedLiquidationBlockStore';
import { RatingStore } from '#/features/rating/stores/RatingStore';
import { RatingTriggeredBlockStore } from '#/features/rating/stores/RatingTriggeredBlockStore';
import { SessionStartBlockStore } from '#/features/rating/stores/SessionStartBlockStore';
import { SmartAppRatingViewModel } from '#/features/rating/view-models/SmartAppRatingViewModel';
import { LotSizeStore } from '#/features/trading/stores/LotSizeStore';
import { PortfolioSettingsStore } from '#/features/trading/stores/PortfolioSettingsStore';
import { TradingSettingsStore } from '#/features/trading/stores/TradingSettingsStore';
import { AIWatchlistStore } from '#/features/watchlists/stores/AIWatchlistStore';
import { BffTrendingService } from '#/features/watchlists/stores/BffTrendingService';
import { FOLLOWED_WATCHLISTS, FollowWatchlistStore } from '#/features/watchlists/stores/FollowWatchlistStore';
import { WatchlistStore } from '#/features/watchlists/stores/WatchlistStore';
import { logger } from '#/logging/logger';
import { actionSheetHost } from '#/modal-host/stores/actionSheetHost';
import { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { storeReview } from '#/platform/lifecycle/storeReview';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { openSessionStore } from '#/platform/storage/openSessionStore';
import { InitializerStore } from '#/state/InitializerStore';
import { initWithBenchmarkSettled } from '#/state/initWithBenchmarkSettled';
import { MmkvStorage } from '#/state/MmkvStorage';
import { PersistStore } from '#/state/PersistStore';
import { PersistTTLStore } from '#/state/PersistTTLStore';
import { AppWideMembers } from './AppWideMembers';
import type { RootStore } from './RootStore';

const HOUR_MS = 3_600_000;

/**
 * Everything whose state belongs to one trading account on one connector. The root store builds a new one
 * whenever either changes, so no member ever has to follow an account switch. The members are built in this
 * order; each feature adds its own at its place.
 */
export class ForegroundStore extends AppWideMembers {
  /** Another container has taken its place, and nothing in this one may trade any more. */
  isRetired = false;

  readonly initializer: InitializerStore;
  readonly symbolTreeStore: SymbolTreeStore;
  readonly tradingSettingsStore: TradingSettingsStore;
  readonly accountSummaryViewModel: AccountSummaryViewModel;
  readonly educationStore: EducationStore;
  readonly recentlyViewedSymbolsStore: RecentlyViewedSymbolsStore;
  readonly chartSettingsStore: ChartSettingsStore;
  readonly chartSessionStore: ChartSessionStore;
  readonly symbolListStore: SymbolListStore;
  readonly chartsPreviewStore: ChartsPreviewStore;
  readonly accountStatusViewModel: AccountStatusViewModel;
  readonly numericFormatterStore: NumericFormatterStore;
  readonly conversionRateStore: ConversionRateStore;
  readonly websocketSymbolDataProvider: WebSocketSymbolDataProvider;
  readonly connectorClock: ConnectorClock;
  readonly marketDataStore: MarketDataStore;
  readonly portfolioSettingsStore: PortfolioSettingsStore;
  readonly mobileSymbolTreeStore: MobileSymbolTreeStore;
  readonly relevantSymbolsStore: RelevantSymbolsStore;
  readonly appNavigationStore: AppNavigationStore;
  readonly educationViewModel: EducationViewModel;
  readonly economicCalendarStore: EconomicCalendarStore;
  readonly economicCalendarVisitStore: EconomicCalendarVisitStore;
  /** Comes with the calendar's screen, and keeps its weeks and filters between visits. */
  economicCalendarScreenViewModel?: EconomicCalendarScreenViewModel;
  readonly trendingService: BffTrendingService;
  readonly aiWatchlistService: BffAiWatchlistService;
  readonly relevantService: BffRelevantSymbolsService;
  readonly aiWatchlistStore: AIWatchlistStore;
  readonly forYouPersistStore: PreviewSymbolsCache;
  readonly trendingPersistStore: PreviewSymbolsCache;
  readonly whatsMovingPersistStore: PreviewSymbolsCache;
  readonly cacheNewsStore: CacheNewsStore;
  readonly homeStore: HomeStore;
  readonly marketsStore: MarketsStore;
  readonly tradesTabSelectorStore: TradesTabSelectorStore;
  readonly scaViewModel: SCAViewModel;
  readonly marketDataGateViewModel: MarketDataErrorGateViewModel;
  readonly orderPlacementStore: OrderPlacementStore;
  readonly portfolioGateViewModel: PortfolioGateViewModel;
  readonly tradingAccountNavigationViewModel: TradingAccountNavigationViewModel;
  readonly portfolioActionButtonViewModel: PortfolioActionButtonViewModel;
  readonly priceAlertStore: PriceAlertStore;
  readonly priceAlertAvailabilityViewModel: PriceAlertAvailabilityViewModel;
  readonly tradeHistoryStore: TradeHistoryStore;
  readonly sessionStartBlockStore: SessionStartBlockStore;
  readonly marginCallForcedLiquidationBlockStore: MarginCallForcedLiquidationBlockStore;
  readonly ratingTriggeredBlockStore: RatingTriggeredBlockStore;
  readonly closesProfitableTradeStore: ClosesProfitableTradeStore;
  readonly ratingStore: RatingStore;
  readonly appDataProvider: ZelvarinAppDataProvider;
  readonly smartAppRatingViewModel: SmartAppRatingViewModel;
  readonly watchlistStore: WatchlistStore;
  readonly followWatchlistStore: FollowWatchlistStore;
  readonly lotSizeStore: LotSizeStore;
  readonly portfolioScreenStore: PortfolioScreenStore;
  readonly notificationPermissionRequestViewModel: NotificationPermissionRequestViewModel;
  readonly otaUpdateViewModel: OTAUpdateViewModel;
  readonly inAppNotificationsProcess: InAppNotificationsProcess;
  readonly discoveryStore: DiscoveryStore;
  readonly searchHistoryStore: SearchHistoryStore;

  constructor(params: RootStore) {
    super(params);
    this.initializer = new InitializerStore(
      (context) => initWithBenchmarkSettled('ForegroundStore', this.memberInitializers, context),
      { name: 'ForegroundStore' },
    );

    const account = params.tradingAccountLevelMmkv;
    // A user without an account shares the container with the guest, who must not see what is the user's.
    const personal = params.activeAccount ? account : () => params.userLevelMmkv;
    const device = params.deviceLevelMmkv;
    this.symbolTreeStore = new SymbolTreeStore(this, {
      storage: new MmkvStorage({ instance: account, key: 'symbol-tree', example: SYMBOL_TREE }),
    });
    this.tradingSettingsStore = new TradingSettingsStore(this);
    this.accountSummaryViewModel = new AccountSummaryViewModel(this);
    this.educationStore = new EducationStore({
      storage: new MmkvStorage({ instance: device, key: EDUCATION_KEY }),
    });
    this.recentlyViewedSymbolsStore = new RecentlyViewedSymbolsStore(this, {
      storage: new MmkvStorage({
        instance: openSessionStore('recently-viewed-symbols-store'),
        key: 'my-recently-viewed-symbols-key',
      }),
      onLogoutSuccess: this.authStore.onLogoutSuccess,
    });
    this.chartSettingsStore = new ChartSettingsStore(this, {
      storage: new MmkvStorage({
        instance: openKeyValueStore('chart-settings-store', { reportsFailedWrites: true }),
        key: 'chart-settings-key',
      }),
    });
    this.chartSessionStore = new ChartSessionStore();
    this.symbolListStore = new SymbolListStore(this, {
      symbolsStorage: new MmkvStorage({ instance: account, key: 'symbol-list' }),
    });
    this.chartsPreviewStore = new ChartsPreviewStore(this);
    this.accountStatusViewModel = new AccountStatusViewModel(this);
    this.numericFormatterStore = new NumericFormatterStore(this);
    this.conversionRateStore = new ConversionRateStore(this);
    this.connectorClock = new ConnectorClock(
      async () => (await this.networkStore.connectorHttpClient.getServerTime({})).unixMs,
    );
    this.websocketSymbolDataProvider = new WebSocketSymbolDataProvider(this);
    this.marketDataStore = new MarketDataStore({
      symbolDataProvider: this.websocketSymbolDataProvider,
      symbolListStore: this.symbolListStore,
      featureFlagsStore: this.featureFlagsStore,
      numericFormatterStore: this.numericFormatterStore,
      connectorClock: this.connectorClock,
    });
    this.portfolioSettingsStore = new PortfolioSettingsStore({
      storage: new MmkvStorage({ instance: () => params.userLevelMmkv, key: 'portfolio-settings' }),
    });
    this.mobileSymbolTreeStore = new MobileSymbolTreeStore(this);
    this.relevantSymbolsStore = new RelevantSymbolsStore({
      service: new BffRelevantSymbolsService(this),
      storage: new MmkvStorage({ instance: personal, key: 'relevant-symbols' }),
    });
    this.appNavigationStore = new AppNavigationStore(this);
    this.educationViewModel = new EducationViewModel(this);
    this.economicCalendarStore = new EconomicCalendarStore(this);
    this.economicCalendarVisitStore = new EconomicCalendarVisitStore({
      storage: new MmkvStorage({ instance: device, key: 'economic-calendar-visit' }),
    });
    this.trendingService = new BffTrendingService(this);
    this.aiWatchlistService = new BffAiWatchlistService(this);
    this.relevantService = new BffRelevantSymbolsService(this);
    this.aiWatchlistStore = new AIWatchlistStore(this);
    this.forYouPersistStore = new PersistTTLStore({
      storage: new MmkvStorage({ instance: personal, key: 'for-you-tree' }),
      ttl: 24 * HOUR_MS,
    });
    this.trendingPersistStore = new PersistTTLStore({
      storage: new MmkvStorage({ instance: account, key: 'trending-tree' }),
      ttl: HOUR_MS / 2,
    });
    this.whatsMovingPersistStore = new PersistTTLStore({
      storage: new MmkvStorage({ instance: account, key: 'whats-moving-tree' }),
      ttl: HOUR_MS / 2,
    });
    this.cacheNewsStore = new CacheNewsStore({
      storage: new MmkvStorage({ instance: personal, key: 'cache-news' }),
      newsService: new BffNewsService(this),
      authStore: this.authStore,
      symbolListStore: this.symbolListStore,
    });
    this.homeStore = new HomeStore(this);
    this.marketsStore = new MarketsStore(this);
    this.tradesTabSelectorStore = new TradesTabSelectorStore(this);
    this.scaViewModel = new SCAViewModel(this);
    this.marketDataGateViewModel = new MarketDataErrorGateViewModel(this);
    this.orderPlacementStore = new OrderPlacementStore(this);
    this.portfolioGateViewModel = new PortfolioGateViewModel(this);
    this.tradingAccountNavigationViewModel = new TradingAccountNavigationViewModel(this, {
      actionSheetController: actionSheetHost,
    });
    this.portfolioActionButtonViewModel = new PortfolioActionButtonViewModel(this);
    this.priceAlertStore = new PriceAlertStore(this);
    this.priceAlertAvailabilityViewModel = new PriceAlertAvailabilityViewModel(this);
    this.tradeHistoryStore = new TradeHistoryStore(this);
    this.sessionStartBlockStore = new SessionStartBlockStore();
    this.marginCallForcedLiquidationBlockStore = new MarginCallForcedLiquidationBlockStore(this, {
      storage: new MmkvStorage({
        instance: account,
        key: 'smart-app-rating-margin-call-forced-liquidation-blocked-at',
      }),
    });
    this.ratingTriggeredBlockStore = new RatingTriggeredBlockStore({
      storage: new MmkvStorage({ instance: device, key: 'smart-app-rating-triggered-at' }),
    });
    this.closesProfitableTradeStore = new ClosesProfitableTradeStore(this);
    this.ratingStore = new RatingStore([
      this.sessionStartBlockStore,
      this.marginCallForcedLiquidationBlockStore,
      this.ratingTriggeredBlockStore,
      this.closesProfitableTradeStore,
    ]);
    this.appDataProvider = new ZelvarinAppDataProvider();
    this.smartAppRatingViewModel = new SmartAppRatingViewModel(this, { review: storeReview });
    this.watchlistStore = new WatchlistStore(this, {
      orderStorage: new MmkvStorage({ instance: personal, key: 'watchlist-order' }),
    });
    this.followWatchlistStore = new FollowWatchlistStore({
      storage: new MmkvStorage({
        instance: personal,
        key: 'followed-watchlists',
        example: FOLLOWED_WATCHLISTS,
      }),
      watchlistStore: this.watchlistStore,
    });
    this.lotSizeStore = new LotSizeStore();
    this.portfolioScreenStore = new PortfolioScreenStore(this, {
      portfolioTabSelectorViewModel: this.tradesTabSelectorStore.portfolioTabSelectorViewModel,
    });
    this.notificationPermissionRequestViewModel = new NotificationPermissionRequestViewModel(this, {
      storage: new MmkvStorage({ instance: device, key: 'prompt-seen-count' }),
      getIsOTAUpdateModalVisible: () => this.otaUpdateViewModel.shouldShowModal,
    });
    this.otaUpdateViewModel = new OTAUpdateViewModel(this, {
      storage: new MmkvStorage({ instance: device, key: 'ota-update-viewed-modal' }),
      getIsNotificationPermissionRequestModalVisible: () =>
        this.notificationPermissionRequestViewModel.shouldShowPrompt,
    });
    this.inAppNotificationsProcess = new InAppNotificationsProcess(this);
    this.discoveryStore = new DiscoveryStore(this);
    this.searchHistoryStore = new SearchHistoryStore({
      persistStore: new PersistStore({
        storage: new MmkvStorage({ instance: personal, key: 'search-history' }),
      }),
    });

    const accountId = this.activeTradingAccountStore.activeAccountId;
    logger.info(`[ForegroundStore] created for ${accountId || 'no active account ID'}`);
  }

  get notificationProvider(): NotificationsStore {
    return this.notificationsStore;
  }

  /** Its account is no longer in use. This also stops members that were started ahead of the container. */
  retire(): void {
    this.isRetired = true;
    this.initializer.clear();
    for (const initializer of this.memberInitializers) initializer.clear();
  }

  private get memberInitializers(): InitializerStore[] {
    return [
      this.symbolTreeStore.initializer,
      this.websocketSymbolDataProvider.initializer,
      this.connectorClock.initializer,
      this.marketDataStore.initializer,
      this.symbolListStore.initializer,
      this.chartsPreviewStore.initializer,
      this.cacheNewsStore.initializer,
      this.homeStore.initializer,
      this.mobileSymbolTreeStore.initializer,
      this.portfolioSettingsStore.initializer,
      this.economicCalendarVisitStore.initializer,
      this.relevantSymbolsStore.initializer,
      this.portfolioGateViewModel.initializer,
      this.marketsStore.initializer,
      this.educationStore.initializer,
      this.recentlyViewedSymbolsStore.initializer,
      this.chartSettingsStore.initializer,
      this.priceAlertStore.initializer,
      this.sessionStartBlockStore.initializer,
      this.marginCallForcedLiquidationBlockStore.initializer,
      this.ratingTriggeredBlockStore.initializer,
      this.closesProfitableTradeStore.initializer,
      this.smartAppRatingViewModel.initializer,
      this.notificationPermissionRequestViewModel.initializer,
      this.inAppNotificationsProcess.initializer,
      this.otaUpdateViewModel.initializer,
      this.watchlistStore.initializer,
      this.discoveryStore.initializer,
      this.searchHistoryStore.initializer,
      this.followWatchlistStore.initializer,
      this.conversionRateStore.initializer,
    ];
  }
}
