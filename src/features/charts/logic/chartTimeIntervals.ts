/*
 * Holds the candle types that the tool bar offers and the length of each type. The list leaves out
 * the unspecified and unrecognised types, while the map covers them as one minute, so a lookup by
 * enum member finds an entry. `subDateByCandleType` reads the map to decide how far back a page of
 * candles reaches.
 */
import type { ChartPeriodicity } from '#/chart-page/messages/ChartBar';
import type { StringTable } from '#/localisation/logic/messageTypes';
import { ProtoOrvoCandleType } from '#/protocol/generated/enums';
import { chartTestIds } from '#/test-ids/chartTestIds';

/**
 * Taken from the string table, so an interval without a translated text fails the type check.
 */
type Label = keyof StringTable['chart']['toolBar']['timeInterval']['intervals'];

/**
 * `label` is a key into the string table and not the text to show.
 */
export type ChartTimeIntervalItem = { type: ProtoOrvoCandleType; label: Label; testId: string };

/**
 * The label also picks the test id, so a new interval needs an entry under the same key in
 * `chartTestIds`.
 */
const item = (type: ProtoOrvoCandleType, label: Label): ChartTimeIntervalItem => ({
  type,
  label,
  testId: chartTestIds.options.timeIntervals[label],
});

/** In the order of the tool bar's strip. */
export const chartTimeIntervals: readonly ChartTimeIntervalItem[] = [
  item(ProtoOrvoCandleType.CANDLE_TYPE_MINUTE_1, 'oneMinute'),
  item(ProtoOrvoCandleType.CANDLE_TYPE_MINUTE_5, 'fiveMinutes'),
  item(ProtoOrvoCandleType.CANDLE_TYPE_MINUTE_15, 'fifteenMinutes'),
  item(ProtoOrvoCandleType.CANDLE_TYPE_MINUTE_30, 'thirtyMinutes'),
  item(ProtoOrvoCandleType.CANDLE_TYPE_HOUR_1, 'oneHour'),
  item(ProtoOrvoCandleType.CANDLE_TYPE_HOUR_2, 'twoHours'),
  item(ProtoOrvoCandleType.CANDLE_TYPE_HOUR_4, 'fourHours'),
  item(ProtoOrvoCandleType.CANDLE_TYPE_DAY_1, 'oneDay'),
  item(ProtoOrvoCandleType.CANDLE_TYPE_WEEK_1, 'oneWeek'),
  item(ProtoOrvoCandleType.CANDLE_TYPE_MONTH_1, 'oneMonth'),
];

/**
 * The unit stays 'minute' for hours: two hours are 120. `subDateByCandleType` depends on it, as it
 * takes a minute interval of 60 or more for an hour type.
 */
const every = (interval: number, timeUnit: ChartPeriodicity['timeUnit']): ChartPeriodicity => ({
  period: 1,
  interval,
  timeUnit,
});

/** How long the candles of each type are. Hours are counted in minutes. */
export const trendbarTypePeriodicityMap: Record<ProtoOrvoCandleType, ChartPeriodicity> = {
  [ProtoOrvoCandleType.CANDLE_TYPE_MINUTE_1]: every(1, 'minute'),
  [ProtoOrvoCandleType.CANDLE_TYPE_MINUTE_5]: every(5, 'minute'),
  [ProtoOrvoCandleType.CANDLE_TYPE_MINUTE_15]: every(15, 'minute'),
  [ProtoOrvoCandleType.CANDLE_TYPE_MINUTE_30]: every(30, 'minute'),
  [ProtoOrvoCandleType.CANDLE_TYPE_HOUR_1]: every(60, 'minute'),
  [ProtoOrvoCandleType.CANDLE_TYPE_HOUR_2]: every(120, 'minute'),
  [ProtoOrvoCandleType.CANDLE_TYPE_HOUR_4]: every(240, 'minute'),
  [ProtoOrvoCandleType.CANDLE_TYPE_DAY_1]: every(1, 'day'),
  [ProtoOrvoCandleType.CANDLE_TYPE_WEEK_1]: every(1, 'week'),
  [ProtoOrvoCandleType.CANDLE_TYPE_MONTH_1]: every(1, 'month'),
  [ProtoOrvoCandleType.CANDLE_TYPE_UNSPECIFIED]: every(1, 'minute'),
  [ProtoOrvoCandleType.UNRECOGNIZED]: every(1, 'minute'),
};
