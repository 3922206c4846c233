import type { ProtoOrvoTradingSession } from '#/protocol/generated/instruments';
import { CLOSED, getDaysOfWeekTradingSessions, sortTradingSessionByTime } from './tradingSessions';

/** One trading range as the chart takes it: 0 is Sunday, and the times are "HH:mm" in UTC. */
export type MarketHoursRow = { dayofweek: number; open: string; close: string | undefined };

export const getMarketHours = (events: readonly ProtoOrvoTradingSession[]): MarketHoursRow[] =>
  getDaysOfWeekTradingSessions(sortTradingSessionByTime(events), false).flatMap(
    ({ timeFormatted }, dayofweek) =>
      (timeFormatted === CLOSED ? '00:00–00:00' : timeFormatted).split(' | ').map((range) => {
        const [open = '', close] = range.split('–');
        return { dayofweek, open, close };
      }),
  );
