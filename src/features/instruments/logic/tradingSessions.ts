import type { ProtoOrvoTradingSession } from '#/protocol/generated/instruments';

export const DAYS_OF_WEEK = [
  'Sunday',
  'Monday',
  'Tuesday',
  'Wednesday',
  'Thursday',
  'Friday',
  'Saturday',
] as const;

export type Weekday = (typeof DAYS_OF_WEEK)[number];

/** One weekday's trading ranges as "09:00–17:30 | 18:00–20:00", or "closed". */
export type WeekdayTradingSessions = { day: Weekday; timeFormatted: string };

/** One trading range of one weekday, in UTC. */
type Schedule = WeekdayTradingSessions & {
  schedule: string;
  dayIndex: number;
  startMinutes: number;
  endMinutes: number;
};

export type UpcomingTradingSession = {
  day: string;
  timeFormatted: string;
  schedule: string;
  upcomingDate: Date;
};

/** What a weekday without events has in place of its ranges. */
export const CLOSED = 'closed';

const MINUTES_A_DAY = 1440;
const MINUTE_MS = 60_000;
const DAY_MS = MINUTES_A_DAY * MINUTE_MS;
export const WEEK_MS = 7 * DAY_MS;

const isOpening = ({ event }: ProtoOrvoTradingSession): boolean => event === 'SESSION_OPEN';

/** "HH:mm" of an event. */
const getHoursAndMinutes = ({ time }: ProtoOrvoTradingSession): string =>
  time.split(', ')[1]?.slice(0, 5) ?? '';

/** Minutes since midnight of an "HH:mm"; not a number for any other text. */
export const toMinutes = (hoursAndMinutes: string): number => {
  const [hours, minutes] = hoursAndMinutes.split(':').map(Number);
  return hours! * 60 + minutes!;
};

export const getDaysOfWeek = (isMondayFirst = false): readonly Weekday[] =>
  isMondayFirst ? [...DAYS_OF_WEEK.slice(1), DAYS_OF_WEEK[0]] : DAYS_OF_WEEK;

/** From 0 for Sunday to 6; -1 for what is no weekday. */
export const getDayOfWeek = (name: string): number =>
  DAYS_OF_WEEK.findIndex((day) => day.toLowerCase() === name.toLowerCase());

/** Ranges of at most a minute disappear, and ranges that meet within a minute become one. */
const filterOverlappingSessions = (events: readonly ProtoOrvoTradingSession[]): ProtoOrvoTradingSession[] => {
  const kept: ProtoOrvoTradingSession[] = [];
  for (let index = 0; index < events.length; index += 1) {
    const event = events[index]!;
    const next = events[index + 1];
    const isOverlapping =
      next && toMinutes(getHoursAndMinutes(next)) - toMinutes(getHoursAndMinutes(event)) <= 1;
    if (isOverlapping) index += 1;
    else kept.push(event);
  }
  return kept;
};

/** Gives each opening of a day its close and each close its opening, from the day's ends where one is missing. */
const getFullTradingSessions = (
  events: readonly ProtoOrvoTradingSession[],
  day: Weekday,
): ProtoOrvoTradingSession[] => {
  const opening = { event: 'SESSION_OPEN', time: `${day}, 00:00:00` };
  const closing = { event: 'SESSION_CLOSE', time: `${day}, 23:59:00` };
  const pending: ProtoOrvoTradingSession[] = [];
  const paired: ProtoOrvoTradingSession[] = [];
  for (const event of events) {
    if (isOpening(event)) pending.push(event);
    else paired.push(pending.pop() ?? opening, event);
  }
  for (const event of pending) paired.push(event, closing);
  return filterOverlappingSessions(paired);
};

const formatRanges = (events: readonly ProtoOrvoTradingSession[]): string => {
  const ranges: string[] = [];
  for (const event of events) {
    const time = getHoursAndMinutes(event);
    if (isOpening(event)) ranges.push(time);
    else {
      const waiting = ranges.findIndex((range) => !range.includes('–'));
      if (waiting >= 0) ranges[waiting] += `–${time}`;
    }
  }
  return ranges.join(' | ');
};

/** Seven rows from events that are sorted by time. */
export const getDaysOfWeekTradingSessions = (
  events: readonly ProtoOrvoTradingSession[],
  isMondayFirst = true,
): WeekdayTradingSessions[] =>
  getDaysOfWeek(isMondayFirst).map((day) => {
    const ofDay = events.filter(({ time }) => time.includes(day));
    return {
      day,
      timeFormatted: ofDay.length > 0 ? formatRanges(getFullTradingSessions(ofDay, day)) : CLOSED,
    };
  });

export const sortTradingSessionByTime = (
  events: readonly ProtoOrvoTradingSession[],
): ProtoOrvoTradingSession[] => [...events].sort((a, b) => (a.time < b.time ? -1 : Number(a.time > b.time)));

const knownSchedules = new Map<string, Schedule[]>();

/** The ranges of the week in UTC. Thousands of instruments share a few lists of hours, so each is read once. */
const getSchedules = (events: readonly ProtoOrvoTradingSession[]): Schedule[] => {
  const key = events.map(({ event, time }) => event + time).join();
  const known = knownSchedules.get(key);
  if (known) return known;
  const schedules = getDaysOfWeekTradingSessions(sortTradingSessionByTime(events))
    .filter(({ timeFormatted }) => timeFormatted !== CLOSED && timeFormatted !== '')
    .flatMap((row) =>
      row.timeFormatted.split(' | ').map((schedule) => {
        const [startMinutes = Number.NaN, endMinutes = Number.NaN] = schedule.split('–').map(toMinutes);
        return { ...row, schedule, dayIndex: DAYS_OF_WEEK.indexOf(row.day), startMinutes, endMinutes };
      }),
    )
    .filter(({ startMinutes, endMinutes }) => startMinutes < endMinutes);
  for (const schedule of schedules) {
    const next = (schedule.dayIndex + 1) % 7;
    const goesOn = schedules.some(({ dayIndex, startMinutes }) => dayIndex === next && startMinutes === 0);
    // The connector ends a session that runs past midnight at 23:59:59, and opens the next at 00:00:00.
    if (goesOn && schedule.endMinutes === MINUTES_A_DAY - 1) schedule.endMinutes = MINUTES_A_DAY;
  }
  knownSchedules.set(key, schedules);
  return schedules;
};

/** An instrument without any events is always open. The minute of a close is outside, unless the next day goes on. */
export const isMarketOpen = (events: readonly ProtoOrvoTradingSession[], now = new Date()): boolean => {
  if (events.length === 0) return true;
  const minute = now.getUTCDay() * MINUTES_A_DAY + now.getUTCHours() * 60 + now.getUTCMinutes();
  return getSchedules(events).some(({ dayIndex, startMinutes, endMinutes }) => {
    const midnight = dayIndex * MINUTES_A_DAY;
    return midnight + startMinutes <= minute && minute < midnight + endMinutes;
  });
};

/** The next opening after now, also while a session is on. */
export const getUpcomingTradingSession = (
  events: readonly ProtoOrvoTradingSession[],
  now = new Date(),
): UpcomingTradingSession | undefined => {
  const midnight = Date.UTC(now.getUTCFullYear(), now.getUTCMonth(), now.getUTCDate());
  const openings = getSchedules(events).map(({ day, timeFormatted, schedule, dayIndex, startMinutes }) => {
    const days = (dayIndex - now.getUTCDay() + 7) % 7;
    const start = midnight + days * DAY_MS + startMinutes * MINUTE_MS;
    return {
      day,
      timeFormatted,
      schedule,
      upcomingDate: new Date(start > now.getTime() ? start : start + WEEK_MS),
    };
  });
  return openings.reduce<UpcomingTradingSession | undefined>(
    (next, opening) => (next && next.upcomingDate <= opening.upcomingDate ? next : opening),
    undefined,
  );
};
