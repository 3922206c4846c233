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
import { SwitchTradingAccountInteractor } from '#/features/accounts/stores/SwitchTradingAccountInteractor';
import { TempAccountRefreshProcess } from '#/features/accounts/stores/TempAccountRefreshProcess';
import { TradingAccountsStore } from '#/features/accounts/stores/TradingAccountsStore';
import { nameApplicationStore } from '#/features/auth/logic/applicationStore';
import { Auth0Service } from '#/features/auth/stores/Auth0Service';
import { AuthSessionRecoveryProcess } from '#/features/auth/stores/AuthSessionRecoveryProcess';
import { BffIpCountryService } from '#/features/auth/stores/BffIpCountryService';
import { BiometricsSetupProcess } from '#/features/auth/stores/BiometricsSetupProcess';
import { BiometricsStore } from '#/features/auth/stores/BiometricsStore';
import { createGoogleSignInService } from '#/features/auth/stores/createGoogleSignInService';
import { ExpoAppleSignInService } from '#/features/auth/stores/ExpoAppleSignInService';
import { MobileAuthStore } from '#/features/auth/stores/MobileAuthStore';
import { ReferFriendStore } from '#/features/auth/stores/ReferFriendStore';
import { UserProfileStore } from '#/features/auth/stores/UserProfileStore';
import type { DebugNotificationsStore } from '#/features/developer-tools/stores/DebugNotificationsStore';
import type { AnalyticsProvider } from '#/features/diagnostics/stores/AnalyticsProvider';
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
import { LOST_TRADES } from '#/features/order-events/stores/TradeOutcomes';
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
import { rtlRestartService } from '#/localisation/RtlRestartService';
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
import { loadPersistently, reportLoss } from '#/platform/loading/loadPersistently';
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
import { collectInitializers } from './collectInitializers';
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

/** The members of a class are built before its constructor goes on, so what they need of it is kept by this one. */
class Overridable {
  protected readonly overrides: RootStoreOverrides;

  constructor(overrides: RootStoreOverrides = {}) {
    this.overrides = overrides;
  }
}

/**
 * The composition root: every app-wide store, built once in this order, each handed what it needs, and started
 * if it has an `initializer`. A member that needs a later one gets a function that reads it when called. No
 * constructor may call `getRootStore`.
 */
export class RootStore extends Overridable {
  readonly datadogStore = new DatadogStore();
  readonly configStore = new ConfigStore({ getConfig: () => env });
  readonly localeStore = createAppLocaleStore(this, {
    appVersionProvider,
    initialLocale: resolveInitialAppLocale(),
  });
  readonly navigationStore = new NavigationStore();
  readonly metricsStore = new MetricsStore({ reporter: new DatadogMetricsReporter() });
  readonly networkErrorTracker = new NetworkErrorTracker(this, {
    apiErrorReporter: new DatadogApiErrorReporter(),
  });
  readonly initializer = new InitializerStore((context) => this.startMembers(context), { name: 'RootStore' });
  readonly toastStore = new ToastStore();
  /** Comes with the developers' tools. */
  debugNotificationsStore!: DebugNotificationsStore;
  /** The domain in place of the primary one, where that is blocked. */
  readonly getKelvoDomain = (): string | undefined =>
    configActions.isUserInUnblockedRegion() ? undefined : this.alternateDomainStore.alternateDomain;
  /** Looks for a way to the servers anew. The present one stays until another is found. */
  readonly reloadNetworkConfiguration = async (): Promise<void> => {
    await loadKelvoConfiguration();
  };
  readonly rtlRestartService = rtlRestartService;
  readonly endpointStore = new EndpointStore(this);
  readonly authService = new Auth0Service(this);
  readonly authStore =
    this.overrides.authStore ??
    new MobileAuthStore(this, {
      authService: this.authService,
      appleSignInService: isIOS() ? new ExpoAppleSignInService() : undefined,
      googleSignInService: createGoogleSignInService(this.configStore),
      reloadApp: restartApp,
    });
  readonly userProfileStore = new UserProfileStore(this);
  readonly registrationStatusStore = new RegistrationStatusStore(this);
  readonly referFriendStore = new ReferFriendStore(this);
  readonly featureFlagsStore = new FeatureFlagsStore(
    {
      userProvider: this.userProfileStore,
      activeAccountProvider: this,
      isSessionLoading: () => !isSignedOut(this) && !this.userProfileStore.userProfile,
    },
    {
      provider: this.overrides.featureFlagProvider ?? LaunchDarklyFeatureFlagRepository.shared,
      wellKnownFeatureFlags: defaultFeatureFlagValues,
      onFlagsChanged: featureFlagsActions.tryUpdateFlags,
    },
  );
  readonly datadogPopulateStore = new DatadogPopulateProcess(this, { segmentClient });
  readonly connectorUrlManagerStore = new ConnectorUrlManagerStore(this);
  readonly languageSelectionStore = new LanguageSelectionStore(this, { actionSheetHost });
  readonly alternateDomainStore = new AlternateDomainStore({
    getAlternateDomain: configActions.alternateDomain,
    subscribe: (listener) => observe(kelvoConfigState, listener),
  });
  readonly tradingAccountsStore = new TradingAccountsStore(this, {
    getScaUserClient: () => this.networkStore.scaHttpClient,
    storage: new MmkvStorage({ instance: openSessionStore('trading-accounts'), key: 'trading-accounts' }),
    overrideConnectorUrls: createOverrideConnectorUrls({
      getAnonymousWsConnectorAddress: () => this.configStore.ANONYMOUS_ORVO_WS_CONNECTOR_ADDRESS,
      getAlternateDomain: this.getKelvoDomain,
    }),
  });
  readonly activeTradingAccountStore = new ActiveTradingAccountStore(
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
  readonly tempAccountRefreshProcess = new TempAccountRefreshProcess(this);
  readonly manageTradeChartVisibilityStore = new ManageTradeChartVisibilityStore(this, {
    storage: new MmkvStorage({
      instance: openSessionStore('manage-trade-chart-visibility'),
      key: 'manage-trade-chart-visibility',
    }),
  });
  readonly accountSummaryBarLayoutViewModel = new AccountSummaryBarLayoutViewModel();
  readonly networkStore = new NetworkStore(this, {
    ...this.overrides,
    anonymousIdentityProvider: segmentClient,
    appVersionProvider,
  });
  readonly ipCountryProvider = new BffIpCountryService(this.networkStore.bffHttpClient);
  readonly datadogConnectorEnrichmentProcess = new DatadogConnectorEnrichmentProcess(this);
  readonly notificationsStore = new NotificationsStore(this, {
    notificationsServiceProvider: new FcmNotificationsServiceProvider(),
    isNativeDialogExhaustedStorage: new MmkvStorage({
      instance: this.deviceLevelMmkv,
      key: 'is-native-dialog-exhausted',
    }),
  });
  readonly onboardingTranslationService = new OnboardingTranslationService(this, {
    scaHttpClient: this.networkStore.scaHttpClient,
    storage: new MmkvStorage({ instance: this.deviceLevelMmkv, key: 'onboarding-translations' }),
  });
  readonly onboardingManagerStore = new OnboardingManagerStore(this, {
    createRun: () => this.openOnboarding(),
  });
  readonly networkInfoStore = new NetworkInfoStore({
    isNetworkConnected: () => networkState.isNetworkConnected,
    subscribe: (listener) => observe(networkState, listener),
  });
  /** These two come with the registration's screens, which alone need them. */
  registerFormStore!: RegisterFormStore;
  scaRegistrationValidationService!: ScaRegistrationValidationService;
  readonly analyticsStore = createAppAnalyticsStore(this, {
    providers: this.overrides.createAnalyticsProviders?.(this) ?? [
      new SegmentAnalyticsProvider(segmentClient),
      new DatadogAnalyticsProvider(this),
    ],
    tradeChannel: isIOS() ? 'app_ios' : 'app_and',
    deviceInfoModule: deviceInfo,
    isContentOptimised: () => tradingSettingsState.isContentOptimised,
    appVersionProvider,
  });
  readonly biometricsStore = new BiometricsStore({
    storage: new MmkvStorage({ instance: openKeyValueStore('biometrics-store'), key: 'biometrics-key' }),
    getReason: () => this.localeStore.strings.biometrics.reason,
  });
  readonly debugMenuStore = new DebugMenuStore({
    storage: new MmkvStorage({ instance: mockAPIStore, key: 'debug-menu-enabled-key' }),
    readLegacyEnabled: readLegacyDebugMenuEnabled,
    isAvailable: booleanEnv.debugMenuEnabled,
  });
  readonly biometricsSetupProcess = new BiometricsSetupProcess(this);
  readonly themeStore = new ThemeStore(
    { appearanceService: new AppearanceService() },
    { storage: new MmkvStorage({ instance: themeInstance, key: THEME_KEY }) },
  );
  readonly appLaunchStore = new AppLaunchStore(this, {
    isBiometricsReady: () => this.biometricsStore.isReady,
  });
  readonly portfolioStore = new PortfolioStore(this);
  readonly accountMetricsStore = new AccountMetricsStore(this);
  readonly accountEventsStore = new AccountEventsStore(this);
  readonly notificationActions = new NotificationActions(this);
  readonly orderEventsStore = new OrderEventsStore(this, {
    router: createOrderEventRouter(this),
    leftAccountRouter: createLeftAccountRouter(this),
    lostTrades: new MmkvStorage({
      instance: () => this.userLevelMmkv,
      key: 'lost-trades',
      example: LOST_TRADES,
    }),
  });
  readonly missedNotificationsProcess = new MissedNotificationsProcess(this);
  /** The stores of the current account. Replaced as a whole. */
  foregroundStore = new ForegroundStore(this);
  readonly switchTradingAccountInteractor = new SwitchTradingAccountInteractor(this, {
    clearScopedState: () => this.foregroundStore.recentlyViewedSymbolsStore.clearRecentlyViewedSymbols(),
  });
  readonly otaUpdatesStore = new OTAUpdatesStore({ isEnabled: booleanEnv.otaUpdatesEnabled });
  readonly authSessionRecoveryProcess = new AuthSessionRecoveryProcess({
    mobileAuthStore: this.authStore,
    networkInfoStore: this.networkInfoStore,
    reloadNetworkConfiguration: this.reloadNetworkConfiguration,
    tradingAccountsStore: this.tradingAccountsStore,
    userProfileStore: this.userProfileStore,
  });
  readonly socialRegistrationCompletionProcess = new SocialRegistrationCompletionProcess({
    registrationStatusStore: this.registrationStatusStore,
    mobileAuthStore: this.authStore,
    networkInfoStore: this.networkInfoStore,
  });
  readonly linkRoutingStore = createLinkRoutingStore(this);
  readonly linkRoutingProcess = new LinkRoutingProcess(this);
  readonly websocketConnectorContext = new WebsocketConnectorContext(this);
  readonly websocketConnectorConnectionsListener = new WebsocketConnectorConnectionsListener(this, {
    listeners: [
      this.websocketConnectorContext,
      new WebsocketConnectorConnectionReporter(this, {
        reporter:
          this.overrides.createWebsocketReporter?.() ??
          new WebsocketConnectorReporter({
            tag: 'WebsocketConnectorConnectionReporter',
            getDynamicContext: () => this.websocketConnectorContext.context,
          }),
      }),
    ],
  });

  constructor(overrides?: RootStoreOverrides) {
    super(overrides);
    makeObservable(this, {
      foregroundStore: observableRef,
      tradingAccountLevelMmkv: computed({ keepAlive: true }),
      userLevelMmkv: computed({ keepAlive: true }),
      deviceLevelMmkv: computed({ keepAlive: true }),
    });
  }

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
      loadPersistently(() => import('./onboardingParts'), reportLoss),
      openEncryptedStore(nameApplicationStore(this.authStore.userId)),
    ]);
    return new OnboardingStore(this, { createStepRegistry: createAppStepRegistry, drafts, userLevelMmkv });
  }

  private startMembers(context: SetUpContext) {
    context.onClear(this.followUser());
    this.replaceForegroundStoreOnChange();
    followWsState(this.networkStore.connectorWebSocketClient).forEach(context.onClear);
    const { connectorHttpClient } = this.networkStore;
    context.onClear(connectorHttpClient.onBeforeResponseReported(this.metricsStore.reportConnectorCall));
    // The account's container starts once its connector is known.
    const { foregroundStore, appLaunchStore, featureFlagsStore, tradingAccountsStore, ...others } = this;
    // These go first: launch arguments switch flags, and those of a user depend on the accounts, too.
    const members = { appLaunchStore, featureFlagsStore, tradingAccountsStore, ...others };
    return initWithBenchmarkSettled('RootStore', collectInitializers(members), context);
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
