import type { AttributionService } from './AttributionService';

const never = () => () => {};

/** Browsers get no campaign from the service: the address of the page tells what there is to know. */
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
