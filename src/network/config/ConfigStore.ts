/*
 * Serves settings in two ways. Most keys go through getters on the prototype that ask the provider
 * anew at each read, so a change to its environment shows at once. The four addresses come from
 * overrideConfig, a copy taken at construction, and move only through setConnectorAddress, which
 * MobX observers follow. The config getter joins both into one plain object.
 */
import { actionBound, computed, makeObservable, observableRef } from 'mobx';
import type { Environment } from './env';

/**
 * Called again for each read of a live key, so the provider may change its object in place or
 * return another.
 */
type ConfigProvider = { getConfig: () => Environment };

/** Addresses that can change while the app runs. Whoever reads them follows. */
type Address =
  | 'ANONYMOUS_ORVO_CONNECTOR_ADDRESS'
  | 'ANONYMOUS_ORVO_WS_CONNECTOR_ADDRESS'
  | 'SCA_API_ADDRESS'
  | 'BFF_API_ADDRESS';

/** All other keys, read from the environment at each use. */
const LIVE_KEYS = [
  'LAUNCH_DARKLY_MOBILE_KEY',
  'APP_ENV',
  'SEGMENT_WRITE_KEY',
  'APPSFLYER_DEV_KEY',
  'APPSFLYER_IOS_APP_ID',
  'APPSFLYER_DEBUG_MODE_ENABLED',
  'AUTH0_CLIENT_ID',
  'AUTH0_DOMAIN',
  'AUTH0_AUDIENCE',
  'AUTH0_WEBSITE',
  'GOOGLE_IOS_CLIENT_ID',
  'GOOGLE_WEB_CLIENT_ID',
  'SKIP_TEST_USERS_TRACKING',
  'FEATURE_FLAGS_LOCATION_NAME',
  'FEATURE_FLAGS_REFRESH_INTERVAL_MS',
  'LOGO_VERSION',
  'SUBMIT_BUG_MENU_OPTION_ENABLED',
  'DEV_DEBUG_MENU_ENABLED',
  'TRADING_SDK_INTERCEPTOR_ENABLED',
  'ERROR_BOUNDARY_ENABLED',
  'CHART_IQ_ALERT_ENABLED',
  'LOCALISATION_ENABLED',
  'DISABLE_LOG_OVERLAY',
  'OTA_UPDATES_ENABLED',
  'OPT_SEGMENT_PROXY',
  'OPT_SEGMENT_CDN_PROXY',
  'OPT_SEGMENT_DEBUG_LOGGING',
  'OPT_MOCK_ACCESS_TOKEN_PAYLOAD',
  'MINIMUM_LOG_LEVEL',
  'DISABLED_LANGUAGES',
  'DATADOG_CLIENT_TOKEN',
  'DATADOG_RUM_APPLICATION_ID',
  'DATADOG_ENVIRONMENT',
  'DATADOG_SAMPLE_RATE',
  'DATADOG_TRACING_SAMPLE_RATE',
  'DATADOG_TRACKING_ENABLED',
  'NOTIFICATION_API_ADDRESS',
  'KELVO_CONFIG_API_URL',
  'PHRASE_DISTRIBUTION_ID',
  'PHRASE_ENVIRONMENT_ID',
  'TRANSLATIONS_ADDRESS',
] as const;

type LiveValues = { readonly [Key in (typeof LIVE_KEYS)[number]]: string | undefined };

/** Keys for which an empty text means that nothing is configured. */
const EMPTY_IS_ABSENT: readonly string[] = ['GOOGLE_IOS_CLIENT_ID', 'GOOGLE_WEB_CLIENT_ID'];

/**
 * Holds the provider and nothing read from it; the key getters are attached to its prototype
 * below.
 */
class LiveConfig {
  private readonly configProvider: ConfigProvider;

  constructor(configProvider: ConfigProvider) {
    this.configProvider = configProvider;
  }

  get currentEnv(): Environment {
    return this.configProvider.getConfig();
  }
}

// Getters on the prototype are inherited by ConfigStore. They have no setter, so assigning to such
// a key throws in module code.
for (const key of LIVE_KEYS) {
  Object.defineProperty(LiveConfig.prototype, key, {
    get(this: LiveConfig) {
      const value = this.currentEnv[key];
      // An empty GOOGLE_WEB_CLIENT_ID reads as undefined, while an empty APP_ENV stays empty text.
      return value === '' && EMPTY_IS_ABSENT.includes(key) ? undefined : value;
    },
  });
}

/**
 * The compiler cannot see properties added by defineProperty, so the cast declares them. It
 * changes types only.
 */
const LiveConfigWithKeys = LiveConfig as new (configProvider: ConfigProvider) => LiveConfig & LiveValues;

/** The configuration as the stores read it: one getter a key, and four addresses that can be moved. */
export class ConfigStore extends LiveConfigWithKeys {
  overrideConfig: Environment;
  /** The settings as they were built, whatever a regional domain has put in their place. */
  readonly buildEnvironment: Environment;
  readonly AUTH0_BUILD_TIME_DOMAIN: string | undefined;

  constructor(configProvider: ConfigProvider) {
    super(configProvider);
    // Has to be a copy: the environment may be rewritten in place, and the addresses would then
    // move without telling their observers.
    this.buildEnvironment = { ...this.currentEnv };
    this.overrideConfig = this.buildEnvironment;
    this.AUTH0_BUILD_TIME_DOMAIN = this.AUTH0_DOMAIN;
    makeObservable(this, {
      overrideConfig: observableRef,
      config: computed,
      ANONYMOUS_ORVO_CONNECTOR_ADDRESS: computed,
      ANONYMOUS_ORVO_WS_CONNECTOR_ADDRESS: computed,
      SCA_API_ADDRESS: computed,
      BFF_API_ADDRESS: computed,
      setConnectorAddress: actionBound,
    });
  }

  get config(): Environment {
    const addresses: Record<Address, string> = {
      ANONYMOUS_ORVO_CONNECTOR_ADDRESS: this.ANONYMOUS_ORVO_CONNECTOR_ADDRESS,
      ANONYMOUS_ORVO_WS_CONNECTOR_ADDRESS: this.ANONYMOUS_ORVO_WS_CONNECTOR_ADDRESS,
      SCA_API_ADDRESS: this.SCA_API_ADDRESS,
      BFF_API_ADDRESS: this.BFF_API_ADDRESS,
    };
    // The addresses come last so that they win over the live environment, which may already hold a
    // new address that has not been put in force.
    return { ...this.currentEnv, ...addresses };
  }

  get ANONYMOUS_ORVO_CONNECTOR_ADDRESS(): string {
    return this.addressOf('ANONYMOUS_ORVO_CONNECTOR_ADDRESS');
  }

  get ANONYMOUS_ORVO_WS_CONNECTOR_ADDRESS(): string {
    return this.addressOf('ANONYMOUS_ORVO_WS_CONNECTOR_ADDRESS');
  }

  get SCA_API_ADDRESS(): string {
    return this.addressOf('SCA_API_ADDRESS');
  }

  get BFF_API_ADDRESS(): string {
    return this.addressOf('BFF_API_ADDRESS');
  }

  setConnectorAddress(partial: Environment): void {
    // Builds a new object, because overrideConfig is observed by reference and at first is
    // buildEnvironment itself, which must not change. Keys missing from partial keep their value;
    // one given as undefined reads as empty text afterwards.
    this.overrideConfig = { ...this.overrideConfig, ...partial };
  }

  private addressOf(key: Address): string {
    return this.overrideConfig[key] ?? '';
  }
}
