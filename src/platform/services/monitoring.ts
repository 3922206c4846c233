/*
 * Sends reports to Datadog, or only to the log where the configuration has no client token or the
 * SDK fails to start. Reporting calls await one shared promise, which the start settles with
 * either set of functions, so a report made earlier is held back and not lost. Without a start
 * they stay pending. The switch for interaction tracking stands apart: it is a plain variable that
 * takes effect at once and is read for each action event.
 */
import type * as DatadogSdk from '@datadog/mobile-react-native';
import { logger } from '#/logging/logger';
import { whenIdle } from '#/platform/loading/whenIdle';
import { hideQueries } from './hideQueries';
import { logOnlyMonitoring } from './logOnlyMonitoring';
import type { MonitoringConfiguration, MonitoringService } from './MonitoringService';

type Sdk = typeof DatadogSdk;

/**
 * Off until somebody turns it on, so taps are dropped at first even where the configuration
 * enables tracking.
 */
let isInteractionTrackingOn = false;

const createSdkConfiguration = (sdk: Sdk, config: MonitoringConfiguration) => {
  const { clientToken, environment, isTrackingEnabled } = config;
  return new sdk.CoreConfiguration(clientToken, environment, sdk.TrackingConsent.GRANTED, {
    site: 'US1',
    uploadFrequency: sdk.UploadFrequency.FREQUENT,
    verbosity: sdk.SdkVerbosity.INFO,
    version: config.version,
    logsConfiguration: {},
    rumConfiguration: {
      applicationId: config.applicationId,
      trackInteractions: isTrackingEnabled,
      trackResources: isTrackingEnabled,
      // On phones `fetch` does without XMLHttpRequest and is watched only when asked for by name.
      trackFetchResources: isTrackingEnabled,
      trackErrors: isTrackingEnabled,
      nativeCrashReportEnabled: isTrackingEnabled,
      trackBackgroundEvents: isTrackingEnabled,
      longTaskThresholdMs: config.longTaskThresholdMs,
      nativeLongTaskThresholdMs: config.longTaskThresholdMs,
      sessionSampleRate: config.sessionSampleRate,
      resourceTraceSampleRate: config.resourceTraceSampleRate,
      firstPartyHosts: config.firstPartyHosts.map((match) => ({
        match,
        propagatorTypes: [sdk.PropagatorType.DATADOG],
      })),
      errorEventMapper: config.mapError,
      resourceEventMapper: config.mapResource,
      // Runs for each event, so the switch works without a new start of the SDK. Null drops the
      // event. A tap passes only if both the configuration and the switch allow it; other actions
      // pass in any case.
      actionEventMapper: (event) =>
        event.type === sdk.RumActionType.TAP && !(isTrackingEnabled && isInteractionTrackingOn)
          ? null
          : event,
    },
  });
};

/** Reports are side matters: one that fails is logged and bothers nobody. */
const attempt = async (report: Promise<void>): Promise<void> => {
  try {
    await report;
  } catch (error) {
    logger.warn('[monitoring] A report failed', error);
  }
};

type Reports = Omit<MonitoringService, 'start' | 'setInteractionTracking'>;

/**
 * User, account and attributes go without `attempt`, so a failure there reaches the caller, while
 * a failed action, error, line or view ends in the log.
 */
const createSdkReports = ({ DdLogs, DdRum, DdSdkReactNative, ErrorSource, RumActionType }: Sdk): Reports => ({
  addAction: (name, attributes, type) =>
    attempt(DdRum.addAction(type ? RumActionType.TAP : RumActionType.CUSTOM, name, attributes)),
  addError: ({ message, source, stack, attributes, timestampMs }) => {
    const errorSource = source === 'network' ? ErrorSource.NETWORK : ErrorSource.SOURCE;
    return attempt(DdRum.addError(message, errorSource, stack, attributes, timestampMs));
  },
  logInfo: (message, attributes) => attempt(DdLogs.info(message, attributes)),
  startView: ({ key, name, attributes }) => attempt(DdRum.startView(key, name, attributes)),
  addAttributes: (attributes) => DdSdkReactNative.addAttributes(attributes),
  setUser: (user) => (user ? DdSdkReactNative.setUserInfo(user) : DdSdkReactNative.clearUserInfo()),
  setAccount: (id) => (id ? DdSdkReactNative.setAccountInfo({ id }) : DdSdkReactNative.clearAccountInfo()),
});

/**
 * Set as soon as the promise below is created, thus before any start can run. Only its first call
 * counts.
 */
let settleReports: (reports: Reports) => void;

/** Settled by the start. What is reported before waits for it. */
const reports = new Promise<Reports>((resolve) => {
  settleReports = resolve;
});

const startSdk = async (config: MonitoringConfiguration): Promise<Sdk> => {
  await whenIdle();
  // The import at the top is of types alone, so the SDK is loaded here and not at all without a
  // client token.
  const sdk = await import('@datadog/mobile-react-native');
  // Must be read before the SDK initializes, or it would be the SDK's own handler that is put
  // back.
  const handler = ErrorUtils.getGlobalHandler();
  await hideQueries(() => sdk.DdSdkReactNative.initialize(createSdkConfiguration(sdk, config)));
  // The SDK puts a handler of its own before the app's, which reports each error already.
  ErrorUtils.setGlobalHandler(handler);
  return sdk;
};

/** The monitoring service, in builds that have access to it. */
export const monitoring: MonitoringService = {
  start: async (config) => {
    try {
      settleReports(config.clientToken ? createSdkReports(await startSdk(config)) : logOnlyMonitoring);
    } catch (error) {
      // Settled before the error goes on, or whatever awaits the reports would hang for good.
      settleReports(logOnlyMonitoring);
      throw error;
    }
  },
  addAction: async (...action) => (await reports).addAction(...action),
  addError: async (error) => (await reports).addError(error),
  logInfo: async (...line) => (await reports).logInfo(...line),
  startView: async (view) => (await reports).startView(view),
  addAttributes: async (attributes) => (await reports).addAttributes(attributes),
  setUser: async (user) => (await reports).setUser(user),
  setAccount: async (id) => (await reports).setAccount(id),
  setInteractionTracking: (isOn) => {
    isInteractionTrackingOn = isOn;
  },
};
