/*
 * A page has no installed app beneath it, so the native version and build number repeat those of
 * the build values.
 */
import { buildValues } from './buildValues';

const { APP_VERSION: version = '', APP_BUILD_NUMBER: buildNumber = '', APP_BUNDLE_ID = '' } = buildValues;

export const appVersionProvider = {
  version,
  buildNumber,
  nativeVersion: version,
  nativeBuildNumber: buildNumber,
  getBundleId: (): string => APP_BUNDLE_ID,
  getApplicationName: (): string => globalThis.document?.title ?? '',
};
