export type CalendarNames = {
  monthNames: string[];
  monthNamesShort: string[];
  /** Sunday first. */
  dayNames: string[];
  dayNamesShort: string[];
};

/** The names that calendar controls show, by language, and the language they are in. */
export const calendarLocales: { locales: Record<string, CalendarNames>; defaultLocale: string } = {
  locales: {},
  defaultLocale: '',
};
