import type { ProtoOrvoTradingSession } from '../../src/protocol/generated/instruments.ts';
import { offsetInMinutes } from './timeZones.ts';

/** Opening hours as an exchange states them: in its own time zone, on these weekdays (0 is Sunday). */
export type TradingHours = {
  zone: string;
  days: readonly number[];
  /** Minutes since midnight. A session that ends at or before its start ends on the next day. */
  sessions: readonly (readonly [start: number, end: number])[];
};

const MINUTE = 60_000;
const DAY = 1440;
const WEEK = 7 * DAY;
// The epoch began on a Thursday, the trading week begins on Sunday.
const FIRST_SUNDAY = 3 * DAY;
const WEEKDAYS = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

/** How much of the usual movement goes on while a market is closed. It shows as a gap at the next opening. */
const QUIET = 0.1;

/** The open parts of a UTC week in minutes, ascending; parts that touch are one. */
const openRanges = ({ zone, days, sessions }: TradingHours, time: number): [number, number][] => {
  const offset = offsetInMinutes(zone, time);
  const parts = days
    .flatMap((day) =>
      sessions.map(([start, end]): [number, number] => {
        const from = (day * DAY + start - offset + WEEK) % WEEK;
        return [from, from + (end > start ? end - start : end - start + DAY)];
      }),
    )
    .flatMap(([start, end]): [number, number][] =>
      end > WEEK
        ? [
            [start, WEEK],
            [0, end - WEEK],
          ]
        : [[start, end]],
    )
    .sort(([a], [b]) => a - b);
  const ranges: [number, number][] = [];
  for (const [start, end] of parts) {
    const last = ranges.at(-1);
    if (last && start <= last[1]) last[1] = Math.max(last[1], end);
    else ranges.push([start, end]);
  }
  return ranges;
};

const sessionTime = (minute: number): string => {
  const time = [Math.floor((minute % DAY) / 60), minute % 60].map((part) => String(part).padStart(2, '0'));
  return `${WEEKDAYS[Math.floor(minute / DAY)]}, ${time.join(':')}:00Z`;
};

/** As the connector lists them: no session runs past midnight. */
const listSessions = (ranges: readonly (readonly [number, number])[]): ProtoOrvoTradingSession[] => {
  const days = WEEKDAYS.map((weekday, index) => ({ weekday, from: index * DAY, to: (index + 1) * DAY }));
  return ranges.flatMap(([start, end]) =>
    days
      .filter(({ from, to }) => start < to && end > from)
      .flatMap(({ weekday, from, to }) => [
        { time: sessionTime(Math.max(start, from)), event: 'SESSION_OPEN' },
        { time: end >= to ? `${weekday}, 23:59:59Z` : sessionTime(end), event: 'SESSION_CLOSE' },
      ]),
  );
};

/** Both in minutes: the start of the time's week since the epoch, and how far into that week it is. */
const splitWeek = (time: number): { week: number; minute: number } => {
  const minutes = time / MINUTE;
  const week = Math.floor((minutes - FIRST_SUNDAY) / WEEK) * WEEK + FIRST_SUNDAY;
  return { week, minute: minutes - week };
};

/** The weekly hours of a market in UTC, with the daylight saving in force at the time given. */
export class Schedule {
  private readonly ranges: readonly (readonly [number, number])[];
  private readonly openMinutes: number;
  readonly tradingSessions: readonly ProtoOrvoTradingSession[];

  constructor(hours: TradingHours, time: number) {
    this.ranges = openRanges(hours, time);
    this.openMinutes = this.ranges.reduce((sum, [start, end]) => sum + end - start, 0);
    this.tradingSessions = listSessions(this.ranges);
  }

  isOpen(time: number): boolean {
    return this.lastOpen(time) === time;
  }

  /** The time itself while the market is open, else the end of the latest session. */
  lastOpen(time: number): number {
    const { week, minute } = splitWeek(time);
    const latest = this.ranges.findLast(([start]) => start <= minute);
    if (latest && minute < latest[1]) return time;
    const end = latest?.[1] ?? (this.ranges.at(-1)?.[1] ?? 0) - WEEK;
    return (week + end) * MINUTE;
  }

  /** The time itself while the market is open, else the start of the next session. */
  nextOpen(time: number): number {
    const { week, minute } = splitWeek(time);
    const next = this.ranges.find(([, end]) => minute < end);
    if (next && next[0] <= minute) return time;
    return (week + (next?.[0] ?? (this.ranges[0]?.[0] ?? 0) + WEEK)) * MINUTE;
  }

  /** A clock in seconds that nearly stops while the market is closed. */
  tradingSeconds(time: number): number {
    const { week, minute } = splitWeek(time);
    let open = ((week - FIRST_SUNDAY) / WEEK) * this.openMinutes;
    for (const [start, end] of this.ranges) open += Math.min(Math.max(minute - start, 0), end - start);
    return 60 * (QUIET * (week + minute) + (1 - QUIET) * open);
  }

  get tradingSecondsPerYear(): number {
    return 52 * 60 * (QUIET * WEEK + (1 - QUIET) * this.openMinutes);
  }
}
