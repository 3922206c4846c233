/*
 * Runs the app's stores against a sandbox of the test's own. `withSandbox` has `setUp` start the
 * sandbox, point the app at it and reset state that outlives a test; `startStores` then builds a
 * `RootStore`, which `signIn` needs. Calling `startStores` again stops the app before it but keeps
 * its storage, as after a restart. `tearDown` ends the sessions, clears the storage and searches
 * the log collected meanwhile for secrets.
 */
import { runInAction, when } from 'mobx';
import { afterEach, beforeEach, expect, vi } from 'vitest';
import { RootStore } from '#/app/RootStore';
import { notificationState } from '#/features/notifications/stores/notificationState';
import { setLogTarget } from '#/logging/logger';
import { connectorLead, connectorTime } from '#/network/connector/connectorTime';
import { defaultFeatureFlagValues } from '#/network/feature-flags/defaultFeatureFlagValues';
import { FlagClient } from '#/network/feature-flags/FlagClient';
import { LaunchDarklyFeatureFlagRepository } from '#/network/feature-flags/LaunchDarklyFeatureFlagRepository';
import { networkState } from '#/network/status/networkState';
import { clearKeyValueStores } from '#/platform/storage/openKeyValueStore.node';
import { secureStore } from '#/platform/storage/secureStore';
import { brokerNow } from '../sandbox/people/tokens';
import { type RunningSandbox, startSandbox } from '../sandbox/startSandbox';
import { deskControls } from './deskControls';
import { pointAppAt } from './pointAppAt';

let sandbox: RunningSandbox;
/**
 * Apps that are started and not yet stopped. `splice(0)` empties the list as it hands them over,
 * so none is stopped twice.
 */
const apps: RootStore[] = [];
/**
 * Belongs to the newest app. `stop` closes whichever client is here, so the old app has to stop
 * before `startStores` puts in a new one.
 */
let flags: FlagClient;
let log = '';

export const readLog = () => log;

export const sandboxAddress = () => sandbox.address;

const post = (path: string, body: object) =>
  fetch(`${sandbox.address}${path}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
  });

export const setFaults = (faults: object) => post('/sandbox/faults', faults);

export const setFlags = (flags: object) => post('/flags', flags);

/**
 * Takes a function, because no sandbox runs yet when this module loads and each test starts
 * another.
 */
export const desk = deskControls(() => sandbox.address);

export const clearFaults = () => fetch(`${sandbox.address}/sandbox/faults`, { method: 'DELETE' });

const stop = (app: RootStore) => {
  // A process that has ended renews nothing. Its timers live on here, and would write to the next one's vault.
  app.authService.refreshTokens = () => new Promise(() => {});
  app.initializer.clear();
  app.foregroundStore.initializer.clear();
  app.networkStore.connectorWebSocketClient.disconnect();
  flags.close();
};

/** Starts the app as it was left: what it has stored is still there. */
export const startStores = async (atOnce?: (app: RootStore) => unknown): Promise<RootStore> => {
  for (const app of apps.splice(0)) stop(app);
  flags = new FlagClient();
  const app = new RootStore({
    featureFlagProvider: new LaunchDarklyFeatureFlagRepository(defaultFeatureFlagValues, flags),
  });
  apps.push(app);
  app.initializer.start();
  // Runs before the wait below, so a test can act on or observe an app that is still loading.
  atOnce?.(app);
  await when(() => !app.authStore.isLoading && app.networkInfoStore.isNetworkReachable !== undefined);
  return app;
};

export const signIn = async (app: RootStore, name = 'ann') => {
  await app.authStore.authenticate(`${name}@sandbox.test`, 'sandbox');
  await when(() => app.userProfileStore.userProfile !== undefined, { timeout: 3000 });
  await when(() => app.tradingAccountsStore.hasSuccessfullyLoaded, { timeout: 3000 });
};

export const setConnected = (isConnected: boolean) =>
  runInAction(() => {
    networkState.isNetworkConnected = isConnected;
  });

/**
 * Counts from this call on. The spy still lets the requests through, and `tearDown` removes it.
 */
export const countTokenCalls = () => {
  const calls = vi.spyOn(globalThis, 'fetch');
  return () => calls.mock.calls.filter(([address]) => String(address).endsWith('/oauth/token')).length;
};

/** Moves the phone's clock, which then runs on. The broker's stays right. */
export const movePhoneClock = (ms: number) => {
  // Moves add up, because `Date.now` already holds the earlier one: two calls with 60,000 leave
  // the phone 120,000 ms ahead of where it began.
  const offset = Date.now() - brokerNow() + ms;
  vi.spyOn(Date, 'now').mockImplementation(() => brokerNow() + offset);
};

const setUp = async () => {
  sandbox = await startSandbox();
  pointAppAt(sandbox);
  // Nobody was away in the test before.
  runInAction(() => {
    notificationState.missedSince = {};
  });
  runInAction(() => connectorLead.set(0));
  connectorTime.isConfirmed = false;
  log = '';
  setLogTarget((_level, message, details) => {
    // Both forms are needed: JSON writes an `Error` as {} and loses its message, while the string
    // form of a plain object hides its fields.
    log += `${message} ${details.map((detail) => `${detail} ${JSON.stringify(detail)}`).join(' ')}\n`;
  });
};

const tearDown = async () => {
  // Read before the sessions are cleared, since the log is searched for these tokens at the end.
  const tokens = await secureStore.read('credentials');
  for (const app of apps.splice(0)) {
    await app.authStore.clearSession();
    stop(app);
  }
  clearKeyValueStores();
  vi.restoreAllMocks();
  setConnected(true);
  await sandbox.close();
  for (const secret of ['"sandbox"', ...Object.values(JSON.parse(tokens ?? '{}')).filter(isLongText)]) {
    expect(log).not.toContain(secret);
  }
};

/**
 * Shorter values could turn up in a log by chance, so the search starts at 21 characters.
 */
const isLongText = (value: unknown): value is string => typeof value === 'string' && value.length > 20;

/** Gives each test of the file a sandbox for the app without its screens, and fails one that logs a secret. */
export const withSandbox = () => {
  beforeEach(setUp);
  afterEach(tearDown);
};
