/*
 * Gives the periodicity of the candles for each candle type, with hours expressed in minutes.
 */
import type { ChartPeriodicity } from '#/chart-page/messages/ChartBar';
import { ProtoOrvoCandleType } from '#/protocol/generated/enums';

/**
 * `period` stays 1 and the length goes into `interval`, so four hours are `every(240, 'minute')`.
 */
const every = (interval: number, timeUnit: ChartPeriodicity['timeUnit']): ChartPeriodicity => ({
  period: 1,
  interval,
  timeUnit,
});

/**
 * The `Record` makes the type check demand an entry for each enum member. Unspecified and
 * unrecognised types count as one minute, so a lookup with either still yields a periodicity.
 */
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
