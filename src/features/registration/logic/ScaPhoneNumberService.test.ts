import { expect, it } from 'vitest';
import { ScaPhoneNumberService as phones } from './ScaPhoneNumberService';

it.each([
  // A plus sign names the country, whichever one is chosen.
  ['US', '+44 20 7946 0958', 'GB', '2079460958'],
  ['US', 'Tel. (1) +44 (0)7400 123456', 'GB', '7400123456'],
  ['CA', '+1 415 555 2671', 'US', '4155552671'],
  // Without one, the country's own numbers come first, also those with its dial code.
  ['US', '14155552671', 'US', '4155552671'],
  ['DE', '4915123456789', 'DE', '15123456789'],
  ['AT', '6641234567', 'AT', '6641234567'],
  ['GB', '07400 123456', 'GB', '7400123456'],
  ['GB', '004915123456789', 'DE', '15123456789'],
  ['US', '447400123456', 'GB', '7400123456'],
  ['IT', '06 1234 5678', 'IT', '0612345678'],
  // It begins as one with a dial code would, and the rest would do as a number too.
  ['IT', '390 689 4404', 'IT', '3906894404'],
  ['GB', '740012345', undefined, undefined],
  ['GB', '+44 7400', undefined, undefined],
])('in %s, %j that was pasted is the number of %s %s', (iso2, text, country, nationalNumber) => {
  expect(phones.extractPhoneNumber(text, iso2)).toEqual(country && { iso2: country, nationalNumber });
});

it.each([
  ['GB', '07400123456', '7400123456'],
  ['RU', '89161234567', '9161234567'],
  ['GB', '0740012345', undefined],
  ['IT', '0612345678', undefined],
  ['US', '14155552671', '4155552671'],
  ['US', '1415555267', undefined],
  ['DE', '4915123456789', undefined],
  ['GB', '004915123456789', undefined],
  // The beginning of 47066945, and not a short number behind the dial code.
  ['NO', '4706694', undefined],
  // Half of a mobile number, which would do as a local one.
  ['JE', '779771', undefined],
  ['BM', '4412345', undefined],
])('of %s %s, as it is typed, %s is left', (iso2, digits, rest) => {
  expect(phones.dropPrefix(digits, iso2)).toBe(rest);
});

it.each([
  ['GB', '7400123456', true],
  // With these behind the dial code, nobody could be called.
  ['GB', '07400123456', false],
  ['NO', '4706694', false],
])('in %s, %s can be registered: %s', (iso2, digits, isValid) => {
  expect(phones.isValidPhoneNumber(digits, iso2)).toBe(isValid);
});

it('every country has a name, a dial code and a mask that its numbers fit into', () => {
  const countries = phones.getCountryList('de');
  expect(countries.length).toBeGreaterThan(240);
  expect(countries.find(({ iso2 }) => iso2 === 'AT')).toEqual({
    iso2: 'AT',
    name: 'Österreich',
    dialCode: '+43',
  });
  expect(countries.findIndex(({ iso2 }) => iso2 === 'AT')).toBeLessThan(
    countries.findIndex(({ iso2 }) => iso2 === 'PL'),
  );
  for (const { iso2 } of countries) expect(phones.getInputMask(iso2)).toMatch(/^0[0 ]+0$/);
  expect(['GB', 'US', 'FR', 'AT'].map(phones.getInputMask)).toEqual([
    '0000 00000000000',
    '000 000 000000000',
    '0 00 00 00 0000000',
    '000 000000000000000',
  ]);
});
