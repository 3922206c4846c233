import { booleanEnv } from '#/network/config/booleanEnv';
import { env } from '#/network/config/env';
import { deviceInfo } from '#/platform/device/deviceInfo';

/** Keeps people who test the released app, and emulators, out of its figures. */
export const skipSegmentTracking = (isTestUser: boolean): boolean =>
  booleanEnv.skipTestUsersTracking && (deviceInfo.isEmulator || isTestUser);

/** A build without analytics has none for anybody, or its test users would be reported to the service. */
export const getSegmentWriteKey = (isTestUser: boolean): string | undefined =>
  env.SEGMENT_WRITE_KEY && skipSegmentTracking(isTestUser) ? '--' : env.SEGMENT_WRITE_KEY;
