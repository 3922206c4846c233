import { observe, runInAction } from 'mobx';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { ConfigStore } from '#/network/config/ConfigStore';
import { env } from '#/network/config/env';
import { openKeyValueStore } from '#/platform/storage/openKeyValueStore';
import { AlternateDomainStore } from './AlternateDomainStore';
import { configActions, SEVEN_DAYS_MS } from './configActions';
import { kelvoConfigState } from './kelvoConfigState';
import { loadKelvoConfiguration } from './loadKelvoConfiguration';
import { startKelvoConfiguration } from './startKelvoConfiguration';

const PRIMARY = kelvoConfigState.primaryDomain;
const buildEnv = { ...env };

type Answer = { status?: number; body?: unknown; afterMs?: number };
type Answers = { config?: Answer; healthy?: Record<string, Answer> };

/** Answers the configuration service and the health checks; whoever is not listed cannot be reached. */
const createNetwork = (answers: Answers) => {
  const asked: string[] = [];
  const fetch = (async (input, init) => {
    const url = String(input);
    const domain = /^https:\/\/healthcheck\.([^/]+)\/$/.exec(url)?.[1];
    asked.push(domain ?? url);
    const answer = domain ? answers.healthy?.[domain] : answers.config;
    await new Promise((resolve, reject) => {
      init?.signal?.addEventListener('abort', () => reject(new Error('aborted')));
      if (answer) setTimeout(resolve, answer.afterMs ?? 1);
    });
    return Response.json(answer?.body ?? { result: 'OK' }, { status: answer?.status ?? 200 });
  }) as typeof globalThis.fetch;
  return { asked, fetch };
};

const listing = (...proxyDomains: string[]): Answer => ({
  body: { proxy_domains: proxyDomains, datadog_proxy_endpoints: [] },
});

const start = (network: ReturnType<typeof createNetwork>) => {
  const configStore = new ConfigStore({ getConfig: () => env });
  return { configStore, load: startKelvoConfiguration({ configStore }, network.fetch) };
};

const load = async (network: ReturnType<typeof createNetwork>) => {
  const running = loadKelvoConfiguration(network.fetch);
  await vi.runAllTimersAsync();
  await running;
};

const remember = (domain: string | undefined) =>
  runInAction(() => {
    kelvoConfigState.alternateDomain = domain;
  });

beforeEach(() => {
  vi.useFakeTimers();
  configActions.clearCache();
  remember(undefined);
  Object.assign(env, buildEnv, {
    APP_ENV: 'prod',
    AUTH0_DOMAIN: `login.${PRIMARY}`,
    AUTH0_TENANT_HOST_PROD: 'tenant.login.test',
    ANONYMOUS_ORVO_CONNECTOR_ADDRESS: `https://connector.${PRIMARY}`,
    ANONYMOUS_ORVO_WS_CONNECTOR_ADDRESS: `wss://connector.${PRIMARY}/ws`,
    BFF_API_ADDRESS: `https://bff.eu.${PRIMARY}/`,
    SCA_API_ADDRESS: 'http://localhost:8090/client-area',
    AUTH0_WEBSITE: `https://${PRIMARY}`,
    NOTIFICATION_API_ADDRESS: `https://notify.${PRIMARY}/api/v1`,
  });
});

afterEach(() => vi.useRealTimers());

describe('where the primary domain is open', () => {
  it('asks once, at the very first start; the next one is done at once and without a request', async () => {
    const network = createNetwork({ config: listing('alt.test', PRIMARY) });
    const { load, configStore } = start(network);
    expect(load.isLoaded).toBe(false);
    await vi.runAllTimersAsync();
    expect(load.isLoaded).toBe(true);
    expect(network.asked).toEqual([expect.stringMatching(/\?env=prod$/)]);
    expect(configStore.BFF_API_ADDRESS).toBe(`https://bff.eu.${PRIMARY}/`);

    const offline = createNetwork({});
    expect(start(offline).load.isLoaded).toBe(true);
    expect(offline.asked).toEqual([]);
  });

  it('asks again in another time zone', async () => {
    await load(createNetwork({ config: listing(PRIMARY) }));
    runInAction(() => {
      kelvoConfigState.cacheTimezone = 'Elsewhere/City';
    });
    await load(createNetwork({ config: listing('alt.test'), healthy: { 'alt.test': {} } }));
    expect(configActions.getDomainInUse()).toBe('alt.test');
  });

  it('does not count as open where the service has named other domains, though none of them was healthy', async () => {
    remember(PRIMARY);
    await load(createNetwork({ config: listing('alt.test') }));
    start(createNetwork({ healthy: { 'alt.test': {} } }));
    await vi.runAllTimersAsync();
    expect(configActions.getDomainInUse()).toBe('alt.test');
  });
});

describe('where the primary domain is blocked', () => {
  it('moves every address to the proxy domain that is first to be healthy', async () => {
    const network = createNetwork({
      config: listing('slow.test', 'down.test', 'evil.test/x?', 'quick.test', 'sick.test'),
      healthy: {
        'slow.test': { afterMs: 50 },
        'quick.test': { afterMs: 10, status: 500 },
        'sick.test': { body: { result: 'DRAINING' } },
      },
    });
    const { load, configStore } = start(network);
    await vi.runAllTimersAsync();

    expect(load.isLoaded).toBe(true);
    expect(network.asked).not.toContain('evil.test/x?');
    expect(configStore.ANONYMOUS_ORVO_WS_CONNECTOR_ADDRESS).toBe('wss://connector.quick.test/ws');
    expect(configStore.BFF_API_ADDRESS).toBe('https://bff.eu.quick.test/');
    expect(configStore.SCA_API_ADDRESS).toBe('http://localhost:8090/client-area');
    expect(env).toMatchObject({
      AUTH0_WEBSITE: 'https://quick.test/',
      NOTIFICATION_API_ADDRESS: 'https://notify.quick.test/api/v1',
      AUTH0_DOMAIN: 'tenant.login.test',
    });
  });

  it('takes names of domains in any case', async () => {
    await load(
      createNetwork({ config: listing('EU.Alt.test'), healthy: { 'eu.alt.test': {}, 'EU.Alt.test': {} } }),
    );
    expect(configActions.getDomainInUse()).toBe('eu.alt.test');
    configActions.clearCache();
    await load(createNetwork({ config: listing(PRIMARY.toUpperCase()) }));
    expect(configActions.isUserInUnblockedRegion()).toBe(true);
  });

  it('later only checks the chosen domain, and when it is ill chooses among the remembered ones', async () => {
    const first = createNetwork({ config: listing('a.test', 'b.test'), healthy: { 'a.test': {} } });
    start(first);
    await vi.advanceTimersByTimeAsync(5);
    const healthy = createNetwork({ healthy: { 'a.test': {} } });
    start(healthy);
    await vi.advanceTimersByTimeAsync(5);
    expect(healthy.asked).toEqual(['a.test']);

    const ill = createNetwork({ healthy: { 'b.test': {} } });
    start(ill);
    await vi.runAllTimersAsync();
    expect(ill.asked).toEqual(['a.test', 'a.test', 'b.test']);
    expect(configActions.getDomainInUse()).toBe('b.test');
  });

  it('settles on one domain, however many look for it at once', async () => {
    const config = listing('a.test', 'b.test');
    const seen: unknown[] = [];
    const stop = observe(kelvoConfigState, () => seen.push(configActions.alternateDomain()));
    const quick = createNetwork({ config, healthy: { 'a.test': { afterMs: 10 } } });
    const slow = createNetwork({ config, healthy: { 'b.test': { afterMs: 20 } } });
    await Promise.all([load(quick), load(slow)]);
    stop();
    expect(new Set(seen.filter(Boolean))).toEqual(new Set(['a.test']));
  });

  it('asks for a newer list once all domains of the last one are dead', async () => {
    await load(createNetwork({ config: listing('a.test', 'b.test'), healthy: { 'a.test': {} } }));
    const moved = createNetwork({ config: listing('c.test'), healthy: { 'c.test': {} } });
    start(moved);
    await vi.advanceTimersByTimeAsync(30_000);
    expect(configActions.getDomainInUse()).toBe('c.test');
  });

  it('tries the domains of an old list while there is no new one', async () => {
    await load(createNetwork({ config: listing('a.test', 'b.test'), healthy: { 'a.test': {} } }));
    vi.setSystemTime(Date.now() + 2 * SEVEN_DAYS_MS);
    await load(createNetwork({ config: listing(), healthy: { 'b.test': {} } }));
    expect(configActions.getDomainInUse()).toBe('b.test');
  });

  it('is still reached after a log-out, whatever the service says', async () => {
    await load(createNetwork({ config: listing('a.test'), healthy: { 'a.test': {} } }));
    configActions.clearCache();
    expect(configActions.getDomainInUse()).toBe('a.test');
    const { configStore } = start(createNetwork({}));
    expect(configStore.BFF_API_ADDRESS).toBe('https://bff.eu.a.test/');
  });

  it.each([
    ['exactly a week old', 0, true],
    ['older', 1, false],
    ['from a clock that was ahead', -SEVEN_DAYS_MS - 1, false],
  ])('a remembered list %s', async (_, beyond, isValid) => {
    await load(createNetwork({ config: listing('a.test'), healthy: { 'a.test': {} } }));
    vi.setSystemTime(kelvoConfigState.cacheLastFetchedAt! + SEVEN_DAYS_MS + beyond);
    expect(configActions.isConfigLocalCacheValid()).toBe(isValid);
  });
});

describe('when nothing can be found out', () => {
  it.each<[string, Answer | undefined]>([
    ['no answer', undefined],
    ['an error status', { status: 503 }],
    ['no list', { body: { proxy_domains: 'alt.test' } }],
    ['an empty list', listing()],
    ['no record', { body: null }],
    ['only dead domains', listing('dead.test')],
  ])('%s: the app starts all the same and the last choice stands', async (_, config) => {
    remember('old.test');
    const { load } = start(createNetwork({ config }));
    await vi.advanceTimersByTimeAsync(10_001);
    expect(load.isLoaded).toBe(true);
    expect(configActions.getDomainInUse()).toBe('old.test');
  });

  it('looks again until a domain is found, and follows each that is found later', async () => {
    const answers: Answers = {};
    const network = createNetwork(answers);
    const { configStore } = start(network);
    await vi.advanceTimersByTimeAsync(60_000);
    expect(configStore.BFF_API_ADDRESS).toBe(`https://bff.eu.${PRIMARY}/`);
    Object.assign(answers, { config: listing('eu.a.test', 'eu.b.test'), healthy: { 'eu.a.test': {} } });
    await vi.runAllTimersAsync();
    expect(configStore.BFF_API_ADDRESS).toBe('https://bff.eu.eu.a.test/');

    answers.healthy = { 'eu.b.test': {} };
    await load(network);
    expect(configStore.BFF_API_ADDRESS).toBe('https://bff.eu.eu.b.test/');

    answers.config = listing(PRIMARY);
    configActions.clearCache();
    await load(network);
    expect(configStore.BFF_API_ADDRESS).toBe(`https://bff.eu.${PRIMARY}/`);
    expect(env.AUTH0_DOMAIN).toBe(`login.${PRIMARY}`);
  });

  it('waits 20 seconds at most; a late answer still reaches the stores that follow', async () => {
    const fetch: typeof globalThis.fetch = async () =>
      ({
        ok: true,
        json: () => new Promise((resolve) => setTimeout(resolve, 30_000, listing(PRIMARY).body)),
      }) as unknown as Response;
    const store = new AlternateDomainStore({
      getAlternateDomain: configActions.alternateDomain,
      subscribe: (listener) => observe(kelvoConfigState, listener),
    });
    await store.initializer.start();
    const { load } = start({ asked: [], fetch });
    await vi.advanceTimersByTimeAsync(19_999);
    expect(load.isLoaded).toBe(false);
    await vi.advanceTimersByTimeAsync(1);
    expect(load.isLoaded).toBe(true);
    expect(store.alternateDomain).toBeUndefined();
    await vi.advanceTimersByTimeAsync(10_000);
    expect(store.alternateDomain).toBe(PRIMARY);
  });

  it.each([
    ['an automated run', { APP_ENV: 'browserstack' }],
    ['a build without a configuration service', { KELVO_CONFIG_API_URL: undefined }],
    ['one whose setting is empty', { KELVO_CONFIG_API_URL: '' }],
  ])('%s asks nothing, at a start or later', async (_, settings) => {
    Object.assign(env, settings);
    const network = createNetwork({});
    expect(start(network).load.isLoaded).toBe(true);
    await load(network);
    expect(network.asked).toEqual([]);
  });
});

it('forgets what was decided for the primary domain of an earlier build', async () => {
  openKeyValueStore('kelvo-config-store').set(
    'kelvo-config-key',
    JSON.stringify({ primaryDomain: 'old.test', alternateDomain: 'old.test', cacheTimezone: 'UTC' }),
  );
  vi.resetModules();
  const fresh = await import('./kelvoConfigState');
  expect(fresh.kelvoConfigState).toEqual({ primaryDomain: PRIMARY });
});
