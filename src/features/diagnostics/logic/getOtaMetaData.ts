import { appVersionProvider } from '#/platform/lifecycle/appVersionProvider';
import type { MonitoringAttributes } from '#/platform/services/MonitoringService';

/** Which code runs: an update over the air replaces the installed version by another. */
export const getOtaMetaData = (): MonitoringAttributes => {
  const { version, buildNumber, nativeVersion, nativeBuildNumber } = appVersionProvider;
  return { version, buildNumber, nativeVersion, nativeBuildNumber };
};
