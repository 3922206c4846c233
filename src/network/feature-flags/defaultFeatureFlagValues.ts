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

/**
 * Every known flag with what it switches and its built-in value in either variant. Once it is on for all, it can be
 * deleted, and so can the conditions that read it and what its line calls older.
 */
const FLAGS = {
  // Home
  /** The newer screen. Older: `HomeScreenRefactored`, with all that only it draws. */
  HOME_SCREEN_REDESIGN_2026_04: IN_BETA,
  /** The newer header. Older: `LegacyHomeAppBarComponent`, and the portfolio's other icon for the profile. */
  HOME_SCREEN_HEADER_WIDGET_2026_04: IN_BETA,
  /** The next step of each client. Older: `HomeContextualBannerComponent`. */
  HOME_ACCOUNT_STATUS_WIDGET_2026_03: IN_BETA,
  /** The account's figures, also in the portfolio. Older: `HomeAccountSummaryComponent`, `EquityCardComponent`. */
  HOME_ACCOUNT_SUMMARY_WIDGET_2026_03: IN_BETA,
  /** Deposit, withdrawal, transfer and history. */
  HOME_PAYMENTS_WIDGET_2026_04: IN_BETA,
  /** Trades, also as rows of the grouped portfolio. Older: `HomeTradesComponent`, `PositionOrderRowView`. */
  HOME_PORTFOLIO_WIDGET_2026_03: IN_BETA,
  /** The watchlists, and that they load ahead. */
  HOME_SCREEN_WATCHLIST_WIDGET_2026_04: IN_BETA,
  /** Price alerts. */
  HOME_SCREEN_PRICE_ALERT_WIDGET_2026_04: IN_BETA,
  /** News. Older: `HomeNewsListComponent`. */
  HOME_NEWS_WIDGET_2026_03: IN_BETA,
  /** The markets' lists. Only the older screen has them, and takes the flag along. */
  HOME_MARKET_WIDGET_2026_03: IN_BETA,
  /** What others trade. Only the older screen has it, and takes the flag along. */
  HOME_TRENDING_SYMBOLS_WIDGET_2026_05: OFF,
  /** The bell in both headers. */
  NOTIFICATIONS_2025_03: OFF,

  // Discover, and what it leads to
  /** Square cards for instruments. Older: the look "row", once Home's trending list has gone too. */
  DISCOVER_SCREEN_CHARTS_UPLIFT_2026_03: IN_BETA,
  /** What's moving. Older: `VolumeSpikeSection`. */
  DISCOVER_SCREEN_MARKET_PULSE_2026_08: IN_BETA,
  /** Risers and fallers among what's moving. */
  DISCOVER_SCREEN_TOP_RISERS_FALLERS_2026_08: IN_BETA,
  /** The heatmap. */
  DISCOVER_SCREEN_HEATMAP_2026_08: IN_BETA,
  /** What can be traded on a weekend. */
  DISCOVER_WEEKEND_TRADING_2026_09: IN_BETA,
  /** The weekend goes by New York's clock. Older: `isWeekendTradingWindow`. */
  DISCOVER_WEEKEND_TRADING_NY_TIMEZONE_2026_10: ON,
  /** The broker's watchlists at the end of the screen. */
  DISCOVER_MORE_CATEGORIES_SECTION_2026_08: OFF,
  /** Chips for the subgroups of a market. */
  DISCOVER_SCREEN_SUBGROUP_CHIP_FILTERS_2026_09: OFF,
  /** The economic calendar, and every way to it. */
  ECONOMIC_CALENDAR_2026_07: OFF,
  /** Its filters. */
  ECONOMIC_CALENDAR_FILTERS_2026_08: IN_BETA,
  /** The newer search within a tab. Older: `instruments/screens/search/legacy/`. */
  SEARCH_SCREEN_UPLIFT_2026_02: IN_BETA,

  // Watchlists and price alerts
  /** The tab of the watchlists, and the star that adds to them. */
  WATCHLISTS_PHASE_2_2026_02: IN_BETA,
  /** The user chooses which of the broker's lists to see. */
  FOLLOW_UNFOLLOW_WATCHLISTS_2026_01: IN_BETA,
  /** The broker's lists are sorted by relevance to the user, not by name. */
  SORT_SYMBOLS_BY_VOLUME_2025_01: ON,
  /** Price alerts, and every way to them. */
  PRICE_ALERTS_2025_10: IN_BETA,
  /** Price alerts on demo accounts. */
  PRICE_ALERTS_DEMO_ACCOUNT_2026_01: OFF,
  /** The tab of the alerts that have gone off. */
  TRIGGERED_PRICE_ALERTS_2025_11: OFF,

  // Charts
  /** The newer host. Older: `charts/components/host/legacy/`, once `pending-order/legacy/` has gone. */
  CHART_MVVM_2026_07: OFF,
  /** The newer list and settings of indicators. Older: `ChartIndicatorsModal`, `indicator-settings/legacy/`. */
  CHART_INDICATORS_MODAL_MVVM_2026_08: OFF,
  /** The newer sheet of the orders that begin on the chart. Older: `order-options/legacy/`. */
  CHART_ORDER_OPTIONS_MODAL_MVVM_2026_08: OFF,

  // Orders and positions
  /**
   * A pending order has a screen. Older: both folders `legacy/` in `features/manage-trade/`, and what `SLTPViewModel` has
   * for them alone: `keepsWhatShows`, `protectionDistances` and `takesNoAmounts`.
   */
  MANAGE_PENDING_ORDER_MVVM_2026_06: IN_BETA,
  /** The portfolio can be sorted. Older: the header without it in `PortfolioTradesHeaderTabsView`. */
  POSITION_ORDER_SORTING_2026_06: IN_BETA,
  /** Read nowhere: closing all positions always leaves those in closed markets alone. */
  CLOSE_ALL_POSITIONS_2026_08: OFF,
  /** A new protection begins at a percentage of the price, not at a distance in pips. */
  SLTP_PERCENT_DEFAULT_DISTANCE_2026_07: IN_BETA,
  /** The newer sheet about an order's margin. Older: `MarginRequiredModalView`. */
  MARGIN_REQUIRED_MODAL_UPLIFT_2026_08: OFF,
  /** The newer history. Older: all folders `legacy/` in `features/history/`. */
  HISTORY_SCREEN_UPLIFT_2026_07: OFF,

  // Log-in, registration and application
  /** The app's own log-in. Older: the ways to the identity provider's page, but for the one on that screen. */
  LOGIN_FROM_MOBILE_2026_02: OFF,
  /** Log-in with Google, beside the app's own. */
  LOGIN_WITH_GOOGLE_2026_06: OFF,
  /** Log-in with Apple, beside the app's own. */
  LOGIN_WITH_APPLE_2026_06: OFF,
  /** Registration in the app. Older: `RegisterScreen`, which shows the client area's. */
  NATIVE_REGISTER_STACK_2026_04: OFF,
  /** The application in the app, together with its own log-in. Older: `MainNavigation`. */
  NATIVE_ONBOARDING_02_2026: OFF,
  /** Identity checks in the app. The client area's page stays, for other providers and for failures. */
  SUMSUB_MOBILE_SDK_2026_04: OFF,
  /** Testers need no identity check. Never on for all. */
  SKIP_IDV_FOR_TESTING_2026_08: { beta: false },

  // Accounts, money and profile
  /** A sheet over the whole app tells of an expired account. Older: `UNABLE_TO_FIND_ACTIVE_ACCOUNT` of the gates. */
  EXPIRED_ACCOUNT_2025_09: IN_BETA,
  /** A temporary account is read again on return to the app, and its token renewed once it is a real one. */
  TEMP_ACCOUNT_REFRESH_2026_09: IN_BETA,
  /** Tokens are renewed before a new account is read. */
  FORCE_AUTH_TOKEN_REFRESH_AFTER_ACCOUNT_CREATE_2026_08: OFF,
  /** Buttons for deposits lead to a screen, not to the client area's page. */
  QUICK_DEPOSIT_SCREEN_2026_02: OFF,
  /** The newer profile menu. Older: `profile/screens/profile-menu/legacy/`, and the drawer around the tabs. */
  PROFILE_MENU_REDESIGN_2026_07: OFF,
  /** The newer settings. Older: `legacy/` in `profile/screens/settings/` and in `profile/view-models/`. */
  PROFILE_MENU_SETTINGS_REDESIGN_2026_07: OFF,
  /** The switch for optimised content in the older settings, which take the flag along. */
  OPT_IN_OUT_2024_12: OFF,
  /** The link to refer a friend, in both profile menus. */
  REFER_A_FRIEND_2026_04: IN_BETA,

  // Over all screens
  /** The newer kit's sheets. Older: `EitherSheet`, whose users then take `BottomSheetView`. */
  BASE_MODAL_BOTTOMSHEET_2026_08: OFF,
  /** A blur behind the buttons over the newer profile menu, on iPhones. The plain ground stays for other devices. */
  BLUR_VIEW_2026_07: ON,
  /** Tips that point a new user at a control. */
  EDUCATION_2025_11: IN_BETA,
  /** The question before the system's own, whether notifications may be shown. */
  PUSH_NOTIFICATIONS_PERMISSION_2025_11: IN_BETA,
  /** A push that arrives while the app is open shows as a toast. */
  IN_APP_NOTIFICATIONS_2025_12: IN_BETA,
  /** The question how the user likes the app. */
  SMART_APP_RATING_2026_05: IN_BETA,

  // Languages
  /** Other languages than English. */
  LOCALISATION_2024_04: ON,
  /** More languages where the phone's settings choose. Older: `BASE_LOCALE_CODES`. */
  NEW_TRANSLATION_2024_04: ON,
  /** The language is chosen in the app. Older: the way to the phone's settings, and the flag above. */
  APP_LOCALISATION_2025_02: ON,
  /** Built-in texts win over those delivered over the air. */
  PREFER_BUNDLED_TRANSLATIONS_2026_09: OFF,

  // Monitoring
  /** What is known of the connector's socket goes with everything that monitoring is told. */
  WS_MONITORING_TRACKING_2026_02: IN_BETA,
  /** Monitoring hears when that socket opens and closes. */
  WS_MONITORING_CONNECTION_2026_02: IN_BETA,
  /** Read nowhere yet: the health of that socket's streams. */
  WS_MONITORING_STREAM_HEALTH_2026_08: IN_BETA,
  /** The connector's calls are named in monitoring. */
  ENRICH_CONNECTOR_HTTP_DD_RESOURCES_2026_05: ON,
  /** Read nowhere yet: monitoring hears of errors of those calls. */
  SEND_CONNECTOR_HTTP_DD_ERRORS_2026_05: OFF,
  /** Monitoring gets the events of analytics. */
  DATADOG_ANALYTICS_2026_08: OFF,
  /** Monitoring gets the parameters of screens. */
  DATADOG_TRACK_CONTEXT_TRACKING_2026_08: OFF,
  /** Monitoring notes what the user presses. */
  DATADOG_INTERACTION_TRACKING_2026_08: OFF,

  // Values rather than switches. They stay.
  /** How many milliseconds a price rests in a list before the next one shows. */
  HOME_SYMBOLS_DELAY_2025_06: inBoth(500),
  /** The symbol of each currency. */
  CURRENCY_SYMBOLS_2025_07: inBoth(defaultCurrencySymbolsConfig),
  /** Each language's signs for decimals and thousands. */
  NUMBER_PUNCTUATION_2025_08: { production: toPunctuation(false), beta: toPunctuation(true) },
  /** Whether swaps are shown, and in what unit. */
  SWAP_RATES_2025_06: inBoth(enabledSwapsConfig),
  /** What the broker adds to swaps. */
  SWAP_MARKUP_2026_04: inBoth(defaultSwapPercentageMarkUpConfig),
  /** For how long no call goes to the connector once it has refused one for coming too fast. */
  RATE_LIMITING_2026_03: inBoth(defaultRateLimitingConfig),
  /** Where pages of the client area open: in the browser within the app, or on a screen ("scaWebView"). */
  SCA_WEBVIEW_VARIANT_2026_01: inBoth('legacy'),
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
