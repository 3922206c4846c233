import { subDays } from 'date-fns/subDays';
import { subHours } from 'date-fns/subHours';
import { subMonths } from 'date-fns/subMonths';
import { subWeeks } from 'date-fns/subWeeks';
import { ProtoOrvoCandleType } from '#/protocol/generated/enums';

const DAYS_OF_MINUTE_PAGE = 4;

type Parameters = { type: ProtoOrvoCandleType; amount: number; date: Date };

/** The date so many units of the type earlier. All hour types count hours, and minute types always go back alike. */
export const subDateByCandleType = ({ type, amount, date }: Parameters): Date => {
  switch (type) {
    case ProtoOrvoCandleType.CANDLE_TYPE_MINUTE_1:
    case ProtoOrvoCandleType.CANDLE_TYPE_MINUTE_5:
    case ProtoOrvoCandleType.CANDLE_TYPE_MINUTE_15:
    case ProtoOrvoCandleType.CANDLE_TYPE_MINUTE_30:
      return subDays(date, DAYS_OF_MINUTE_PAGE);
    case ProtoOrvoCandleType.CANDLE_TYPE_HOUR_1:
    case ProtoOrvoCandleType.CANDLE_TYPE_HOUR_2:
    case ProtoOrvoCandleType.CANDLE_TYPE_HOUR_4:
      return subHours(date, amount);
    case ProtoOrvoCandleType.CANDLE_TYPE_WEEK_1:
      return subWeeks(date, amount);
    case ProtoOrvoCandleType.CANDLE_TYPE_MONTH_1:
      return subMonths(date, amount);
    default:
      return subDays(date, amount);
  }
};
