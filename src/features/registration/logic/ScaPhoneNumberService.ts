import {
  type CountryCode,
  getCountries,
  getCountryCallingCode,
  getExampleNumber,
  Metadata,
  type PhoneNumber,
  parseDigits,
  parsePhoneNumberFromString,
} from 'libphonenumber-js/min';
import examples from 'libphonenumber-js/mobile/examples';
import { getRegionName } from '#/platform/language/regionNames';

export type PhoneCountryOption = {
  iso2: string;
  name: string;
  /** "+44". */
  dialCode: string;
};

/** The number behind the dial code, in digits alone, and the country that it belongs to. */
export type ExtractedPhoneNumber = { nationalNumber: string; iso2: string };

const read = (text: string, country?: string): PhoneNumber | undefined => {
  const number = parsePhoneNumberFromString(text, country as CountryCode | undefined);
  return number?.isValid() ? number : undefined;
};

const isOfCode = (number: PhoneNumber | undefined, country: string): boolean =>
  number?.countryCallingCode === getCountryCallingCode(country as CountryCode);

/** A common mobile number of the country. */
const getExample = (country: string): PhoneNumber => getExampleNumber(country as CountryCode, examples)!;

/** Without a plus sign, the digits may or may not begin with a dial code. */
const readDigits = (digits: string, country: string): PhoneNumber | undefined => {
  const international =
    digits.length > getExample(country).nationalNumber.length ? read(`+${digits}`) : undefined;
  return isOfCode(international, country) ? international : (read(digits, country) ?? international);
};

/** What is known of the phone numbers of all countries. Its data is large, so only the step that needs it loads it. */
export const ScaPhoneNumberService = {
  /** By name, in the language. */
  getCountryList: (locale: string): PhoneCountryOption[] =>
    getCountries()
      .flatMap((iso2) => {
        const name = getRegionName(iso2, locale);
        return name ? { iso2, name, dialCode: `+${getCountryCallingCode(iso2)}` } : [];
      })
      .sort((one, other) => one.name.localeCompare(other.name, locale)),

  /** Groups the digits as the country does. It has room for the country's longest numbers. */
  getInputMask: (iso2: string): string => {
    const example = getExample(iso2);
    const [, ...groups] = example.formatInternational().split(' ');
    const metadata = new Metadata();
    metadata.selectNumberingPlan(iso2 as CountryCode);
    const longest = Math.max(...metadata.numberingPlan!.possibleLengths());
    return groups.join(' ').replace(/\d/g, '0') + '0'.repeat(longest - example.nationalNumber.length);
  },

  isValidPhoneNumber: (national: string, iso2: string): boolean =>
    read(national, iso2)?.nationalNumber === national,

  /** Reads a whole number that comes from elsewhere, such as "+44 20 7946 0958", "0044…" or one of the country itself. */
  extractPhoneNumber: (text: string, iso2: string): ExtractedPhoneNumber | undefined => {
    const plus = text.search(/[+＋]/);
    const number = plus < 0 ? readDigits(parseDigits(text), iso2) : read(text.slice(plus));
    return number?.country && { nationalNumber: number.nationalNumber, iso2: number.country };
  },

  /** What stays of "07400 123456" behind a dial code. Absent while there is nothing to drop. */
  dropTrunkPrefix: (digits: string, iso2: string): string | undefined => {
    const number = read(digits, iso2);
    // A dial code may just as well be the beginning of the number.
    if (!number || !isOfCode(number, iso2) || digits.startsWith(number.countryCallingCode)) return undefined;
    return number.nationalNumber === digits ? undefined : number.nationalNumber;
  },

  parseDigits,
};
