/*
 * Drives the process through an observable state object and watches by spies what reaches the
 * monitoring module. Each test builds its own process with a `DatadogStore` that is not
 * initialized yet, then marks it as ready, in time or too late. The tests cover the first reports,
 * the changes after them, the end of following, and a start that runs out of time.
 */
import { observable, observableRef, runInAction } from 'mobx';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { monitoring } from '#/platform/services/monitoring';
import { FakeFeatureFlagProvider } from '../../../../test/doubles/FakeFeatureFlagProvider';
import { DatadogPopulateProcess } from './DatadogPopulateProcess';
import { DatadogStore } from './DatadogStore';

const reports = {
  addAttributes: vi.spyOn(monitoring, 'addAttributes'),
  setUser: vi.spyOn(monitoring, 'setUser'),
  setAccount: vi.spyOn(monitoring, 'setAccount'),
  setInteractionTracking: vi.spyOn(monitoring, 'setInteractionTracking'),
};

const createProcess = () => {
  // Plays five of the stores at once, since each is read only for its own fields. `context` is
  // held by reference, so it stays the plain object that was put in.
  const state = observable(
    {
      isAuthorized: false,
      userProfile: undefined as { id: number; firstName: string; email: string } | undefined,
      requestAccountId: '',
      isNetworkReachable: undefined as boolean | undefined,
      context: { address: 'wss://one.test' },
      isTracked: false,
    },
    { context: observableRef },
  );
  const flag = (payload: boolean) => ({ type: 'boolean', payload, enabled: payload }) as const;
  const featureFlagsStore = new FakeFeatureFlagProvider({
    DATADOG_INTERACTION_TRACKING_2026_08: flag(true),
    // A getter, so that the flag follows `state.isTracked` whenever it is read.
    get WS_MONITORING_TRACKING_2026_02() {
      return flag(state.isTracked);
    },
  });
  const datadogStore = new DatadogStore();
  const process = new DatadogPopulateProcess(
    {
      datadogStore,
      featureFlagsStore,
      networkInfoStore: state,
      authStore: state,
      userProfileStore: state,
      activeTradingAccountStore: state,
      websocketConnectorContext: state,
    },
    { segmentClient: { anonymousId: 'device-1' } },
  );
  return { state, datadogStore, process };
};

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
});

afterEach(() => vi.useRealTimers());

it('tells monitoring who uses the app, and follows them in and out', async () => {
  const { state, datadogStore, process } = createProcess();
  const start = process.initializer.start();
  // The switch is already being followed here, but it is not applied before monitoring is ready.
  expect(reports.setInteractionTracking).not.toHaveBeenCalled();
  datadogStore.setIsInitialized(true);
  await start;
  expect(reports.setInteractionTracking).toHaveBeenLastCalledWith(true);
  expect(reports.setUser).toHaveBeenLastCalledWith(undefined);
  // A reachability that is not known yet is reported as `false`.
  expect(reports.addAttributes).toHaveBeenCalledWith({ isNetworkReachable: false });
  // People are followed after the context, so their attributes are the last to be sent at the
  // start.
  expect(reports.addAttributes).toHaveBeenLastCalledWith({ anonymousId: 'device-1', isLoggedIn: false });

  // One action, so the reaction that reads all three values runs once, with the new ones together.
  // The numeric id 7 goes out as '7'.
  runInAction(() => {
    state.isAuthorized = true;
    state.userProfile = { id: 7, firstName: 'Ann', email: 'a@b.test' };
    state.requestAccountId = 'default:1001';
  });
  const extraInfo = { tradingAccountId: 'default:1001' };
  expect(reports.setUser).toHaveBeenLastCalledWith({ id: '7', name: 'Ann', email: 'a@b.test', extraInfo });
  expect(reports.setAccount).toHaveBeenLastCalledWith('default:1001');

  process.initializer.clear();
  runInAction(() => {
    state.requestAccountId = '';
  });
  // The account was emptied after `clear`, and that change no longer reaches monitoring.
  expect(reports.setAccount).toHaveBeenLastCalledWith('default:1001');
});

it('reports the connection only while its flag is on, from the next change', async () => {
  const { state, datadogStore, process } = createProcess();
  datadogStore.setIsInitialized(true);
  await process.initializer.start();
  reports.addAttributes.mockClear();
  runInAction(() => {
    state.isTracked = true;
  });
  // The flag is read when a context is reported, but is not itself followed, so turning it on
  // sends nothing.
  expect(reports.addAttributes).not.toHaveBeenCalled();
  runInAction(() => {
    state.context = { address: 'wss://two.test' };
  });
  expect(reports.addAttributes.mock.calls).toEqual([[{ websocketContext: { address: 'wss://two.test' } }]]);
});

it('gives up when monitoring does not start, but for the recording of taps', async () => {
  const { datadogStore, process } = createProcess();
  const start = process.initializer.start();
  // Attached before the time runs out, as a rejection that nobody handles yet would be reported as
  // unhandled.
  const outcome = expect(start).rejects.toThrow();
  await vi.advanceTimersByTimeAsync(10_000);
  await outcome;
  datadogStore.setIsInitialized(true);
  expect(reports.addAttributes).not.toHaveBeenCalled();
  // Monitoring became ready only after the start had failed. The reaction for taps was set up
  // before the wait and still fires; the others were never made.
  expect(reports.setInteractionTracking).toHaveBeenCalledExactlyOnceWith(true);
});
