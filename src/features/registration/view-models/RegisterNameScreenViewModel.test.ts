/*
 * Exercises the name screen's view model and the log-out dialog against a real
 * `RegisterFormStore`, with the services around them stubbed. `start` builds a fresh form and view
 * model for one country, starts the initializer and types the given names through `onChange`. The
 * form stays in a shared variable, so a test can still alter it after `start`. The mocks
 * `validateName` and `navigate` are shared too and are reset before each test. Where timing
 * matters, a deferred promise holds an answer back until the test lets it go.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import { createDeferred } from '../../../../test/doubles/createDeferred';
import { RegisterFormStore } from '../stores/RegisterFormStore';
import { RegisterLogOutDialogViewModel } from './RegisterLogOutDialogViewModel';
import { type NameField, RegisterNameScreenViewModel } from './RegisterNameScreenViewModel';

const texts = localeMap.en.registerNameScreen;
const ACCEPTED = { firstName: [], lastName: [], chineseName: [] };
const validateName = vi.fn();
const navigate = vi.fn();
let form: RegisterFormStore;

const start = (country: string, names: Partial<Record<NameField, string>> = {}) => {
  const stores = {
    localeStore: { strings: localeMap.en },
    networkStore: {},
    onboardingTranslationService: {
      // Only the key 'known' has a text. Any other refusal makes the view model fall back on the
      // field's own "invalid" error.
      explain: ([key]: string[]) => (key === 'known' ? 'From the server' : undefined),
      get: (_key: string, title: string) => ({ title }),
    },
    scaRegistrationValidationService: { validateName },
  } as never;
  form = new RegisterFormStore(stores);
  form.setCountry(country);
  // Without a licence there is no context for the check, and `validateName` would not be called.
  form.licenceConfig.value = { defaultLicence: 'scb' } as never;
  const vm = new RegisterNameScreenViewModel(Object.assign(stores, { registerFormStore: form }), {
    navigate,
  });
  vm.initializer.start();
  for (const [field, text] of Object.entries(names)) vm.onChange(field as NameField, text);
  return vm;
};

const listErrors = (vm: RegisterNameScreenViewModel) => vm.fields.map((field) => vm.getError(field));

beforeEach(() => {
  // The reset also drops implementations, so the accepting answer must be set again after it.
  vi.resetAllMocks();
  validateName.mockResolvedValue(ACCEPTED);
});

// The second column only counts by its length: an empty list leaves the names blank, `['']` fills
// in first and last name.
it.each([
  ['ZA', [], ['First name', 'Last name'], [texts.firstName.errors.required, texts.lastName.errors.required]],
  ['MX', [''], ['First name', 'Last name', 'Second surname (optional)'], ['', '', '']],
  ['HK', [''], ['First name', 'Last name', 'Chinese name (optional)'], ['', '', '']],
  ['CN', [''], ['First name', 'Last name', 'Chinese name'], ['', '', texts.chineseName.errors.required]],
])('%s asks for its names, and says on a press which are missing', async (country, given, labels, errors) => {
  const vm = start(country, given.length > 0 ? { firstName: 'Ann', lastName: "O'Neil" } : {});
  expect(vm.fields.map((field) => vm.getLabel(field))).toEqual(labels);
  // Before the press nothing is reported, because no field has been left yet.
  expect([vm.isContinueEnabled, ...listErrors(vm)]).toEqual([true, ...labels.map(() => '')]);
  await vm.onContinuePress();
  expect(listErrors(vm)).toEqual(errors);
  expect(navigate).toHaveBeenCalledTimes(errors.some(Boolean) ? 0 : 1);
});

it('a name that is too long or none stops the way on, also the one that nobody has to give', async () => {
  // 30 letters still pass, 31 do not.
  const vm = start('MX', { firstName: 'A'.repeat(30), lastName: 'Ruiz', secondSurname: 'B'.repeat(31) });
  expect(listErrors(vm)).toEqual(['', '', texts.nameTooLong]);
  vm.onChange('secondSurname', '4');
  expect(listErrors(vm)).toEqual(['', '', texts.secondSurname.errors.invalid]);
  expect(vm.isContinueEnabled).toBe(false);
  await vm.onContinuePress();
  expect(validateName).not.toHaveBeenCalled();
});

it('what the client area refuses shows under its field until a name is changed', async () => {
  validateName.mockResolvedValueOnce({ ...ACCEPTED, lastName: ['known'], chineseName: ['other'] });
  const vm = start('CN', { firstName: ' Li ', lastName: 'Wang', chineseName: '王丽' });
  // The second press finds the first one's request loading and returns, hence a single call below.
  await Promise.all([vm.onContinuePress(), vm.onContinuePress()]);
  expect(validateName.mock.calls).toEqual([
    [
      { firstName: 'Li', lastName: 'Wang', chineseName: '王丽' },
      { country: 'CN', licence: 'scb' },
    ],
  ]);
  expect(listErrors(vm)).toEqual(['', 'From the server', texts.chineseName.errors.invalid]);
  expect(vm.isContinueEnabled).toBe(false);
  // Changing the first name also lifts the refusal of the last name, since the whole answer is
  // dropped.
  vm.onChange('firstName', 'Lin');
  expect(vm.isContinueEnabled).toBe(true);
  await Promise.all([vm.onContinuePress(), vm.onContinuePress()]);
  expect(navigate.mock.calls).toEqual([['Dob']]);
});

it('only names that the country asks for are judged, and none as long as nobody can', async () => {
  const vm = start('ZA', { firstName: 'Ann', lastName: 'Smith', chineseName: '王丽' });
  await vm.onContinuePress();
  // With no licence the second press skips the check but still goes on: one call to
  // `validateName`, two to `navigate`.
  form.licenceConfig.clear();
  await vm.onContinuePress();
  expect(validateName.mock.calls).toEqual([
    [
      { firstName: 'Ann', lastName: 'Smith' },
      { country: 'ZA', licence: 'scb' },
    ],
  ]);
  expect(navigate).toHaveBeenCalledTimes(2);
});

it('an answer that comes after the user has gone back opens nothing', async () => {
  const answer = createDeferred<typeof ACCEPTED>();
  validateName.mockReturnValueOnce(answer.promise);
  const vm = start('ZA', { firstName: 'Ann', lastName: 'Smith' });
  const pressed = vm.onContinuePress();
  // This runs the cleanup that cancels the request, before the answer arrives.
  vm.initializer.clear();
  answer.resolve(ACCEPTED);
  await pressed;
  expect(navigate).not.toHaveBeenCalled();
});

it('the log-out ends the session once, and only then leaves the registration', async () => {
  const ending = createDeferred<void>();
  const clearSession = vi.fn(() => ending.promise);
  const exitRegister = vi.fn();
  const dialog = new RegisterLogOutDialogViewModel({ authStore: { clearSession }, exitRegister });
  dialog.onShow();
  const confirmed = [dialog.onConfirm(), dialog.onConfirm()];
  // While the session is ending, cancelling must not hide the dialog.
  dialog.onCancel();
  expect([dialog.isVisible, exitRegister.mock.calls]).toEqual([true, []]);
  ending.resolve();
  await Promise.all(confirmed);
  expect([clearSession, exitRegister].map((call) => call.mock.calls.length)).toEqual([1, 1]);
  expect(dialog.isVisible).toBe(false);
});
