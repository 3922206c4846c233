/*
 * Describes when markets are open, as days and sessions in the local time of a zone. Sessions
 * count minutes from midnight, and the keys of the table become the type by which other tables
 * refer to it.
 */
import type { TradingHours } from '../Schedule.ts';

const WORKING_DAYS = [1, 2, 3, 4, 5];
/**
 * Days on which a session opens, with Sunday as 0. The session of Thursday runs on into Friday.
 */
const EVENINGS = [0, 1, 2, 3, 4];
const EVERY_DAY = [0, 1, 2, 3, 4, 5, 6];

/**
 * Half past one in the afternoon is 13 * 60 + 30 = 810, and at(24) is the end of the day, 1440.
 */
const at = (hour: number, minute = 0): number => hour * 60 + minute;

const exchange = (zone: string, ...sessions: TradingHours['sessions']): TradingHours => ({
  zone,
  days: WORKING_DAYS,
  sessions,
});

/**
 * An end that is not later than its start falls on the next day. With satisfies the keys stay
 * known, which HoursName needs.
 */
export const hours = {
  always: { zone: 'UTC', days: EVERY_DAY, sessions: [[at(0), at(24)]] },
  // From Sunday to Friday, five in the afternoon in New York.
  forex: { zone: 'America/New_York', days: EVENINGS, sessions: [[at(17), at(17)]] },
  // With an hour's break each day.
  futures: { zone: 'America/New_York', days: EVENINGS, sessions: [[at(18), at(17)]] },
  softs: exchange('America/New_York', [at(4), at(13, 30)]),
  grains: exchange('America/Chicago', [at(2), at(7, 45)], [at(8, 30), at(13, 20)]),
  europeFutures: exchange('Europe/Berlin', [at(1, 15), at(22)]),
  asiaFutures: exchange('Asia/Hong_Kong', [at(9, 15), at(12)], [at(13), at(23)]),
  us: exchange('America/New_York', [at(9, 30), at(16)]),
  usAroundTheClock: { zone: 'America/New_York', days: EVENINGS, sessions: [[at(20), at(20)]] },
  uk: exchange('Europe/London', [at(8), at(16, 30)]),
  europe: exchange('Europe/Berlin', [at(9), at(17, 30)]),
  hongKong: exchange('Asia/Hong_Kong', [at(9, 30), at(12)], [at(13), at(16)]),
  australia: exchange('Australia/Sydney', [at(10), at(16)]),
} satisfies Record<string, TradingHours>;

export type HoursName = keyof typeof hours;
