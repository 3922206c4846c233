/*
 * Turns events from the back end into the rows that cards show, and groups those rows by day.
 * buildEventRowsByDateKey makes one reader of day keys for the time zone and hands it to
 * createEventRow, which checks the time and formats the figures. The rows are then sorted by time
 * and collected in a map.
 */
import { isValid } from 'date-fns/isValid';
import type { FormatNumber } from '#/features/instruments/logic/numericalFormatter';
import type { RankedEvent } from '#/network/bff/bffReplies';
import { createDateKeyReader, getLocalDateKey } from './calendarDays';
import type { CalendarImpact, EconomicCalendarEventRow } from './EconomicCalendarEvent';

const IMPACTS = new Map<string | undefined, CalendarImpact>([
  ['LOW', 'low'],
  ['MEDIUM', 'medium'],
  ['HIGH', 'high'],
]);

export const mapVolatilityToImpact = (volatility: string | undefined): CalendarImpact =>
  IMPACTS.get(volatility) ?? 'none';

const POTENCIES = ['K', 'M', 'B', 'T'];

/** One of the figures of an event, as in "1.2B USD" or "3.1%". */
const formatEventValue = (
  formatNumber: FormatNumber,
  value?: number,
  unit?: string,
  potency?: string,
): string => {
  if (value === undefined) return '-';
  // The potency follows the number directly and the unit comes after a space: if the formatter
  // leaves 1.2 as it is, "B" and "USD" make it "1.2B USD". A potency outside the list is dropped.
  const figure =
    formatNumber({ value: String(value) }) + (potency && POTENCIES.includes(potency) ? potency : '');
  if (unit === '%') return `${figure}%`;
  return unit && unit !== 'NONE' ? `${figure} ${unit}` : figure;
};

/** The event as a card shows it. */
export const createEventRow = (
  event: RankedEvent,
  formatNumber: FormatNumber,
  getDateKey: (date: Date) => string = getLocalDateKey,
): EconomicCalendarEventRow | undefined => {
  const dateUtc = new Date(event.date_utc);
  // An unreadable time gives an invalid Date and no exception, so it has to be caught before a day
  // key is made from it.
  if (!isValid(dateUtc)) return undefined;
  const format = (value?: number) => formatEventValue(formatNumber, value, event.unit, event.potency);
  return {
    type: 'event',
    eventDateId: event.event_date_id,
    dateKey: getDateKey(dateUtc),
    dateUtc,
    countryCode: event.country_code === 'UK' ? 'GB' : (event.country_code ?? ''),
    impact: mapVolatilityToImpact(event.volatility),
    eventName: event.name,
    previousValue: format(event.revised),
    forecastValue: format(event.consensus),
    actualValue: format(event.actual),
  };
};

/** The rows of each day in the time zone, in the order of their times. Events without a readable time have none. */
export const buildEventRowsByDateKey = (
  events: readonly RankedEvent[],
  formatNumber: FormatNumber,
  timeZone: string,
): Map<string, EconomicCalendarEventRow[]> => {
  const getDateKey = createDateKeyReader(timeZone);
  const rows = events
    .flatMap((event) => createEventRow(event, formatNumber, getDateKey) ?? [])
    .sort((a, b) => a.dateUtc.getTime() - b.dateUtc.getTime());
  const days = new Map<string, EconomicCalendarEventRow[]>();
  // The rows are already sorted, so the days enter the map in order of time as well.
  for (const row of rows) {
    const day = days.get(row.dateKey);
    if (day) day.push(row);
    else days.set(row.dateKey, [row]);
  }
  return days;
};
