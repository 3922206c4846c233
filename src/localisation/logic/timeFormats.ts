import type { Locale } from 'date-fns';
import { format } from 'date-fns/format';
import { deviceClock } from '#/platform/language/deviceClock';
import { changeTextDirection } from './changeTextDirection';

export const dateNumbersDashed = 'dd-MM-yyyy';
const time24HourFormat = 'HH:mm:ss';

export const getUses24HourClock = (): boolean => deviceClock.uses24Hours();

/** On a device with a 12-hour clock, the pattern with such hours and with AM or PM after the time. */
export const resolveDeviceAwareFormat = (pattern: string): string =>
  getUses24HourClock() ? pattern : pattern.replace(/HH(:mm(?::ss)?)/, 'hh$1 a');

/** `localeStore`, or whatever else knows the language. */
type Language = { isRTL: boolean; dateLocale?: Locale };

const formatSeconds = (seconds: number, pattern: string, { isRTL, dateLocale: locale }: Language): string => {
  const text = format(seconds * 1000, resolveDeviceAwareFormat(pattern), { locale });
  // Beside other texts, the word for AM or PM would leave its time.
  return isRTL && !getUses24HourClock() ? changeTextDirection(text, 'rtl') : text;
};

/** A time of the connector, in the device's zone. */
export const formatDateTime = (seconds: number, language: Language, time = time24HourFormat): string =>
  formatSeconds(
    seconds,
    // A date that follows the Arabic word for AM or PM would begin with its year.
    language.isRTL && getUses24HourClock() ? `${time} ${dateNumbersDashed}` : `${dateNumbersDashed} ${time}`,
    language,
  );

export const formatDeviceAwareTime = (seconds: number, language: Language): string =>
  formatSeconds(seconds, time24HourFormat, language);
