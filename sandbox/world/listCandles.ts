import { ProtoOrvoCandleType } from '../../src/protocol/generated/enums.ts';
import type { ProtoOrvoCandle } from '../../src/protocol/generated/market-data.ts';
import type { Instrument } from './Instrument.ts';

export type CandleRange = {
  type: ProtoOrvoCandleType;
  /** In milliseconds. The last candle begins before the end. */
  from: number;
  to: number;
  now: number;
  /** Where the range holds more candles, the latest are given. */
  limit: number;
};

const MINUTE = 60_000;
const DAY = 1440 * MINUTE;
const WEEK = 7 * DAY;
// The epoch began on a Thursday, a week of trading begins on Sunday.
const FIRST_SUNDAY = 3 * DAY;

const UNITS: Record<string, number> = { MINUTE, HOUR: 60 * MINUTE, DAY };
/** As long as the name says: `CANDLE_TYPE_MINUTE_30`. */
const lengths = new Map(
  Object.entries(ProtoOrvoCandleType).map(([name, type]) => {
    const [, , unit = '', count] = name.split('_');
    return [type, (UNITS[unit] ?? 0) * Number(count)];
  }),
);

/** When the candle around a moment begins and ends; undefined for a type that does not exist. */
const boundsAt = (type: ProtoOrvoCandleType, time: number): [start: number, end: number] | undefined => {
  if (type === ProtoOrvoCandleType.CANDLE_TYPE_MONTH_1) {
    const date = new Date(time);
    const [year, month] = [date.getUTCFullYear(), date.getUTCMonth()];
    return [Date.UTC(year, month), Date.UTC(year, month + 1)];
  }
  const isWeek = type === ProtoOrvoCandleType.CANDLE_TYPE_WEEK_1;
  const length = isWeek ? WEEK : lengths.get(type);
  if (!length) return undefined;
  const origin = isWeek ? FIRST_SUNDAY : 0;
  const start = Math.floor((time - origin) / length) * length + origin;
  return [start, start + length];
};

/** The latest candle ends at the bid, also when that is pinned. */
const closeAt = (candle: ReturnType<Instrument['candle']>, close: number) => ({
  ...candle,
  high: Math.max(candle.high, close),
  low: Math.min(candle.low, close),
  close,
});

/** The candles of the instrument, oldest first, up to its present price. None for time in which it was closed. */
export const listCandles = (
  instrument: Instrument,
  { type, from, to, now, limit }: CandleRange,
): ProtoOrvoCandle[] => {
  const { schedule } = instrument.terms;
  const candles: ProtoOrvoCandle[] = [];
  const quote = instrument.quote(now);
  let before = Math.min(to, now);
  while (candles.length < limit) {
    const latest = schedule.lastOpen(before - 1);
    // The moment at which a session ends belongs to the candle that ends there.
    const bounds = boundsAt(type, latest === before - 1 ? latest : latest - 1);
    if (!bounds || bounds[0] < from) break;
    const [start, end] = bounds;
    const lastTrade = schedule.lastOpen(Math.min(end, now));
    const candle = instrument.candle(schedule.nextOpen(start), lastTrade);
    candles.push({
      ...(lastTrade === quote.time ? closeAt(candle, quote.bid) : candle),
      time: new Date(start).toISOString(),
      symbol: instrument.name,
    });
    before = start;
  }
  return candles.reverse();
};
