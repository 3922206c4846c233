/*
 * Drives a real `MobileAuthStore` and `Auth0Service` against a stubbed `fetch`, so that sign-in,
 * renewal and log-out run in full while each test decides what the provider replies. Before each
 * test a store is started and signed in with tokens named 'first'; a later request that finds no
 * queued reply gets 'renewed'. The vault entry 'credentials' outlives a store within one test, so
 * a second `start()` shows what the next launch would find. The shared `steps` array records
 * emptied stores, the biometrics reset and the restart in the order in which they happen.
 */
import { afterEach, beforeEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { openEncryptedStore } from '#/platform/storage/openEncryptedStore';
import { secureStore } from '#/platform/storage/secureStore';
import { createDeferred } from '../../../../test/doubles/createDeferred';
import { nameApplicationStore } from '../logic/applicationStore';
import { LogoutReason } from '../logic/LogoutReason';
import { NoCredentialsError } from '../logic/NoCredentialsError';
import { Auth0Service } from './Auth0Service';
import { MobileAuthStore } from './MobileAuthStore';

/** What the log-out has done, in its order. */
const steps = vi.hoisted((): string[] => []);

// Vitest moves this call above the imports, so `steps` comes from `vi.hoisted` to exist as early.
// The rest of the module stays real; only the emptying becomes a record.
vi.mock('#/platform/storage/openSessionStore', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  clearSessionStores: () => steps.push('stores emptied'),
}));

/**
 * In milliseconds, and well past the 600 seconds for which the test tokens are valid.
 */
const HOUR = 3_600_000;
const FORCED = { forceRefresh: true };

/** The identity provider, whose replies a test may replace one by one. */
const provider = vi.fn<(form: URLSearchParams) => Response | Promise<Response>>();

/**
 * `changes` is spread last, so it can replace a field, or drop it with `undefined`, which JSON
 * leaves out.
 */
const tokens = (name: string, changes?: object) =>
  Response.json({
    id_token: 'id',
    access_token: name,
    refresh_token: `refresh ${name}`,
    expires_in: 600,
    ...changes,
  });
/**
 * A refusal ends a session unless the renewal was asked to spare it, whereas `badGateway` is an
 * outage that leaves the session standing.
 */
const refusal = () => Response.json({ error: 'invalid_grant' }, { status: 403 });
const badGateway = () => new Response('', { status: 502 });

/** Starts with what the vault holds. */
const start = async (services: Partial<ConstructorParameters<typeof MobileAuthStore>[1]> = {}) => {
  const configStore = { AUTH0_DOMAIN: 'identity.test' } as never;
  const store = new MobileAuthStore(
    {
      analyticsStore: { track: async () => {} },
      biometricsStore: { resetStatus },
      configStore,
      featureFlagsStore: {} as never,
    },
    {
      authService: new Auth0Service({ configStore, networkStore: {} as never }),
      reloadApp: () => steps.push('restart'),
      ...services,
    },
  );
  // Awaited, so the vault has been read and a renewal that was due at the start is over before a
  // test looks at the store.
  await store.initializer.start();
  return store;
};

/**
 * Declared after `start`, which reads it only when called, and by then the whole module has been
 * evaluated.
 */
const resetStatus = vi.fn(async () => {
  steps.push('biometrics reset');
});

const signIn = async (store: MobileAuthStore, name: string) => {
  // Queued for one call only: the log-in uses it up, and later requests meet the default reply
  // again.
  provider.mockReturnValueOnce(tokens(name));
  await store.authenticate(name, 'password');
  return store;
};

/**
 * The argument is read through the new spy, which still passes on to the real clock, so time
 * freezes one hour ahead. A second call reads the frozen value and moves it a further hour, enough
 * to outlive tokens fetched in between.
 */
const outliveToken = () => vi.spyOn(Date, 'now').mockReturnValue(Date.now() + HOUR);

/** Keeps the reply to the renewal back, and ends when the provider has been asked. */
const holdRenewal = async <Result>(renew: () => Promise<Result>) => {
  // `asked` tells the test that the request has left, and `reply` lets the test choose when and
  // how it is answered.
  const [asked, reply] = [createDeferred(), createDeferred<Response>()];
  provider.mockImplementationOnce(() => {
    asked.resolve();
    return reply.promise;
  });
  const renewal = renew();
  // Without this wait the test could act before the request is under way, and nothing would
  // overlap.
  await asked.promise;
  // Wrapped in an object, because an async function that returned `renewal` itself would not end
  // before the reply does.
  return { renewal, answer: reply.resolve };
};

let store: MobileAuthStore;

beforeEach(async () => {
  // The reset also drops replies that an earlier test has queued and not used.
  provider.mockReset().mockImplementation(() => tokens('renewed'));
  vi.stubGlobal('fetch', async (_: string, { body }: RequestInit) =>
    provider(new URLSearchParams(String(body))),
  );
  store = await signIn(await start(), 'first');
  // Forgets the set-up, so a test can compare the whole list with its own steps.
  steps.length = 0;
});

afterEach(async () => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  // The vault is shared by all stores here, so a user left in it would be signed in at the start
  // of the next test.
  await secureStore.delete('credentials');
});

describe('a renewal', () => {
  it('that is forced is not satisfied by the tokens that another request is just reading', async () => {
    // Both calls begin in the same turn. The plain one is content with the valid 'first', while
    // the forced one must still go to the provider.
    const both = await Promise.all([store.tryToRefreshTokens(), store.tryToRefreshTokens(FORCED)]);
    expect(both.map((credentials) => credentials?.accessToken)).toEqual(['first', 'renewed']);
  });

  it('that brings no refresh token leaves the last one in use', async () => {
    provider.mockReturnValueOnce(tokens('second', { refresh_token: undefined }));
    await store.tryToRefreshTokens(FORCED);
    // The second renewal has to send 'refresh first' again, since the reply to the first one named
    // no successor.
    await store.tryToRefreshTokens(FORCED);
    expect(provider.mock.lastCall?.[0].get('refresh_token')).toBe('refresh first');
  });

  it('that has failed stays owed while the old token is handed out', async () => {
    // One that may fail without consequences must not make the later ones so.
    await store.refreshTokensWithoutLogout();
    provider.mockReturnValueOnce(badGateway());
    await expect(store.tryToRefreshTokens(FORCED)).rejects.toThrow('502');
    // The old token has not expired, so a plain request returns it without asking the provider,
    // and the debt stays on record.
    expect([(await store.tryToRefreshTokens())?.accessToken, store.isRenewalOwed]).toEqual(['first', true]);
  });

  it('that was put off and made up for does not hold up the next one', async () => {
    outliveToken();
    provider.mockReturnValueOnce(badGateway()).mockReturnValueOnce(tokens('second'));
    await expect(store.tryToRefreshTokens()).rejects.toThrow('502');
    await store.tryToRefreshTokens(FORCED);
    // Moves the clock past the 600 seconds of 'second'. If the delay after the 502 still held,
    // this request would not fetch 'renewed'.
    outliveToken();
    expect((await store.tryToRefreshTokens())?.accessToken).toBe('renewed');
  });

  it.each([
    ['the provider has put off is left to whoever forces it', badGateway, 1],
    ['has met a broken line is tried anew', () => Promise.reject(new TypeError('Failed to fetch')), 2],
  ])('that %s by the next request', async (_, answer, calls) => {
    outliveToken();
    // Clears the count left by the sign-in but keeps the default reply for a second call.
    provider.mockClear().mockImplementationOnce(answer);
    // Neither request is forced. After the 502 the second one leaves the provider alone, which
    // makes one call; after the rejected `fetch` it asks again, which makes two.
    for (const _request of [1, 2]) await store.tryToRefreshTokens().catch(() => {});
    expect(provider).toHaveBeenCalledTimes(calls);
  });

  it('that must not end the session does not end it through a request that joins it', async () => {
    const { answer } = await holdRenewal(() => store.refreshTokensWithoutLogout(FORCED));
    // On its own this request would log out on a refusal. Joined to the milder one, it gets
    // `undefined` and takes no step.
    const joined = store.tryToRefreshTokens();
    answer(refusal());
    expect([await joined, store.isAuthorized, steps]).toEqual([undefined, true, []]);
  });

  it('that a log-in overtakes does not end the new session', async () => {
    const { renewal } = await holdRenewal(() => store.tryToRefreshTokens(FORCED));
    await signIn(store, 'second');
    // The held reply is never released, so the overtaken renewal has to end without it.
    await renewal;
    expect([store.isAuthorized, steps]).toEqual([true, []]);
  });

  it('whose reply arrives after the end of the session is not kept', async () => {
    const { answer } = await holdRenewal(() => store.refreshTokensWithoutLogout(FORCED));
    await store.clearSession();
    answer(tokens('late'));
    // Nothing signals that the late reply has been dealt with, so it gets 50 ms of real time
    // before the vault is read.
    await new Promise((resolve) => setTimeout(resolve, 50));
    expect([store.isAuthorized, await secureStore.read('credentials')]).toEqual([false, undefined]);
  });

  it('that is refused at the start ends the session', async () => {
    // The tokens in the vault are now out of date, which makes the start itself ask for new ones
    // and meet the refusal.
    outliveToken();
    provider.mockReturnValueOnce(refusal());
    expect((await start()).isAuthorized).toBe(false);
    expect([await secureStore.read('credentials'), steps.at(-1)]).toEqual([undefined, 'restart']);
  });

  it('that a guest asks for fails, and does not start the app anew', async () => {
    await store.clearSession();
    await expect(store.tryToRefreshTokens()).rejects.toBeInstanceOf(NoCredentialsError);
    expect(steps).toEqual([]);
  });

  it('that is asked for while the session is being cleared does not start the app anew', async () => {
    // Not awaited yet, so that the next request comes while the clearing is still running.
    const end = store.clearSession();
    await expect(store.tryToRefreshTokens()).rejects.toBeInstanceOf(NoCredentialsError);
    await end;
    expect(steps).toEqual([]);
  });
});

it('a log-in whose answer comes after the next one signs nobody in', async () => {
  const { renewal, answer } = await holdRenewal(() => store.authenticate('slow', 'password'));
  await signIn(store, 'second');
  answer(tokens('slow'));
  await expect(renewal).rejects.toThrow('meanwhile');
  expect(store.credentials?.accessToken).toBe('second');
});

it('a social sign-in knows nothing of the person who left the one before it at the second factor', async () => {
  const signInWithApple = vi.fn();
  const phone = await start({ appleSignInService: { signIn: signInWithApple } });
  const signInAs = (userProfile: object) => {
    signInWithApple.mockResolvedValueOnce({ type: 'success', authorizationCode: 'code', userProfile });
    return phone.loginWithSocial('apple');
  };
  // Meant for Ann's exchange. Bert's finds the default reply and succeeds.
  provider.mockReturnValueOnce(
    Response.json({ error: 'mfa_required', mfa_token: 'factor' }, { status: 403 }),
  );
  expect(await signInAs({ firstName: 'Ann', lastName: 'Lee' })).toMatchObject({ type: 'mfa-required' });
  expect(await signInAs({ email: 'bert@sandbox.test' })).toEqual({ type: 'success' });
  // Ann's names would show up here if the profile of the abandoned sign-in were merged with
  // Bert's.
  expect(phone.socialUserProfile).toEqual({ email: 'bert@sandbox.test' });
});

describe('a vault that fails', () => {
  it('to keep a user does not bring the one before back', async () => {
    vi.spyOn(secureStore, 'write').mockRejectedValueOnce(new Error('full'));
    await signIn(store, 'second');
    expect(store.credentials?.accessToken).toBe('second');
    // The failed write must not leave 'first' in the vault either, so the next start finds a
    // guest.
    expect((await start()).isAuthorized).toBe(false);
  });

  it('to answer leaves a guest in the app, and the user signed in for the next start', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    // Registered before anything can fail, so the real timers return even when an expectation does
    // not hold.
    onTestFinished(() => void vi.useRealTimers());
    // This read never settles, but only once: the second start below reads the vault as usual.
    vi.spyOn(secureStore, 'read').mockReturnValueOnce(new Promise(() => {}));
    const silent = start();
    await vi.advanceTimersByTimeAsync(20_000);
    expect((await silent).isAuthorized).toBe(false);
    expect((await start()).credentials?.accessToken).toBe('first');
  });

  it('to forget a user still keeps the next one', async () => {
    vi.spyOn(secureStore, 'delete').mockRejectedValueOnce(new Error('locked'));
    await store.clearSession();
    await signIn(store, 'second');
    expect((await start()).credentials?.accessToken).toBe('second');
  });
});

it.each([
  ['the user', false, LogoutReason.USER_INITIATED],
  ['the identity provider', true, LogoutReason.NO_CREDENTIALS_FOUND_FOR_LOGGED_IN_USER],
])('when %s ends the session, what was typed for an application is (%j) kept', async (_, isKept, reason) => {
  const application = await openEncryptedStore(nameApplicationStore('ann'));
  application.set('nationality', 'GR');
  // `clearSessionStores` is only recorded here, so what happens to the encrypted store is the
  // doing of `emptyEncryptedStores`.
  await store.logout({ reason });
  expect(application.get('nationality') !== undefined).toBe(isKept);
});

it.each([
  ['ann', true],
  ['bert', false],
])('when %s logs in, what Ann has typed for an application is (%j) kept', async (name, isKept) => {
  const application = await openEncryptedStore(nameApplicationStore('ann'));
  application.set('nationality', 'GR');
  // Only the middle part of the token is filled, with the encoded `sub`, which is enough to tell
  // whose session it is.
  provider.mockReturnValueOnce(tokens(name, { id_token: `.${btoa(JSON.stringify({ sub: name }))}.` }));
  await store.authenticate(name, 'password');
  expect(application.get('nationality') !== undefined).toBe(isKept);
});

it.each([
  ['all goes well', false, ['stores emptied', 'biometrics reset', 'listener', 'stores emptied', 'restart']],
  ['a part fails', true, ['stores emptied', 'listener', 'stores emptied', 'restart']],
])("a log-out empties the user's stores first and last and restarts when %s", async (_, fails, expected) => {
  // The rejection takes the place of the usual implementation, so 'biometrics reset' is missing
  // from the expected list while all later steps remain.
  if (fails) resetStatus.mockRejectedValueOnce(new Error('no sensor'));
  store.onLogoutSuccess(() => steps.push('listener'));
  await store.logout({ reason: LogoutReason.USER_INITIATED });
  expect(steps).toEqual(expected);
});

it.each([
  [LogoutReason.USER_INITIATED, true],
  // It may still hold newer tokens than this one.
  [LogoutReason.NO_CREDENTIALS_FOUND_FOR_LOGGED_IN_USER, false],
])('whether a log-out for "%s" ends a copy of the tab: %s', async (reason, endsOtherTabs) => {
  // The spy passes the call on, so the log-out runs in full and the single call can be compared
  // with its argument.
  const logout = vi.spyOn(Auth0Service.prototype, 'logout');
  await store.logout({ reason });
  expect(logout.mock.calls).toEqual([[{ endsOtherTabs }]]);
});
