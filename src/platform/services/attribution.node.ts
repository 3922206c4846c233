import { createEvent } from '#/platform/events/createEvent';
import type { AttributionService, DeepLinkReport, InstallConversionReport } from './AttributionService';

const deepLink = createEvent<DeepLinkReport>();
const installConversion = createEvent<InstallConversionReport>();
const installConversionFailure = createEvent<unknown>();
const appOpen = createEvent<unknown>();
const attributionFailure = createEvent<unknown>();

/** A test may put other functions here. */
export const attribution: AttributionService = {
  setAdditionalData: () => {},
  start: async () => {},
  getInstallationId: (callback) => callback(undefined, 'installation-1'),
  attributeLink: (_link, onSuccess) => onSuccess(),
  onDeepLink: deepLink.subscribe,
  onInstallConversionData: installConversion.subscribe,
  onInstallConversionFailure: installConversionFailure.subscribe,
  onAppOpenAttribution: appOpen.subscribe,
  onAttributionFailure: attributionFailure.subscribe,
};

/** What the service would report by itself. */
export const reports = {
  deepLink: deepLink.report,
  installConversion: installConversion.report,
  installConversionFailure: installConversionFailure.report,
  appOpen: appOpen.report,
  attributionFailure: attributionFailure.report,
};
