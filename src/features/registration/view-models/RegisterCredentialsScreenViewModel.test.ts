/*
 * Takes the step for email and password through its course: the check of the address, the sign-up,
 * the sign-in and the move to Name. The form and the locale store are real, while the auth calls,
 * the check and the web sign-up are mocks whose answers a test queues. steps collects routes,
 * toasts, tracked events and other screens in their order. status, authStore and networkInfoStore
 * are shared and changed in place, so beforeEach has to set them back. initializer.start and clear
 * stand for the arrival and departure of the user, and deferred answers let a departure fall
 * between two calls.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { localeMap } from '#/localisation/localeMap';
import { createDeferred } from '../../../../test/doubles/createDeferred';
import { RegisterFormStore } from '../stores/RegisterFormStore';
import { RegisterCredentialsScreenViewModel } from './RegisterCredentialsScreenViewModel';

const { registerCredentialsScreen, registerErrors, loginScreen } = localeMap.en;
const { alreadyRegistered, notAccepted } = registerCredentialsScreen.email.errors;
/**
 * Carries the code as its message and in json.error, as a refusal with a reason. The tests use a
 * plain Error where no answer came.
 */
const refusal = (error: string) => Object.assign(new Error(error), { json: { error } });

const steps: unknown[] = [];
/**
 * Returns an async function, because it takes the place of calls that are awaited. The step is
 * noted when that function runs, not when note is called.
 */
const note = (step: string) => async () => void steps.push(step);
const track = vi.fn(async (event: string, _details: object) => void steps.push(event));
const authStore = { isAuthorized: false, signUp: vi.fn(), authenticate: vi.fn(), clearSession: vi.fn() };
const validateUsername = vi.fn();
const signUpOnTheWeb = vi.fn();
const status = { isPending: false, isSignUpInProgress: false };
const networkInfoStore = { isNetworkReachable: true };
let form: RegisterFormStore;

const start = () => {
  const stores = {
    analyticsStore: { track },
    appNavigationStore: { navigateToLoginScreen: note('login screen') },
    authStore,
    configStore: {},
    localeStore: new LocaleStore(),
    networkInfoStore,
    networkStore: {},
    onboardingTranslationService: {
      // A text with a space passes for a readable sentence; a code without one has no explanation.
      // The table of refusals below rests on this.
      explain: ([error]: string[]) => (error!.includes(' ') ? error : undefined),
      get: (_key: string, title: string) => ({ title }),
    },
    registrationStatusStore: Object.assign(status, {
      // These are put on status itself, so a change by the view model shows in the test, and one
      // by the test shows in the view model.
      startSignUp: () => Object.assign(status, { isSignUpInProgress: true }),
      finishSignUp: () => Object.assign(status, { isSignUpInProgress: false }),
    }),
    scaRegistrationValidationService: { validateUsername },
    toastStore: { show: ({ title }: { title: string }) => steps.push(title) },
  } as never;
  form = new RegisterFormStore(stores);
  // Country and licence are both set so that the address can be checked. Without the licence the
  // check is skipped, as a test below shows.
  form.setCountry('ZA');
  form.licenceConfig.value = { defaultLicence: 'scb' } as never;
  const vm = new RegisterCredentialsScreenViewModel(Object.assign(stores, { registerFormStore: form }), {
    registerNavigation: { replace: (route) => steps.push(route) },
    signUpOnTheWeb,
  });
  vm.initializer.start();
  vm.onEmailChange(' Ann@Example.com');
  vm.onPasswordChange('Secret-12');
  return vm;
};

beforeEach(() => {
  steps.length = 0;
  // This also removes one-time answers that a test has left unused, which would otherwise reach
  // the next one. The usual answers therefore have to be set after it.
  vi.resetAllMocks();
  validateUsername.mockResolvedValue([]);
  signUpOnTheWeb.mockImplementation(note('web'));
  authStore.authenticate.mockResolvedValue({ type: 'success' });
  Object.assign(status, { isPending: false, isSignUpInProgress: false });
  networkInfoStore.isNetworkReachable = true;
  authStore.isAuthorized = false;
});

it('makes one account however often it is asked, signs in and goes on', async () => {
  const vm = start();
  // Both presses come before any answer, and still the check and the sign-up may each be called
  // once.
  await Promise.all([vm.onContinuePress(), vm.onContinuePress()]);
  expect(validateUsername.mock.calls).toEqual([['ann@example.com', { country: 'ZA', licence: 'scb' }]]);
  expect(authStore.signUp.mock.calls).toEqual([['ann@example.com', 'Secret-12']]);
  expect(steps).toEqual(['Name']);
  expect(status.isSignUpInProgress).toBe(true);

  // Also in another visit it is the own account, and not a taken address.
  form.reset();
  // Set back by hand, because a press during a sign-up in progress would just wait.
  status.isSignUpInProgress = false;
  vm.onEmailChange('ann@example.com');
  vm.onPasswordChange('Secret-12');
  await vm.onContinuePress();
  // The account of the first visit is remembered although the form was reset, which makes 1
  // sign-up but 2 sign-ins. Another address then gets an account of its own.
  expect([authStore.signUp.mock.calls.length, authStore.authenticate.mock.calls.length]).toEqual([1, 2]);
  status.isSignUpInProgress = false;
  vm.onEmailChange('bob@example.com');
  await vm.onContinuePress();
  expect(authStore.signUp.mock.lastCall).toEqual(['bob@example.com', 'Secret-12']);
});

it('an address that nobody can judge yet holds nobody up', async () => {
  const vm = start();
  // Takes the licence away, so the check lacks its context. The sign-up goes on all the same.
  form.licenceConfig.clear();
  await vm.onContinuePress();
  expect([validateUsername.mock.calls, steps]).toEqual([[], ['Name']]);
});

it('shows what is wrong on a press, and asks nobody', async () => {
  const vm = start();
  vm.onPasswordChange('');
  // The first press leads to the password.
  await vm.onContinuePress();
  // All four rules are unmet and not yet invalid: an empty password is not called wrong before its
  // field has had the focus.
  expect(vm.validationRules.map((rule) => rule.validationState)).toEqual(Array(4).fill('unmet'));
  vm.onPasswordFocus();
  await vm.onContinuePress();
  expect(vm.validationRules.map((rule) => rule.validationState)).toEqual(Array(4).fill('invalid'));
  vm.onPasswordChange('Secret-12');
  // The password is good by now, so the malformed address alone has to stop the press before the
  // service is asked.
  vm.onEmailChange('ann@');
  await vm.onContinuePress();
  expect(vm.emailError).toBe(registerCredentialsScreen.email.errors.email);
  expect(validateUsername).not.toHaveBeenCalled();
});

// The codes for a taken address share one text, and other codes without a text of their own give
// the general one. A sentence from the service is added on a second line. Words in it such as
// "already" or "exist" do not turn it into a taken address.
it.each([
  ['validators.email.could_not_register', registerErrors.couldNotRegister.title],
  ['validators.email.already_used', alreadyRegistered],
  ['email.taken', alreadyRegistered],
  ['user_exists', alreadyRegistered],
  ['validators.email.domain_does_not_exist', notAccepted],
  ['This address is in use.', `${notAccepted}\nThis address is in use.`],
  ['We have already blocked this domain.', `${notAccepted}\nWe have already blocked this domain.`],
  ['validators.email.other', notAccepted],
  ['This domain does not exist.', `${notAccepted}\nThis domain does not exist.`],
  ['You are mistaken.', `${notAccepted}\nYou are mistaken.`],
])('an address refused with %s makes no account until it is another one', async (key, text) => {
  // One refusal is queued. If the second press asked again, it would get the empty list from
  // beforeEach and make an account, so the refusal has to be remembered.
  validateUsername.mockResolvedValueOnce([key]);
  const vm = start();
  await vm.onContinuePress();
  await vm.onContinuePress();
  expect(vm.emailErrorContent?.heading ?? vm.emailError).toBe(text);
  expect(vm.isLoginOffered).toBe(true);
  expect(authStore.signUp).not.toHaveBeenCalled();
  // Another address lifts the refusal at once, before any press.
  vm.onEmailChange('ann@example.org');
  expect([vm.hasEmailError, vm.isLoginOffered]).toEqual([false, false]);
  await vm.onContinuePress();
  expect(steps).toEqual(['Name']);
});

it('a taken address is one that somebody else has, not the own new account with another password', async () => {
  const vm = start();
  // The two spellings are the same address once the capitals are gone. Typing it again lifts the
  // refusal, so the second round asks for a sign-up again and is refused again.
  for (const address of ['ann@example.com', 'Ann@example.com']) {
    vm.onEmailChange(address);
    authStore.signUp.mockRejectedValueOnce(refusal('user_exists'));
    await vm.onContinuePress();
    expect([vm.emailError, vm.passwordError]).toEqual([alreadyRegistered, '']);
  }

  // Here the sign-up succeeds and the sign-in fails, so the account exists from now on and later
  // presses go straight to the sign-in.
  vm.onEmailChange('ann@example.org');
  authStore.authenticate.mockRejectedValueOnce(new Error('no answer'));
  await vm.onContinuePress();
  expect(steps).toEqual([registerErrors.unknown]);
  vm.onPasswordChange('Secret-123');
  authStore.authenticate.mockRejectedValueOnce(refusal('invalid_grant'));
  await vm.onContinuePress();
  expect([vm.emailError, vm.passwordError]).toEqual(['', loginScreen.errors.server.loginFailed]);
  // The password was refused and has not changed, so this press asks nobody and the count stays at
  // 2.
  await vm.onContinuePress();
  expect(authStore.authenticate).toHaveBeenCalledTimes(2);
  vm.onEmailChange('ann@example.org');
  expect(vm.passwordError).toBe('');
  vm.onPasswordChange('Secret-12');
  await vm.onContinuePress();
  // Two refused sign-ups and one that made the account give 3; the presses after that added none.
  expect(authStore.signUp).toHaveBeenCalledTimes(3);
  expect(steps).toEqual([registerErrors.unknown, 'Name']);
});

// Without a network the text speaks of the network, whatever the code says. Otherwise user_exists
// would read as a taken address.
it.each([
  ['too_many_attempts', true, registerErrors.rateLimit],
  ['password_dictionary_error', true, registerErrors.validation],
  ['user_exists', false, registerErrors.network],
])('a sign-up that fails with %s (network: %s) can be tried again', async (code, isReachable, text) => {
  networkInfoStore.isNetworkReachable = isReachable;
  authStore.signUp.mockRejectedValueOnce(refusal(code));
  const vm = start();
  await vm.onContinuePress();
  // A failure has to release the flag, or the next press would wait for a sign-up that is not
  // running.
  expect(status.isSignUpInProgress).toBe(false);
  await vm.onContinuePress();
  expect(steps).toEqual([text, 'Name']);
});

// A sign-up that wants verification goes to the web first and to the log-in after it. A sign-in
// goes to the log-in directly, since the account has been made by then.
it.each([
  ['sign-up', 'signUp', ['Auth Error', 'Signup Web Fallback', 'web', 'login screen']],
  ['sign-in', 'authenticate', ['Auth Error', 'login screen']],
] as const)('when the %s wants the address verified, another page takes over', async (_, call, expected) => {
  authStore[call].mockRejectedValueOnce(refusal('requires_verification'));
  await start().onContinuePress();
  expect(steps).toEqual(expected);
  const reason = 'requires_verification';
  // The error is the first event tracked, and its code serves as both the text and the code.
  expect(track.mock.calls[0]?.[1]).toEqual({ type: 'Signup', error_text: reason, error_code: reason });
  expect(status.isSignUpInProgress).toBe(false);
});

// The log-in screen follows a web registration that closes without a session. A failure shows its
// toast instead, and with a session there is nothing left to log in to.
it.each([
  ['fails', async () => Promise.reject(new Error('no page')), [registerErrors.unknown]],
  ['signs the user in', async () => void Object.assign(authStore, { isAuthorized: true }), []],
])('a registration on the web that %s is not followed by the log-in', async (_, register, expected) => {
  authStore.signUp.mockRejectedValueOnce(refusal('requires_verification'));
  signUpOnTheWeb.mockImplementationOnce(register);
  await start().onContinuePress();
  expect(steps).toEqual(['Auth Error', 'Signup Web Fallback', ...expected]);
});

it.each([
  ['a second factor', async () => ({ type: 'mfa-required' }), ['login screen']],
  ['another try', async () => Promise.reject(new Error('no answer')), [registerErrors.unknown]],
])('a sign-in that wants %s leads on only while the user is there', async (_, answer, expected) => {
  authStore.authenticate.mockImplementationOnce(answer);
  await start().onContinuePress();
  expect([steps.splice(0), status.isSignUpInProgress]).toEqual([expected, false]);
  const vm = start();
  // Leaving inside the call makes the same answer arrive after the user has gone. It then has to
  // lead nowhere and show nothing.
  authStore.authenticate.mockImplementationOnce(() => {
    vm.initializer.clear();
    return answer();
  });
  await vm.onContinuePress();
  expect(steps).toEqual([]);
});

it('an answer that comes after the user has gone back makes no account', async () => {
  const check = createDeferred<string[]>();
  validateUsername.mockReturnValueOnce(check.promise);
  const vm = start();
  // The press now hangs on the check. The departure comes next and the answer last, so the view
  // model has to notice that nobody is there before it signs up.
  const pressed = vm.onContinuePress();
  vm.initializer.clear();
  check.resolve([]);
  await pressed;
  expect(authStore.signUp).not.toHaveBeenCalled();
});

it('whoever returns to a slow sign-up waits for it, and keeps all steps when the next try fails', async () => {
  const vm = start();
  status.isSignUpInProgress = true;
  await vm.onContinuePress();
  expect([vm.loading, validateUsername.mock.calls]).toEqual([true, []]);
  // Without a session the press above did nothing. With one the next press goes ahead, and its
  // failure leaves the flag set, unlike a failure without a session, which releases it.
  authStore.isAuthorized = true;
  authStore.authenticate.mockRejectedValueOnce(new Error('no answer'));
  await vm.onContinuePress();
  expect([steps, status.isSignUpInProgress]).toEqual([[registerErrors.unknown], true]);
});

it('an account that is made after the user has left is signed in to by nobody', async () => {
  const answer = createDeferred<void>();
  authStore.signUp.mockReturnValueOnce(answer.promise);
  const vm = start();
  const pressed = vm.onContinuePress();
  // Waits until the sign-up has been asked for, so that the departure falls between the call and
  // its answer and not before the call.
  await vi.waitFor(() => expect(authStore.signUp).toHaveBeenCalled());
  vm.initializer.clear();
  form.reset();
  answer.resolve();
  await pressed;
  expect(authStore.authenticate).not.toHaveBeenCalled();
});

// A late session is cleared while the registration is pending and no sign-up is in progress. The
// other two rows each change one of these flags, and the session stays.
it.each([
  ['stays for somebody who has gone one step back', { isPending: true, isSignUpInProgress: true }, 0],
  ['ends for somebody who has left the registration', { isPending: true, isSignUpInProgress: false }, 1],
  ['stays for somebody who turns out to be a client', { isPending: false, isSignUpInProgress: false }, 0],
])('a session that begins late %s', async (_, state, times) => {
  const answer = createDeferred<{ type: 'success' }>();
  authStore.authenticate.mockReturnValueOnce(answer.promise);
  const vm = start();
  const pressed = vm.onContinuePress();
  await vi.waitFor(() => expect(authStore.authenticate).toHaveBeenCalled());
  vm.initializer.clear();
  // Comes after the press, which sets the sign-up flag itself, and before the answer, which is
  // judged by the flags as they are then.
  Object.assign(status, state);
  answer.resolve({ type: 'success' });
  await pressed;
  expect(authStore.clearSession).toHaveBeenCalledTimes(times);
  expect(steps).toEqual([]);
});
