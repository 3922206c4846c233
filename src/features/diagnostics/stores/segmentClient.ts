import { env } from '#/network/config/env';
import { appVersionProvider } from '#/platform/lifecycle/appVersionProvider';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { MmkvStorage } from '#/state/MmkvStorage';
import { getSegmentWriteKey } from '../logic/skipSegmentTracking';
import { AnalyticsClient } from './AnalyticsClient';
import { segmentActions } from './segmentState';
import { testUserState } from './testUserState';

/** The one analytics client of the app. Whether the user is a test user counts from the next start on. */
export const segmentClient = new AnalyticsClient({
  writeKey: getSegmentWriteKey(testUserState.isTestUser),
  endpoint: env.OPT_SEGMENT_PROXY,
  flushIntervalMs: 1000,
  storage: segmentActions,
  app: { version: appVersionProvider.nativeVersion, build: appVersionProvider.nativeBuildNumber },
  installation: new MmkvStorage({ instance: openKeyValueStore('device'), key: 'analytics-installation' }),
  isLogging: env.OPT_SEGMENT_DEBUG_LOGGING === 'true',
});
