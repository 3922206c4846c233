/*
 * Runs the step for country and account type against a real RegisterFormStore in faked
 * surroundings, and checks above all where a press on continue leads. The fakes write to one
 * shared list, steps, so a test can compare routes, web pages, toasts and the end of triage in
 * their order. setUp hands out the view model once the form has its defaults; a test then makes
 * its choices and presses.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { launchSca } from '#/features/client-area/logic/launchSca';
import { localeMap } from '#/localisation/localeMap';
import { RegisterFormStore } from '../stores/RegisterFormStore';
import { RegisterCorScreenViewModel } from './RegisterCorScreenViewModel';

// Vitest lifts this above the imports, so whatever imports launchSca gets the fake.
vi.mock('#/features/client-area/logic/launchSca', () => ({ launchSca: vi.fn() }));

const TOAST = 'Could not sign in. Please try again.';
const ALL = { individual: '', joint: '', company: '', ib: '', trust: '' };
/**
 * For CN the dependency leaves individual alone, so company cannot be chosen there. slice(0, 1)
 * gives a form without account types, slice(1) one without countries.
 */
const FORM = [
  { key: 'country', data: { CN: 'China', FR: 'France', ZA: 'South Africa' } },
  {
    key: 'legalEntity',
    data: ALL,
    extra: { dependency: { multiData: [{ condition: { country: 'CN' }, data: { individual: '' } }] } },
  },
];

const steps: string[] = [];
beforeEach(() => {
  steps.length = 0;
});

const setUp = async ({
  fields = FORM,
  isPending = false,
  isNative = true,
  page = 'cancel',
  scb = {},
} = {}) => {
  vi.mocked(launchSca).mockImplementation(async ({ pathname, searchParams }) => {
    // The values are joined in the order of their keys, which gives steps such as "/register/form
    // h FR individual en", with the hand-off first.
    steps.push([pathname, ...Object.values(searchParams ?? {})].join(' '));
    return { type: page } as never;
  });
  const authStore = {
    completeSocialRegistration: async () => {},
    createSocialRegistrationHandoff: vi.fn(async (): Promise<object | undefined> => ({ handoff: 'h' })),
  };
  // scb is spread last, so a test can override one setting and keep the other.
  const licences = { scb: { enabled: true, defaultCountries: ['ZA', 'CN'], ...scb } };
  const stores = {
    authStore,
    featureFlagsStore: { get: () => ({ payload: isNative }) },
    ipCountryProvider: { getCountryCode: async () => 'ZA' },
    localeStore: { locale: 'en', strings: localeMap.en },
    networkStore: {
      scaHttpClient: { getRegisterForm: async () => fields, getLicenceConfig: vi.fn(async () => licences) },
    },
    registrationStatusStore: { isPending, finishTriage: () => steps.push('triage ends') },
    reloadNetworkConfiguration: async () => {},
    toastStore: { show: ({ title }: { title: string }) => steps.push(title) },
  };
  const registerFormStore = new RegisterFormStore(stores as never);
  await registerFormStore.initializer.start();
  // The defaults bring in ZA, the country of the connection. A choice made before that would race
  // with them.
  await vi.waitFor(() => expect(registerFormStore.defaultsApplied).toBe(true));
  const navigation = {
    navigate: (route: string) => void steps.push(route),
    // Going back empties the form too, so a view model that read the choices afterwards would open
    // the page without them.
    goBack: () => {
      steps.push('back');
      registerFormStore.reset();
    },
  };
  const vm = new RegisterCorScreenViewModel({ ...stores, registerFormStore } as never, navigation);
  return { vm, stores, form: registerFormStore };
};

// With isPending somebody is signed in already: they go to Name instead of Credentials, and they
// do not go back before the web page opens. The account type trust is not known to the view model
// and company is not offered in CN, so continue does nothing there.
it.each([
  ['ZA', 'individual', {}, ['Credentials']],
  ['ZA', 'individual', { isPending: true }, ['Name']],
  ['ZA', 'individual', { fields: FORM.slice(0, 1) }, ['Credentials']],
  ['ZA', 'individual', { isNative: false }, ['back', '/register/form ZA individual en']],
  ['ZA', 'company', {}, ['back', '/register/form ZA company en']],
  ['FR', 'individual', {}, ['back', '/register/form FR individual en']],
  ['FR', 'individual', { isPending: true }, ['/register/form h FR individual en', 'triage ends']],
  [
    'FR',
    'individual',
    { isPending: true, page: 'success' },
    ['/register/form h FR individual en', TOAST, 'triage ends'],
  ],
  ['ZA', 'trust', {}, []],
  ['CN', 'company', {}, []],
])('%s as %s with %j leads to %j', async (country, entity, options, expected) => {
  const { vm, form } = await setUp(options);
  form.setCountry(country);
  form.setLegalEntity(entity);
  // The second press comes while the first is under way. A route in the app may be noted twice,
  // which the Set evens out, but a web page may open once at most.
  await Promise.all([vm.onContinuePress(), vm.onContinuePress()]);
  expect([...new Set(steps)]).toEqual(expected);
  expect(steps.filter((step) => step.startsWith('/')).length).toBeLessThanOrEqual(1);
});

it('a hand-off that fails keeps the person here, and one for a known user ends without a page', async () => {
  const { vm, stores, form } = await setUp({ isPending: true });
  form.setCountry('FR');
  const { createSocialRegistrationHandoff } = stores.authStore;
  // The first hand-off throws, so triage does not end. The second brings nothing, so triage ends
  // and no page opens.
  createSocialRegistrationHandoff.mockRejectedValueOnce(new Error('down')).mockResolvedValueOnce(undefined);
  await vm.onContinuePress();
  // splice empties the list as well, so the next press is judged on its own.
  expect(steps.splice(0)).toEqual([TOAST]);
  await vm.onContinuePress();
  expect(steps.splice(0)).toEqual(['triage ends']);
  createSocialRegistrationHandoff.mockImplementationOnce(async () => {
    // Logged out.
    stores.registrationStatusStore.isPending = false;
    return { handoff: 'h' };
  });
  await vm.onContinuePress();
  expect(steps).toEqual([]);
});

it('only a confirmed country counts, for the phone too unless there is a number', async () => {
  const { vm, form } = await setUp();
  // The handlers are called without their object, which works because they are bound. Closing
  // keeps South Africa; confirming takes France for both the country and the phone.
  for (const finish of [vm.onCountryPickerClose, vm.onCountryPickerConfirm]) {
    vm.onCountryPickerOpen();
    vm.onCountrySelected({ iso2: 'FR', name: 'France' });
    finish();
    steps.push(`${vm.selectedCountry?.name}, ${form.phoneCountry}`);
  }
  // With a number in the form, China becomes the country while phoneCountry stays FR.
  form.setPhone('+33612345678');
  vm.onCountryPickerOpen();
  vm.onCountrySelected({ iso2: 'CN', name: 'China' });
  vm.onCountryPickerConfirm();
  steps.push(`${vm.selectedCountry?.name}, ${form.phoneCountry}`);
  expect(steps).toEqual(['South Africa, ZA', 'France, FR', 'China, FR']);
});

it('without countries, or any in which the app registers, there is no form', async () => {
  expect((await setUp({ scb: { enabled: false } })).vm.state).toBe('error');
  expect((await setUp({ fields: FORM.slice(1) })).vm.state).toBe('error');
  // Whoever is from elsewhere goes on to the web.
  expect((await setUp({ scb: { defaultCountries: null } })).vm.state).toBe('form');
});

it('the error stays until another try has succeeded', async () => {
  const { vm, form, stores } = await setUp();
  const { getLicenceConfig } = stores.networkStore.scaHttpClient;
  // Fetched before the one-time answers are queued, or this call would use up the failure.
  const licences = await getLicenceConfig();
  getLicenceConfig.mockRejectedValueOnce(new Error('down')).mockImplementationOnce(async () => {
    // Noted in the middle of the second load, which shows that the old error still stands while
    // the new answer is on its way.
    steps.push(vm.state);
    return licences;
  });
  form.initializer.clear();
  await form.initializer.start();
  await vi.waitFor(() => expect(vm.state).toBe('error'));
  await vm.onTryAgainPress();
  expect([...steps, vm.state]).toEqual(['error', 'form']);
});
