import { afterEach, expect, it, vi } from 'vitest';
import { changeAppState } from '#/platform/lifecycle/appState.node';
import { biometrics } from '#/platform/security/biometrics.node';
import { BiometricsStore } from './BiometricsStore';

afterEach(() => {
  vi.restoreAllMocks();
});

const createStore = (status?: 'ON' | 'OFF') => {
  // Without a status nothing is stored, as for a user who has never been asked.
  let stored = status && { status };
  const setSync = (value?: { status?: 'ON' | 'OFF' | 'UNDETERMINED' }) => {
    stored = value as typeof stored;
  };
  return new BiometricsStore({
    storage: { tag: '', getSync: () => stored, setSync },
    getReason: () => 'why',
  });
};

it('covers the app of a user who wants that until the phone has recognised them', async () => {
  // Only the first question is refused. Later ones reach the node implementation, whose answer
  // opens the app below.
  const ask = vi.spyOn(biometrics, 'ask').mockResolvedValueOnce('refused');
  const store = createStore('ON');
  // The lock is closed by the constructor, before the initializer runs.
  expect(store.isReady).toBe(true);
  const stop = await store.initializer.start();
  await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(1));
  await vi.waitFor(() => expect(store.isRefused).toBe(true));
  expect(store.isReady).toBe(true);
  // The phone's own question makes the app inactive for a moment, which is no return.
  changeAppState('inactive');
  changeAppState('active');
  expect(ask).toHaveBeenCalledTimes(1);
  // Only a return from the background asks again.
  changeAppState('background');
  changeAppState('active');
  await vi.waitFor(() => expect(store.isReady).toBe(false));
  expect(store.isRefused).toBe(false);
  stop();
});

it('a session that ends behind the lock does not open it', async () => {
  const store = createStore('ON');
  await store.resetStatus();
  expect(store.isReady).toBe(true);
  expect(store.status).toBeUndefined();
});

it.each([
  ['recognised', 'ON', 'OFF'],
  ['refused', 'OFF', 'ON'],
  ['notSetUp', 'UNDETERMINED', 'OFF'],
] as const)('%s: asking gives %s, turning off gives %s', async (answer, asked, turnedOff) => {
  // In the refused row, turning off fails and the guard stays 'ON'.
  vi.spyOn(biometrics, 'ask').mockResolvedValue(answer);
  const store = createStore();
  await store.requestBiometricsPermission();
  expect(store.status).toBe(asked);
  const guarded = createStore('ON');
  await guarded.turnOffBiometrics();
  expect(guarded.status).toBe(turnedOff);
});

it('a phone that keeps its owner from the app is not asked to recognise them', async () => {
  vi.spyOn(biometrics, 'isAllowed').mockResolvedValue(false);
  const store = createStore();
  await store.requestBiometricsPermission();
  // The status is set without putting the question to the user.
  expect(store.status).toBe('UNDETERMINED');
});
