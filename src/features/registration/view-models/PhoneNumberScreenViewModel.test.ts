/*
 * Drives the phone number screen through a stub form and the real text mask, and checks which
 * international number ends up in form.phone. Numbers are entered in one piece or key by key, from
 * fixed tables and from a repeatable generator built on libphonenumber-js. The remaining tests
 * cover the way on to the next screen: one check for each number, refusals, a change of country,
 * and answers that come too late.
 */
import {
  type CountryCode,
  getCountries,
  getCountryCallingCode,
  getExampleNumber,
  Metadata,
  parsePhoneNumberFromString,
} from 'libphonenumber-js/min';
import examples from 'libphonenumber-js/mobile/examples';
import { autorun, observable } from 'mobx';
import { expect, it, vi } from 'vitest';
import { LocaleStore } from '#/localisation/LocaleStore';
import { applyMask } from '#/platform/controls/textMask';
import { ScaPhoneNumberService } from '../logic/ScaPhoneNumberService';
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
  // Finds no fault unless a test queues another answer, so by default a valid number goes on.
  const validatePhone = vi.fn(async (): Promise<string[]> => []);
  const vm = new PhoneNumberScreenViewModel(
    {
      configStore: { AUTH0_WEBSITE: 'https://my.broker.test' },
      localeStore: new LocaleStore(),
      onboardingTranslationService: {
        explain: () => undefined,
        // Gives back the fallback text as the title, so the headings expected below are those
        // texts and not translations.
        get: (_key, text) => ({ title: text ?? '' }),
      },
      registerFormStore: form,
      scaRegistrationValidationService: { validatePhone },
    },
    { navigate },
  );
  let shown = '';
  /** Fills the field and returns what it shows in the end, without the blanks between the groups. */
  const enter = (text: string) => {
    const masked = applyMask(vm.inputMask, text);
    const answer = vm.onPhoneNumberChange(masked.extracted, text);
    // The handler may answer with a text of its own, which then replaces what was entered. The
    // mask is read again here, so one that changed during the call applies.
    shown = answer === undefined ? masked.text : applyMask(vm.inputMask, answer).text;
    return shown.replaceAll(' ', '');
  };
  // Each key is added to what the field shows at that moment, blanks included, so every
  // reformatting feeds into the next step, as it does for a person typing.
  const type = (keys: string) => {
    enter('');
    for (const key of keys) enter(shown + key);
  };
  return { enter, form, navigate, type, validatePhone, vm };
};

// A calling code in the text is not doubled: 14155552671 in the US gives +1 and 4155552671. A
// foreign number wins over the chosen country, even without a plus, and Arabic digits are
// converted. The incomplete 0740 keeps its zero behind +44.
it.each([
  ['US', '14155552671', '+14155552671'],
  ['US', '+44 20 7946 0958', '+442079460958'],
  ['US', '447400123456', '+447400123456'],
  ['GB', '٧٤٠٠١٢٣٤٥٦', '+447400123456'],
  ['GB', '0740', '+440740'],
])('in %s, %j from the clipboard becomes %s, also over another number', (country, text, phone) => {
  const { enter, form, vm } = start(country);
  // The second round starts with a number in the field, which the pasted one has to replace and
  // not extend.
  for (const before of ['', '2015550123']) {
    enter(before);
    expect(enter(text)).toBe(vm.phoneNumber);
    expect(form.phone).toBe(phone);
    // A foreign number may have switched the country, so it is put back for the next round.
    form.setPhoneCountry(country);
  }
});

// Typing passes through incomplete numbers that must not be rewritten too early. The last row
// stops halfway, so +447400 still stands behind the prefix as typed.
it.each([
  ['US', '14155552671', '+14155552671'],
  ['FR', '33612345678', '+33612345678'],
  ['DE', '+4915123456789', '+4915123456789'],
  ['DE', '+447400123456', '+447400123456'],
  ['RU', '+842438123456', '+842438123456'],
  ['GB', '+447400', '+44+447400'],
])('in %s, %s typed digit by digit becomes %s', (country, keys, phone) => {
  const { form, type } = start(country);
  type(keys);
  expect(form.phone).toBe(phone);
});

/**
 * A fixed seed makes each run use the same numbers, so a failure can be repeated. The first step
 * gives 38 * 48271 = 1834298, and pick(10) then returns 8. The products stay far below the limit
 * for exact integers.
 */
let seed = 38;
const pick = (count: number): number => {
  seed = (seed * 48271) % 2147483647;
  return seed % count;
};

/**
 * Keeps a random part of the example's beginning, fills it up with random digits to a length that
 * the country allows, and tries again until the result is valid.
 */
const inventNumber = (country: CountryCode): string => {
  const example = getExampleNumber(country, examples)!.nationalNumber;
  const metadata = new Metadata();
  metadata.selectNumberingPlan(country);
  const lengths = metadata.numberingPlan!.possibleLengths();
  for (;;) {
    let digits = example.slice(0, pick(example.length));
    for (const length = lengths[pick(lengths.length)]!; digits.length < length; ) digits += pick(10);
    // The comparison drops digits that the parser would change, such as a leading one that it
    // takes for a national prefix.
    const number = parsePhoneNumberFromString(`+${getCountryCallingCode(country)}${digits}`);
    if (number?.isValid() && number.nationalNumber === digits) return digits;
  }
};

it('2,000 numbers of all countries, typed in the ways in which people write them, are registered as they are', () => {
  const { form, type, vm } = start('GB');
  // Staying observed lets MobX keep a computed value between reads; without an observer it would
  // be worked out anew each time.
  autorun(() => vm.countryOptions);
  const wrong: string[] = [];
  for (let count = 0; count < 2000; count += 1) {
    const country = getCountries()[count % getCountries().length]!;
    const digits = inventNumber(country);
    const phone = `+${getCountryCallingCode(country)}${digits}`;
    const domestic = ScaPhoneNumberService.parseDigits(parsePhoneNumberFromString(phone)!.formatNational());
    // In Gabon, the old way to write a number is another one now.
    const isClear = parsePhoneNumberFromString(domestic, country)?.number === phone;
    // Takes turns between the bare national digits, the international form and the domestic form.
    // The last gives way to the bare digits where it does not parse back to the same number.
    const keys = [digits, phone, isClear ? domestic : digits][count % 3]!;
    form.setPhoneCountry(country);
    type(keys);
    // Failures are collected, so one run names every number that went wrong and not just the
    // first.
    if (form.phone !== phone || !vm.isPhoneValid) wrong.push(`${country} ${keys}: ${form.phone}`);
  }
  expect(wrong).toEqual([]);
});

it('a number goes on once, is there again one step back, and another country empties it', async () => {
  const { form, navigate, validatePhone, vm } = start('GB', '+447400123456');
  expect(vm.phoneNumber).toBe('7400123456');
  // The stored number is British, so it is not shown under the US prefix.
  expect(start('US', '+447400123456').vm.phoneNumber).toBe('');
  await Promise.all([vm.onContinuePress(), vm.onContinuePress()]);
  expect(validatePhone.mock.calls).toEqual([['+447400123456', { country: 'GB', licence: 'scb' }]]);
  expect(navigate.mock.calls).toEqual([['NotificationsOptIn']]);

  vm.onCountryPrefixPress();
  // A selection in the sheet is only provisional: closing leaves GB in place, and confirming then
  // applies DE and clears the number.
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
  // The refused number is not sent again. A second check would get the default answer without
  // faults and lead on to the next screen.
  await vm.onContinuePress();
  expect(vm.phoneErrorContent?.heading).toBe('We can’t complete your registration at the moment');
  expect([validatePhone.mock.calls.length, navigate.mock.calls.length]).toEqual([1, 0]);
  enter('7400123457');
  validatePhone.mockResolvedValueOnce(['validators.phone.no_mobile']);
  await vm.onContinuePress();
  expect(vm.phoneErrorContent?.heading).toBe('This phone number was not accepted.');
  // One digit short: the change removes the refusal, and the next press reports the format
  // instead.
  enter('740012345');
  expect(vm.phoneErrorContent).toBeUndefined();
  await vm.onContinuePress();
  expect(vm.phoneError).toBe('Enter a valid phone number');
  // The sheet takes the focus.
  vm.onCountryPrefixPress();
  // Losing the focus to the sheet must not leave an error, although the number is still
  // incomplete.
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
  // Runs while the check is still under way, so its answer finds the screen already left. Other
  // tests navigate without starting the initializer, so it is the clearing that stops it here.
  vm.initializer.clear();
  await going;
  expect(navigate).not.toHaveBeenCalled();
});
