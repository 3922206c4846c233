import { booleanEnv } from '#/network/config/booleanEnv';
import { env } from '#/network/config/env';
import { deviceInfo } from '#/platform/device/deviceInfo';

/** Keeps people who test the released app, and emulators, out of its figures. */
export const skipSegmentTracking = (isTestUser: boolean): boolean =>
  booleanEnv.skipTestUsersTracking && (deviceInfo.isEmulator || isTestUser);

export const getSegmentWriteKey = (isTestUser: boolean): string | undefined =>
  skipSegmentTracking(isTestUser) ? '--' : env.SEGMENT_WRITE_KEY;
