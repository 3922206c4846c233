/*
 * Checks what the landing screen's buttons lead to. The fake stores and the fake client-area page
 * write what happens into one list, so a single comparison proves the steps, their order and that
 * nothing else was recorded. The stores are fakes, while the view model and the helpers it calls
 * are real, apart from launchSca.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { launchSca } from '#/features/client-area/logic/launchSca';
import { localeMap } from '#/localisation/localeMap';
import type { SocialLoginResult } from '../stores/MobileAuthStore';
import { LandingScreenRedesignViewModel } from './LandingScreenRedesignViewModel';

vi.mock('#/features/client-area/logic/launchSca', () => ({ launchSca: vi.fn() }));

const NATIVE = 'NATIVE_REGISTER_STACK_2026_04';
const TOAST = 'Could not sign in. Please try again.';

/**
 * The fakes write to the array that this variable holds when they are called, so a new one for
 * each test keeps the tests apart.
 */
let steps: string[];
beforeEach(() => {
  steps = [];
});

/**
 * The flags named here are on and all others off. The page is the type of result with which the
 * client area's page closes.
 */
const setUp = ({ flags = [] as string[], isPending = false, page = 'cancel' } = {}) => {
  const note = (step: string) => async () => void steps.push(step);
  vi.mocked(launchSca).mockImplementation(async ({ pathname }) => {
    steps.push(`page ${pathname}`);
    return { type: page } as never;
  });
  const authStore = {
    loginWithSocial: vi.fn(async (): Promise<SocialLoginResult> => ({ type: 'success' })),
    createSocialRegistrationHandoff: vi.fn(async (): Promise<object | undefined> => ({ handoff: 'h' })),
    // Changes nothing: isPending is a fixed value here, so a registration is still pending after
    // its form was finished.
    completeSocialRegistration: async () => {},
    clearSession: note('session cleared'),
  };
  const vm = new LandingScreenRedesignViewModel({
    analyticsStore: { track: (name: string) => name !== 'Button Clicked' && steps.push(name) },
    appNavigationStore: {
      navigateToSignUpScreen: note('registration'),
      // The values are joined by a comma in the order of their keys: mfaToken 't' and
      // socialProvider 'google-oauth2' give 'pin t,google-oauth2'.
      navigateToMfaPinEntryScreen: (params: object) => steps.push(`pin ${Object.values(params)}`),
    },
    authStore,
    featureFlagsStore: { get: (name: string) => ({ payload: flags.includes(name) }) },
    localeStore: { locale: 'en', strings: localeMap.en },
    registrationStatusStore: { isPending },
    toastStore: { show: ({ title }: { title: string }) => steps.push(title) },
  } as never);
  return { vm, authStore };
};

it.each<[SocialLoginResult, string[]]>([
  [{ type: 'success' }, ['User Logged In']],
  [{ type: 'mfa-required', mfaToken: 't' }, ['pin t,google-oauth2']],
  [{ type: 'cancelled' }, []],
  [{ type: 'unavailable' }, []],
])('follows a social sign-in that ends in %o', async (result, expected) => {
  const { vm, authStore } = setUp();
  authStore.loginWithSocial.mockResolvedValue(result);
  await vm.onGoogleSignInPress();
  expect(steps).toEqual(expected);
  expect(vm.isSocialLoading).toBe(false);
});

// The cancelled try comes first because its result outlives it. A view model that read the stored
// value after the failure would find 'cancelled' and stay silent.
it('tells of a failure, also after a try that was cancelled', async () => {
  const { vm, authStore } = setUp();
  authStore.loginWithSocial
    .mockResolvedValueOnce({ type: 'cancelled' })
    .mockRejectedValueOnce(new Error('down'));
  await vm.onGoogleSignInPress();
  await vm.onGoogleSignInPress();
  expect(steps).toEqual([TOAST]);
  expect(vm.isSocialLoading).toBe(false);
});

it.each([
  ['closes the form', {}, ['page /register/form']],
  ['finishes the form in vain', { page: 'success' }, ['page /register/form', TOAST]],
  ["has the app's own registration ahead", { flags: [NATIVE] }, []],
])('records no login for somebody unregistered who %s', async (_, options, expected) => {
  await setUp({ isPending: true, ...options }).vm.onGoogleSignInPress();
  expect(steps).toEqual(expected);
});

// The open handoff holds the first flow in its registration, after the sign-in itself was
// answered. The press on Google must then return at once and leave 'apple' as the pending
// provider. Rejecting the handoff ends the flow with a toast, and the first press still resolves.
it('takes no second sign-in until the registration after the first is over', async () => {
  const { vm, authStore } = setUp({ isPending: true });
  const handoff = Promise.withResolvers<undefined>();
  authStore.createSocialRegistrationHandoff.mockReturnValue(handoff.promise);
  const first = vm.onAppleSignInPress();
  await vi.waitUntil(() => authStore.createSocialRegistrationHandoff.mock.calls.length);
  await vm.onGoogleSignInPress();
  expect(vm.pendingSocialLogin).toBe('apple');
  expect(authStore.loginWithSocial).toHaveBeenCalledOnce();
  handoff.reject(new Error('down'));
  await first;
  expect(steps).toEqual([TOAST]);
  expect(vm.pendingSocialLogin).toBeUndefined();
});

// In the last case the old session has to be cleared before the registration opens.
it.each([
  [{}, ['page /register']],
  [{ flags: [NATIVE] }, ['registration']],
  [{ flags: [NATIVE], isPending: true }, ['session cleared', 'registration']],
])('signs up with %o', async (options, expected) => {
  await setUp(options).vm.onSignUpPress();
  expect(steps).toEqual(expected);
});
