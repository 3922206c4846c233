import {
  compareShallow,
  computed,
  makeObservable,
  observableRef,
  observe,
  reaction,
  runInAction,
} from 'mobx';
import { ActiveTradingAccountStore } from '#/features/accounts/stores/ActiveTradingAccountStore';
import { ConnectorUrlManagerStore } from '#/features/accounts/stores/ConnectorUrlManagerStore';
import { MobileAuthStore } from '#/features/auth/stores/MobileAuthStore';
import type { AnalyticsProvider } from '#/features/diagnostics/stores/AnalyticsProvider';
import type { AnalyticsStore } from '#/features/diagnostics/stores/AnalyticsStore';
import { createAppAnalyticsStore } from '#/features/diagnostics/stores/createAppAnalyticsStore';
import { DatadogAnalyticsProvider } from '#/features/diagnostics/stores/DatadogAnalyticsProvider';
import { DatadogApiErrorReporter } from '#/features/diagnostics/stores/DatadogApiErrorReporter';
import { DatadogConnectorEnrichmentProcess } from '#/features/diagnostics/stores/DatadogConnectorEnrichmentProcess';
import { DatadogMetricsReporter } from '#/features/diagnostics/stores/DatadogMetricsReporter';
import { DatadogPopulateProcess } from '#/features/diagnostics/stores/DatadogPopulateProcess';
import { DatadogStore } from '#/features/diagnostics/stores/DatadogStore';
import { MetricsStore } from '#/features/diagnostics/stores/MetricsStore';
import { NetworkErrorTracker } from '#/features/diagnostics/stores/NetworkErrorTracker';
import { SegmentAnalyticsProvider } from '#/features/diagnostics/stores/SegmentAnalyticsProvider';
import { segmentClient } from '#/features/diagnostics/stores/segmentClient';
import { WebsocketConnectorReporter } from '#/features/diagnostics/stores/WebsocketConnectorReporter';
import { ToastStore } from '#/features/toasts/stores/ToastStore';
import { LocaleStore } from '#/localisation/LocaleStore';
import { NavigationStore } from '#/navigation/NavigationStore';
import { ConfigStore } from '#/network/config/ConfigStore';
import { env } from '#/network/config/env';
import { WebsocketConnectorConnectionReporter } from '#/network/connector/WebsocketConnectorConnectionReporter';
import { WebsocketConnectorConnectionsListener } from '#/network/connector/WebsocketConnectorConnectionsListener';
import { WebsocketConnectorContext } from '#/network/connector/WebsocketConnectorContext';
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
import { NetworkInfoStore } from '#/network/status/NetworkInfoStore';
import { networkState } from '#/network/status/networkState';
import { AppearanceService } from '#/platform/AppearanceService';
import { appVersionProvider } from '#/platform/appVersionProvider';
import { deviceInfo } from '#/platform/deviceInfo';
import { isIOS } from '#/platform/isIOS';
import type { KeyValueStore } from '#/platform/KeyValueStore';
import { openKeyValueStore } from '#/platform/openKeyValueStore';
import { reloadApp } from '#/platform/reloadApp';
import { InitializerStore } from '#/state/InitializerStore';
import { initWithBenchmarkSettled } from '#/state/initWithBenchmarkSettled';
import { MmkvStorage } from '#/state/MmkvStorage';
import { THEME_KEY, themeStore as themeInstance } from '#/state/persisted/storageRegistry';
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
  readonly endpointStore: EndpointStore;
  readonly authStore: MobileAuthStore;
  /** Nobody can sign in yet. */
  readonly userProfileStore = { hasScaUser: false, userProfile: undefined };
  readonly featureFlagsStore: FeatureFlagsStore;
  readonly datadogPopulateStore: DatadogPopulateProcess;
  readonly connectorUrlManagerStore: ConnectorUrlManagerStore;
  readonly alternateDomainStore: AlternateDomainStore;
  readonly activeTradingAccountStore: ActiveTradingAccountStore;
  readonly networkStore: NetworkStore;
  readonly datadogConnectorEnrichmentProcess: DatadogConnectorEnrichmentProcess;
  readonly networkInfoStore: NetworkInfoStore;
  readonly analyticsStore: AnalyticsStore;
  readonly themeStore: ThemeStore;
  readonly toastStore: ToastStore;
  readonly appLaunchStore: AppLaunchStore;
  /** The stores of the current account. Replaced as a whole. */
  foregroundStore: ForegroundStore;
  readonly websocketConnectorContext: WebsocketConnectorContext;
  readonly websocketConnectorConnectionsListener: WebsocketConnectorConnectionsListener;

  constructor(overrides: RootStoreOverrides = {}) {
    this.datadogStore = new DatadogStore();
    this.configStore = new ConfigStore({ getConfig: () => env });
    this.localeStore = new LocaleStore();
    this.navigationStore = new NavigationStore();
    this.metricsStore = new MetricsStore({ reporter: new DatadogMetricsReporter() });
    this.networkErrorTracker = new NetworkErrorTracker(this, {
      apiErrorReporter: new DatadogApiErrorReporter(),
    });
    this.initializer = new InitializerStore(() => this.startMembers(), { name: 'RootStore' });
    this.endpointStore = new EndpointStore(this);
    this.authStore = overrides.authStore ?? new MobileAuthStore({ reloadApp });
    this.featureFlagsStore = new FeatureFlagsStore(
      { userProvider: {}, activeAccountProvider: {} },
      {
        provider: overrides.featureFlagProvider ?? LaunchDarklyFeatureFlagRepository.shared,
        wellKnownFeatureFlags: defaultFeatureFlagValues,
        onFlagsChanged: featureFlagsActions.tryUpdateFlags,
      },
    );
    this.datadogPopulateStore = new DatadogPopulateProcess(this, { segmentClient });
    this.connectorUrlManagerStore = new ConnectorUrlManagerStore(this);
    this.alternateDomainStore = new AlternateDomainStore({
      getAlternateDomain: configActions.alternateDomain,
      subscribe: (listener) => observe(kelvoConfigState, listener),
    });
    this.activeTradingAccountStore = new ActiveTradingAccountStore();
    this.networkStore = new NetworkStore(this, {
      ...overrides,
      anonymousIdentityProvider: segmentClient,
      appVersionProvider,
    });
    this.datadogConnectorEnrichmentProcess = new DatadogConnectorEnrichmentProcess(this);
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
      appVersionProvider,
    });
    this.themeStore = new ThemeStore(
      { appearanceService: new AppearanceService() },
      { storage: new MmkvStorage({ instance: themeInstance, key: THEME_KEY }) },
    );
    this.toastStore = new ToastStore();
    this.appLaunchStore = new AppLaunchStore(this, { isBiometricsReady: () => false });
    this.foregroundStore = new ForegroundStore(this);
    this.websocketConnectorContext = new WebsocketConnectorContext(this);
    this.websocketConnectorConnectionsListener = new WebsocketConnectorConnectionsListener(this, {
      listeners: [
        this.websocketConnectorContext,
        new WebsocketConnectorConnectionReporter(this, {
          reporter: overrides.createWebsocketReporter?.() ?? this.createWebsocketReporter(),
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

  get tradingAccountLevelMmkv(): KeyValueStore {
    const accountId = this.activeTradingAccountStore.activeAccountId;
    return openKeyValueStore(accountId ? `${accountId}-account` : 'default');
  }

  get userLevelMmkv(): KeyValueStore {
    return openKeyValueStore(this.authStore.userId ? `${this.authStore.userId}-user` : 'default');
  }

  get deviceLevelMmkv(): KeyValueStore {
    return openKeyValueStore('device');
  }

  private createWebsocketReporter(): WebsocketConnectorReporter {
    return new WebsocketConnectorReporter({
      tag: 'WebsocketConnectorConnectionReporter',
      getDynamicContext: () => ({ address: this.websocketConnectorContext.context.address }),
    });
  }

  private startMembers() {
    this.replaceForegroundStoreOnChange();
    return initWithBenchmarkSettled('RootStore', [
      this.appLaunchStore.initializer,
      this.featureFlagsStore.initializer,
      this.datadogPopulateStore.initializer,
      this.datadogConnectorEnrichmentProcess.initializer,
      this.networkErrorTracker.initializer,
      this.authStore.initializer,
      this.alternateDomainStore.initializer,
      this.networkInfoStore.initializer,
      this.websocketConnectorConnectionsListener.initializer,
    ]);
  }

  /** Lasts as long as the process. A new connector token alone replaces nothing. */
  private replaceForegroundStoreOnChange(): void {
    reaction(
      () => [
        this.connectorUrlManagerStore.connectorDetails?.url,
        this.connectorUrlManagerStore.connectorDetails?.wsUrl,
        this.activeTradingAccountStore.activeAccountId,
      ],
      () => {
        this.toastStore.clearAll();
        const next = new ForegroundStore(this);
        runInAction(() => {
          this.foregroundStore = next;
        });
      },
      { equals: compareShallow },
    );
  }
}
