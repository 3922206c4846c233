/*
 * Reports of the attribution service are turned into analytics events, stored campaign parameters
 * and navigation. followAttribution subscribes first and then starts the service; once that has
 * succeeded, the installation's id is passed to analytics. Links opened from outside are handed to
 * the service, whose answer comes back as a deep link report. Failures are logged and not thrown,
 * so neither analytics nor navigation can break the caller.
 */
import { trackingActions } from '#/features/client-area/stores/trackingState';
import { segmentClient } from '#/features/diagnostics/stores/segmentClient';
import { logger } from '#/logging/logger';
import { booleanEnv } from '#/network/config/booleanEnv';
import { env } from '#/network/config/env';
import { appVersionProvider } from '#/platform/lifecycle/appVersionProvider';
import {
  APPSFLYER_TAG,
  type DeepLinkReport,
  type InstallConversionReport,
} from '#/platform/services/AttributionService';
import { attribution } from '#/platform/services/attribution';
import { incomingLinks } from '#/platform/web-pages/incomingLinks';
import {
  type AppsFlyerNavigationObject,
  isAppsFlyerNavigationObject,
} from '../logic/appsFlyerNavigationObject';
import { createPromiseUID } from '../logic/createPromiseUID';

const TAG = '[AppsFlyerClient] @AppsFlyerClient:';

type Navigate = (target: AppsFlyerNavigationObject) => Promise<void>;

/** Remembers a campaign and tells analytics of it. */
const keepCampaign = (data: DeepLinkReport['data'], source: string): void => {
  // The event is not awaited and its rejection is caught here, so the parameters below are stored
  // even when analytics cannot be reached.
  segmentClient.track('AppsFlyer Onelink Viewed', data).catch((error) => logger.error(TAG, source, error));
  trackingActions.setAppsFlyerUTMAndExpiration(data);
};

const onInstallConversion = ({ status, data }: InstallConversionReport): void => {
  // Later launches carry conversion data too, and would count the same install again without the
  // first launch check. The comparison with true is strict: a text "true" does not pass.
  if (status !== 'success' || data.af_status !== 'Non-organic' || data.is_first_launch !== true) return;
  keepCampaign(data, 'Conversion: First Launch');
};

const onIncomingLink = (link: string): void => {
  // Other links, such as those that open a screen of the app directly, are none of the service's
  // business.
  if (!link.includes(APPSFLYER_TAG)) return;
  attribution.attributeLink(
    link,
    () => {},
    (error) => logger.error(TAG, 'Linking', 'Failed to process a oneLink', error),
  );
};

const identifyInstallation = async (): Promise<void> => {
  try {
    const appsFlyerID = await createPromiseUID(attribution.getInstallationId);
    // Guests have no user id. Analytics knows them by the anonymous one.
    await segmentClient.identify(segmentClient.userInfo.get().userId!, { appsFlyerID });
  } catch (error) {
    logger.error('[AppsFlyerClient] @sendAppsFlyerIDtoSegment:', error);
  }
};

const start = async (): Promise<void> => {
  const { version, buildNumber, nativeVersion, nativeBuildNumber } = appVersionProvider;
  try {
    attribution.setAdditionalData({ version, buildNumber, nativeVersion, nativeBuildNumber });
    await attribution.start({
      devKey: env.APPSFLYER_DEV_KEY,
      appId: env.APPSFLYER_IOS_APP_ID,
      isDebug: booleanEnv.appsFlyerDebugEnabled,
      onInstallConversionDataListener: true,
      onDeepLinkListener: true,
    });
  } catch (error) {
    logger.error('[AppsFlyerClient] @initializeAppsFlyer:', error);
    // Without a started service there is no point in asking for its id, so identification is
    // skipped.
    return;
  }
  await identifyInstallation();
};

/** Listens to the attribution service until the returned function is called. */
export const followAttribution = (navigate: Navigate): (() => void) => {
  const onDeepLink = async ({ deepLinkStatus, data }: DeepLinkReport) => {
    if (deepLinkStatus === 'NOT_FOUND') return;
    // Comes before the target is checked, so a link that leads nowhere still counts for its
    // campaign.
    keepCampaign(data, 'onDeepLink');
    const { deep_link_sub1: target } = data;
    // The guard also makes the JSON.parse below sure to succeed, as it has already parsed the same
    // text.
    if (typeof target !== 'string' || !isAppsFlyerNavigationObject(target)) return;
    try {
      await navigate(JSON.parse(target));
    } catch (error) {
      logger.error('[AppsFlyerClient] @onInitAppsFlyerClient.appsFlyer.onDeepLink:', error);
    }
  };
  // What the service has to say may come as soon as it starts.
  const subscriptions = [
    attribution.onDeepLink(onDeepLink),
    incomingLinks.subscribe(onIncomingLink),
    attribution.onInstallConversionData(onInstallConversion),
    attribution.onInstallConversionFailure((data) => logger.error(TAG, 'Failure Install conversion:', data)),
    attribution.onAppOpenAttribution((data) => logger.info(TAG, 'onAppOpenAttribution data', data)),
    attribution.onAttributionFailure((data) => logger.error(TAG, 'onAppOpenAttribution failure data', data)),
  ];
  // Not awaited, because the caller needs the unsubscribe function at once. start catches its own
  // errors, so no rejection is left unhandled.
  start();
  // Removes the listeners but leaves the service itself running.
  return () => {
    for (const unsubscribe of subscriptions) unsubscribe();
  };
};
