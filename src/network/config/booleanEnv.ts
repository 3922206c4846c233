/*
 * Turns the textual switches of an environment into named booleans. The shared result is worked
 * out when the module loads, so later changes to env do not reach it.
 */
import { type Environment, env } from './env';

/** A switch is on only when its value is exactly this text. */
export const stringToBoolean = (value: unknown): boolean => value === 'true';

/**
 * Launch arguments arrive decoded: the argument true has become a boolean and counts as off, while
 * "true" with its quotes decodes to text and counts as on.
 */
export const convertEnvToBoolean = (values: Environment) => ({
  chartAlertEnabled: stringToBoolean(values.CHART_IQ_ALERT_ENABLED),
  localisationEnabled: stringToBoolean(values.LOCALISATION_ENABLED),
  errorBoundaryEnabled: stringToBoolean(values.ERROR_BOUNDARY_ENABLED),
  debugMenuEnabled: stringToBoolean(values.DEV_DEBUG_MENU_ENABLED),
  tradingSDKInterceptorEnabled: stringToBoolean(values.TRADING_SDK_INTERCEPTOR_ENABLED),
  submitBugReportEnabled: stringToBoolean(values.SUBMIT_BUG_MENU_OPTION_ENABLED),
  appsFlyerDebugEnabled: stringToBoolean(values.APPSFLYER_DEBUG_MODE_ENABLED),
  skipTestUsersTracking: stringToBoolean(values.SKIP_TEST_USERS_TRACKING),
  datadogTrackingEnabled: stringToBoolean(values.DATADOG_TRACKING_ENABLED),
  otaUpdatesEnabled: stringToBoolean(values.OTA_UPDATES_ENABLED),
});

/** The switches of the build, read once. */
export const booleanEnv = convertEnvToBoolean(env);
