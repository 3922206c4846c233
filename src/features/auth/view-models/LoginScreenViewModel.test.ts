/*
 * Checks the login form from typing to the answer of the identity provider. The start helper
 * builds the view model on fake stores, types an untidy address and password, and returns the list
 * in which the fakes note tracked events, navigation and the fallback to the web page. Tests that
 * need other input type over it. Texts are compared with the real English strings, and the
 * registration form is the real store.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { launchSca } from '#/features/client-area/logic/launchSca';
import { RegisterFormStore } from '#/features/registration/stores/RegisterFormStore';
import { localeMap } from '#/localisation/localeMap';
import { openLink } from '#/platform/web-pages/openLink';
import { IdentityProviderError, IdentityProviderUnreachableError } from '../logic/IdentityProviderError';
import type { AuthenticateResult } from '../stores/AuthStore';
import { LoginScreenViewModel } from './LoginScreenViewModel';

vi.mock('#/features/client-area/logic/launchSca', () => ({ launchSca: vi.fn() }));
vi.mock('#/platform/web-pages/openLink', () => ({ openLink: vi.fn() }));

const { loginScreen, registerErrors } = localeMap.en;
const { server } = loginScreen.errors;
const refusal = (status: number, error?: string) => new IdentityProviderError(status, { error });
const CHALLENGE: AuthenticateResult = { type: 'mfa-required', payload: { mfa_token: 'token' } };

/**
 * An Error as the answer makes authenticate reject, and anything else is what it resolves to. The
 * default is a plain success.
 */
const start = (
  answer: AuthenticateResult | Error = { type: 'success', payload: null },
  registerFormStore?: RegisterFormStore,
) => {
  const steps: unknown[] = [];
  // Keeps the first argument alone: of a tracked event the name, of a navigation its parameters.
  const note = async (step: unknown) => void steps.push(step);
  const authenticate = vi.fn(async () => (answer instanceof Error ? Promise.reject(answer) : answer));
  const vm = new LoginScreenViewModel({
    analyticsStore: { track: note },
    appNavigationStore: {
      navigateBack: vi.fn(),
      navigateToSignUpScreen: vi.fn(),
      navigateToMfaPinEntryScreen: note,
    },
    authStore: { authenticate, loginWithAuth0Webview: note },
    featureFlagsStore: { get: () => ({ payload: true }) as never },
    localeStore: { strings: localeMap.en },
    registerFormStore,
    registrationStatusStore: { cancelScaRegistration: () => note('registration cancelled') },
  });
  // Read before anything is typed, to show what the form began with.
  const begun = [vm.email, vm.password];
  vm.onEmailChange(' Ann@Example.com ');
  vm.onPasswordChange(' Secret ');
  return { vm, begun, steps, authenticate };
};

// launchSca and openLink are shared by the whole file, so the answers that one test gave them must
// not reach the next.
beforeEach(() => void vi.resetAllMocks());

// Leaving the address shows its error but not yet that of the password, which appears on sending.
// A password of nothing but spaces counts as missing.
it('says what is wrong with a field once it was left or sent, and sends nothing wrong', async () => {
  const { vm, authenticate } = start();
  vm.onEmailChange('ann@');
  vm.onPasswordChange('   ');
  expect([vm.emailError, vm.passwordError]).toEqual(['', '']);
  vm.onEmailBlur();
  expect([vm.emailError, vm.passwordError]).toEqual([loginScreen.errors.email, '']);
  vm.onEmailChange('ann@example.com');
  await vm.onDonePress();
  expect([vm.emailError, vm.passwordError]).toEqual(['', loginScreen.errors.password]);
  expect(authenticate).not.toHaveBeenCalled();
});

it('sends the tidied address and the password as typed once, and empties the form for the second factor', async () => {
  const { vm, steps, authenticate } = start(CHALLENGE);
  // Both presses come before any answer, and only one request may go out.
  await Promise.all([vm.onDonePress(), vm.onDonePress()]);
  // Spaces and capitals are tidied in the address only. In a password they may be meant, so '
  // Secret ' keeps its spaces.
  expect(authenticate.mock.calls).toEqual([['ann@example.com', ' Secret ']]);
  expect(steps).toEqual([{ mfaToken: 'token' }]);
  expect([vm.email, vm.password, vm.emailError, vm.passwordError]).toEqual(['', '', '', '']);
});

// The code decides and not the status: 403 alone leads to three different texts. 'constructor' is
// a key that every plain object inherits, so a careless lookup in a table of texts would find a
// function instead of nothing. An unreachable provider is put down to the network if the error has
// a cause, and is unknown without one.
it.each([
  [refusal(403, 'invalid_grant'), server.loginFailed],
  [refusal(401, 'invalid_user_password'), server.loginFailed],
  [refusal(429, 'too_many_attempts'), server.temporarilyLocked],
  [refusal(429, 'too_many_requests'), registerErrors.rateLimit],
  [refusal(401, 'unauthorized'), server.accountDisabled],
  [refusal(403, 'access_denied'), server.accountDisabled],
  [refusal(403, 'constructor'), server.unknown],
  [new IdentityProviderUnreachableError('no answer', { cause: new TypeError() }), registerErrors.network],
  [new IdentityProviderUnreachableError('502'), server.unknown],
])('%s is put into words that stay while the user edits', async (error, text) => {
  const { vm, steps } = start(error);
  await vm.onDonePress();
  vm.onPasswordChange('other');
  expect(vm.serverError).toBe(text);
  expect(steps).toEqual([]);
});

// The tidied address goes along as a hint, so the user need not type it again.
it("a log-in that must be verified goes on in the provider's page, without a banner", async () => {
  const { vm, steps } = start(refusal(401, 'requires_verification'));
  await vm.onDonePress();
  expect(steps).toEqual([
    'Auth Error',
    'Login Web Fallback',
    { prompt: 'login', loginHint: 'ann@example.com' },
  ]);
  expect(vm.serverError).toBeUndefined();
});

it.each([CHALLENGE, refusal(401, 'requires_verification')])(
  'an answer that comes after the user has left opens nothing (%#)',
  async (answer) => {
    const { vm, steps } = start(answer);
    // Not awaited yet: the user has to leave between the sending and the answer.
    const attempt = vm.onDonePress();
    vm.onRouteRemoved();
    await attempt;
    expect(steps).toEqual(['registration cancelled']);
  },
);

// An unfinished address is still handed on, trimmed and in lower case, while a blank one is left
// out of the query. The mail app is opened only after a success, and the press must resolve even
// though opening it fails here.
it.each([
  [' Ann@ ', 'success', { searchParams: { email: 'ann@' } }, [['mailto:']]],
  [' ', 'cancel', {}, []],
] as const)('a forgotten password with %j, whose page ends in %s', async (email, type, query, links) => {
  const { vm } = start();
  vi.mocked(launchSca).mockResolvedValue({ type });
  vi.mocked(openLink).mockRejectedValue(new Error('No mail app'));
  vm.onEmailChange(email);
  await vm.onForgotPasswordPress();
  expect(launchSca).toHaveBeenCalledWith({ pathname: '/reset-password', ...query }, { noSCARequired: true });
  expect(vi.mocked(openLink).mock.calls).toEqual(links);
});

// Only a complete address is taken over, so 'zoë@' gives an empty field, and the password stays
// behind in every case. Clearing afterwards empties the field and does not bring the
// registration's address back.
it.each([
  ['zoë+fx@bücher.example', 'zoë+fx@bücher.example'],
  ['zoë@', ''],
  ['', ''],
])('whoever has typed %j in an open registration begins with %j, and without a password', (typed, email) => {
  const form = new RegisterFormStore({ networkStore: {} } as never);
  form.setUsername(typed);
  form.setPassword('Secret-12');
  const { vm, begun } = start(CHALLENGE, form);
  expect(begun).toEqual([email, '']);
  vm.clearCredentials();
  expect(vm.email).toBe('');
});
