/** The switches and fixed values of a production build. */
const PRODUCTION = {
  APP_ENV: 'prod',
  APPSFLYER_DEBUG_MODE_ENABLED: 'false',
  SKIP_TEST_USERS_TRACKING: 'true',
  ERROR_BOUNDARY_ENABLED: 'true',
  CHART_IQ_ALERT_ENABLED: 'false',
  LOCALISATION_ENABLED: 'true',
  FEATURE_FLAGS_LOCATION_NAME: 'feature_flags_prod_location',
  FEATURE_FLAGS_REFRESH_INTERVAL_MS: '60000',
  MINIMUM_LOG_LEVEL: 'error',
  DATADOG_ENVIRONMENT: 'prd',
  DATADOG_SAMPLE_RATE: '100',
  DATADOG_TRACING_SAMPLE_RATE: '100',
  DATADOG_TRACKING_ENABLED: 'true',
  OTA_UPDATES_ENABLED: 'true',
};

/**
 * Hosts, identifiers and keys of a deployment. The machine that builds the app has them in its environment. Whoever
 * has the app can read them, so no secret may be among them.
 */
const SETTINGS = [
  'ANONYMOUS_ORVO_CONNECTOR_ADDRESS',
  'ANONYMOUS_ORVO_WS_CONNECTOR_ADDRESS',
  'APPSFLYER_DEV_KEY',
  'APPSFLYER_IOS_APP_ID',
  'AUTH0_CLIENT_ID',
  'AUTH0_DOMAIN',
  'AUTH0_AUDIENCE',
  'AUTH0_WEBSITE',
  'GOOGLE_IOS_CLIENT_ID',
  'GOOGLE_WEB_CLIENT_ID',
  'BFF_API_ADDRESS',
  'SCA_API_ADDRESS',
  'SEGMENT_WRITE_KEY',
  'LOGO_VERSION',
  'SUBMIT_BUG_MENU_OPTION_ENABLED',
  'DEV_DEBUG_MENU_ENABLED',
  'TRADING_SDK_INTERCEPTOR_ENABLED',
  'OTT_TERMS_LINK',
  'OPT_SEGMENT_PROXY',
  'OPT_SEGMENT_DEBUG_LOGGING',
  'DATADOG_CLIENT_TOKEN',
  'DATADOG_RUM_APPLICATION_ID',
  'DATADOG_ENVIRONMENT',
  'NOTIFICATION_API_ADDRESS',
  'PUSH_STREAM_ADDRESS',
  'LAUNCH_DARKLY_MOBILE_KEY',
  'LAUNCH_DARKLY_CLIENT_SIDE_ID',
  'KELVO_CONFIG_API_URL',
  'PHRASE_DISTRIBUTION_ID',
  'PHRASE_ENVIRONMENT_ID',
  'TRANSLATIONS_ADDRESS',
  'WEBSITE_ADDRESS',
  'FLAG_IMAGES_ADDRESS',
  'REACHABILITY_URL',
  'GOOGLE_PLAY_ADDRESS',
  'APP_STORE_ADDRESS',
  'PRIMARY_DOMAIN',
  'FLAGS_ADDRESS',
  'FLAGS_STREAM_ADDRESS',
  'FLAGS_EVENTS_ADDRESS',
  'STAFF_EMAIL_DOMAINS',
  'SUPPORT_EMAIL',
  'SCA_CLAIMS_ADDRESS',
  'AUTH0_TENANT_HOST_DEV',
  'AUTH0_TENANT_HOST_BETA',
  'AUTH0_TENANT_HOST_PROD',
  'SERVICE_DESK_ADDRESS',
  'TWITTER_ADDRESS',
  'TWITTER_HANDLE',
  'FACEBOOK_ADDRESS',
  'FACEBOOK_PAGE_ID',
  'LINKEDIN_ADDRESS',
  'LINKEDIN_COMPANY_ID',
  'YOUTUBE_ADDRESS',
  'YOUTUBE_CHANNEL_ID',
] as const;

/** A build that shows testers what is coming. */
const BETA = { FEATURE_FLAGS_LOCATION_NAME: 'feature_flags_beta_location' };

/** A build that talks to the sandbox, the broker on the developer's own machine. */
const development = (sandbox: string, flags: DevelopmentFlags) => ({
  ...(flags === 'newest' && BETA),
  APP_ENV: 'dev',
  MINIMUM_LOG_LEVEL: 'debug',
  DEV_DEBUG_MENU_ENABLED: 'true',
  ANONYMOUS_ORVO_CONNECTOR_ADDRESS: `${sandbox}/connector`,
  ANONYMOUS_ORVO_WS_CONNECTOR_ADDRESS: `${sandbox.replace(/^http/, 'ws')}/ws`,
  BFF_API_ADDRESS: `${sandbox}/bff`,
  SCA_API_ADDRESS: `${sandbox}/client-area`,
  AUTH0_DOMAIN: `${sandbox}/identity`,
  AUTH0_CLIENT_ID: 'sandbox',
  AUTH0_AUDIENCE: sandbox,
  AUTH0_WEBSITE: sandbox,
  SCA_CLAIMS_ADDRESS: 'https://claims.zelvarin.test',
  FLAGS_ADDRESS: `${sandbox}/flags`,
  LAUNCH_DARKLY_MOBILE_KEY: 'sandbox',
  LAUNCH_DARKLY_CLIENT_SIDE_ID: 'sandbox',
  PUSH_STREAM_ADDRESS: `${sandbox}/push/stream`,
  TRANSLATIONS_ADDRESS: `${sandbox}/translations`,
  WEBSITE_ADDRESS: `${sandbox}/website`,
  FLAG_IMAGES_ADDRESS: `${sandbox}/flag-images`,
  PHRASE_DISTRIBUTION_ID: 'trading-client',
  PHRASE_ENVIRONMENT_ID: 'development',
  KELVO_CONFIG_API_URL: `${sandbox}/regions/api/v1/config`,
  REACHABILITY_URL: `${sandbox}/generate_204`,
  PRIMARY_DOMAIN: 'zelvarin.test',
  SUBMIT_BUG_MENU_OPTION_ENABLED: 'true',
  SERVICE_DESK_ADDRESS: `${sandbox}/website`,
  TWITTER_ADDRESS: `${sandbox}/website/social/twitter`,
  FACEBOOK_ADDRESS: `${sandbox}/website/social/facebook`,
  LINKEDIN_ADDRESS: `${sandbox}/website/social/linkedin`,
  YOUTUBE_ADDRESS: `${sandbox}/website/social/youtube`,
  OTT_TERMS_LINK: `${sandbox}/website/one-tap-trading-terms`,
});

export type BuildEnvironment = Record<string, string | undefined>;

/** The newest screens that there are, or those that users have. */
export type DevelopmentFlags = 'newest' | 'production';

/** The settings of one build: the production values, those of a beta or development build, then the machine's own. */
export const buildEnvironment = (
  name: string,
  {
    sandbox = 'http://localhost:8090',
    flags = 'newest',
    settings = {},
  }: { sandbox?: string; flags?: DevelopmentFlags; settings?: BuildEnvironment } = {},
): BuildEnvironment => {
  const own = SETTINGS.filter((key) => settings[key] !== undefined).map((key) => [key, settings[key]]);
  return {
    ...PRODUCTION,
    APP_ENV: name,
    ...(name === 'beta' && BETA),
    ...(name === 'dev' && development(sandbox, flags)),
    ...Object.fromEntries(own),
  };
};

/** Android takes none above it. */
const HIGHEST_BUILD_NUMBER = 2_100_000_000;

/**
 * By this number the back end retires old builds, and the phones' stores know the newest. So each build for a real
 * broker needs a higher one.
 */
export const readBuildNumber = (name: string, { APP_BUILD_NUMBER: text }: BuildEnvironment): number => {
  if (!text && name === 'dev') return 1;
  const number = Number(text);
  if (Number.isInteger(number) && number > 0 && number <= HIGHEST_BUILD_NUMBER) return number;
  throw new Error(
    `APP_BUILD_NUMBER must be a whole number from 1 to ${HIGHEST_BUILD_NUMBER}, and higher for each new build.`,
  );
};
