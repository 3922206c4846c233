/*
 * Sets several `Auth0Service` instances side by side as tabs of one browser and checks how they
 * share renewals, newer tokens and log-outs. They have one storage, one set of locks and one
 * stubbed provider in common, and reach one another through the web version of `otherTabs`. The
 * length of `calls` numbers the tokens: the log-in before each test yields 'access 1' and 'refresh
 * 1', the next request 'access 2'. The entries of `calls` therefore tell which refresh token was
 * used, and how often.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { openSessionStore } from '#/platform/storage/openSessionStore';
import { secureStore } from '#/platform/storage/secureStore';
import { createDeferred } from '../../../../test/doubles/createDeferred';
import { Auth0Service } from './Auth0Service';

vi.mock('#/platform/lifecycle/otherTabs', () => import('#/platform/lifecycle/otherTabs.web'));

const FORCED = { forceRefresh: true };
const HOUR = 3_600_000;

/** What each call has shown to the identity provider: a password, or the number of the refresh token. */
const calls: string[] = [];
const answer = vi.fn<() => Response | Promise<Response>>();

/** As browsers have them: one after the other, by name. */
const createLocks = () => {
  const turns = new Map<string, Promise<unknown>>();
  return {
    request: (name: string, { signal }: { signal: AbortSignal }, work: () => Promise<void>) => {
      // Rejects when the caller's signal aborts, which ends the waiting before `work` has begun.
      const patience = new Promise<never>((_, reject) => {
        signal.onabort = () => reject(signal.reason);
      });
      // For the first comer `turns.get` gives `undefined`, which a race takes as settled, so the
      // work begins at once. Later ones wait for the turn before them or for their signal.
      const turn = Promise.race([turns.get(name), patience]).then(work);
      turns.set(name, turn);
      return turn;
    },
  };
};

const tabs: Auth0Service[] = [];
const ended: Auth0Service[] = [];

/** A tab that begins with what the storage holds, as one does that is duplicated, restored or loaded anew. */
const openTab = async () => {
  const tab = new Auth0Service({ configStore: {}, networkStore: {} } as never);
  // Logs the tab out as the app would, and notes who was told.
  tab.onLogoutElsewhere(() => {
    ended.push(tab);
    tab.logout({ endsOtherTabs: true });
  });
  tabs.push(tab);
  // Asked at once, so the tab has looked at the storage before another one changes it.
  await tab.hasValidCredentials();
  return tab;
};

/** A tab that was closed or asleep since its storage held this. */
const reopenTab = async (credentials: string | undefined) => {
  await secureStore.write('credentials', credentials!);
  openSessionStore('credentials-vault').set('isKept', 'yes');
  return openTab();
};

const logIn = async (tab: Auth0Service) => tab.saveCredentials(await tab.authenticate('ann', 'password'));

const readToken = async (tab: Auth0Service) => (await tab.getKeptCredentials())?.accessToken;

beforeEach(async () => {
  calls.length = 0;
  answer.mockImplementation(() =>
    Response.json({
      id_token: 'id',
      access_token: `access ${calls.length}`,
      refresh_token: `refresh ${calls.length}`,
      expires_in: 600,
    }),
  );
  vi.stubGlobal('navigator', { locks: createLocks() });
  vi.stubGlobal('fetch', async (_: string, { body }: RequestInit) => {
    const form = new URLSearchParams(String(body));
    // A log-in carries no refresh token and is noted as 'password'.
    calls.push(form.get('refresh_token') ?? 'password');
    return answer();
  });
  await logIn(await openTab());
});

afterEach(async () => {
  // Comes before the log-outs below, so they do not depend on a clock that nobody moves.
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  // `splice(0)` hands over the tabs and empties the list for the next test.
  for (const tab of tabs.splice(0)) await tab.logout({ endsOtherTabs: false });
  ended.length = 0;
});

it('copies of a tab that need new tokens at once get the same, after one renewal', async () => {
  const copy = await openTab();
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + HOUR);
  // Nobody waits for a time to pass.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const both = await Promise.all([tabs[0]!.refreshTokens({}), copy.refreshTokens({})]);
  expect(both.map(({ accessToken }) => accessToken)).toEqual(['access 2', 'access 2']);
  // Two tabs with expired tokens, yet 'refresh 1' was sent only once.
  expect(calls).toEqual(['password', 'refresh 1']);
});

it('a copy that was away asks for the newest tokens before it renews them', async () => {
  const old = await secureStore.read('credentials');
  await tabs[0]!.refreshTokens(FORCED);
  await tabs[0]!.refreshTokens(FORCED);
  // The reopened tab holds 'refresh 1', but the first tab is at 'refresh 3' by now. Sending its
  // own would show 'refresh 1' a second time.
  await (await reopenTab(old)).refreshTokens(FORCED);
  expect(calls).toEqual(['password', 'refresh 1', 'refresh 2', 'refresh 3']);
  // Polled, because the news reaches the first tab some time after the renewal has ended.
  await expect.poll(() => readToken(tabs[0]!)).toBe('access 4');
});

it('a copy whose question nobody answers renews its own tokens', async () => {
  const old = await secureStore.read('credentials');
  await tabs[0]!.refreshTokens(FORCED);
  // Ended by the provider, so the other one tries for itself.
  await tabs[0]!.logout({ endsOtherTabs: false });
  await (await reopenTab(old)).refreshTokens(FORCED);
  expect(calls).toEqual(['password', 'refresh 1', 'refresh 1']);
});

it('a renewal that fails leaves the next one to the other tab, and stands in the way of none', async () => {
  const copy = await openTab();
  const outliveToken = () => vi.spyOn(Date, 'now').mockReturnValue(Date.now() + HOUR);
  outliveToken();
  answer.mockReturnValueOnce(new Response('', { status: 502 }));
  // The expectation is attached before anything is awaited, so the rejection is handled when it
  // comes.
  const failure = expect(tabs[0]!.refreshTokens({})).rejects.toThrow('502');
  const { accessToken } = await copy.refreshTokens({});
  await failure;
  // The 502 was request 2, so the copy's renewal is request 3. The failure has logged nobody out.
  expect([accessToken, ended]).toEqual(['access 3', []]);
  await expect.poll(() => readToken(tabs[0]!)).toBe('access 3');
  outliveToken();
  expect((await tabs[0]!.refreshTokens({})).accessToken).toBe('access 4');
});

it('a server that refuses good tokens causes no renewals, whichever copy has fetched them', async () => {
  const copy = await openTab();
  await copy.refreshTokens(FORCED);
  for (const tab of [tabs[0]!, copy, tabs[0]!, copy]) {
    // Each tab reports the token it holds as refused. None of the four reports may lead to a
    // renewal, so the forced one remains the only one.
    await tab.refreshTokens({ refusedToken: await readToken(tab) });
    await new Promise((resolve) => setTimeout(resolve, 20));
  }
  expect(calls).toEqual(['password', 'refresh 1']);
});

it('nobody waits for ever for a tab that sleeps in the middle of a renewal', async () => {
  const copy = await openTab();
  const asked = createDeferred();
  answer.mockImplementationOnce(() => {
    asked.resolve();
    return new Promise<never>(() => {});
  });
  tabs[0]!.refreshTokens(FORCED);
  await asked.promise;
  // Installed only once the first tab has sent its request, so the time moved below is that of the
  // waiting copy.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const renewal = copy.refreshTokens(FORCED);
  await vi.advanceTimersByTimeAsync(15_000);
  // Request 2 never gets an answer, and the copy gives up waiting and makes request 3.
  expect((await renewal).accessToken).toBe('access 3');
});

it('a log-out ends the copies, also one that comes back later, and no other log-in of the user', async () => {
  const old = await secureStore.read('credentials');
  const copy = await openTab();
  const other = await openTab();
  // A log-in of its own, request 2, so the log-out of the first tab's session does not concern
  // this tab.
  await logIn(other);
  await tabs[0]!.logout({ endsOtherTabs: true });
  await expect.poll(() => ended).toEqual([copy]);
  // Somebody else comes to the same tab, for long.
  await logIn(tabs[0]!);
  // The new log-in was request 3, and thirty renewals lead to 'access 33'. The end of the old
  // session must still be known after them, when `late` comes back with its tokens.
  for (let renewals = 0; renewals < 30; renewals += 1) await tabs[0]!.refreshTokens(FORCED);
  const late = await reopenTab(old);
  expect(ended).toEqual([copy, late]);
  expect(await Promise.all(tabs.map(readToken))).toEqual(['access 33', undefined, 'access 2', undefined]);
});

it('a log-out is not undone by the new tokens of another tab that are under way', async () => {
  const copy = await openTab();
  // They have been sent when the tab that has renewed them keeps them.
  vi.spyOn(secureStore, 'write').mockImplementationOnce(() => tabs[0]!.logout({ endsOtherTabs: true }));
  await copy.refreshTokens(FORCED);
  await expect.poll(() => ended).toEqual([copy]);
  expect(await Promise.all(tabs.map(readToken))).toEqual([undefined, undefined]);
});

it('where the browser lacks these services, each tab renews for itself', async () => {
  vi.stubGlobal('navigator', {});
  vi.stubGlobal('BroadcastChannel', undefined);
  // Opened after the services were taken away; the tab from the set-up still had them.
  const alone = await openTab();
  await logIn(alone);
  const copy = await openTab();
  for (const tab of [alone, copy]) await tab.refreshTokens(FORCED);
  // The second log-in was request 2, and both tabs send its 'refresh 2', since neither hears of
  // the other's renewal.
  expect(calls).toEqual(['password', 'password', 'refresh 2', 'refresh 2']);
});
