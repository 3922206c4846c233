import {
  CLOSED,
  getDaysOfWeekTradingSessions,
  sortTradingSessionByTime,
  toMinutes,
} from '#/features/instruments/logic/tradingSessions';
import type { ProtoOrvoTradingSession } from '#/protocol/generated/instruments';

/** In milliseconds. */
export type ChartedSession = { start: number; end: number };

const MINUTE_MS = 60_000;
const DAY_MS = 1440 * MINUTE_MS;
const DAYS_TO_LOOK_BACK = 7;

/**
 * What of the latest trading day is over by now, from its first opening on. A day is one of UTC, as in the hours of
 * the connector.
 */
export const getChartedSession = (
  events: readonly ProtoOrvoTradingSession[],
  now: number,
): ChartedSession | undefined => {
  const week = getDaysOfWeekTradingSessions(sortTradingSessionByTime(events), false);
  const today = Math.floor(now / DAY_MS) * DAY_MS;
  for (let day = today; day >= today - DAYS_TO_LOOK_BACK * DAY_MS; day -= DAY_MS) {
    const { timeFormatted } = week[new Date(day).getUTCDay()]!;
    const ranges = timeFormatted === CLOSED ? [] : timeFormatted.split(' | ');
    const begun = ranges
      .map((range) => range.split('–').map((time) => day + toMinutes(time) * MINUTE_MS))
      .filter(([start = Number.NaN, end = Number.NaN]) => start < now && start < end);
    if (begun.length > 0) return { start: begun[0]![0]!, end: Math.min(begun.at(-1)![1]!, now) };
  }
  return undefined;
};
