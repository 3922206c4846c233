/*
 * Drives the drawer's view model with only the stores each case needs. The identity check cases
 * replace the native launch but run the service in between, so they cover the way from the typed
 * token to the message shown. The last group covers the conditions for offering the onboarding.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { identityCheck } from '#/platform/services/identityCheck';
import { DebugSettingsDrawerViewModel } from './DebugSettingsDrawerViewModel';

const launch = vi.spyOn(identityCheck!, 'launch');

// The spy is shared by the whole file, and the assertions on the number of calls hold only if each
// test starts with none.
afterEach(() => launch.mockReset());

const create = (stores: object = {}) =>
  new DebugSettingsDrawerViewModel({ localeStore: { locale: 'en' }, ...stores } as never);

it.each([
  [{ success: true, status: 'Approved' }, 'Sumsub SDK completed: Approved'],
  [{ success: true, status: '' }, 'Sumsub SDK completed: success'],
  [
    { success: false, status: 'Failed', errorType: 'Network' },
    'Sumsub SDK finished without success: Network',
  ],
  [{ success: false, status: 'Failed' }, 'Sumsub SDK finished without success: Failed'],
  [{ success: false, status: '' }, 'Sumsub SDK finished without success: unknown'],
  [new Error('The token has expired'), 'The token has expired'],
  ['lost', 'Sumsub SDK launch failed.'],
])('an identity check that ends with %j says so', async (end, message) => {
  launch.mockImplementation(async () => {
    // Strings and errors in the table stand for a launch that throws, objects for one that returns
    // a result.
    if (typeof end === 'string' || end instanceof Error) throw end;
    return end;
  });
  const viewModel = create();
  viewModel.onChangeSumsubAccessToken(' token ');
  // Not awaited yet: the flag is raised before the first await in the method, so it can be seen
  // while the launch is under way.
  const run = viewModel.onPressLaunchSumsubSdk();
  expect(viewModel.isLaunchingSumsubSdk).toBe(true);
  await run;
  expect(launch).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ accessToken: 'token' }));
  expect(viewModel).toMatchObject({ isLaunchingSumsubSdk: false, sumsubLaunchMessage: message });
  viewModel.onChangeSumsubAccessToken('');
  expect(viewModel.sumsubLaunchMessage).toBe('');
});

it('begins no identity check without a token', async () => {
  const viewModel = create();
  // Spaces alone are trimmed to an empty token and count as none.
  viewModel.onChangeSumsubAccessToken('  ');
  await viewModel.onPressLaunchSumsubSdk();
  expect(viewModel.sumsubLaunchMessage).toBe('Enter a Sumsub access token before launching the SDK.');
  expect(launch).not.toHaveBeenCalled();
});

it.each([
  [{ userId: 'ann', now: true, atStart: true }, true],
  [{ userId: undefined, now: true, atStart: true }, false],
  [{ userId: 'ann', now: false, atStart: true }, false],
  // Screens that were switched on later do not exist before the next start.
  [{ userId: 'ann', now: true, atStart: false }, false],
])('offers the onboarding where it can be shown: %j', ({ userId, now, atStart }, expected) => {
  // Gives the same payload for whatever flag is asked, so a case differs only in the present value
  // and the one from the start.
  const featureFlagsStore = { get: () => ({ payload: now }), getStable: () => ({ payload: atStart }) };
  expect(create({ authStore: { userId }, featureFlagsStore }).isOnboardingScreenAvailable).toBe(expected);
});
