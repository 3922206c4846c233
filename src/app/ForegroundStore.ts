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
import { keepAsTable } from '#/features/instruments/logic/symbolTable';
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
import { collectInitializers } from './collectInitializers';
import type { RootStore } from './RootStore';

const HOUR_MS = 3_600_000;

/**
 * Everything whose state belongs to one trading account on one connector. The root store builds a new one
 * whenever either changes, so no member ever has to follow an account switch. The members are built in this
 * order, and those with an `initializer` started; each feature adds its own at its place.
 */
export class ForegroundStore extends AppWideMembers {
  /** Another container has taken its place, and nothing in this one may trade any more. */
  isRetired = false;

  readonly initializer = new InitializerStore(
    (context) => initWithBenchmarkSettled('ForegroundStore', this.memberInitializers, context),
    { name: 'ForegroundStore' },
  );

  // Read once: while the root store is being built, each reading would open them anew.
  private readonly accountRecords = this.tradingAccountLevelMmkv;
  private readonly deviceRecords = this.deviceLevelMmkv;
  /** A user without an account shares the container with the guest, who must not see what is the user's. */
  private readonly personalRecords = this.params.activeAccount
    ? this.accountRecords
    : () => this.userLevelMmkv;

  readonly symbolTreeStore = new SymbolTreeStore(this, {
    storage: new MmkvStorage({ instance: this.accountRecords, key: 'symbol-tree', example: SYMBOL_TREE }),
  });
  readonly tradingSettingsStore = new TradingSettingsStore(this);
  readonly accountSummaryViewModel = new AccountSummaryViewModel(this);
  readonly educationStore = new EducationStore({
    storage: new MmkvStorage({ instance: this.deviceRecords, key: EDUCATION_KEY }),
  });
  readonly recentlyViewedSymbolsStore = new RecentlyViewedSymbolsStore(this, {
    storage: new MmkvStorage({
      instance: openSessionStore('recently-viewed-symbols-store'),
      key: 'my-recently-viewed-symbols-key',
    }),
    onLogoutSuccess: this.authStore.onLogoutSuccess,
  });
  readonly chartSettingsStore = new ChartSettingsStore(this, {
    storage: new MmkvStorage({
      instance: openKeyValueStore('chart-settings-store', { reportsFailedWrites: true }),
      key: 'chart-settings-key',
    }),
  });
  readonly chartSessionStore = new ChartSessionStore();
  readonly symbolListStore = new SymbolListStore(this, {
    symbolsStorage: keepAsTable(new MmkvStorage({ instance: this.accountRecords, key: 'symbol-list' })),
  });
  readonly chartsPreviewStore = new ChartsPreviewStore(this);
  readonly accountStatusViewModel = new AccountStatusViewModel(this);
  readonly numericFormatterStore = new NumericFormatterStore(this);
  readonly conversionRateStore = new ConversionRateStore(this);
  readonly connectorClock = new ConnectorClock(
    async () => (await this.networkStore.connectorHttpClient.getServerTime({})).unixMs,
  );
  readonly websocketSymbolDataProvider = new WebSocketSymbolDataProvider(this);
  readonly marketDataStore = new MarketDataStore({
    symbolDataProvider: this.websocketSymbolDataProvider,
    symbolListStore: this.symbolListStore,
    featureFlagsStore: this.featureFlagsStore,
    numericFormatterStore: this.numericFormatterStore,
    connectorClock: this.connectorClock,
  });
  readonly portfolioSettingsStore = new PortfolioSettingsStore({
    storage: new MmkvStorage({ instance: () => this.userLevelMmkv, key: 'portfolio-settings' }),
    lastChoice: new MmkvStorage({ instance: this.deviceRecords, key: 'private-mode' }),
  });
  readonly mobileSymbolTreeStore = new MobileSymbolTreeStore(this);
  readonly relevantSymbolsStore = new RelevantSymbolsStore({
    service: new BffRelevantSymbolsService(this),
    storage: new MmkvStorage({ instance: this.personalRecords, key: 'relevant-symbols' }),
  });
  readonly appNavigationStore = new AppNavigationStore(this);
  readonly educationViewModel = new EducationViewModel(this);
  readonly economicCalendarStore = new EconomicCalendarStore(this);
  /** Comes with the calendar's screen, and keeps its weeks and filters between visits. */
  economicCalendarScreenViewModel?: EconomicCalendarScreenViewModel;
  readonly economicCalendarVisitStore = new EconomicCalendarVisitStore({
    storage: new MmkvStorage({ instance: this.deviceRecords, key: 'economic-calendar-visit' }),
  });
  readonly trendingService = new BffTrendingService(this);
  readonly aiWatchlistService = new BffAiWatchlistService(this);
  readonly relevantService = new BffRelevantSymbolsService(this);
  readonly aiWatchlistStore = new AIWatchlistStore(this);
  readonly forYouPersistStore: PreviewSymbolsCache = new PersistTTLStore({
    storage: new MmkvStorage({ instance: this.personalRecords, key: 'for-you-tree' }),
    ttl: 24 * HOUR_MS,
  });
  readonly trendingPersistStore: PreviewSymbolsCache = new PersistTTLStore({
    storage: new MmkvStorage({ instance: this.accountRecords, key: 'trending-tree' }),
    ttl: HOUR_MS / 2,
  });
  readonly whatsMovingPersistStore: PreviewSymbolsCache = new PersistTTLStore({
    storage: new MmkvStorage({ instance: this.accountRecords, key: 'whats-moving-tree' }),
    ttl: HOUR_MS / 2,
  });
  readonly cacheNewsStore = new CacheNewsStore({
    storage: new MmkvStorage({ instance: this.personalRecords, key: 'cache-news' }),
    newsService: new BffNewsService(this),
    authStore: this.authStore,
    symbolListStore: this.symbolListStore,
  });
  readonly homeStore = new HomeStore(this);
  readonly marketsStore = new MarketsStore(this);
  readonly tradesTabSelectorStore = new TradesTabSelectorStore(this);
  readonly scaViewModel = new SCAViewModel(this);
  readonly marketDataGateViewModel = new MarketDataErrorGateViewModel(this);
  readonly orderPlacementStore = new OrderPlacementStore(this);
  readonly portfolioGateViewModel = new PortfolioGateViewModel(this);
  readonly tradingAccountNavigationViewModel = new TradingAccountNavigationViewModel(this, {
    actionSheetController: actionSheetHost,
  });
  readonly portfolioActionButtonViewModel = new PortfolioActionButtonViewModel(this);
  readonly priceAlertStore = new PriceAlertStore(this);
  readonly priceAlertAvailabilityViewModel = new PriceAlertAvailabilityViewModel(this);
  readonly tradeHistoryStore = new TradeHistoryStore(this);
  readonly sessionStartBlockStore = new SessionStartBlockStore();
  readonly marginCallForcedLiquidationBlockStore = new MarginCallForcedLiquidationBlockStore(this, {
    storage: new MmkvStorage({
      instance: this.accountRecords,
      key: 'smart-app-rating-margin-call-forced-liquidation-blocked-at',
    }),
  });
  readonly ratingTriggeredBlockStore = new RatingTriggeredBlockStore({
    storage: new MmkvStorage({ instance: this.deviceRecords, key: 'smart-app-rating-triggered-at' }),
  });
  readonly closesProfitableTradeStore = new ClosesProfitableTradeStore(this);
  readonly ratingStore = new RatingStore([
    this.sessionStartBlockStore,
    this.marginCallForcedLiquidationBlockStore,
    this.ratingTriggeredBlockStore,
    this.closesProfitableTradeStore,
  ]);
  readonly appDataProvider = new ZelvarinAppDataProvider();
  readonly smartAppRatingViewModel = new SmartAppRatingViewModel(this, { review: storeReview });
  readonly watchlistStore = new WatchlistStore(this, {
    orderStorage: new MmkvStorage({ instance: this.personalRecords, key: 'watchlist-order' }),
  });
  readonly followWatchlistStore = new FollowWatchlistStore({
    storage: new MmkvStorage({
      instance: this.personalRecords,
      key: 'followed-watchlists',
      example: FOLLOWED_WATCHLISTS,
    }),
    watchlistStore: this.watchlistStore,
  });
  readonly lotSizeStore = new LotSizeStore();
  readonly portfolioScreenStore = new PortfolioScreenStore(this, {
    portfolioTabSelectorViewModel: this.tradesTabSelectorStore.portfolioTabSelectorViewModel,
  });
  readonly notificationPermissionRequestViewModel = new NotificationPermissionRequestViewModel(this, {
    storage: new MmkvStorage({ instance: this.deviceRecords, key: 'prompt-seen-count' }),
    getIsOTAUpdateModalVisible: () => this.otaUpdateViewModel.shouldShowModal,
  });
  readonly otaUpdateViewModel = new OTAUpdateViewModel(this, {
    storage: new MmkvStorage({ instance: this.deviceRecords, key: 'ota-update-viewed-modal' }),
    getIsNotificationPermissionRequestModalVisible: () =>
      this.notificationPermissionRequestViewModel.shouldShowPrompt,
  });
  readonly inAppNotificationsProcess = new InAppNotificationsProcess(this);
  readonly discoveryStore = new DiscoveryStore(this);
  readonly searchHistoryStore = new SearchHistoryStore({
    persistStore: new PersistStore({
      storage: new MmkvStorage({ instance: this.personalRecords, key: 'search-history' }),
    }),
  });

  constructor(params: RootStore) {
    super(params);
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

  /** The root store has been started already. */
  private get memberInitializers(): InitializerStore[] {
    const { params, ...members } = this;
    return collectInitializers(members);
  }
}
