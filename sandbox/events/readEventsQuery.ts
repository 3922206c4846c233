/*
 * Turns the raw query of an events request into a checked time range, a time zone and a test for
 * single events, with undefined as the one answer to bad input.
 */
import { offsetInMinutes } from '../world/timeZones.ts';
import type { CalendarEvent } from './EventsCalendar.ts';

type EventsQuery = {
  from: number;
  to: number;
  timezone: string;
  matches: (event: CalendarEvent) => boolean;
};

const LONGEST_RANGE = 400 * 86_400_000;

const readFilters = (text: string): EventsQuery['matches'] => {
  const { country_code: codes, volatility: impacts } = JSON.parse(text) as Record<string, string | undefined>;
  const [countries, levels] = [codes?.split(','), impacts?.split(',')];
  // An absent filter lets everything through; a present one needs an exact match.
  return ({ country, impact }) =>
    (!countries || countries.includes(country.code)) && (!levels || levels.includes(impact));
};

/** What is asked for, or undefined where it makes no sense. */
export const readEventsQuery = (query: Record<string, string | undefined>): EventsQuery | undefined => {
  const { datetime_range: range = '{}', filters = '{}', timezone = 'UTC' } = query;
  try {
    const { start_datetime: start, end_datetime: end } = JSON.parse(range);
    const [from, to] = [Date.parse(start), Date.parse(end)];
    // The result is dropped: only a throw matters here, and it ends in the catch.
    offsetInMinutes(timezone, from);
    // Missing or unreadable dates become NaN, which fails both comparisons.
    const isRange = from <= to && to - from <= LONGEST_RANGE;
    return isRange ? { from, to, timezone, matches: readFilters(filters) } : undefined;
  } catch {
    return undefined;
  }
};
