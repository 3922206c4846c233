/*
 * Turns symbols and their weekly hours into candle requests. Symbols are grouped by the opening of
 * their latest session, and the length of the group's session decides the candle size. Those
 * without a session fall into one group that gets three days of hours instead. Times are
 * milliseconds until `describeRequest` turns them into the seconds of the request.
 */
import { ProtoOrvoCandleType } from '#/protocol/generated/enums';
import type { ProtoOrvoSymbol } from '#/protocol/generated/instruments';
import type { ProtoOrvoCandlesReq } from '#/protocol/generated/market-data';
import { type ChartedSession, getChartedSession } from './getChartedSession';

type CandleStep = { type: ProtoOrvoCandleType; minutes: number };

/**
 * `end` is in milliseconds. The beginning is not kept, as it follows from `candles` and `step`.
 */
type Chart = { accountId: string; symbols: string[]; end: number; step: CandleStep; candles: number };

const { CANDLE_TYPE_MINUTE_1, CANDLE_TYPE_MINUTE_5, CANDLE_TYPE_MINUTE_15, CANDLE_TYPE_MINUTE_30 } =
  ProtoOrvoCandleType;

const HOUR: CandleStep = { type: ProtoOrvoCandleType.CANDLE_TYPE_HOUR_1, minutes: 60 };
const STEPS: CandleStep[] = [
  { type: CANDLE_TYPE_MINUTE_1, minutes: 1 },
  { type: CANDLE_TYPE_MINUTE_5, minutes: 5 },
  { type: CANDLE_TYPE_MINUTE_15, minutes: 15 },
  { type: CANDLE_TYPE_MINUTE_30, minutes: 30 },
  HOUR,
];

const MINUTE_MS = 60_000;
const CANDLES_A_SESSION = 24;
/** The connector is asked for half hours by the whole day, however short the chart is. */
const HALF_HOURS_A_DAY = 48;

const describeRequest = ({ accountId, symbols, end, step, candles }: Chart): ProtoOrvoCandlesReq => ({
  accountId,
  symbols,
  type: step.type,
  // For all instruments together.
  count: (step.type === CANDLE_TYPE_MINUTE_30 ? HALF_HOURS_A_DAY : candles) * symbols.length,
  fromTime: Math.floor((end - candles * step.minutes * MINUTE_MS) / 1000),
  toTime: Math.floor(end / 1000),
});

/**
 * On a tie the earlier, finer step stays, because only a smaller distance replaces it: 10 minutes
 * lie 5 from both 5 and 15 and give 5. Anything above an hour gives the hour.
 */
const getNearestStep = (minutes: number): CandleStep =>
  STEPS.reduce((best, step) =>
    Math.abs(minutes - step.minutes) < Math.abs(minutes - best.minutes) ? step : best,
  );

type DaysChart = Pick<Chart, 'accountId' | 'symbols'> & { now: number; numberOfDays: number };

/** One request for the last days of all the instruments, whatever their hours. */
export const getTrendingChartBarsParams = ({ accountId, symbols, now, numberOfDays }: DaysChart) =>
  describeRequest({ accountId, symbols, end: now, step: HOUR, candles: 24 * numberOfDays });

type SessionCharts = Pick<Chart, 'accountId' | 'symbols'> & {
  now: number;
  symbolInfo: (name: string) => Pick<ProtoOrvoSymbol, 'tradingSessions'> | undefined;
};

/** One request for all instruments whose latest trading day began at the same time. */
export const getGroupedChartParams = ({ accountId, symbols, now, symbolInfo }: SessionCharts) => {
  // `undefined` is a key like the others and gathers the symbols without a session. A `Map` keeps
  // the order of insertion, so requests follow the first symbol of each group.
  const groups = new Map<number | undefined, { symbols: string[]; session?: ChartedSession }>();
  for (const name of symbols) {
    const session = getChartedSession(symbolInfo(name)?.tradingSessions ?? [], now);
    const group = groups.get(session?.start);
    // `getChartedSession` makes a new object on each call, so moving the `end` of this one later
    // touches no other group.
    if (!group) groups.set(session?.start, { symbols: [name], session });
    else {
      group.symbols.push(name);
      // Those that trade longest are to end at their present price.
      if (session) group.session!.end = Math.max(group.session!.end, session.end);
    }
  }
  return [...groups.values()].map(({ symbols, session }) => {
    if (!session) return getTrendingChartBarsParams({ accountId, symbols, now, numberOfDays: 3 });
    const { start, end } = session;
    // A session of 6.5 hours gives 390 / 24 = 16.25 and so 15 minutes. 24 of these cover 6 hours,
    // so the chart begins half an hour after the opening. Ten minutes after an opening the step is
    // 1 minute, and the chart begins 14 minutes before it.
    const step = getNearestStep((end - start) / MINUTE_MS / CANDLES_A_SESSION);
    return describeRequest({ accountId, symbols, end, step, candles: CANDLES_A_SESSION });
  });
};
