/*
 * Builds the day sections of a week, and finds the highest impact of each day and the section
 * nearest to a day. Both impact functions reduce their input to pairs of day key and impact, and
 * leave the comparison to getHighestImpacts. Days are matched by their keys alone.
 */
import { differenceInCalendarDays } from 'date-fns/differenceInCalendarDays';
import type { EventsCalendarDay } from '#/network/bff/bffReplies';
import { getLocalDateKey, getStripDays, parseLocalDateKey } from './calendarDays';
import type {
  CalendarImpact,
  EconomicCalendarDaySection,
  EconomicCalendarEventRow,
} from './EconomicCalendarEvent';
import { mapVolatilityToImpact } from './eventRows';

const IMPACT_RANK: Record<CalendarImpact, number> = { none: 0, low: 1, medium: 2, high: 3 };

const getHighestImpacts = (
  impacts: Iterable<readonly [dateKey: string, CalendarImpact]>,
): Map<string, CalendarImpact> => {
  const highest = new Map<string, CalendarImpact>();
  for (const [dateKey, impact] of impacts) {
    const known = highest.get(dateKey);
    // A day's first impact is stored even if it is "none", so such a day still gets an entry.
    // After that only a higher rank replaces it: low, high, medium ends as high.
    if (!known || IMPACT_RANK[impact] > IMPACT_RANK[known]) highest.set(dateKey, impact);
  }
  return highest;
};

/** The highest impact on each day that has events. */
export const resolveCalendarImpactByDateKey = (
  days: readonly EventsCalendarDay[],
): Map<string, CalendarImpact> =>
  getHighestImpacts(days.map(({ date, impact }) => [date, mapVolatilityToImpact(impact)]));

/** The same from the events themselves. */
export const resolveImpactByDateKey = (
  sections: readonly EconomicCalendarDaySection[],
): Map<string, CalendarImpact> =>
  getHighestImpacts(
    sections.flatMap(({ dateKey, data }) => data.map(({ impact }) => [dateKey, impact] as const)),
  );

/** The days of a week that have events, and today without any too. */
export const buildWeekSections = (
  weekStart: Date,
  getRows: (dateKey: string) => readonly EconomicCalendarEventRow[] | undefined,
  today: Date,
): EconomicCalendarDaySection[] => {
  const todayKey = getLocalDateKey(today);
  return getStripDays(weekStart)
    .map(getLocalDateKey)
    .map((dateKey) => ({ dateKey, data: getRows(dateKey) ?? [] }))
    .filter(({ dateKey, data }) => data.length > 0 || dateKey === todayKey);
};

/** The day of the feed that is fewest days away; of two, the earlier one. */
export const resolveNearestSectionDateKey = (
  dateKey: string,
  sections: readonly EconomicCalendarDaySection[],
): string | undefined => {
  const day = parseLocalDateKey(dateKey);
  const getDistance = (key: string) => Math.abs(differenceInCalendarDays(parseLocalDateKey(key), day));
  // On a tie `<=` keeps the key that came first, so the earlier day wins only while the sections
  // are in ascending order. From the 4th, with sections on the 2nd and the 6th, both are 2 days
  // away and the 2nd stays. Without sections the result is undefined.
  return sections
    .map((section) => section.dateKey)
    .reduce<string | undefined>(
      (nearest, key) => (nearest && getDistance(nearest) <= getDistance(key) ? nearest : key),
      undefined,
    );
};
