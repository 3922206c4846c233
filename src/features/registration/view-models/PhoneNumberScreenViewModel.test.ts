import { observable } from 'mobx';
import { expect, it, vi } from 'vitest';
import { localeMap } from '#/localisation/localeMap';
import { PhoneNumberScreenViewModel } from './PhoneNumberScreenViewModel';

const start = (phoneCountry: string, phone = '') => {
  const form = observable({
    country: 'GB',
    licenceConfig: { value: { defaultLicence: 'scb' } },
    phone,
    phoneCountry,
    submitLoading: false,
    setPhone(value: string) {
      form.phone = value;
    },
    setPhoneCountry(value: string) {
      form.phoneCountry = value;
    },
  });
  const navigate = vi.fn();
  const validatePhone = vi.fn(async (): Promise<string[]> => []);
  const vm = new PhoneNumberScreenViewModel(
    {
      configStore: { AUTH0_WEBSITE: 'https://my.broker.test' },
      localeStore: { locale: 'en', strings: localeMap.en },
      onboardingTranslationService: { get: (_key, text) => ({ title: text ?? '' }) },
      registerFormStore: form,
      scaRegistrationValidationService: { validatePhone },
    },
    { navigate },
  );
  /** As the field does it, with a mask that has room for ten digits. Returns what the field shows in the end. */
  const enter = (...texts: string[]) => {
    let shown = vm.phoneNumber;
    for (const text of texts) {
      const extracted = text.replace(/[^0-9٠-٩]/g, '').slice(0, 10);
      shown = vm.onPhoneNumberChange(extracted, text) ?? extracted;
    }
    return shown;
  };
  const type = (digits: string) => {
    for (const digit of digits) enter(vm.phoneNumber + digit);
  };
  return { enter, form, navigate, type, validatePhone, vm };
};

it.each([
  ['US', '14155552671', '+14155552671'],
  ['US', '+44 20 7946 0958', '+442079460958'],
  ['GB', '٧٤٠٠١٢٣٤٥٦', '+447400123456'],
  ['GB', '0740', '+440740'],
])('in %s, %j from the clipboard becomes %s, also over another number', (country, text, phone) => {
  const { enter, form, vm } = start(country);
  for (const before of ['', '2015550123']) {
    enter(before);
    expect(enter(text)).toBe(vm.phoneNumber);
    expect(form.phone).toBe(phone);
    form.setPhoneCountry(country);
  }
});

it.each([
  ['US', '14155552671', '+11415555267'],
  ['GB', '07400123456', '+447400123456'],
])('in %s, %s typed digit by digit becomes %s', (country, digits, phone) => {
  const { form, type } = start(country);
  type(digits);
  expect(form.phone).toBe(phone);
});

it('a number goes on once, is there again one step back, and another country empties it', async () => {
  const { form, navigate, validatePhone, vm } = start('GB', '+447400123456');
  expect(vm.phoneNumber).toBe('7400123456');
  expect(start('US', '+447400123456').vm.phoneNumber).toBe('');
  await Promise.all([vm.onContinuePress(), vm.onContinuePress()]);
  expect(validatePhone.mock.calls).toEqual([['+447400123456', { country: 'GB', licence: 'scb' }]]);
  expect(navigate.mock.calls).toEqual([['NotificationsOptIn']]);

  vm.onCountryPrefixPress();
  vm.onCountrySelected(vm.countryOptions.find(({ iso2 }) => iso2 === 'DE')!);
  vm.onCountryPickerClose();
  expect([vm.selectedCountry.iso2, vm.phoneNumber]).toEqual(['GB', '7400123456']);
  vm.onCountryPickerConfirm();
  expect([vm.selectedCountry.dialCode, form.phone, vm.phoneError]).toEqual(['+49', '', '']);
  await vm.onContinuePress();
  expect(vm.phoneError).toBe('Phone number is required');
  expect(navigate).toHaveBeenCalledTimes(1);
});

it('a refused number stays until it is changed', async () => {
  const { enter, navigate, validatePhone, vm } = start('GB', '+447400123456');
  validatePhone.mockResolvedValueOnce(['validators.phone.could_not_register']);
  await vm.onContinuePress();
  await vm.onContinuePress();
  expect(vm.phoneErrorContent?.heading).toBe('We can’t complete your registration at the moment');
  expect([validatePhone.mock.calls.length, navigate.mock.calls.length]).toEqual([1, 0]);
  enter('740012345');
  expect(vm.phoneErrorContent).toBeUndefined();
  await vm.onContinuePress();
  expect(vm.phoneError).toBe('Enter a valid phone number');
  // The sheet takes the focus.
  vm.onCountryPrefixPress();
  vm.onPhoneNumberBlur();
  expect(vm.phoneError).toBe('');
});

it('nothing goes on while the registration is on its way, and what nobody can judge yet does', async () => {
  const { form, navigate, validatePhone, vm } = start('GB', '+447400123456');
  form.submitLoading = true;
  await vm.onContinuePress();
  expect(navigate).not.toHaveBeenCalled();
  form.submitLoading = false;
  form.country = '';
  await vm.onContinuePress();
  expect([validatePhone.mock.calls, navigate.mock.calls]).toEqual([[], [['NotificationsOptIn']]]);
});

it('an answer that comes after the user has gone back leads nowhere', async () => {
  const { navigate, vm } = start('GB', '+447400123456');
  await vm.initializer.start();
  const going = vm.onContinuePress();
  vm.initializer.clear();
  await going;
  expect(navigate).not.toHaveBeenCalled();
});
