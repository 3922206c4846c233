import { calendarLocales } from '#/platform/language/calendarLocales';

/** A calendar day as text, such as "2026-03-31". A month is written as its first day. */
export type DateText = string;

export type CalendarDay = { dateString: DateText; year: number; month: number; day: number };

export const FIRST_DAY_SUNDAY = 0;
export const FIRST_DAY_MONDAY = 1;

const DAYS_IN_WEEK = 7;
const MOST_WEEKS = 6;
const WEEKDAY_LABELS = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'];

// Days are counted in UTC, where each has 24 hours.
const toText = (date: Date): DateText => date.toISOString().slice(0, 10);
const toDate = (text: DateText): Date => new Date(`${text}T00:00:00Z`);

/** The day that the device's clock shows at that moment. */
export const getLocalDay = (date: Date): DateText =>
  toText(new Date(Date.UTC(date.getFullYear(), date.getMonth(), date.getDate())));

export const getToday = (): DateText => getLocalDay(new Date());

const isDateText = (text: string): boolean => {
  const date = toDate(text);
  return !Number.isNaN(date.getTime()) && toText(date) === text;
};

export const getDay = (text: DateText): CalendarDay => {
  const [year, month, day] = text.split('-').map(Number) as [number, number, number];
  return { dateString: text, year, month, day };
};

export const getMonth = (text: DateText): DateText => `${text.slice(0, 7)}-01`;

export const addDays = (text: DateText, count: number): DateText => {
  const date = toDate(text);
  date.setUTCDate(date.getUTCDate() + count);
  return toText(date);
};

export const addMonths = (month: DateText, count: number): DateText => {
  const date = toDate(month);
  date.setUTCMonth(date.getUTCMonth() + count);
  return toText(date);
};

export const getLastDayOfMonth = (date: DateText): DateText => addDays(addMonths(getMonth(date), 1), -1);

/** Texts in this form sort as their dates do. */
export const isWithin = (date: DateText, earliest?: DateText, latest?: DateText): boolean =>
  !(earliest && date < earliest) && !(latest && date > latest);

/** The weeks that a month touches, or always six of them, so that every month is equally high. */
export const getWeeks = (month: DateText, firstDay: number, showSixWeeks: boolean): CalendarDay[][] => {
  const daysBefore = (toDate(month).getUTCDay() - firstDay + DAYS_IN_WEEK) % DAYS_IN_WEEK;
  const daysInMonth = getDay(getLastDayOfMonth(month)).day;
  const weeks = showSixWeeks ? MOST_WEEKS : Math.ceil((daysBefore + daysInMonth) / DAYS_IN_WEEK);
  const start = addDays(month, -daysBefore);
  return Array.from({ length: weeks }, (_week, week) =>
    Array.from({ length: DAYS_IN_WEEK }, (_day, day) => getDay(addDays(start, week * DAYS_IN_WEEK + day))),
  );
};

const getNames = () => calendarLocales.locales[calendarLocales.defaultLocale];

export const getMonthName = (month: DateText): string =>
  getNames()?.monthNames[getDay(month).month - 1] ??
  toDate(month).toLocaleDateString('en', { month: 'long', timeZone: 'UTC' });

/** "March 2026", in the user's language. */
export const formatMonth = (month: DateText): string => `${getMonthName(month)} ${getDay(month).year}`;

/** "Tuesday 31 March 2026", in the user's language. */
export const formatDay = (date: DateText): string => {
  const weekday = getNames()?.dayNames[toDate(date).getUTCDay()];
  return [weekday, getDay(date).day, formatMonth(date)].filter(Boolean).join(' ');
};

export const getWeekdayLabels = (firstDay = FIRST_DAY_MONDAY): string[] => {
  const names = getNames()?.dayNamesShort;
  const labels = names?.length === DAYS_IN_WEEK ? names : WEEKDAY_LABELS;
  const shift = firstDay % DAYS_IN_WEEK;
  return [...labels.slice(shift), ...labels.slice(0, shift)];
};

/** The month of a date. Without one it is this month, or the nearest that has a day to pick. */
export const getOpeningMonth = (date?: string | null, earliest?: DateText, latest?: DateText): DateText => {
  // The same day of another year may not exist, but its month does.
  const month = date && getMonth(date);
  if (month && isDateText(month)) return month;
  const today = getToday();
  if (latest && latest < today) return getMonth(latest);
  return getMonth(earliest && earliest > today ? earliest : today);
};
