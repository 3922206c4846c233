import type { AttributionService } from './AttributionService';

const never = () => () => {};

/** No attribution service is part of the app yet, so nobody ever reports a campaign. */
export const attribution: AttributionService = {
  setAdditionalData: () => {},
  start: async () => {},
  getInstallationId: () => {},
  attributeLink: () => {},
  onDeepLink: never,
  onInstallConversionData: never,
  onInstallConversionFailure: never,
  onAppOpenAttribution: never,
  onAttributionFailure: never,
};
