import { isIOS } from '#/platform/device/isIOS';
import { createEvent } from '#/platform/events/createEvent';
import { whenIdle } from '#/platform/loading/whenIdle';
import { launchLink } from '#/platform/web-pages/launchLink';
import {
  APPSFLYER_TAG,
  type AttributionService,
  type DeepLinkReport,
  type InstallConversionReport,
} from './AttributionService';

type Sdk = typeof import('./appsFlyerSdk').appsFlyerSdk;

const deepLink = createEvent<DeepLinkReport>();
const installConversion = createEvent<InstallConversionReport>();
const installConversionFailure = createEvent<unknown>();
const appOpen = createEvent<unknown>();
const attributionFailure = createEvent<unknown>();

let starting: Promise<void> | undefined;
let sdk: Sdk | undefined;
let additionalData: Readonly<Record<string, string>> = {};

const followSdk = ({ onDeepLink, onInstallConversionData, ...events }: Sdk): void => {
  onDeepLink(({ deepLinkStatus, data }) => {
    // Without a campaign the data is a text that says what went wrong.
    if (deepLinkStatus === 'ERROR') attributionFailure.report(data);
    else deepLink.report({ deepLinkStatus, data: deepLinkStatus === 'FOUND' ? data : {} });
  });
  onInstallConversionData((answer) => {
    // Android sends its failures by this way too.
    if (answer.status !== 'success') return installConversionFailure.report(answer);
    const { status, data } = answer;
    // The one phone says true, the other "true".
    const is_first_launch = String(data.is_first_launch) === 'true';
    installConversion.report({ status, data: { ...data, is_first_launch } });
  });
  events.onInstallConversionFailure(installConversionFailure.report);
  events.onAppOpenAttribution(appOpen.report);
  events.onAttributionFailure(attributionFailure.report);
};

const startSdk = async (options: Parameters<Sdk['initSdk']>[0]): Promise<void> => {
  await whenIdle();
  const { appsFlyerSdk } = await import('./appsFlyerSdk');
  followSdk(appsFlyerSdk);
  appsFlyerSdk.setAdditionalData(additionalData, () => {});
  await appsFlyerSdk.initSdk(options);
  sdk = appsFlyerSdk;
  // On Android the SDK knows by itself which link has started the app.
  if (isIOS() && launchLink?.includes(APPSFLYER_TAG)) {
    sdk.performOnAppAttribution(launchLink, () => {}, attributionFailure.report);
  }
};

/** The attribution service, in builds that have a key of it. */
export const attribution: AttributionService = {
  setAdditionalData: (data) => {
    additionalData = data;
  },
  start: async ({ devKey, appId, ...options }) => {
    if (!devKey || (isIOS() && !appId)) return;
    // Once: when the screens are built anew, the link that has started the app must not be followed again.
    starting ??= startSdk({ ...options, devKey, appId });
    await starting;
  },
  getInstallationId: (callback) => sdk?.getAppsFlyerUID(callback),
  attributeLink: (link, onSuccess, onFailure) => sdk?.performOnAppAttribution(link, onSuccess, onFailure),
  onDeepLink: deepLink.subscribe,
  onInstallConversionData: installConversion.subscribe,
  onInstallConversionFailure: installConversionFailure.subscribe,
  onAppOpenAttribution: appOpen.subscribe,
  onAttributionFailure: attributionFailure.subscribe,
};
