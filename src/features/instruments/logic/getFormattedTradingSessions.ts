import type { Day, Locale } from 'date-fns';
import type { ProtoOrvoTradingSession } from '#/protocol/generated/instruments';
import { getLocalTradingSessions } from './getLocalTradingSessions';
import {
  CLOSED,
  DAYS_OF_WEEK,
  getDayOfWeek,
  getDaysOfWeek,
  getDaysOfWeekTradingSessions,
  type Weekday,
  type WeekdayTradingSessions,
} from './tradingSessions';

export type TradingSessionsLocale = {
  dateFnsLocale: Pick<Locale, 'localize'>;
  strings: { instrumentScreen: { infoSheet: { closed: string } } };
};

/** The weekdays that share their hours, and their line in English: "Mon-Fri 09:00–17:30". */
type GroupedTradingTime = { tradingDays: Weekday[]; tradingDayTime: string };

const getShortDay = (day: Weekday): string => day.slice(0, 3);

/** "Saturday" for one day, else as in "Mon-Tue & Thu". */
const formatDayGroups = (days: readonly Weekday[]): string => {
  if (days.length === 1) return days[0]!;
  const week = getDaysOfWeek(true);
  const runs: Weekday[][] = [];
  for (const day of days) {
    const run = runs.at(-1);
    if (run && week.indexOf(day) === week.indexOf(run.at(-1)!) + 1) run.push(day);
    else runs.push([day]);
  }
  return runs
    .map((run) => (run.length > 1 ? [run[0]!, run.at(-1)!] : run).map(getShortDay).join('-'))
    .join(' & ');
};

const getGroupedTradingTimes = (rows: readonly WeekdayTradingSessions[]): GroupedTradingTime[] =>
  [...new Set(rows.map(({ timeFormatted }) => timeFormatted))].map((hours) => {
    const tradingDays = rows.filter(({ timeFormatted }) => timeFormatted === hours).map(({ day }) => day);
    return { tradingDays, tradingDayTime: `${formatDayGroups(tradingDays)} ${hours}` };
  });

const getTranslatedDay = (word: string, { dateFnsLocale, strings }: TradingSessionsLocale): string => {
  if (word === CLOSED) return strings.instrumentScreen.infoSheet.closed;
  const day = DAYS_OF_WEEK.find((name) => name === word || getShortDay(name) === word);
  if (!day) return word;
  const name = dateFnsLocale.localize.day(getDayOfWeek(day) as Day, {
    width: day === word ? 'wide' : 'abbreviated',
    context: 'formatting',
  });
  return name.charAt(0).toUpperCase() + name.slice(1).toLowerCase();
};

const getTranslatedTradingTimes = (
  groups: readonly GroupedTradingTime[],
  localeStore: TradingSessionsLocale,
): string[] =>
  groups.map(({ tradingDayTime }) =>
    tradingDayTime.replace(/[^ -]+/g, (word) => getTranslatedDay(word, localeStore)),
  );

/** This week's hours in the device's time zone and the user's language, a line for each group of days. */
export const getFormattedTradingSessions = (
  events: readonly ProtoOrvoTradingSession[],
  localeStore: TradingSessionsLocale,
  now = new Date(),
): string => {
  const rows = getDaysOfWeekTradingSessions(getLocalTradingSessions(events, now))
    // A close at local midnight leaves the new day with an event but no range.
    .map((row) => ({ ...row, timeFormatted: row.timeFormatted || CLOSED }));
  return getTranslatedTradingTimes(getGroupedTradingTimes(rows), localeStore).join('\n');
};
