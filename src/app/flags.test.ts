import { reaction, when } from 'mobx';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { setLogTarget } from '#/logging/logger';
import { selectFeatureFlags } from '#/network/feature-flags/defaultFeatureFlagValues';
import { FlagClient } from '#/network/feature-flags/FlagClient';
import { LaunchDarklyFeatureFlagRepository } from '#/network/feature-flags/LaunchDarklyFeatureFlagRepository';
import { lastFlags } from '#/network/feature-flags/lastFlags';
import { type RunningSandbox, startSandbox } from '../../sandbox/startSandbox';
import { createDeferred } from '../../test/doubles/createDeferred';
import { pointAppAt } from '../../test/pointAppAt';
import { RootStore } from './RootStore';

/** Off in the app and on in the sandbox. */
const GENERATION = 'PROFILE_MENU_REDESIGN_2026_07';
/** A flag that the sandbox does not send by itself. */
const UNSENT = 'SKIP_IDV_FOR_TESTING_2026_08';

const realFetch = globalThis.fetch;
let sandbox: RunningSandbox;
let app: RootStore;
let stopApp = () => {};
let addresses: string[];
let log: string;
/** Stands between the app and the flag service. Without a reply of its own it lets the request through. */
let gateway: (context: { kind: string }) => Response | undefined | Promise<Response | undefined>;

const post = (path: string, body: object) =>
  realFetch(`${sandbox.address}${path}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
  });
const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
const badGateway = () => new Response('', { status: 502 });
const silence = () => new Promise<never>(() => {});
const isNewest = () => app.featureFlagsStore.get(GENERATION).payload;

/** Starts the app as it was left. Gives each generation that the screens have had since they could be drawn. */
const startApp = (): boolean[] => {
  stopApp();
  const client = new FlagClient();
  const builtIn = selectFeatureFlags('feature_flags_prod_location');
  const started = new RootStore({
    featureFlagProvider: new LaunchDarklyFeatureFlagRepository(builtIn, client),
  });
  const { featureFlagsStore: flags } = started;
  const generations: boolean[] = [];
  const stopWatching = reaction(
    () => (flags.ready ? [flags.get(GENERATION).payload, flags.getStable(GENERATION).payload] : []),
    (values) => generations.push(...new Set(values.filter((value) => value !== generations.at(-1)))),
  );
  stopApp = () => {
    stopWatching();
    started.initializer.clear();
    started.networkStore.connectorWebSocketClient.disconnect();
    client.close();
  };
  app = started;
  app.initializer.start();
  return generations;
};

const signIn = async () => {
  await when(() => !app.authStore.isLoading);
  await app.authStore.authenticate('ann@sandbox.test', 'sandbox');
  await when(() => !!app.userProfileStore.userProfile && !!app.activeAccount, { timeout: 3000 });
};

beforeEach(async () => {
  sandbox = await startSandbox();
  pointAppAt(sandbox);
  addresses = [];
  log = '';
  gateway = () => undefined;
  lastFlags.forget('guest');
  lastFlags.forget('user');
  setLogTarget((_level, ...line) => {
    log += JSON.stringify(line);
  });
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (address, request) => {
    addresses.push(String(address));
    const isForFlags = String(address).startsWith(`${sandbox.address}/flags`);
    return (isForFlags && (await gateway(JSON.parse(String(request?.body))))) || realFetch(address, request);
  });
});

afterEach(async () => {
  await app.authStore.clearSession();
  stopApp();
  vi.restoreAllMocks();
  await sandbox.close();
});

describe('the first start', () => {
  it('is not ready for a request that was overtaken, and does not wait behind it', async () => {
    const [guest, user] = [createDeferred<Response>(), createDeferred<undefined>()];
    gateway = ({ kind }) => (kind === 'guest' ? guest.promise : user.promise);
    const generations = startApp();
    await signIn();
    await pause(50);
    expect(app.featureFlagsStore.ready).toBe(false);
    user.resolve(undefined);
    await when(() => app.featureFlagsStore.ready, { timeout: 1000 });
    guest.resolve(Response.json({ [GENERATION]: { value: false, version: 1 } }));
    await pause(50);
    expect(generations).toEqual([true]);
  });

  it.each([
    ['a 502', badGateway],
    ['no network', () => Promise.reject(new TypeError('Failed to fetch'))],
    ['a refusal', () => new Response('', { status: 401 })],
    ["a hotel's log-in page", () => new Response('<html>')],
    ['no flags', () => Response.json({})],
  ])('waits no longer after %s', async (_, reply) => {
    gateway = reply;
    const generations = startApp();
    await when(() => app.featureFlagsStore.ready, { timeout: 900 });
    expect(generations).toEqual([false]);
  });

  it.each([
    ['a 502', badGateway],
    ['silence', silence],
  ])('gets its flags by itself after %s', { timeout: 15_000 }, async (_, reply) => {
    gateway = reply;
    startApp();
    await vi.waitFor(() => expect(addresses.join()).toContain('/flags/'));
    gateway = () => undefined;
    await when(isNewest, { timeout: 10_000 });
  });

  it('keeps the built-in value of a flag that comes with another type', async () => {
    await post('/flags', { HOME_SYMBOLS_DELAY_2025_06: '250', BLUR_VIEW_2026_07: 0 });
    startApp();
    await when(isNewest, { timeout: 3000 });
    const { featureFlagsStore: flags } = app;
    expect(flags.get('HOME_SYMBOLS_DELAY_2025_06').payload).toBe(500);
    expect(flags.get('BLUR_VIEW_2026_07').payload).toBe(true);
  });
});

describe.each(['a guest', 'a user'])('the next start of %s', (who) => {
  const offForGuests: typeof gateway = ({ kind }) =>
    who === 'a user' && kind === 'guest'
      ? Response.json({ [GENERATION]: { value: false, version: 1 } })
      : undefined;

  beforeEach(async () => {
    gateway = offForGuests;
    startApp();
    await when(() => app.featureFlagsStore.ready);
    if (who === 'a user') await signIn();
    await when(isNewest, { timeout: 3000 });
  });

  it.each([
    ['all is well', offForGuests, false],
    ['the flag service answers 502', badGateway, false],
    ['the flag service is silent', silence, false],
    ['everything answers 502', () => undefined, true],
  ])('has the last flags at once and throughout when %s', async (_, reply, http502) => {
    gateway = reply;
    await post('/sandbox/faults', { http502 });
    const generations = startApp();
    await when(() => app.featureFlagsStore.ready, { timeout: 900 });
    await when(() => !app.authStore.isLoading && !app.userProfileStore.isLoading, { timeout: 3000 });
    await pause(200);
    expect(generations).toEqual([true]);
  });

  it('goes back to the built-in value of a flag that the service no longer sends', async () => {
    gateway = () => Response.json({ [UNSENT]: { value: true, version: 1 } });
    startApp();
    await when(() => app.featureFlagsStore.get(UNSENT)?.payload === true, { timeout: 3000 });
    expect(isNewest()).toBe(false);
  });

  it('takes what has changed meanwhile', async () => {
    await post('/flags', { [UNSENT]: true });
    startApp();
    await when(() => app.featureFlagsStore.get(UNSENT)?.payload === true, { timeout: 3000 });
  });
});

it.each([
  ['other values', () => Response.json({ [GENERATION]: { value: false, version: 1 } })],
  ['other flags', () => Response.json({ CHART_MVVM_2026_07: { value: true, version: 1 } })],
  ['no answer', badGateway],
])("a log-out ends the user's flags, though the service is down and the guest had %s", async (_, reply) => {
  gateway = ({ kind }) => (kind === 'guest' ? reply() : undefined);
  startApp();
  await when(() => app.featureFlagsStore.ready);
  await signIn();
  await when(() => app.featureFlagsStore.getStable(GENERATION).payload, { timeout: 3000 });
  gateway = silence;
  await app.authStore.clearSession();
  expect([isNewest(), app.featureFlagsStore.getStable(GENERATION).payload]).toEqual([false, false]);
  expect(lastFlags.read('user')).toBeUndefined();
});

it('asks for the accounts before the profile, or it would ask twice for the flags of a user', async () => {
  startApp();
  await signIn();
  const asked = addresses.map((address) => address.split('/client-area/api')[1]).filter(Boolean);
  expect(asked.slice(0, 2)).toEqual(['/accounts/all', '/users/me']);
});

it('names the user in the body alone, and calls nobody but the sandbox', async () => {
  const contexts: object[] = [];
  gateway = (context) => {
    contexts.push(context);
    return new Response('', { status: 401 });
  };
  startApp();
  await signIn();
  const key = String(app.userProfileStore.userProfile?.id);
  await vi.waitFor(() => expect(contexts.at(-1)).toMatchObject({ kind: 'multi', user: { key } }));
  // Closing would send the events that wait.
  stopApp();
  await pause(50);
  expect(new Set(addresses.flatMap((address) => address.match(/\/flags.*/) ?? []))).toEqual(
    new Set(['/flags/sdk/evalx/sandbox/context']),
  );
  expect(addresses.filter((address) => !address.startsWith('http://localhost:'))).toEqual([]);
  expect(JSON.stringify(contexts)).not.toContain('@');
  expect(log).not.toContain(`\\"key\\":\\"${key}`);
});
