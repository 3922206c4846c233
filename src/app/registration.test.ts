import { when } from 'mobx';
import { expect, it, vi } from 'vitest';
import type { RootStore } from '#/app/RootStore';
import { RegisterFormStore } from '#/features/registration/stores/RegisterFormStore';
import { ScaRegistrationValidationService } from '#/features/registration/stores/ScaRegistrationValidationService';
import { HttpError } from '#/network/http/HttpError';
import { clearFaults, readLog, setFaults, startStores, withSandbox } from '../../test/startStores';

withSandbox();

const PERSON = { email: 'Vera.Voss@Sandbox.test', password: 'Sandbox-1', phone: '+4915112345678' };

/** What the toasts of the app say. */
const followToasts = (app: RootStore) => {
  const show = vi.fn<(toast: { title?: string }) => void>();
  app.toastStore.onMounted({ show, hide: () => {} } as never);
  return () => show.mock.calls.map(([{ title }]) => title);
};

/** Somebody who has got as far as the credentials. */
const fillIn = async () => {
  const app = await startStores();
  const form = new RegisterFormStore(app);
  await form.initializer.start();
  await when(() => form.defaultsApplied, { timeout: 3000 });
  form.setCountry('DE');
  form.setUsername(PERSON.email);
  form.setPassword(PERSON.password);
  form.setFirstName('Vera');
  form.setLastName('Voss');
  form.setDateOfBirth('1990-06-01');
  form.setPhone(PERSON.phone);
  form.setCommunicationConsent(false);
  return { app, form };
};

const countCalls = (path: string) => {
  const calls = vi.spyOn(globalThis, 'fetch');
  return () =>
    calls.mock.calls.filter(
      ([address, options]) => options?.method === 'POST' && String(address).endsWith(path),
    ).length;
};

const register = (service: object) => ({
  services: { 'orvo/users/register': { method: 'POST', ...service } },
});

it('a person signs up, and two presses make one user', async () => {
  const { app, form } = await fillIn();
  expect(form.countryOptions[0]).toEqual({ iso2: 'ZA', name: 'South Africa' });
  await form.signUpWithEmail();
  expect([form.isAuth0AccountCreated, app.registrationStatusStore.isPending]).toEqual([true, true]);
  const count = countCalls('register/social');
  expect(await Promise.all([form.register(), form.register()])).toEqual([true, false]);
  expect(count()).toBe(1);
  await when(() => app.userProfileStore.userProfile !== undefined, { timeout: 3000 });
  expect(app.userProfileStore.userProfile).toMatchObject({
    email: 'vera.voss@sandbox.test',
    lastName: 'Voss',
  });
  for (const secret of [PERSON.password, PERSON.phone, '1990-06-01']) expect(readLog()).not.toContain(secret);
});

it.each(['cut', '502'])(
  'a registration whose reply is lost (%s) has still happened once',
  async (lostReply) => {
    const { app, form } = await fillIn();
    await form.signUpWithEmail();
    const count = countCalls('register/social');
    await setFaults(register({ lostReply, times: 1 }));
    expect(await form.register()).toBe(true);
    expect([count(), app.registrationStatusStore.isPending]).toEqual([1, false]);
  },
);

it.each([
  ['as long as nobody knows whether there is a user', { 'orvo/users/register': { lostReply: 'cut' } }],
  ['while the session does not know of its user yet', {}],
])('%s, nothing is sent again', async (_, faults) => {
  const { app, form } = await fillIn();
  await form.signUpWithEmail();
  const count = countCalls('register/social');
  const readToasts = followToasts(app);
  await setFaults({ services: { ...faults, 'oauth/token': { cut: true } } });
  expect([await form.register(), await form.register(), count()]).toEqual([false, false, 1]);
  expect(readToasts()).toEqual(Array(2).fill('Something went wrong. Try again.'));
  await clearFaults();
  expect([await form.register(), count()]).toEqual([true, 1]);
});

it('a request that was given up, and arrives just before its repeat, has made the user', async () => {
  const { app, form } = await fillIn();
  await form.signUpWithEmail();
  const { scaHttpClient } = app.networkStore;
  const send = scaHttpClient.registerSocialUser;
  vi.spyOn(scaHttpClient, 'registerSocialUser')
    .mockRejectedValueOnce(new DOMException('', 'AbortError'))
    .mockImplementationOnce(async (...registration) => {
      await send(...registration);
      throw new HttpError('There is somebody with this number', { status: 422, endpoint: '' });
    });
  expect([await form.register(), await form.register()]).toEqual([false, true]);
});

it('a refusal keeps all answers and says what is wrong, and the next press sends again', async () => {
  const { app, form } = await fillIn();
  await form.signUpWithEmail();
  const readToasts = followToasts(app);
  await setFaults(register({ cut: true, times: 1 }));
  await form.register();
  expect(readToasts()).toHaveLength(1);
  form.setPhone('+49');
  form.setSecondSurname('Left over from Mexico');
  form.setChineseName('王丽');
  expect(await form.register()).toBe(false);
  expect(readToasts()).toHaveLength(2);
  expect([form.lastName, form.dateOfBirth]).toEqual(['Voss', '1990-06-01']);
  form.setPhone(PERSON.phone);
  const calls = vi.spyOn(globalThis, 'fetch');
  expect(await form.register()).toBe(true);
  // After a plain refusal nobody has to find out first whether there is a user.
  expect(String(calls.mock.calls[0]?.[0])).toContain('register/social');
  const sent = JSON.stringify(calls.mock.calls);
  expect(['Voss', 'Mexico', '王丽'].map((name) => sent.includes(name))).toEqual([true, false, false]);
});

it('whoever takes longer than a token lasts, and then leaves at once, is registered all the same', async () => {
  const { app, form } = await fillIn();
  await setFaults({ tokenSeconds: 1 });
  await form.signUpWithEmail();
  await clearFaults();
  await new Promise((resolve) => setTimeout(resolve, 1100));
  const registered = form.register();
  form.reset();
  expect(await registered).toBe(true);
  await when(() => app.userProfileStore.userProfile !== undefined, { timeout: 3000 });
  expect(app.userProfileStore.userProfile?.lastName).toBe('Voss');
});

it.each([
  ['is begun anew with the password', PERSON.password, [true, true]],
  ['ends when the password is not known', '', [false, false]],
])('a session that cannot be renewed any more %s', async (_, password, expected) => {
  const { app, form } = await fillIn();
  await form.signUpWithEmail();
  form.setPassword(password);
  const count = countCalls('register/social');
  await setFaults({ refuseRenewals: true });
  expect([await form.register(), app.authStore.isAuthorized]).toEqual(expected);
  expect([count(), app.registrationStatusStore.isPending]).toEqual([1, false]);
});

it('whoever gives up on a slow registration and logs out stays a guest', async () => {
  const { app, form } = await fillIn();
  await form.signUpWithEmail();
  const count = countCalls('register/social');
  const readToasts = followToasts(app);
  await setFaults(register({ lateMs: 300, cut: true }));
  const registered = form.register();
  await vi.waitFor(() => expect(count()).toBe(1));
  await app.authStore.clearSession();
  expect(await registered).toBe(false);
  expect([app.authStore.isAuthorized, count(), readToasts()]).toEqual([false, 1, []]);
});

it('whoever has registered elsewhere meanwhile is no second user', async () => {
  const { app, form } = await fillIn();
  await form.signUpWithEmail();
  await app.networkStore.scaHttpClient.registerSocialUser(app.authStore.credentials!.accessToken, {
    country: 'DE',
    legalEntity: 'individual',
    phone: '+4915112345679',
    firstName: 'Vera',
    lastName: 'Elsewhere',
    dateOfBirth: '1990-06-01',
  });
  expect(await form.register()).toBe(true);
  expect(app.registrationStatusStore.isPending).toBe(false);
});

it.each([
  ['may have been made is the own one', { lostReply: 'cut', times: 1 }],
  ['was not made is made by a later press', { cut: true, times: 2 }],
])('an account that %s', async (_, fault) => {
  const { form } = await fillIn();
  await setFaults({ services: { 'dbconnections/signup': fault } });
  for (let press = 0; press < fault.times; press += 1) {
    await expect(form.signUpWithEmail()).rejects.toThrow('cannot be reached');
  }
  expect(await form.signUpWithEmail()).toMatchObject({ type: 'success' });
});

it('without a session, the password registers and signs in', async () => {
  const { app, form } = await fillIn();
  expect(await form.register()).toBe(true);
  expect(app.userProfileStore.hasScaUser).toBe(true);
});

it('without a session, whoever is registered but cannot be signed in logs in', async () => {
  const { app, form } = await fillIn();
  const logIn = vi.spyOn(app.appNavigationStore, 'navigateToLoginScreen').mockReturnValue();
  const readToasts = followToasts(app);
  await setFaults({ services: { 'oauth/token': { cut: true } } });
  expect([await form.register(), readToasts(), logIn.mock.calls.length]).toEqual([false, [], 1]);
});

it.each([
  [{ lostReply: 'cut' }, 1],
  [{ cut: true }, 2],
])('without a session, after %j only a log-in decides what is sent', async (fault, times) => {
  const { app, form } = await fillIn();
  const readToasts = followToasts(app);
  const count = countCalls('users/register');
  await setFaults(register(fault));
  expect(await form.register()).toBe(false);
  expect(readToasts()).toEqual([app.localeStore.strings.registerErrors.unknown]);
  await clearFaults();
  await setFaults({ services: { 'oauth/token': { cut: true, times: 1 } } });
  expect([await form.register(), count()]).toEqual([false, 1]);
  const registering = form.register();
  // The user leaves the form, and what it said at the press is registered all the same.
  form.reset();
  expect([await registering, count()]).toEqual([true, times]);
});

it('fields are judged one by one, and nobody is registered by that', async () => {
  const { app } = await fillIn();
  const service = new ScaRegistrationValidationService(app);
  const context = { country: 'CN', licence: 'scb' };
  expect(await service.validateUsername('ann@sandbox.test', context)).toEqual([
    'validators.email.could_not_register',
  ]);
  expect(await service.validateUsername(PERSON.email, context)).toEqual([]);
  expect(await service.validatePhone('+4', context)).toEqual(['validators.phone.invalid']);
  const calls = vi.spyOn(globalThis, 'fetch');
  expect(
    await service.validateName({ firstName: 'Test', lastName: 'Voss', chineseName: ' ' }, context),
  ).toEqual({
    firstName: [expect.any(String)],
    lastName: [],
    chineseName: [],
  });
  expect(calls.mock.lastCall?.[1]?.body).not.toContain('chineseName');
  await setFaults(register({ status: 503 }));
  expect(await service.validatePhone('+4', context)).toEqual([]);
});
