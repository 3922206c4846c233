/*
 * Checks the event store as `createAppAnalyticsStore` puts it together, with the real Segment and
 * Datadog providers over mocked clients. `createStore` builds a new store on demand, while
 * `client` and `datadogStore` are shared and have their calls cleared after each test. The tests
 * cover the context merged into events, a provider that fails, and the switch that leaves out
 * emulators and test users.
 */
import { runInAction } from 'mobx';
import { afterEach, expect, it, vi } from 'vitest';
import { setLogTarget } from '#/logging/logger';
import { booleanEnv } from '#/network/config/booleanEnv';
import { env } from '#/network/config/env';
import { deviceInfo } from '#/platform/device/deviceInfo';
import { appVersionProvider } from '#/platform/lifecycle/appVersionProvider';
import { FakeFeatureFlagProvider } from '../../../../test/doubles/FakeFeatureFlagProvider';
import { getSegmentWriteKey } from '../logic/skipSegmentTracking';
import { createAppAnalyticsStore } from './createAppAnalyticsStore';
import { DatadogAnalyticsProvider } from './DatadogAnalyticsProvider';
import { SegmentAnalyticsProvider } from './SegmentAnalyticsProvider';
import { testUserState } from './testUserState';

const client = { track: vi.fn(async () => {}), flush: vi.fn(async () => {}) };
const datadogStore = { trackAction: vi.fn(async () => {}) };
/**
 * The flag is off unless a test asks for it, which keeps the Datadog provider silent by default.
 */
const createStore = (isMonitored = false) => {
  const flag = { type: 'boolean', payload: isMonitored, enabled: isMonitored } as const;
  const featureFlagsStore = new FakeFeatureFlagProvider({ DATADOG_ANALYTICS_2026_08: flag });
  return createAppAnalyticsStore(
    { activeTradingAccountStore: { activeAccountId: '' }, localeStore: { locale: 'de' } },
    {
      providers: [
        new SegmentAnalyticsProvider(client),
        new DatadogAnalyticsProvider({ datadogStore, featureFlagsStore }),
      ],
      tradeChannel: 'app_and',
      deviceInfoModule: deviceInfo,
      appVersionProvider,
    },
  );
};

afterEach(() => {
  vi.clearAllMocks();
  // The device module is shared, so a row with an emulator would otherwise mark the rows after it
  // too.
  deviceInfo.isEmulator = false;
});

it('adds the context to every event, and lets the event have the last word', async () => {
  const store = createStore();
  await store.track('User Logged Out');
  await store.track('Instrument Clicked', { is_ai_powered: true, symbol: 'EURUSD' });
  const context = { locale: 'de', tradeChannel: 'app_and', trading_account_id: undefined };
  // The first event gets `is_ai_powered: false` without naming it; the second says `true` itself
  // and keeps it.
  expect(client.track.mock.calls).toEqual([
    ['User Logged Out', expect.objectContaining({ ...context, is_ai_powered: false })],
    ['Instrument Clicked', expect.objectContaining({ ...context, is_ai_powered: true, symbol: 'EURUSD' })],
  ]);
  expect(datadogStore.trackAction).not.toHaveBeenCalled();
});

it('goes on when one of its providers fails, and says so once', async () => {
  const log = vi.fn();
  setLogTarget(log);
  client.track.mockRejectedValue(new Error('full'));
  const store = createStore(true);
  await store.track('Menu Clicked');
  await store.track('Menu Clicked');
  // Both events reach the second provider although the first one rejected each time.
  expect(datadogStore.trackAction).toHaveBeenCalledTimes(2);
  expect(log).toHaveBeenCalledTimes(1);
  // `clearAllMocks` forgets the calls but leaves the rejection in place, so it has to be undone
  // here for the tests that follow.
  client.track.mockResolvedValue();
});

// The columns are the switch, the emulator, the test user, the expected write key and the expected
// number of calls. Either mark is enough to leave events out, but only while the switch is on: the
// last row has both marks and still sends.
it.each([
  [true, true, false, '--', 0],
  [true, false, true, '--', 0],
  [true, false, false, 'key', 1],
  [false, true, true, 'key', 1],
])('leaves out emulators and test users (switch %s, emulator %s, test user %s)', async (...row) => {
  const [isSwitchOn, isEmulator, isTestUser, writeKey, calls] = row;
  booleanEnv.skipTestUsersTracking = isSwitchOn;
  deviceInfo.isEmulator = isEmulator;
  runInAction(() => {
    testUserState.isTestUser = isTestUser;
  });
  env.SEGMENT_WRITE_KEY = undefined;
  // A key that is not configured stays `undefined` in every row; the expected value of the row
  // applies once there is one.
  expect(getSegmentWriteKey(isTestUser)).toBeUndefined();
  env.SEGMENT_WRITE_KEY = 'key';
  expect(getSegmentWriteKey(isTestUser)).toBe(writeKey);
  const store = createStore();
  await store.track('Menu Clicked');
  await store.flush();
  expect(client.track).toHaveBeenCalledTimes(calls);
  // The flush is held back together with the events.
  expect(client.flush).toHaveBeenCalledTimes(calls);
});
