/*
 * Checks the personal details somebody sends and names an error for each field at fault.
 * judgeDetails hands one trimming reader to judgeIdentity, which goes by the nationality, and to
 * judgeResidence, which goes by the stored country. Both give false for a field that is in order,
 * and judgeDetails drops these at the end.
 */
import type { Answers } from './Application.ts';
import { isCountry } from './countries.ts';
import { CHECKED_DOCUMENTS, listStates, RESIDENCE_NUMBERS } from './detailsForm.ts';
import { findIdentifier, IDENTIFIER_CHOICES, needsIdentifier } from './identifiers.ts';
import { hasNamedHouses, isPostcode } from './postcodes.ts';

const REQUIRED = 'validators.required';
const WRONG_FORMAT = 'validators.error_format';

/**
 * What is already known of the person, as opposed to the details they send now.
 */
type Resident = { country: string; dateOfBirth?: string };

const judgeIdentity = (read: (key: string) => string): Record<string, string | false> => {
  const nationality = read('nationality');
  const number = read('nationalId');
  // A Pole who sends a number but no type gets one error, at nationalIdType. Without an identifier
  // there is no pattern to test, so nationalId itself passes.
  const isUnclear = nationality in IDENTIFIER_CHOICES && !findIdentifier(nationality, read('nationalIdType'));
  const identifier = findIdentifier(nationality, read('nationalIdType'));
  return {
    nationality: !isCountry(nationality) && REQUIRED,
    placeOfBirth: !isCountry(read('placeOfBirth')) && REQUIRED,
    nationalIdType: isUnclear && REQUIRED,
    nationalId:
      (!number && needsIdentifier(nationality) && REQUIRED) ||
      (number !== '' && identifier !== undefined && !identifier.pattern.test(number) && WRONG_FORMAT),
  };
};

const judgeResidence = (read: (key: string) => string, country: string): Record<string, string | false> => {
  // Most countries have no such number; the empty object then leaves key undefined, and no field
  // is added to the result.
  const { key, pattern } = RESIDENCE_NUMBERS[country] ?? {};
  const documents = CHECKED_DOCUMENTS[country];
  const states = listStates(country);
  // The stored country decides which rules apply, and the country sent merely has to equal it. For
  // evChoice, the choice leads to its field, "passport" to evPassport; an unknown choice or an
  // empty field both end as an error at evChoice.
  return {
    ...(key && { [key]: !pattern?.test(read(key)) && WRONG_FORMAT }),
    ...(documents && { evChoice: !read(documents[read('evChoice')] ?? '') && REQUIRED }),
    country: read('country') !== country && 'validators.country.invalid',
    streetName: !read('streetName') && REQUIRED,
    streetNumber: !read('streetNumber') && !hasNamedHouses(country) && REQUIRED,
    city: !read('city') && REQUIRED,
    zipCode: !isPostcode(read('zipCode'), country) && 'validators.error_zip_code',
    state: Object.keys(states).length > 0 && !Object.hasOwn(states, read('state')) && REQUIRED,
  };
};

/** By field, what is wrong with somebody's personal details, if anything. */
export const judgeDetails = (
  details: Answers,
  { country, dateOfBirth }: Resident,
): Record<string, string> | undefined => {
  // A missing answer reads as an empty string and spaces around an answer are dropped, so the
  // checks need not tell absent from blank.
  const read = (key: string): string => String(details[key] ?? '').trim();
  const errors = Object.entries({
    ...judgeIdentity(read),
    ...judgeResidence(read, country),
    dateOfBirth:
      read('dateOfBirth') !== dateOfBirth?.split('-').reverse().join('-') && 'validators.date_invalid',
  }).filter((entry): entry is [string, string] => entry[1] !== false);
  // Gives undefined instead of an empty object, so that callers can test the result itself.
  return errors.length > 0 ? Object.fromEntries(errors) : undefined;
};
