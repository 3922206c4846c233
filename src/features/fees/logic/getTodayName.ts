import { DAYS_OF_WEEK, type Weekday } from '#/features/instruments/logic/tradingSessions';
import { connectorNow } from '#/network/connector/connectorTime';

/** From the charge to midnight. The connector does not tell when the broker charges: it is at 21:00 UTC all year. */
const EVENING_MS = 3 * 3_600_000;
const isWeekend = (day: number): boolean => day % 6 === 0;

/**
 * The broker's present day, as the connector names days. It ends with the charge of overnight interest, so this is the
 * day whose night comes next. Weekends have no charge: they belong to Monday.
 */
export const getTodayName = (): Weekday => {
  const day = new Date(connectorNow() + EVENING_MS).getUTCDay();
  return isWeekend(day) ? 'Monday' : DAYS_OF_WEEK[day]!;
};
