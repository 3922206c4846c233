/*
 * Exercises the identity step against a pretend server, a spied phone check and a mocked browser,
 * all under fake timers. Most cases go through open(), which builds a step and shows it. A case
 * then changes the server object or the mocks, presses Continue or moves the clock, and reads the
 * mode, the error text and the call counts. The step sees a change on the server when a fetch or
 * onDone copies it into the snapshot, so a case can hold what the server knows apart from what the
 * app knows.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { RootStore } from '#/app/RootStore';
import { LocaleStore } from '#/localisation/LocaleStore';
import { env } from '#/network/config/env';
import type { FeatureFlagsStore } from '#/network/feature-flags/FeatureFlagsStore';
import { changeAppState } from '#/platform/lifecycle/appState.node';
import { identityCheck } from '#/platform/services/identityCheck.node';
import { setBrowserUser } from '#/platform/web-pages/inAppBrowser.node';
import { setRootStore } from '#/root/getRootStore';
import {
  type IdentityVerificationInfo,
  type OnboardingLocalState,
  UNKNOWN_VERIFICATION,
} from '../logic/verificationInfo';
import { InternalVerifyIdentityStep } from './InternalVerifyIdentityStep';

/**
 * Shares its origin with the AUTH0_WEBSITE that beforeEach sets, which is what makes it the client
 * area's own page here. PROVIDER_PAGE lies on another host and must get no sign-in tokens.
 */
const OWN_PAGE = 'https://my.zelvarin.test/verification/identity';
const PROVIDER_PAGE = 'https://check.provider.test/p/1?lang=en';

/**
 * Spied on without a replacement, so a case that sets no result of its own runs the node
 * implementation.
 */
const launch = vi.spyOn(identityCheck!, 'launch');
const dismiss = vi.spyOn(identityCheck!, 'dismiss');
const visit = vi.fn(async (_address: string) => ({ type: 'success' }));
const getTokens = vi.fn(async () => ({ text1: 'secret', text2: 'secret', user_id: 1 }));
/**
 * Copied before any hook runs, so that afterEach can put back what beforeEach overwrites in the
 * shared env object.
 */
const { APP_ENV, AUTH0_WEBSITE } = env;

beforeEach(() => {
  vi.useFakeTimers();
  Object.assign(env, { APP_ENV: 'prod', AUTH0_WEBSITE: 'https://my.zelvarin.test' });
  setBrowserUser(visit);
});
afterEach(() => {
  vi.useRealTimers();
  vi.clearAllMocks();
  Object.assign(env, { APP_ENV, AUTH0_WEBSITE });
  setBrowserUser(undefined);
});

/**
 * Shows a new step for a user whose check is required, unless the identity argument says
 * otherwise. The flags are looked up by name, and one that is not given reads as false.
 */
const open = async (
  identity: Partial<IdentityVerificationInfo> = {},
  flags: Record<string, boolean | string> = {},
) => {
  // Cases change server.identity after opening. The step does not notice until read() has run.
  const server = {
    identity: { ...UNKNOWN_VERIFICATION.identityVerification, state: 'required', ...identity },
  };
  const local: OnboardingLocalState = {};
  const getInfo = () => ({
    ...UNKNOWN_VERIFICATION,
    user: { email: 'ida@b.test', country: 'ZA' } as never,
    identityVerification: { ...server.identity } as IdentityVerificationInfo,
    localState: local,
  });
  // What the app knows of it until it asks again.
  let known = getInfo();
  // Brings the snapshot up to date, as an answer from the server would. Both fetchVerificationInfo
  // and onDone go through here, which is why the step may trust its snapshot after awaiting
  // onDone.
  const read = () => {
    known = getInfo();
    return known;
  };
  const fetchVerificationInfo = vi.fn(async () => ({ info: read(), isFresh: true }));
  const onDone = vi.fn(async () => {
    read();
  });
  const stores = {
    featureFlagsStore: { get: (name: string) => ({ payload: flags[name] ?? false }) } as FeatureFlagsStore,
    localeStore: new LocaleStore(),
    networkStore: {
      bffHttpClient: { getSumsubToken: async () => ({ accessToken: 'token' }) },
      scaHttpClient: { getTokens },
    },
    themeStore: { isDark: false },
    toastStore: { show: () => {} },
  };
  setRootStore(stores as unknown as RootStore);
  const step = new InternalVerifyIdentityStep(
    {
      context: { onDone },
      onContactSupportPress: () => {},
      stores,
      verificationStore: {
        fetchVerificationInfo,
        getVerificationInfoSnapshot: () => known,
        updateLocalState: async (patch) => {
          Object.assign(local, patch);
        },
      },
    },
    { Component: () => null },
  );
  // With isEvEligible set and the check still required, this already starts the polling, so such
  // cases need no press.
  await step.onBeforeStepShow(getInfo());
  // isDone asks with the state of the server at that moment, not with the snapshot, and so needs
  // no fetch before it.
  return { step, server, onDone, fetchVerificationInfo, isDone: () => step.isCompleted(getInfo()) };
};

// Each row pairs a fallbackPath with the start of the address that should open. Undefined means
// that nothing may open, as for an address without a scheme, one with plain http, or none.
it('signs the user in on the client area’s own page, and on nobody else’s', async () => {
  for (const [fallbackPath, address] of [
    ['/verification/identity', OWN_PAGE],
    [OWN_PAGE, OWN_PAGE],
    [PROVIDER_PAGE, PROVIDER_PAGE],
    ['//check.provider.test/p/1', undefined],
    ['http://localhost/p/1', undefined],
    [null, undefined],
  ] as const) {
    // Other pages of the client area may open on a screen of the app.
    const { step } = await open({ fallbackPath }, { SCA_WEBVIEW_VARIANT_2026_01: 'scaWebView' });
    await step.onContinue();
    const visited = visit.mock.lastCall?.[0];
    // Cleared within the loop, or a row that opens nothing would find the address of the row
    // before it.
    visit.mockClear();
    // Compares just the beginning, because the own page carries sign-in values after it. Where
    // address is undefined, slice keeps the whole string, so any visit at all fails the row.
    expect(visited?.slice(0, address?.length)).toBe(address);
    expect(visited?.includes('secret') ?? false).toBe(address === OWN_PAGE);
  }
});

// The two presses at once must give one visit, since the second finds the request loading. The
// page then leaves the result open, so the next press calls onDone first, learns of
// "pending-review" and returns before a second visit.
it('reads the application after the page, and before the page opens once more', async () => {
  const { step, server, onDone } = await open({ fallbackPath: PROVIDER_PAGE, provider: 'web' });
  visit.mockResolvedValueOnce({ type: 'cancel' });
  expect(step.mode).toBe('launch');
  await Promise.all([step.onContinue(), step.onContinue()]);
  expect([visit.mock.calls.length, onDone.mock.calls.length, step.launchErrorMessage]).toEqual([
    1,
    1,
    'Your identity check isn’t finished yet. Press Continue to carry on.',
  ]);
  server.identity.state = 'pending-review';
  await step.onContinue();
  expect([visit.mock.calls.length, step.launchErrorMessage]).toEqual([1, undefined]);
});

// An approved check counts as completed, so even an eligible user gets "launch" and no polling on
// showing the step. Continue then calls onDone once and opens nothing.
it('whoever goes back to a check that is done is neither checked again nor led on at once', async () => {
  const { step, onDone, fetchVerificationInfo } = await open({
    state: 'approved',
    fallbackPath: PROVIDER_PAGE,
    isEvEligible: true,
  });
  expect([step.mode, fetchVerificationInfo.mock.calls.length]).toEqual(['launch', 0]);
  await step.onContinue();
  expect([visit.mock.calls.length, onDone.mock.calls.length]).toEqual([0, 1]);
});

it('a page that could not be opened was cancelled by nobody', async () => {
  // The own page needs tokens before it can open. When they cannot be had, there is no visit, and
  // the text must speak of an unavailable check instead of a cancelled one.
  getTokens.mockRejectedValueOnce(new Error('offline'));
  const { step } = await open({ fallbackPath: OWN_PAGE });
  await step.onContinue();
  expect([visit.mock.calls.length, step.launchErrorMessage]).toEqual([
    0,
    'Identity verification is currently unavailable.',
  ]);
});

// The server still says "required" here, so isDone can be true only through what the step wrote to
// the local state.
it('a tester can be spared the check', async () => {
  const { step, isDone } = await open({ fallbackPath: OWN_PAGE }, { SKIP_IDV_FOR_TESTING_2026_08: true });
  await step.onContinue();
  expect([visit.mock.calls.length, isDone()]).toEqual([0, true]);
});

const ON_PHONE = { SUMSUB_MOBILE_SDK_2026_04: true };

// The check on the phone needs both the provider "sumsub" and the flag. Each row has one of the
// two, and so ends on the page.
it.each([
  ['sumsub', {}],
  ['web', ON_PHONE],
] as const)('the page of "%s" opens with the flags %j', async (provider, flags) => {
  const { step } = await open({ provider, fallbackPath: PROVIDER_PAGE }, flags);
  await step.onContinue();
  expect([launch.mock.calls.length, visit.mock.calls.length]).toEqual([0, 1]);
});

// A message from the check itself wins over the translated texts, as "No camera" shows. The
// fallback page stays closed in all four rows, although there is one.
it.each([
  [
    { success: true, status: 'Incomplete' },
    'Your identity check isn’t finished yet. Press Continue to carry on.',
  ],
  [{ success: false, status: 'UserCancelled' }, 'Identity verification was cancelled.'],
  [{ success: false, status: 'Failed', errorMsg: 'No camera' }, 'No camera'],
  [{ success: false, status: 'Failed' }, 'Identity verification is currently unavailable.'],
])('a check on the phone that ends with %j', async (result, message) => {
  launch.mockResolvedValueOnce(result);
  const { step, isDone } = await open({ provider: 'sumsub', fallbackPath: PROVIDER_PAGE }, ON_PHONE);
  await step.onContinue();
  expect([step.launchErrorMessage, isDone(), visit.mock.calls.length]).toEqual([message, false, 0]);
});

it('documents that were handed in count for ten minutes, until the client area knows of them', async () => {
  const { step, isDone } = await open({ provider: 'sumsub' }, ON_PHONE);
  // The reported status decides, not the final result: "Pending" comes first, and the documents
  // count although the call ends with success false.
  launch.mockImplementationOnce(async ({ onStatusChanged }) => {
    onStatusChanged('Pending');
    return { success: false, status: 'Dismissed' };
  });
  await step.onContinue();
  expect(launch.mock.lastCall).toMatchObject([
    { accessToken: 'token', language: 'en', email: 'ida@b.test', country: 'ZAF', isDebug: false },
  ]);
  // Nobody waits there for the answer.
  expect(dismiss).toHaveBeenCalledOnce();
  expect(isDone()).toBe(true);
  // The grace time is 600,000 ms and its end is exclusive: at 599,999 the step is done, one
  // millisecond later it is not.
  vi.advanceTimersByTime(599_999);
  expect(isDone()).toBe(true);
  vi.advanceTimersByTime(1);
  expect(isDone()).toBe(false);
  // It was handed in while the clock was a day ahead.
  vi.setSystemTime(Date.now() - 86_400_000);
  // The submission now lies 85,800,000 ms in the future. A plain subtraction would give a negative
  // number, which is below the grace time, so the step has to compare the absolute distance.
  expect(isDone()).toBe(false);
});

it('screens that got lost in the background open three times more, then the page takes their place', async () => {
  // Never settles, like screens whose result does not come back.
  launch.mockReturnValue(new Promise(() => {}));
  const { step } = await open({ provider: 'sumsub', fallbackPath: PROVIDER_PAGE }, ON_PHONE);
  const launching = step.onContinue();
  // One second in the foreground, followed by the background, opens nothing new. The 1,500 ms at
  // the end of a round and the 500 ms at the start of the next make two seconds in a row, by which
  // time the next launch has happened. After the fourth launch the same wait leads to the page.
  for (let count = 1; count <= 4; count += 1) {
    await vi.advanceTimersByTimeAsync(500);
    expect(launch).toHaveBeenCalledTimes(count);
    // The user only looks in.
    changeAppState('active');
    await vi.advanceTimersByTimeAsync(1000);
    changeAppState('background');
    await vi.advanceTimersByTimeAsync(5000);
    expect(launch).toHaveBeenCalledTimes(count);
    changeAppState('active');
    await vi.advanceTimersByTimeAsync(1500);
  }
  await vi.advanceTimersByTimeAsync(500);
  await launching;
  expect(visit.mock.calls).toEqual([[PROVIDER_PAGE, 'zelvarin://']]);
});

// A row holds the change on the server, the mode expected after 50 seconds, and the number of
// onDone calls. A verified user stays on "processing", because the step leaves moving on to
// onDone.
it.each([
  ['approved', { state: 'approved' }, 'processing', 1],
  ['over without a result', { isEvEligible: false }, 'launch', 0],
  ['handed to the provider', { provider: 'sumsub' }, 'launch', 0],
  ['not answered', {}, 'error', 0],
] as const)('an electronic check that is %s', async (_, change, mode, doneCount) => {
  // Opened as eligible with the provider "web", so that the row "handed to the provider" can
  // change the provider while the check is still running.
  const { step, server, onDone, fetchVerificationInfo } = await open({ isEvEligible: true, provider: 'web' });
  // Slow, and not asked anew before it has answered.
  const answer = fetchVerificationInfo.getMockImplementation()!;
  fetchVerificationInfo.mockImplementation(async () => {
    await new Promise((resolve) => setTimeout(resolve, 3000));
    return answer();
  });
  await vi.advanceTimersByTimeAsync(4000);
  // With answers that take three seconds, two requests by the fourth second show that they do not
  // pile up.
  expect([step.mode, fetchVerificationInfo.mock.calls.length]).toEqual(['processing', 2]);
  Object.assign(server.identity, change);
  await vi.advanceTimersByTimeAsync(46_000);
  expect([step.mode, onDone.mock.calls.length]).toEqual([mode, doneCount]);
  const { length } = fetchVerificationInfo.mock.calls;
  // Whatever the outcome was, polling has to end with it: ten more seconds add no request.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(fetchVerificationInfo).toHaveBeenCalledTimes(length);
});

it('while the client area cannot be asked, an electronic check has no result', async () => {
  const { step, onDone, fetchVerificationInfo } = await open({ isEvEligible: true });
  // The info comes with isFresh false. It must not be taken for an outcome, or a lost connection
  // would send the user to the documents.
  fetchVerificationInfo.mockResolvedValue({
    info: { ...UNKNOWN_VERIFICATION, localState: {} },
    isFresh: false,
  } as never);
  await vi.advanceTimersByTimeAsync(10_000);
  expect([step.mode, onDone.mock.calls.length]).toEqual(['processing', 0]);
});

it('nobody waits for an electronic check on another step', async () => {
  const { step, server, onDone } = await open({ isEvEligible: true });
  // The approval comes after the step was hidden, and a minute passes without onDone being called.
  // Otherwise the user would be moved on from a step he has since gone to.
  step.onBeforeStepHide();
  server.identity.state = 'approved';
  await vi.advanceTimersByTimeAsync(60_000);
  expect([step.mode, onDone.mock.calls.length]).toEqual(['processing', 0]);
});
