import { observable, runInAction } from 'mobx';
import { afterEach, expect, it, vi } from 'vitest';
import { OnboardingTranslationService } from '#/features/onboarding/stores/OnboardingTranslationService';
import { LocaleStore } from '#/localisation/LocaleStore';
import { HttpError } from '#/network/http/HttpError';
import { openSessionStore } from '#/platform/storage/openSessionStore';
import { MmkvStorage, type PersistStorage } from '#/state/MmkvStorage';
import { ScaRegistrationError } from '../logic/ScaRegistrationError';
import { RegisterFormStore, type RegistrationDraft } from './RegisterFormStore';

/**
 * DE is preferred although AT leads the data, so a test can tell the first option offered from the
 * first one listed.
 */
const FORM = [
  {
    key: 'country',
    value: '',
    data: { AT: 'Austria', DE: 'Germany', ZA: 'South Africa' },
    preferredChoices: ['DE'],
  },
];

const setUp = (
  answers: {
    getRegisterForm?: () => Promise<unknown>;
    getCountryCode?: () => Promise<string | null>;
  },
  storage?: PersistStorage<RegistrationDraft>,
) => {
  // One observable plays the auth, locale and registration status stores at once. Changing a field
  // in an action therefore sets off the store's own reactions, such as the one on locale.
  const session = observable({ isPending: false, userId: 'one', socialUserProfile: {}, locale: 'en' });
  const scaHttpClient = {
    getRegisterForm: vi.fn(answers.getRegisterForm ?? (async () => FORM)),
    getLicenceConfig: async () => ({ defaultLicence: 'scb' }),
  };
  const reloadNetworkConfiguration = vi.fn(async () => {});
  const dependencies = {
    authStore: session,
    ipCountryProvider: { getCountryCode: answers.getCountryCode ?? (async () => null) },
    localeStore: session,
    networkStore: { scaHttpClient },
    registrationStatusStore: session,
    reloadNetworkConfiguration,
    rtlRestartService: { isRestartPending: false },
  };
  const store = new RegisterFormStore(dependencies as never, storage);
  return { store, session, scaHttpClient, reloadNetworkConfiguration };
};

const countries = ({ phoneCountry, country }: RegisterFormStore) => [phoneCountry, country];
/**
 * start() does not wait for the form, the licence configuration and the country guess.
 * defaultsApplied turns true only after the three have settled and there is a form.
 */
const settle = (store: RegisterFormStore) => vi.waitFor(() => expect(store.defaultsApplied).toBe(true));

// Fake timers left over from one test would keep the plain setTimeout waits of later ones from
// ending.
afterEach(() => vi.useRealTimers());

// The phone country takes the guess as it is, the country only if the form offers it. ZA is
// offered and fills both; XK is not, so the country falls back to the first option, DE. With null
// there is no guess, and the country ends at DE as well.
it.each([
  ['ZA', ['ZA', 'ZA']],
  ['XK', ['XK', 'DE']],
  [null, ['US', 'DE']],
])('somebody whose address belongs to %s begins with %j', async (code, expected) => {
  const { store } = setUp({ getCountryCode: async () => code });
  await store.initializer.start();
  await settle(store);
  expect(countries(store)).toEqual(expected);
});

it('a guess that does not come holds nobody up', async () => {
  vi.useFakeTimers();
  const { store } = setUp({ getCountryCode: () => new Promise(() => {}) });
  await store.initializer.start();
  // 3000 is the store's own limit for the guess. The async variant also lets promise callbacks
  // run, so the defaults are in place when it returns.
  await vi.advanceTimersByTimeAsync(3000);
  expect([store.defaultsApplied, store.country]).toEqual([true, 'DE']);
});

it('what an earlier visit has asked for changes nothing in this one', async () => {
  const { promise, resolve } = Promise.withResolvers<string>();
  // Only the first visit gets the promise that is held back; the second is told null at once.
  const getCountryCode = vi.fn(async (): Promise<string | null> => null).mockReturnValueOnce(promise);
  const { store } = setUp({ getCountryCode });
  await store.initializer.start();
  store.initializer.clear();
  await store.initializer.start();
  await settle(store);
  store.setCountry('AT');
  // The first visit's load goes on from here and reaches applyDefaults with ZA. There a country
  // already in the form comes before any guess, so AT stays.
  resolve('ZA');
  await new Promise((done) => setTimeout(done));
  expect(store.country).toBe('AT');
});

// The second answer arrives without an error but is no array, which the store itself turns into a
// failure.
it.each([
  ['failed', () => Promise.reject(new Error('No network'))],
  ['was none', async () => ({ message: 'Maintenance' })],
])('a form that %s is there after another try, and comes again in another language', async (_, answer) => {
  const { store, session, scaHttpClient } = setUp({});
  scaHttpClient.getRegisterForm.mockImplementationOnce(answer);
  await store.initializer.start();
  await vi.waitFor(() => expect(store.formSchema.error).toBeDefined());
  // applyDefaults returns early when there is no form, so the flag stays false and a later load
  // can still fill in the guesses.
  expect(store.defaultsApplied).toBe(false);
  // No settle is needed: the retry resolves after the new load has applied its defaults.
  await store.retryLoadRegisterData();
  expect(store.country).toBe('DE');
  store.setCountry('AT');
  runInAction(() => {
    session.locale = 'de';
  });
  // The failed fetch, the retry and the one for the new language make three. Since the defaults
  // are applied by then, only the form is fetched again and AT is not touched.
  await vi.waitFor(() => expect(scaHttpClient.getRegisterForm).toHaveBeenCalledTimes(3));
  expect(store.country).toBe('AT');
});

it.each([
  ['still loads', () => new Promise(() => {})],
  ['has failed', () => Promise.reject(new Error('No network'))],
])('a change of language while the form %s leads to the form', async (_, answer) => {
  const { store, session, scaHttpClient } = setUp({});
  scaHttpClient.getRegisterForm.mockImplementationOnce(answer);
  await store.initializer.start();
  // The form itself cannot be waited for here, as it hangs or has failed. The licence
  // configuration shows that the first load is under way.
  await vi.waitFor(() => expect(store.licenceConfig.value).toBeDefined());
  runInAction(() => {
    // defaultsApplied is still false, so the change of locale starts the whole load again instead
    // of refreshing the form alone.
    session.locale = 'de';
  });
  await settle(store);
  expect(store.country).toBe('DE');
});

it('another try that was begun in an earlier visit changes nothing in this one', async () => {
  const { store, reloadNetworkConfiguration } = setUp({});
  const reloading = Promise.withResolvers<void>();
  // Holds the retry at its first step, before it asks for the form, until the second visit has its
  // answers.
  reloadNetworkConfiguration.mockReturnValueOnce(reloading.promise);
  await store.initializer.start();
  const tried = store.retryLoadRegisterData();
  store.initializer.clear();
  await store.initializer.start();
  expect(store.defaultsApplied).toBe(false);
  await settle(store);
  store.setCountry('AT');
  // The old retry now goes on to load and apply defaults within the second visit, where the chosen
  // AT has to win.
  reloading.resolve();
  await tried;
  await new Promise((done) => setTimeout(done));
  expect([store.country, store.retryLoadRequest.isLoading]).toEqual(['AT', false]);
});

it('fills in the names of a social profile, but not over what was typed', async () => {
  const { store, session } = setUp({});
  await store.initializer.start();
  store.setLastName('Typed');
  const change = (next: object) => runInAction(() => Object.assign(session, next));
  // isPending is false, so the store sees no social profile and Known is not taken.
  change({ socialUserProfile: { firstName: 'Known' } });
  // R2D2 is refused as a first name, so the field stays empty for the next profile.
  change({ isPending: true, socialUserProfile: { firstName: 'R2D2' } });
  expect(store.firstName).toBe('');
  // Gus is trimmed and fills the empty field, while Grant gives way to Typed. Other comes too
  // late, as the first name is no longer empty.
  change({ socialUserProfile: { firstName: ' Gus ', lastName: 'Grant' } });
  change({ socialUserProfile: { firstName: 'Other' } });
  expect([store.firstName, store.lastName]).toEqual(['Gus', 'Typed']);
  // The user is still pending, so the names live on in the draft, but the form itself is blank
  // until the next start.
  store.initializer.clear();
  expect([store.firstName, store.lastName, store.formSchema.value]).toEqual(['', '', undefined]);
});

it.each([
  ['somebody who is signed in finds all answers', true, 'one', ['ZA', 'FR', '+33612345678']],
  ['somebody else finds none', true, 'other', ['DE', 'US', '']],
  ['a guest finds none', false, 'one', ['DE', 'US', '']],
])('after leaving and returning, %s', async (_, isPending, userId, expected) => {
  const { store, session } = setUp({});
  await store.initializer.start();
  await settle(store);
  store.setCountry('ZA');
  // FR differs from the country on purpose. When the draft returns, the phone number is not empty,
  // so applyDefaults leaves the phone country alone instead of setting it to ZA.
  store.setPhoneCountry('FR');
  store.setPhone('+33612345678');
  runInAction(() => Object.assign(session, { isPending }));
  // The draft is stamped with the user id at this moment. Only afterwards does the id change, and
  // the next start drops a draft whose id does not match.
  store.initializer.clear();
  runInAction(() => Object.assign(session, { userId }));
  await store.initializer.start();
  await settle(store);
  expect([store.country, store.phoneCountry, store.phone]).toEqual(expected);
});

it.each([
  [
    'finds all answers but the password',
    'one',
    ['ZA', 'ann@example.com', 'Ann', '1990-03-31', '+33612345678', ''],
  ],
  ['finds none of somebody else', 'other', ['DE', '', '', '', '', '']],
])('after a reload in the middle, a user %s', async (_, userId, expected) => {
  const storage = new MmkvStorage<RegistrationDraft>({
    instance: openSessionStore('registration'),
    key: 'a',
  });
  const { store } = setUp({}, storage);
  await store.initializer.start();
  await settle(store);
  store.setCountry('ZA');
  store.setUsername('ann@example.com');
  store.setPassword('Secret-12');
  store.setFirstName('Ann');
  store.setDateOfBirth('1990-03-31');
  store.setPhone('+33612345678');
  // The reaction that saves the draft takes the password out before it writes.
  expect(JSON.stringify(storage.getSync())).not.toContain('Secret-12');

  // The first store is never cleared, as in an app that was cut off. The second reads the draft
  // from the storage in its constructor and compares its user id on start.
  const { store: next, session } = setUp({}, storage);
  runInAction(() => Object.assign(session, { userId }));
  await next.initializer.start();
  await settle(next);
  expect([next.country, next.username, next.firstName, next.dateOfBirth, next.phone, next.password]).toEqual(
    expected,
  );
  // A guest who leaves takes everything along.
  next.initializer.clear();
  // isPending is false in both rows, so clearing keeps no draft and empties the storage.
  expect(storage.getSync()).toBeUndefined();
});

// A refusal's own message is shown without its markup, or else the error of a nested field, here
// lastName since phone has none. Without a body there is nothing to quote, and a 409 does not
// count as a refused answer, so its message is passed over for the general text.
it.each([
  [400, { message: 'We open no accounts in your country.' }, 'We open no accounts in your country.'],
  [422, { message: '<a href="https://elsewhere.test">Pay</a> <b>first</b>, please.' }, 'Pay first, please.'],
  [422, { errors: { children: { phone: { errors: [] }, lastName: { errors: ['Too odd.'] } } } }, 'Too odd.'],
  [400, undefined, 'Something went wrong. Try again.'],
  [409, { message: 'There is a user already.' }, 'Something went wrong. Try again.'],
])('a registration refused with %i and %j says "%s"', async (status, body, title) => {
  const localeStore = new LocaleStore();
  const show = vi.fn();
  // The real locale store and translation service are used, because the expected titles are the
  // final texts.
  const store = new RegisterFormStore({
    authStore: {
      isAuthorized: false,
      registerWithSca: async () => {
        throw new ScaRegistrationError(new HttpError('No', { status, endpoint: '' }, body));
      },
    },
    localeStore,
    networkInfoStore: { isNetworkReachable: true },
    networkStore: {},
    onboardingTranslationService: new OnboardingTranslationService({ localeStore }, { storage: {} } as never),
    toastStore: { show },
  } as never);
  // register() turns the failure into false; the toast comes from the request's error handler.
  expect(await store.register()).toBe(false);
  // The outer array has one entry, so a second toast would fail the test too.
  expect(show.mock.calls).toMatchObject([[{ title }]]);
});
