/*
 * Runs the phones' variants of the update code against mocked Expo modules. One shared object,
 * phone, holds what the mocks answer and the listeners that the code hands over, so a test can
 * play the system: bring the app to the front or report a new state. Each test loads the modules
 * afresh, after it has chosen whether there is an update server.
 */
import type { UpdatesNativeStateMachineContext } from 'expo-updates';
import { beforeEach, expect, it, vi } from 'vitest';

/**
 * Mock factories are lifted above the imports and constants of the module, so what they share has
 * to be hoisted as well.
 */
const phone = vi.hoisted(() => ({
  hasServer: true,
  isLibraryLoaded: false,
  comeBack: (_status: string) => {},
  change: (_event: { context: object }) => {},
  restart: vi.fn(),
  restartIntoUpdate: vi.fn(),
  check: vi.fn(),
  fetch: vi.fn(),
}));

vi.mock('expo', () => ({
  requireOptionalNativeModule: () => ({ isEnabled: phone.hasServer }),
  reloadAppAsync: phone.restart,
}));
vi.mock('expo-constants', () => ({ default: {} }));
vi.mock('expo-updates', () => {
  // The factory runs only when something imports the library, which shows whether the code got by
  // without it.
  phone.isLibraryLoaded = true;
  return {
    checkForUpdateAsync: phone.check,
    fetchUpdateAsync: phone.fetch,
    reloadAsync: phone.restartIntoUpdate,
    latestContext: {},
    addUpdatesStateChangeListener: (listener: typeof phone.change) => {
      phone.change = listener;
    },
    ...Object.fromEntries(
      ['channel', 'createdAt', 'emergencyLaunchReason', 'isEmbeddedLaunch', 'manifest'].map((name) => [
        name,
        null,
      ]),
    ),
    runtimeVersion: '',
    updateId: null,
  };
});
vi.mock('./appState', () => ({
  appState: {
    subscribe: (listener: typeof phone.comeBack) => {
      phone.comeBack = listener;
      return () => {};
    },
  },
}));

/**
 * The async variant also lets promises settle between timers. Its 100 ms are far less than the
 * pause between two checks.
 */
const settle = () => vi.advanceTimersByTimeAsync(100);

/** With their endings the names mean the phones' variants. */
const load = async (hasServer: boolean) => {
  phone.hasServer = hasServer;
  // Whether there is a server is a value fixed when its module loads, so the modules must be
  // evaluated again to see another answer.
  vi.resetModules();
  phone.isLibraryLoaded = false;
  return { ...(await import('./otaUpdates.ts')), ...(await import('./reloadApp.ts')) };
};

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  // Idle time becomes a fake timer, which settle then runs.
  vi.stubGlobal('requestIdleCallback', (run: () => void) => setTimeout(run));
});

it('without an update server nothing is looked for, and the app just restarts', async () => {
  const { onUpdateInstalled, reloadApp } = await load(false);
  onUpdateInstalled(() => {});
  phone.comeBack('active');
  await settle();
  await reloadApp();
  expect(phone.isLibraryLoaded).toBe(false);
  expect(phone.restart).toHaveBeenCalledOnce();
});

it('tells once of an update, however often it is found and whatever failed before', async () => {
  const { onUpdateInstalled, reloadApp } = await load(true);
  const onUpdate = vi.fn();
  phone.check.mockRejectedValueOnce(new Error('offline'));
  phone.check.mockResolvedValueOnce({ isAvailable: false });
  phone.check.mockResolvedValue({ isAvailable: true });
  phone.fetch.mockRejectedValueOnce(new Error('offline'));
  phone.fetch.mockResolvedValue({ isNew: true });
  onUpdateInstalled(onUpdate);
  await settle();

  const told: number[] = [];
  // The subscription has already checked once and failed, so visit 0 comes too early and adds no
  // check. Visit 1 finds nothing, visit 2 finds an update but fails to fetch it, visit 3 fetches
  // it and tells, and visit 4 finds it again in silence. That makes 0, 0, 0, 1, 1 calls, and visit
  // + 1 checks each time.
  for (let visit = 0; visit < 5; visit += 1) {
    phone.comeBack('active');
    await settle();
    expect(phone.check).toHaveBeenCalledTimes(visit + 1);
    told.push(onUpdate.mock.calls.length);
    vi.advanceTimersByTime(300_000);
    phone.comeBack('background');
  }
  expect(told).toEqual([0, 0, 0, 1, 1]);
  await reloadApp();
  expect([phone.restart, phone.restartIntoUpdate].map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
});

it('shows developers what the phone reports, also after one of two has stopped listening', async () => {
  await load(true);
  const { updateService } = await import('./updateService.ts');
  const [first, second] = [vi.fn(), vi.fn()];
  const stop = updateService.subscribe(first);
  updateService.subscribe(second);
  const report = (context: Partial<UpdatesNativeStateMachineContext>) => phone.change({ context });
  report({ isChecking: true });
  stop();
  // The server sends the app back to the code that it was installed with.
  report({ isUpdatePending: true, rollback: { commitTime: '2026-03-04' } });
  // The first listener heard only the report before it stopped, the second heard both.
  expect([first, second].map(({ mock }) => mock.calls.length)).toEqual([1, 2]);
  expect(updateService.getState()).toMatchObject({
    isUpdatePending: true,
    downloadedUpdate: { commitTime: '2026-03-04' },
  });
  // The same object must come back while nothing changes, as React's useSyncExternalStore asks of
  // a snapshot.
  expect(updateService.getState()).toBe(updateService.getState());
});
