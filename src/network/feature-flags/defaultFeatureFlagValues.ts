import { env } from '../config/env';
import {
  type BooleanFlag,
  type FeatureFlagMap,
  type JsonFlag,
  type NumberFlag,
  type StringFlag,
  toFeatureFlagValue,
} from './FeatureFlagValue';
import {
  DEFAULT_SEPARATORS_LOCALIZATION,
  defaultCurrencySymbolsConfig,
  defaultRateLimitingConfig,
  defaultSwapPercentageMarkUpConfig,
  enabledSwapsConfig,
  type NumberPunctuationConfig,
} from './flagPayloads';

const inBoth = <Payload>(payload: Payload) => ({ production: payload, beta: payload });
const ON = inBoth<boolean>(true);
const OFF = inBoth<boolean>(false);
const IN_BETA: typeof OFF = { production: false, beta: true };

const toPunctuation = (enabled: boolean): NumberPunctuationConfig => ({
  enabled,
  localization: DEFAULT_SEPARATORS_LOCALIZATION,
});

/** Every known flag with its built-in value in either variant. */
const FLAGS = {
  LOCALISATION_2024_04: ON,
  APP_LOCALISATION_2025_02: ON,
  NEW_TRANSLATION_2024_04: ON,
  OPT_IN_OUT_2024_12: OFF,
  SORT_SYMBOLS_BY_VOLUME_2025_01: ON,
  NOTIFICATIONS_2025_03: OFF,
  SWAP_RATES_2025_06: inBoth(enabledSwapsConfig),
  CURRENCY_SYMBOLS_2025_07: inBoth(defaultCurrencySymbolsConfig),
  HOME_SYMBOLS_DELAY_2025_06: inBoth(500),
  PRICE_ALERTS_2025_10: IN_BETA,
  PRICE_ALERTS_DEMO_ACCOUNT_2026_01: OFF,
  TRIGGERED_PRICE_ALERTS_2025_11: OFF,
  EDUCATION_2025_11: IN_BETA,
  EXPIRED_ACCOUNT_2025_09: IN_BETA,
  PUSH_NOTIFICATIONS_PERMISSION_2025_11: IN_BETA,
  IN_APP_NOTIFICATIONS_2025_12: IN_BETA,
  RATE_LIMITING_2026_03: inBoth(defaultRateLimitingConfig),
  FOLLOW_UNFOLLOW_WATCHLISTS_2026_01: IN_BETA,
  SCA_WEBVIEW_VARIANT_2026_01: inBoth('legacy'),
  SEARCH_SCREEN_UPLIFT_2026_02: IN_BETA,
  NATIVE_ONBOARDING_02_2026: OFF,
  LOGIN_FROM_MOBILE_2026_02: OFF,
  NATIVE_REGISTER_STACK_2026_04: OFF,
  LOGIN_WITH_GOOGLE_2026_06: OFF,
  LOGIN_WITH_APPLE_2026_06: OFF,
  WS_MONITORING_TRACKING_2026_02: IN_BETA,
  WS_MONITORING_STREAM_HEALTH_2026_08: IN_BETA,
  WS_MONITORING_CONNECTION_2026_02: IN_BETA,
  WATCHLISTS_PHASE_2_2026_02: IN_BETA,
  QUICK_DEPOSIT_SCREEN_2026_02: OFF,
  HOME_NEWS_WIDGET_2026_03: IN_BETA,
  HOME_PORTFOLIO_WIDGET_2026_03: IN_BETA,
  HOME_MARKET_WIDGET_2026_03: IN_BETA,
  DISCOVER_SCREEN_CHARTS_UPLIFT_2026_03: IN_BETA,
  DISCOVER_MORE_CATEGORIES_SECTION_2026_08: OFF,
  DISCOVER_SCREEN_SUBGROUP_CHIP_FILTERS_2026_09: OFF,
  SWAP_MARKUP_2026_04: inBoth(defaultSwapPercentageMarkUpConfig),
  HOME_SCREEN_HEADER_WIDGET_2026_04: IN_BETA,
  HOME_ACCOUNT_SUMMARY_WIDGET_2026_03: IN_BETA,
  HOME_ACCOUNT_STATUS_WIDGET_2026_03: IN_BETA,
  HOME_PAYMENTS_WIDGET_2026_04: IN_BETA,
  HOME_SCREEN_WATCHLIST_WIDGET_2026_04: IN_BETA,
  HOME_SCREEN_PRICE_ALERT_WIDGET_2026_04: IN_BETA,
  HOME_TRENDING_SYMBOLS_WIDGET_2026_05: OFF,
  HOME_SCREEN_REDESIGN_2026_04: IN_BETA,
  REFER_A_FRIEND_2026_04: IN_BETA,
  SLTP_PERCENT_DEFAULT_DISTANCE_2026_07: IN_BETA,
  SUMSUB_MOBILE_SDK_2026_04: OFF,
  ENRICH_CONNECTOR_HTTP_DD_RESOURCES_2026_05: ON,
  SEND_CONNECTOR_HTTP_DD_ERRORS_2026_05: OFF,
  POSITION_ORDER_SORTING_2026_06: IN_BETA,
  MANAGE_PENDING_ORDER_MVVM_2026_06: IN_BETA,
  HISTORY_SCREEN_UPLIFT_2026_07: OFF,
  ECONOMIC_CALENDAR_2026_07: OFF,
  ECONOMIC_CALENDAR_FILTERS_2026_08: IN_BETA,
  DISCOVER_SCREEN_MARKET_PULSE_2026_08: IN_BETA,
  DISCOVER_SCREEN_TOP_RISERS_FALLERS_2026_08: IN_BETA,
  DISCOVER_SCREEN_HEATMAP_2026_08: IN_BETA,
  DISCOVER_WEEKEND_TRADING_2026_09: IN_BETA,
  DISCOVER_WEEKEND_TRADING_NY_TIMEZONE_2026_10: ON,
  NUMBER_PUNCTUATION_2025_08: { production: toPunctuation(false), beta: toPunctuation(true) },
  SMART_APP_RATING_2026_05: IN_BETA,
  PROFILE_MENU_REDESIGN_2026_07: OFF,
  PROFILE_MENU_SETTINGS_REDESIGN_2026_07: OFF,
  CHART_MVVM_2026_07: OFF,
  CHART_ORDER_OPTIONS_MODAL_MVVM_2026_08: OFF,
  CHART_INDICATORS_MODAL_MVVM_2026_08: OFF,
  BASE_MODAL_BOTTOMSHEET_2026_08: OFF,
  BLUR_VIEW_2026_07: ON,
  MARGIN_REQUIRED_MODAL_UPLIFT_2026_08: OFF,
  CLOSE_ALL_POSITIONS_2026_08: OFF,
  FORCE_AUTH_TOKEN_REFRESH_AFTER_ACCOUNT_CREATE_2026_08: OFF,
  DATADOG_ANALYTICS_2026_08: OFF,
  DATADOG_TRACK_CONTEXT_TRACKING_2026_08: OFF,
  DATADOG_INTERACTION_TRACKING_2026_08: OFF,
  PREFER_BUNDLED_TRANSLATIONS_2026_09: OFF,
  TEMP_ACCOUNT_REFRESH_2026_09: IN_BETA,
  SKIP_IDV_FOR_TESTING_2026_08: { beta: false },
};

/** The values of FEATURE_FLAGS_LOCATION_NAME, each with its variant. */
const LOCATIONS = { feature_flags_prod_location: 'production', feature_flags_beta_location: 'beta' } as const;

export type FeatureFlagKey = keyof typeof FLAGS;

/** The service may leave out any part of a structure, and even all of it. */
type FlagOf<Payload> = [Payload] extends [boolean]
  ? BooleanFlag
  : [Payload] extends [number]
    ? NumberFlag
    : [Payload] extends [string]
      ? StringFlag
      : JsonFlag<Partial<Payload> | null>;

/** The record under each key. A flag that only one variant knows may be absent. */
export type FeatureFlags = {
  readonly [Key in FeatureFlagKey]: (typeof FLAGS)[Key] extends { production: infer Payload }
    ? FlagOf<Payload>
    : FlagOf<(typeof FLAGS)[Key]['beta']> | undefined;
};

export const selectFeatureFlags = (location: string | undefined): FeatureFlags & FeatureFlagMap => {
  const names = Object.keys(LOCATIONS);
  if (!location || !names.includes(location)) {
    throw new Error(
      `Invalid FEATURE_FLAGS_LOCATION_NAME configured, expected one of ${names}, but received ${location}`,
    );
  }
  const variant = LOCATIONS[location as keyof typeof LOCATIONS];
  const records = Object.entries(FLAGS)
    .map(([key, values]) => [key, toFeatureFlagValue(Reflect.get(values, variant))] as const)
    .filter(([, record]) => record !== undefined);
  return Object.fromEntries(records) as FeatureFlags & FeatureFlagMap;
};

/** The built-in flags of this build. */
export const defaultFeatureFlagValues = selectFeatureFlags(env.FEATURE_FLAGS_LOCATION_NAME);
