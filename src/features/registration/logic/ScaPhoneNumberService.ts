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

/** In front of a whole number there may stand "00" and a dial code. */
const PREFIX_DIGITS = 5;

/** The library completes what could be a local number with an area code. It may just as well be half of another number. */
const read = (text: string, country?: string): PhoneNumber | undefined => {
  const number = parsePhoneNumberFromString(text, country as CountryCode | undefined);
  return number?.isValid() && number.nationalNumber.length <= parseDigits(text).length ? number : undefined;
};

const isOfCode = (number: PhoneNumber | undefined, country: string): boolean =>
  number?.countryCallingCode === getCountryCallingCode(country as CountryCode);

/** A common mobile number of the country. */
const getExample = (country: string): PhoneNumber => getExampleNumber(country as CountryCode, examples)!;

const getLongestLength = (country: string): number => {
  const metadata = new Metadata();
  metadata.selectNumberingPlan(country as CountryCode);
  return Math.max(...metadata.numberingPlan!.possibleLengths());
};

/** Without a plus sign, the digits may or may not begin with a dial code. */
const readDigits = (digits: string, country: string): PhoneNumber | undefined => {
  const international =
    digits.length > getExample(country).nationalNumber.length ? read(`+${digits}`) : undefined;
  return isOfCode(international, country) ? international : (read(digits, country) ?? international);
};

/** What is known of the phone numbers of all countries. Its data is large, so only the step that needs it loads it. */
export const ScaPhoneNumberService = {
  /** By name, in the language. */
  getCountryList: (locale: string): PhoneCountryOption[] => {
    const { compare } = new Intl.Collator(locale);
    return getCountries()
      .flatMap((iso2) => {
        const name = getRegionName(iso2, locale);
        return name ? { iso2, name, dialCode: `+${getCountryCallingCode(iso2)}` } : [];
      })
      .sort((one, other) => compare(one.name, other.name));
  },

  /**
   * Groups the digits as the country does. What is too long for a number stays in sight too: cut off, it could be
   * somebody else's.
   */
  getInputMask: (iso2: string): string => {
    const example = getExample(iso2);
    const [, ...groups] = example.formatInternational().split(' ');
    const rest = getLongestLength(iso2) + PREFIX_DIGITS - example.nationalNumber.length;
    return groups.join(' ').replace(/\d/g, '0') + '0'.repeat(rest);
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
  dropPrefix: (digits: string, iso2: string): string | undefined => {
    const number = read(digits, iso2);
    if (!number || !isOfCode(number, iso2) || number.nationalNumber === digits) return undefined;
    // A dial code may just as well be the beginning of the number, unless that would be too long.
    const isAmbiguous =
      digits.startsWith(number.countryCallingCode) && digits.length <= getLongestLength(iso2);
    return isAmbiguous ? undefined : number.nationalNumber;
  },

  parseDigits,
};
