import type { Locale } from 'date-fns';

/** Each language has its own order, and all of the app's dates have the same calendar and digits. */
const formatIn = (locale: Locale, date: Date, fields: Intl.DateTimeFormatOptions): string =>
  date.toLocaleDateString(`${locale.code}-u-ca-gregory-nu-latn`, fields);

/** As in "March 2026". */
export const formatMonth = (date: Date, locale: Locale): string =>
  formatIn(locale, date, { month: 'long', year: 'numeric' });

/** As in "4 March". */
export const formatNearestEventDate = (date: Date, locale: Locale): string =>
  formatIn(locale, date, { day: 'numeric', month: 'long' });
