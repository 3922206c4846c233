import { format, isValid, parse as parseDate, subYears } from 'date-fns';

const TYPED = 'dd-MM-yyyy';
const STORED = 'yyyy-MM-dd';
const ADULT_YEARS = 18;
/** Nobody alive was born before. Such a year is a slip of the hand. */
const FIRST_YEAR = 1900;

/** All digits count: the library would take "1-2-26" for a day of the year 26. */
const read = (text: string, pattern: string): Date | undefined => {
  const date = parseDate(text, pattern, new Date(0));
  return isValid(date) && format(date, pattern) === text ? date : undefined;
};

const parse = (text: string): Date | undefined => {
  const date = read(text.trim(), TYPED);
  return date && date.getFullYear() >= FIRST_YEAR ? date : undefined;
};

/** Dates of birth are typed as "31-03-1990" and kept as "1990-03-31", in the device's days. */
export const DateOfBirthValidator = {
  parse,
  isValid: (text: string, today = new Date()): boolean => {
    const date = parse(text);
    return date !== undefined && date <= today;
  },
  /** Whoever has their 18th birthday today is of age. */
  isUnderage: (text: string, today = new Date()): boolean => {
    const date = parse(text);
    return date !== undefined && date > subYears(today, ADULT_YEARS);
  },
  fromStorageDate: (text: string): string => {
    const date = read(text, STORED);
    return date ? format(date, TYPED) : '';
  },
  toStorageDate: (text: string): string | undefined => {
    const date = parse(text);
    return date && format(date, STORED);
  },
};
