/*
 * Builds the settings with which monitoring starts, from the environment, the app's version and
 * the known domains. Errors pass through a filter and a masking step before they are reported,
 * while the handling of resources is left to the caller.
 */
import { maskSecrets } from '#/logging/describeDetail';
import { booleanEnv } from '#/network/config/booleanEnv';
import { env } from '#/network/config/env';
import { kelvoConfigState } from '#/network/regions/kelvoConfigState';
import { appVersionProvider } from '#/platform/lifecycle/appVersionProvider';
import type { MonitoringConfiguration } from '#/platform/services/MonitoringService';
import { rewriteStackTrace, shouldReportEvent } from './errorEvents';

/**
 * Unset or unreadable text means 100, so everything is sampled. The NaN check keeps a deliberate
 * "0" at 0, which || would turn into 100; "12.5" gives 12.
 */
const readPercentage = (text = ''): number => {
  const percentage = Number.parseInt(text, 10);
  return Number.isNaN(percentage) ? 100 : percentage;
};

/** How monitoring is started. Domains that are found later do not become first-party hosts. */
export const createMonitoringConfig = ({
  mapResource,
}: Pick<MonitoringConfiguration, 'mapResource'>): MonitoringConfiguration => {
  // The version is passed on only when it differs from the installed one: 5.3 running over 5.2
  // gives 5.3, while 5.2 over 5.2 gives undefined.
  const { version, nativeVersion } = appVersionProvider;
  return {
    clientToken: env.DATADOG_CLIENT_TOKEN ?? '',
    applicationId: env.DATADOG_RUM_APPLICATION_ID ?? '',
    environment: env.DATADOG_ENVIRONMENT ?? '',
    version: version === nativeVersion ? undefined : version,
    isTrackingEnabled: booleanEnv.datadogTrackingEnabled,
    sessionSampleRate: readPercentage(env.DATADOG_SAMPLE_RATE),
    resourceTraceSampleRate: readPercentage(env.DATADOG_TRACING_SAMPLE_RATE),
    longTaskThresholdMs: 100,
    firstPartyHosts: [kelvoConfigState.alternateDomain, kelvoConfigState.primaryDomain].flatMap(
      (host) => host || [],
    ),
    mapError: (event) => {
      // Judged on the raw text, before masking could alter the words it looks for.
      if (!shouldReportEvent(event)) return null;
      const { message, stacktrace } = event;
      return {
        ...event,
        message: message && maskSecrets(message),
        stacktrace: stacktrace && rewriteStackTrace(maskSecrets(stacktrace)),
      };
    },
    mapResource,
  };
};
