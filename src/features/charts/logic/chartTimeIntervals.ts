import type { StringTable } from '#/localisation/logic/messageTypes';
import { ProtoOrvoCandleType } from '#/protocol/generated/enums';
import { chartTestIds } from '#/test-ids/chartTestIds';

type Label = keyof StringTable['chart']['toolBar']['timeInterval']['intervals'];

export type ChartTimeIntervalItem = { type: ProtoOrvoCandleType; label: Label; testId: string };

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
