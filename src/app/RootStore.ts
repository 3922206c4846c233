import {
  compareShallow,
  computed,
  makeObservable,
  observableRef,
  observe,
  reaction,
  runInAction,
} from 'mobx';
import { AccountSummaryBarLayoutViewModel } from '#/features/account-summary/view-models/AccountSummaryBarLayoutViewModel';
import { createOverrideConnectorUrls } from '#/features/accounts/logic/createOverrideConnectorUrls';
import { isSignedOut } from '#/features/accounts/logic/isSignedOut';
import type { TradingAccount } from '#/features/accounts/logic/TradingAccount';
import { ActiveTradingAccountStore } from '#/features/accounts/stores/ActiveTradingAccountStore';
import { ConnectorUrlManagerStore } from '#/features/accounts/stores/ConnectorUrlManagerStore';
import { FundedAccountProcess } from '#/features/accounts/stores/FundedAccountProcess';
import { SwitchTradingAccountInteractor } from '#/features/accounts/stores/SwitchTradingAccountInteractor';
import { TempAccountRefreshProcess } from '#/features/accounts/stores/TempAccountRefreshProcess';
import { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import { Auth0Service } from '#/features/auth/stores/Auth0Service';
import { AuthSessionRecoveryProcess } from '#/features/auth/stores/AuthSessionRecoveryProcess';
import { BffIpCountryService, type IpCountryProvider } from '#/features/auth/stores/BffIpCountryService';
import { BiometricsSetupProcess } from '#/features/auth/stores/BiometricsSetupProcess';
import { BiometricsStore } from '#/features/auth/stores/BiometricsStore';
import { createGoogleSignInService } from '#/features/auth/stores/createGoogleSignInService';
import { ExpoAppleSignInService } from '#/features/auth/stores/ExpoAppleSignInService';
import { MobileAuthStore } from '#/features/auth/stores/MobileAuthStore';
import { ReferFriendStore } from '#/features/auth/stores/ReferFriendStore';
import { UserProfileStore } from '#/features/auth/stores/UserProfileStore';
import type { DebugNotificationsStore } from '#/features/developer-tools/stores/DebugNotificationsStore';
import type { AnalyticsProvider } from '#/features/diagnostics/stores/AnalyticsProvider';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { createAppAnalyticsStore } from '#/features/diagnostics/stores/createAppAnalyticsStore';
import { DatadogAnalyticsProvider } from '#/features/diagnostics/stores/DatadogAnalyticsProvider';
import { DatadogApiErrorReporter } from '#/features/diagnostics/stores/DatadogApiErrorReporter';
import { DatadogConnectorEnrichmentProcess } from '#/features/diagnostics/stores/DatadogConnectorEnrichmentProcess';
import { DatadogMetricsReporter } from '#/features/diagnostics/stores/DatadogMetricsReporter';
import { DatadogPopulateProcess } from '#/features/diagnostics/stores/DatadogPopulateProcess';
import { DatadogStore } from '#/features/diagnostics/stores/DatadogStore';
import {
  DebugMenuStore,
  mockAPIStore,
  readLegacyDebugMenuEnabled,
} from '#/features/diagnostics/stores/DebugMenuStore';
import { MetricsStore } from '#/features/diagnostics/stores/MetricsStore';
import { NetworkErrorTracker } from '#/features/diagnostics/stores/NetworkErrorTracker';
import { SegmentAnalyticsProvider } from '#/features/diagnostics/stores/SegmentAnalyticsProvider';
import { segmentClient } from '#/features/diagnostics/stores/segmentClient';
import { WebsocketConnectorReporter } from '#/features/diagnostics/stores/WebsocketConnectorReporter';
import { createLinkRoutingStore } from '#/features/links/stores/createLinkRoutingStore';
import { LinkRoutingProcess } from '#/features/links/stores/LinkRoutingProcess';
import type { LinkRoutingStore } from '#/features/links/stores/LinkRoutingStore';
import { ManageTradeChartVisibilityStore } from '#/features/manage-trade/stores/ManageTradeChartVisibilityStore';
import { FcmNotificationsServiceProvider } from '#/features/notifications/stores/FcmNotificationsServiceProvider';
import { MissedNotificationsProcess } from '#/features/notifications/stores/MissedNotificationsProcess';
import { NotificationActions } from '#/features/notifications/stores/NotificationActions';
import { NotificationsStore } from '#/features/notifications/stores/NotificationsStore';
import { OnboardingManagerStore } from '#/features/onboarding/stores/OnboardingManagerStore';
import type { OnboardingStore } from '#/features/onboarding/stores/OnboardingStore';
import { OnboardingTranslationService } from '#/features/onboarding/stores/OnboardingTranslationService';
import {
  createLeftAccountRouter,
  createOrderEventRouter,
} from '#/features/order-events/logic/createOrderEventRouter';
import { OrderEventsStore } from '#/features/order-events/stores/OrderEventsStore';
import { OTAUpdatesStore } from '#/features/overlays/stores/OTAUpdatesStore';
import type { RegisterFormStore } from '#/features/registration/stores/RegisterFormStore';
import { RegistrationStatusStore } from '#/features/registration/stores/RegistrationStatusStore';
import type { ScaRegistrationValidationService } from '#/features/registration/stores/ScaRegistrationValidationService';
import { SocialRegistrationCompletionProcess } from '#/features/registration/stores/SocialRegistrationCompletionProcess';
import { AccountEventsStore } from '#/features/trading/stores/AccountEventsStore';
import { AccountMetricsStore } from '#/features/trading/stores/AccountMetricsStore';
import { PortfolioStore } from '#/features/trading/stores/PortfolioStore';
import { tradingSettingsState } from '#/features/trading/stores/tradingSettingsState';
import { createAppLocaleStore } from '#/localisation/createAppLocaleStore';
import { LanguageSelectionStore } from '#/localisation/LanguageSelectionStore';
import type { LocaleStore } from '#/localisation/LocaleStore';
import { type RtlRestartService, rtlRestartService } from '#/localisation/RtlRestartService';
import { resolveInitialAppLocale } from '#/localisation/resolveInitialAppLocale';
import { actionSheetHost } from '#/modal-host/stores/actionSheetHost';
import type { AppNavigationStore } from '#/navigation/AppNavigationStore';
import { NavigationStore } from '#/navigation/NavigationStore';
import { booleanEnv } from '#/network/config/booleanEnv';
import { ConfigStore } from '#/network/config/ConfigStore';
import { env } from '#/network/config/env';
import { WebsocketConnectorConnectionReporter } from '#/network/connector/WebsocketConnectorConnectionReporter';
import { WebsocketConnectorConnectionsListener } from '#/network/connector/WebsocketConnectorConnectionsListener';
import { WebsocketConnectorContext } from '#/network/connector/WebsocketConnectorContext';
import { followWsState } from '#/network/connector/wsState';
import { EndpointStore } from '#/network/EndpointStore';
import { defaultFeatureFlagValues } from '#/network/feature-flags/defaultFeatureFlagValues';
import type { FeatureFlagRepository } from '#/network/feature-flags/FeatureFlagRepository';
import { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { featureFlagsActions } from '#/network/feature-flags/featureFlagsState';
import { LaunchDarklyFeatureFlagRepository } from '#/network/feature-flags/LaunchDarklyFeatureFlagRepository';
import { NetworkStore, type NetworkStoreOptions } from '#/network/NetworkStore';
import { AlternateDomainStore } from '#/network/regions/AlternateDomainStore';
import { configActions } from '#/network/regions/configActions';
import { kelvoConfigState } from '#/network/regions/kelvoConfigState';
import { loadKelvoConfiguration } from '#/network/regions/loadKelvoConfiguration';
import { NetworkInfoStore } from '#/network/status/NetworkInfoStore';
import { networkState } from '#/network/status/networkState';
import { AppearanceService } from '#/platform/device/AppearanceService';
import { deviceInfo } from '#/platform/device/deviceInfo';
import { isIOS } from '#/platform/device/isIOS';
import { appVersionProvider } from '#/platform/lifecycle/appVersionProvider';
import { restartApp } from '#/platform/lifecycle/restartApp';
import { loadPersistently } from '#/platform/loading/loadPersistently';
import type { KeyValueStore } from '#/platform/storage/KeyValueStore';
import { openEncryptedStore } from '#/platform/storage/openEncryptedStore';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { openSessionStore } from '#/platform/storage/openSessionStore';
import { type Disposer, InitializerStore, type SetUpContext } from '#/state/InitializerStore';
import { initWithBenchmarkSettled } from '#/state/initWithBenchmarkSettled';
import { MmkvStorage } from '#/state/MmkvStorage';
import { THEME_KEY, themeStore as themeInstance } from '#/state/persisted/storageRegistry';
import { changeUser } from '#/state/persisted/userStore';
import { ToastStore } from '#/toasts/stores/ToastStore';
import { ThemeStore } from '#/ui-kit/theme/ThemeStore';
import { ForegroundStore } from './ForegroundStore';
import { AppLaunchStore } from './launch/AppLaunchStore';

/** What tests and local stand-ins may put in place of the app's own. */
export type RootStoreOverrides = Partial<
  Omit<NetworkStoreOptions, 'anonymousIdentityProvider' | 'appVersionProvider'>
> & {
  authStore?: MobileAuthStore;
  featureFlagProvider?: FeatureFlagRepository;
  createAnalyticsProviders?: (
    stores: Pick<RootStore, 'datadogStore' | 'featureFlagsStore'>,
  ) => AnalyticsProvider[];
  createWebsocketReporter?: () => Pick<WebsocketConnectorReporter, 'trackInfo'>;
};

/**
 * The composition root: every app-wide store, built once in this order, each handed what it needs. A member
 * that needs a later one gets a function that reads it when called. No constructor may call `getRootStore`.
 * A feature adds its members at their places, here and among the initializers.
 */
export class RootStore {
  readonly datadogStore: DatadogStore;
  readonly configStore: ConfigStore;
  readonly localeStore: LocaleStore;
  readonly navigationStore: NavigationStore;
  readonly metricsStore: MetricsStore;
  readonly networkErrorTracker: NetworkErrorTracker;
  readonly initializer: InitializerStore;
  readonly toastStore: ToastStore;
  /** Comes with the developers' tools. */
  debugNotificationsStore!: DebugNotificationsStore;
  readonly rtlRestartService: RtlRestartService = rtlRestartService;
  readonly endpointStore: EndpointStore;
  readonly authService: Auth0Service;
  readonly authStore: MobileAuthStore;
  readonly userProfileStore: UserProfileStore;
  readonly registrationStatusStore: RegistrationStatusStore;
  readonly referFriendStore: ReferFriendStore;
  readonly featureFlagsStore: FeatureFlagsStore;
  readonly datadogPopulateStore: DatadogPopulateProcess;
  readonly connectorUrlManagerStore: ConnectorUrlManagerStore;
  readonly languageSelectionStore: LanguageSelectionStore;
  readonly alternateDomainStore: AlternateDomainStore;
  readonly tradingAccountsStore: TradingAccountsStore;
  readonly activeTradingAccountStore: ActiveTradingAccountStore;
  readonly tempAccountRefreshProcess: TempAccountRefreshProcess;
  readonly fundedAccountProcess: FundedAccountProcess;
  readonly manageTradeChartVisibilityStore: ManageTradeChartVisibilityStore;
  readonly accountSummaryBarLayoutViewModel: AccountSummaryBarLayoutViewModel;
  readonly networkStore: NetworkStore;
  readonly ipCountryProvider: IpCountryProvider;
  readonly datadogConnectorEnrichmentProcess: DatadogConnectorEnrichmentProcess;
  readonly notificationsStore: NotificationsStore;
  readonly onboardingTranslationService: OnboardingTranslationService;
  readonly onboardingManagerStore: OnboardingManagerStore;
  readonly networkInfoStore: NetworkInfoStore;
  /** These two come with the registration's screens, which alone need them. */
  registerFormStore!: RegisterFormStore;
  scaRegistrationValidationService!: ScaRegistrationValidationService;
  readonly analyticsStore: AnalyticsStore;
  readonly biometricsStore: BiometricsStore;
  readonly debugMenuStore: DebugMenuStore;
  readonly biometricsSetupProcess: BiometricsSetupProcess;
  readonly themeStore: ThemeStore;
  readonly appLaunchStore: AppLaunchStore;
  readonly portfolioStore: PortfolioStore;
  readonly accountMetricsStore: AccountMetricsStore;
  readonly accountEventsStore: AccountEventsStore;
  readonly notificationActions: NotificationActions;
  readonly orderEventsStore: OrderEventsStore;
  readonly missedNotificationsProcess: MissedNotificationsProcess;
  /** The stores of the current account. Replaced as a whole. */
  foregroundStore: ForegroundStore;
  readonly switchTradingAccountInteractor: SwitchTradingAccountInteractor;
  readonly otaUpdatesStore: OTAUpdatesStore;
  readonly authSessionRecoveryProcess: AuthSessionRecoveryProcess;
  readonly socialRegistrationCompletionProcess: SocialRegistrationCompletionProcess;
  readonly linkRoutingStore: LinkRoutingStore;
  readonly linkRoutingProcess: LinkRoutingProcess;
  readonly websocketConnectorContext: WebsocketConnectorContext;
  readonly websocketConnectorConnectionsListener: WebsocketConnectorConnectionsListener;

  constructor(overrides: RootStoreOverrides = {}) {
    this.datadogStore = new DatadogStore();
    this.configStore = new ConfigStore({ getConfig: () => env });
    this.localeStore = createAppLocaleStore(this, {
      appVersionProvider,
      initialLocale: resolveInitialAppLocale(),
    });
    this.navigationStore = new NavigationStore();
    this.metricsStore = new MetricsStore({ reporter: new DatadogMetricsReporter() });
    this.networkErrorTracker = new NetworkErrorTracker(this, {
      apiErrorReporter: new DatadogApiErrorReporter(),
    });
    this.initializer = new InitializerStore((context) => this.startMembers(context), { name: 'RootStore' });
    this.toastStore = new ToastStore();
    this.endpointStore = new EndpointStore(this);
    this.authService = new Auth0Service(this);
    this.authStore =
      overrides.authStore ??
      new MobileAuthStore(this, {
        authService: this.authService,
        appleSignInService: isIOS() ? new ExpoAppleSignInService() : undefined,
        googleSignInService: createGoogleSignInService(this.configStore),
        reloadApp: restartApp,
      });
    this.userProfileStore = new UserProfileStore(this);
    this.registrationStatusStore = new RegistrationStatusStore(this);
    this.referFriendStore = new ReferFriendStore(this);
    this.featureFlagsStore = new FeatureFlagsStore(
      {
        userProvider: this.userProfileStore,
        activeAccountProvider: this,
        isSessionLoading: () => !isSignedOut(this) && !this.userProfileStore.userProfile,
      },
      {
        provider: overrides.featureFlagProvider ?? LaunchDarklyFeatureFlagRepository.shared,
        wellKnownFeatureFlags: defaultFeatureFlagValues,
        onFlagsChanged: featureFlagsActions.tryUpdateFlags,
      },
    );
    this.datadogPopulateStore = new DatadogPopulateProcess(this, { segmentClient });
    this.connectorUrlManagerStore = new ConnectorUrlManagerStore(this);
    this.languageSelectionStore = new LanguageSelectionStore(this, { actionSheetHost });
    this.alternateDomainStore = new AlternateDomainStore({
      getAlternateDomain: configActions.alternateDomain,
      subscribe: (listener) => observe(kelvoConfigState, listener),
    });
    this.tradingAccountsStore = new TradingAccountsStore(this, {
      getScaUserClient: () => this.networkStore.scaHttpClient,
      storage: new MmkvStorage({ instance: openSessionStore('trading-accounts'), key: 'trading-accounts' }),
      overrideConnectorUrls: createOverrideConnectorUrls({
        getAnonymousWsConnectorAddress: () => this.configStore.ANONYMOUS_ORVO_WS_CONNECTOR_ADDRESS,
        getAlternateDomain: this.getKelvoDomain,
      }),
    });
    this.activeTradingAccountStore = new ActiveTradingAccountStore(
      {
        tradingAccountsProvider: this.tradingAccountsStore,
        authStore: this.authStore,
        userProfileStore: this.userProfileStore,
      },
      {
        activeAccountSyncStorage: new MmkvStorage({
          instance: openSessionStore('user-store'),
          key: 'user-key',
        }),
        onTemporaryAccountPromoted: () => this.tempAccountRefreshProcess.remintCredentials(),
        isTokenRefreshEnabled: () => this.tempAccountRefreshProcess.isEnabled,
      },
    );
    this.tempAccountRefreshProcess = new TempAccountRefreshProcess(this);
    this.manageTradeChartVisibilityStore = new ManageTradeChartVisibilityStore(this, {
      storage: new MmkvStorage({
        instance: openSessionStore('manage-trade-chart-visibility'),
        key: 'manage-trade-chart-visibility',
      }),
    });
    this.accountSummaryBarLayoutViewModel = new AccountSummaryBarLayoutViewModel();
    this.networkStore = new NetworkStore(this, {
      ...overrides,
      anonymousIdentityProvider: segmentClient,
      appVersionProvider,
    });
    this.ipCountryProvider = new BffIpCountryService(this.networkStore.bffHttpClient);
    this.datadogConnectorEnrichmentProcess = new DatadogConnectorEnrichmentProcess(this);
    this.notificationsStore = new NotificationsStore(this, {
      notificationsServiceProvider: new FcmNotificationsServiceProvider(),
      isNativeDialogExhaustedStorage: new MmkvStorage({
        instance: this.deviceLevelMmkv,
        key: 'is-native-dialog-exhausted',
      }),
    });
    this.onboardingTranslationService = new OnboardingTranslationService(this, {
      scaHttpClient: this.networkStore.scaHttpClient,
      storage: new MmkvStorage({ instance: this.deviceLevelMmkv, key: 'onboarding-translations' }),
    });
    this.onboardingManagerStore = new OnboardingManagerStore(this, {
      createRun: () => this.openOnboarding(),
    });
    this.networkInfoStore = new NetworkInfoStore({
      isNetworkConnected: () => networkState.isNetworkConnected,
      subscribe: (listener) => observe(networkState, listener),
    });
    this.analyticsStore = createAppAnalyticsStore(this, {
      providers: overrides.createAnalyticsProviders?.(this) ?? [
        new SegmentAnalyticsProvider(segmentClient),
        new DatadogAnalyticsProvider(this),
      ],
      tradeChannel: isIOS() ? 'app_ios' : 'app_and',
      deviceInfoModule: deviceInfo,
      isContentOptimised: () => tradingSettingsState.isContentOptimised,
      appVersionProvider,
    });
    this.biometricsStore = new BiometricsStore({
      storage: new MmkvStorage({ instance: openKeyValueStore('biometrics-store'), key: 'biometrics-key' }),
      getReason: () => this.localeStore.strings.biometrics.reason,
    });
    this.debugMenuStore = new DebugMenuStore({
      storage: new MmkvStorage({ instance: mockAPIStore, key: 'debug-menu-enabled-key' }),
      readLegacyEnabled: readLegacyDebugMenuEnabled,
      isAvailable: booleanEnv.debugMenuEnabled,
    });
    this.biometricsSetupProcess = new BiometricsSetupProcess(this);
    this.themeStore = new ThemeStore(
      { appearanceService: new AppearanceService() },
      { storage: new MmkvStorage({ instance: themeInstance, key: THEME_KEY }) },
    );
    this.appLaunchStore = new AppLaunchStore(this, {
      isBiometricsReady: () => this.biometricsStore.isReady,
    });
    this.portfolioStore = new PortfolioStore(this);
    this.accountMetricsStore = new AccountMetricsStore(this);
    this.accountEventsStore = new AccountEventsStore(this);
    this.notificationActions = new NotificationActions(this);
    this.orderEventsStore = new OrderEventsStore(this, {
      router: createOrderEventRouter(this),
      leftAccountRouter: createLeftAccountRouter(this),
    });
    this.missedNotificationsProcess = new MissedNotificationsProcess(this);
    this.foregroundStore = new ForegroundStore(this);
    this.switchTradingAccountInteractor = new SwitchTradingAccountInteractor(this, {
      clearScopedState: () => this.foregroundStore.recentlyViewedSymbolsStore.clearRecentlyViewedSymbols(),
    });
    this.fundedAccountProcess = new FundedAccountProcess(this);
    this.otaUpdatesStore = new OTAUpdatesStore({ isEnabled: booleanEnv.otaUpdatesEnabled });
    this.authSessionRecoveryProcess = new AuthSessionRecoveryProcess({
      mobileAuthStore: this.authStore,
      networkInfoStore: this.networkInfoStore,
      reloadNetworkConfiguration: this.reloadNetworkConfiguration,
      tradingAccountsStore: this.tradingAccountsStore,
      userProfileStore: this.userProfileStore,
    });
    this.socialRegistrationCompletionProcess = new SocialRegistrationCompletionProcess({
      registrationStatusStore: this.registrationStatusStore,
      mobileAuthStore: this.authStore,
      networkInfoStore: this.networkInfoStore,
    });
    this.linkRoutingStore = createLinkRoutingStore(this);
    this.linkRoutingProcess = new LinkRoutingProcess(this);
    this.websocketConnectorContext = new WebsocketConnectorContext(this);
    this.websocketConnectorConnectionsListener = new WebsocketConnectorConnectionsListener(this, {
      listeners: [
        this.websocketConnectorContext,
        new WebsocketConnectorConnectionReporter(this, {
          reporter:
            overrides.createWebsocketReporter?.() ??
            new WebsocketConnectorReporter({
              tag: 'WebsocketConnectorConnectionReporter',
              getDynamicContext: () => this.websocketConnectorContext.context,
            }),
        }),
      ],
    });
    makeObservable(this, {
      foregroundStore: observableRef,
      tradingAccountLevelMmkv: computed({ keepAlive: true }),
      userLevelMmkv: computed({ keepAlive: true }),
      deviceLevelMmkv: computed({ keepAlive: true }),
    });
  }

  /** The domain in place of the primary one, where that is blocked. */
  readonly getKelvoDomain = (): string | undefined =>
    configActions.isUserInUnblockedRegion() ? undefined : this.alternateDomainStore.alternateDomain;

  /** Looks for a way to the servers anew. The present one stays until another is found. */
  readonly reloadNetworkConfiguration = async (): Promise<void> => {
    await loadKelvoConfiguration();
  };

  get activeAccount(): TradingAccount | undefined {
    return this.activeTradingAccountStore?.activeAccount;
  }

  get appNavigationStore(): AppNavigationStore {
    return this.foregroundStore.appNavigationStore;
  }

  get tradingAccountLevelMmkv(): KeyValueStore {
    const accountId = this.activeAccount?.accountId;
    return accountId ? openSessionStore(`${accountId}-account`) : openKeyValueStore('default');
  }

  get userLevelMmkv(): KeyValueStore {
    const { userId } = this.authStore;
    return userId ? openSessionStore(`${userId}-user`) : openKeyValueStore('default');
  }

  get deviceLevelMmkv(): KeyValueStore {
    return openKeyValueStore('device');
  }

  private async openOnboarding(): Promise<OnboardingStore> {
    const { userLevelMmkv } = this;
    const [{ createAppStepRegistry, OnboardingStore }, drafts] = await Promise.all([
      loadPersistently(() => import('./onboardingParts')),
      openEncryptedStore(`${this.authStore.userId}-onboarding`),
    ]);
    return new OnboardingStore(this, { createStepRegistry: createAppStepRegistry, drafts, userLevelMmkv });
  }

  private startMembers(context: SetUpContext) {
    context.onClear(this.followUser());
    this.replaceForegroundStoreOnChange();
    followWsState(this.networkStore.connectorWebSocketClient).forEach(context.onClear);
    const { connectorHttpClient } = this.networkStore;
    context.onClear(connectorHttpClient.onBeforeResponseReported(this.metricsStore.reportConnectorCall));
    return initWithBenchmarkSettled(
      'RootStore',
      [
        this.appLaunchStore.initializer,
        this.biometricsStore.initializer,
        this.debugMenuStore.initializer,
        this.biometricsSetupProcess.initializer,
        this.featureFlagsStore.initializer,
        this.localeStore.initializer,
        this.onboardingTranslationService.initializer,
        this.onboardingManagerStore.initializer,
        this.datadogPopulateStore.initializer,
        this.datadogConnectorEnrichmentProcess.initializer,
        this.networkErrorTracker.initializer,
        this.registrationStatusStore.initializer,
        this.authStore.initializer,
        this.authSessionRecoveryProcess.initializer,
        this.socialRegistrationCompletionProcess.initializer,
        this.alternateDomainStore.initializer,
        this.tradingAccountsStore.initializer,
        this.activeTradingAccountStore.initializer,
        this.tempAccountRefreshProcess.initializer,
        this.fundedAccountProcess.initializer,
        this.notificationsStore.initializer,
        this.userProfileStore.initializer,
        this.referFriendStore.initializer,
        this.otaUpdatesStore.initializer,
        this.networkInfoStore.initializer,
        this.linkRoutingProcess.initializer,
        this.portfolioStore.initializer,
        this.accountMetricsStore.initializer,
        this.accountEventsStore.initializer,
        this.orderEventsStore.initializer,
        this.missedNotificationsProcess.initializer,
        this.websocketConnectorConnectionsListener.initializer,
      ],
      context,
    );
  }

  /** Until it is known whether somebody is signed in, the records are nobody's. */
  private followUser(): Disposer {
    const { authStore } = this;
    return reaction(
      () => authStore.userId ?? (authStore.isLoading || authStore.isSignedIn ? undefined : null),
      (userId) => {
        if (userId !== undefined) changeUser(userId);
      },
      { name: '[RootStore] records of the user', fireImmediately: true },
    );
  }

  /** Lasts as long as the process. A new connector token alone replaces nothing. */
  private replaceForegroundStoreOnChange(): void {
    reaction(
      () => [
        this.connectorUrlManagerStore.connectorDetails?.url,
        this.connectorUrlManagerStore.connectorDetails?.wsUrl,
        this.activeAccount?.accountId,
      ],
      () => {
        this.toastStore.clearAll();
        const next = new ForegroundStore(this);
        runInAction(() => {
          // Not left to the screens: until they draw again, the old stores would work with the new account.
          this.foregroundStore.retire();
          this.foregroundStore = next;
        });
      },
      { equals: compareShallow },
    );
  }
}
