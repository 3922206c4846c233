/*
 * Runs scaSignUp against small stores that write each call into one shared list, so the tests
 * compare the order of the steps as well as their presence. The page itself is mocked and only its
 * result type varies. The last cases look at the request the page was opened with instead.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { launchSca } from './launchSca';
import { type ScaSignUpOptions, scaSignUp } from './scaSignUp';

vi.mock('./launchSca', () => ({ launchSca: vi.fn() }));

const steps: string[] = [];
/**
 * Gives back a function, so the step is written when the store calls it and not while the stores
 * are built.
 */
const note = (step: string) => () => void steps.push(step);

const signUp = (
  { type = 'success', isNative = false, isPending = false, logIn = 'done' } = {},
  options?: ScaSignUpOptions,
) => {
  vi.mocked(launchSca).mockResolvedValue({ type } as never);
  const authStore = {
    isAuthorized: false,
    // The step is noted before the error, so a failed login still shows up in the list. Both
    // 'left' and 'failed' leave nobody signed in, but only 'failed' rejects.
    loginWithAuth0Webview: async () => {
      steps.push('web login');
      if (logIn === 'failed') throw new Error('no network');
      authStore.isAuthorized = logIn === 'done';
    },
  };
  return scaSignUp(
    {
      analyticsStore: { track: async (event) => void steps.push(event) },
      appNavigationStore: { navigateToLoginScreen: note('login screen') },
      authStore,
      featureFlagsStore: { get: () => ({ payload: isNative }) as never },
      registrationStatusStore: {
        isPending,
        startRegistration: note('started'),
        // scaSignUp calls this after a successful web login as well; the condition keeps that call
        // out of the list.
        cancelScaRegistration: () => {
          if (!authStore.isAuthorized) steps.push('cancelled');
        },
      },
    },
    { successCallback: note('callback'), ...options },
  );
};

beforeEach(() => {
  // Empties the array in place, because the stores' functions hold on to this very one.
  steps.length = 0;
});

it.each([
  ['the page is closed', { type: 'cancel' }, []],
  ['the web login succeeds', {}, ['started', 'web login', 'User Signed Up', 'callback']],
  ['the user leaves the web login', { logIn: 'left' }, ['started', 'web login', 'cancelled']],
  ['the client area does not know the user yet', { isPending: true }, ['started', 'web login']],
  [
    'the app logs in by itself',
    { isNative: true },
    ['started', 'login screen', 'User Signed Up', 'callback'],
  ],
])('when %s', async (_, course, expected) => {
  await signUp(course);
  expect(steps).toEqual(expected);
});

it('a failed login ends the registration and reaches the caller', async () => {
  await expect(signUp({ logIn: 'failed' })).rejects.toThrow('no network');
  expect(steps).toEqual(['started', 'web login', 'cancelled']);
});

// Without a country the entity and the language are dropped. With one, the empty locale is left
// out of the query.
it.each([
  [
    { legalEntity: 'scb', locale: 'de' },
    { pathname: '/register', acquisitionSource: undefined },
  ],
  [
    { country: 'CY', legalEntity: 'scb', locale: '', acquisitionSource: 'banner' },
    {
      pathname: '/register/form',
      acquisitionSource: 'banner',
      searchParams: { country: 'CY', legalEntity: 'scb' },
    },
  ],
])('%o opens the right page', async (options, request) => {
  // A cancelled page ends the sign-up there, so only the request matters.
  await signUp({ type: 'cancel' }, options);
  expect(launchSca).toHaveBeenLastCalledWith(request, { noSCARequired: true });
});
